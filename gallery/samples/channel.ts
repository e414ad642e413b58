import { hubPage, platformInfo, scannedPayment, vipBubble, wechatPayment } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { js_gameVars, Vars } from '../../src/core/settings';
import { Long } from '../../src/net/Long';
import { addRows, samples, scenes } from '../game';
import { item } from './items';

const reward = (...names: string[]) => names.map((name, at) => `${item(name)}#${2 + 3 * at}`).join('&');
const box = (...names: string[]) => ({ items: names.map((name, at) => `${item(name)}-${1 + 2 * at}`).join(';') });
const FIRST_BOX = 570_001;
const DAYS = [0, 1, 2, 3, 4, 5, 6];
const things = ['灵羽', '赤晶', '经验丹', '强化石', '龙骨', '灵羽', '山君宝箱'];
const share = (id: number, txt: string, param: number) => ({
  ...{ id, txt, param, channel: '0', order: id, reward: reward('灵羽', '赤晶', '经验丹') },
});
const kind = (number: number, rows: [txt: string, param: number][]) => ({
  [number]: Object.fromEntries(
    rows.map(([txt, param], at) => [10 * number + at, { ...share(10 * number + at, txt, param), order: number }]),
  ),
});

addRows({
  global: {
    99601: { value: reward('灵羽', '赤晶', '经验丹', '强化石') },
    99906: { value: reward('灵羽', '赤晶') },
    427003: { value: reward('灵羽', '赤晶', '经验丹') },
    427004: { value: reward('强化石', '灵羽') },
    427005: { value: reward('灵羽', '赤晶') },
    427006: { value: reward('强化石') },
    427007: { value: reward('经验丹', '龙骨') },
    200801: { value: DAYS.map(day => FIRST_BOX + day).join('#') },
    200802: { value: DAYS.map(day => FIRST_BOX + day).join('#') },
    9902: { value: 'https://cloud.example/play?zone=1' },
  },
  box: Object.fromEntries(DAYS.map(day => [FIRST_BOX + day, box(things[day]!, '强化石')])),
  yaoQing: {
    ...kind(1, [
      ['邀请1位好友进入游戏', 1],
      ['邀请3位好友进入游戏', 3],
      ['邀请10位好友进入游戏', 10],
    ]),
    ...kind(4, [['每日分享一次', 1]]),
    ...kind(6, [['累计分享五次', 5]]),
  },
});

Object.assign(samples, {
  511() {
    const goal = (yaoQingId: number, isReceivePrize: number, curnum: number) => ({ yaoQingId, isReceivePrize, curnum });
    gd.player.invitationData = { 1: { 10: goal(10, 2, 1), 11: goal(11, 1, 3), 12: goal(12, 0, 3) }, 4: { 40: goal(40, 0, 0) } };
  },
  562: () => vipBubble.open({ url: '', x: 480, y: 200 }),
  573() {
    Object.assign(gd.activity, { zfb_homePageState: 1 });
    uim.show(573, hubPage.tell(undefined, 427_003));
  },
  645: () => gd.fuli.changeInviteCode('QZ7K2M'),
  649() {
    gd.player.GameClubTask = [1, 1, 1];
    gd.player.resGameClubInfoMessage = { joinGameClubRewardState: 2, likesRewardState: 0, postRewardState: 1 };
  },
  849() {
    gd.player.uid = Long.createLongFromNumber(100_231);
  },
  1000: () => uim.show(1000, scannedPayment.tell({ id: 3, rmb: 68, name: '680 元宝' })),
  3038: () => Object.assign(gd.player, { zmSetState: 1, zmState: 2, zmLoginBean: { 1: 2, 2: 1, 3: 1 } }),
  10001: () => scannedPayment.open({ id: 3, rmb: 68, name: '680 元宝' }),
  10002: () => wechatPayment.open('https://pay.example/order?id=20261223'),
  10003: () => uim.show(10003, scannedPayment.tell({ id: 3, rmb: 68, name: '680 元宝' })),
});
Object.assign(Vars, { erweiurl: 'https://pay.example/1', erweicode: 'https://pay.example/2' });
js_gameVars.erweipage = 'https://pay.example/3';

scenes['850 partner'] = () => {
  const page = globalThis as { platform?: object };
  const before = page.platform;
  page.platform = { selvanInfo: { icon_type: 1, oa_name: '墨境行官方', oa_text: '关注后回复“礼包”，领取一份见面礼' } };
  platformInfo.open();
  return () => {
    uim.hide(850);
    page.platform = before;
  };
};
