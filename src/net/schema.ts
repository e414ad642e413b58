import type { Input } from './Input';
import type { Long } from './Long';
import type { Output } from './Output';

/** The kinds of single fields: varint, byte, 64-bit, text, flag, and a flag that may stay as it is (-1). */
export type Kind = 'v' | 'y' | 'L' | 's' | 'b' | 'f';

// Marks are symbols, never names: messages have fields called "list".
const ARRAY = Symbol('array');
const LIST = Symbol('list');
const OPTIONAL = Symbol('optional');

export type Fields = { readonly [name: string]: Layout };
interface ArrayOf<K extends Kind> {
  readonly [ARRAY]: K;
}
interface ListOf<F extends Fields> {
  readonly [LIST]: F;
}
interface Optional<L> {
  readonly [OPTIONAL]: L;
}
/** How a value stands on the wire. A plain object is a record, its keys in wire order. */
export type Layout = Kind | ArrayOf<Kind> | ListOf<Fields> | Optional<unknown> | Fields;

/** A record that several messages share. */
export const rec = <const F extends Fields>(fields: F): F => fields;
/** A count and bare values. */
export const arr = <const K extends Kind>(kind: K): ArrayOf<K> => ({ [ARRAY]: kind });
/** A count and records, each with a mark whether it is there. */
export const list = <const F extends Fields>(fields: F): ListOf<F> => ({ [LIST]: fields });
/** A mark, and when it is set the record. */
export const opt = <const L extends Layout>(layout: L): Optional<L> => ({ [OPTIONAL]: layout });

interface Values {
  v: number;
  y: number;
  L: Long;
  s: string;
  b: boolean;
  f: number;
}

/** What the reader of a layout gives. Elements of a list, and optional records, can be absent. */
export type Value<T> = T extends Kind
  ? Values[T]
  : T extends ArrayOf<infer K>
    ? Values[K][]
    : T extends ListOf<infer F>
      ? (Value<F> | null)[]
      : T extends Optional<infer L>
        ? Value<L> | null
        : { -readonly [N in keyof T]: Value<T[N]> };

/** What stands in an array or a list, or behind the mark of an optional record: none for other layouts. */
export function innerOf(layout: Layout): Layout | undefined {
  if (typeof layout === 'string') return undefined;
  const marked = layout as { [ARRAY]?: Kind; [LIST]?: Fields; [OPTIONAL]?: Layout };
  return marked[ARRAY] ?? marked[LIST] ?? marked[OPTIONAL];
}

export type Reader = (input: Input) => unknown;
export type Writer = (output: Output, value: unknown) => void;

const READ: Record<Kind, Reader> = {
  v: input => input.readVarInt(),
  y: input => input.readByte(),
  L: input => input.readLong(),
  s: input => input.readString(),
  b: input => input.readBoolean(),
  f: input => input.readVarInt(),
};

const WRITE: Record<Kind, Writer> = {
  v: (output, value) => output.writeVarInt(value),
  y: (output, value) => output.writeByte(value),
  L: (output, value) => output.writeLong(value),
  s: (output, value) => output.writeString(value),
  b: (output, value) => output.writeBoolean(value),
  f: (output, value) => output.writeVarInt(value ?? -1),
};

/**
 * Makes plain objects that start a family of shapes of their own. The engine finds the next shape among those of one
 * layout; objects that start as "{}" share theirs with the whole program.
 */
function plainObjects(): new () => Record<string, unknown> {
  function Plain() {}
  Plain.prototype = Object.prototype;
  return Plain as unknown as new () => Record<string, unknown>;
}

/** Makes the reader of a layout, once. */
export function readerOf(layout: Layout): Reader {
  if (typeof layout === 'string') return READ[layout];
  if (ARRAY in layout) {
    const read = READ[layout[ARRAY] as Kind];
    return input => {
      const values = new Array(input.readCount());
      for (let i = 0; i < values.length; i++) values[i] = read(input);
      return values;
    };
  }
  if (LIST in layout) {
    const read = readerOf(layout[LIST] as Fields);
    return input => {
      const values = new Array(input.readCount());
      for (let i = 0; i < values.length; i++) values[i] = input.readByte() ? read(input) : null;
      return values;
    };
  }
  if (OPTIONAL in layout) {
    const read = readerOf(layout[OPTIONAL] as Layout);
    return input => (input.readByte() ? read(input) : null);
  }
  const names = Object.keys(layout);
  const readers = names.map(name => readerOf((layout as Fields)[name]));
  const Plain = plainObjects();
  return input => {
    const record = new Plain();
    for (let i = 0; i < names.length; i++) record[names[i]] = readers[i](input);
    return record;
  };
}

/** Makes the writer of a layout, once. */
export function writerOf(layout: Layout): Writer {
  if (typeof layout === 'string') return WRITE[layout];
  if (ARRAY in layout || LIST in layout) {
    const write = ARRAY in layout ? WRITE[layout[ARRAY] as Kind] : writerOf(opt((layout as ListOf<Fields>)[LIST]));
    return (output, value) => {
      const values = (value ?? []) as readonly unknown[];
      output.writeShort(values.length);
      for (const one of values) write(output, one);
    };
  }
  if (OPTIONAL in layout) {
    const write = writerOf(layout[OPTIONAL] as Layout);
    return (output, value) => {
      output.writeByte(value === null || value === undefined ? 0 : 1);
      if (value !== null && value !== undefined) write(output, value);
    };
  }
  const names = Object.keys(layout);
  const writers = names.map(name => writerOf((layout as Fields)[name]));
  return (output, value) => {
    const record = (value ?? {}) as Record<string, unknown>;
    for (let i = 0; i < names.length; i++) writers[i](output, record[names[i]]);
  };
}
