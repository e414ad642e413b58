import { cm } from '../core/live';
import { js_gameVars } from '../core/settings';
import { Component } from '../engine/Component';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { addresses } from '../engine/resources';
import { Rect } from '../engine/Shape';
import { partKinds } from '../engine/skin';
import { textStyles } from '../engine/theme';
import { UIMonsterAnimation } from '../scene/preview/UIMonsterAnimation';

declare module '../engine/skin' {
  interface Kinds {
    /** The picture area of a boss. */
    boss: BossFigure;
  }
}

const STAND = 99;
const DOWN = 4;
/** How far down the feet stand, and the size of the picture for which figures are made. */
const GROUND = 0.84;
const FULL = { w: 340, h: 420 } as const;

/** The name of a monster, as the present build may show it. */
export function nameOf(monsterId: number): string {
  const row = cm.getMonsterConfig(monsterId);
  return (js_gameVars.WXGS && row?.nameSh) || (row?.name ?? '');
}

/** A boss before moon and hills, under its name. */
export class BossFigure extends Component {
  private readonly ground = new Image('ui:stage');
  private readonly holder = new Group();
  private readonly title = new Label({ ...textStyles.heading, align: 'center', fit: true, stroke: 1.5 });
  /** Wings and tails end at the edge of the picture. */
  private readonly edge = new Rect(Number.NaN, Number.NaN);
  private readonly figure = new UIMonsterAnimation();
  private monsterId = 0;

  protected override createChildren(): void {
    this.touchChildren = false;
    Object.assign(this.ground, { left: 0, right: 0, top: 0, bottom: 0 });
    Object.assign(this.edge, { left: 2, right: 2, top: 2, bottom: 2 });
    for (const part of [this.ground, this.edge, this.holder, this.title]) this.addChild(part);
    this.holder.mask = this.edge;
  }

  /** The operator's scenery behind the boss, if he has that picture. */
  set scenery(name: string) {
    this.ground.source = addresses.of(name) ?? 'ui:stage';
  }

  /** Shows a monster; 0 leaves the place empty. */
  show(monsterId: number, name = nameOf(monsterId)): void {
    this.setTitle(name);
    if (monsterId !== this.monsterId) this.place(() => this.figure.init(this.holder, monsterId, STAND, DOWN));
    this.monsterId = monsterId;
  }

  /** Shows a model that no monster stands for. */
  showModel(model: number, name = ''): void {
    this.setTitle(name);
    this.place(() => this.figure.init2(this.holder, model, STAND, DOWN, undefined, { name }));
    this.monsterId = -1;
  }

  private setTitle(name: string): void {
    this.title.text = name;
    this.title.setPosition(8, 12).setSize(this.width - 16, 22);
  }

  private place(init: () => void): void {
    Object.assign(this.figure, { x: this.width / 2, y: this.height * GROUND });
    init();
    if (this.figure.animal) this.figure.animal.scale *= Math.min(1, this.width / FULL.w, this.height / FULL.h);
  }

  override dispose(): void {
    this.figure.dispose();
    super.dispose();
  }
}

Object.assign(partKinds, { boss: () => new BossFigure() });
