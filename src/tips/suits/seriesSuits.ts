import { entriesOf, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import type { Piece } from '../equip/Piece';
import { lines } from '../lines';
import type { ItemTierRow, SoulTierRow, WingSuitRow } from '../rows';
import type { Suit, Tier } from './suit';

/** Series whose pieces form a suit by their slots, not by suit ids. */

const BONE = 0xf8e6c6;
const seriesColors = () => [ink.good, BONE] as const;
const stepOf = (itemId: number | undefined): number => cm.item[itemId ?? 0]?.[Item.step] ?? 0;
const ownStep = (slot: number): number => stepOf(gd.player.equipInfo[slot]?.itemId);

/** The tiers stand by the step of the shown piece, one or two for each. */
function itemSuit(
  rows: readonly (Partial<ItemTierRow> | undefined)[],
  piece: Piece,
  stepIn: (slot: number) => number,
  seen = false,
): Suit | null {
  const [first] = rows;
  if (!first) return null;
  const items = splitNum(first.equipid).map(id => cm.item[id] ?? {});
  const have = items.map(row => stepIn(row[Item.slot] ?? 0) >= (piece.row[Item.step] ?? 0));
  const count = have.filter(Boolean).length;
  const tiers = rows.flatMap((row): Tier[] => {
    if (!row) return [];
    const { name = '', param = 0, attribute, buff } = row;
    const met = piece.worn && count >= param;
    const told = piece.worn ? Math.min(count, param) : 0;
    return [{ met, caption: `${name} (${told}/${param})`, attribute, text: cm.buff[buff ?? 0]?.txt1 }];
  });
  const shows = piece.worn || seen;
  return { name: '套装属性', pieces: items.map((row, i) => [row[Item.name] ?? '', shows && have[i]!]), tiers, colors: seriesColors() };
}

export function zodiacSuit(piece: Piece): Suit | null {
  const seen = piece.others ? gd.player.otherPlayer?.shengxiaoList : undefined;
  const stepIn = seen ? (slot: number) => stepOf(seen.find(one => one?.index === slot)?.itemId) : ownStep;
  return itemSuit([cm.shengxiaoSuit[piece.row[Item.step] ?? 0]], piece, stepIn, piece.others);
}

/** Two tiers for each step. */
const pairOf = <Row>(table: Table<Row>, { row }: Piece): [Row | undefined, Row | undefined] => {
  const step = row[Item.step] ?? 0;
  return [table[2 * step - 1], table[2 * step]];
};

export const tenGodSuit = (piece: Piece): Suit | null => itemSuit(pairOf(cm.shishensuit, piece), piece, ownStep);

export function wingSuit(piece: Piece): Suit | null {
  const rows = pairOf(cm.wingSuit, piece);
  if (!rows[0]) return null;
  const have = splitNum(rows[0].subType).map(slot => ownStep(slot) >= (piece.row[Item.step] ?? 0));
  const count = have.filter(Boolean).length;
  const tier = ({ name, param, attribute, special, buff, buffName }: WingSuitRow): Tier => ({
    met: count >= param,
    caption: `${name} (${Math.min(count, param)}/${param})`,
    attribute,
    text: lines(buffName, buffName && cm.buff[buff ?? 0]?.txt, cm.skillSpecial?.[special ?? 0]?.desc),
  });
  const names = splitText(rows[0].describe);
  return {
    name: '套装属性',
    pieces: names.map((name, i) => [name, have[i] ?? false]),
    tiers: rows.filter(row => row !== undefined).map(tier),
    colors: seriesColors(),
  };
}

/** War souls and war spirits: equivalent slots belong to sets, and a suit counts within one set. */
function soulSuit(piece: Piece, slots: typeof gd.player.zhSSD, table: Table<Table<SoulTierRow>>, heads: readonly number[], whole: number) {
  const family = Object.entries(slots[piece.slot] ?? {});
  const [set = ''] = family.find(([, slot]) => (piece.worn ? slot === piece.record.index : gd.player.equipInfo[slot])) ?? [];
  const steps = heads.map(head => ownStep(slots[head]?.[set] ?? 0));
  const worn = steps.filter(step => step > 0);
  const step = worn.length > 0 && worn.length >= whole ? Math.min(...worn) : 1;
  const names = splitText(table[1]?.[1]?.txt);
  const tiers = (rows: readonly (SoulTierRow | undefined)[]): Tier[] =>
    rows.flatMap(row =>
      row
        ? [{ met: worn.length >= row.param, above: Html.str(`${row.param}件套`, 0x51e8ff), attribute: row.attribute1, text: row.txt1 }]
        : [],
    );
  const main = table[step]?.[step];
  if (!main) return null;
  const pieces = names.map((name, i) => [name, (steps[i] ?? 0) > 0] as const);
  return { suit: { name: main.name, count: worn.length, total: main.param, pieces }, step, tiers, main };
}

export function warSoulSuit(piece: Piece): Suit | null {
  const found = soulSuit(piece, gd.player.zhSSD, cm.zhanhunSuit, [220, 221, 222, 223, 224, 225, 226, 227], 1);
  return found && { ...found.suit, tiers: found.tiers([cm.zhanhunSuit[found.step]?.[200 + found.step], found.main]) };
}

const SPIRITS = 4;

export function warSpiritSuit(piece: Piece): Suit | null {
  const found = soulSuit(piece, gd.player.zhSSD1, cm.zhanlingSuit1, [3101, 3102, 3103, 3104], SPIRITS);
  if (!found) return null;
  const tiers = found.tiers([found.main]);
  // The next step is told of once this one is complete.
  const isWhole = (found.suit.count ?? 0) >= SPIRITS;
  const next = isWhole ? cm.zhanlingSuit1[found.step + 1]?.[found.step + 1]?.txt1 : undefined;
  return { ...found.suit, tiers: next ? [...tiers, { met: false, text: next }] : tiers };
}

const BASIC_SLOTS = 10;

export function enchantSuit(piece: Piece): Suit | null {
  const itemId = piece.row[Item.id] ?? 0;
  const own = cm.mohun[itemId] ? itemId : cm.mohun[piece.extra(5, piece.record.mohun)]?.itemid;
  const row = rowsOf(cm.mohunSuit).find(suit => splitNum(suit.equipid).includes(own ?? 0));
  if (!row) return null;
  const basic = Object.values(gd.player.equipInfo).filter(worn => worn.index <= BASIC_SLOTS);
  const worn = new Set(basic.flatMap(one => [one.itemId, cm.mohun[gd.bag.getMohunId(one.extraType, one.extraValue)]?.itemid ?? 0]));
  const ids = splitNum(row.equipid);
  const labels = splitText(row.show);
  const count = ids.filter(id => worn.has(id)).length;
  return {
    name: row.name,
    count,
    total: ids.length,
    pieces: ids.map((id, i) => [labels[i] ?? '', worn.has(id)]),
    tiers: [{ met: count === ids.length, caption: `${ids.length}件套(${count}/${ids.length})`, attribute: row.attribute }],
    colors: [Html.New124, Html.New106],
  };
}

/** The treasures' tiers by the sum of their levels: the one that is reached, and the next. */
export function treasureTiers(total: number): Suit | null {
  const rows = rowsOf(cm.shenqiupsuit);
  const next = rows.findIndex(row => row.level > total);
  const shown = next < 0 ? rows.slice(-1) : rows.slice(Math.max(0, next - 1), next + 1);
  if (shown.length === 0) return null;
  const tiers = shown.map(({ level, attr, txt, buff }): Tier => {
    const met = total >= level;
    const state = met ? Html.str('(已激活)', ink.good) : Html.str('(未激活)', ink.bad);
    const attributes = CommonUtils.getCosplayAttr(attr, true, false, false, 0xffffff, met ? 0xffffff : ink.good);
    const above = `${Html.str('法宝等级之和达到', 0xf8d16f)}${Html.str(`(${total}/${level})`, 0xffffff)}${state}`;
    return { met, above: lines(above, attributes, txt, cm.buff[buff ?? 0]?.txt) };
  });
  return { name: '套装属性', tiers };
}

/** What the infusions of the ten basic slots give together. */
export function infusionSuit({ record, others, key, career }: Piece): Suit | null {
  const levels = (others ? gd.forge.otherGuanZhuData : gd.forge.guanZhuData) ?? {};
  const own = levels[(others ? record.subtype : record.index) ?? 0]?.level;
  const level = record.bGuanZhuNextLevel ? (own ?? 0) + 1 : own;
  if (!level || key < 1 || key > BASIC_SLOTS) return null;
  const count = Object.values(levels).filter(one => one.level >= level).length;
  const tiers = entriesOf(cm.equipguanzhusuit).map(([pieces, rows]): Tier => {
    const { attribute, percentage, txt } = rows[level] ?? rows[1] ?? {};
    return { met: Number(pieces) <= count, above: Html.str(`${pieces}件套`, 0x51e8ff), attribute, percentage, text: txt };
  });
  const total = Number(Object.keys(cm.equipguanzhusuit ?? {}).at(-1));
  return tiers.length > 0 ? { name: '魔魂套装属性', count, total, tiers, career } : null;
}

/** True-eye pieces: what their fusion levels give together. */
export function fusionSuit(slot: number, others = false): Suit | null {
  const levels = others ? gd.player.otherZhenYan : gd.bag.zhenYanInfo;
  const level = levels[slot] || 1;
  const row = Logic.isShenQi159_170(slot) ? cm.zhenyanupsuit[level] : undefined;
  if (!row) return null;
  const slots = splitNum(row.pos);
  const count = slots.filter(one => (levels[one] ?? 0) >= level).length;
  const met = count === slots.length;
  const tiers = [
    { met, attribute: row.attribute },
    { met: true, text: row.txt && Html.str(row.txt, 0x00ffff) },
  ];
  return { name: `${level}阶融合套装`, count, total: slots.length, tiers, colors: [Html.New101, 0xb2b2b2] };
}
