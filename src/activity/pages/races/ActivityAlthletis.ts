import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { gd } from '../../../core/live';
import { DAY } from '../../../core/time';
import { skin, withSkin } from '../../../engine/skin';
import type { In } from '../../../net/records';
import { Countdown, limitedTime, namesDays } from '../Countdown';
import { ActivityGoal } from '../goals/ActivityGoal';
import { GoalRender } from '../goals/GoalRender';
import { PAGE } from '../head';
import { datedParts, raceGoals } from './ActivityLevelAlthletics';

/** A competition: its list waits for the server, and lights the goal that has just changed. */
export class ActivityAlthletis extends withSkin(ActivityGoal, skin('ActivityAlthleticsSkin', { ...PAGE, parts: datedParts })) {
  /** The goal that changed last. */
  private changed = 0;
  private arrived = false;

  protected override myCreated(): void {
    // Known before the base fills the list.
    this.hear(gd.activity, { activity: () => (this.arrived = true), goal: (data: In<4002>) => (this.changed = data.goal) });
    super.myCreated();
    this.list.renderer = AlthleticsRender;
  }

  protected override showTime(): void {
    const time = limitedTime(this.actMsg);
    if (time && (time.timedis < DAY || !namesDays(time))) new Countdown(this, this.txt_time, this.actMsg).start(time);
    else this.txt_time.text = time ? `活动时间：${time.timelimit}` : '';
  }

  override updateInfo(): void {
    if (!this.arrived) return;
    this.list.data = this.goals().map(config => ({ config, msg: this.actMsg, lit: config.goal === this.changed }));
  }

  protected override goals(): ActivityGoalRow[] {
    return raceGoals(this.actMsg);
  }
}

class AlthleticsRender extends GoalRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.setEff(Boolean((this.data as { lit?: boolean; msg: ActivityRow } | undefined)?.lit));
  }

  /** Only the goal that has just changed is lit; a waiting reward is told by its button. */
  setEff(on: boolean): void {
    this.shining = on;
  }
}
