import type { Cell } from '../../config/cm';
import { cm } from '../../core/live';
import { Html } from '../Html';
import { getCol } from '../logic/colours';
import { attributePer } from '../logic/numbers';
import { attributesOf, getAttrIndex, getAttributeBycareer, getAttrMapByStr, getSpecialAttrName, isSpecialAttr } from './attributes';
import { getNewAttr } from './attrSums';
import { smallMP, valueText } from './attrText';

/** A line of a list: both are rich texts. */
export interface AttrLine {
  name: string;
  attribute: string;
}

/** What a bonus in percent is called. */
export const BONUS_NAMES: Readonly<Record<number, string | undefined>> = {
  1: '生命加成',
  5: '攻击加成',
  7: '防御加成',
  21: '魔防加成',
  29: '怪物爆率',
  36: '法力加成',
  50: '切割加成',
  93: '魔法加成',
  95: '道术加成',
  158: '对怪减伤加成',
  295: '青龙魂力加成',
  296: '白虎魂力加成',
  297: '朱雀魂力加成',
  298: '玄武魂力加成',
  305: '青龙魂力抵抗加成',
  306: '白虎魂力抵抗加成',
  307: '朱雀魂力抵抗加成',
  308: '玄武魂力抵抗加成',
};

const CYAN = 0x00ffff;
const AT_MOST = 0xff753a;

/** Bonuses in percent for the player's career. `full` holds the values at the highest level. */
export function getpreceAttr(text: Cell, nameColor = CYAN, valueColor = CYAN, multiplier = 1, full?: Cell): AttrLine[] {
  const values = getAttrMapByStr(getAttributeBycareer(text));
  const most = getAttrMapByStr(getAttributeBycareer(full));
  return getAttrIndex(Object.keys(values))
    .filter(id => cm.attribute_score[id]?.display && BONUS_NAMES[id])
    .map(id => ({
      name: Html.str(`${BONUS_NAMES[id]}：`, nameColor),
      attribute:
        Html.str(`${attributePer(values[id]! * multiplier)}%`, valueColor) +
        (most[id] ? Html.str(`  (满级:${attributePer(most[id] * multiplier)}%)`, AT_MOST) : ''),
    }));
}

/** The same with the attacks and the defences as one line each, in front. */
export function getpreceAttrSimple(text: Cell, nameColor = CYAN, valueColor = CYAN, multiplier = 1, full?: Cell): AttrLine[] {
  const values = getAttrMapByStr(getAttributeBycareer(text));
  const lines: AttrLine[] = [];
  const rest = { ...values };
  for (const [name, ids] of [
    ['攻  魔  道：', [5, 93, 95]],
    ['双防加成：', [7, 21]],
  ] as const) {
    if (!ids.every(id => values[id] !== undefined)) continue;
    const mean = (ids.reduce((sum, id) => sum + values[id]!, 0) * multiplier) / ids.length;
    lines.push({ name: Html.str(name, nameColor), attribute: Html.str(`${attributePer(mean)}%`, valueColor) });
    for (const id of ids) delete rest[id];
  }
  const left = Object.entries(rest).map(([id, value]) => `${id}#${value}`);
  const others = getpreceAttr(left.join('|'), nameColor, valueColor, multiplier, full);
  for (const line of others) line.name = line.name.replace('魔防加成', '魔防增加');
  return [...lines, ...others];
}

/** The lower and the upper attack in percent. */
export function getpreceAttr1(text: Cell, nameColor = Html.New160, valueColor = Html.New161): AttrLine[] {
  const names: Record<number, string> = { 4: '攻击下限', 5: '攻击上限' };
  const values = getAttrMapByStr(getAttributeBycareer(text));
  return getAttrIndex(Object.keys(values))
    .filter(id => names[id] && cm.attribute_score[id]?.display)
    .map(id => ({
      name: Html.str(`${names[id]}：`, nameColor),
      attribute: Html.str(`${(values[id]! / 100).toFixed(2)}%`, valueColor),
    }));
}

/** The groups of a tooltip: the base attributes, the exclusive and the best-roll ones. */
export type TipGroups = Record<0 | 1 | 2, AttrLine[]>;

/** The attributes of a text in the groups of a tooltip. */
export function getTipsAttrList(text: Cell, career = 0, color?: number | null): TipGroups {
  const groups: TipGroups = { 0: [], 1: [], 2: [] };
  for (const attribute of attributesOf(text, { career })) {
    const { id, row } = attribute;
    const shade = color ?? (row.color ? Number.parseInt(row.color, 16) : getCol(228));
    const name = isSpecialAttr(id) && row.type === 1 ? getSpecialAttrName(id) : row.description;
    // A share of the level has no place in a tooltip: only plain values go without a percent sign.
    const value = row.type === 1 ? valueText(attribute) : `${attributePer(attribute.value)}%`;
    const group = row.group === 1 || row.group === 2 ? row.group : 0;
    groups[group].push({ name: Html.str(smallMP(`${name}：`, 12.5), shade), attribute: Html.str(value, shade) });
  }
  return groups;
}

/** The lines of each group of a tooltip as one text. `more` are attributes that are added to the first ones. */
export function getTipsAttr(text: Cell, career = 0, more: readonly Cell[] = [], color?: number | null): [string, string, string] {
  const groups = getTipsAttrList(getNewAttr([text, ...more], career), career, color);
  return [0, 1, 2].map(group => groups[group as 0].map(line => line.name + line.attribute).join('\n')) as [string, string, string];
}
