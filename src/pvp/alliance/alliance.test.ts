import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { MapModel } from '../../net/modules/MapModel';
import type { LongText } from '../../ui/LongText';
import { testWindows } from '../../ui/testWindows';
import type { DivineDragonPanel } from './DivineDragonPanel';
import { type FightLeagueMapItem, FightLeagueMapPanel } from './FightLeagueMapPanel';
import { FightLeaguePanel } from './FightLeaguePanel';
import { FightLeaguePop } from './FightLeaguePop';
import { H5FightLeagueCtrl } from './H5FightLeagueCtrl';

const ids = [1, 2, 3, 4];
const tables = {
  duplicate: {
    9: { id: 9, duplicateType: 5 },
    ...Object.fromEntries(ids.map(id => [id, { id, duplicateType: 96, showText: `${id}#`, monsterId: 7 }])),
  },
  monster: { 7: { id: 7, name: '' } },
  global: { 350019: { value: '10' } },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
});
afterEach(() => world.close());

const ally = (sid: number) => ({ sid, serverName: `S${sid}`, firstName: '' });
const war = (group: number) =>
  gd.fightLeague.updateAllianceWarInfo({ group, selfScore: 30, otherScore: 50, selfs: [ally(0), ally(1)], others: [ally(2)] });

it('takes the side from the last digit of a group, and forgets the other one never', () => {
  const sides = [11, 12, 20].map(group => {
    war(group);
    return [gd.fightLeague.myGroup, gd.fightLeague.emGroup];
  });
  expect(sides).toEqual([
    [1, 2],
    [2, 1],
    [0, 1],
  ]);
  expect(gd.fightLeague.fldupIds).toEqual(ids);
});

it('keeps each side on its own line, and pays the box of a taken territory once', () => {
  const sent = requests(MapModel.ins(), 'send108', 'send112', 'send114', 'send116');
  war(12);
  gd.fightLeague.updateAllianceDuplicate({ duplicateIds: [1, 2], otherDupIds: [3], free: 0, dupIds: [1], count: 2 });
  const page = world.open(FightLeagueMapPanel);
  expect([page.lab_selfscore.text, page.lab_otherscore.text]).toEqual(['火龙盟 积分:50', '赤月盟 积分:30']);

  sent.length = 0;
  const tiles = () => page.list_zl.cells as FightLeagueMapItem[];
  for (const tile of tiles()) world.tap(tile.img_reward);
  expect(sent).toEqual([
    ['send116', 2],
    ['send116', 3],
  ]);
  expect(tiles().map(({ img_reward, img_red, img_blue }) => [img_reward.source, img_red.visible, img_blue.visible])).toEqual([
    ['zm_box_1', false, true],
    ['zm_box_0', false, true],
    ['zm_box_0', true, false],
    ['zm_box_0', false, false],
  ]);

  const counts = () => tiles().map(({ lab_num0, lab_num1 }) => `${lab_num0.text}:${lab_num1.text}`);
  gd.fightLeague.udapeTotalAllianceNum([{ duplicateId: 2, num1: 5, num2: 8 }]);
  world.pass();
  expect(counts()).toEqual(['0:0', '5:8', '0:0', '0:0']);
  gd.fightLeague.updateAllianceDuplicate({ duplicateIds: [], otherDupIds: [], free: 0, dupIds: [], count: [] } as never);
  world.pass();
  expect(counts()[1]).toBe('0:0');
});

it('lists the servers of both sides once they are matched', () => {
  const words = (text: LongText) => text.text;
  const now = (minute: number) => Object.assign(gd.serv, { curZeroTime: gd.serv.servertime - 60_000 * minute });
  now(9);
  war(12);
  const page = world.open(FightLeaguePanel);
  expect(page.lab_tip0.text).toBe('战盟正在匹配中，请稍候');
  now(11);
  letTell(gd.fightLeague, 'scores');
  expect([page.lab_tip0.text, words(page.lab_zm0), words(page.lab_zm1)]).toEqual(['', 'S2 最强玩家：', 'S0 最强玩家：\nS1 最强玩家：']);
});

test.each([
  { owner: 'the player', ownerId: 5, ownerGroup: 11, button: ['我是归属者', false] },
  { owner: 'an ally', ownerId: 6, ownerGroup: 11, button: ['抢归属', false] },
  { owner: 'an enemy', ownerId: 6, ownerGroup: 12, button: ['抢归属', true] },
  { owner: 'nobody', ownerId: 0, ownerGroup: 0, button: ['抢归属', true] },
])('what $owner holds', ({ ownerId, ownerGroup, button }) => {
  war(11);
  gd.player.uid = Long.createLongFromNumber(5);
  gd.fightLeague.updateReqAllianceDuplicateHp(5001);
  gd.fightLeague.updateReqAllianceDuplicateHp(0);
  const page = world.open(H5FightLeagueCtrl);
  gd.fightLeague.updateAllianceNum({ ownerId: Long.createLongFromNumber(ownerId), ownerName: '', ownerGroup, num1: 1, num2: 0 });
  expect([page.btn_qiang.label, page.btn_qiang.touchEnabled]).toEqual(button);
  expect(page.bar_hp.value).toBe(0.5001);
});

it('opens the page of the dragons that it is asked for, and then leaves the choice to the player', () => {
  const window = world.open(FightLeaguePop, new UIData(null, 4, 2), 3072);
  const dragons = window.page as DivineDragonPanel;
  const first = dragons.currSelectRadioIndex;
  dragons.occupation!.selectedValue = 1;
  dragons.occupation!.emit('change', { value: 1 });
  dragons.refr();
  expect([first, dragons.currSelectRadioIndex]).toEqual([2, 1]);
});
