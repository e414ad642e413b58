import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { pickupTips } from '../doors';
import { checkMark, isNamed, isPicked, type PickupRow, rowsOfType, setNamed, setPicked } from './pickup';

const NewShiQuRenderSkin = skin('NewShiQuRenderSkin', {
  frame: 'row',
  w: 298,
  h: 56,
  parts: {
    txt_name: { at: [14, 0], w: 74, h: 56, valign: 'middle', size: 16 },
    grp_1: { at: [90, 6], w: 76, h: 44 },
    img_check1: { in: 'grp_1', at: [26, 10], w: 24, h: 24 },
    grp_2: { at: [166, 6], w: 76, h: 44 },
    img_check2: { in: 'grp_2', at: [26, 10], w: 24, h: 24 },
    txt_type: { at: [244, 6], w: 48, h: 44, valign: 'middle', align: 'center' },
  },
});

const LINK = 57;

/** A kind of things, with one switch for all names on the ground and one for picking all up. */
class NewShiQuRender extends withSkin(ItemRenderer<PickupRow>, NewShiQuRenderSkin) {
  protected override createChildren(): void {
    this.txt_type.html = Html.str('查看', getCol(LINK), true);
    for (const part of [this.grp_1, this.grp_2]) part.touchArea = true;
    this.txt_type.touchEnabled = true;
    this.txt_type.on('tap', () => pickupTips.open(this.data?.type));
    this.grp_1.on('tap', () => {
      const named = this.rows.some(isNamed);
      for (const row of this.rows) setNamed(row, !named);
    });
    this.grp_2.on('tap', () => {
      const picked = this.rows.some(isPicked);
      for (const row of this.rows) setPicked(row, !picked);
    });
  }

  private get rows(): PickupRow[] {
    return rowsOfType(this.data?.type);
  }

  protected override dataChanged(): void {
    this.txt_name.text = this.data?.typeName;
    this.img_check1.source = checkMark(this.rows.some(isNamed));
    this.img_check2.source = checkMark(this.rows.some(isPicked));
  }
}

const column = (x: number, text: string) => ({ kind: 'label', style: 'dim', at: [x, 4], w: 76, align: 'center', text }) as const;
const PickupSkin = skin('SystemSet_sqSkin', {
  w: 604,
  h: 484,
  parts: {
    cap_name0: column(90, '显示名字'),
    cap_pick0: column(166, '自动拾取'),
    cap_name1: column(396, '显示名字'),
    cap_pick1: column(472, '自动拾取'),
    scroller: { kind: 'scroller', at: [0, 30], w: 604, h: 424 },
    list: { kind: 'list', in: 'scroller', cell: NewShiQuRender, layout: tile({ columns: 2, gap: 8 }) },
    img_down: { source: 'ui:arrow.down', at: [288, 458], w: 26, h: 24 },
  },
});

const STEP = 100;

/** What is picked up, and what shows its name on the ground, by kind. */
export class SystemSet_sq extends withSkin(UIBase, PickupSkin) {
  protected override myCreated(): void {
    this.listen(this.scroller, 'scroll', () => this.showArrow());
    this.addAutoEventListener(() => this.scroller.glideTo({ v: this.scroller.scrollV + STEP }), this.img_down);

    this.hear(gd.player, {
      setting: told => {
        const type = typeof told === 'object' && cm.pickup_id[told.key]?.type;
        for (const row of this.list.data.items as PickupRow[]) if (row.type === type) this.list.redraw(row);
      },
    });
  }

  override refr(): void {
    this.list.data = rowsOf(cm.pickup).flatMap(rows => rowsOf(rows).slice(0, 1));
    this.showArrow();
  }

  /** The arrow stays as long as there is more below. */
  private showArrow(): void {
    this.img_down.visible = this.scroller.scrollV < this.scroller.maxV - 1;
  }

  override dispose(): void {
    pickupTips.close();
    super.dispose();
  }
}
