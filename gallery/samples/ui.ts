/*
 * Opens prompts, purchases and reward windows through their doors, with arguments made up on the
 * spot. The rows added first supply items, texts and a store entry that these windows may look up
 * by id, so they are in place before a sample can run. gains and reward turn item names into the
 * two forms in which rewards are handed over.
 */
import { rowsOf } from '../../src/config/cm';
import {
  careerCard,
  demonBookPiece,
  featurePreview,
  gained,
  generalPurchase,
  guildBossPrompt,
  heroShown,
  newImmortal,
  packPurchase,
  paymentChoice,
  purchase,
  revival,
  rewardShow,
  rules,
  smeltedGains,
  talentBatch,
  waysToGet,
} from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { addRows, samples } from '../game';
import { item } from '../props';

/**
 * A table from item id to count, with counts of 1, 38, 75 and so on. A name given twice would keep
 * only its last count.
 */
const gains = (...names: string[]) => Object.fromEntries(names.map((name, i) => [item(name), 1 + 37 * i]));
/**
 * The same idea as one string: id#1&id#10&id#19.
 */
const reward = (...names: string[]): string => names.map((name, i) => `${item(name)}#${1 + 9 * i}`).join('&');

// Items are keyed by column number, the other tables by field name. Store row 4 sells item 160010
// and is the one that sample 3051 asks for, so the two ids must stay in step.
addRows({
  item: {
    160003: { 0: 160003, 1: 3, 2: '召唤令', 9: 6, 19: 'wax-seal', 42: '召来沉睡的首领。' },
    187: { 0: 187, 1: 3, 2: '小体力丹', 9: 2, 19: 'round-potion', 22: '恢复 20 点体力' },
    188: { 0: 188, 1: 3, 2: '大体力丹', 9: 4, 19: 'health-potion', 22: '恢复 100 点体力' },
    160010: { 0: 160010, 1: 3, 2: '山君的谢礼', 9: 5, 19: 'present', 21: 2, 22: 2 },
  },
  global: { 3: { value: '160003#1&7#2000' }, 42709: { value: '160003' } },
  lang: { 1307: '转职后保留等级与装备，技能将按新职业重新学习。' },
  tipsBox: {
    74: { title: '你被击败了', text: '被{0}击败，是否原地复活？' },
    178: { title: '转职', text: '是否由{0}转为{1}？', buttons: '取消#确定' },
  },
  advancetow: {
    1: { id: 1, button: 1, daytxt: '第2天开启', txt: '羽翼能提升移动与闪避', rewardPew: '1003#1', reward: '2#50' },
    2: { id: 2, txtconditions: '60', button: 2, daytxt: '60级开启', txt: '与帮会一同守城', rewardPew: '1003#1', reward: '2#80' },
  },
  store: { 4: { id: 4, itemId: '160010#1', count: 1, price: 60, moneyType: 2, singleLimit: '1#3' } },
});

Object.assign(samples, {
  337: () => gained.open(gains('沧浪阔刀', '龙骨', '赤晶', '回春丹', '灵羽', '经验丹', '金锤')),
  340: () => smeltedGains.open(gains('龙骨', '赤晶', '灵羽', '金锤')),
  336() {
    const names = ['龙骨', '赤晶', '灵羽', '金锤', '经验丹', '强化石', '回春丹', '狼牙', '灯油', '凝神散', '金创药', '沧浪阔刀'];
    // The counts run from 1 to 45, and the third and eighth prizes are already taken.
    gd.xunbao.liujinArr = names.map((name, i) => ({ cfgId: item(name), count: 1 + 4 * i, hasTake: i % 5 === 2 }));
    gd.xunbao.itemCost = [{ itemId: item('金锤'), count: 2 }];
  },
  490: () => newImmortal.open(4101),
  498: () => uim.show(498, featurePreview.tell({ bNext: false, cfg: { actbtn: 'wing', noticetTxt: 'wing', config1: '羽翼' } })),
  662: () => demonBookPiece.open({ ...rowsOf(cm.tujian1id[1] ?? {})[0]!, cost: `${item('龙骨')}#1` }),
  672: () => careerCard.open(1),
  711: () => purchase.open({ storeId: 3, initNum: 1, limitNum: 5 }),
  731: () => paymentChoice.open({ rcfg: { id: 1, rmb: 6, cost: `${item('金锤')}#1` }, type: 1 }),
  // Object.assign returns the store itself, which is truthy, so the && merely sets the count
  // before the window opens.
  738: () => Object.assign(gd.tianfuData, { tfCount: 12 }) && talentBatch.open(1, 1, 1, 3, 5),
  748: () => rewardShow.open(null, reward('龙骨', '赤晶', '灵羽', '金锤'), 1, 1, 0),
  749: () => rules.open(0, '一、每日可进入三次。\n二、击败首领后，奖励由最后一击者所得。\n三、队友在附近时同样获得奖励。'),
  792: () => waysToGet.open(null, item('金锤')),
  853: () => generalPurchase.open({ buyItem: `${item('金锤')}#1`, costItem: '2#120', fakeItem: '2#0', maxNum: 99 }),
  903: () => heroShown.open({ sex: 2, career: 2 }),
  // Id 74 is the tipsBox row added above, whose text has one gap, {0}, for the one name in param.
  992: () => revival.open({ id: 74, param: ['【赤鬃山君】'], times: 30, cost: '2#10' }),
  3009: () => guildBossPrompt.open(2001),
  3013: () => featurePreview.open({ cfg: { picture: 3, config1: '等级达到 60 级开启', config2: '羽翼让你跑得更快，也更难被击中。' } }),
  3051: () => packPurchase.open({ storeId: 4, initNum: 1, limitNum: 3 }),
} satisfies typeof samples);
