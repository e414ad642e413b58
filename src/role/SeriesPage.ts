import { cm, gd, uim } from '../core/live';
import type { Button } from '../engine/Button';
import type { Point } from '../engine/DisplayObject';
import type { List } from '../engine/List';
import { type Layout, places } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../ui/item/EquipItemRender';
import { SlotDrops } from '../ui/SlotDrops';
import { UIBase } from '../ui/UIBase';
import { Logic } from '../util/Logic';
import { type Figure, PlainFigure } from './figures';
import { WornTaps } from './WornTaps';
import { ofOther, PIECES_CHANGED, slotRecord, wearerOf } from './wornPieces';

const PAGE = { w: 628, h: 488 };
const STAGE = { w: PAGE.w, h: 400 };
const CELL = 60;
const EDGE = 16;
const STEP = { x: 72, y: 77 };
const ROWS = 5;

/** Cells in pairs left and right of the figure, from the row `top` on; `column` 1 stands further in. */
export const pairs = (count: number, top = 0, column = 0): Layout =>
  places(
    Array.from({ length: count }, (_, i) => {
      const in_ = EDGE + column * STEP.x;
      return [i % 2 ? STAGE.w - CELL - in_ : in_, EDGE + (top + Math.floor(i / 2)) * STEP.y] as const;
    }),
  );
/** Cells one below the other on one side. */
export const column = (count: number, side: 'left' | 'right', top = 0, inner = 0): Layout => {
  const x = EDGE + inner * STEP.x;
  return places(Array.from({ length: count }, (_, i) => [side === 'left' ? x : STAGE.w - CELL - x, EDGE + (top + i) * STEP.y] as const));
};
/** Cells side by side at the figure's feet. */
export const feet = (count: number): Layout =>
  places(
    Array.from({ length: count }, (_, i) => [(STAGE.w - CELL) / 2 + (i - (count - 1) / 2) * STEP.x, EDGE + (ROWS - 1) * STEP.y] as const),
  );

/** What the skins of these pages begin with: the figure in front of the lamp, and a strip for buttons below. */
export const stageParts = {
  img_stage: { source: 'ui:stage', ...STAGE, touch: false },
  ringGro: { at: [-69, -167], touch: false },
  roleGro: { at: [50, -62], touch: false },
  img_rule: { at: [0, 414], source: 'ui:rule', w: PAGE.w, h: 2 },
} as const;
export const strip = { at: [0, 432], w: PAGE.w, h: 44 } as const;
export const wayIn = { kind: 'button', look: 'quiet', w: 104 } as const;
export const slots = { kind: 'list', cell: EquipItemRender } as const;
export const pageSize = PAGE;

/** A button to a window of further slots: that of the own character, and where it is another one, that of another player. Null is none. */
export interface WayIn {
  button: Button;
  window: number | null;
  others?: number | null;
  isOpen?: () => boolean;
}
/** Whether the condition holds that a setting of the operator names. */
export const holds = (setting: number): boolean => Logic.checkCondition(cm.global[setting]?.value);

const SeriesSkin = skin('SeriesPageSkin', { ...pageSize, parts: stageParts });

/** A page with a figure and the pieces of one or more series around it: of the own character, or of the player who is looked at. */
export class SeriesPage extends withSkin(UIBase, SeriesSkin) {
  /** Whose pieces are shown. */
  protected wearer = OWN_WORN;
  protected readonly taps = new WornTaps(this);
  protected figure: Figure | null = null;
  private drops: SlotDrops | null = null;

  /** Each list with the slots that it shows, 0 for a hole, and a ground of their own. */
  protected shown(): readonly (readonly [list: List<SlotRecord>, slots: readonly number[], ground?: string])[] {
    return [];
  }
  protected waysIn(): readonly WayIn[] {
    return [];
  }
  protected createFigure(): Figure {
    return new PlainFigure(this.roleGro, this.wearer);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.taps.onLists(...this.shown().map(([list]) => list));
    for (const way of this.waysIn()) this.addAutoEventListener(() => this.enter(way), way.button);
  }
  private windowOf({ window, others = window }: WayIn): number | null {
    return this.wearer === OWN_WORN ? window : others;
  }
  private enter(way: WayIn): void {
    uim.showOrHide(this.windowOf(way)!, this.wearer === OWN_WORN ? null : ofOther());
  }

  override refr(): void {
    super.refr();
    this.wearer = wearerOf(this.opd);
    this.figure ??= this.keep(this.createFigure());
    if (this.wearer === OWN_WORN) {
      this.bindSubject(gd.player, gd.fame, gd.insure);
      this.drops ??= this.keep(new SlotDrops(this, (itemId, point) => this.slotAt(itemId, point)));
    }
    for (const way of this.waysIn()) way.button.visible = way.button.includeInLayout = !!this.windowOf(way) && (way.isOpen?.() ?? true);
    this.fill();
    this.showFigure(true);
  }

  override update(id: number): void {
    if (!PIECES_CHANGED.includes(id)) return;
    this.fill();
    this.showFigure();
  }

  /** `enters`: the page has just opened. */
  protected showFigure(_enters?: boolean): void {
    this.figure?.show();
  }

  /** The slot for an item that is dropped on a place without a cell; 0 for none. */
  protected slotAt(_itemId: number, _point: Point): number {
    return 0;
  }

  protected fill(): void {
    for (const [list, numbers, iconBg] of this.shown())
      list.data = numbers.map(slot => (slot ? { ...slotRecord(slot, this.wearer), iconBg } : { hideGrid: true }));
  }
}
