import type { Cell, Table } from '../../config/cm';
import { Item } from '../../config/item';
import { cm } from '../../core/live';
import type { EquipGridData } from '../../data/EquipGridData';
import type { DisplayObject } from '../../engine/DisplayObject';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import type { Step } from '../../ui/hints/steps';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { wornRecord } from '../wornRecord';
import { type Kind, KindCell } from './KindCell';
import { ROW_HEIGHT, type SlotRow } from './SlotRow';

const GAP = 6;
/** Where the detail of the chosen piece begins, and how wide it is. */
export const DETAIL = { x: 216, w: 388 };
const COST = { x: DETAIL.x, y: 436 };

const gains = gainsIn(DETAIL.x + 16, 244, DETAIL.w - 32, 140);

/** What pages have that raise worn pieces slot by slot: kinds above, slots on the left, the piece, what it gives now and next, cost and button. */
export const slotParts = {
  scro_kinds: { sideways: true, at: [0, -2], w: 604, h: 42 },
  list_btns: { in: 'scro_kinds', cell: KindCell, layout: horizontal({ gap: 6, padding: 2 }) },
  s1: { kind: 'scroller', at: [0, 48], w: 204, h: 436 },
  lists: { kind: 'list', in: 's1', layout: vertical({ gap: GAP }) },
  img_stage: { at: [DETAIL.x, 48], source: 'ui:stage', touch: false },
  btn_question: { ...helpKey, at: [DETAIL.x + DETAIL.w - 46, 52] },
  item: { kind: 'item', at: [DETAIL.x + 149, 60] },
  txt_item: { kind: 'plaque', at: [DETAIL.x + 74, 151], w: 240, h: 28, size: 17, font: 'title' },
  img_now: { at: [DETAIL.x, 234], source: 'ui:inset', w: DETAIL.w, h: 154 },
  lab_tip0: gains.heading,
  txt_no0: gains.note,
  txt_attr0: gains.rows,
  img_rule: { at: [DETAIL.x, 398], source: 'ui:rule', w: DETAIL.w, h: 2 },
  txt_noAttr: { at: [0, 250], w: 604, align: 'center', style: 'strong', stroke: 1, text: '请先穿戴装备' },
  upBtn: { kind: 'button', at: [484, 432], look: 'main', w: 120 },
} as const satisfies Record<string, Part>;

/** With nothing worn the picture takes the page. */
const STAGE = { chosen: { x: DETAIL.x, width: DETAIL.w, height: 178 }, empty: { x: 0, width: 604, height: 436 } };

const SlotPageSkin = skin('SlotPageSkin', { w: 604, h: 484, parts: slotParts });

/** A system that raises worn pieces: what a page needs to know of it. */
export interface Rising<Row extends Step> {
  kinds(): Kind[];
  /** The worn pieces of a kind, in the order of the list. */
  pieces(kind: number): EquipGridData[];
  steps(slot: number): Table<Row> | undefined;
  level(slot: number): number;
  cost(row: Row): Cell;
  /** The text that explains the page. */
  help: number;
}

/** Raises one worn piece at a time. Unless the player chooses one, it stays on the lowest that can rise. */
export class SlotPage<Row extends Step> extends withSkin(UIBase, SlotPageSkin) {
  protected readonly rising!: Rising<Row>;
  /** The kind that is shown. */
  radioSelect = 0;
  /** The row that the player tapped; -1 while the page chooses. */
  oldselect = -1;
  curLv = 0;
  curStarCfg?: Row;
  nextStarCfg?: Row;

  protected override myCreated(): void {
    this.item.scale = 1.5;
    this.txt_attr0.note = this.txt_no0;
    this.list_btns.data = this.rising.kinds();
    this.listen(this.list_btns, 'change', kind => this.choose(kind.type));
    this.listen(this.lists, 'itemTap', ({ index }) => {
      this.oldselect = index;
      this.showPiece();
    });
    offerHelp(this, this.btn_question, this.rising.help);
  }

  /** What is there only while a piece is shown. */
  protected get detail(): DisplayObject[] {
    return [this.item, this.txt_item, this.img_now, this.lab_tip0, this.txt_no0, this.txt_attr0, this.img_rule, this.upBtn];
  }
  protected get piece(): EquipGridData | undefined {
    return this.lists.selectedItem;
  }

  /** Shows the pieces of a kind. */
  protected choose(kind: number): void {
    this.radioSelect = kind;
    this.list_btns.selectedIndex = (this.list_btns.data.items as Kind[]).findIndex(({ type }) => type === kind);
    this.oldselect = -1;
    this.fill();
  }

  /** Lists the pieces anew and goes to the one to raise next. */
  protected fill(): void {
    this.lists.data = this.rising.pieces(this.radioSelect);
    this.lists.draw();
    const index = this.firstToRise();
    this.lists.selectedIndex = index;
    this.s1.scrollV = index > 4 ? Math.min((ROW_HEIGHT + GAP) * (index - 4), this.s1.maxV) : 0;
    this.showPiece();
  }

  /** A piece has risen: the next one is the lowest that the rest of the bag pays for. */
  protected goOn(): void {
    this.fill();
    this.onceTold(() => this.oldselect < 0 && this.fill());
  }

  private firstToRise(): number {
    if (this.oldselect >= 0) return this.oldselect;
    const { steps, level, cost } = this.rising;
    const rows = (this.lists.data.items as EquipGridData[]).map(({ index: slot }, index) => ({ slot, index, level: level(slot) }));
    const canRise = rows.filter(row => {
      const next = steps(row.slot)?.[row.level + 1];
      return !!next && Logic.checkCondition(next.condition) && Logic.checkCostItems(cost(next));
    });
    const lowest = (canRise.length > 0 ? canRise : rows).reduce<(typeof rows)[number] | undefined>(
      (best, row) => (best && best.level <= row.level ? best : row),
      undefined,
    );
    return lowest?.index ?? -1;
  }

  /** Fills the detail from the chosen piece. */
  protected showPiece(): void {
    const { piece, rising } = this;
    const row = cm.item[piece?.itemId ?? 0];
    this.curLv = piece ? rising.level(piece.index) : 0;
    this.curStarCfg = piece && rising.steps(piece.index)?.[this.curLv];
    this.nextStarCfg = piece && rising.steps(piece.index)?.[this.curLv + 1];
    for (const part of this.detail) part.visible = !!piece;
    this.txt_noAttr.visible = !piece;
    Object.assign(this.img_stage, piece ? STAGE.chosen : STAGE.empty);
    this.item.data = piece && wornRecord(piece.index);
    this.txt_item.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_item.text = row?.[Item.name];
  }

  protected showCost(): void {
    const cost = this.nextStarCfg && this.rising.cost(this.nextStarCfg);
    this.addUseConsumption(costLine(cost, { priceOnly: true }), COST.x, COST.y);
  }

  /** The bag has changed. */
  protected refreshCosts(): void {
    this.showCost();
    for (const cell of this.lists.cells as readonly SlotRow[]) cell.showHint();
  }
}
