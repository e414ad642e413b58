import { cm } from '../../../core/live';
import type { Group } from '../../../engine/Group';
import type { Image } from '../../../engine/Image';
import { hasFiles } from '../../../scene/effects/playEffect';
import { UISceneEffectAnimation } from '../../../scene/preview/UISceneEffectAnimation';

/** An effect for which the operator has files, else none. */
export const ifSeen = (id = 0): number => {
  const row = cm.effect[id];
  return row && hasFiles(row) ? id : 0;
};

/** The effect in a cell, which is used again for other packs. */
export class CellEffect extends UISceneEffectAnimation {
  private shown = 0;

  /** Shows an effect in place of the last one; 0 shows none. */
  play(container: Group, effect: number, scale = 100): void {
    if (effect === this.shown) return;
    this.shown = effect;
    this.dispose();
    if (effect) this.init(container, effect, scale);
  }

  /** The same on a stage. A gift stands there while the operator has no files for the effect. */
  playOn(stage: Image, container: Group, effect = 0, scale = 100): void {
    const shown = ifSeen(effect);
    stage.source = shown ? 'ui:stage' : 'ui:stage:present';
    this.play(container, shown, scale);
  }
}
