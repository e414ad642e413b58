import { BrokenMessage, type Input } from './Input';
import type { Long } from './Long';
import { ModelBase } from './ModelBase';
import { type Layout, type Reader, readerOf, type Value, type Writer, writerOf } from './schema';

const OPEN = Symbol('open');
interface Open {
  readonly [OPEN]: true;
}
/** A message whose layout nobody has needed yet: its payload is skipped. Who reads it first writes it down here. */
export const open = (): Open => ({ [OPEN]: true });
export const isOpen = (layout: unknown): layout is Open => typeof layout === 'object' && layout !== null && OPEN in layout;

/** Messages of the zone by full id; null for one without a payload. */
type InTable = { readonly [id: number]: Layout | Open | null };
/** Requests by their number in the module: the fields in wire order. */
type OutTable = { readonly [number: number]: readonly Layout[] | Open };

/** What an observer gets for a message. */
export type Received<L> = L extends Open ? unknown : L extends null ? undefined : Value<L>;

type Argument<L> = L extends 'v' | 'y'
  ? number | boolean | string | null | undefined
  : L extends 'L'
    ? Long | number | string | null | undefined
    : L extends 's'
      ? string | number | null | undefined
      : L extends 'b' | 'f'
        ? boolean | number | null | undefined
        : Loose<Value<L>> | null | undefined;
/** A record to send may lack fields: the neutral value goes out for them. */
type Loose<V> = V extends Long
  ? V
  : V extends readonly (infer E)[]
    ? readonly Loose<E>[]
    : V extends object
      ? { [N in keyof V]?: Loose<V[N]> | null }
      : V;
/** The fields in wire order, and what to do once the request is on its way. */
type Arguments<T> = T extends readonly Layout[] ? [...{ -readonly [I in keyof T]: Argument<T[I]> }, sent?: () => void] : unknown[];

/** What observers hear of a module: its messages, by their ids. */
interface Heard<I> {
  readonly news: readonly (keyof I & number)[];
  readonly told: { readonly [Id in keyof I & number]: Received<I[Id]> };
}
type Senders<O> = { [N in keyof O & number as `send${N}`]: (...fields: Arguments<O[N]>) => void };

/** A protocol module: `ActivityModel.ins().send1(…)`, and its records through `In`. */
export interface Model<I extends InTable, O extends OutTable> {
  new (): ModelBase & Senders<O> & Heard<I>;
  ins(): ModelBase & Senders<O> & Heard<I>;
  readonly modelName: string;
  readonly number: number;
  readonly in: I;
  readonly out: O;
}

/** How often a message without a layout arrived or was asked for, by id. */
const openIds = new Map<number, number>();
const countOpen = (id: number): void => {
  if (!openIds.has(id)) console.warn(`message ${id} has no layout yet`);
  openIds.set(id, (openIds.get(id) ?? 0) + 1);
};

/** Reads a payload whole: one that goes on behind its fields is as broken as one that ends before. */
export function readPayload(read: Reader, input: Input): unknown {
  const value = read(input);
  if (input.position !== input.length) throw new BrokenMessage(`its last ${input.length - input.position} bytes belong to no field`);
  return value;
}

/** Makes a protocol module from its tables. */
export function defineModel<const I extends InTable, const O extends OutTable>(
  name: string,
  number: number,
  table: { in: I; out: O },
): Model<I, O> {
  const readers = new Map<number, Reader | null>();
  const writers = new Map<number, Writer[]>();

  class Module extends ModelBase {
    static readonly modelName = name;
    static readonly number = number;
    static readonly in = table.in;
    static readonly out = table.out;
    private static _ins?: Module;
    static ins(): Module {
      return (Module._ins ??= new Module());
    }

    readonly news = Object.keys(table.in).map(Number);

    constructor() {
      super();
      for (const id of Object.keys(table.in)) this.reg(Number(id));
    }

    override dealBufferMessage(id: number, input: Input): void {
      super.dealBufferMessage(id, input);
      const layout = table.in[id];
      if (isOpen(layout)) return countOpen(id);
      let read = readers.get(id);
      if (read === undefined) readers.set(id, (read = layout === null ? null : readerOf(layout as Layout)));
      // An absent optional record and a message without payload both bring no data, but only the first says so with null.
      this.sendNotif(id, read ? readPayload(read, input) : undefined);
    }
  }

  for (const key of Object.keys(table.out)) {
    const request = Number(key);
    const id = number * 1000 + request;
    const layout = table.out[request];
    Object.defineProperty(Module.prototype, `send${request}`, {
      writable: true,
      configurable: true,
      value(this: Module, ...fields: unknown[]) {
        if (isOpen(layout)) return countOpen(id);
        let write = writers.get(request);
        if (!write) writers.set(request, (write = layout.map(writerOf)));
        const output = this.getO();
        for (let i = 0; i < write.length; i++) write[i](output, fields[i]);
        this.send(id, output, fields[write.length] as (() => void) | undefined);
      },
    });
  }
  return Module as unknown as Model<I, O>;
}
