import type { Door } from '../core/door';
import { gd } from '../core/live';
import type { IObserver } from '../core/Subject';
import type { DataBase } from '../data/DataBase';
import type { Gd } from '../data/gd';
import { guarded } from '../engine/clock';
import type { In, MessageId } from '../net/records';
import type { CheckName } from '../ui/AnglerData';

/** What happens with the record of a message. */
export type Step<Id extends number = never> = (record: In<Id>) => unknown;
/** Steps by message id; several run in their order. */
export type Routes = { readonly [Id in MessageId]?: Step<Id> | readonly Step<Id>[] };
type AnyStep = (record: never) => unknown;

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
  private readonly steps = new Map<number, AnyStep>();

  constructor(routes: Routes) {
    for (const [key, steps] of Object.entries(routes as Record<string, AnyStep | readonly AnyStep[]>)) {
      this.steps.set(Number(key), inOrder(key, steps));
    }
  }

  has(id: number): boolean {
    return this.steps.has(id);
  }

  /** Runs what belongs to a message, if anything does. */
  run(id: number, record: unknown): void {
    this.steps.get(id)?.(record as never);
  }
}

/** A step that fails doesn't keep the others from running. */
function inOrder(message: string, steps: AnyStep | readonly AnyStep[]): AnyStep {
  if (typeof steps === 'function') return steps;
  return record => {
    for (const step of steps) guarded(`a step of message ${message}`, () => step(record));
  };
}

/** The names of what a store tells. */
type NewsOf<Field extends keyof Gd> = Gd[Field] extends { readonly news: readonly (infer Name)[] } ? Name & string : never;
/** What comes with it. */
type ToldBy<Field extends keyof Gd, Name> = Gd[Field] extends { readonly told: infer Told }
  ? Name extends keyof Told
    ? Told[Name]
    : unknown
  : never;
const tell = (store: keyof Gd, name: string, data?: unknown): void => (gd[store] as DataBase).sendNotif(name, data);

/** Keeps the record in a field of a store, which tells it under the name of the field. */
export const keep =
  <Store extends keyof Gd, Field extends NewsOf<Store> & keyof Gd[Store]>(store: Store, field: Field) =>
  (record: Gd[Store][Field]): void => {
    gd[store][field] = record;
    tell(store, field, record);
  };

/** Lets a store tell something. */
export const notif =
  <Field extends keyof Gd>(store: Field, name: NewsOf<Field>) =>
  (): void =>
    tell(store, name);

/** Lets a store tell something, with the record. */
export const notifWith =
  <Field extends keyof Gd, Name extends NewsOf<Field>>(store: Field, name: Name) =>
  (record: ToldBy<Field, Name>): void =>
    tell(store, name, record);

/** Runs a check of the red dots now, or puts it into their queue. */
export const hint = (check: CheckName | 'checkAllAngler', notify?: boolean) => (): void =>
  (gd.angler[check] as (notify?: boolean) => void)(notify);
export const queueHint = (check: CheckName) => (): void => gd.angler.immediatelyCheck(check);

/** Opens a window with the record. */
export const openWith =
  <Told>(door: Door<[record: Told]>) =>
  (record: Told): unknown =>
    door.open(record);

/** Messages that are known and change nothing here. */
export const ignored = (...ids: MessageId[]): Routes => Object.fromEntries(ids.map(id => [id, () => undefined]));
