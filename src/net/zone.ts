import { isOpen, readPayload } from './defineModel';
import { Input } from './Input';
import type { Long } from './Long';
import { modulesOf } from './models';
import { Output } from './Output';
import type { In } from './records';
import { type Layout, type Reader, readerOf, type Writer, writerOf } from './schema';

/** A request as the zone reads it: its fields in wire order. */
export interface Request {
  id: number;
  /** Module and number, for the log. */
  name: string;
  fields: unknown[];
}

/** A record to send: it may lack fields, and a 64-bit value may be a number. */
type Loose<V> = V extends Long
  ? Long | number
  : V extends readonly (infer E)[]
    ? readonly Loose<E>[]
    : V extends object
      ? { readonly [N in keyof V]?: Loose<V[N]> | null }
      : V;
export type Sent<Id extends number> = Loose<In<Id>>;

const readers = new Map<number, Reader>();
const writers = new Map<number, Writer | null>();

/** What a module says about an id: its layout, `open()`, or nothing at all. Of two with one number the later one is in use. */
function look(id: number, way: 'in' | 'out'): unknown {
  const key = way === 'in' ? id : id % 1000;
  const table = modulesOf(Math.floor(id / 1000)).findLast(model => key in model[way])?.[way];
  return (table as Record<number, unknown> | undefined)?.[key];
}

function readerOfRequest(id: number): Reader {
  const layout = look(id, 'out');
  if (layout === undefined || isOpen(layout)) {
    return input => {
      input.position = input.length;
      return [];
    };
  }
  const fields = (layout as readonly Layout[]).map(readerOf);
  return input => fields.map(read => read(input));
}

/** The other direction of the client's tables. A request that nobody wrote down has no fields; a broken one throws. */
export function readRequest(frame: Uint8Array): Request {
  const input = new Input(frame);
  const id = input.readVarInt();
  if (!readers.has(id)) readers.set(id, readerOfRequest(id));
  const name = `${modulesOf(Math.floor(id / 1000))[0]?.modelName ?? 'unknown module'}.send${id % 1000}`;
  return { id, name, fields: readPayload(readers.get(id)!, input) as unknown[] };
}

/** A message of the zone as a frame; nothing, and one warning, while its layout is open. */
export function writeMessage<Id extends number>(id: Id, record?: Sent<Id>): Uint8Array<ArrayBuffer> | undefined {
  if (!writers.has(id)) {
    const layout = look(id, 'in');
    const known = layout !== undefined && !isOpen(layout);
    if (!known) console.warn(`message ${id} has no layout yet`);
    writers.set(id, known ? writerOf((layout ?? {}) as Layout) : null);
  }
  const write = writers.get(id);
  if (!write) return undefined;
  const output = new Output();
  output.writeVarInt(id);
  write(output, record);
  return output.data.slice();
}
