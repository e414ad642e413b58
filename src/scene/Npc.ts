import { shadow } from '../art/world/marks';
import { sceneManager } from '../core/live';
import { Image } from '../engine/Image';
import { pictureOf } from '../engine/pictures';
import { AnimationPlayer } from './AnimationPlayer';
import { Action, AnimationType } from './AnimationType';
import { Entity } from './Entity';
import { EntityInfo } from './EntityInfo';
import type { NpcObject } from './GameObject';

const INFOS = 9;

/** Somebody to talk to. */
export class Npc extends Entity {
  npcObject!: NpcObject;

  override createComponents(object: NpcObject): void {
    super.createComponents(object);
    this.npcObject = object;
    if (this._entityInfo) return;
    this._entityInfo = sceneManager.getLayer(INFOS).addChild(new EntityInfo());
    this._entityInfo.setText('NICKNAME', object.npcName || object.name, '#FFE066');
    this.checkInfoInview();
  }

  get mapnpcid(): number {
    return this.npcObject.mapnpcid;
  }

  override initDisplay(): void {
    super.initDisplay();
    const ground = this.display!.addChild(new Image(pictureOf(shadow())));
    ground.setPosition(-ground.width / 2, -ground.height / 2);
    this.animal = this.display!.addChild(new AnimationPlayer({ name: this.npcObject.name }));
    this.animal.setModel(AnimationType.Monster, this.npcObject.model || this.npcObject.npcid);
    this.animal.setAction(Action.IDLE, this.npcObject.dir, true);
  }
}
