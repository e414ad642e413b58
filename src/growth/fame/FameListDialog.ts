import { rowsOf } from '../../config/cm';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { showFameLevel } from './levelPicture';
import type { FameRow } from './rows';

const ROW = { w: 372, h: 46 };

const FameYulanRenderSkin = skin('FameYulanRenderSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    img_level: { at: [16, 8], w: 150, h: 30 },
    txt_need: { at: [196, 0], w: 160, h: ROW.h, align: 'right', valign: 'middle', size: 15 },
  },
});

/** A level of fame and what it needs. */
class FameListItemRender extends withSkin(ItemRenderer<FameRow>, FameYulanRenderSkin) {
  protected override dataChanged(): void {
    const { level = 0, needExp = 0 } = this.data ?? {};
    this.rowPlate!.visible = this.itemIndex % 2 === 0;
    this.txt_need.text = needExp;
    showFameLevel(this.img_level, level);
  }
}

const FameListDialogSkin = skin('FameListDialogSkin', {
  frame: 'dialog',
  title: '威望等级',
  w: 412,
  h: 470,
  parts: {
    lab_level: { at: [36, 62], w: 150, align: 'center', style: 'dim', text: '等级' },
    lab_need: { at: [236, 62], w: 140, align: 'right', style: 'dim', text: '所需威望' },
    list_levels: { at: [20, 88], w: ROW.w, h: 362, scroll: 'down', cell: FameListItemRender, layout: vertical({ gap: 2 }) },
  },
});

/** All levels of fame, the highest first. */
export class FameListDialog extends withSkin(PopUpBase, FameListDialogSkin) {
  override refr(): void {
    this.list_levels.data = rowsOf(cm.fame).sort((a, b) => b.level - a.level);
  }
}
