import { targetRing } from '../../art/world/marks';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { pictureOf } from '../../engine/pictures';
import type { Entity } from '../Entity';
import { EntityEffect } from './EntityEffect';

/** The ring around the feet of the selected entity. */
export class SelectMark extends EntityEffect {
  private ring: Image | null = null;

  constructor(id: number, entity: Entity, ended: (id: number) => void) {
    super(id, 0, { model: 0 }, entity, { x: 0, y: 0, pos: 0, loop: -1, startTime: 0, size: 1 }, ended);
  }

  override show(display: Group): void {
    this.hide();
    this.ring = display.addChildAt(new Image(pictureOf(targetRing())), 0);
    this.ring.setPosition(-this.ring.width / 2, -this.ring.height / 2);
  }
  override hide(): void {
    this.ring?.dispose();
    this.ring = null;
  }
}
