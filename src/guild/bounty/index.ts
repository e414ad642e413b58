import { feature } from '../../core/features';
import { gd } from '../../core/live';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { BossTaskView } from './BossTaskView';
import { ChuMoNewTaskView } from './ChuMoNewTaskView';

/** The bounties in a window of their own. */
export class BossTaskPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '首领', title: '首领挑战', page: 'BossTaskView' } };
}

feature({
  stage: 'gate',
  windows: { 532: BossTaskPop, 6780: ChuMoNewTaskView },
  standing: { 532: { layer: 'commonLayer' }, 6780: { layer: 'commonLayer' } },
  pages: { BossTaskView },
  tabs: { BossTaskView: { window: 577, tab: 2, name: '悬赏', hint: () => gd.xuanShang.checkHint() } },
});
