/** Finds out which messages fill which page of an activity: each message comes once, and each page says what it hears. */

import { vi } from 'vitest';
import { featured } from '../src/core/features';
import { gd, mStage } from '../src/core/live';
import { Subject } from '../src/core/Subject';
import { clock } from '../src/engine/clock';
import '../src/game/features';
import { isOpen } from '../src/net/defineModel';
import { Long } from '../src/net/Long';
import { modulesOf } from '../src/net/models';
import { innerOf, type Layout } from '../src/net/schema';
import { testWindows } from '../src/ui/testWindows';
import { UIBase } from '../src/ui/UIBase';

/** Stores that change with everything: the bag, and the red dots. */
const EVERYWHERE = ['bag', 'angler'];
/** What is told when one thing has changed, or a press has won something: the page was filled before. */
const LATER =
  /^(goal|goalBeside|hints|found|result|refined|granted|singleLimit|singleLimitButton|ownRank|\w+(Lv|Result|Turned|Taken|Prizes|Bonus))$/;
/** Pages that hear of one thing only, and what fills them. */
const WHOLE: Record<string, string> = { 'store.row': 'store.list', 'activity.eggOpened': 'activity.eggs' };

const SAMPLES = { v: 1, y: 1, f: 1, b: true, s: '1', L: Long.createLongFromNumber(1) };

/** A record with one entry in each list. */
function sample(layout: Layout | null): unknown {
  if (layout === null) return undefined;
  if (typeof layout === 'string') return SAMPLES[layout];
  const inner = innerOf(layout);
  if (inner) return Object.getOwnPropertySymbols(layout)[0]?.description === 'optional' ? sample(inner) : [sample(inner)];
  return Object.fromEntries(Object.entries(layout).map(([name, one]) => [name, sample(one as Layout)]));
}
/** Whether a record tells all of something, and not of one entry. */
const holdsAll = (record: unknown): boolean =>
  Array.isArray(record) || (typeof record === 'object' && record !== null && Object.values(record).some(Array.isArray));

const storeOf = (store: unknown): string => Object.entries(gd).find(([, one]) => one === store)?.[0] ?? '';

/** The messages by what the stores tell when they come. */
function messagesByNews(): Map<string, { id: number; all: boolean }[]> {
  const found = new Map<string, { id: number; all: boolean }[]>();
  let present = { id: 0, all: false };
  const tells = vi.spyOn(Subject.prototype, 'sendNotif').mockImplementation(function (this: Subject, name) {
    const news = `${storeOf(this)}.${name}`;
    const known = found.get(news) ?? [];
    if (!known.includes(present)) found.set(news, [...known, present]);
  });
  for (const Control of Object.values(featured('controls')))
    for (const [id, steps] of Object.entries(Control?.routes ?? {})) {
      const layout = modulesOf(Math.floor(Number(id) / 1000)).findLast(one => id in one.in)?.in[Number(id)];
      if (layout === undefined || isOpen(layout)) continue;
      const record = sample(layout as Layout);
      present = { id: Number(id), all: holdsAll(record) };
      for (const step of [steps].flat() as ((record: unknown) => void)[])
        try {
          step(record);
        } catch {
          // A sample fits no rule: what was told until then counts.
        }
    }
  tells.mockRestore();
  return found;
}

/** What each page of an activity waits for, by its kind; "/" stands between messages of which one will do. */
export function pageMessages(): Map<string, string[]> {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
  testWindows();
  const messages = messagesByNews();
  const heard = new Set<string>();
  vi.spyOn(UIBase.prototype, 'hear').mockImplementation((store, answers) => {
    const from = storeOf(store);
    if (!EVERYWHERE.includes(from)) for (const name of Object.keys(answers)) if (!LATER.test(name)) heard.add(`${from}.${name}`);
  });
  const needs = (news: string): string => {
    const told = messages.get(WHOLE[news] ?? news) ?? [];
    const whole = told.filter(({ all }) => all);
    return (whole.length ? whole : told).map(({ id }) => id).join('/');
  };
  const pages = Object.entries(featured('activityPages')).map(([kind, Page]): [string, string[]] => {
    heard.clear();
    if (Page) mStage.addChild(new Page()).dispose();
    return [kind, [...new Set([...heard].map(needs))].filter(Boolean).sort((a, b) => Number.parseInt(a, 10) - Number.parseInt(b, 10))];
  });
  clock.release();
  return new Map(pages);
}
