/** The one place where the zone meets the protocol tables: it reads what the client writes, and the other way round. */
import { Input } from '../../src/net/Input';
import { allModels } from '../../src/net/modules';
import { Output } from '../../src/net/Output';
import { type Layout, type Reader, readerOf, type Writer, writerOf } from '../../src/net/schema';

export interface Request {
  id: number;
  /** Module and number, for the log. */
  name: string;
  fields: unknown;
}

/** The tables of a module; a message whose layout nobody has needed yet has an object without fields there. */
interface Tables {
  modelName: string;
  number: number;
  in: Record<number, Layout | null>;
  out: Record<number, readonly Layout[] | object>;
}

const readers = new Map<number, { name: string; fields: readonly Reader[] | null }>();
const writers = new Map<number, Writer | null>();
for (const { modelName, number, in: messages, out: requests } of Object.values(allModels) as unknown as Tables[]) {
  for (const [key, layout] of Object.entries(requests))
    readers.set(number * 1000 + Number(key), {
      name: `${modelName}.send${key}`,
      fields: Array.isArray(layout) ? layout.map(readerOf) : null,
    });
  for (const [key, layout] of Object.entries(messages))
    writers.set(Number(key), layout === null || isOpen(layout) ? null : writerOf(layout));
}

function isOpen(layout: Layout): boolean {
  return typeof layout === 'object' && Object.getOwnPropertySymbols(layout).some(symbol => symbol.description === 'open');
}

/** One frame is one message: its id, then its fields. */
export function decode(frame: Uint8Array): Request {
  const input = new Input(frame);
  const id = input.readVarInt();
  const { name, fields } = readers.get(id) ?? { name: `unknown ${id}`, fields: null };
  return { id, name, fields: fields?.map(read => read(input)) ?? [] };
}

export function encode(id: number, record: unknown): Uint8Array {
  const output = new Output();
  output.writeVarInt(id);
  writers.get(id)?.(output, record);
  return output.data;
}
