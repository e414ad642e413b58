import type { Received } from './defineModel';

type Models = typeof import('./modules');

/** The record that a message of the zone brings: `In<10003>`. */
export type In<Id extends number> = {
  [M in keyof Models]: Models[M]['in'] extends Record<Id, infer L> ? Received<L> : never;
}[keyof Models];
