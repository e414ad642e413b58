import { activityPage } from '../core/doors';
import { cm, gd } from '../core/live';
import type { UIBase } from './UIBase';

/**
 * Answers whenever the goals of one activity have changed: of the page's own, unless another is named. A fight tells those of all activities
 * every second, and whoever heard them would choose and scroll anew for nothing.
 */
export function hearGoals(page: UIBase, answer: () => void, activity = () => activityPage.toldTo(page)[0]?.id): void {
  const changed = ({ activityId }: { activityId: number }) => activityId === activity() && answer.call(page);
  page.hear(gd.activity, {
    activity: ({ groupId }) => groupId === cm.activitys[activity() ?? 0]?.group && answer.call(page),
    goal: changed,
    goalBeside: changed,
  });
}
