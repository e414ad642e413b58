import { entriesOf, rowsOf } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import { thunderParts } from '../../config/sharedSettings';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { formLevels } from '../../util/forms';
import { Html } from '../../util/Html';
import { attributeLines, buffText, faded, LIT, lines, percentLines, sharedPercentLines, UNLIT } from '../lines';
import type { Section } from '../TipPanel';
import { suitOfItem } from './equipSuits';
import { type Suit, suitSections, type Tier } from './suit';

/** What an item belongs to, beside its own tooltip. */

const USE = { thunderGod: 198, transformation: 263 };
const ATLAS_EQUIPMENT = 733;
/** Has neither a collection nor a series, whatever its parameters look like. */
const APART = 73;
const ANY_CAREER = 4;

/** What each awakening level of a skill does, and how far the player is. */
export function awakeningSection(group: number, career: number, level: number): Section | null {
  const rows = rowsOf(cm.skillawaken[group]?.[career === ANY_CAREER ? gd.player.career : career]).filter(row => row.desc);
  const told = rows.map(row => {
    const text = `${row.level}级效果(${Math.min(level, row.level)}/${row.level}):\n${row.desc}`;
    return Html.str(text, level >= row.level ? LIT : UNLIT);
  });
  return told.length > 0 ? { title: '觉醒效果', text: told.join('\n\n') } : null;
}

const COMBINED_SKILL = 2;

function skillAwakening(row: ItemRow): Section | null {
  const [skill = 0, career = 0] = splitNum(row[Item.skillBook]);
  if (!skill || skill === COMBINED_SKILL) return null;
  const own = career === ANY_CAREER || career === gd.player.career;
  return awakeningSection(skill, career, own ? (gd.skill.skillAwakenList[skill] ?? 0) : 0);
}

/** What an owned transformation becomes at its highest level. */
function fullLevel(row: ItemRow): Section | null {
  const [form = 0, buff] = splitNum(row[Item.useParam]);
  return row[Item.useType] === USE.transformation && form in formLevels() ? { title: '满级预览', text: buffText(buff) } : null;
}

const DEVOUR = 11;
const INVINCIBLE = 1;
const equipName: Readonly<Record<number, string | undefined>> = {
  1: '无敌光明',
  2: '末日',
  3: '雷霆',
  4: '海神',
  5: '昊天',
  [DEVOUR]: '吞噬',
};
const DEVOUR_PARTS = [4, 8, 2, 3, 7, 6, 5, 1];
const BONUS_LEVEL = 1050;
const FULL_SET = 10;

/** The set that a thunder-god item leads to, by the window of its link. */
function thunderSet(row: ItemRow): number {
  const [, window, set = 0] = splitNum(row[Item.link]);
  return window === 3012 ? set + 1 : window === 577 ? DEVOUR : 0;
}

export function thunderSuit(set: number): Suit | null {
  if (!equipName[set]) return null;
  const devours = set === DEVOUR;
  const parts = devours ? DEVOUR_PARTS : thunderParts();
  const levels = parts.map(part => gd.thor.getThorEquipByPart(1, set, part)?.level ?? 0);
  const bonus = set === INVINCIBLE ? (gd.player.attribute[BONUS_LEVEL] ?? 0) : 0;
  const tiers = entriesOf(cm.leishensuit[set]).map(([pieces, rows]): Tier => {
    const needed = Number(pieces);
    const having = (level: number) => levels.filter(one => one >= level).length;
    const reached = Object.keys(rows)
      .map(Number)
      .findLast(level => having(level) >= needed);
    const level = reached ?? 1;
    const count = Html.str(`(${having(level)}/${needed})`, reached ? Html.New101 : Html.New106);
    const raised = bonus > 0 && reached && needed === FULL_SET ? bonus : 0;
    const name = devours ? '件吞噬装备' : `件${equipName[set]}装备达到Lv.${level}`;
    const head = Html.str(devours ? '激活' : '', Html.New105) + count + Html.str(name, Html.New105);
    const row = rows[level + raised];
    const body = [attributeLines(row?.attribute, Html.New121, 0, Html.New101), percentLines(row?.percentage, Html.New121), row?.buffdesc];
    return { met: Boolean(reached), above: lines(head + (raised ? Html.str(`(+${raised})`, 0x00ffff) : ''), ...body) };
  });
  const partName = (part: number) => (devours ? gd.thor.getTunShiPosName(part) : gd.thor.getPosName(part));
  const pieces = parts.map((part, i) => [partName(part), levels[i]! > 0] as const);
  return { name: '当前套装效果', pieces, perLine: 5, tiers, colors: [Html.New101, Html.New111] };
}

function atlasSuit(row: ItemRow): Suit | null {
  const [group = 0] = splitNum(row[Item.useParam]);
  const slots = entriesOf(cm.tuluEquip[group]);
  const pieces = slots.map(
    ([slot, levels]) => [levels[1]?.typename ?? '', gd.tuluData.getTuLuEquipLevel(group, Number(slot)) > 0] as const,
  );
  const met = pieces.every(([, have]) => have);
  const text = Html.str(cm.tuluEquipSuit[group]?.[1]?.txt ?? '', met ? Html.New161 : UNLIT);
  return pieces.length > 0 ? { name: '套装效果', pieces, perLine: 3, tiers: [{ met, text }] } : null;
}

function collectionSuit(row: ItemRow): Suit | null {
  const [a = 0, b = 0, c = 0] = splitNum(row[Item.useParam]);
  const members = rowsOf(cm.tujian1[a]?.[b]?.[c]?.[1]);
  const [head] = members;
  if (!head) return null;
  const pieces = members.map(member => [member.name, gd.tujian.getTuJianLevel(member) > 0] as const);
  const met = pieces.every(([, have]) => have);
  const skill = splitText(head.skilldesc, '&')[gd.player.career - 1];
  const bonus = lines(attributeLines(head.suitAttribute), sharedPercentLines(head.suitPercentage), skill && Html.str(skill, 0x00ffff));
  const above = lines(Html.str(`${members.length}件套`, 0x51e8ff), met ? bonus : faded(bonus));
  return { name: `${head.banner2 ?? ''}套装`, pieces, perLine: 3, tiers: [{ met, above }] };
}

function suitBeside(row: ItemRow, withSuits: boolean): Suit | null {
  if (withSuits && row[Item.suits]) return suitOfItem(row);
  if (row[Item.kind] === APART) return null;
  if (row[Item.kind] === ATLAS_EQUIPMENT) return atlasSuit(row);
  return row[Item.useType] === USE.thunderGod ? thunderSuit(thunderSet(row)) : collectionSuit(row);
}

/** What stands in the panel beside an item: its suit, else what it does at its highest level. */
export function besideItem(row: ItemRow, withSuits: boolean): (Section | null)[] {
  const suit = suitBeside(row, withSuits);
  return suit ? suitSections(suit) : [fullLevel(row) ?? skillAwakening(row)];
}
