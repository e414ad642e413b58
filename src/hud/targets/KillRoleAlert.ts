import { Capability } from '../../core/Capability';
import { gd, mStage } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { gameHeight } from '../../ui/gameHeight';
import { homePlaces } from '../../ui/homePlaces';
import { PopUpBase } from '../../ui/PopUpBase';
import { hasMoved } from '../hasMoved';
import { KillRoleListAlert } from './KillRoleListAlert';

const WIDTH = 212;
const HEIGHT = 270;

const KillRoleAlertSkin = skin('KillRoleAlertSkin', {
  w: WIDTH,
  h: HEIGHT,
  parts: {
    bg: { kind: 'image', source: 'ui:glass', w: WIDTH, h: 28 },
    btn_ren: { kind: 'radio', look: 'hudTab', text: '玩家', value: 1, at: [22, -2], w: 70, h: 32 },
    btn_guai: { kind: 'radio', look: 'hudTab', text: '怪物', value: 2, at: [118, -2], w: 70, h: 32 },
    grp_list: { at: [0, 28], w: WIDTH },
  },
});
/** Where a desktop shows the window before the player has moved it. */
const DESKTOP_PLACE = { setX: 20, setY: 390 };

/** A small window with the targets nearby. On a phone it is dragged by its tabs. */
export class KillRoleAlert extends withSkin(PopUpBase, KillRoleAlertSkin) {
  private list!: KillRoleListAlert;
  /** Where a finger has put the window. */
  private place?: { x: number; y: number };
  /** Where a finger holds it, and where that began. */
  private held?: { x: number; y: number; from: Touch; moves?: boolean };

  protected override myCreated(): void {
    this.list = this.grp_list.addChild(new KillRoleListAlert());
    const group = new RadioGroup();
    for (const button of [this.btn_ren, this.btn_guai]) {
      button.group = group;
      this.listen(button, 'begin', this.grab);
    }
    this.listen(this, 'move', this.drag);
    for (const end of ['end', 'cancel'] as const) this.listen(this, end, this.drop);
    group.on('change', () => this.showList(group.selectedValue === 2));

    this.hear(gd.player, { killPanel: this.updatePos });
  }

  override refr(): void {
    RoleModel.ins().send44();
    const monsters = gd.player.killMonsterSet;
    this.btn_guai.selected = monsters;
    this.btn_ren.selected = !monsters;
    this.showList(monsters);
  }

  private showList(monsters: boolean): void {
    this.list.show();
    if (monsters) this.list.showMonsterInfo();
    else this.list.showRoleInfo();
  }

  private grab(touch: Touch): void {
    this.held = { x: touch.stageX - this.x, y: touch.stageY - this.y, from: touch };
  }
  private drop(): void {
    this.held = undefined;
  }

  private drag(touch: Touch): void {
    const { stageX, stageY } = touch;
    const { held } = this;
    if (!Capability.mobileUI || !held || gd.map.autoMoveDir >= 0) return;
    if (!held.moves) {
      if (!hasMoved(held.from, touch)) return;
      mStage.touches.cancel(touch.id, this); // the tab must not take it for a tap
      this.held = { ...held, moves: true };
    }
    const within = (value: number, room: number) => Math.max(0, Math.min(room, value));
    this.place = {
      x: within(stageX - held.x, mStage.stageWidth - this.width),
      y: within(stageY - held.y, gameHeight() - this.height),
    };
    this.updatePos();
  }

  /** Where the player has put it, else as near to its usual place as it covers no button. */
  private updatePos(): void {
    const { stageWidth } = mStage;
    const height = gameHeight();
    const { setX, setY } = gd.player.killRolePanelXY ?? DESKTOP_PLACE;
    const usual = Capability.mobileUI
      ? { x: stageWidth - WIDTH - 320, y: height - HEIGHT - 265 }
      : { x: Math.min(setX, stageWidth - WIDTH), y: Math.min(setY, height - HEIGHT) };
    const { x, y } = this.place ?? usual;
    if (!this.place && (Capability.mobileUI || !gd.player.killRolePanelXY)) return homePlaces.stand(this, { wish: () => usual });
    homePlaces.leave(this);
    this.setPosition(x, y);
  }

  override onResize(): void {
    this.updatePos();
  }

  override dispose(): void {
    this.list?.hide();
    super.dispose();
  }
}
