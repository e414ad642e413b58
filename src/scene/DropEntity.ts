import { itemPicture } from '../art/names';
import { DROP_FOOT, dropLight } from '../art/world/marks';
import { Item } from '../config/item';
import { sceneManager } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { pictureOf } from '../engine/pictures';
import { addresses } from '../engine/resources';
import { tween } from '../engine/tween';
import { Html } from '../util/Html';
import { Entity } from './Entity';
import type { DropObject } from './GameObject';

const TEXTS = 10;
const ICON = 30;
/** Drops of this quality and above stand in a column of light. */
const LIT = 3;

/** An item that lies on the ground. */
export class DropEntity extends Entity {
  dropObject!: DropObject;
  private nameLabel: Label | null = null;

  override createComponents(object: DropObject): void {
    super.createComponents(object);
    this.dropObject = object;
  }

  get pickcount(): number {
    return this.dropObject.pickcount;
  }
  set pickcount(count: number) {
    this.dropObject.pickcount = count;
  }

  override initDisplay(): void {
    super.initDisplay();
    const { dropdata: row, name } = this.dropObject;
    const quality = Math.min(9, Number(row[Item.quality]) || 0);
    if (quality >= LIT) {
      const light = this.display!.addChild(new Image(pictureOf(dropLight(quality))));
      light.additive = true;
      light.setPosition(-DROP_FOOT.x, -DROP_FOOT.y);
    }
    const address = ResUrl.url(String(row[Item.groundIcon] || row[Item.icon] || ''), 8);
    const picture = addresses.of(address) ? address : itemPicture({ icon: row[Item.icon] as string, slot: row[Item.slot], quality });
    const icon = this.display!.addChild(new Image(picture, ICON, ICON));
    icon.setPosition(-ICON / 2, -ICON + 6);
    tween(icon, { loop: true })
      .to({ y: -ICON + 4 }, 600)
      .to({ y: -ICON + 6 }, 600);
    this.nameLabel = sceneManager
      .getLayer(TEXTS)
      .addChild(new Label({ size: 12, stroke: 1.5, color: Html.getItemColor(quality), text: name }));
    this.updateNameShow();
  }

  /** The name stands below the item. */
  updateNameShow(): void {
    this.nameLabel?.setPosition(Math.round(this.x - this.nameLabel.textWidth / 2), Math.round(this.y + 6));
  }

  override removeFromView(): void {
    this.nameLabel?.dispose();
    this.nameLabel = null;
    super.removeFromView();
  }

  override hitTest(x: number, y: number): boolean {
    return this.display !== null && Math.abs(x - this.x) < 24 && Math.abs(y - this.y + 8) < 22;
  }
}
