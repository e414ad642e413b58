import { rules } from '../../core/doors';
import { skin, withSkin } from '../../engine/skin';
import { Lang } from '../../util/Lang';
import { StringUtil } from '../../util/StringUtil';
import { PopUpBase } from '../PopUpBase';

const LangTipsSkin = skin('LangTipsDialogSkin', {
  frame: 'dialog',
  title: '规则说明',
  w: 480,
  h: 380,
  parts: {
    scro_text: { at: [24, 66], w: 432, h: 294 },
    txt_text: { kind: 'group', in: 'scro_text' },
    txt_rules: { in: 'txt_text', w: 426, wrap: true, pitch: 23, size: 15 },
  },
});

const SHORTEST = 90;
const LONGEST = 400;

/** Explains the rules of a page: a configured text by its id, or with the id 0 the text that comes with it. */
export class LangTipsDialog extends withSkin(PopUpBase, LangTipsSkin) {
  override refr(): void {
    const [id = 0, ...filledIn] = rules.toldTo(this);
    const text = id ? Lang.getId(id, ...filledIn) : StringUtil.substitute(String(filledIn[0] ?? ''));
    this.txt_rules.html = text;
    this.scro_text.scrollV = 0;
    this.scro_text.height = Math.max(SHORTEST, Math.min(LONGEST, this.txt_rules.height));
    this.height = this.scro_text.y + this.scro_text.height + 22;
    this.takePlace();
  }
}
