import { MANUAL, WALKS_THEN_FIGHTS } from '../core/autoFight';
import { currentMap } from '../core/currentMap';
import { emIns, gd, mStage } from '../core/live';
import { clock } from '../engine/clock';
import type { Touch } from '../engine/events';
import { skin, withSkin } from '../engine/skin';
import { homePlaces } from '../ui/homePlaces';
import { UIBase } from '../ui/UIBase';
import { DirectionUtil } from '../util/geometry';

/** How far the knob may leave the middle, and how far it must before it steers. */
const circleRadius = 38;
const DEAD_ZONE = 5;
/** While the knob is held aside the character is led on, so often. */
const LEAD = 100;
/** At rest the joystick stands back. */
const IDLE_ALPHA = 0.8;

const HomeUIVirtualSkin = skin('HomeUIVirtualSkin', {
  w: 224,
  h: 225,
  parts: {
    rect_vir: { kind: 'rect', w: 224, h: 225, opacity: 0 },
    grp_container: { at: [112, 95], touch: false },
    joystick: { kind: 'image', source: 'ui:joystick', w: 132, h: 132, at: [-66, -66], in: 'grp_container' },
    grp_ball: { in: 'grp_container' },
    ball: { kind: 'image', source: 'ui:skill.on', w: 56, h: 56, at: [-28, -28], in: 'grp_ball' },
  },
});

/** The joystick: it comes to the finger and leads the own character where the knob points. */
export class HomeUIVirtual extends withSkin(UIBase, HomeUIVirtualSkin) {
  private balldown = false;
  /** The finger that holds the knob; another one on the same area changes nothing. */
  private finger = 0;
  private initX = 0;
  private initY = 0;
  /** The middle of the base on the stage. */
  private p1 = { x: 0, y: 0 };
  private facing = -1;
  private leading = 0;

  protected override myCreated(): void {
    this.listen(this.rect_vir, 'begin', this.ballbegin);
    this.listen(this.rect_vir, 'move', this.ballMove);
    for (const end of ['end', 'cancel', 'outside'] as const) this.listen(this.rect_vir, end, this.ballEnd);
  }

  override onResize(_width: number, height: number): void {
    this.initX = homePlaces.left;
    this.initY = height - this.height + 10;
    this.changePosAndAlpha();
  }

  /** Puts the joystick under a finger (its distance from the resting middle), or to rest. */
  private changePosAndAlpha(dx?: number, dy?: number): void {
    this.setPosition(this.initX + (dx ?? 0), this.initY + (dy ?? 0));
    this.alpha = dx === undefined ? IDLE_ALPHA : 1;
  }

  private ballbegin(touch: Touch): void {
    if (this.balldown) return;
    this.balldown = true;
    this.finger = touch.id;
    const rest = this.grp_container.localToGlobal();
    this.changePosAndAlpha(touch.stageX - rest.x, touch.stageY - rest.y);
    this.p1 = this.grp_container.localToGlobal();
  }

  private ballMove({ id, stageX, stageY }: Touch): void {
    if (!this.balldown || id !== this.finger || stageX > (mStage.stageWidth * 3) / 5) return;
    const angle = Math.atan2(stageY - this.p1.y, stageX - this.p1.x);
    const far = Math.min(circleRadius, Math.hypot(stageX - this.p1.x, stageY - this.p1.y));
    this.grp_ball.setPosition(Math.cos(angle) * far, Math.sin(angle) * far);
    if (far <= DEAD_ZONE) return;
    gd.map.joyEnd = true;
    this.moveByVirtual(DirectionUtil.getDirByAngle((-angle * 180) / Math.PI));
  }

  /** Leads the character on in a facing until the knob is let go. */
  private moveByVirtual(facing: number): void {
    const turned = facing !== this.facing;
    this.facing = facing;
    gd.map.autoMoveDir = facing;
    if (!this.leading) this.takeOver();
    this.leading ||= this.every(LEAD, () => this.lead());
    if (turned) this.lead();
  }

  /** Whatever way the character goes ends here, however short the knob is held. */
  private takeOver(): void {
    const { firstPlayer } = emIns;
    if (gd.arpgInst.autoFightType === WALKS_THEN_FIGHTS) gd.arpgInst.setAutoFight(MANUAL);
    if (firstPlayer) firstPlayer.pathArr = null;
    currentMap()?.stopDelayFindPath();
  }

  /** The next step; along a wall where the straight way is blocked. */
  private lead(): void {
    const player = emIns.firstPlayer;
    if (!player) return;
    const step = (facing: number) => gd.map.caluOnePath(player.gridX, player.gridY, (facing + 8) % 8, gd.map.autoMoveStep);
    gd.map.lastTouchedPoint = step(this.facing) ?? step(this.facing + 1) ?? step(this.facing - 1);
  }

  private ballEnd({ id }: Touch): void {
    if (!this.balldown || id !== this.finger) return;
    this.balldown = false;
    this.halt();
    this.grp_ball.setPosition(0, 0);
    this.changePosAndAlpha();
  }

  /** The character stays where its present step ends. */
  private halt(): void {
    if (!this.leading) return;
    clock.cancel(this.leading);
    this.leading = 0;
    this.facing = -1;
    gd.map.autoMoveDir = -1;
    gd.map.lastTouchedPoint = null;
  }

  override dispose(): void {
    this.halt();
    super.dispose();
  }
}
