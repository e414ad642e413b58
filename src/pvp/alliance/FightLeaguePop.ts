import { activityTimes, cm } from '../../core/live';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import { Logic } from '../../util/Logic';

const ORDER = { tab: 3, activity: 501_124 } as const;

/** The war of the two alliances: who fights, for what, who holds the castle, and the dragons. */
export class FightLeaguePop extends WidePop {
  private readonly order = cm.activitys[ORDER.activity];

  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '战盟', page: 'FightLeaguePanel' },
    1: { name: '战场', title: '卧龙山庄（测试版）', page: 'FightLeagueMapPanel' },
    2: { name: '沙城', page: 'FightLeagueSBKRewardPanel' },
    [ORDER.tab]: {
      name: '秘令',
      page: 'ActivityBaiBaoXiangZM',
      data: this.order,
      hint: angler => angler.baiBaoxiang[ORDER.activity],
    },
    4: {
      name: '卧龙',
      page: 'DivineDragonPanel',
    },
  };

  protected override myCreated(): void {
    super.myCreated();
    const { order } = this;
    if (!order || !activityTimes.checkActivityState(order) || !Logic.checkCondition(order.conditions)) this.radioName[ORDER.tab] = '';
  }
}
