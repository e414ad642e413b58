import { emIns, gd, mStage, ncm } from '../../core/live';
import type { HandyKey } from '../../data/player/PlayerData';
import type { Touch } from '../../engine/events';
import type { Image } from '../../engine/Image';
import type { Part, PartsOf } from '../../engine/skin';
import { ease, stopTweens, tween } from '../../engine/tween';
import { RoleModel } from '../../net/modules/RoleModel';
import type { UIBase } from '../../ui/UIBase';
import { hasMoved } from '../hasMoved';
import { from, type WindowPart } from '../WindowPart';
import { H5HeJikey } from './H5HeJikey';
import { H5Shortcutkey, H5ShortcutkeyLarge, isWheel } from './H5Shortcutkey';

const SIDE = 330;
/** The wheel turns about the corner of the screen. */
const HUB = 234;

export const skillRingParts = {
  grp_control: { w: SIDE, h: SIDE, bottom: 29 },
  grp_skills: { at: [96, 96], w: 2 * HUB, h: 2 * HUB, in: 'grp_control' },
  grp_skillBtn0: { at: [208, 207], w: 104, h: 104, in: 'grp_control' },
  img_p: { source: 'y_h5h_img34', w: 24, h: 24, at: [220, 196], touch: false, in: 'grp_control' },
  img_m: { source: 'y_h5h_img32', w: 24, h: 24, at: [300, 196], touch: false, in: 'grp_control' },
  btn_cskill: { text: '1/2', look: 'hudKey', w: 34, h: 34, at: [176, 290], in: 'grp_control' },
  btn_kill: { look: 'hudKey', icon: 'ui:icon:on-target:F4EAD3:E9CF95', w: 44, h: 44, in: 'grp_skills' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof skillRingParts>;

/** Places in the two layouts, by position: beside the great key an inner arc of four and an outer one; or all on a wheel. */
type Places = readonly (readonly [x: number, y: number])[];
const INNER: Places = [
  [30, 190],
  [50, 111],
  [116, 52],
  [192, 11],
];
const PAGES: Places = [...INNER, [-65, 192], [-47, 99], [10, 21], [90, -42]];
const ON_WHEEL: Places = [...INNER, [278, 30], [357, 50], [416, 116], [457, 192]];
const COMBO = { shift: [10, -4], scale: 1.1 } as const;
/** On two pages the outer keys stand back a little. */
const OUTER_SCALE = 0.86;
const DEVOUR_PLACE = [-50, -50] as const;
const EMPTY: HandyKey = { index: 0, type: 0, param: 0 };

/** The keys with which the player fights: one great one, eight around it, and the page or the wheel behind them. */
export class SkillRing implements WindowPart {
  private readonly skillBtnsDic: Record<number, H5Shortcutkey> = {};
  private secondPage = false;
  /** Where the finger began on the great key, and whether it has moved on. */
  private pBtn0: Touch | null = null;
  private btn0IsMove = false;
  /** The wheel under a finger: the angle at which it was taken, and how it stood then. */
  private grip: { angle: number; rotation: number; turned: boolean } | null = null;

  readonly hears = [
    from(gd.player, {
      shortcuts: () => this.changeSkillBtnsPos(),
      handyKeys: () => this.onSlots(),
      // Items tell of their pause by the same name, with a list.
      cooldowns: told => 'param' in told && this.updatekeycd(told.param, told.only),
      keyMarked: (name: string) => this.findKey(name)?.showSelectEff(),
      keyUnmarked: (name: string) => this.findKey(name)?.hideSelectEff(),
    }),
    from(gd.skill, {
      skills: () => {
        this.updateTunShiBtn();
        this.updateSkillInfo();
      },
    }),
    from(gd.arpgInst, {
      entered: () => this.updateSkillInfo(),
      cooldownsOver: () => this.updateSkillCd(),
    }),
  ];

  constructor(private readonly bar: Bar) {
    const { grp_skills, grp_skillBtn0, btn_cskill } = bar;
    grp_skills.anchorOffsetX = grp_skills.anchorOffsetY = HUB;
    grp_skills.setPosition(grp_skills.x + HUB, grp_skills.y + HUB);
    bar.addAutoEventListener(() => this.switchPage(), btn_cskill);
    bar.listen(grp_skillBtn0, 'begin', touch => this.btn0Begin(touch));
    bar.listen(grp_skillBtn0, 'move', touch => this.btn0Move(touch));
    for (const end of ['end', 'cancel'] as const) bar.listen(grp_skillBtn0, end, touch => this.btn0End(touch));
    bar.listen(grp_skills, 'begin', touch => this.circleBegin(touch));
    bar.listen(grp_skills, 'move', touch => this.circleMove(touch));
    for (const end of ['end', 'cancel'] as const) bar.listen(grp_skills, end, () => this.circleEnd());
  }

  refr(): void {
    this.initSkillBtns();
    this.updateTunShiBtn();
  }

  private get first(): number {
    return gd.player.mSkillHandKeyStartIndex;
  }
  private get devourSlot(): number {
    return this.first + gd.player.mSkillTunShiIndex;
  }
  private get slots(): number[] {
    return Array.from({ length: gd.player.mSkillHandCount }, (_, position) => this.first + position);
  }
  /** The record that a key shows: on the second page the one nine slots on, but the combined skill is on both. */
  private shown(slot: number): HandyKey | undefined {
    const { mSkillHandDic, mSkillHandCount, mSkillHandHjIndex } = gd.player;
    const isOther = this.secondPage && !isWheel() && slot < this.devourSlot && slot !== this.first + mSkillHandHjIndex;
    return mSkillHandDic[slot + (isOther ? mSkillHandCount : 0)];
  }
  private get keys(): H5Shortcutkey[] {
    return Object.values(this.skillBtnsDic);
  }

  private onSlots(): void {
    this.updateTunShiBtn();
    if (gd.player.isfirstHandyKey) this.initSkillBtns();
    else this.updateSkillInfo();
  }

  /** Builds all keys anew. A combined skill that lies on a common slot is taken off: it has a key of its own. */
  initSkillBtns(): void {
    const { player, skill } = gd;
    const { grp_skills, grp_skillBtn0 } = this.bar;
    for (const slot of this.slots) {
      this.skillBtnsDic[slot]?.dispose();
      const position = slot - this.first;
      const record = player.mSkillHandDic[slot];
      const parent = position ? grp_skills : grp_skillBtn0;
      const Key = position === 0 ? H5ShortcutkeyLarge : position === player.mSkillHandHjIndex ? H5HeJikey : H5Shortcutkey;
      const key = parent.addChild(new Key(parent));
      key.intIndex = position;
      this.skillBtnsDic[slot] = key;
      if (position === 0) Object.assign(key, { horizontalCenter: -1, verticalCenter: 0 });
      else if (Key === H5Shortcutkey && record?.param === skill.hejiskillID) RoleModel.ins().send31(record.index, record.type, 0);
    }
    player.isfirstHandyKey = false;
    this.changeSkillBtnsPos();
    this.updateSkillInfo();
  }

  /** Hands each key its slot. */
  updateSkillInfo(): void {
    for (const slot of [...this.slots, this.devourSlot]) this.feed(slot);
    if (!this.hasFarSide) this.bar.grp_skills.rotation = 0;
    this.updateSkillExtendInfo();
  }

  /** A key whose skill the map forbids is empty. */
  private feed(slot: number): void {
    const key = this.skillBtnsDic[slot];
    const record = this.shown(slot);
    if (!key || !record) return;
    key.name = `${record.type}${record.param}`;
    key.setInfo(!record.param || gd.skill.mapNoSkill(record.param) !== false ? record : EMPTY);
  }

  /** The devour skill gets its key once the role has learned it. */
  updateTunShiBtn(): void {
    const { player, skill } = gd;
    if (this.skillBtnsDic[this.devourSlot] || !((skill.roleSkillObject.skillDic[skill.tunShiSkillID]?.level ?? 0) > 0)) return;
    const key = this.bar.grp_skills.addChild(new H5Shortcutkey(this.bar.grp_skills));
    key.intIndex = player.mSkillTunShiIndex;
    key.setPosition(...DEVOUR_PLACE);
    this.skillBtnsDic[this.devourSlot] = key;
    this.feed(this.devourSlot);
  }

  /** Stands the keys on two pages or on the wheel, as the role's setting says. */
  changeSkillBtnsPos(): void {
    const { btn_cskill, grp_skills } = this.bar;
    const wheel = isWheel();
    btn_cskill.visible = !wheel;
    if (wheel && this.secondPage) this.switchPage(); // there all keys are those of the first page
    for (const slot of this.slots) {
      const position = slot - this.first;
      const place = (wheel ? ON_WHEEL : PAGES)[position - 1]; // the great key has no other place
      const key = this.skillBtnsDic[slot];
      if (!place || !key) continue;
      const combo = position === gd.player.mSkillHandHjIndex;
      const [dx, dy] = combo ? COMBO.shift : [0, 0];
      key.setPosition(place[0] + dx, place[1] + dy);
      key.scale = combo ? COMBO.scale : position > gd.player.mSkillHandHjIndex && !wheel ? OUTER_SCALE : 1;
      key.updateByChangePos();
    }
    grp_skills.rotation = 0;
    this.updateSkillExtendInfo();
  }

  private switchPage(): void {
    this.secondPage = !this.secondPage;
    this.bar.btn_cskill.label = this.secondPage ? '2/2' : '1/2';
    this.updateSkillInfo();
  }

  /** The list of targets comes nearer where the outer keys leave room. */
  updateSkillExtendInfo(): void {
    const outer = [6, 7].map(position => this.skillBtnsDic[this.first + position]);
    const free = outer.every(key => key && !key.parent);
    this.bar.btn_kill.setPosition(...((isWheel() || free ? [0, 0] : [-100, -10]) as [number, number]));
  }

  /** A skill was cast: its key shows its own pause, the others the common one. */
  updatekeycd(param: number, only = false): void {
    if (!this.bar.grp_control.parent) return;
    for (const [slot, key] of Object.entries(this.skillBtnsDic)) {
      if (key.mid === param) key.startOwnCD();
      else if (!only && Number(slot) !== this.devourSlot) key.startShareCD();
    }
  }

  updateSkillCd(): void {
    for (const key of this.keys) key.startOwnCD();
  }

  private findKey(name: string): H5Shortcutkey | undefined {
    return this.keys.find(key => key.name === name);
  }

  // A swipe on the great key chooses the next target: upwards a player, downwards a monster.

  private btn0Begin(touch: Touch): void {
    this.pBtn0 = touch;
  }

  private btn0Move(touch: Touch): void {
    const from = this.pBtn0;
    if (!from || this.btn0IsMove || !hasMoved(from, touch)) return;
    mStage.touches.cancel(touch.id, this.bar.grp_skillBtn0); // the key must not take it for a tap
    this.pBtn0 = from;
    this.btn0IsMove = true;
  }

  private btn0End({ stageY }: Touch): void {
    const down = this.pBtn0 !== null && stageY > this.pBtn0.stageY;
    const swiped = this.btn0IsMove;
    this.pBtn0 = null;
    this.btn0IsMove = false;
    if (swiped) this.selectNext(down);
  }

  private selectNext(down: boolean): void {
    const own = emIns.firstPlayer;
    if (own?.ai) {
      const next = down ? own.ai.tabSelectMonster() : own.ai.tabSelectPlayer();
      if (next) emIns.selectEntity(next.id);
      else {
        ncm.err(down ? '当前没有可攻击目标！！！' : '当前没有可攻击玩家！！！');
        own._entityInfo?.addEclipse(20, 0x00ff00, 0.6, true);
      }
    }
    if (down) pulse(this.bar.img_m, 'y_h5h_img33', 'y_h5h_img32');
    else pulse(this.bar.img_p, 'y_h5h_img35', 'y_h5h_img34');
  }

  // The wheel turns under the finger and settles with one of its two sides in front.

  private angleOf({ stageX, stageY }: Touch): number {
    const hub = this.bar.grp_skills.localToGlobal(HUB, HUB);
    return (Math.atan2(stageY - hub.y, stageX - hub.x) * 180) / Math.PI;
  }

  /** Without a key there the far side couldn't be taken hold of, to turn it back. */
  private get hasFarSide(): boolean {
    return this.slots.slice(gd.player.mSkillHandHjIndex).some(slot => this.skillBtnsDic[slot]?.parent);
  }

  private circleBegin(touch: Touch): void {
    if (!isWheel()) return;
    stopTweens(this.bar.grp_skills);
    this.grip = { angle: this.angleOf(touch), rotation: this.bar.grp_skills.rotation, turned: false };
  }

  private circleMove(touch: Touch): void {
    const { grip, bar } = this;
    if (!grip) return;
    const turn = ((this.angleOf(touch) - grip.angle + 540) % 360) - 180;
    if (!grip.turned) {
      if (Math.abs(turn) < 4) return;
      grip.turned = true;
      mStage.touches.cancel(touch.id, bar.grp_skills);
      this.grip = grip;
    }
    bar.grp_skills.rotation = Math.min(0, Math.max(-90, grip.rotation + turn));
  }

  private circleEnd(): void {
    const { grp_skills } = this.bar;
    const turns = grp_skills.rotation < -45 && this.hasFarSide;
    if (this.grip?.turned) tween(grp_skills).to({ rotation: turns ? -90 : 0 }, 150, ease.quad.out);
    this.grip = null;
  }
}

/** A mark lights up for a moment. */
function pulse(mark: Image, lit: string, unlit: string): void {
  stopTweens(mark);
  mark.source = lit;
  tween(mark).to({ scale: 1.4 }, 100).to({ scale: 1 }, 100).set({ source: unlit });
}
