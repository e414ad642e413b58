import { afterEach, beforeEach, expect, it } from 'vitest';
import type { CallBack3 } from '../core/callbacks';
import { battleCountdown } from '../core/doors';
import { gd } from '../core/live';
import { heard, requests } from '../data/testGame';
import { GamepvpModel } from '../net/modules/GamepvpModel';
import '../map';
import { ARPGTvTMap } from '../map/controllers/camps';
import '../ui';
import { testWindows } from '../ui/testWindows';
import { DaKuafuType } from './cross/matchKinds';
import { KuafuCaptureStrongholdPop, KuafuHonourBattlePop } from './honour/pages';
import { KuaFuTvTCountdown } from './tvt/KuaFuTvTCountdown';
import '../game/features';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    duplicate: { 69001: { id: 69001, buyTimes: '5#30' }, 1315: { id: 1315, mapId: 1315 } },
    global: { 330012: { value: 3 } },
  });
});
afterEach(() => world.close());

it('sells battles of the canyon, and tells how many were bought today', () => {
  const sent = requests(GamepvpModel.ins(), 'send23');
  gd.honourbattle.qzjdpanelinfo = { buyCount: 2 } as never;
  const page = world.open(KuafuCaptureStrongholdPop);
  world.tap(page.btn_add);
  const [[, question, , , answer] = []] = world.questions as [string, string, string, string[], CallBack3][];
  answer?.exec(1);
  expect(question).toContain('今日已购买次数：2/5');
  expect(sent).toEqual([['send23', 15]]);
});

it('counts down to a battle of teams, which then begins', () => {
  const told = heard(gd.arpgInst);
  gd.arpgInst.createTime = Math.floor(gd.serv.servertime / 1000);
  const { txt_left } = world.open(KuaFuTvTCountdown);
  const begun = () => told.filter(([id]) => id === 'fightBegins').length;
  const seen = [txt_left.text, begun()];
  world.pass(2900);
  seen.push(txt_left.text, begun());
  world.pass(200);
  expect([seen, begun(), world.uim.getUI(5000)]).toEqual([['3', 0, '1', 0], 1, undefined]);
});

it('counts to the beginning of each match once, though the store still holds the last one when the next map comes', () => {
  const map = new ARPGTvTMap();
  gd.map.curMapId = 1315;
  const opened = (createTime: number) => {
    Object.assign(gd.arpgInst, { cfgId: 1315, createTime });
    map.beginInstance();
    const isOpen = !!battleCountdown.window;
    battleCountdown.close();
    return isOpen;
  };
  const seconds = Math.floor(gd.serv.servertime / 1000);
  expect([opened(seconds), opened(seconds), opened(seconds + 900)]).toEqual([true, false, true]);
});

it('shows who waits for the island, also before the zone has told of its page', () => {
  const sent = requests(GamepvpModel.ins(), 'send1', 'send3');
  const page = world.open(KuafuHonourBattlePop);
  world.tap(page.btn_pp);
  gd.honourbattle.updateMatchState({ matchType: DaKuafuType.ryzc, matchState: 1 });
  world.tap(page.btn_pp);
  expect([page.btn_pp.label, sent.map(([name]) => name)]).toEqual(['取消匹配', ['send1', 'send3']]);
});
