import type { ItemRow } from '../config/item';
import { Item } from '../config/item';
import { cm } from '../core/live';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Scroller } from '../engine/Scroller';
import { UISceneEffectAnimation } from '../scene/preview/UISceneEffectAnimation';
import { UISkillAnimation } from '../scene/preview/UISkillAnimation';
import { Logic } from '../util/Logic';
import type { Panel } from './TipPanel';

const DEMO = { width: 236, height: 200 };

/** The demonstration of a skill; it ends with the tooltip. */
class SkillDemo extends Group {
  constructor(showId: number) {
    super();
    const scene = new Group().setSize(DEMO.width, DEMO.height);
    // Numbers and effects may fly further than the panel goes.
    const view = new Scroller(scene).setSize(DEMO.width, DEMO.height);
    view.touchChildren = view.touchArea = false;
    this.addChild(view);
    this.keep(new UISkillAnimation(scene)).init(showId);
    const { left, down } = cm.skillsShow[showId]!;
    if (left) this.addChild(new Image(left)).setPosition(8, 8);
    if (down) this.addChild(new Image(down)).setPosition(8, DEMO.height - 28);
    this.setSize(DEMO.width, DEMO.height);
  }
}

/** A column that demonstrates a skill; none without a row of the table. */
export const demoPanel = (showId: number): Panel | null =>
  cm.skillsShow[showId] ? { width: DEMO.width, head: new SkillDemo(showId), sections: [] } : null;

const MODEL = { width: 264, height: 130, x: 132, y: 104 };

/** The figure of a piece that changes the figure, in place of its icon. */
export class ModelEffect extends Group {
  private readonly effect = new UISceneEffectAnimation().setPosition(MODEL.x, MODEL.y);

  constructor(row: ItemRow) {
    super();
    this.touchChildren = false;
    this.effect.init(this, row[Item.modelEffect] ?? 0);
    this.setSize(MODEL.width, MODEL.height);
  }
}

/** Pieces that are shown by their figure. */
export const hasFigure = (slot: number): boolean => Logic.isShenQi(slot) || Logic.isMoHun(slot);
