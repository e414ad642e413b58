import { activityPage, hubPage } from '../../core/doors';
import { featured } from '../../core/features';
import { activityTimes, cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import type { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { smallWindow } from '../hub/bossWindow';

const ShenJianTiaoZhanRadio = { ShenJian: 0, SJSC: 1, YGRW: 3, GXRW: 4, BBX: 5 } as const;
const Tab = ShenJianTiaoZhanRadio;
const EXCLUSIVE = 1;
const BOXES = 500424;

/** Activities with a page of their own, by their tab. */
const TASKS: Readonly<Record<number, readonly [activity: number, page: string]>> = {
  [Tab.YGRW]: [601001, 'ActivityYuanGuTask'],
  [Tab.GXRW]: [601002, 'ActivityGuiXuTask'],
};

const runs = (activity: number): boolean => {
  const row = cm.activitys[activity];
  return !!row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions);
};
/** Whether an activity runs and has a goal that wasn't claimed. */
const hasGoals = (activity: number): boolean =>
  runs(activity) &&
  Object.values(cm.activitygoals[activity] ?? {}).some(
    row => row && (gd.activity.getActivityBean(activity, row.goal, row.type)?.rewardState ?? 0) < Reward.taken,
  );
const pageOfBoxes = () => featured('activityPages')[cm.activitys[BOXES]?.showType ?? 0] as (new () => UIBase) | undefined;

/** The realms of the dragon that sleeps, the player's own ones, and the activities about them. */
export class ShenJianTiaoZhanPop extends withSkin(PopCommon, smallWindow('ShenJianTiaoZhanPopSkin')) {
  protected override myCreated(): void {
    super.myCreated();
    const task = (tab: number, name: string): string => (TASKS[tab]![1] in featured('pages') && hasGoals(TASKS[tab]![0]) ? name : '');
    this.radioName = ['龙眠', '专属', '', task(Tab.YGRW, '远古'), task(Tab.GXRW, '归墟'), runs(BOXES) && pageOfBoxes() ? '百宝' : ''];
    this.radioLongName = ['龙眠之地'];
  }
  protected override onRadioSelected(value: number): void {
    const Boxes = value === Tab.BBX ? pageOfBoxes() : undefined;
    const name = value === Tab.SJSC ? 'PersonalFuBenPop' : (TASKS[value]?.[1] ?? 'ShenJianPanel');
    this.changePage(Boxes ? new Boxes() : page(name), this.radioLongName[value] ?? this.radioName[value]);
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    if (tab === Tab.SJSC) return hubPage.tell(undefined, 0, 0, 0, EXCLUSIVE);
    return tab === Tab.BBX ? activityPage.tell(cm.activitys[BOXES]) : super.toPage(tab);
  }
  protected override showBtnHint(radio: RadioButton): void {
    const { angler } = gd;
    const value = Number(radio.value);
    const [activity = 0] = TASKS[value] ?? [];
    const isLit: Readonly<Record<number, () => unknown>> = {
      [Tab.ShenJian]: () => angler.isShenJian || angler.sealValueHint,
      [Tab.SJSC]: () => angler.isSJZS || angler.zhuanShuMiJingHint(EXCLUSIVE),
      [Tab.BBX]: () => angler.newActivityPopRedObj[BOXES] || angler.baiBaoxiangHint[BOXES] === 1,
    };
    this.updateHint(radio, activity ? angler.activity_groups[cm.activitys[activity]?.group ?? 0]?.[activity] === 1 : isLit[value]?.());
  }
}
