import type { Cell, Table } from '../config/cm';
import { Item, type ItemRow } from '../config/item';
import type { SkillSpecialRow } from '../config/rows';
import { splitCosts, splitText } from '../config/split';
import { cm, gd } from '../core/live';
import type { CellRecord } from '../ui/item/CellRecord';
import { CommonUtils } from '../util/CommonUtils';
import type { StarRow } from '../util/conditions/equipment';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import type { Section } from './TipPanel';

declare module '../config/cm' {
  interface Cm {
    skillSpecial: Table<SkillSpecialRow>;
  }
}

declare module '../util/conditions/equipment' {
  interface StarRow {
    name?: string;
    attribute1?: Cell;
    txt?: string;
  }
}

/** A piece of equipment as its tooltip sees it. */
export interface Piece {
  record: CellRecord & ArmFacts;
  row: ItemRow;
  /** Where the piece is; see `TipBase.from`. */
  from: number;
  /** The star-arm that is fused into it. */
  star: StarRow | undefined;
  /** Its base, exclusive and best-roll attributes. */
  attributes: readonly [base: string, exclusive: string, best: string];
}

/** What the records of equipment know beyond those of other items. */
export interface ArmFacts {
  starArm?: number;
  mohun?: number;
  time?: number;
  /** 1 in `type`: dropped by a monster. The last parameter is the time. */
  fromBean?: { type?: number; params?: readonly string[] } | null;
}

const CYAN = 0x00ffff;
const OFF = 0xa6a6a6;

/** A text of the table in place of the computed one: "number&text" joined by "|". */
function replaced(row: ItemRow, number: number): string | undefined {
  const entry = splitText(row[Item.tipTexts], '|').find(one => Number.parseInt(one, 10) === number);
  return entry?.slice(entry.indexOf('&') + 1);
}

const percentages = (row: ItemRow): string =>
  CommonUtils.getpreceAttr(row[Item.percentages], CYAN, CYAN, 1, row[Item.percentageParam])
    .map(line => line.name + line.attribute)
    .join('\n');

const lines = (...texts: (string | undefined)[]): string => texts.filter(Boolean).join('\n');

/** The text of a buff for a career: three parts are one for each. */
export function forCareer(text: string | undefined, career = gd.player.career): string {
  const parts = splitText(text, '|');
  return parts.length === 3 ? (parts[career - 1] ?? '') : (text ?? '');
}

export const skillText = (buffs: Cell): string => forCareer(cm.buff[Number.parseInt(String(buffs ?? ''), 10)]?.tipstxt);

/** What recycling yields; the list ends at the first item that the table lacks. */
export function recycled(row: ItemRow): string {
  const yields = splitCosts(row[Item.recycle]);
  const end = yields.findIndex(([itemId]) => !cm.item[itemId]);
  return yields
    .slice(0, end < 0 ? undefined : end)
    .map(([itemId, count]) => `${cm.item[itemId]![Item.name]}*${count}`)
    .join('  ');
}

const ORIGINS = { dropped: ['地图：', '怪物：', '击杀：'], other: ['来源：', '作者：'] };

function origin({ fromBean }: ArmFacts): string {
  const params = fromBean?.params;
  if (!fromBean?.type || !params?.length) return '';
  const captions = fromBean.type === 1 ? ORIGINS.dropped : ORIGINS.other;
  return params
    .map((value, i) => (i < params.length - 1 ? `${captions[i] ?? ''}${Html.esc(value)}` : `时间：${Logic.getStrDate(Number(value))}`))
    .join('\n');
}

/** The sections of the tooltip from the top down. Each looks at the piece and gives nothing when it has nothing to tell. */
export const armSections: readonly ((piece: Piece) => Section | null)[] = [
  function base({ row, attributes }) {
    return attributes[0] ? { title: '基础属性', text: replaced(row, 1) ?? attributes[0] } : null;
  },
  function stars({ row }) {
    const active = row[Item.stars] ?? -1;
    if (!row[Item.starAttributes] || active < 0) return null;
    const levels = splitText(row[Item.starAttributes], '&').map((text, i) => {
      const missing = i + 1 > active;
      const suffix = missing ? Html.str(`  (${i + 1}星激活)`, Logic.getCol(49)) : '';
      const texts = CommonUtils.getTipsAttr(text, row[Item.career], [], missing ? OFF : null);
      return texts
        .filter(Boolean)
        .map(one => one + suffix)
        .join('\n');
    });
    return { title: '星级属性', text: lines(...levels) };
  },
  function exclusive({ row, attributes }) {
    const special = cm.skillSpecial?.[row[Item.specialSkill] ?? 0]?.desc;
    const listed = splitText(cm.global[630005]?.value).includes(String(row[Item.slot]));
    const text = lines(attributes[1], percentages(row), special && (attributes[1] || listed) ? Html.str(special, CYAN) : '');
    return text ? { title: '专属属性', text: replaced(row, 2) ?? text } : null;
  },
  function best({ row, attributes }) {
    return attributes[2] ? { title: '极品属性', text: replaced(row, 3) ?? attributes[2] } : null;
  },
  function ranger({ row }) {
    if (!row[Item.rangerAttributes]) return null;
    const texts = CommonUtils.getTipsAttr(row[Item.rangerAttributes], row[Item.career], [], 0x00e4ff);
    return { title: '游侠属性', text: replaced(row, 11) ?? lines(...texts) };
  },
  function skill({ row, star }) {
    const starBuffs = cm.item[star?.itemid ?? 0]?.[Item.buffs];
    const text = starBuffs ? cm.buff[Number.parseInt(String(starBuffs), 10)]?.tipstxt : skillText(row[Item.buffs]);
    return text ? { title: '专属技能', text } : null;
  },
  function extra({ star }) {
    return star?.txt ? { title: '额外属性', text: star.txt } : null;
  },
  function insurance({ record }) {
    const charges = record.lid && gd.insure.insureEquip[record.lid.toString()];
    return charges ? { title: '投保', text: `剩余次数：${Html.str(charges, Logic.getCol(50))}` } : null;
  },
  function description({ row }) {
    return row[Item.description] ? { text: Html.str(forCareer(row[Item.description]), 0x9aa7a3) } : null;
  },
  function source({ record }) {
    const text = origin(record);
    return text ? { title: '物品来源', text } : null;
  },
  function recycling({ row }) {
    const text = recycled(row);
    return text ? { text: Html.str(`装备回收：${text}`, 0x9aa7a3) } : null;
  },
];
