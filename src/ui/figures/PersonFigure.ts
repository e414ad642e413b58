import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { Component } from '../../engine/Component';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { partKinds } from '../../engine/skin';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';

declare module '../../engine/skin' {
  interface Kinds {
    /** The picture area of a player. */
    person: PersonFigure;
  }
}

/** What the zone tells of somebody's looks. */
export interface Dress {
  sex: number;
  weapon?: number;
  cloth?: number;
  /** In the other hand. */
  dunPai?: number;
  douLi?: number;
  head?: number;
  veil?: number;
  fashionCloth?: number;
  fashionWeapon?: number;
  fashionWing?: number;
}

/** The feet of a figure from its own corner, and how large a place it fills at its full size. */
const FEET = { x: 229, y: 280 } as const;
const FULL = { w: 200, h: 310 } as const;
const GROUND = 0.77;

/** Another player before moon and hills. */
class PersonFigure extends Component {
  private readonly ground = new Image('ui:stage');
  private readonly holder = new Group();
  private readonly figure = new UIPlayerAnimation(this.holder);

  protected override createChildren(): void {
    this.touchChildren = false;
    Object.assign(this.ground, { left: 0, right: 0, top: 0, bottom: 0 });
    this.addChild(this.ground);
    this.addChild(this.holder);
  }

  /** Nobody leaves the place empty. */
  show(dress: Dress | undefined): void {
    this.holder.visible = !!dress;
    if (!dress) return;
    const { sex, weapon = 0, cloth = 0, dunPai = 0, douLi, head, veil = 0, fashionCloth = 0, fashionWeapon = 0, fashionWing = 0 } = dress;
    // Nobody tells the career, but everybody bears the weapon of his own.
    this.figure.career = cm.item[weapon]?.[Item.career] ?? 0;
    const size = Math.min(this.width / FULL.w, this.height / FULL.h);
    this.figure.init2(sex, weapon, cloth, dunPai, douLi || head || 0, veil, fashionCloth, fashionWeapon, size, 0, 0, fashionWing);
    this.figure.x = this.width / 2 - FEET.x * size;
    this.figure.y = this.height * GROUND - FEET.y * size;
  }
}

partKinds.person = () => new PersonFigure();
