import type { Cm } from '../../config/cm';
import { gd, goLive } from '../../core/live';
import { DataManager } from '../../data/DataManager';

/** All features, for their stores and checks. */
await import('../../game/features');

/** Conditions that a test's rows can name. */
export const HOLDS = 1;
export const FAILS = 2;

/**
 * Tests: fresh stores with all red dots, a player in the game, the config rows that a test names and what its bag holds. Every item has a row.
 * Returns the notifications of the red-dot store as they come.
 */
export function hintWorld(tables: Record<string, unknown> = {}, held: Record<number, number> = {}): unknown[] {
  const conditions = { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } };
  const items = new Proxy(tables.item ?? {}, { get: (rows, id) => Reflect.get(rows, id) ?? {} });
  const own: Record<string, unknown> = { conditions, ...tables, item: items };
  DataManager.Instance.init();
  goLive({
    cm: new Proxy(own, { get: (_, table: string) => (own[table] ??= {}) }) as unknown as Cm,
    activityTimes: { checkActivityState: () => true } as never,
    uim: { getUI: () => undefined } as never,
  });
  gd.serv.enterComp = true;
  gd.bag.itemCount = held;
  const told: unknown[] = [];
  gd.angler.addObserver({ update: id => void told.push(id) });
  return told;
}

/** Closes a window's function, or one of its tabs. */
export const closed = (uiType: number, tab = 0) => ({ open_level: { [uiType]: { [tab]: { openCondition: FAILS } } } });

/** Lets a store answer a question that its feature doesn't answer yet. */
export const answer = (store: object, answers: Record<string, (...args: never[]) => unknown>): void => void Object.assign(store, answers);
