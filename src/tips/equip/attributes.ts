import { type Cell, entriesOf } from '../../config/cm';
import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { bounded } from '../../core/bounded';
import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import type { Attributes } from '../../util/common/attributes';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import type { EquipshenzhuRow } from '../../util/logic/slots';
import type { Piece } from './Piece';

/** What an improvement adds to the attributes of a piece. */
interface Growth {
  values: Attributes;
  color: number;
  /** Of a range both ends are told, else the upper one. */
  whole?: boolean;
}

export interface AwakeGroup {
  group: number;
  level: number;
}

const TEN_THOUSAND = 10_000;
const GOLD_CAST = 2;

const valuesOf = (text: Cell, career = 0): Attributes => CommonUtils.getAttrMapByStr(CommonUtils.getAttributeBycareer(text, career));

/** Whose part of the attributes counts: that of the piece, else that of who has it. */
const careerOf = ({ row, career }: Piece): number => row[Item.career] || career;

/** The sum of the god-casts that a piece has gone through, and what they add to its base attributes. */
export function godCast(piece: Piece): { level: number; attribute: string; bonus: number } {
  const { record, row, others, key, lid } = piece;
  const own = gd.player.shenZhuInfoLid[lid] as { type: number } | undefined;
  const done = (others ? gd.player.otherPlayerEquip?.[key]?.shenZhuLevel : own?.type) ?? 0;
  const castRow = (level: number) => cm.equipshenzhu[level]?.[Logic.getShenZhuEquipId(level, row[Item.id] ?? 0) ?? 0];
  const rows: (Pick<EquipshenzhuRow, 'attribute' | 'equip_add'> | undefined)[] = Array.from(
    { length: bounded(done, Object.keys(cm.equipshenzhu).length) },
    (_, i) => castRow(i + 1),
  );
  if (record.shenZhuAdd) rows.push(record.shenZhuAdd);
  return {
    level: record.shenZhuAdd?.type ?? done,
    attribute: CommonUtils.getNewAttr(
      rows.map(one => one?.attribute),
      careerOf(piece),
    ),
    bonus: rows.reduce((sum, one) => sum + (one?.equip_add ?? 0), 0),
  };
}

/** The summed awakening groups of a worn piece. */
export function awakened(piece: Piece): { groups: AwakeGroup[]; attribute: string; percentage: string } | null {
  const { slot, worn, others } = piece;
  const groups = ((worn || others) && Logic.isJueXing(slot) && (piece.wornIn(slot)?.groupList as AwakeGroup[])) || [];
  if (groups.length === 0) return null;
  const rows = groups.map(({ group, level }) => cm.juexing[slot]?.[group]?.[level]);
  const sum = (column: 'attribute' | 'percentage') => CommonUtils.getNewAttr(rows.map(one => one?.[column]));
  return { groups, attribute: sum('attribute'), percentage: sum('percentage') };
}

/** Everything that adds to the base attributes, each in a colour of its own. */
function growths(piece: Piece): Growth[] {
  const { record, row, star, slot, key, nirvana } = piece;
  const own = (text: Cell) => valuesOf(text, careerOf(piece));
  const base = (text: Cell) => valuesOf(CommonUtils.divideAttrByGrp(CommonUtils.getAttributeBycareer(text, careerOf(piece)))[0]);
  const { attributeType = [], attributeValue = [] } = record.jiPinBean ?? {};
  const { level, bonus } = godCast(piece);
  const cast = Object.entries(base(row[Item.attributes])).map(([id, value]) => [id, Math.floor((value * bonus) / TEN_THOUSAND)]);
  return [
    { values: base(star?.attribute1), color: getCol(229) },
    { values: Object.fromEntries(attributeType.map((id, i) => [id, attributeValue[i]!])), color: getCol(230) },
    { values: own(cm.upStar[slot]?.[record.itemStarBean?.level ?? 0]?.attributeShow), color: ink.good },
    { values: own(cm.niepan[key]?.[nirvana]?.attribute), color: Html.New101 },
    { values: Object.fromEntries(cast), color: level === GOLD_CAST ? 0xffd700 : 0xba55d3 },
    { values: own(awakened(piece)?.attribute), color: ink.good, whole: true },
  ];
}

/** "(+12)" behind the value of an attribute. */
function gain({ values, color, whole }: Growth, id: number): string {
  const upper = CommonUtils.isSpecialAttr(id) ? values[CommonUtils.getMaxAttrId(id)] : undefined;
  const value = upper || values[id];
  if (!value) return '';
  const from = whole && upper && values[id] ? `${values[id]}-` : '';
  return Html.str(`  (+${from}${cm.attribute_score[id]?.type === 1 ? value : `${value / 100}%`})`, color);
}

/** The attributes of a piece in the three groups of a tooltip, with what improvements add behind each value. */
export function pieceAttributes(piece: Piece): [base: string, exclusive: string, best: string] {
  const added = growths(piece);
  const own = valuesOf(piece.row[Item.attributes], careerOf(piece));
  const all: Attributes = {};
  for (const { values } of added) for (const [id, value] of entriesOf(values)) all[Number(id)] = (all[Number(id)] ?? 0) + value;
  Object.assign(all, own);
  const text = Object.entries(all).map(entry => entry.join('#'));
  const groups: [string[], string[], string[]] = [[], [], []];
  for (const { id, value, upper } of CommonUtils.attributesOf(text.join('|'))) {
    const range = upper ? `|${CommonUtils.getMaxAttrId(id)}#${upper}` : '';
    const gains = id in own ? added.map(one => gain(one, id)).join('') : '';
    CommonUtils.getTipsAttr(`${id}#${value}${range}`).forEach((line, group) => {
      if (line) groups[group as 0].push(line + gains);
    });
  }
  return groups.map(group => group.join('\n')) as [string, string, string];
}

/** Attributes that the tooltip of an awakened piece shows apart from the others, in this order. */
const divineIds = setting(20702, numbers());

/** The base or the divine attributes of an awakened piece. */
export function awakenedAttributes(row: Piece['row'], divine: boolean): string {
  const values = valuesOf(row[Item.attributes]);
  const ids = divine
    ? divineIds()
    : Object.keys(values)
        .map(Number)
        .filter(id => !divineIds().includes(id));
  return ids
    .filter(id => values[id])
    .map(id => `${id}#${values[id]}`)
    .join('|');
}

/** The attributes of a divine weapon that is built into a piece, at its part of the full values. */
export function partly(attribute: Cell, percent: number): string {
  const entries = splitText(CommonUtils.getAttributeBycareer(attribute), '|').map(entry => splitNum(entry));
  return entries.map(([id, value]) => `${id}#${Math.floor((value! * percent) / TEN_THOUSAND)}`).join('|');
}
