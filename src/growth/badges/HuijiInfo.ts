import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { badgeDetail } from '../doors';
import { badgeText, NOW } from './badgeText';

const HuijiInfoSkin = skin('HuijiInfoSkin', {
  frame: 'dialog',
  title: '徽记',
  w: 380,
  h: 320,
  parts: {
    txt_title: {},
    txt_attr: { at: [24, 70], w: 332, pitch: 23, size: 15, wrap: true },
    txt_way: { at: [24, 200], style: 'heading', text: '获取途径' },
    txt_get: { at: [24, 228], w: 332, pitch: 22, wrap: true },
  },
});

const GAP = 18;

/** What a badge gives by itself, and how to get it. */
export class HuijiInfo extends withSkin(PopUpBase, HuijiInfoSkin) {
  override refr(): void {
    const { name, attribute, percentage, showText } = badgeDetail.neededBy(this);
    this.txt_title.text = name;
    this.txt_attr.html = badgeText(attribute, percentage, NOW);
    this.txt_get.html = showText;
    this.txt_way.visible = !!showText;
    this.txt_way.y = this.txt_attr.y + this.txt_attr.textHeight + GAP;
    this.txt_get.y = this.txt_way.y + 28;
    this.height = (showText ? this.txt_get.y + this.txt_get.textHeight : this.txt_way.y) + GAP;
    this.takePlace();
  }
}
