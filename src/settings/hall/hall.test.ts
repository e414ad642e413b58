import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { RoleControl } from '../../control/RoleControl';
import { cm, gd } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { UIData } from '../../core/UIData';
import { Long } from '../../net/Long';
import { PlatformgiftModel } from '../../net/modules/PlatformgiftModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { UserModel } from '../../net/modules/UserModel';
import type { RewardItem } from '../../ui/RewardRow';
import { testWindows } from '../../ui/testWindows';
import { md5 } from '../../util/md5';
import { hallPage } from './PageSlot';
import '../../game/features';
import { FuliPopNewSuperMember, FuliPopSuperMember } from '../members/ContactPage';
import { WankaPop } from './bigPlayers';
import { TencentGrownCtrl } from './giftLists';
import { chatLink } from './NewOperShowImgPanel';
import type { OperData, PlatformGift } from './OperData';
import { LEVELS, TencentTingPage as Page } from './pages';
import { suggestionAddress } from './SuggestPop';
import { TencentTingPop, TencentTingPop2 } from './TencentTingPop';
import { ZhaPian } from './ZhaPian';

let world: ReturnType<typeof testWindows>;
let privileges: OperData;
const before = { ...Vars };
let id = 0;
const gift = (group: number, more: Partial<PlatformGift> = {}): [number, PlatformGift] => [
  ++id,
  { id, group, name: `礼${id}`, channel: '5#6#111', ...more },
];

const rows = Object.fromEntries([
  gift(Page.ljdl, { name: '充值共享' }),
  gift(Page.ljdl),
  gift(Page.ljdl, { register: 1 }),
  gift(32),
  gift(Page.wk_tslb, { goal: 1 }),
  gift(Page.tq_viplb, { levels: '3#5', extraLvs: '' }),
  gift(Page.tq_viplb, { level: 1, levels: 0 }),
  gift(26),
  gift(Page.dt_zxlb),
]);
const ONLINE = id;

beforeEach(() => {
  world = testWindows({
    tencentReward: rows,
    goals: { 1: { param: 5 } },
    supervip: {
      1: { channel: 5, icon1: `${Page.ljdl}#${Page.suggest}`, icon4: Page.wk_tslb, money: 100, number: '2#8800', vipReward: '' },
    },
    global: { 370301: { value: '5&app&key&https://chat.example/link&https://chat.example/check' }, 990116: { value: '7' } },
  });
  Object.assign(Vars, { $channel: 5, client: 1 });
  privileges = gd.operData;
  privileges.getOperRewardInfo(Object.keys(rows).map(giftId => ({ giftId: Number(giftId), status: 1 })));
});
afterEach(() => {
  world.close();
  Object.assign(Vars, before);
  delete zara.notices;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test.each([
  ['a browser', 5, 1, false],
  ["the platform's client", 5, 12, true],
  ['the same number on a channel with its own', 141, 2, false],
  ['its own number', 141, 3, true],
])('knows the client of the platform: %s', (_, channel, client, isBox) => {
  Object.assign(Vars, { $channel: channel, client });
  expect(privileges.checkIsHeZi()).toBe(isBox);
});

test('gifts wait for the client, for the rank and for the group', () => {
  const states = () => Object.values(rows).map(row => privileges.getRewardState(row.group, row.id));
  privileges.wankaLv = 4;
  expect(states()).toEqual([1, 1, 0, 0, 0, 1, 1, 0, 1]);
  Object.assign(Vars, { client: 2 });
  privileges.wankaLv = 1; // the fifth rank
  expect(states()).toEqual([1, 1, 1, 1, 1, 1, 1, 0, 1]);
});

test('gifts that are taken elsewhere never glow', () => {
  expect(privileges.checkHintByGroup(Page.ljdl)).toBe(true);
  privileges.changeOperRewardInfo({ giftId: 2, status: 2 });
  expect(privileges.checkHintByGroup(Page.ljdl)).toBe(false);
  expect(privileges.checkOperHint(0)).toBe(false);
});

test('the home screen calls to a gift as soon as it can be taken, and until it was', () => {
  Vars.platform = '7';
  gd.serv.enterComp = true;
  const calls = [2, 1, 2].map(status => {
    fromZone(139012, { giftId: 2, status });
    return gd.angler.operTingHint;
  });
  expect(calls).toEqual([false, true, false]);
});

test('the first gift for members that is left decides', () => {
  const asks = (level: string) => {
    Vars.otherneedmsg = level;
    return privileges.checkOperVipHint(Page.tq_viplb);
  };
  expect([asks('2'), asks('3'), asks('5'), asks('6')]).toEqual([false, true, true, false]);
  privileges.changeOperRewardInfo({ giftId: 6, status: 2 });
  expect(asks('6')).toBe(true);
});

test('of several claims within a second only the last goes out', () => {
  Vars.$channel = 111;
  const send = vi.spyOn(PlatformgiftModel.ins(), 'send11').mockReturnValue(undefined);
  for (const giftId of [1, 2, 3]) {
    privileges.claim(giftId);
    world.pass(300);
  }
  world.pass(1000);
  expect([send.mock.calls, world.notices.length]).toEqual([[[3]], 2]);
});

test('the hall shows the pages of the channel, then the notices', () => {
  zara.notices = [{ id: 7, title: '维护', desc: '' }];
  const window = world.open(TencentTingPop, new UIData(null, 0));
  expect(window.page).toBe(Page.ljdl);
  expect(window.group_btn.children.map(({ name }) => Number(name))).toEqual([Page.ljdl, Page.suggest, 900_007]);
});

test('the small hall is a picture, and nothing else', () => {
  zara.notices = [{ id: 7, title: '维护', desc: '' }];
  expect(world.open(TencentTingPop2).group_btn.children.map(({ name }) => name)).toEqual(['602']);
});

test('a page tells the level that the zone answers', () => {
  Vars.$channel = 6;
  const page = world.open(TencentGrownCtrl, hallPage.tell(Page.tq_viplb));
  const before = page.txt_operVipLv.text;
  fromZone(LEVELS, { level: 4, extra: 0, normalLevel: 0 });
  PlatformgiftModel.ins().sendNotif(LEVELS);
  expect([before, page.txt_operVipLv.text]).toEqual(['当前等级：VIP0', '当前等级：VIP4']);
});

test('a gift for time online counts down, then it can be taken', () => {
  const page = world.open(TencentGrownCtrl, hallPage.tell(Page.dt_zxlb));
  privileges.changeOperRewardInfo({ giftId: ONLINE, status: 0 });
  privileges.getOperOnlineTime([{ configId: ONLINE, getTime: Long.createLongFromNumber(2) }]);
  const shown = () => (page.list.data.items as RewardItem[]).map(({ note, status }) => note ?? status);
  const first = shown();
  world.pass(3000);
  world.pass(1000);
  expect([first, shown()]).toEqual([['还需在线 00:02'], [1]]);
});

test('five warnings are read before the reward is claimed; a claimed one shuts the button', () => {
  const claim = vi.spyOn(RoleModel.ins(), 'send69').mockReturnValue(undefined);
  const page = world.open(ZhaPian);
  for (let tap = 0; tap < 6; tap++) world.tap(page.btn);
  expect([claim.mock.calls.length, page.btn.label]).toEqual([1, '领取奖励']);
  gd.player.updateZhaPianTime(gd.serv.servertime / 1000 + 600);
  expect(page.btn.enabled).toBe(false);
});

test('a contact shows as soon as exactly what it takes is paid, and its number can be copied then', () => {
  const page = world.open(FuliPopSuperMember);
  const see = (total: number) => {
    const today = { infos: [], rechargeGold: 0, dayTotalRecharge: 0, dayRealTotalRecharge: 0, turn: 0 };
    fromZone(39006, { ...today, lifeTotalRecharge: total, realLifeTotalRecharge: total });
    return [page.bit_qq.visible, page.btn_copyQQ.visible, page.txt_charge.visible];
  };
  expect([see(99), see(100)]).toEqual([
    [false, false, true],
    [true, true, false],
  ]);
});

test.each([
  ['{"status":1,"data":{"id":14}}', 14],
  ['{"status":1,"data":{"id":9}}', 11],
  ['{"status":0,"data":{"id":14}}', 11],
  ['busy', 11],
])('where the zone chooses who answers, its answer %s shows that person', (answer, person) => {
  Vars.$channel = 529;
  Object.assign(cm.supervip, { 2: { channel: 529, money1: 1, number1: '4#code', picture1: 'face' } });
  gd.recharge.allChargeState = 1;
  const asked = vi.spyOn(UserModel.ins(), 'send38').mockReturnValue(undefined);
  const page = world.open(FuliPopNewSuperMember);
  const shown = () => page.img_person.source;
  const before = shown();
  new RoleControl().update(1038, answer);
  expect([asked.mock.calls.length, before, shown()]).toEqual([1, null, expect.stringContaining(`face_${person}.`)]);
});

test.each([
  [4, true, ''],
  [1, false, '玩咖特权享受中'],
])('a page of big players leads to the store until the rank is reached: %i', (code, leads, words) => {
  privileges.wankaLv = code;
  const window = world.open(WankaPop);
  expect([window.btn_wk.visible, window.txt_wk.visible ? window.txt_wk.text : '']).toEqual([leads, words]);
});

test('opinions and links are asked for with a signature', async () => {
  Object.assign(Vars, { platform: '12', qudao: 'q', serverid: 3, username: 'lamp', roleid: '77', token: 't' });
  js_gameVars.suggestKey = 'secret';
  const query = new URL(suggestionAddress('好 & 坏'), 'https://a.example').searchParams;
  delete js_gameVars.suggestKey;
  expect([query.get('content'), query.get('sign')]).toEqual(['好 & 坏', md5('12q3lamp77secret')]);

  const fetched = vi.fn(async (_: string, _init: { body: string }) => ({
    json: async () => ({ error_code: 0, data: { h5Url: 'https://me.example' } }),
  }));
  vi.stubGlobal('fetch', fetched);
  expect(await chatLink()).toBe('https://me.example');
  const [body, sign] = fetched.mock.calls[0]![1].body.split('&sign=');
  expect(body).toMatch(/^appid=app&request_id=\d+&role_id=77&.*&uid=lamp$/);
  expect(sign).toBe(md5(`${body}key`));
});
