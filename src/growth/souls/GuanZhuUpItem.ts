import type { GuanZhuRow } from '../../data/player/features';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

const GuanZhuUpItemSkin = skin('GuanZhuUpItemSkin', {
  w: 92,
  h: 92,
  parts: {
    img_disc: { at: [12, 0], source: 'ui:disc', w: 68, h: 68 },
    img_sel: { at: [10, -2], source: 'ui:key.on', w: 72, h: 72, visible: false },
    img_picture: { at: [24, 12], w: 44, h: 44 },
    grp_eff: { at: [46, 34], touch: false },
    img_name: { at: [0, 69], source: 'ui:plate', w: 92, h: 23 },
    txt_name: { at: [4, 69], w: 84, h: 23, align: 'center', valign: 'middle', size: 15 },
    img_hint: { at: [70, 2], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

export interface InfusionGroup {
  group: number;
  /** Its present rank; none for one that was never infused. */
  rank?: number;
  row: GuanZhuRow | undefined;
  picture: string;
  bshow: boolean;
}

const [INFUSED, NEVER] = [36, 46];

/** One group on the carousel: grey until it has reached its first rank. */
export class GuanZhuUpItem extends withSkin(ItemRenderer<InfusionGroup>, GuanZhuUpItemSkin) {
  private shown?: ShownEffect;

  protected override dataChanged(): void {
    const { rank: told, row, picture = '', bshow = false } = this.data ?? {};
    const rank = told ?? 0;
    this.txt_name.text = `${row?.name ?? ''}${rank > 0 ? ` ${Logic.SectionToChinese(rank)}阶` : ''}`;
    this.txt_name.color = getCol(told === undefined ? NEVER : INFUSED);
    this.shown ??= new ShownEffect(this.grp_eff);
    this.img_picture.source = this.shown.show(row?.model ?? 0) ? null : picture;
    this.img_picture.filter = this.grp_eff.filter = rank > 0 ? null : 'grey';
    this.img_hint.visible = bshow;
  }
  doSelect(on: boolean): void {
    this.img_sel.visible = on;
  }
}
