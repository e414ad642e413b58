import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { companionSlots } from '../../config/sharedSettings';
import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { attributeLines, lines, percentLines } from '../lines';
import type { Bonus } from '../rows';
import type { Panel, Section } from '../TipPanel';
import { ButtonTip } from './ButtonTip';

interface Tier extends Bonus {
  level: number;
  attr?: Cell;
}

/** What a growth page tells; each kind uses some of it. */
interface Growth {
  type: number;
  /** Rows with their bonuses, or a ready text. */
  allCurCfg?: string | Table<{ attr?: Cell; percent?: Cell }>;
  allLevel?: number;
  curData?: Tier | null;
  nextData?: Tier | null;
  zsCfg?: { level?: number; youxiaatt?: Cell } | null;
  lv?: number;
}

const WHITE = 0xffffff;
const UNREACHED = 0x92918a;
const STEP = 5;
const SPIRIT = 16101;
const green = (): number => ink.good;
const red = (): number => ink.bad;

const bonus = (row: Pick<Tier, 'attribute' | 'attr' | 'percentage' | 'txt'>, color: number, valueColor = color): string =>
  lines(attributeLines(row.attribute || row.attr, color, 0, valueColor), percentLines(row.percentage, color), row.txt);

/** The sums of all rows. */
function sums({ allCurCfg }: Growth): Section[] {
  const rows = rowsOf(allCurCfg as Table<{ attr?: Cell; percent?: Cell }>);
  const sum = (column: 'attr' | 'percent') => CommonUtils.getNewAttr(rows.map(row => row[column]));
  return [{ title: '累计属性', text: lines(attributeLines(sum('attr'), WHITE), percentLines(sum('percent'), WHITE)) }];
}

/** The ranger's suit by its total level. */
function rangerSuit({ allLevel = 0, curData, nextData }: Growth): Section[] {
  const tier = (row: Tier | null | undefined, reached: boolean): Section | null =>
    row
      ? {
          title: '仙灵总等级',
          note: `(${allLevel}/${row.level})${Html.str(reached ? '(已激活)' : '(未激活)', reached ? green() : red())}`,
          text: bonus(row, WHITE, reached ? WHITE : green()),
        }
      : null;
  return [{ text: Html.str('套装属性', 0xf8d16f) }, tier(curData, true), tier(nextData, false)].filter(section => section !== null);
}

/** How much of the character's attack the immortal companion takes over, by the level of skill 16101, in hundredths of a percent. */
const attackShares = setting(135624, numbers());
/** How much of its cutting damage (切割) it takes over, written in the same way. */
const cuttingShares = setting(135625, numbers());

/** What the ranger takes over of the character, and what its equipment adds. */
function inheritance({ zsCfg }: Growth): Section[] {
  const level = gd.skill.roleSkillObject.skillDic[SPIRIT]?.level ?? 0;
  const share = (shares: readonly number[]) => `${(shares[level - 1] ?? 0) / 100}%`;
  const worn = companionSlots().flatMap(([first = 0, last = 0]) =>
    Object.values(gd.player.equipInfo).filter(({ index }) => index >= first && index <= last),
  );
  const attributes = CommonUtils.getNewAttr([zsCfg?.youxiaatt, ...worn.map(piece => piece.config?.[Item.rangerAttributes])]);
  const ratios = level > 0 ? `仙灵攻击继承比例：${share(attackShares())}\n仙灵切割继承比例：${share(cuttingShares())}` : '';
  return [
    { title: '继承属性', text: ratios },
    { title: '额外属性', text: CommonUtils.getXianLingAttr(attributes, true, WHITE, WHITE) || '暂无属性' },
  ];
}

/** The awakening levels of all skills. */
function awakenings({ zsCfg }: Growth): Section[] {
  const reached = Math.floor((zsCfg?.level ?? 0) / STEP) * STEP;
  return [reached, reached + STEP].flatMap((key, i) => {
    const row = cm.skillwakesuit[key];
    if (!row) return [];
    const state = i === 0 ? Html.str('已激活', red()) : Html.str('未激活', WHITE);
    return [{ title: `觉醒总等级:Lv${row.level}`, note: state, text: bonus(row, i === 0 ? green() : WHITE) }];
  });
}

/** The points of all talents. */
function talents({ lv: total = 0 }: Growth): Section[] {
  const next = (Math.floor(total / STEP) + 1) * STEP;
  const tiers = [total >= STEP ? cm.tfSuit[total] : undefined, cm.tfSuit[next]].flatMap(row => {
    if (!row) return [];
    const met = total >= row.level;
    const count = Html.str(`(${total}/${row.level})`, met ? green() : Html.New165);
    const text = lines(Html.str('天赋总等级达到：', Html.New162) + count, bonus(row, met ? green() : UNREACHED));
    return [{ title: `天赋套装等级:${row.level}`, text }];
  });
  return [{ text: Html.str('天赋套装属性加成', red()) }, ...tiers];
}

const kinds: readonly ((growth: Growth) => Section[])[] = [
  sums,
  rangerSuit,
  inheritance,
  ({ allCurCfg }) => [{ text: String(allCurCfg) }],
  awakenings,
  talents,
];

/** Sums up a way of growing, for the button of its page. */
export class XianLingTip extends ButtonTip {
  protected override panels(): Panel[] {
    const growth = this.data as Growth;
    return [{ width: 292, sections: kinds[growth.type]?.(growth) ?? [] }];
  }
}
