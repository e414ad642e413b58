import { gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';
import { PopUpBase } from '../../ui/PopUpBase';
import { tabbedParts } from '../../ui/tabbedParts';
import { SkillAwaken } from './SkillAwaken';

const PAGES = ['H5SkillPanel', 'SkillAwaken'];
const AWAKENING = 1;

const H5SkillPopSkin = skin('H5SkillPopSkin', {
  frame: 'tabbed',
  w: 700,
  h: 560,
  parts: {
    ...tabbedParts({ left: 18, right: 62, top: 62, bottom: 16 }),
  },
});

/** The window for skills on phones: which key casts what, and their awakening. */
export class H5SkillPop extends withSkin(PopCommon, H5SkillPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['配置', '觉醒'];
    this.radioLongName = ['技能配置', '技能觉醒'];
  }

  protected override onRadioSelected(value: number): void {
    this.currSelectRadioIndex = value;
    this.changePage(page(PAGES[value]!), this.radioLongName[value]);
    super.onRadioSelected(value);
  }

  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, radio.value === AWAKENING && gd.angler.skillWakeHint);
  }
}

const AwakeningSkin = skin('SkillAwakenPopSkin', {
  frame: 'window',
  title: '技能觉醒',
  w: 656,
  h: 560,
  parts: { group_page: { left: 18, right: 18, top: 62, bottom: 16 } },
});

/** The awakening page as a window of its own. */
export class SkillAwakenPop extends withSkin(PopUpBase, AwakeningSkin) {
  override refr(): void {
    if (this.group_page.numChildren === 0) this.group_page.addChild(new SkillAwaken()).show();
  }
}
