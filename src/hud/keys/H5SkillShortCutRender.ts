import { cm, gd } from '../../core/live';
import type { HandyKey } from '../../data/player/PlayerData';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { DragManager } from '../../ui/DragManager';
import { keyPicture } from '../../ui/keyPicture';

/** Drags of the configuration page. */
export const SKILL_DRAG = 22;

/** A skill can be carried from where it is seen. */
export function dragSkill(source: DisplayObject, skillId: number): void {
  const row = cm.skill[skillId];
  if (row) DragManager.instance.on(source, { type: 1, id: skillId }, SKILL_DRAG, keyPicture(row.icon));
}

/** A key of the configuration page: it shows a slot and takes skills. Its position is its middle. */
export class H5SkillShortCutRender extends Group {
  protected readonly img_icon: Image;
  private slot: HandyKey | null = null;

  constructor(ground: string, position: number, width: number, height: number) {
    super();
    this.touchArea = true;
    this.setSize(width, height);
    this.anchorOffsetX = Math.floor(width / 2);
    this.anchorOffsetY = Math.floor(height / 2);
    this.addChild(new Image(ground, width, height));
    const side = position ? 46 : 60;
    this.img_icon = this.addChild(new Image(null, side, side)).setPosition((width - side) / 2, (height - side) / 2);
    if (position) this.addChild(new Label({ text: String(position), size: 13, bold: true, color: '#FFF0C4', stroke: 1.5 })).y = 5;
    this.on('begin', this.onTouchBegin, this);
  }

  get data(): HandyKey | null {
    return this.slot;
  }
  set data(slot: HandyKey | null) {
    this.slot = slot;
    this.dataChanged();
  }

  protected onTouchBegin(): void {
    if (this.slot?.param) dragSkill(this, this.slot.param);
  }

  protected dataChanged(): void {
    const row = cm.skill[this.slot?.param ?? 0];
    this.img_icon.source = row ? keyPicture(row.icon) : null;
  }
}

/** The key of the combined skill: always the same, and locked until the role has learned it. */
export class H5HjSkillShortCutRender extends H5SkillShortCutRender {
  protected override onTouchBegin(): void {}

  protected override dataChanged(): void {
    const { hejiskillID, roleSkillObject } = gd.skill;
    const learned = (roleSkillObject.skillDic[hejiskillID]?.level ?? 0) > 0;
    const row = cm.skill[hejiskillID];
    this.img_icon.source = learned && row ? keyPicture(row.icon) : 'ui:icon:padlock:9AA7A3';
  }
}
