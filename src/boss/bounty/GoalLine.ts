import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { met, plain } from '../../ui/words';

/** The room of a goal. */
const LINE = { w: 444, h: 30 } as const;

/** How far a goal is: "3/10", green once it is reached. */
export function progressOf(goal: string): string {
  const now = gd.xuanShang.curGoal[Number(goal)] ?? 0;
  return met(`${now}/${cm.goals[goal]?.count ?? 0}`, gd.xuanShang.isGoalFinish(goal));
}

/** One of several goals: what to do, how far it is, and a mark once it is done. */
export class GoalLine extends withSkin(
  ItemRenderer<string>,
  skin('XSGoalLineSkin', {
    frame: 'row',
    ...LINE,
    parts: {
      txt_g: { size: 15, at: [14, 0], w: 370, h: LINE.h, valign: 'middle' },
      img_finish: { source: 'ui:icon:check-mark:B6FFBC:62E06A', at: [410, 4], w: 22, h: 22 },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_g.html = plain(`${cm.goals[this.data]?.goInfo ?? ''} (`) + progressOf(this.data) + plain(')');
    this.img_finish.visible = gd.xuanShang.isGoalFinish(this.data);
  }
}
