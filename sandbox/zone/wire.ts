import { Long } from '../../src/net/Long';
import { type Request, readRequest } from '../../src/net/zone';

const plain = (value: unknown): unknown => (value instanceof Long ? value.toNumber() : Array.isArray(value) ? value.map(plain) : value);

/** A request with plain numbers: the ids of this zone are far below 2^53. */
export function decode(frame: Uint8Array): Request {
  const request = readRequest(frame);
  return { ...request, fields: request.fields.map(plain) };
}
