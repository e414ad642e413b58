import { gd, uim } from '../core/live';
import type { IObserver } from '../core/Subject';
import { hand, toMap, toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import type { Gd } from '../data/gd';

/** What happens with the record of a message. */
export type Step = (record: never) => unknown;
/** Steps by message id; several run in their order. */
export type Routes = { readonly [messageId: number]: Step | readonly Step[] };

/** A control: it hands the records of its messages on and keeps nothing. */
export interface ControlClass {
  new (): IObserver;
  readonly routes: Routes;
}

/** Makes a control from its table. A message that the table doesn't name is none of its business. */
export function defineControl(className: string, routes: Routes): ControlClass {
  const steps = new Steps(routes);
  const control = {
    [className]: class implements IObserver {
      static readonly routes = routes;
      update(id: number, record?: unknown): void {
        steps.run(id, record);
      }
    },
  };
  return control[className]!;
}

/** A table of routes, ready to run: one step for each message, by module and number. */
export class Steps {
  private readonly modules: Step[][] = [];

  constructor(routes: Routes) {
    for (const [key, steps] of Object.entries(routes)) {
      const id = Number(key);
      const module = (this.modules[Math.floor(id / 1000)] ??= []);
      module[id % 1000] = inOrder(steps);
    }
  }

  has(id: number): boolean {
    return this.modules[Math.floor(id / 1000)]?.[id % 1000] !== undefined;
  }

  /** Runs what belongs to a message, if anything does. */
  run(id: number, record: unknown): void {
    this.modules[(id / 1000) | 0]?.[id % 1000]?.(record as never);
  }
}

function inOrder(steps: Step | readonly Step[]): Step {
  if (typeof steps === 'function') return steps;
  return record => {
    for (const step of steps) step(record);
  };
}

type Store = keyof Gd;
type Field<S extends Store> = Exclude<keyof Gd[S], symbol>;

/** An operation of a store that the route tables call by name. */
export type OperationStep = Step & { readonly operation?: readonly [Store, string] };
const named = (store: Store, operation: string, step: Step): OperationStep =>
  Object.assign(step, { operation: [store, operation] as const });

/** Hands the record to an operation of a store, with further arguments behind it. */
export const to = (store: Store, operation: string, ...more: unknown[]): OperationStep =>
  named(
    store,
    operation,
    more.length > 0 ? record => toStore(store, operation, record, ...more) : record => hand(store, operation, record),
  );

/** Calls an operation of a store with these arguments, whatever the record. */
export const call = (store: Store, operation: string, ...args: unknown[]): OperationStep =>
  named(store, operation, () => toStore(store, operation, ...args));

/** Hands a part of the record to an operation of a store. */
export const part = (store: Store, operation: string, field: string): OperationStep =>
  named(store, operation, record => toStore(store, operation, record[field]));

/** Hands the record to the controller of the present map, when there is one. */
export const onMap =
  (operation: string): Step =>
  record =>
    toMap(operation, record);

/** Keeps the record in a field of a store, or one of its own fields. */
export const set =
  <S extends Store>(store: S, field: Field<S>, of?: string): Step =>
  record =>
    Object.assign(gd[store], { [field]: of === undefined ? record : record[of] });

/** Tells the observers of a store. */
export const notif =
  (store: Store, id: number): Step =>
  () =>
    toStore(store, 'sendNotif', id);

/** Tells the observers of a store, with the record. */
export const notifWith =
  (store: Store, id: number): Step =>
  record =>
    toStore(store, 'sendNotif', id, record);

/** Runs a check of the red dots now, or puts it into their queue. */
export const hint = (check: string, ...args: unknown[]): OperationStep => call('angler', check, ...args);
export const queueHint = (check: string): OperationStep => call('angler', 'immediatelyCheck', check);

/** Opens a window with the record and further arguments. */
export const openWith =
  (uiType: number, ...args: unknown[]): Step =>
  record =>
    uim.show(uiType, new UIData(record, ...args));

/** Opens a window, with arguments but without the record. */
export const openWindow =
  (uiType: number, ...args: unknown[]): Step =>
  () =>
    uim.show(uiType, args.length > 0 ? new UIData(null, ...args) : null);

/** Messages that are known and change nothing here. */
export const ignored = (...ids: number[]): Routes => Object.fromEntries(ids.map(id => [id, () => undefined]));
