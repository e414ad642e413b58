import { ItemRenderer } from '../../../../engine/List';
import { horizontal, tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender40 } from '../../../../ui/item/cells';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import type { NameMovieClip } from '../../../../util/NameMovieClip';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { loopClip } from '../loopClip';
import { PackPage, packPageParts } from '../PackPage';
import { buyPack, isSoldOut, packLimit } from '../packRows';
import { showWords } from '../showWords';

/** Two lines of four fill a page. */
const CELL = { w: 145, h: 188 } as const;
/** Where the operator's chest stands, and its size. */
const CHEST = { x: -70, y: -55, scale: 0.35 };

const ActivityDirectPurchase5RenderSkin = skin('ActivityDirectPurchase5RenderSkin', {
  ...CELL,
  parts: {
    grp_main: { ...CELL, touch: true },
    img_ground: { in: 'grp_main', source: 'ui:plate', ...CELL },
    grp_ani: { in: 'grp_main', at: [72, 42], touch: false },
    lab_name: { in: 'grp_main', at: [92, 6], w: 46, h: 24, style: 'heading', stroke: 1.5, align: 'right', valign: 'middle' },
    itemList: {
      kind: 'list',
      in: 'grp_main',
      at: [8, 80],
      w: 129,
      h: 40,
      scroll: 'sideways',
      cell: BagEquipRender40,
      layout: horizontal({ gap: 4 }),
    },
    lab_num: { in: 'grp_main', at: [4, 125], w: 137, h: 18, size: 13, align: 'center', valign: 'middle' },
    img_price: { in: 'grp_main', source: 'ui:button.main', at: [10, 148], w: 125, h: 36 },
    lab_price: {
      in: 'grp_main',
      at: [10, 148],
      w: 125,
      h: 36,
      size: 18,
      font: 'title',
      color: '#3B2006',
      align: 'center',
      valign: 'middle',
    },
    img_ysq: { source: 'ui:seal', at: [34, 80], w: 78, h: 38, text: '已售罄', touch: false },
  },
});

/** A chest that holds much of one thing and something more. The whole cell buys it. */
class ActivityDirectPurchase5Render extends withSkin(ItemRenderer<PurchaseRow>, ActivityDirectPurchase5RenderSkin) {
  private chest: NameMovieClip | null = null;

  protected override createChildren(): void {
    this.grp_main.on('tap', () => this.data && !isSoldOut(this.data) && buyPack(this.data));
  }

  protected override dataChanged(): void {
    const pack = this.data;
    const [first, ...others] = BoxUtil.getItemOrBox(pack.reward);
    const isOver = isSoldOut(pack);
    this.lab_name.text = first?.count ?? '';
    this.itemList.data = others;
    this.lab_num.html = packLimit(pack);
    this.lab_price.text = `${pack.rmb}元`;
    this.chest?.dispose();
    this.chest = loopClip(`eff_zgbox${pack.title}`, this.grp_ani, CHEST);
    this.img_ysq.visible = isOver;
    this.grp_main.touchChildren = !isOver;
    this.grp_main.filter = isOver ? 'grey' : null;
  }
}

const ActivityDirectPurchase5Skin = skin('ActivityDirectPurchase5Skin', {
  ...PAGE,
  parts: {
    ...packPageParts,
    scro_list: { at: [0, 100], w: PAGE.w, h: 384 },
    list: { ...packPageParts.list, cell: ActivityDirectPurchase5Render, layout: tile({ columns: 4, gap: 8 }) },
    img_title: { at: [10, 8], w: 160, h: 36, touch: false },
  },
});

/** Chests in the order of their prices; sold ones stay where they are. */
export class ActivityDirectPurchase5 extends withSkin(PackPage, ActivityDirectPurchase5Skin) {
  protected override readonly offer = { gated: true, fixed: 'index' } as const;
  protected override readonly timeLook = ALWAYS;
  protected override readonly seen = Number.POSITIVE_INFINITY;

  protected override showPage(): void {
    showWords(this.img_title, this.actMsg.param2, this.actMsg.param2 ? this.actMsg.name : undefined);
    this.txt_name.visible = !this.actMsg.param2;
  }
}
