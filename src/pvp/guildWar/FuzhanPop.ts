import { gd } from '../../core/live';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import type { TabCell } from '../../ui/tabs';
import { guildWarRules } from '../doors';
import { Phase } from './season';

/** The tabs of the window, as others ask for them. */
export const FuzhanRadio = { team: 1, world: 2, rule: 3, reward: 4, star: 5, gs: 6, dq: 7 } as const;
const NEED_AGE: readonly number[] = [FuzhanRadio.world, FuzhanRadio.rule, FuzhanRadio.reward];

/** The page of a stage, which makes room for the battles while they are fought. */
const stagePage = (calm: string, duel: Phase, maze: Phase): string =>
  ({ [duel]: 'FuzhanMasterPanel', [maze]: 'FuzhanMizhenPanel' })[gd.serverWar.isNowGameing()] ?? calm;

/** The guild war between servers: its stages, battles, rewards and heroes. */
export class FuzhanPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [FuzhanRadio.team]: {
      name: '小组',
      title: '小组赛',
      get page() {
        return stagePage('FuzhanGamePanel', Phase.groupDuel, Phase.groupMaze);
      },
    },
    [FuzhanRadio.world]: {
      name: '世界',
      title: '世界赛',
      get page() {
        return stagePage('FuzhanWorldPanel', Phase.worldDuel, Phase.worldMaze);
      },
    },
    [FuzhanRadio.rule]: { name: '规则', title: '争霸规则', page: 'FuzhanRulePanel' },
    [FuzhanRadio.reward]: { name: '奖励', title: '争霸奖励', page: 'FuzhanRewardPanel' },
    [FuzhanRadio.star]: { name: '名人', title: '名人堂', page: 'FuzhanStarPanel' },
    [FuzhanRadio.gs]: { name: '对决', title: '高手对决', page: 'FuzhanMasterPanel' },
    [FuzhanRadio.dq]: { name: '夺旗', title: '迷阵夺旗', page: 'FuzhanMizhenPanel' },
  };

  /** The phase whose pages are shown. */
  private phase = gd.serverWar.isNowGameing();

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(guildWarRules);
    this.hear(gd.serverWar, { seasons: this.openTabs });
    this.eachSecond(() => this.followPhase());
    ServerwarModel.ins().send20();
  }
  protected override onRadioRender(): void {
    super.onRadioRender();
    this.openTabs();
  }
  protected override firstTab(): number {
    const phase = gd.serverWar.isNowGameing();
    return phase === Phase.worldDuel || phase === Phase.worldMaze ? FuzhanRadio.world : FuzhanRadio.team;
  }

  /** A battle may begin or end while somebody reads: the call to it comes up to a second before its time. */
  private followPhase(): void {
    const phase = gd.serverWar.isNowGameing();
    if (phase === this.phase) return;
    this.phase = phase;
    const tab = this.currSelectRadioIndex;
    if (tab === FuzhanRadio.team || tab === FuzhanRadio.world) this.onRadioSelected(tab);
  }

  /** Young servers wait for their first season; the hall of fame waits for its first champion. */
  private openTabs(): void {
    const { serverWar } = gd;
    const isOldEnough = serverWar.checkCondition();
    for (const { radio } of (this.radioList?.cells ?? []) as readonly TabCell[]) {
      const tab = Number(radio.value);
      const isOpen = tab === FuzhanRadio.star ? serverWar.starList.length > 0 : isOldEnough || !NEED_AGE.includes(tab);
      radio.touchEnabled = isOpen;
      radio.filter = isOpen ? null : 'grey';
    }
  }
}
