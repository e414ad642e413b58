import { Item, type ItemRow } from '../../config/item';
import { js_gameVars } from '../../core/settings';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { EquipItemRender, OTHERS_WORN, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { Logic } from '../../util/Logic';
import { headCell } from '../item/itemHead';
import { From, type Piece } from './Piece';
import { nirvanaTier } from './upgrades';

declare module '../../core/settings' {
  interface StartSettings {
    /** Tries out what mini-game hosts show. */
    wxTest?: boolean;
  }
}

const WEARERS: Readonly<Record<number, number>> = { [From.worn]: OWN_WORN, [From.otherPlayer]: OTHERS_WORN };

/** The picture of a piece: a fused star-arm brings its own, and weak hosts are spared moving ones. */
function pictured({ row, star }: Piece): ItemRow {
  const isStill = (Logic.isMiniGame() || js_gameVars.wxTest) && Logic.checkMiniGameHideItemEff(row);
  return {
    ...row,
    ...(star?.icon && { [Item.icon]: star.icon }),
    ...(isStill && { [Item.iconEffect]: undefined, [Item.iconEffect2]: undefined }),
  };
}

/** The cell in the head of a piece's tooltip. A worn piece looks as in its slot. */
export function pieceCell(piece: Piece): BagEquipRender {
  const { record, from, key, nirvana } = piece;
  const wearer = WEARERS[from];
  const worn: SlotRecord = { ...record, from: wearer, index: key, bShowNiePan: piece.worn };
  const [cell, shown] = wearer === undefined ? [new BagEquipRender(), record] : [new EquipItemRender(), worn];
  headCell(cell, shown, pictured(piece));
  const level = record.itemStarBean?.level ?? 0;
  if (nirvana > 0) {
    cell.addEff2(nirvana);
    showStars(cell, nirvanaTier(nirvana), nirvana);
  } else if (level > 0) showStars(cell, Math.floor((level - 1) / 10), level % 10 || 10);
  return cell;
}

/** How far the piece has come: by its nirvana, else by its own stars. */
function showStars(cell: BagEquipRender, tier: number, count: number): void {
  cell.mark('img_qhStarBg', `icon_star_0${tier}_1`, 2, 44, 14, 14);
  cell.mark('img_qhStar', `icon_star_0${tier}`, 2, 44, 14, 14);
  cell.text('txt_qhLv', String(count), 17, 43, Logic.getQStarLevelColor(tier));
}
