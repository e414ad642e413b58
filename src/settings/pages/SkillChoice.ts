import type { SkillRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Component } from '../../engine/Component';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { keyPicture } from '../../ui/keyPicture';
import { amountOf, change } from '../roleSettings';

/** Which kind of skill each option uses: 0 against one, 1 against many, 3 for the own side. */
const KIND_OF: Readonly<Record<number, number>> = { 1214: 0, 1215: 1, 1220: 3, 1221: 0 };

class SkillCell extends ItemRenderer<SkillRow> {
  private readonly icon = new Image(null, 46, 46);
  private readonly caption = new Label({ size: 14, align: 'center' });
  private readonly line = new Image('ui:select', 60, 60);

  protected override createChildren(): void {
    this.setSize(88, 88);
    this.addChild(new Image('ui:cell.0', 60, 60)).setPosition(14, 0);
    this.addChild(this.icon).setPosition(21, 7);
    this.addChild(this.line).setPosition(14, 0);
    this.addChild(this.caption).setPosition(0, 64).setSize(88, 20);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.line.visible = this.selected;
  }
  protected override dataChanged(): void {
    this.icon.source = this.data ? keyPicture(this.data.icon) : null;
    this.caption.text = this.data?.name;
  }
}

const SkillChoiceSkin = skin('SkillChoiceSkin', {
  frame: 'dialog',
  title: '选择技能',
  w: 440,
  h: 300,
  parts: {
    btn_close: {},
    list_skills: {
      at: [28, 66],
      w: 384,
      h: 208,
      scroll: 'down',
      cell: SkillCell,
      layout: tile({ columns: 4, gap: 8 }),
      empty: '还没有学会这类技能',
    },
  },
});

/** Asks which of the learned skills an option uses. The setting keeps it as its value. */
export class SkillChoice extends withSkin(Component, SkillChoiceSkin) {
  private key = 0;

  protected override createChildren(): void {
    this.visible = false;
    this.horizontalCenter = this.verticalCenter = 0;
    const close = () => {
      this.visible = false;
    };
    this.btn_close.on('tap', close);
    this.list_skills.on('itemTap', ({ item }) => {
      change.value(this.key, item.id);
      close();
    });
  }

  open(key: number): void {
    this.key = key;
    this.visible = true;
    const skills = gd.skill.roleSkillObject.skilArr
      .filter(({ level }) => level > 0)
      .flatMap(({ skillId }) => cm.skill[skillId] ?? [])
      .filter(({ id, kind, passive }) => kind === KIND_OF[key] && passive !== 1 && gd.skill.fitsKeys(id));
    this.list_skills.data = skills;
    this.list_skills.selectedItem = skills.find(({ id }) => id === amountOf(key));
  }
}
