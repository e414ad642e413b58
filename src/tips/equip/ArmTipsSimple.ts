import { BigType, Item, type ItemRow } from '../../config/item';
import { cm, gd, tips } from '../../core/live';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { fact, itemHead } from '../item/itemHead';
import { lines } from '../lines';
import { PanelTip } from '../PanelTip';
import { demoPanel } from '../previews';
import { suitOfPiece } from '../suits';
import { fusionSuit, infusionSuit } from '../suits/seriesSuits';
import { type Suit, suitSections } from '../suits/suit';
import type { Panel } from '../TipPanel';
import { pieceAttributes } from './attributes';
import { type ArmRecord, From, Piece } from './Piece';
import { pieceCell } from './pieceCell';
import { armSections } from './sections';
import { divineCastOf, temperedLevel } from './upgrades';

const WIDTH = 292;
const SUIT_WIDTH = 282;
/** From here the piece is compared with the worn one. */
const COMPARED: readonly number[] = [From.bag, From.auction, From.stays];
/** Rings and bracelets: the piece is compared with the weaker one of the pair. */
const PAIRS: Readonly<Record<number, number>> = { 2: 9, 3: 10, 805: 828, 806: 829 };

/** What a piece asks of the player: its career, then its level or rebirth, in the colour of whether it is met. */
function needsOf(row: ItemRow): string {
  const { level = 0, rebirth = 0, career = 0 } = { level: row[Item.level], rebirth: row[Item.rebirth], career: row[Item.career] };
  const met = (yes: boolean) => (yes ? ink.good : ink.bad);
  const levels = [level > 0 ? `${level}级` : '', Logic.getReinLvStr(rebirth)].filter(Boolean).join('或') || '无要求';
  const plain = rebirth === 0 && level === 1 ? '' : levels;
  const color = met(Logic.itemConditon(row));
  const condition = row[Item.wearCondition];
  return lines(
    career && fact('需要职业：', Logic.getCareerName(career), met(career === gd.player.career)),
    condition ? Html.str(Logic.getConditionListShow1(condition), color) : plain && fact('需要等级：', plain, color),
    row[Item.durability] && fact('持久：', `${row[Item.durability]}/${row[Item.durability]}`),
  );
}

/** Everything about a piece of equipment. */
export function piecePanel(piece: Piece): Panel {
  const { record, row, star } = piece;
  const level = record.itemStarBean?.level ?? 0;
  const tempered = temperedLevel(piece);
  const prefix = divineCastOf(piece).row?.prefix ?? '';
  const enchanted = cm.mohun[piece.extra(5, record.mohun)]?.name ?? '';
  const kind = row[Item.typeName] || GlobelUtil.getPosName(piece.slot);
  const head = itemHead(record, row, {
    width: WIDTH,
    name: prefix + enchanted + (row[Item.name] ?? '') + (star?.name ?? ''),
    color: Html.getItemColor(row[Item.quality] ?? 0),
    needs: needsOf(row),
    until: record.time,
    cell: () => pieceCell(piece),
    tag: piece.worn ? '已穿戴' : undefined,
    lines: [
      [kind, row[Item.step] ? `${Logic.SectionToChinese(row[Item.step]!)}阶` : ''].filter(Boolean).join('  '),
      row[Item.power] ? fact('战力 ', row[Item.power]!, 0xffe066) : '',
      tempered > 0 ? fact('淬炼 ', `+${tempered}`, ink.good) : '',
    ],
  });
  const attributes = pieceAttributes(piece);
  const stars = [level % 10 || 10, `icon_lvse_0${Math.floor((level - 1) / 10)}`] as const;
  return {
    width: WIDTH,
    quality: row[Item.quality],
    head,
    sections: [level > 0 ? { stars } : null, ...armSections.flatMap(section => section(piece, attributes))],
    effect: (row[Item.kind] === 999 && Number(row[Item.useParam])) || star?.effect || Number(row[Item.tipEffect]),
  };
}

/** The tooltip of a piece of equipment. A piece that could be worn has the worn one beside it. */
export class ArmTipsSimple extends PanelTip {
  protected override panels(): (Panel | null)[] {
    const record = this.data as ArmRecord;
    const row = record.config ?? cm.item[record.itemId ?? 0];
    if (!row) return [];
    const piece = new Piece(record, row, this.from ?? 0);
    const quality = row[Item.quality];
    const beside = (...suits: (Suit | null)[]): Panel | null => {
      const sections = suits.filter(suit => suit !== null).flatMap(suitSections);
      return sections.length > 0 ? { width: SUIT_WIDTH, quality, sections } : null;
    };
    return [
      piecePanel(piece),
      beside(infusionSuit(piece)),
      beside(suitOfPiece(piece, this.showsuit), fusionSuit(record.index ?? 0, piece.others)),
      this.showX && this.showY && this.from !== From.bag ? demoPanel(Number(row[Item.skillPreview])) : null,
    ];
  }

  protected override draw(): void {
    super.draw();
    const row = this.record.config ?? cm.item[this.record.itemId ?? 0];
    if (row) this.compare(row);
  }

  /** Shows the worn piece of the slot in the second panel. */
  private compare(row: ItemRow): void {
    const slot = row[Item.slot] ?? 0;
    if (!slot || !COMPARED.includes(this.from ?? 0) || row[Item.bigType] === BigType.trigram) return;
    const worn = this.wornIn(slot);
    if (worn) tips.showTips(0, slotRecord(worn.index, OWN_WORN), From.worn, 0, 0, 2);
  }

  private wornIn(slot: number) {
    const { equipInfo, ZLEquipSubType, zhSSD } = gd.player;
    // The slots of a war soul are equivalent: any of them will do.
    if (ZLEquipSubType.includes(slot))
      return Object.values(zhSSD[slot] ?? {})
        .map(one => equipInfo[one])
        .find(Boolean);
    const worn = equipInfo[slot];
    const pair = PAIRS[slot];
    if (!worn || pair === undefined) return worn;
    const other = equipInfo[pair];
    const power = (one: typeof worn) => one.config?.[Item.power] ?? 0;
    return other && (power(worn) > power(other) ? other : worn);
  }
}
