import { bandsOf } from '../../art/elements/stages';
import { HOMES } from '../../art/elements/stages/homes';
import { creatureKind } from '../../art/world/creatures/kinds';
import { FIGURES } from '../../art/world/figures';
import { poseIn, SIDE, type Stand } from '../../art/world/posing';
import type { MonsterRow } from '../../config/rows';
import { cm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { Component } from '../../engine/Component';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { addresses } from '../../engine/resources';
import { Rect } from '../../engine/Shape';
import { partKinds } from '../../engine/skin';
import { textStyles } from '../../engine/theme';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { shownName } from '../../util/logic/names';

declare module '../../engine/skin' {
  interface Kinds {
    /** The picture area of a boss. */
    boss: BossFigure;
  }
}

const STAND = 99;
const HEADS = 10;
/** Figures in windows are painted so much larger than in the world. */
const PORTRAIT = 2;
/** How far down the feet stand, and how far the name reaches. */
const GROUND = 0.83;
const TITLE = 34;
const SMALL = 200;

/** The name of a monster, as the present build may show it. */
export const nameOf = (monsterId: number): string => shownName(cm.getMonsterConfig(monsterId));

/** The head of a monster: the operator's picture, which may have an address of its own, else cut out of its own drawing. */
export function headOf(monster: number | MonsterRow | undefined, addressOf = (head: string) => ResUrl.url(head, HEADS)): string | null {
  const row = typeof monster === 'number' ? cm.getMonsterConfig(monster) : monster;
  if (!row) return null;
  const file = addressOf(String(row.head ?? ''));
  return addresses.of(file) ? file : `ui:head:${row.name}:${row.model}`;
}

/** Shows a creature turned to its best side, as large as its room allows. */
export function poseCreature(
  figure: UIMonsterAnimation,
  group: Group,
  { name, model }: { name: string; model: number },
  room: Stand,
): void {
  const side = SIDE[creatureKind(name, model)];
  const { x, y, size } = poseIn(FIGURES.monster({ name, model }), side, room);
  Object.assign(figure, { x, y });
  figure.init2(group, model, STAND, side, size / PORTRAIT, { name });
}

/** A boss in its home, under its name. */
export class BossFigure extends Component {
  private readonly ground = new Image('ui:stage');
  private readonly holder = new Group();
  private readonly title = new Label({ ...textStyles.heading, align: 'center', stroke: 1.5 });
  /** Wings and tails end at the edge of the picture. */
  private readonly edge = new Rect(Number.NaN, Number.NaN);
  private readonly figure = new UIMonsterAnimation();
  private monsterId = 0;
  private ownScenery = '';

  protected override createChildren(): void {
    this.touchChildren = false;
    Object.assign(this.ground, { left: 0, right: 0, top: 0, bottom: 0 });
    Object.assign(this.edge, { left: 2, right: 2, top: 2, bottom: 2 });
    for (const part of [this.ground, this.edge, this.holder, this.title]) this.addChild(part);
    this.holder.mask = this.edge;
  }

  /** The operator's scenery behind the boss, if he has that picture. */
  set scenery(name: string) {
    this.ownScenery = addresses.of(name) ?? '';
  }

  /** Shows a monster; 0 leaves the place empty. */
  show(monsterId: number, name = nameOf(monsterId)): void {
    this.setTitle(name);
    if (monsterId !== this.monsterId)
      this.place(Number(cm.getMonsterConfig(monsterId)?.model) || 0, cm.getMonsterConfig(monsterId)?.name ?? name);
    this.monsterId = monsterId;
  }

  /** Shows a model that no monster stands for. */
  showModel(model: number, name = ''): void {
    this.setTitle(name);
    this.place(model, name);
    this.monsterId = -1;
  }

  private setTitle(name: string): void {
    this.title.text = name;
    this.title.setPosition(8, this.height < SMALL ? 6 : 12).setSize(this.width - 16, 22);
  }

  /** Turned to its best side, as large as its home has room. */
  private place(model: number, name: string): void {
    const kind = creatureKind(name, model);
    this.ground.source = this.ownScenery || `ui:stage.${HOMES[kind]}`;
    if (!model) return this.figure.dispose();
    const { width: w, height: h } = this;
    const room = { x: w / 2, y: h * GROUND, w: w * 0.78, h: h * GROUND - Math.max(this.title.text ? TITLE : 0, bandsOf(h).top * 1.3) };
    poseCreature(this.figure, this.holder, { name, model }, room);
  }
}

Object.assign(partKinds, { boss: () => new BossFigure() });
