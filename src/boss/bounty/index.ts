import { bossBounties } from '../../core/doors';
import { bountyGoals } from '../doors';
import { smallWindow } from '../hub/bossWindow';
import { pageWindow } from '../hub/pageWindow';
import { XSGoals } from './XSGoals';
import { XuanShang } from './XuanShang';

/** Bounties on bosses, and the goals that lead from one kind of boss to the next. */
export const bountyPages = { XSGoals, XuanShang };
export const bountyWindows = {
  [bossBounties.type]: pageWindow(smallWindow('XuanShangPopSkin'), { 0: { name: '', title: '悬赏', page: 'XuanShang' } }),
  [bountyGoals.type]: pageWindow(smallWindow('XSGoalPopSkin'), {
    0: { name: '讨伐', page: 'XSGoals', hint: angler => angler.isXSGoalsFinish },
  }),
};
