import { GameEvent } from '../../core/GameEventCenter';
import { type Key, keyboard, PcKeyCode } from '../../core/keyboard';
import { gd, mStage } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import type { DragEventData } from '../../ui/DragManager';
import { UIBase } from '../../ui/UIBase';
import { KEY, Shortcutkey } from './Shortcutkey';

const IN_A_BOX = 8;
const PITCH = KEY + 2;
const WIDTH = IN_A_BOX * PITCH;
/** What can be laid on a key, by where it is dragged from: skills as 1, items of the bag as 2. */
const LAID: Readonly<Record<number, number | undefined>> = { 5: 1, 1: 2 };
const ITEM = 2;
/** The rows of system buttons lie below. */
const UP = 216;

const HomeUIRightSkin = skin('HomeUIRightSkin', {
  w: WIDTH,
  h: 2 * PITCH,
  parts: { skillbox: { kind: 'group' }, skillbox0: { kind: 'group', at: [0, PITCH] } },
});

/** The quick slots of the desktop: eight behind the numbers, eight behind the function keys. */
export class HomeUIRightCtrl extends withSkin(UIBase, HomeUIRightSkin) {
  private KeyArr: Shortcutkey[] = [];

  protected override myCreated(): void {
    this.KeyArr = Array.from({ length: gd.player.handyCount }, (_, at) => {
      const key = new Shortcutkey(PcKeyCode.getStrByCode(gd.player.handItemKeys[5 + at] ?? 0));
      (at < IN_A_BOX ? this.skillbox : this.skillbox0).addChild(key).x = (at % IN_A_BOX) * PITCH;
      return key;
    });
    keyboard.take(this, key => this.press(key));
    this.hearEvent(GameEvent.DRAG_START, () => this.showRoom(true));
    this.hearEvent(GameEvent.DRAG_END, (drag: DragEventData) => {
      this.showRoom(false);
      this.lay(drag);
    });

    this.hear(gd.player, {
      handyKeys: this.updatekeys,
      cooldowns: () => {
        for (const key of this.KeyArr) key.showCooldown();
      },
    });
  }

  override refr(): void {
    this.updatekeys();
  }

  /** Empty keys are seen well only while something is carried that could lie there. */
  private showRoom(on: boolean): void {
    for (const key of this.KeyArr) key.isWanted = on;
  }

  private updatekeys(): void {
    for (const [at, key] of this.KeyArr.entries()) key.setInfo(gd.player.handyKeys[at]);
  }

  /** A skill of the page, or an item of the bag, is let go over a key. From key to key things change places; beside all of them one goes. */
  private lay(drag: DragEventData): void {
    const at = this.KeyArr.findIndex(key => drag.isOver(key));
    const source = (this.KeyArr as DisplayObject[]).indexOf(drag.targetObj);
    const { type, id } = drag.targetData;
    const role = RoleModel.ins();
    if (source < 0) {
      const laid = LAID[drag.from];
      if (at >= 0 && laid) role.send31(at, laid, id);
    } else if (at === source || !drag.stopP) return;
    else if (this.KeyArr[at]?.mdata?.param) role.send32(source, at);
    else {
      if (at >= 0) role.send31(at, type, id);
      role.send31(source, type, 0);
    }
  }

  /** A key that is held goes on with its skill, but uses one item only. */
  private press({ keyCode, repeat }: Key): boolean {
    const key = this.KeyArr[gd.player.keysindex.indexOf(keyCode)];
    if (!repeat || key?.mdata?.type !== ITEM) key?.use();
    return !!key;
  }

  override onResize(width: number, height: number): void {
    this.setPosition(width - mStage.safeRight - WIDTH - 4, height - UP);
  }
}
