/*
 * Fills one channel row, its gifts and a box into the configuration once, at load. After that,
 * fill() runs per sample: it rewrites the list of pages in that row and resets notices, gift
 * states and levels. The scenes therefore share one row and differ mainly in the pages they list
 * and which comes first.
 */
import { cm, gd, uim } from '../../src/core/live';
import { zara } from '../../src/core/settings';
import type { SupervipRow } from '../../src/data/player/level';
import { TencentTingPage as Page } from '../../src/settings/hall/pages';
import { addRows, samples, scenes } from '../game';
import { item } from '../props';

/**
 * Amounts grow by three, so the string reads as id#2, id#5 and id#8, joined by &.
 */
const reward = ['灵羽', '赤晶', '经验丹'].map((name, at) => `${item(name)}#${2 + 3 * at}`).join('&');
const BOX = 26_177;
const channel: SupervipRow = {
  channel: 0,
  money: 500,
  money1: 100_000,
  number: '2#88002626#有问必答',
  number1: '4#code#扫码后备注角色名',
  picture: 'person',
  picture1: 'person',
  vipReward: reward,
  highvip: `${BOX}#service`,
  vipLink: 'https://hall.example/vip',
  add: 'https://play.example/android',
  ios: 'https://play.example/ios',
  weChat3: 'code&关注后回复<br>“江湖”',
  weChatReward: reward,
  link: 'https://hall.example',
  icon4: [Page.wk_tslb, Page.dwk_tslb, Page.qwk_tslb, Page.zwk_tslb].join('&'),
};
/**
 * Ids stay unique across groups as long as a group has fewer than 1000 gifts.
 */
const gift = (group: number, at: number, name: string) => ({ id: 1000 * group + at, group, name, channel: '0', reward, level: 10 * at });
const BIG = ['充值加赠', '专属周礼', '绝版专属', '高阶玩咖'];
const names = ['初入江湖', '小有名气', '名动一方', '一代宗师'];
const pages = [Page.dt_czlb, Page.dt_mrlb, Page.ty_xzhz, Page.title_buff, Page.sg_pflb, Page.wk_tslb, Page.tq_viplb];
const gifts = pages.flatMap(group => (group === Page.wk_tslb ? BIG : names).map((name, at) => gift(group, at, name)));
addRows({
  supervip: { 1: channel },
  _tencentReward: Object.fromEntries(gifts.map(row => [row.id, row])),
  box: { [BOX]: { items: `${item('灵羽')}-5;${item('经验丹')}-1` } },
  global: { 135626: { value: '20#100' } },
});

function fill(icon1: readonly number[]): void {
  // hall() may name a page twice, as with dt_mrlb; the Set keeps the first mention, so the chosen
  // page stays in front.
  Object.assign(cm.supervip[1]!, { icon1: [...new Set(icon1)].join('#') });
  zara.notices = [{ id: 1, title: '维护公告', desc: '今晚零点至两点维护，补偿将随信件发放。' }];
  // Each group has four gifts, so the cycle of four gives every group the same states: 2, 1, 0, 0.
  gd.operData.getOperRewardInfo(gifts.map(({ id }, at) => ({ giftId: id, status: [2, 1, 0, 0][at % 4]! })));
  Object.assign(gd.operData, { operLv: 5, wankaLv: 1, wankaExp: 2680 });
}
const hall = (first: number) => () => {
  fill([first, Page.dt_czlb, Page.dt_mrlb, Page.ty_xzhz, Page.suggest, Page.zhapian, Page.kefu]);
  uim.show(580);
};
for (const name of ['dt_mrlb', 'ty_xzhz', 'title_buff', 'sg_pflb', 'nwxlbx', 'suggest', 'zhapian', 'kefu'] as const)
  scenes[`580 ${name}`] = hall(Page[name]);
samples[580] = () => {
  fill([Page.dt_czlb, Page.dt_mrlb, Page.ty_xzhz, Page.title_buff, Page.suggest, Page.zhapian, Page.kefu, 602]);
};
samples[477] = () => {
  // With no pages icon1 becomes an empty string.
  fill([]);
};
samples[5520] = () => {
  fill([Page.dt_czlb, Page.ty_xzhz]);
};
samples[567] = () => {
  gd.recharge.realTatalRecharge = 320;
};
samples[821] = () => {
  gd.recharge.allChargeState = 1200;
};
