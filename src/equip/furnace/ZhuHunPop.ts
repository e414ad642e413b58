import { spiritGathering } from '../../core/doors';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

/** The tabs by their number. What the second and the third are named for has a window of its own. */
const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '羽翼', page: 'YiHuoPanel', hint: a => a.yihuoHint },
  1: { name: '融合', hint: a => a.starArmBuild || a.herostarArmBuild || a.bagstarArmBuild },
  2: { name: '拆分' },
  3: { name: '神铸', page: 'ForgePop_sz' },
  4: { name: '熔炉', page: 'CloudTraderPanel' },
  7: { name: '半神', page: 'ForgePop_zh' },
  8: { name: '魂灵', page: 'HorcruxPanel', hint: a => a.hunqiIsHint.length > 0 },
  9: { name: '灵阵', page: 'LightRingPop', hint: a => a.wingLvlUp === 1 || a.wingZengFu === 1 || a.wingHeroZengFu === 1 },
  10: { name: '剑魂', page: 'DouQiPanel' },
  11: { name: '境界', page: 'XiuXianPop' },
  12: { name: '斗气', page: 'GuardPanel' },
  13: { name: '飞剑', page: 'WangGuanPanel' },
  14: { name: '战魂', page: 'ChiBangPanel' },
  15: { name: '天赋', page: 'Talent0Panel' },
  16: { name: '幻宠', page: 'RareTreasurePanel' },
  17: { name: '觉醒', page: 'AwakeEquipPanel' },
  18: { name: '星辰', page: 'XingChengPanel' },
};

/** The furnace: one window for what raises the character beside its equipment. */
export class ZhuHunPop extends TabbedPop {
  protected override readonly tabs = TABS;
  protected override readonly ways = [['聚灵', spiritGathering]] as const;
}
