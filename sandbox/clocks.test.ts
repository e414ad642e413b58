import { beforeEach, expect, it, vi } from 'vitest';
import { rowsOf } from '../src/config/cm';
import { activities } from '../src/core/doors';
import { cm, uim } from '../src/core/live';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { UIManager } from '../src/ui/UIManager';
import { hideAllPopup } from '../src/util/logic/links';
import { joinGame, pass } from './joined';
import { standStill } from './tour';

const HOUR = 3_600_000;
const GETTERS = ['FullYear', 'Month', 'Date', 'Day', 'Hours', 'Minutes'] as const;

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});

/** The device stands so many hours east of Greenwich. */
function travelTo(hours: number): void {
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-hours * 60);
  for (const name of GETTERS)
    vi.spyOn(Date.prototype, `get${name}`).mockImplementation(function (this: Date) {
      return new Date(this.getTime() + hours * HOUR)[`getUTC${name}`]();
    });
}

/** Days and hours, but no countdowns. */
const MOMENT = /\d+月|\d+日|周[一二三四五六日]|星期|(?<![\d:])\d{1,2}:\d{2}(?![\d:])|\d{4}-\d+-\d+/;
const textsOf = (part: DisplayObject): string[] => {
  if (!part.visible) return [];
  const { text } = part as { text?: unknown };
  const own = typeof text === 'string' && MOMENT.test(text) ? [text] : [];
  return part instanceof Group ? [...own, ...part.children.flatMap(textsOf)] : own;
};

it('tells the same days and hours wherever the device is', () => {
  standStill();
  const { zone, stage } = joinGame();
  zone.level(60);
  pass(20, stage);
  const openings = new Map<string, () => void>([
    ...Object.keys(UIManager.bindingrelation).map((type): [string, () => void] => [`window ${type}`, () => uim.show(Number(type))]),
    ...rowsOf(cm.activitys).map(({ id, group }): [string, () => void] => [`activity ${id}`, () => activities.open(null, group, id)]),
  ]);
  const read = (name: string): string => {
    openings.get(name)!();
    pass(8, stage);
    const texts = uim.open.flatMap(window => textsOf(window as unknown as DisplayObject)).join();
    hideAllPopup();
    return texts;
  };
  const home = [...openings.keys()].map(name => [name, read(name)] as const).filter(([, texts]) => texts);
  // What tells something else at a second look isn't of the calendar.
  const told = home.filter(([name, texts]) => read(name) === texts);
  const wrong: unknown[] = [];
  for (const [place, hours] of Object.entries({ 'New York': -5, Auckland: 13 })) {
    travelTo(hours);
    for (const [name, texts] of told) {
      const there = read(name);
      if (there !== texts) wrong.push([place, name, texts, there]);
    }
  }
  expect([told.length > 10, wrong]).toEqual([true, []]);
});
