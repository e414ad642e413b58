import { cm, gd, tips } from '../core/live';
import type { Touch } from '../engine/events';
import { ItemRenderer } from '../engine/List';
import { skin, withSkin } from '../engine/skin';
import { keyPicture } from '../ui/keyPicture';
import { amountOf, isOn } from './roleSettings';

/** An option that is a role setting. */
export interface Option {
  str: string;
  /** The key of the setting. */
  id: number;
  tips?: string;
  /** The option uses a skill that the player chooses. */
  showSkill?: boolean;
}

const TEXT_TIP = 5;
const UNDER_THE_FINGER = 3;

const GuaJiZhanDouItemSkin = skin('GuaJiZhanDouItemSkin', {
  frame: 'row',
  w: 298,
  h: 46,
  parts: {
    img_check: { at: [14, 11], w: 24, h: 24 },
    txt_name: { at: [48, 0], w: 158, h: 46, valign: 'middle', size: 15 },
    btn_skill: { look: 'bare', at: [212, 5], w: 36, h: 36 },
    btn_tip: { look: 'bare', at: [254, 8], w: 30, h: 30, text: '?' },
  },
});

/** One option with its check mark. A tap on the row is the page's business. */
export class GuaJiZhanDouItem extends withSkin(ItemRenderer<Option>, GuaJiZhanDouItemSkin) {
  protected override createChildren(): void {
    this.btn_tip.on('tap', this.tell, this);
    this.btn_skill.on('tap', touch => {
      touch.stop();
      gd.player.chooseSkillFor(this.data?.id);
    });
  }

  protected override dataChanged(): void {
    const option = this.data;
    const skill = cm.skill[amountOf(option.id)];
    this.img_check.source = isOn(option.id) ? 'ui:check.on' : 'ui:check.off';
    this.txt_name.text = option.str;
    this.btn_tip.visible = Boolean(option.tips);
    this.btn_skill.visible = Boolean(option.showSkill);
    if (option.showSkill) this.btn_skill.setIcon(skill ? keyPicture(skill.icon) : 'ui:plus', 32);
  }

  /** The touch ends here, so that it doesn't switch the option. */
  private tell(touch: Touch): void {
    tips.showTips(TEXT_TIP, this.data?.tips, UNDER_THE_FINGER, touch.stageX, touch.stageY);
    touch.stop();
  }
}
