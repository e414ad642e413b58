import { cm } from '../../../core/live';
import type { Group } from '../../../engine/Group';
import type { Image } from '../../../engine/Image';
import { hasFiles } from '../../../scene/effects/playEffect';
import { UISceneEffectAnimation } from '../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender, SIZE } from '../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../ui/item/CellRecord';

/** How much larger than in a list the best reward stands on a stage, and how far down its middle is. */
const LARGE = 1.5;
const MIDDLE = 0.45;

/** An effect for which the operator has files, else none. */
export const ifSeen = (id = 0): number => {
  const row = cm.effect[id];
  return row && hasFiles(row) ? id : 0;
};

/** The effect in a cell, which is used again for other packs. */
export class CellEffect extends UISceneEffectAnimation {
  private shown = 0;
  private reward?: BagEquipRender;

  /** Shows an effect in place of the last one; 0 shows none. */
  play(container: Group, effect: number, scale = 100): void {
    if (effect === this.shown) return;
    this.shown = effect;
    this.dispose();
    if (effect) this.init(container, effect, scale);
  }

  /** The same on a stage. While the operator has no files for the effect, the best reward stands there, else a gift. */
  playOn(stage: Image, container: Group, effect = 0, scale = 100, best?: CellRecord): void {
    const shown = ifSeen(effect);
    stage.source = shown || best ? 'ui:stage' : 'ui:stage:present';
    if (this.reward) this.reward.visible = false;
    if (!shown && best) {
      const reward = (this.reward ??= new BagEquipRender());
      reward.visible = true;
      reward.scale = LARGE;
      const [x, y] = [stage.x + stage.width / 2, stage.y + stage.height * MIDDLE];
      container.addChild(reward).setPosition(x - container.x - (SIZE * LARGE) / 2, y - container.y - (SIZE * LARGE) / 2);
      reward.data = best;
    }
    this.play(container, shown, scale);
  }
}
