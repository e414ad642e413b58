import { gd } from '../../core/live';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import { activityRed } from './taskGroups';

const BigWorldPopSubUI = { jump: 0, task: 1, junxian: 2 } as const;
/** The treasure chest of the world, and the reward activities of the reputation page. */
const CHEST = 500424;
const REWARDS = [901007, 901008, 501125];

/** What lies beyond the own server: the way there, reputation and the ranks that it brings. */
export class BigWorldPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [BigWorldPopSubUI.jump]: {
      name: '世界',
      page: 'KuaFuJumpTip3',
      hint: angler => gd.arpgInst.dreamlandTime > 0 || angler.zhuanShuMiJingHint(1) || angler.baiBaoxiang[CHEST],
    },
    [BigWorldPopSubUI.task]: {
      name: '声望',
      page: 'DailyTaskPanel',
      hint: () => REWARDS.some(activityRed),
    },
    [BigWorldPopSubUI.junxian]: { name: '军衔', page: 'JunXianRankPanel' },
  };
}
