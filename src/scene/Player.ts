import { ownLight } from '../art/world/marks';
import { emIns, gd } from '../core/live';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import { AnimalEntity } from './AnimalEntity';
import type { PlayerObject } from './GameObject';

/** A player, or the image of one. */
export class Player extends AnimalEntity {
  playerObject!: PlayerObject;

  override createComponents(object: PlayerObject): void {
    this.playerObject = object;
    super.createComponents(object);
  }

  protected override makeInfo(): void {
    super.makeInfo();
    const { unionName } = this.playerObject;
    if (unionName) this._entityInfo?.setText('UNIONNAME', `〔${unionName}〕`, '#7FDCC0');
  }

  override initDisplay(): void {
    super.initDisplay();
    if (emIns.firstPlayer !== (this as never)) return;
    const light = this.display!.addChildAt(new Image(pictureOf(ownLight())), 0);
    light.additive = true;
    light.setPosition(-light.width / 2, -light.height / 2);
  }

  get ai() {
    return this._entityAI as never;
  }

  setNameColor(color: number): void {
    this._entityInfo?.setColor('NICKNAME', color);
  }
  updateName(name: string): void {
    this.playerObject.name = name;
    this._entityInfo?.setText('NICKNAME', name);
  }

  /** Ends whatever the character is doing. */
  standFree(): void {
    this.pathArr = null;
    this.movePostion = null;
    this.isMove = false;
    gd.map.lastTouchedPoint = null;
  }
}
