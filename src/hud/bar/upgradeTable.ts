import type { Question } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { shines } from '../../ui/hints/hint';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';

export interface UpgradeRow {
  name: string;
  /** Where the upgrade is made: kind 1 a window with its tab, kind 2 a person on some map. */
  link: string;
  /** The question that is asked before the character is led away. */
  ask?: Question;
  /** Whether it is possible now. The first look after the bar has opened counts some flags otherwise. */
  possible(flags: AnglerData, firstLook: boolean): unknown;
}

const LIFELONG_CARD = 500278;
/** Whoever has the pet of sponsors meets this condition. An operator without sponsors has no row for it. */
const HAS_PET = 480004;

/** What can grow, in the order in which it is offered. */
export const UPGRADES: readonly UpgradeRow[] = [
  { name: '等级直升', link: '1#546#0', possible: (_, first) => !first && !!cm.conditions[HAS_PET] && !Logic.checkCondition(HAS_PET) },
  {
    name: '魔神BOSS',
    link: '1#549#3',
    possible: (_, first) =>
      !first && Logic.checkOpenLevel(549, 3, 0, false) && (gd.arpgInst.devildomPointFullTime ?? 0) <= DateUtil.serverNow() / 1000,
  },
  { name: '装备神铸', link: '1#560#3', possible: a => a.shenZhuHint },
  { name: '转生提升', link: '1#507#0', possible: a => a.role_rein_levelup },
  { name: '剑魂提升', link: '1#560#10', possible: a => a.shenbaoHint },
  { name: '注灵提升', link: '1#708#7', possible: a => a.zhulingHint },
  { name: '装备融合', link: '1#518#7', possible: a => a.starArmBuild || a.herostarArmBuild },
  { name: '合成提升', link: '1#518#0', possible: a => a.forgeCompound },
  { name: '装备飞升', link: '2#9000003', possible: a => a.duanzao3 },
  { name: '灵阵提升', link: '1#560#9', possible: a => a.wingLvlUp !== 0 || a.wingZengFu === 1 || a.wingHeroZengFu === 1 },
  {
    name: '强星',
    link: '1#708',
    possible: (a, first) =>
      a.baoshiHint ||
      [a.qhHint1, a.qhHint2, a.qhHint3, a.qhHint5, a.qhHint6, a.qhHint8, a.qhHint9].includes(1) ||
      (first && [a.qhHint10, a.qhHint11].includes(1)),
  },
  { name: '传世', link: '1#708#9', possible: a => a.chanShiEquipHint },
  { name: '至尊', link: '1#3012#0', possible: a => a.checkOneLeishenHint(1, 1) },
  { name: '涅槃提升', link: '1#708#8', possible: a => a.allforgestage === 1 },
  { name: '仙灵提升', link: '1#674#0', possible: a => a.xianling_hint },
  { name: '八卦提升', link: '1#535#0', possible: a => a.baguaHint },
  { name: '羽翼提升', link: '1#560#0', possible: a => a.yihuoHint },
  { name: '战魂提升', link: '1#560#14', possible: a => a.chiBangHint },
  { name: '聚宝盆升级', link: '1#629#2', possible: a => a.jubaoUp },
  { name: '守护提升', link: '1#3005#2', possible: a => a.guardhint },
  { name: '飞剑提升', link: '1#560#13', possible: a => a.wangguanHint },
  { name: '星宿提升', link: '1#502#1', possible: a => a.xingXiuHint },
  { name: '单通奖励', link: '1#528#1', possible: () => gd.nest.isSingleRewardHint },
  { name: '天赋提升', link: '1#485#0', possible: a => shines('Talent0Panel', a) },
  { name: '幻宠提升', link: '1#560#16', possible: a => a.mibaoHint },
  { name: '图鉴提升', link: '1#507#12', possible: a => a.xiangYaoPuRedHint },
  { name: '游侠升阶', link: '1#674#0', possible: a => a.xlUpHint },
  { name: '法宝升级', link: '2#9000004', possible: a => a.fabaoHint },
  { name: '战盟秘令', link: '1#3072#3', possible: a => a.baiBaoxiang[501124] },
  { name: '百宝箱', link: '1#422#5', possible: a => a.baiBaoxiang[500424] },
  {
    name: '终身卡',
    link: '1#546#4',
    possible() {
      const card = gd.activity.lifelongCardData?.[LIFELONG_CARD];
      return card?.isbuy && !card.isget;
    },
  },
];
