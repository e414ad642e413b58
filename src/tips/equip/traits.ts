import { Item, type ItemRow } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { recycled } from '../item/recycled';
import { attributeLines, buffText, CYAN, forCareer, groupedLines, lines, percentLines, specialText } from '../lines';
import { awakened, awakenedAttributes, partly } from './attributes';
import { type ArmRecord, From, type Piece } from './Piece';
import type { ArmSection } from './sections';

/** What a piece itself gives, and where it comes from. */

const HIDDEN = 0x9a9da0;
const RANGER = 0x00e4ff;
const AWAKENING = 0xdb0bf3;
const CAREER_SLOT = 166;

/** A text of the table in place of the computed one: "number&text" joined by "|". */
function replaced(row: ItemRow, number: number): string | undefined {
  const entry = splitText(row[Item.tipTexts], '|').find(one => Number.parseInt(one, 10) === number);
  return entry?.slice(entry.indexOf('&') + 1);
}

export const base: ArmSection = ({ row, slot, record, from, others }, [text]) => {
  if (Logic.isAwakeEquip(slot)) {
    const styled = (divine: boolean, style: number) => attributeLines(awakenedAttributes(row, divine), getCol(style));
    return [
      { title: '基础属性', text: styled(false, 47) },
      { title: '神灵属性', text: styled(true, 176) },
    ];
  }
  if (!text) return null;
  const infusion = from === From.infusion || record.bGuanZhu;
  return [
    { title: '基础属性', text: replaced(row, 1) ?? text },
    infusion ? { title: '魔魂属性', text: lines(groupedLines(record.guanZhuAtt), percentLines(record.guanZhuPer)) } : null,
    others ? null : heirloom(record.index),
  ];
};

/** The heirloom that sits in a worn slot. */
function heirloom(index?: number) {
  const id = index ? Logic.isChanShiEquip(index) : 0;
  const { level = 0 } = (id && gd.player.chanShiData[id]) || {};
  const row = cm.chanshi[id]?.[level];
  if (!row) return null;
  const share = `${GlobelUtil.getNameBySubtype(row.subtype)}基础属性+${(row.pos ?? 0) / 100}%`;
  const text = lines(attributeLines(row.attribute, getCol(228)), Html.str(share, 0xdf00df));
  return { title: '传世属性', note: Html.str(`★${level}`, getCol(57)), text };
}

/** Slots whose pieces tell of their special skill also where they have no exclusive attributes. */
const skilledSlots = setting(630005, numbers());

export const exclusive: ArmSection = ({ row, slot }, [, exclusives]) => {
  const text = Logic.isAwakeEquip(slot) ? '' : exclusives; // told by the base already
  const told = text || skilledSlots().includes(slot);
  const all = lines(
    text,
    percentLines(row[Item.percentages], CYAN, row[Item.percentageParam]),
    told && specialText(row[Item.specialSkill]),
  );
  return all ? { title: '专属属性', text: replaced(row, 2) ?? all } : null;
};

export const best: ArmSection = ({ row, slot }, [, , text]) =>
  text && !Logic.isAwakeEquip(slot) ? { title: '极品属性', text: replaced(row, 3) ?? text } : null;

export const ranger: ArmSection = ({ row }) => {
  const text = groupedLines(row[Item.rangerAttributes], row[Item.career], RANGER);
  return text ? { title: '游侠属性', text: replaced(row, 11) ?? text } : null;
};

export const skill: ArmSection = ({ row, star }) => {
  const ofStar = cm.item[star?.itemid ?? 0]?.[Item.buffs];
  return { title: '专属技能', text: ofStar ? buffText(ofStar) : forCareer(buffText(row[Item.buffs])) };
};

export const runeEquipment: ArmSection = piece => {
  const rune = cm.item[piece.wornIn(Logic.getFWEquipSubType(piece.key))?.itemId ?? 0];
  if (!rune) return null;
  const name = Html.str(rune[Item.name] ?? '', Html.getItemColor(rune[Item.quality] ?? 0));
  return {
    title: '符文装备',
    text: lines(name, groupedLines(rune[Item.attributes], rune[Item.career]), percentLines(rune[Item.percentages])),
  };
};

export const extra: ArmSection = ({ star }) => ({ title: '额外属性', text: star?.txt });

export const mysterious: ArmSection = ({ slot }) => {
  const rows = Logic.isXLEquip(slot) ? Object.values(cm.xlsub[slot] ?? {}) : [];
  if (rows.length === 0) return null;
  const lit = rows.filter(row => Logic.checkCondition(row!.condition2)).length;
  const told = rows.map(row => {
    const { txt, condition1, condition2 } = row!;
    const color = Logic.checkCondition(condition2) ? CYAN : HIDDEN;
    const secret = Logic.checkCondition(condition1) ? Html.str(txt, color) : Html.str('？？？', HIDDEN);
    return Html.str(`[${Logic.getConditionListShow1(condition2)}]：`, color) + secret;
  });
  return { title: '神秘属性', note: Html.str('★'.repeat(lit), getCol(57)), text: lines(...told) };
};

/** The awakening groups of a worn piece: what they do, their sums, and which ones are still missing. */
export const awakening: ArmSection = piece => {
  const all = awakened(piece);
  const { slot } = piece;
  const names = splitText(cm.juexingSuit[slot]?.txt);
  if (!all || names.length === 0) return null;
  const active = names.map((_, i) => all.groups.find(({ group }) => group === i + 1));
  const effects = active.map(one => one && cm.juexing[slot]?.[one.group]?.[one.level]);
  const count = active.filter(Boolean).length;
  const word = Logic.isXinTeJie(slot) ? '觉醒' : '附体';
  const list = names.map((name, i) => Html.str(name, active[i] ? ink.good : Html.New109) + (i % 3 === 2 ? '\n' : '  '));
  const missing = all.groups.length < names.length;
  return [
    ...effects.map(row => ({ title: row?.name, text: row?.txt })),
    { title: '属性觉醒', text: percentLines(all.percentage, AWAKENING) },
    { text: missing ? Html.str(`全套${word}后激活金框特效(${count}/${names.length})\n`, getCol(57)) + list.join('') : '' },
  ];
};

export const description: ArmSection = ({ row, slot, career }) => {
  const text = row[Item.description];
  return { text: text && Html.str(slot === CAREER_SLOT ? forCareer(text, career) : text, 0x9aa7a3) };
};

/** The divine weapon that is built into the piece. */
export const divineWeapon: ArmSection = piece => {
  const box = cm.shenbin[piece.extra(6)];
  const gold = Html.New169;
  return box
    ? { title: '神兵属性', text: lines(attributeLines(partly(box.attribute, piece.extra(7)), gold), cm.teshu[piece.extra(8)]?.txt) }
    : null;
};

const ORIGINS = { dropped: ['地图：', '怪物：', '击杀：'], other: ['来源：', '作者：'] };

function origin({ fromBean }: ArmRecord): string {
  const params = fromBean?.params;
  if (!fromBean?.type || !params?.length) return '';
  const captions = fromBean.type === 1 ? ORIGINS.dropped : ORIGINS.other;
  const told = params.map((value, i) =>
    i < params.length - 1 ? `${captions[i] ?? ''}${Html.esc(value)}` : `时间：${Logic.getStrDate(Number(value))}`,
  );
  return Html.str(told.join('\n'), getCol(174));
}

export const source: ArmSection = ({ record }) => ({ title: '物品来源', text: origin(record) });

export const recycling: ArmSection = ({ row }: Piece) => {
  const text = recycled(row).join('  ');
  return { text: text && Html.str(`装备回收：${text}`, 0x9aa7a3) };
};
