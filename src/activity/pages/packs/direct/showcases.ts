import type { ActivityRow } from '../../../../config/rows';
import { splitText } from '../../../../config/split';
import { byButton } from '../../../../core/doors';
import type { GridData } from '../../../../core/GridData';
import { cm, gd } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { BagEquipRender40 } from '../../../../ui/item/cells';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { OpenPackCell, PackCell } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { packLimit } from '../packRows';
import { showWords } from '../showWords';

/** Two of them fill a page. */
export const SHOWCASE = { w: 298, h: 384 } as const;
const cardParts = {
  img_stage: { source: 'ui:stage', at: [8, 46], w: 282, h: 180, touch: false },
  grp_ani: { at: [149, 160], touch: false },
  scro_item: { at: [23, 236], w: 252, h: 60, sideways: true },
  item_list: { kind: 'list', in: 'scro_item', cell: BagEquipRender, layout: horizontal({ gap: 4 }) },
  txt_limit: { at: [8, 302], w: 282, h: 22, align: 'center', valign: 'middle' },
  btn_get: { at: [74, 328], w: 150, h: 42, look: 'main' },
} as const satisfies Record<string, Part>;
export const showcaseParts = {
  ...cardParts,
  img_title: { at: [24, 8], w: 250, h: 32, touch: false },
  img_txt: { at: [24, 192], w: 250, h: 28, touch: false },
} as const;

/** A pack on a stage, under its word pictures. */
class ActivityDirectPurchase4Render extends withSkin(
  PackCell,
  skin('ActivityDirectPurchase4RenderSkin', { frame: 'row', ...SHOWCASE, parts: showcaseParts }),
) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    showWords(this.img_title, pack.title, pack.desc);
    showWords(this.img_txt, pack.title2);
    this.txt_limit.html = packLimit(pack);
    this.effect.playOn(this.img_stage, this.grp_ani, pack.effect, undefined, items[0]);
  }
}

const FOUR = 4;

/** Four items fill a line of large cells; others stand in small ones. */
class ActivityDirectPurchase6Render extends withSkin(
  ActivityDirectPurchase4Render,
  skin('ActivityDirectPurchase6RenderSkin', {
    frame: 'row',
    ...SHOWCASE,
    parts: { bgReward: { kind: 'image', at: [12, 230], w: 274, h: 72, touch: false }, ...showcaseParts },
  }),
) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    const isFour = items.length === FOUR;
    this.bgReward.source = isFour ? 'zg_r_bg1' : 'zg_r_bg2';
    this.item_list.renderer = isFour ? BagEquipRender : BagEquipRender40;
    this.scro_item.y = isFour ? 236 : 246;
    super.showPack(pack, items);
  }
}

const pageParts = (cell: NonNullable<Part['cell']>) => ({ ...packPageParts, list: { ...packPageParts.list, cell } }) as const;

const ActivityDirectPurchase4Skin = skin('ActivityDirectPurchase4Skin', { ...PAGE, parts: pageParts(ActivityDirectPurchase4Render) });

/** The packs of an activity that a button of the home screen names: the window that holds the page passes its row on. */
export class ActivityDirectPurchase4 extends withSkin(PackPage, ActivityDirectPurchase4Skin) {
  protected override readonly offer = { large: true, gated: true };
  protected override readonly timeLook = ALWAYS;
  protected override readonly seen: number = 2;

  protected override get activity(): ActivityRow | undefined {
    const [, , button] = byButton.toldTo(this);
    return cm.activitys[Number(button?.param)];
  }
}

const ActivityDirectPurchase6Skin = skin('ActivityDirectPurchase6Skin', { ...PAGE, parts: pageParts(ActivityDirectPurchase6Render) });

/** Packs on stages side by side. */
export class ActivityDirectPurchase6 extends withSkin(PackPage, ActivityDirectPurchase6Skin) {
  protected override readonly offer = { large: true, gated: true };
  protected override readonly timeLook = ALWAYS;
  protected override readonly seen = 2;
}

/** Where a model stands, and its size, by the kind of look that it is. */
const MODELS: Readonly<Record<number, readonly [x: number, y: number, scale: number]>> = { 0: [153, 125, 60], 1: [220, 200, 45] };
const PLAIN = [149, 160, 100] as const;

/** A pack with a model on its stage, one for each sex where the table names two. */
export class ActivityDirectPurchaseRender9 extends withSkin(
  OpenPackCell,
  skin('ActivityDirectPurchase9RenderSkin', {
    frame: 'row',
    ...SHOWCASE,
    parts: { ...cardParts, txt_name: { at: [8, 10], w: 282, h: 30, style: 'heading', align: 'center', valign: 'middle' } },
  }),
) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    const models = splitText(pack.title2, '/');
    const [x, y, scale] = MODELS[cm.title[Number(pack.title)]?.type ?? -1] ?? PLAIN;
    this.txt_name.text = pack.desc ?? '';
    this.txt_limit.html = packLimit(pack);
    this.grp_ani.setPosition(x, y);
    this.effect.playOn(this.img_stage, this.grp_ani, Number(models[gd.player.sex === 1 ? 0 : 1] || pack.title2) || 0, scale, items[0]);
  }
}
