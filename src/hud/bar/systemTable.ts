import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { AnglerData } from '../../ui/AnglerData';

export interface SystemRow {
  part: string;
  window: number;
  text: string;
  icon: string;
  /** Whether something waits behind the button, besides what shines on it anyway. */
  hint?(flags: AnglerData): unknown;
}

const filled = (record: object): boolean => Object.keys(record).length > 0;
const anyOf = (count: number, test: (index: number) => unknown): boolean => Array.from({ length: count }, (_, i) => i + 1).some(test);

/** The buttons of the panel behind the skill keys, in their order. */
export const SYSTEM_BUTTONS = [
  {
    part: 'btn_xianLing',
    window: 674,
    text: '游侠',
    icon: 'run',
    hint: a => a.isblCosPlayUpHit || a.ishlsCosPlayUpHit,
  },
  {
    part: 'btn_cosplay',
    window: 545,
    text: '装扮',
    icon: 'cloak',
    hint: a => a.isCosPlayUpHit || filled(a.cosPlayDevourRedHit) || filled(a.cosPlayRewardRedHit),
  },
  { part: 'btn_option', window: 579, text: '设置', icon: 'gears', hint: () => false },
  { part: 'btn_paimai', window: 591, text: '拍卖', icon: 'trade', hint: () => false },
  {
    part: 'btn_smelt',
    window: 560,
    text: '光翼',
    icon: 'feathered-wing',
    hint: a => a.wingLvlUp === 1 || a.wingZengFu === 1 || a.wingHeroZengFu === 1 || a.yihuoHint || a.hunqiIsHint.length > 0,
  },
  {
    part: 'btn_hecheng',
    window: 518,
    text: '合成',
    icon: 'cauldron',
    hint: a =>
      a.forgeCompound === 1 ||
      a.bagHCnumber2 ||
      a.duanzao === 1 ||
      a.duanzao2 === 1 ||
      a.starArmBuild ||
      a.herostarArmBuild ||
      a.bagstarArmBuild,
  },
  { part: 'btn_friend', window: 526, text: '社交', icon: 'chat-bubble', hint: a => a.email_read === 1 || a.baodian_read === 1 },
  { part: 'btn_shangcheng', window: 520, text: '商铺', icon: 'shop' },
  {
    part: 'btn_rein',
    window: 507,
    text: '转生',
    icon: 'cycle',
    hint: a => a.tianfuClsHint[1] || a.fabaoJlred || a.xiangYaoPuRedHint,
  },
  {
    part: 'btn_qianghua',
    window: 708,
    text: '强星',
    icon: 'round-star',
    hint: a =>
      a.qhHint1 === 1 ||
      a.baoshiHint ||
      a.qhHint2 === 1 ||
      a.allforgestage === 1 ||
      a.qhHint3 === 1 ||
      a.qhHint5 === 1 ||
      a.qhHint6 === 1 ||
      a.qhHint8 === 1 ||
      a.qhHint9 === 1 ||
      gd.awake.checkHint() ||
      a.qhHint10 === 1 ||
      a.qhHint11 === 1,
  },
  { part: 'btn_tujian', window: 492, text: '兵魂', icon: 'open-book' },
  {
    part: 'btn_union',
    window: 506,
    text: '行会',
    icon: 'flying-flag',
    hint: a => a.union_apply === 1 || a.union_redpackage === 1,
  },
  { part: 'btn_bagua', window: 535, text: '八卦', icon: 'yin-yang' },
  {
    part: 'btn_zhiZun',
    window: 3012,
    text: '至尊',
    icon: 'crown',
    hint: a => anyOf(6, slot => a.checkOneLeishenHint(1, slot)),
  },
  {
    part: 'btn_zl',
    window: 596,
    text: '坐骑',
    icon: 'horse-head',
  },
  {
    part: 'btn_zl2',
    window: 3005,
    text: '战灵',
    icon: 'tiger-head',
  },
  { part: 'btn_soulpet', window: 587, text: '魂宠', icon: 'fox' },
  {
    part: 'btn_egg',
    window: 556,
    text: '孵化',
    icon: 'big-egg',
    hint: () => gd.layeggs.getHint() || gd.layeggs.checkTujianCfgHintByType(-1),
  },
  { part: 'btn_mingWen', window: 329, text: '铭文', icon: 'rune-stone', hint: () => false },
  { part: 'btn_huashen', window: 650, text: '化身', icon: 'beams-aura' },
  { part: 'btn_siXiang', window: 502, text: '四象', icon: 'sea-turtle' },
  { part: 'btn_zuoQi', window: 503, text: '战鼓', icon: 'drum', hint: () => false },
  {
    part: 'btn_miLing',
    window: 3021,
    text: '密令',
    icon: 'dragon-head',
    hint: a => a.newMonthCardHint || a.isOoneOpen || a.shenlongHint || a.shenlongOneOpen === 1,
  },
  { part: 'btn_wuhun', window: 3061, text: '武魂', icon: 'soul', hint: a => a.qhHint12 === 1 },
  {
    part: 'btn_gujian',
    window: 465,
    text: '魔装',
    icon: 'ancient-sword',
    hint: a => a.qhHint7 === 1,
  },
] as const satisfies readonly SystemRow[];

export type SystemPart = (typeof SYSTEM_BUTTONS)[number]['part'];

const NOT_REVIEWED: readonly string[] = ['btn_paimai', 'btn_shangcheng', 'btn_miLing'];

/** The rows of the running build: the review build does without what sells, and has the warrior's soul further in front. */
export function systemRows(): readonly SystemRow[] {
  if (!js_gameVars.WXGS) return SYSTEM_BUTTONS;
  const rows: SystemRow[] = SYSTEM_BUTTONS.filter(({ part }) => !NOT_REVIEWED.includes(part));
  const [soul] = rows.splice(
    rows.findIndex(({ part }) => part === 'btn_wuhun'),
    1,
  );
  return rows.toSpliced(rows.findIndex(({ part }) => part === 'btn_zhiZun') + 1, 0, soul!);
}
