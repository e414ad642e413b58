import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { cm, gd } from '../../core/live';
import { requests } from '../../data/testGame';
import '../../game/features';
import { TiantiModel } from '../../net/modules/TiantiModel';
import { testWindows } from '../../ui/testWindows';
import { DateUtil } from '../../util/DateUtil';
import { invasionText } from './invasion';
import { BigWorldJumpTip, KuaFuJumpTip2 } from './jumpPages';
import { KuaFuJumpTip1 } from './KuaFuJumpTip1';

const never = { openCondition: 7, tips: '还没有开放' };
const tables = {
  conditions: { 7: { conditionType: 1, conditionParam: 999, txt: '999级' } },
  open_level: { 404: { 2: never }, 40402: { 1: never }, 766: { 1: never } },
  duplicate: { 5: { id: 5, limitTimes: '1#5' } },
};
const pages = (value: string) => ({ 177: { value: '5' }, ...Object.fromEntries([300002, 300003, 300004].map(row => [row, { value }])) });

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  gd.player.level = 1;
});
afterEach(() => world.close());

test.each([
  ['a placeholder', '999&soon', [], '敬请期待'],
  ['a window', '405&a', [405], undefined],
  ['a closed tile whose tab within is open', '404#2&a', [404], undefined],
  ['a closed tab within', '404#2#1&a', [], '还没有开放'],
])('a tap on %s', (_, value, opened, refused) => {
  cm.global = pages(value) as never;
  const told: string[] = [];
  const shown: number[] = [];
  world.live({ ncm: { err: (text: string) => told.push(text) } as never });
  const page = world.open(BigWorldJumpTip);
  world.live({ uim: Object.assign(Object.create(world.uim), { showOrHide: (type: number) => void shown.push(type) }) });
  world.tap(page.children[0]!);
  world.live({ uim: world.uim });
  expect([shown, told[0]]).toEqual([opened, refused]);
});

it('parts the clouds over the stars, and lets taps through meanwhile', () => {
  cm.global = pages('999&soon') as never;
  const told: string[] = [];
  world.live({ ncm: { err: (text: string) => told.push(text) } as never });
  const page = world.open(KuaFuJumpTip2);
  const clouds = page.children.at(-1)!;
  world.tap(page.children[0]!);
  expect([clouds.visible, told]).toEqual([true, ['敬请期待']]);
  for (let frame = 0; frame < 50; frame++) world.pass(50);
  expect(clouds.visible).toBe(false);
});

it('counts the ladder down on its tile, and asks again once an attempt is due', () => {
  const asked = requests(TiantiModel.ins(), 'send1');
  cm.global = pages('590&ladder|766#1&invasion') as never;
  const tell = (leftCount: number, recoverCountDown: number) => gd.tianti.setTiantiInfo({ leftCount, recoverCountDown } as never);
  tell(3, 125);
  const page = world.open(KuaFuJumpTip1);
  const [ladder, invasion] = page.children as unknown as { txt_num: { text: string }; txt_time: { text: string } }[];
  const clock = (seconds: number): string => `${DateUtil.getTimeStrHMS(seconds)}后恢复1次`;
  expect([ladder!.txt_num.text, ladder!.txt_time.text, invasion!.txt_num.text]).toEqual(['3/5', clock(125), '还没有开放']);
  world.pass(1000);
  expect([ladder!.txt_time.text, asked.length]).toEqual([clock(124), 1]);
  world.pass(125_000);
  expect(ladder!.txt_time.text).toBe('');
  const sent = asked.length;
  expect(sent).toBeGreaterThan(1);
  tell(3, 0); // nothing new: the next question waits for its second
  expect(asked).toHaveLength(sent);
  world.pass(1000);
  expect(asked).toHaveLength(sent + 1);
  tell(5, 0);
  expect(ladder!.txt_time.text).toBe('次数已满');
});

test.each([
  [1230, 5, 3, '', '活动进行中'],
  [1100, 5, 3, '', `开启倒计时：${DateUtil.getTimeStrHMS(6000)}`],
  [1300, 5, 3, '', `开启倒计时：${DateUtil.getTimeStrHMS(60 * (1440 - 100))}`],
  [1300, 6, 3, '', `开启倒计时：${DateUtil.getTimeStrHMS(60 * (2 * 1440 - 100))}`],
  [1230, 5, 6, '1#2', `开启倒计时：${DateUtil.getTimeStrHMS(60 * (1440 - 30))}`],
])('at minute %i of day %i, weekday %i, the invasion reads', (minute, openDay, curWeekDay, weekday, text) => {
  cm.gameactive = { 1: { activityid: 9 } } as never;
  cm.dailyActivityTime = { 9: { id: 9, activityType: 711, startTime: 1200, overTime: 1260, weekday, serviceFinish: 0 } };
  Object.assign(gd.serv, { openDay, curWeekDay, curZeroTime: DateUtil.serverNow() - minute * 60_000 });
  expect(invasionText()).toContain(text);
});
