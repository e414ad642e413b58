import type { Received } from './defineModel';

type Models = typeof import('./modules');

/** The record that a message of the zone brings: `In<10003>`. */
export type In<Id extends number> = {
  [M in keyof Models]: Models[M]['in'] extends Record<Id, infer L> ? Received<L> : never;
}[keyof Models];

/** The ids of all messages that the zone sends. */
export type MessageId = { [M in keyof Models]: keyof Models[M]['in'] }[keyof Models] & number;
