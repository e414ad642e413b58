import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { fishPondWindow } from './FishData';

/** A goal of the next level of the pond, by its number, and the way there. */
export class FishGoalItemRender extends withSkin(
  ItemRenderer<number>,
  skin('FishGoalItemSkin', {
    w: 540,
    h: 30,
    parts: {
      txt_goal: { size: 14, at: [0, 5], w: 440 },
      btn_go: { text: '前往', look: 'next', at: [466, 0], w: 70, h: 30 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => {
      const link = cm.goals[this.data ?? 0]?.link;
      fishPondWindow.close();
      Logic.checkLinkOpen2(link);
    });
  }

  protected override dataChanged(): void {
    const goal = cm.goals[this.data ?? 0];
    const count = goal?.count ?? 0;
    const progress = gd.fish.goalsData[this.data ?? 0];
    const isReached = !!progress && progress.curCount >= count;
    const text = `${goal?.goInfo ?? ''}(${progress?.curCount ?? 0}/${count})`;
    this.txt_goal.html = Html.str(text, isReached ? ink.good : ink.bad);
    this.btn_go.visible = !isReached && !!goal?.link;
  }
}
