import { gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import type { AnglerData, CheckName } from '../AnglerData';

/** What the store of red dots tells. */
export const anglerNews = ['hints', 'singleArms', 'button', 'group', 'offline', 'cruise'] as const;

/** A check of the store; the queue calls it with `notify` false and tells the observers by itself. */
export type Check = (notify?: boolean) => void;

/** Stands among the gates of a check where its flag goes out: a gate that fails earlier leaves the dot as it was. */
export const reset = 'reset';

/** What must hold before a check looks further. */
type Gate = typeof reset | (() => unknown);

/** A check of one flag. The order of the gates matters; see `reset`. */
interface Hint {
  flag: string;
  /** Where the dot shines: on the buttons of these windows, and on the tabs of these pages. */
  on?: readonly (number | string)[];
  /** It runs with every look at everything, as after a change of the bag. */
  full?: true;
  /** The flag's value while the dot is out: 0 for flags that count as numbers. */
  off?: 0;
  gates: readonly Gate[];
  when: () => unknown;
  /** Who hears of it once all gates are passed: everybody (`always`), nobody, or whoever asked to be notified. */
  raise?: 'always' | 'changed' | 'never';
  /** News of the flag's own, for each change. */
  tells?: (typeof anglerNews)[number];
}

/** The player is in the game. */
export const entered = (): boolean => gd.serv.enterComp;

/**
 * What the zone tells at login comes before the player's level, by which functions open: a check that is asked for so early is asked for
 * again once he is in. True until then.
 */
export function waitsForPlayer(angler: AnglerData, check: CheckName): boolean {
  if (!entered()) angler.prepareCheck(check);
  return !entered();
}

/** The function of a window, or of one of its tabs, is open. */
export const open =
  (uiType: number, tab = 0) =>
  (): boolean =>
    Logic.checkOpenLevel(uiType, tab);

/** The flags that shine on a window's button or on a page's tab. */
const shining: { [place: string | number]: string[] | undefined } = {};

/** Says where flags shine that checks of their own set: on buttons of windows, and on tabs of pages. */
export function shine(flags: { readonly [Flag in keyof AnglerData]?: readonly (number | string)[] }): void {
  for (const [flag, places] of Object.entries(flags)) for (const place of places as (number | string)[]) (shining[place] ??= []).push(flag);
}

/** All buttons and tabs on which something may shine: tests see whether there are such. */
export const shiningPlaces = (): string[] => Object.keys(shining);

/** Whether something shines on the button of a window, or on the tab of a page; undefined where nothing ever does. */
export const shines = (place: number | string = '', flags: AnglerData = gd.angler): boolean | undefined =>
  shining[place]?.some(flag => flags[flag as keyof AnglerData]);

/** The checks whose rows say `full`. */
export const fullRows: string[] = [];

type Members<Rows extends Record<string, Hint>> = { [Name in keyof Rows]: Check } & {
  -readonly [Name in keyof Rows as Rows[Name]['flag']]: Rows[Name] extends { off: 0 } ? number : boolean;
};

/** Makes the checks of a table of rows, and their flags. */
export function hints<const Rows extends Record<string, Hint>>(rows: Rows): Members<Rows> {
  const members: Record<string, unknown> = {};
  for (const [name, row] of Object.entries(rows)) {
    members[name] = checkOf(name, row);
    members[row.flag] = row.off ?? false;
    if (row.full) fullRows.push(name);
    shine({ [row.flag]: row.on ?? [] });
  }
  return members as Members<Rows>;
}

function checkOf(name: string, { flag, off, gates, when, raise, tells }: Hint): Check {
  return function (this: AnglerData, notify = true): void {
    waitsForPlayer(this, name as CheckName);
    const flags = this as unknown as Record<string, number | boolean>;
    const before = flags[flag];
    for (const gate of gates) {
      if (gate === reset) flags[flag] = off ?? false;
      else if (!gate()) return;
    }
    const on = !!when();
    flags[flag] = off === 0 ? Number(on) : on;
    const told = raise === 'always' || (notify && raise !== 'never' && (raise !== 'changed' || flags[flag] !== before));
    if (told) this.tell('hints');
    if (tells && flags[flag] !== before) this.tell(tells);
  } as Check;
}
