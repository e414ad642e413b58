import { question } from '../../core/Answer';
import type { UpgradeRow } from '../bar/upgradeTable';

/** Before an upgrade that the desktop offers takes the player to another map; can be ticked away. */
const askToSetOut = question(190);

/** What can grow, as the desktop offers it. */
export const DESKTOP_UPGRADES: readonly UpgradeRow[] = [
  { name: '装备神铸', link: '1#560#3', possible: a => a.shenZhuHint },
  { name: '转生提升', link: '1#507#0', possible: a => a.role_rein_levelup },
  { name: '觉醒提升', link: '1#560#7', possible: a => a.zhuHunHint },
  { name: '神器融合', link: '1#518#7', possible: a => a.starArmBuild || a.herostarArmBuild },
  { name: '合成提升', link: '1#518#0', possible: a => a.forgeCompound },
  {
    name: '强星',
    link: '1#708',
    possible: a => a.baoshiHint || [a.qhHint1, a.qhHint2, a.qhHint3, a.qhHint5, a.qhHint6, a.qhHint8, a.qhHint9].includes(1),
  },
  { name: '传世', link: '1#708#9', possible: a => a.chanShiEquipHint },
  { name: '至尊', link: '1#3012#0', possible: a => a.checkOneLeishenHint(1, 1) },
  { name: '灵阵提升', link: '1#560#9', possible: a => a.wingLvlUp !== 0 || a.wingZengFu === 1 || a.wingHeroZengFu === 1 },
  { name: '血魔圣体', link: '2#212391', ask: askToSetOut, possible: a => a.treasureMoAnger || a._treasureMoAnger },
  { name: '金刚神体', link: '2#212391', ask: askToSetOut, possible: a => a.treasureShenAnger || a._treasureShenAnger },
  { name: '提升封号', link: '2#21447', ask: askToSetOut, possible: a => a.junxian },
  { name: '天赋提升', link: '2#21447', ask: askToSetOut, possible: a => a.skill_tf === 1 },
  { name: '涅槃提升', link: '1#708#8', possible: a => a.allforgestage === 1 },
];
