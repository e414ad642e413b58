import { Item, type ItemRow } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { title_type } from '../../core/title_type';
import { addresses } from '../../engine/resources';
import { Logic } from '../../util/Logic';
import type { BagEquipRender } from './BagEquipRender';
import type { CellRecord } from './CellRecord';
import { pieceStates } from './pieceStates';

type Mark = (cell: BagEquipRender, data: CellRecord, row: ItemRow | undefined) => void;
const SIZE = 60;
/** Ground and quality frame lie below. */
const BELOW_ICON = 2;
const parts = (value: unknown, separator = '#'): string[] => String(value ?? '').split(separator);

/** Stamps of things that the player has or knows already, by use type. */
const STAMPS: Record<number, (param: string[]) => string | null> = {
  4: ([title]) => {
    const row = cm.title?.[Number(title)];
    return row && !row.fslevelup && row.type !== title_type.zuoqi && gd.fame.titleDic[Number(title)] ? 'com_txt_yjh' : null;
  },
  64: knownSkill,
  216: knownSkill,
  414: ([stage, id]) => (Number(stage) <= 4 && (gd.fabao.fabaoData?.[Number(id)]?.lv ?? 0) > 0 ? 'com_txt_yjh' : null),
};

function knownSkill([skill]: string[]): string | null {
  const level = gd.skill.roleSkillObject?.skillDic?.[Number(skill)]?.level ?? 0;
  return level > 0 && !cm.skills_condition?.[Number(skill)]?.[level + 1] ? 'com_txt_ymj2' : null;
}

/** What can stand on a cell beside the item itself, from below to the top. Each mark looks at the record and the item's row. */
export const marks: readonly Mark[] = [
  function godCast(cell) {
    if (cell.cast?.corner) cell.mark('img_star', cell.cast.corner, SIZE - 22, SIZE - 22, 20, 20);
  },
  function state(cell, { lid }, row) {
    if (!row || !lid || lid.isZero()) return;
    for (const { has, mark } of pieceStates()) if (has(lid)) cell.mark('img_state', mark, 44, 0, 16, 16);
  },
  function badges(cell, _data, row) {
    if (!row) return;
    const kind = row[Item.kind] ?? 0;
    const slot = row[Item.slot] ?? 0;
    const right = (name: string, picture: string, y = 0) => cell.mark(name, picture, SIZE - 26, y, 26, 16);
    if (kind >= 20001 && kind <= 20003) right('img_flag', `flag_${kind}`);
    const isStep = kind === 995;
    if (isStep && cell.isSlot) {
      // Its step stands alone.
    } else if (row[Item.rank]) {
      right('img_flag', 'txt_rank');
      cell.text('txt_rank', String(row[Item.rank]), SIZE - 24, 0);
    } else if (row[Item.badges] && cell.showGoodFlag) {
      parts(row[Item.badges], '&').forEach((name, i) => {
        right(`img_flag${i || ''}`, ResUrl.url(name, 67), i * 16);
      });
    }
    if (Logic.isShenXuan(slot)) {
      right('img_flag', `num_${row[Item.step]}`);
      const word = { 711: 'word_name_pz', 712: 'word_name_pf', 713: 'word_name_pd' }[kind];
      if (word) cell.mark('img_xztz', word, 12, 22, 36, 16);
    }
    if (isStep) cell.mark('zj_jiaobiao', `txt_${row[Item.step]}j`, 34, 2, 24, 16);
  },
  function stamp(cell, _data, row) {
    const useType = row?.[Item.useType] ?? 0;
    const param = parts(row?.[Item.useParam]);
    if (useType === 228) {
      const level = cm.mingwen?.[row?.[Item.id] ?? 0]?.level;
      if (level) cell.mark('img_mvlv', `mw_lv${level}`, 2, 2, 20, 16);
    }
    const picture = STAMPS[useType]?.(param);
    if (picture) cell.mark('img_yjh', picture, 8, 18, 44, 24);
  },
  function redDot(cell, data, row) {
    if (!data.showRed || !row || !data.lid) return;
    if (!Logic.check_item_can_be_use(row, data.lid) && !Logic.checkBagItemHint(row) && data.itemId !== 20445514) return;
    cell.pulse(cell.mark('hint', 'bagHint', 47, 0, 12, 12));
  },
  function divineWeaponLevel(cell, data, row) {
    if (!data.lid || !Logic.isShenBingFiveEquip(row?.[Item.slot] ?? 0)) return;
    const entry = gd.shenbing.sbStrengInfo.find(one => one.equipId.equals(data.lid));
    if (entry) cell.text('starLv', `+${entry.lv}`, 4, 43);
  },
  function runeSlots(cell, _data, row) {
    const slot = row?.[Item.slot] ?? 0;
    const places = Logic.isGuJian(slot) ? Number(row?.[Item.useParam]) || 0 : 0;
    for (let i = 1; i <= Math.min(3, places); i++) {
      cell.mark(`img_fw${i}`, 'small_fuwenbg1', 2, 17 * i - 15, 15, 15);
      if (cell.runeAt(slot, i)) cell.mark(`fw_full${i}`, 'small_fuwenbg2', 5, 17 * i - 12.5, 10, 10);
    }
  },
  function refinedSoul(cell, data) {
    const frame = cell.soulFrame(data.refineSoulLevel ?? 0);
    if (frame) cell.mainGroup.setChildIndex(cell.mark('img_soullv', `ngrid_${frame}`, 0, 0, SIZE, SIZE), BELOW_ICON);
  },
  function probability(cell, data) {
    if (!data.times && data.probability) cell.mark('img_xy1', 'ngrid_gailv', SIZE - 32, 2, 30, 15);
  },
  function extraIcons(cell, data) {
    const picture = data.newXieIcon || parts(data.xieIcon, '&')[0];
    // The operator's pictures have places of their own; drawn words leave the icon free.
    if (!picture || !addresses.of(picture)) cell.tab('xieicon', picture || null);
    else if (data.newXieIcon) cell.mark('xieicon', picture, 15, 15, 30, 30);
    else cell.mark('xieicon', picture, 4, 4, 26, 26);
  },
  function trigramRank(cell, data) {
    if ((data.baguaRank ?? 0) > 0) cell.text('txt_bagua', `+${data.baguaRank}`, 4, 43);
  },
  function strengthenStars(cell, data) {
    const level = data.hideNiePan || !data.index ? 0 : (gd.forge.mineStrength?.list?.[data.index]?.level ?? 0);
    if (level <= 0) return;
    const group = Math.min(5, Math.floor((level - 1) / 10) + 1);
    cell.mark('img_qStar1', `icon_star_0${group}_1`, 2, 2, 14, 14);
    cell.mark('img_qStar2', `icon_lvse_0${group}`, 2, 2, 14, 14);
    cell.text('txt_qStar', String(level % 10 || 10), 16, 1, Logic.getQStarLevelColor(group), 12);
  },
  function cover(cell, data) {
    if (data.showRect) cell.mark('rect', 'ui:backdrop', 2, 2, SIZE - 4, SIZE - 4);
  },
  function selection(cell, data, row) {
    if (data.selected) cell.mark('select', row?.[Item.bigType] === 11 ? 'bgitem_ok' : 'com_selectImg3', -1, -1, 62, 62);
  },
];
