import { gd, sounds, uim } from '../../core/live';
import { present } from '../../core/present';
import type { NewsId, Subject } from '../../core/Subject';
import type { Button } from '../../engine/Button';
import type { DisplayObject, Point } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import type { List } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { WornTaps } from '../../ui/item/WornTaps';
import { ofOther, pieceAt, slotRecord, wearerOf, wornChanged } from '../../ui/item/wornPieces';
import { SlotDrops } from '../../ui/SlotDrops';
import { UIBase } from '../../ui/UIBase';
import { type Figure, PlainFigure } from '../figures';
import { SEEN } from '../OwnFigure';
import { PAGE, stageParts } from './seriesSkins';

/** A button to a window of further slots: that of the own character, and where it is another one, that of another player. Null is none. */
export interface WayIn {
  button: Button;
  window: number | null;
  others?: number | null;
  isOpen?: () => boolean;
}
/** A slot whose piece has changed, in the forms of the zone's lists. */
export type Change = number | { equipIndex?: number; index?: number };
export const changedSlots = (changes: unknown): number[] =>
  present(changes as readonly (Change | null)[] | undefined).map(one =>
    typeof one === 'number' ? one : (one.equipIndex ?? one.index ?? 0),
  );

/** A single piece is heard when it is put on or taken off; several at once are silent. */
export function soundOfWorn(slots: readonly number[]): void {
  if (slots.length === 1) sounds?.playSound({ 1: 10001, 5: 10002 }[slots[0]!] ?? 10003);
}

const SeriesSkin = skin('SeriesPageSkin', { ...PAGE, parts: stageParts });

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
    this.taps.onLists(...this.shown().map(([list]) => list));
    for (const way of this.waysIn()) this.addAutoEventListener(() => this.enter(way), way.button);

    const changed = this.showChanges;
    this.hear(gd.player, { ...wornChanged(changed), worn: this.showWorn });
    this.hear(gd.wing, { record: changed });
    this.hear(gd.fame, { titleWorn: changed, titleTakenOff: changed });
    this.hear(gd.niepan, { changed: changed });
    this.hear(gd.bag, { states: changed });
  }
  /** The stores tell of the own pieces only. */
  override update(id: NewsId, data: unknown, sender: Subject): void {
    if (this.wearer === OWN_WORN) super.update(id, data, sender);
  }
  private showChanges(): void {
    this.fill();
    this.showFigure();
  }
  protected showWorn(_changes: unknown): void {
    this.showChanges();
  }
  /** The same where a change is heard, and the figure goes on with its pose unless it shows the piece. */
  protected showSeen(changes: unknown): void {
    const slots = changedSlots(changes);
    if (slots.length === 0) return;
    soundOfWorn(slots);
    this.fill();
    if (slots.some(slot => SEEN.includes(slot))) this.showFigure();
  }

  private windowOf({ window, others = window }: WayIn): number | null {
    return this.wearer === OWN_WORN ? window : others;
  }
  /** Opens the window of a series, or closes it. One that shows somebody else's pieces turns to these. */
  private enter(way: WayIn): void {
    const type = this.windowOf(way)!;
    const told = this.wearer === OWN_WORN ? null : ofOther();
    const open = uim.getUI(type);
    if (open && wearerOf(open) !== this.wearer) uim.show(type, told);
    else uim.showOrHide(type, told);
  }

  override refr(): void {
    this.wearer = wearerOf(this);
    this.figure ??= this.createFigure();
    if (this.wearer === OWN_WORN) {
      this.drops ??= this.keep(new SlotDrops(this, { lists: this.wearing(), slotAt: (itemId, point) => this.slotAt(itemId, point) }));
    }
    for (const way of this.waysIn()) way.button.visible = way.button.includeInLayout = !!this.windowOf(way) && (way.isOpen?.() ?? true);
    this.fill();
    this.useStrip();
    this.showFigure(true);
  }

  /** Where nothing stands below the rule the stage takes the room. */
  private useStrip(): void {
    const strip = (this as { group_strip?: Group }).group_strip;
    if (!strip) return;
    const isUsed = strip.visible && strip.children.some(part => part.visible);
    this.img_rule.visible = isUsed;
    this.img_stage.height = isUsed ? stageParts.img_stage.h : PAGE.h;
  }

  /** `enters`: the page has just opened. */
  protected showFigure(_enters?: boolean): void {
    this.figure?.show();
  }

  /** The lists on whose cells pieces can be let go. */
  protected wearing(): readonly DisplayObject[] {
    return this.shown().map(([list]) => list);
  }
  /** The slot for an item that is dropped on a place without a cell; 0 for none. */
  protected slotAt(_itemId: number, _point: Point): number {
    return 0;
  }

  /** What is worn in a slot. Some series of another player are told apart from his main equipment. */
  protected pieceAt(slot: number): Partial<SlotRecord> | undefined {
    return pieceAt(slot, this.wearer);
  }

  protected fill(): void {
    for (const [list, numbers, iconBg] of this.shown())
      list.data = numbers.map(slot => (slot ? { ...slotRecord(slot, this.wearer, this.pieceAt(slot)), iconBg } : { hideGrid: true }));
  }
}
