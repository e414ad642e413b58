import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { Html } from '../../../util/Html';

/** What a ranking compares: the caption, the player's own value, the button that raises it, and how a value is written. */
interface Measure {
  caption: string;
  own(activity: ActivityRow): string | number;
  raise?: string;
  /** The operator's picture of its name. */
  title?: string;
  /** The value of a ranked player; `level` is that player's. */
  of?(value: number, level: number): string | number;
}

const plain = (value: number): number => value;
const unit =
  (name: string) =>
  (value: number): string =>
    `${value}${name}`;
const rebirth = (id: number, level: number): string => {
  const row = cm.rein[id];
  return `${row?.reinLevel ?? 0}转${row?.pointLevel ?? 0}星${level}级`;
};
const cultivation = (level: number): string => gd.xiuxian.getShowName(level);

/** By the kind of the ranking. */
const MEASURES: Readonly<Record<number, Measure>> = {
  122: {
    caption: '军衔等级：',
    own: () => gd.lilian.junxian_name || '无',
    raise: '提升军衔',
    of: id => (cm.junxian[id] as { name?: string } | undefined)?.name ?? '无',
  },
  430: { caption: '等级：', own: () => `${gd.player.level}级`, raise: '提升等级', title: 'word_dj', of: unit('级') },
  432: { caption: '精炼总等级：', own: () => `${gd.forge.getRefineAllLevel()}级`, raise: '提升精炼', of: unit('级') },
  435: { caption: '等级：', own: () => rebirth(gd.player.reinId, gd.player.level), raise: '提升等级', of: rebirth },
  438: { caption: '套装总战力：', own: ({ id }) => gd.activity.suitPowers[id] ?? 0, raise: '提升套装', of: plain },
  42: { caption: '战力：', own: () => gd.player.power || 0, raise: '提升战力', of: plain },
  267: { caption: '神兵总战力：', own: ({ id }) => gd.activity.ShenBingPowers[id] ?? 0, raise: '提升神兵', of: plain },
  29: {
    caption: '消耗灵符：',
    own: ({ id }) => Html.numToWan(gd.activity.yuanbaoNum[id] ?? 0),
    raise: '前往消费',
    title: 'word_xfjj',
    of: plain,
  },
  117: { caption: '异火等级：', own: () => gd.activity.yupeiLv, raise: '前往提升', title: 'word_yp', of: plain },
  439: { caption: '勋章等阶：', own: () => `${gd.activity.xunzhangLv}阶`, raise: '前往提升', title: 'word_xz', of: unit('阶') },
  9: {
    caption: '阵法等阶：',
    own: () => `${cm.ring[gd.wing.roleWing?.wingId ?? 0]?.group ?? 0}阶`,
    raise: '提升阵法',
    title: 'word_zf',
    of: unit('阶'),
  },
  123: { caption: '境界：', own: () => cultivation(gd.xiuxian.getCurLevel()), raise: '前往提升', title: 'word_yp', of: cultivation },
  493: {
    caption: '装备总攻击：',
    own: ({ id }) => gd.activity.selfRankInfo[id] ?? 0,
    title: 'word_zbcb',
    of: value => `装备总攻击：${value}`,
  },
  431: { caption: '', own: () => '', of: plain },
  433: { caption: '', own: () => '', of: plain },
  436: { caption: '', own: () => '', of: unit('星') },
};
const NOTHING: Measure = { caption: '', own: () => '' };

export const measureOf = ({ activityType }: ActivityRow): Measure => MEASURES[activityType ?? 0] ?? NOTHING;
