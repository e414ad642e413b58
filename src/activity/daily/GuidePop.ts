import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { PopCommon, page } from '../../ui/PopCommon';
import type { UIBase } from '../../ui/UIBase';
import { ActivityDaTing } from './ActivityDaTing';
import { DailyPanel } from './DailyPanel';
import { FuliPanel, FuliRetrievePanel } from './FuliPanel';
import { FuliUnderLinePop } from './FuliUnderLinePop';
import { GuidePanel, SecondGuidePanel } from './GuidePanel';

/** The tabs of the window. */
export const GuidePopRadio = { act: 0, mj: 1, mb: 2, gg: 3, mj1: 4, zh: 5, mr: 6, yg: 9, gj: 10 } as const;
const Tab = GuidePopRadio;

interface TabRow {
  name: string;
  title?: string;
  page: () => UIBase | null;
  hint?: () => unknown;
}

const TABS: Readonly<Record<number, TabRow>> = {
  [Tab.act]: { name: '活动', page: () => new ActivityDaTing() },
  [Tab.mj]: { name: '秘籍', page: () => new GuidePanel(), hint: () => gd.lilian.checkZnHintByType2(1) },
  [Tab.gg]: { name: '公告', page: () => new FuliPanel() },
  [Tab.mj1]: { name: '秘籍', page: () => new SecondGuidePanel(), hint: () => gd.lilian.checkZnHintByType2(2) },
  [Tab.zh]: { name: '找回', page: () => new FuliRetrievePanel(), hint: () => gd.angler.retrieve },
  [Tab.mr]: { name: '每日', title: '每日任务', page: () => new DailyPanel(), hint: () => gd.lilian.checkHint() },
  [Tab.yg]: { name: '预告', page: () => page('ActiveAdvancePanel'), hint: () => gd.angler.advanceHint },
  [Tab.gj]: { name: '离线', page: () => new FuliUnderLinePop(), hint: () => gd.angler.underline },
};

/** What is on today: the calendar, guides, tasks of the day, and what was missed or earned while away. */
export class GuidePop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    for (const [tab, { name }] of Object.entries(TABS)) this.radioName[Number(tab)] = name;
    if (js_gameVars.banshu) this.radioName[Tab.mj] = '';

    this.hear(gd.lilian, { tasks: this.updaRedHint });
  }

  protected override onRadioSelected(value: number): void {
    const row = TABS[value];
    this.changePage(row?.page() ?? null, row?.title ?? row?.name ?? '');
    super.onRadioSelected(value);
  }

  /** The first guide begins with its first chapter. */
  protected override toPage(tab: number): UIData | null {
    return tab === Tab.mj ? null : super.toPage(tab);
  }

  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, TABS[Number(radio.value)]?.hint?.());
  }
}
