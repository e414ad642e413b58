import { cm, gd } from '../../core/live';
import type { HandyKey } from '../../data/player/PlayerData';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { H5Shortcutkey, isWheel } from './H5Shortcutkey';

const LOCK = 30;

/** The key of the combined skill: locked until the role has learned it, and never in the pause that other skills share. */
export class H5HeJikey extends H5Shortcutkey {
  private readonly img_lock = new Image('ui:icon:padlock:9AA7A3', LOCK, LOCK);

  constructor(parent: Group) {
    super(parent, { size: 76, ground: 'sk_hjd_bg', icon: 62 });
    this.img_icon.parent!.addChild(this.img_lock).setPosition(-LOCK / 2, -LOCK / 2);
  }

  override get mid(): number {
    return this.mdata?.param ? gd.skill.hejiskillID : 0;
  }

  /** It only ever holds the combined skill. */
  protected override get isFree(): boolean {
    return false;
  }

  private get learned(): boolean {
    return (gd.skill.roleSkillObject.skillDic[gd.skill.hejiskillID]?.level ?? 0) > 0;
  }

  override setInfo(slot: HandyKey): void {
    super.setInfo(slot);
    this.img_icon.visible = this.learned;
    this.img_lock.visible = !this.learned && !!cm.skill[this.mid];
  }

  protected override use(): void {
    const { mSkillHandKeyStartIndex, mSkillHandHjIndex } = gd.player;
    if (!this.learned || !cm.skill[this.mid]) return;
    this.showClickEff();
    gd.player.usehandyKey(mSkillHandKeyStartIndex + mSkillHandHjIndex);
  }

  /** Where there is no such skill, there is no key. */
  override updateByChangePos(): void {
    super.updateByChangePos();
    if (!cm.skill[gd.skill.hejiskillID]) this.removeSelf();
  }

  override getRotation(): number {
    return isWheel() ? 90 : 0;
  }

  override startShareCD(): void {}
}
