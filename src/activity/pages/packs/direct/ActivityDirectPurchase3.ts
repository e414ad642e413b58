import { splitNum } from '../../../../config/split';
import type { GridData } from '../../../../core/GridData';
import { cm, gd } from '../../../../core/live';
import { title_type } from '../../../../core/title_type';
import { tile, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { UIPlayerAnimation } from '../../../../scene/preview/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender40, BagEquipRender48 } from '../../../../ui/item/cells';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Logic } from '../../../../util/Logic';
import { PAGE } from '../../head';
import { PackCell, showSale } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { packLimit } from '../packRows';

const ROW = { w: 392, h: 124 } as const;
const ActivityDirectPurchase3RenderSkin = skin('ActivityDirectPurchase3RenderSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    img_sale: { at: [4, 4], w: 54, h: 20, touch: false },
    txt_name: { at: [14, 34], w: 110, h: 26, style: 'heading', valign: 'middle' },
    txt_limit: { at: [14, 66], w: 110, h: 22, valign: 'middle' },
    item_list: { kind: 'list', left: 132, w: 132, verticalCenter: 0 },
    btn_get: { at: [274, 41], w: 106, h: 42, look: 'main' },
  },
});

/** Four items stand in large cells, others in small ones. */
const LARGE = tile({ columns: 2, gap: 8, centered: true });
const SMALL = tile({ columns: 3, gap: 6, centered: true });

class ActivityDirectPurchase3Render extends withSkin(PackCell, ActivityDirectPurchase3RenderSkin) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    const isFour = items.length === 4;
    this.txt_name.text = pack.desc ?? '';
    this.txt_limit.html = packLimit(pack);
    showSale(this.img_sale, pack.discount);
    this.item_list.renderer = isFour ? BagEquipRender48 : BagEquipRender40;
    this.item_list.layout = isFour ? LARGE : SMALL;
    this.item_list.data = items;
  }
}

const ActivityDirectPurchase3Skin = skin('ActivityDirectPurchase3Skin', {
  ...PAGE,
  parts: {
    ...packPageParts,
    img_stage: { source: 'ui:stage', at: [0, 100], w: 204, h: 384, touch: false },
    grp_model: { at: [0, 200], w: 204, h: 284, touch: false },
    scro_list: { at: [212, 100], ...ROW, h: 384 },
    list: { ...packPageParts.list, cell: ActivityDirectPurchase3Render, layout: vertical({ gap: 6 }) },
    more_tag: { ...packPageParts.more_tag, source: 'ui:arrow.down', at: [530, 460], w: 22, h: 22 },
  },
});

/** The corner of the figure, and the title above its head. */
const FIGURE = { x: -127, y: -60 };
const TITLE = { x: 60, y: -80 };
const SLOT = { weapon: 1, helmet: 4, clothes: 5, veil: 406, hat: 414, second: 415 };

/** Packs with looks, which the player's own figure wears beside them. */
export class ActivityDirectPurchase3 extends withSkin(PackPage, ActivityDirectPurchase3Skin) {
  protected override readonly callsOnce = true;
  protected override readonly offer = { large: true };
  private figure: UIPlayerAnimation | null = null;
  private readonly title = new UISceneEffectAnimation().setPosition(TITLE.x, TITLE.y);

  protected override showPage(): void {
    this.showFigure();
  }

  /** The looks that the activity names, over what the player wears. */
  private showFigure(): void {
    const { sex, equipInfo, petFashion } = gd.player;
    const looks = splitNum(this.actMsg.param2);
    const look = (type: number): number => looks.find(id => cm.title[id]?.type === type) ?? 0;
    const worn = (slot: number): number => equipInfo[slot]?.itemId ?? 0;
    const clothes = look(title_type.cloth);
    const weapon = Logic.showWeapon(clothes) ? look(title_type.weapon) : 0;
    const pieces = [
      worn(SLOT.weapon),
      worn(SLOT.clothes),
      worn(SLOT.second),
      worn(SLOT.hat) || worn(SLOT.helmet),
      worn(SLOT.veil),
    ] as const;
    const [wing, formation] = [look(title_type.chibang), look(title_type.matrix)];
    this.figure?.dispose();
    this.figure = new UIPlayerAnimation(this.grp_model);
    this.figure.init2(sex, ...pieces, clothes, weapon, 1, petFashion, 0, wing, 0, 0, formation, 0, 0, true);
    Object.assign(this.figure, FIGURE);
    this.title.dispose();
    const effect = Number(cm.title[look(title_type.title)]?.model);
    if (effect) this.title.init(this.grp_model, effect);
  }
}
