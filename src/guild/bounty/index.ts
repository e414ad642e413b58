import { goalRoads } from '../../core/doors';
import { feature } from '../../core/features';
import { gd } from '../../core/live';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { bossTask, demonHunt } from '../doors';
import { BossTaskView } from './BossTaskView';
import { ChuMoNewTaskView } from './ChuMoNewTaskView';

/** The bounties in a window of their own. */
export class BossTaskPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '首领', title: '首领挑战', page: 'BossTaskView' } };
}

feature({
  stage: 'gate',
  windows: { [bossTask.type]: BossTaskPop, [demonHunt.type]: ChuMoNewTaskView },
  standing: { [bossTask.type]: { layer: 'commonLayer', ofTask: true }, [demonHunt.type]: { layer: 'commonLayer', ofTask: true } },
  pages: { BossTaskView },
  tabs: { BossTaskView: { window: goalRoads.type, tab: 2, name: '悬赏', hint: () => gd.xuanShang.checkHint() } },
});
