import type { Cell } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import { UIPlayerAnimation } from '../../scene/preview/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';

/** Where the title stands above the figure, and the figure's corner from the middle of the stage. */
const TITLE = { x: 72, y: -60 };
const FIGURE = { x: -127, y: -60 };

/** The player's own figure in a look that can be won: weapon, clothes, wings and a title, joined by "#". */
export class LookPreview {
  private readonly figure: UIPlayerAnimation;
  private readonly title = new UISceneEffectAnimation();

  constructor(stage: Group, look: Cell) {
    const [weapon = 0, clothes = 0, wing = 0, title = 0] = splitNum(look);
    this.figure = new UIPlayerAnimation(stage);
    this.figure.init2(gd.player.sex, 0, 0, 0, 0, 0, clothes, weapon, 1, 0, undefined, wing);
    Object.assign(this.figure, FIGURE);
    const effect = Number(cm.title[title]?.specially ?? 0);
    if (effect) this.title.setPosition(TITLE.x, TITLE.y).init(stage, effect);
  }

  dispose(): void {
    this.figure.dispose();
    this.title.dispose();
  }
}
