import { gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { OWN_WORN } from '../../ui/item/EquipItemRender';
import { wearerOf } from '../../ui/item/wornPieces';
import { UIBase } from '../../ui/UIBase';
import { listedSkills, RolePop_jnRender, seenSkills } from './skillRows';

const NewheroPop_jnSkin = skin('NewheroPop_jnSkin', {
  w: 628,
  h: 488,
  parts: {
    img_panel: { source: 'ui:inset', w: 628, h: 488 },
    skillList: { kind: 'list', at: [12, 12], w: 604, h: 464, scroll: 'down', cell: RolePop_jnRender, layout: tile({ columns: 2, gap: 8 }) },
  },
});

/** The skills of the own character, or of the player who is looked at. */
export class RolePop_jn extends withSkin(UIBase, NewheroPop_jnSkin) {
  protected override myCreated(): void {
    this.hear(gd.bag, { items: this.setSkillList });
    this.hear(gd.skill, { skills: this.setSkillList, stored: this.setSkillList });
    this.hear(gd.player, { setting: this.setSkillList });
  }

  override refr(): void {
    this.setSkillList();
  }

  private setSkillList(): void {
    this.skillList.data = wearerOf(this) === OWN_WORN ? listedSkills() : seenSkills();
  }
}
