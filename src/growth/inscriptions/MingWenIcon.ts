import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { iconOf } from '../../ui/item/itemTip';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import type { MingWenHole } from './MingWenData';

/** An inscription in the bag, or a hole of a slot; a missing record stands for a locked hole. */
export type InscriptionRecord = { bag: number } | { hole: number; record: MingWenHole | undefined; inList?: boolean };

export const ICON = 52;

const MingWenIconSkin = skin('MingWenIconSkin', {
  w: ICON,
  h: ICON,
  parts: {
    img_ground: { source: 'ui:cell.0', w: ICON, h: ICON },
    img_icon: { at: [6, 6], w: 40, h: 40 },
    img_add: { at: [14, 14], source: 'ui:plus', w: 24, h: 24 },
    img_lock: { at: [14, 14], source: 'ui:icon:padlock:9AA7A3', w: 24, h: 24 },
    img_level: { at: [32, 32], w: 20, h: 20 },
    img_select: { source: 'ui:select', w: ICON, h: ICON, visible: false, touch: false },
    img_dot: { at: [ICON - 10, -2], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

const AWAKENED = 3;
const FRAME_SIZE = 0.85;

/** An inscription, or a hole that takes one. */
export class MingWenIcon extends withSkin(ItemRenderer<InscriptionRecord>, MingWenIconSkin) {
  private frame: NameMovieClip | null = null;

  protected override createChildren(): void {
    this.on('tap', () => {
      const { data } = this;
      if (data && 'hole' in data && !data.inList) gd.mingwen.tapPlace(data.hole - 1);
    });
  }

  protected override dataChanged(): void {
    const { data } = this;
    const hole = data && 'hole' in data ? data : undefined;
    const itemId = data && 'bag' in data ? data.bag : (hole?.record?.itemId ?? 0);
    const isLocked = !!hole && (!hole.record || hole.record.isLock);
    const item = cm.item[itemId];
    const row = cm.mingwen[itemId];
    this.img_ground.source = `ui:cell.${item?.[Item.quality] ?? 0}`;
    this.img_icon.source = item ? iconOf(item) : null;
    this.img_lock.visible = isLocked;
    this.img_add.visible = !!hole && !isLocked && !item;
    this.img_level.source = row ? `mw_lv${row.level}` : null;
    this.img_level.caption = String(row?.level ?? '');
    this.showFrame(hole?.record?.awake ? AWAKENED : Number(row?.dizuokuang ?? -1));
  }

  /** The operator's light around an inscription. */
  private showFrame(frame: number): void {
    this.frame?.dispose();
    this.frame = null;
    const name = `mingwen/mw_bg_eff${frame}`;
    if (frame < 0 || !NameMovieClipResManager.Instance.hasFile(name)) return;
    this.frame = Object.assign(this.addChild(new NameMovieClip()), { x: ICON / 2, y: ICON / 2, scale: FRAME_SIZE });
    this.frame.additive = true;
    NameMovieClipResManager.Instance.getMcByRes(name, this.frame);
    this.frame.play(-1);
  }

  showHint(on: boolean): void {
    this.img_dot.visible = on;
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}

/** The three holes of a slot, as icons show them. */
export const holeRecords = (slot: number, inList = false): InscriptionRecord[] =>
  [1, 2, 3].map(hole => ({ hole, record: gd.mingwen.epigraphData[slot]?.[hole], inList }));
