import { skillPauses } from '../../config/sharedSettings';
import { skills } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import type { HandyKey } from '../../data/player/PlayerData';
import { clock } from '../../engine/clock';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ease, stopTweens, tween } from '../../engine/tween';
import { keyPicture } from '../../ui/keyPicture';
import { fightKeys } from '../../ui/onePress';
import { CommonUtils } from '../../util/CommonUtils';
import { CooldownView } from './CooldownView';

/** Role setting of the key layout: off two pages, on one wheel. */
export const WHEEL = 1174;
export const isWheel = (): boolean => !!gd.player.settingDic[WHEEL]?.state;
/** Places from here on stand on the outer arc. */
const OUTER = 6;

interface KeyLook {
  size: number;
  ground: string;
  icon: number;
}

/** A round key that casts the skill of its slot. Its position is its middle. */
export class H5Shortcutkey extends Group {
  /** The slot it shows; none yet, or a map that forbids its skill. */
  mdata: HandyKey | null = null;
  /** Its place on the ring. */
  intIndex = 0;
  protected readonly img_icon: Image;
  protected readonly cooldown: CooldownView;
  private readonly content = new Group();
  private mark: Image | null = null;
  /** On a free key: a skill can be laid here. */
  private readonly free = new Label({ text: '+', size: 36, color: '#F4EAD3', align: 'center', valign: 'middle' });

  constructor(
    /** Where the key stands while it is on display. */
    private readonly selfParent: Group,
    { size, ground, icon }: KeyLook = { size: 72, ground: 'y_h5h_img19', icon: 58 },
  ) {
    super();
    this.handCursor = true;
    fightKeys.add(this);
    this.setSize(size, size);
    this.anchorOffsetX = this.anchorOffsetY = size / 2;
    this.content.setPosition(size / 2, size / 2);
    this.addChild(this.content)
      .addChild(new Image(ground, size - 4, size - 4))
      .setPosition(2 - size / 2, 2 - size / 2);
    this.img_icon = this.content.addChild(new Image(null, icon * 0.75, icon * 0.75));
    this.img_icon.setPosition(-icon * 0.375, -icon * 0.375);
    this.free.setPosition(-size / 2, -size / 2).setSize(size, size);
    this.content.addChild(this.free).alpha = 0.3;
    this.cooldown = this.content.addChild(new CooldownView(size / 2 - 3));
    this.on('begin', () => this.swell(0.92, 60)).on('tap', this.use, this);
    for (const end of ['end', 'cancel'] as const) this.on(end, () => this.swell(1, 80));
  }

  /** The skill on the key, 0 for none. */
  get mid(): number {
    return this.mdata?.param ?? 0;
  }

  /** Shows a slot; one without a skill empties the key. */
  setInfo(slot: HandyKey): void {
    this.mdata = slot;
    const row = cm.skill[this.mid];
    this.img_icon.source = row ? keyPicture(row.icon) : null;
    this.free.visible = this.isFree;
    this.updateByChangePos();
    this.startOwnCD();
  }

  /** The player may lay a skill here; on keys that the map has emptied he may not. */
  protected get isFree(): boolean {
    return !!this.mdata?.index && !this.mid;
  }

  protected use(): void {
    if (this.isFree) skills.open();
    if (!this.mid) return;
    this.showClickEff();
    gd.player.usehandyKey(this.mdata!.index);
  }

  startOwnCD(): void {
    this.cooldown.start(gd.skill.skillCDs[this.mid] ?? 0);
  }

  /** Shows the pause that all skills take after a cast, unless the own one is longer. */
  startShareCD(): void {
    if (!this.mid || cm.skill[this.mid]?.commonCd !== 1 || !emIns.firstPlayer) return;
    const pause = Math.floor(Number(skillPauses()[gd.player.career - 1]) || 0);
    if ((gd.skill.skillCDs[this.mid] ?? 0) - clock.now <= pause) this.cooldown.start(clock.now + pause);
  }

  /** On the wheel the keys behind the fourth stand upright only after it has turned. */
  getRotation(): number {
    const slot = this.mdata?.index ?? 0;
    const devour = gd.player.mSkillHandKeyStartIndex + gd.player.mSkillTunShiIndex;
    return isWheel() && slot >= 25 && slot !== devour ? 90 : 0;
  }

  /** Brings the key in line with its place and its skill. Empty keys of the outer arc leave the view to the map. */
  updateByChangePos(): void {
    this.content.rotation = this.getRotation();
    if (this.mid || this.intIndex < OUTER) {
      if (!this.parent) this.selfParent.addChild(this);
    } else this.removeSelf();
  }

  protected showClickEff(): void {
    CommonUtils.showonceEffect('h5ShortCut_eff2', this.content, 0, 0, false);
  }

  showSelectEff(): void {
    const side = this.width + 6;
    this.mark ??= this.content.addChildAt(new Image('ui:ring:FFF0C4', side, side), 1).setPosition(-side / 2, -side / 2);
  }
  hideSelectEff(): void {
    this.mark?.dispose();
    this.mark = null;
  }

  private swell(zoom: number, ms: number): void {
    stopTweens(this);
    tween<H5Shortcutkey>(this).to({ zoom }, ms, ease.quad.out);
  }

  /** Only the disc takes touches; what lies beside it belongs to the map. */
  override hit(x: number, y: number): DisplayObject | null {
    const radius = this.width / 2;
    return this.touchEnabled && Math.hypot(x - radius, y - radius) <= radius + 4 ? this : null;
  }
}

/** The great key in the corner. */
export class H5ShortcutkeyLarge extends H5Shortcutkey {
  constructor(parent: Group) {
    super(parent, { size: 104, ground: 'ui:skill.on', icon: 84 });
  }
}
