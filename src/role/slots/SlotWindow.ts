import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import type { NewsId, Subject } from '../../core/Subject';
import { ring } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DragManager } from '../../ui/DragManager';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { tellOfWorn, WornTaps } from '../../ui/item/WornTaps';
import { slotRecord, wearerOf, wornChanged } from '../../ui/item/wornPieces';
import { PopUpBase } from '../../ui/PopUpBase';
import { SlotDrops } from '../../ui/SlotDrops';

/** A series of pieces with slots of its own. */
interface Series {
  slots: readonly number[];
  /** Another player's pieces, where a look at him keeps them apart from his main equipment. */
  seen?: () => readonly (({ index: number } & object) | null)[] | undefined;
  /** The ground of empty cells, where it isn't the usual one. */
  groundOf?: (slot: number) => string | undefined;
  /** Of two entries for one slot the later one counts. */
  latest?: boolean;
  /** A piece of the bag that is let go over a slot is worn there. */
  takes?: boolean;
  /** A tap only tells about a piece; it is taken off by dragging it out. */
  tells?: boolean;
  /** Told to the zone whenever the window opens. */
  opened?: () => void;
}

const CELL = 60;
const EDGE = 16;
const TITLE = 60;
/** The lamp of a stage hangs at this part of its height. */
const LAMP = 0.455;

/** A window with a ring of cells around the lamp, as wide as they need it; `room` is kept free beside the stage and below it. */
export function ringParts(icon: string, count: number, room = { w: 0, h: 0 }) {
  const radius = count > 10 ? 142 : 116;
  const w = 2 * (radius + 54);
  const middle = radius + CELL / 2 + 12;
  const h = Math.round(middle / LAMP);
  return {
    w: w + 2 * EDGE + room.w,
    h: h + TITLE + EDGE + room.h,
    parts: {
      bg: { kind: 'image' },
      img_stage: { source: `ui:stage:${icon}`, at: [EDGE, TITLE], w, h, touch: false },
      list_equip: { at: [EDGE, TITLE], w, h: 2 * middle, cell: EquipItemRender, layout: ring(radius) },
    },
  } as const;
}

const SlotWindowSkin = skin('SlotWindowSkin', { frame: 'dialog', ...ringParts('dragon-orb', 8) });

/** The pieces of one series: of the own character, or of the player who is looked at. */
export class SlotWindow extends withSkin(PopUpBase, SlotWindowSkin) {
  protected wearer = OWN_WORN;
  protected readonly taps = new WornTaps(this);
  private drops: SlotDrops | null = null;

  constructor(protected readonly series: Series) {
    super();
  }

  override get takesDrops(): boolean {
    return this.wearer === OWN_WORN && !!this.series.takes;
  }
  /** The slots that are shown now. */
  protected get slots(): readonly number[] {
    return this.series.slots;
  }

  protected override myCreated(): void {
    this.dropimg = this.bg;
    if (this.series.tells)
      this.listen(this.list_equip, 'itemTap', ({ item }) => {
        if (Capability.mobileUI || this.wearer !== OWN_WORN) tellOfWorn(item);
        else DragManager.instance.pickUp();
      });
    else this.taps.onLists(this.list_equip);

    this.hear(gd.player, wornChanged(this.fill));
  }

  /** The stores tell of the own pieces only. */
  override update(id: NewsId, data: unknown, sender: Subject): void {
    if (this.wearer === OWN_WORN) super.update(id, data, sender);
  }

  override refr(): void {
    this.wearer = wearerOf(this);
    if (this.takesDrops) this.drops ??= this.keep(new SlotDrops(this));
    this.fill();
    this.series.opened?.();
  }

  protected fill(): void {
    this.list_equip.data = this.slots.map(slot => ({
      ...slotRecord(slot, this.wearer, this.seen(slot)),
      iconBg: this.series.groundOf?.(slot),
    }));
  }

  private seen(slot: number): Partial<SlotRecord> | undefined {
    if (this.wearer === OWN_WORN || !this.series.seen) return undefined;
    const entries = present(this.series.seen()).filter(({ index }) => index === slot);
    return entries.at(this.series.latest ? -1 : 0) ?? {};
  }
}

/** A window for a series that needs nothing of its own: its title, and the silhouette in front of the lamp. */
export function slotWindow(name: string, { title, icon, ...series }: Series & { title: string; icon: string }): new () => SlotWindow {
  const Skin = skin(`${name}Skin`, { frame: 'dialog', title, ...ringParts(icon, series.slots.length) });
  return class extends withSkin(SlotWindow, Skin) {
    constructor() {
      super(series);
    }
  };
}

export const range = (first: number, last: number): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);
