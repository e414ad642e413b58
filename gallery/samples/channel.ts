import { hubPage, platformInfo, scannedPayment, vipBubble, wechatPayment } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { js_gameVars, Vars } from '../../src/core/settings';
import { Long } from '../../src/net/Long';
import { samples, scenes } from '../game';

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
