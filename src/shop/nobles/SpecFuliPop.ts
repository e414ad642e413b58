import { activityPage } from '../../core/doors';
import { featured } from '../../core/features';
import { activityTimes, cm, gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { FittedPop } from '../../ui/FittedPop';
import { page } from '../../ui/PopCommon';
import type { Tab } from '../../ui/TabbedPop';
import { TabCommon } from '../../ui/TabCommon';
import { Logic } from '../../util/Logic';

const WINDOW = 513;
/** Rewards for what was paid, with their own activity. */
const GOALS = 607_001;
const PAYMENTS = 16;
const Sub = { goals: 0, signIn: 1 } as const;

const signIn = (): boolean => Number(gd.angler.fuli_qiandao) === 1;

const WideSkin = skin('TWFuliTabSkin', { w: 776, h: 484, parts: { group_page: { at: [172, 0], w: 604, h: 484 } } });

/** The sign-in, and the goals of payments while they run. */
export class TWFuliTab extends withSkin(TabCommon, WideSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.parentType = WINDOW;
    const row = cm.activitys[GOALS];
    if (row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions)) this.radioName[Sub.goals] = '专属累充';
    this.radioName[Sub.signIn] = '签到';
  }
  protected override onRadioSelected(value: number): void {
    const row = cm.activitys[GOALS];
    const Goals = featured('activityPages')[row?.showType ?? 0];
    this.changePage(value === Sub.signIn ? page('FuliPopSignin') : Goals ? new Goals() : null);
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    return tab === Sub.goals ? activityPage.tell(cm.activitys[GOALS]) : super.toPage(tab);
  }
  override updaRedHint(): void {
    for (const cell of this.radioList?.cells ?? []) {
      const { radio } = cell as unknown as { radio: RadioButton };
      this.updateHint(radio, radio.value === Sub.goals ? gd.activity.checkSpecChargeReward(GOALS) : signIn());
    }
  }
}

/** Offers and rewards for payments on some platforms. */
export class SpecFuliPop extends FittedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: gd.recharge.specNames[0]!, page: 'RechargePop', data: PAYMENTS },
    1: { name: gd.recharge.specNames[1]!, page: 'TWFuliTab', hint: () => signIn() || gd.activity.checkSpecChargeReward(GOALS) },
  };
}
