import type { Cell } from '../../config/cm';
import { BigType, Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { iconOf } from '../../ui/item/itemTip';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { attributeLines, CYAN, groupedLines, lines, percentLines, sharedPercentLines, specialText } from '../lines';
import type { Section } from '../TipPanel';
import { godCast } from './attributes';
import { From, type Inscription, type Piece } from './Piece';
import type { ArmSection } from './sections';

/** What was done to a piece or to the slot that it is worn in. */

/** Orange: strengthening of any kind. */
const RAISED = 0xdf6502;
const CAST = 0x00fffc;
const INSCRIBED = 0x00e4ff;
const IDLE = 0x807256;
const MOST_GEMS = 5;

const within = (slot: number, first: number, last: number): boolean => slot >= first && slot <= last;
const note = (text: string | number, style: number): string => Html.str(text, getCol(style));
const raised = (title: string, attribute: Cell): Section => ({ title, text: groupedLines(attribute, 0, RAISED) });

/** How far a realm piece is tempered. */
export const temperedLevel = ({ worn, key }: Piece): number =>
  worn && Logic.isShengHunEquip(key) ? (gd.player.shengHunUpList[key] ?? 0) : 0;

export const tempering: ArmSection = piece => {
  const level = temperedLevel(piece);
  const row = level > 0 ? cm.getShengHunStrength(piece.key, level) : null;
  if (!row?.attribute) return null;
  const special = Logic.getShengHunSepcAttStr(piece.key, row, false, true);
  return { title: '淬炼属性', text: lines(groupedLines(row.attribute, 0, RAISED), sharedPercentLines(row.percentage), special) };
};

/** What was used on the emblems of a slot. */
export const emblems: ArmSection = ({ others, slot }) => {
  const used = others ? undefined : gd.player.useSpeItemList2[slot];
  if (!used?.length) return null;
  const rows = used.map(({ itemId }) => cm.item[itemId]);
  const sum = (column: typeof Item.attributes | typeof Item.percentages) => CommonUtils.getNewAttr(rows.map(row => row?.[column]));
  const career = rows.at(-1)?.[Item.career];
  const words = rows.map(row => row?.[Item.awakening]);
  return { title: '纹章觉醒', text: lines(groupedLines(sum(Item.attributes), career), percentLines(sum(Item.percentages)), ...words) };
};

export const growth: ArmSection = ({ row, slot }) => {
  const stage = cm.growup[row[Item.id] ?? 0];
  if (!stage) return null;
  const level = gd.player.equipGrowInfo[slot]?.level ?? 0;
  const style = ink.plain;
  const attributes = CommonUtils.getAttrSimple(stage.attribute, null, style, style, false, level);
  return { title: '成长属性', bar: [level, stage.limit], text: lines(stage.txt, attributes) };
};

/** The places for runes in an ancient sword; infusion adds some. */
export const runePlaces: ArmSection = ({ row, record, slot, infused, others, worn }) => {
  if (!Logic.isGuJian(slot)) return null;
  const own = Number(row[Item.useParam]) || 0;
  const runeAt = (place: number): number | undefined => {
    if (others) return gd.player.otherRuneAt(slot, place);
    return worn || record.showfuwen ? gd.player.getEquipFuwenByPos(slot, place).itemId : undefined;
  };
  const places = own + (cm.strengthengujian[slot]?.[infused]?.fushi || 0);
  const cells = Array.from({ length: places }, (_, i) => {
    const itemId = runeAt(i + 1);
    if (itemId) return { itemId, config: cm.item[itemId], notip: true };
    return { isNull: true, iconBg: i < own ? 'ui:cell.0' : 'ui:cell.4' };
  });
  return places > 0 ? { title: '符文', cells } : null;
};

export const strengthenStar: ArmSection = ({ strengthened }) =>
  strengthened && raised('强星属性', cm.strengthen[strengthened.slot]?.[strengthened.level]?.attribute);

export const treasure: ArmSection = ({ slot }) => {
  const level = within(slot, 701, 721) ? (gd.forge.shenQiAllLevel?.[slot] ?? 0) : 0;
  return level > 0 ? raised('强化属性', gd.forge.shenQiData?.[slot]?.find(row => row.level === level)?.attribute) : null;
};

export const awakeStrength: ArmSection = ({ slot, record }) =>
  Logic.isAwakeEquip(slot) && record.awakeQh
    ? { title: '强化属性', text: attributeLines(cm.awakeStrong[record.awakeQh]?.attribute, getCol(47)) }
    : null;

/** Each star unlocks attributes of its own. */
export const stars: ArmSection = ({ row }) => {
  const active = Number(row[Item.stars] ?? 0);
  if (!row[Item.starAttributes] || active < 0) return null;
  const levels = String(row[Item.starAttributes]).split('&');
  const told = levels.flatMap((text, i) => {
    const missing = i + 1 > active;
    const texts = CommonUtils.getTipsAttr(text, row[Item.career], [], missing ? Html.New109 : null).filter(Boolean);
    return texts.map(one => one + (missing ? note(`  (${i + 1}星激活)`, 49) : ''));
  });
  return { title: '星级属性', text: lines(...told) };
};

export const godCasts: ArmSection = piece => {
  const { attribute, bonus } = godCast(piece);
  const share = bonus > 0 && Html.str(`装备基础属性+${bonus / 100}%`, 0xffff00);
  return attribute ? { title: '神铸属性', text: lines(share, groupedLines(attribute)) } : null;
};

export const fusion: ArmSection = ({ record: { index = 0 }, others }) => {
  const levels = others ? gd.player.otherZhenYan : gd.bag.zhenYanInfo;
  const level = Logic.isShenQi159_170(index) ? levels[index] : undefined;
  const row = level && cm.zhenyanup[index]?.[level];
  return row ? { title: '融合属性', text: lines(attributeLines(row.attribute, getCol(47)), percentLines(row.percentage)) } : null;
};

/** The level of the divine cast of its slot; the name of the piece begins with the row's words. */
export function divineCastOf(piece: Piece) {
  const level = piece.levelIn(gd.forge.shenZhuData, gd.player.otherPlayShenZhuData);
  return { level, row: cm.shenZhu[piece.slot]?.[level] };
}

export const divineCast: ArmSection = piece => {
  const { level, row } = divineCastOf(piece);
  return row ? { title: `${level}级神铸`, text: Html.str(lines(row.specialTips, attributeLines(row.attribute, CAST)), CAST) } : null;
};

function inscriptionsOf({ from, record, others }: Piece): readonly (Inscription | undefined)[] {
  const { index = 0, subtype, newMingWenInfos } = record;
  if (from === From.worn) return [1, 2, 3].map(hole => gd.mingwen.epigraphData[index]?.[hole]);
  const seen = (gd.player.otherPlayer?.newMingWenInfos ?? []).filter(one => one?.equipIndex === subtype);
  if (others) return [1, 2, 3].map(hole => seen.find(one => one?.index === hole) ?? undefined);
  return from === From.shown ? (newMingWenInfos ?? []).slice(0, 3) : [];
}

export const inscriptions: ArmSection = piece => {
  const told = inscriptionsOf(piece).flatMap((one, i): Section[] => {
    const row = cm.mingwen[one?.itemId ?? 0];
    if (!one || !row) return [];
    const works = !piece.worn || !gd.mingwen.checkActiveEffect1(one.itemId, i + 1, Number(one.time ?? 0), piece.record.index);
    const text = lines(
      Html.str(row.name + (works ? '' : '未生效'), works ? Html.New169 : IDLE),
      attributeLines(row.attribute, INSCRIBED),
      percentLines(row.percentage, INSCRIBED),
      specialText(splitNum(row.skillSpecel)[0], 0xff66cc),
      cm.mwjuexing[one.awake ?? 0]?.tipstxt,
    );
    return [{ icon: iconOf(cm.item[one.itemId] ?? {}), text }];
  });
  return told.map((section, i) => (i === 0 ? { title: '铭文', ...section } : section));
};

/** A part of a divine weapon is strengthened by itself. */
export const strengthenedPart: ArmSection = ({ slot, lid }) => {
  const part = Logic.isShenBingFiveEquip(slot) && lid ? gd.shenbing.sbStrengInfo.find(one => one.equipId.toString() === lid) : undefined;
  if (!part || part.lv <= 0) return null;
  const text = attributeLines(gd.shenbing.getStrengAttr(part.lv), ink.plain, 0, ink.good);
  return { title: '强化属性', note: note(`+${part.lv}`, 50), text };
};

export const nirvanaTier = (level: number): number => (level < 4 ? 1 : level < 7 ? 2 : 3);

export const nirvana: ArmSection = ({ nirvana: level, key }) => {
  const row = cm.niepan[key]?.[level];
  if (level <= 0 || !row) return null;
  const text = lines(sharedPercentLines(row.percentage), row.text);
  return { title: '涅槃效果', note: Html.str(`★${level}`, Logic.getQStarLevelColor(nirvanaTier(level))), text };
};

export const infusion: ArmSection = ({ infused, key }) => {
  const row = infused > 0 ? cm.strengthengujian[key]?.[infused] : undefined;
  return row ? { title: '铸灵属性', text: lines(groupedLines(row.attribute), sharedPercentLines(row.percentage)) } : null;
};

export const trigram: ArmSection = ({ row, record }) =>
  row[Item.bigType] === BigType.trigram && record.baguaRank
    ? raised('升级属性', cm.gossip[row[Item.id] ?? 0]?.[record.baguaRank]?.attribute)
    : null;

export const gems: ArmSection = ({ worn, others, key, record }) => {
  const seen = (record.jewelryList ?? []).map(gem => gem?.itemId ?? 0);
  const ids = worn ? gd.baoshi.getWearIdArr(key) : others ? seen : [];
  const rows = ids.map(id => cm.item[id] ?? {}).filter(row => row[Item.id]);
  return rows
    .sort((a, b) => (a[Item.kind] ?? 0) - (b[Item.kind] ?? 0))
    .slice(0, MOST_GEMS)
    .map((row, i) => ({
      title: i === 0 ? '镶嵌' : undefined,
      icon: iconOf(row),
      text: inPairs(lines(groupedLines(row[Item.attributes]), percentLines(row[Item.percentages], CYAN))),
    }));
};

/** Two lines beside each other. */
const inPairs = (text: string): string =>
  text
    .split('\n')
    .map((line, i, all) => (i % 2 === 0 ? line + (i < all.length - 1 ? '　　' : '') : `${line}\n`))
    .join('');
