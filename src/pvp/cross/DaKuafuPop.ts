import { hubPage } from '../../core/doors';
import { featured } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import { page } from '../../ui/PopCommon';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { TabCommon } from '../../ui/TabCommon';
import type { TabCell } from '../../ui/tabs';
import { Logic } from '../../util/Logic';

const HUB = 318;
const CONTEST = 1;
const FIRST_SERIES = 5;
const SERIES = ['斗神', '天神', '炎神', '武圣', '雷神5'];
/** The last series has no red dot. */
const WITH_DOT = 4;

const series = (name: string, at: number): [tab: number, tab: Tab] => {
  const hint: Tab['hint'] = angler => angler.checkOneLeishenHint(1, at + 1) || angler.checkOneLeishenHint(2, at + 1);
  return [FIRST_SERIES + at, { name, page: 'ThorEquip', data: at + 1, ...(at < WITH_DOT && { hint }) }];
};

/** What servers do together: the contests, who leads them, what they pay, and the equipment that is won there. */
export class DaKuafuPop extends TabbedPop {
  protected override readonly tabs: Record<number, Tab> = {
    [CONTEST]: { name: '争霸', page: 'KuafuPanel' },
    ...Object.fromEntries(SERIES.map(series)),
    10: { name: '排行', page: 'KuafuWzzbphb' },
    11: { name: '奖励', page: 'KuafuWzzbReward' },
    12: { name: '往届', page: 'KuafuWzzbLast' },
  };
}

const Radio = { Haidao: 0, Zhengba: 1, ZbLiBao: 2, Zxzl: 3, DaKuaqzjd: 5 } as const;
const contests: Readonly<Record<number, { name: string; page: string }>> = {
  [Radio.Haidao]: { name: '决战海岛', page: 'KuafuHonourBattlePop' },
  [Radio.Zhengba]: { name: '跨服争霸', page: 'KuafuWzzbPop' },
  [Radio.ZbLiBao]: { name: '绝战礼包', page: 'KuafuGifts' },
  [Radio.Zxzl]: { name: '群雄逐鹿', page: 'KuafuQXZLPop' },
  [Radio.DaKuaqzjd]: { name: '勇者峡谷', page: 'KuafuCaptureStrongholdPop' },
};

/** The activity with the gifts for whoever fights there. */
const GIFTS = 324_069;

/** The contests of the hub, one below the other. */
export class KuafuPanel extends TabCommon {
  private readonly gifts = cm.activitys[GIFTS];
  /** An activity has a tab of its own as long as it runs. */
  private readonly extra = Logic.getUnActivitycfg(HUB, CONTEST);

  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HUB;
    this.parentIndex = CONTEST;
    for (const [tab, { name }] of Object.entries(contests))
      if (Logic.checkOpenLevel(this.funcId, Number(tab))) this.radioName[Number(tab)] = name;
    this.radioName[Radio.ZbLiBao] &&= this.gifts?.name ?? '';
    const [tab, activity] = this.extra;
    if (tab && activity) this.radioName[tab] = activity.name ?? '';
    this._openIndex = this.radioName[Radio.Haidao] ? Radio.Haidao : Radio.Zhengba;
  }
  protected override onRadioSelected(value: number): void {
    const contest = contests[value];
    const [tab, activity] = this.extra;
    const Extra = value === tab && activity ? featured('activityPages')[activity.showType] : undefined;
    this.changePage(Extra ? new Extra() : contest ? page(contest.page) : null, this.radioName[value] || contest?.name);
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    const [extra, activity] = this.extra;
    const [, ...more] = hubPage.toldTo(this);
    if (tab === Radio.ZbLiBao) return hubPage.tell(this.gifts, ...more);
    return tab === extra && activity ? hubPage.tell(activity, ...more) : super.toPage(tab);
  }
  override updaRedHint(): void {
    for (const { radio } of (this.radioList?.cells ?? []) as readonly TabCell[])
      this.updateHint(radio, Number(radio.value) === Radio.ZbLiBao && gd.activity.zblibaoHint(), radio.width - 12);
  }
}
