import { ItemRenderer, type List } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { ink } from '../../util/logic/colours';

/** What a card tells of a form, a mount or a war spirit. */
export interface FormFace {
  id: number;
  name: string;
  icon: string | null;
  /** How far it has come; in red while there is nothing yet, which is usually so as long as it isn't owned. */
  level?: string;
  isReached?: boolean;
  isOwned: boolean;
  isWorn?: boolean;
  hint: boolean;
}

export const CARD = { w: 108, h: 94 };

const ZhanlingHuanhuaItemSkin = skin('ZhanlingHuanhuaItemSkin', {
  frame: 'row',
  w: CARD.w,
  h: CARD.h,
  parts: {
    img_model: { at: [34, 12], w: 40, h: 40, touch: false },
    txt_name: { kind: 'ticker', at: [10, 52], w: 87, h: 18, align: 'center', size: 14, color: '#F4EAD3' },
    lab_level: { at: [4, 72], w: 100, align: 'center', size: 13 },
    huaxing: { kind: 'image', source: 'xg_cdz', at: [1, 1], w: 44, h: 15, touch: false },
    img_hint: { source: 'h_hint', at: [93, 3], w: 12, h: 12, touch: false },
  },
});

/** One of several forms to choose from. */
export class ZhanlingHuanhuaItemRender extends withSkin(ItemRenderer<FormFace>, ZhanlingHuanhuaItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    this.txt_name.text = data.name;
    this.img_model.source = data.icon;
    this.img_model.filter = data.isOwned ? null : 'grey';
    this.lab_level.text = data.level;
    this.lab_level.color = (data.isReached ?? data.isOwned) ? ink.good : ink.bad;
    this.huaxing.visible = !!data.isWorn;
    this.img_hint.visible = data.hint;
  }
}

/** Marks those for which the bag holds something now. */
export function markFaces(list: List<FormFace>, calls: (id: number) => boolean): void {
  for (const face of list.data.items) {
    const hint = calls(face.id);
    if (face.hint === hint) continue;
    face.hint = hint;
    list.data.itemUpdated(face);
  }
}

/** Lists forms anew; the chosen one stays, wherever it stands now. */
export function listFaces(list: List<FormFace>, faces: readonly FormFace[]): void {
  const chosen = list.selectedItem?.id;
  list.data = faces;
  const at = faces.findIndex(({ id }) => id === chosen);
  list.selectedIndex = at < 0 && faces.length > 0 ? 0 : at;
}
