import { beforeEach, expect, it, vi } from 'vitest';
import type { Cell, Table } from '../src/config/cm';
import { splitNum } from '../src/config/split';
import { cm, gd } from '../src/core/live';
import { NetManager } from '../src/net/NetManager';
import { CommonUtils } from '../src/util/CommonUtils';
import { joinGame, pass, press } from './joined';
import { requestOf } from './zone/testClient';

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});

const { zone, stage, line } = joinGame();
const ANSWERED = 20;
/** Until the player is asked whether he wants to go on, and until he stands on his map again. */
const GRACE = 80;
const BACK = 60;
const MATERIALS = '赤晶 灵羽 龙骨 强化石 悟道石 图鉴残页 星尘 天赋经验 修为 青龙魂元 印泥';
zone.level(90);
for (const name of MATERIALS.split(' ')) zone.give(name, 900);
for (const money of ['1', '2', '6', '20']) zone.give(money, 10_000_000);
zone.online[0]!.character.seal = { lv: 0, point: 100 };
pass(ANSWERED, stage);

interface Promised {
  attribute?: Cell;
  syattribute?: Cell;
  percentage?: Cell;
  buff?: Cell;
}
const withBuff = (attribute: Cell, buff: Cell): Cell =>
  [attribute, (cm.buff[splitNum(buff)[0] ?? 0] as Promised | undefined)?.attribute].filter(Boolean).join('|');
/** What a row of the client's tables says that its level gives, with the buff that it brings: the page of the system reads them. */
const told = (table: string, ...keys: number[]): Cell => {
  const rows = (cm as unknown as Record<string, unknown>)[table];
  const row = keys.reduce((found, key) => (found as Record<number, unknown> | undefined)?.[key], rows) as Promised | undefined;
  return withBuff(row?.attribute, row?.buff);
};
const valuesOf = (attributes: Cell): Record<number, number> =>
  CommonUtils.getAttrMapByStr(CommonUtils.getNewAttr([attributes])) as Record<number, number>;
const present = () => ({ ...gd.player.attribute }) as Record<number, number>;

function ask(request: number, ...fields: unknown[]): void {
  NetManager.Instance.send(request, requestOf(request, fields));
  pass(ANSWERED, stage);
}

const WEAPON = 1;
it.each<[what: string, request: number, fields: unknown[], now: Cell, before?: Cell]>([
  ['a weapon soul', 207008, [1, 1], told('binghun', 1, 1)],
  ['a sword soul', 200001, [], told('shenbao', 1)],
  ['the divine seal', 328001, [], told('shenyin', 1)],
  ['an aura', 214001, [], told('huashen', 1)],
  ['a vessel', 13042, [101], told('hunqi', 1, 1)],
  ['a magic treasure', 57003, [11], told('faBao_new', 1, 11, 1)],
  ['an entry of the collection', 231003, [1], told('tujian1id', 1, 1)],
  ['a piece of a puzzle', 329001, [1, 1], told('pintu', 1, 1, 1)],
  ['a level of talent', 230001, [], told('talentLevel', 1), told('talentLevel', 0)],
  ['a star', 8063, [1, 1], told('starupgrade', 1, 1, 1)],
  ['an awakened skill', 9009, [12001], told('skillwake', 12001, 1)],
  ['god-casting', 185001, [WEAPON], told('shenZhu', WEAPON, 1)],
  ['a soul where nothing is worn', 181001, [402], told('zhuhun', 402, 1)],
  ['an infusion', 12010, [WEAPON], told('equipguanzhu', WEAPON, 1)],
  ['an heirloom', 322001, [1], told('chanshi', 1, 1)],
  ['cultivation', 212003, [], told('xiuxian', 1)],
  ['gathered spirit', 211003, [], told('hunzhu', 2), told('hunzhu', 1)],
  ['a beast soul', 169010, [1], told('shenxuanzengfu', 1, 1)],
  ['a thunder-god part', 93002, [WEAPON, 2], told('leishen', 2, WEAPON, 1)],
  ['a war pet', 103009, [1], told('zhanchong', 1, 1)],
  ['a rebirth', 8009, [0], told('rein', 2), told('rein', 1)],
  ['the tribulation', 8082, [], told('dujie', 2), told('dujie', 1)],
  ['a mirror', 207011, [2], told('fabao_jl', 2, 1)],
  ['the fit of all mounts', 210001, [], told('zhanlingup', 1)],
  ['the war spirit', 210015, [], told('zhanlingtwo', 1)],
  ['the flying sword', 339001, [], told('feijian', 1)],
  ['a talent', 323001, [1, 1], told('tianf', 1, 1, 1, 1)],
  ['a fate', 8096, [11], told('mingge', 1, 1)],
])('gives for %s what its page promises', (_, request, fields, now, before) => {
  const [was, power] = [present(), gd.player.power];
  ask(request, ...fields);
  const is = present();
  const [gains, lost] = [valuesOf(now), valuesOf(before)];
  const risen = Object.keys(is)
    .map(Number)
    .filter(id => is[id] !== was[id]);
  expect(Object.fromEntries(risen.map(id => [id, is[id]! - (was[id] ?? 0)]))).toEqual(
    Object.fromEntries(
      Object.keys(gains)
        .map(Number)
        .map(id => [id, gains[id]! - (lost[id] ?? 0)]),
    ),
  );
  expect(gd.player.power).toBeGreaterThan(power);
});

it('adds a share of all that the role has', () => {
  const { 4: low = 0, 5: high = 0 } = present();
  ask(207010, 13);
  const { attribute, syattribute, percentage, buff } = (cm.fashengm as Table<Table<Promised>>)[13]![1]!;
  const share = (value: number) => Math.round(value * (1 + valuesOf(percentage)[5]! / 10_000));
  const gains = valuesOf(withBuff(syattribute ?? attribute, buff));
  expect([present()[4], present()[5]]).toEqual([share(low + gains[4]!), share(high + gains[5]!)]);
});

it('gives it also after the next login', () => {
  const [was, power] = [present(), gd.player.power];
  gd.player.power = 0;
  line.cut();
  pass(GRACE, stage);
  press(stage, '重 连');
  pass(BACK, stage);
  expect([present(), gd.player.power]).toEqual([was, power]);
});
