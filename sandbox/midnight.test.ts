import { beforeEach, expect, it, vi } from 'vitest';
import { eitherPack, masterTrial } from '../src/activity/doors';
import { rowsOf } from '../src/config/cm';
import { activities, daily } from '../src/core/doors';
import { cm, gd, uim } from '../src/core/live';
import { UIData } from '../src/core/UIData';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { RechargeModel } from '../src/net/modules/RechargeModel';
import { contestSchedule } from '../src/pvp/doors';
import { hideAllPopup } from '../src/util/logic/links';
import { all, joinGame, pass, press } from './joined';
import { standStill } from './tour';
import { minutesTo } from './zone/calendar';

/** Its draws are of the day. */
const KOI = 5237;
/** Two packs, of which one is sold a week. */
const WEEKLY = 500_502;
const [CARDS, MONTH] = [119_001, 2];
const DAY = 24 * 60;
/** Until the client has heard of the new day, and all its dots are right. */
const HEARD = 120;

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});

const textsOf = (part: DisplayObject): string[] => {
  if (!part.visible) return [];
  const { text, selected } = part as { text?: unknown; selected?: unknown };
  const own = typeof text === 'string' && text ? [text] : [];
  return [...own, String(selected ?? ''), ...(part instanceof Group ? part.children.flatMap(textsOf) : [])];
};
/** Countdowns go on meanwhile. */
const told = (): string =>
  uim.open
    .flatMap(window => textsOf(window as unknown as DisplayObject))
    .join(' ')
    .replace(/\d+(?=[:：秒分时小])|(?<=[:：])\d+/g, '#');

const { zone, stage } = (() => {
  standStill();
  return joinGame();
})();

it('shows the new day on pages that stand open over midnight', () => {
  zone.level(60);
  zone.clock(minutesTo(zone, DAY - 10));
  pass(HEARD, stage);
  const koi = cm.activitys[KOI]!;
  const pages: Record<string, () => void> = {
    'the day': () => daily.open(null, 2),
    trial: () => masterTrial.open(),
    race: () => contestSchedule.open(),
    koi: () => activities.open(null, koi.group, koi.id),
  };
  const wrong: unknown[] = [];
  for (const [name, open] of Object.entries(pages)) {
    hideAllPopup();
    open();
    pass(12, stage);
    const day = gd.serv.openDay;
    zone.clock(DAY);
    zone.tick();
    pass(HEARD, stage);
    const stands = told();
    hideAllPopup();
    open();
    pass(12, stage);
    const fresh = told();
    if (stands !== fresh || gd.serv.openDay !== day + 1) wrong.push([name, day, gd.serv.openDay, stands, fresh]);
  }
  expect(wrong).toEqual([]);
});

it('sells one of two packs again when the week begins, also to whom the window stands open', () => {
  hideAllPopup();
  zone.give('代金券', 1000);
  pass(12, stage);
  uim.show(eitherPack.type, new UIData(null, WEEKLY));
  pass(12, stage);
  RechargeModel.ins().send24(rowsOf(cm.purchase[WEEKLY])[0]!.recharge);
  pass(12, stage);
  const days = 8 - gd.serv.curWeekDay;
  const sold: boolean[] = [];
  for (let day = 0; day <= days; day++) {
    sold.push(told().includes('已领取'));
    zone.clock(DAY);
    zone.tick();
    pass(HEARD, stage);
  }
  expect(sold).toEqual([...Array(days).fill(true), false]);
});

it('pays each day for a card of a month, also after the days on which other pages close', () => {
  const { rechargeId } = cm.monthCard[MONTH]!;
  RechargeModel.ins().send24(rechargeId!);
  const { group, id } = rowsOf(cm.activitys).find(({ showType }) => showType === CARDS)!;
  const paid: boolean[] = [];
  const waits = () => all('领取奖励').length > 0;
  for (const days of [0, 1, 27, 5]) {
    zone.clock(days * DAY);
    zone.tick();
    pass(HEARD, stage);
    hideAllPopup();
    activities.open(null, group, id);
    pass(12, stage);
    paid.push(waits());
    if (waits()) press(stage, '领取奖励');
    if (waits()) throw new Error('it pays twice');
  }
  expect(paid).toEqual([true, true, true, false]);
});
