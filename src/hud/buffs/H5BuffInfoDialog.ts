import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import type { Scroller } from '../../engine/Scroller';
import { skin, withSkin } from '../../engine/skin';
import { fitting } from '../../ui/fitHeight';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { CooldownView } from '../keys/CooldownView';
import { type BuffView, buffList } from './buffList';

const WIDTH = 380;
const HEIGHT = 72;
const ICON = 48;
const LEFT = 74;

/** One thing that works on the character, with the time that it still has. */
class BuffInfoItem extends ItemRenderer<BuffView> {
  private readonly img_icon = new Image(null, ICON, ICON);
  private readonly txt_name = new Label({ size: 16, color: '#F4EAD3' });
  private readonly txt_desc = new Label({ size: 13, color: '#9AA7A3', wrap: true });
  private readonly txt_time = new Label({ size: 13, color: '#E1DAC0', align: 'right' });
  private readonly spec_num = new Label({ size: 15, bold: true, color: '#FFFFFF', stroke: 1.5, align: 'right' });
  private readonly rest = new CooldownView(ICON / 2);

  protected override createChildren(): void {
    this.setSize(WIDTH, HEIGHT);
    this.addChild(new Image('ui:plate', WIDTH, HEIGHT));
    this.addChild(this.img_icon).setPosition(12, 12);
    this.addChild(this.txt_name).setPosition(LEFT, 10);
    this.addChild(this.txt_desc)
      .setPosition(LEFT, 32)
      .setSize(WIDTH - LEFT - 12, 36);
    this.addChild(this.txt_time)
      .setPosition(WIDTH - 182, 12)
      .setSize(170, 18);
    this.addChild(this.spec_num).setPosition(12, 42).setSize(ICON, 18);
    this.addChild(this.rest).setPosition(12 + ICON / 2, 12 + ICON / 2);
    this.every(1000, () => this.showTime());
  }

  protected override dataChanged(): void {
    const { icon = null, name = '', text, note, number, rest } = this.data ?? {};
    this.img_icon.source = icon;
    this.txt_name.html = name;
    this.txt_desc.html = text;
    this.txt_time.html = note;
    this.spec_num.text = number;
    this.showTime();
    if (rest) this.rest.start(clock.now + DateUtil.leftServerTime(rest.end) * 1000, rest.whole * 1000);
    else this.rest.stop();
  }

  private showTime(): void {
    const { endTime = 0 } = this.data ?? {};
    if (endTime <= 0) return;
    const left = DateUtil.leftServerTime(endTime);
    this.txt_time.html = left > 0 ? Html.str(DateUtil.getLeftTimeStr3(left), getCol(240)) : '';
  }
}

const BuffInfoDialogSkin = skin('BuffInfoDialogSkin', {
  frame: 'dialog',
  title: '状态',
  w: WIDTH + 40,
  h: 460,
  parts: {
    list_buffs: { at: [20, 62], w: WIDTH, h: 380, scroll: 'down', cell: BuffInfoItem, empty: '身上没有增益', layout: vertical({ gap: 6 }) },
  },
});

/** Lists what works on the character, and for how long. */
export class H5BuffInfoDialog extends withSkin(PopUpBase, BuffInfoDialogSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { experienceAndLevel: this.refr, attributeItems: this.refr });
    this.hear(gd.arpgInst, { buff: this.refr, buffGone: this.refr, shownBuff: this.refr, shownBuffGone: this.refr });
    this.listen(this.list_buffs, 'drawn', fitting(this, this.list_buffs.parent as Scroller));
  }

  override refr(): void {
    this.list_buffs.data = buffList();
  }
}
