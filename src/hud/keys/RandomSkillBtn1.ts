import { Capability } from '../../core/Capability';
import { cm, gd } from '../../core/live';
import { Image } from '../../engine/Image';
import { skin, withSkin } from '../../engine/skin';
import { keyPicture } from '../../ui/keyPicture';
import { fightKeys } from '../../ui/onePress';
import { UIBase } from '../../ui/UIBase';
import { CooldownView } from './CooldownView';
import { specialSkill, usespskill } from './specialSkill';

const SIDE = 72;
/** Distances from the middle of the stage and from its lower edge. */
const PLACE = { phone: [170, 260], desktop: [260, 310] } as const;

const RandomSkillBtnSkin = skin('RandomSkillBtnSkin', {
  w: SIDE,
  h: SIDE,
  parts: { img_skill: { source: 'ui:skill.on', w: SIDE, h: SIDE } },
});

/** The skill that the present battle lends to the character. */
export class RandomSkillBtn1 extends withSkin(UIBase, RandomSkillBtnSkin) {
  private icon!: Image;
  private cooldown!: CooldownView;

  protected override myCreated(): void {
    this.icon = this.addChild(new Image(null, 48, 48)).setPosition(12, 12);
    this.icon.touchEnabled = false;
    this.cooldown = this.addChild(new CooldownView(SIDE / 2 - 3)).setPosition(SIDE / 2, SIDE / 2);
    fightKeys.add(this.img_skill);
    this.addAutoEventListener(usespskill, this.img_skill);

    this.hear(gd.player, { cooldowns: this.showCooldown });
  }

  override refr(): void {
    this.icon.source = keyPicture(cm.skill[specialSkill()]?.icon);
    this.showCooldown();
  }

  private showCooldown(): void {
    this.cooldown.start(gd.skill.skillCDs[specialSkill()] ?? 0);
  }

  override onResize(width: number, height: number): void {
    const [x, up] = Capability.mobileUI ? PLACE.phone : PLACE.desktop;
    this.setPosition(width / 2 + x, height - up);
  }
}
