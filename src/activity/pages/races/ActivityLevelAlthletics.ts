import type { Cell } from '../../../config/cm';
import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { splitText } from '../../../config/split';
import { activityTimes, cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import type { GoalFace } from '../../../ui/RewardRow';
import { Html } from '../../../util/Html';
import { Lang } from '../../../util/Lang';
import { Logic } from '../../../util/Logic';
import { ink } from '../../../util/logic/colours';
import { Countdown, limitedTime, namesDays } from '../Countdown';
import { goalFace, goalRecord, goalsOf, isListed } from '../goalRows';
import { ActivityGoal, goalPageParts } from '../goals/ActivityGoal';
import { GoalRender } from '../goals/GoalRender';
import { PAGE, showTitle } from '../head';

declare module '../../../config/rows' {
  interface ActivityRow {
    /** The window that helps with the goals. */
    link?: Cell;
  }
}

/** Kinds of races that differ from the others. */
const Race = { plain: 7, byDay: 67, leads: 202, untimed: 509, counted: 19_826 } as const;
/** The operator's pictures of the names of some. */
const TITLES: Readonly<Record<number, string>> = { 41: 'jj_txt_119', 113: 'jj_txt_113' };
/** Of a race by days only so many goals that aren't reached are listed. */
const MOST_OPEN = 5;

/** The goals that a race lists now. */
export function raceGoals(row: ActivityRow): ActivityGoalRow[] {
  let open = 0;
  return goalsOf(row)
    .filter(goal => isListed({ ...goal, goalsid: null }))
    .filter(goal => row.activityType !== Race.byDay || goalRecord(goal)?.rewardState || ++open <= MOST_OPEN);
}

/** What a race says of itself: some say something else on each of the first days, as "day#text|…". */
function words({ activityType, description = '' }: ActivityRow): string {
  if (activityType !== Race.byDay) return description;
  const entries = splitText(description, '|').map(entry => entry.split('#'));
  return (entries.find(([day]) => Number(day) >= gd.serv.openDay) ?? entries.at(-1))?.[1] ?? description;
}

/** The dates of a race end before the figure on the banner. */
export const datedParts = {
  ...goalPageParts,
  txt_name: { ...goalPageParts.txt_name, w: 118 },
  txt_time: { ...goalPageParts.txt_time, at: [140, 11], w: 318 },
} as const;
const raceParts = {
  ...datedParts,
  txt_desc: { ...goalPageParts.txt_desc, w: 316 },
  btn_lvup: { at: [344, 47], w: 112, h: 36, text: '提升等级', look: 'next' },
} as const;
const ActivityLevelAlthleticsSkin = skin('ActivityLevelAlthleticsSkin', { ...PAGE, parts: raceParts });

/** A race for goals that only so many players can claim. */
export class ActivityLevelAlthletics extends withSkin(ActivityGoal, ActivityLevelAlthleticsSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.list.renderer = LevelAlthleticsRender;
    this.addAutoEventListener(this.levelUp, this.btn_lvup);
  }

  /** The hub has asked for the goals when it was opened. */
  protected override ask(): void {}

  protected override showPage(): void {
    const title = TITLES[this.actMsg.activityType ?? 0];
    if (title) showTitle(this, title);
    this.txt_desc.html = words(this.actMsg);
    this.btn_lvup.visible = Boolean(this.actMsg.link);
    if (this.actMsg.activityType === Race.untimed) gd.activity.see(this.actMsg.id);
  }

  protected override showTime(): void {
    const time = limitedTime(this.actMsg);
    const kind = this.actMsg.activityType;
    if (!time || kind === Race.untimed || kind === Race.plain) this.txt_time.text = '';
    else if (kind === Race.counted || !namesDays(time)) new Countdown(this, this.txt_time, this.actMsg).start(time);
    else this.txt_time.text = `活动时间：${time.timelimit}`;
  }

  protected override goals(): ActivityGoalRow[] {
    return raceGoals(this.actMsg);
  }

  /** Opens what helps with the goals; races by days name several links, each with its activity. */
  private levelUp(): void {
    const { activityType, link } = this.actMsg;
    if (activityType !== Race.byDay) return Logic.checkLinkOpen(link);
    const open = splitText(link, '|').find(one => {
      const row = cm.activitys[one.split('#')[2] ?? ''];
      return row && activityTimes.checkActivityState(row);
    });
    if (open) Logic.checkLinkOpen(open);
  }
}

/** A goal of a race: in place of the progress it tells how many places are left. */
export class LevelAlthleticsRender extends GoalRender {
  protected override createChildren(): void {
    super.createChildren();
    this.bar_jindu.visible = false;
    this.txt_jindu.setPosition(16, 43);
    this.txt_jindu.width = 176;
  }

  /** The words differ by career. */
  protected override goalText({ goalShow, showcondition }: ActivityGoalRow, { activityType }: ActivityRow): string {
    const texts = splitText(goalShow, '|');
    const forAll = activityType === Race.plain && Boolean(showcondition) && !String(showcondition).split('&')[1];
    return (!forAll && texts[gd.player.career - 1]) || (texts[0] ?? '');
  }

  protected override faceOf(goal: ActivityGoalRow, activity: ActivityRow): GoalFace {
    const face = goalFace(goal, activity);
    return face.status === 0 && activity.activityType === Race.leads && goalRecord(goal) ? { status: 99, button: '前 往' } : face;
  }

  protected override showProgress(goal: ActivityGoalRow): void {
    const record = goalRecord(goal);
    if (!goal.count || !record) return void (this.txt_jindu.text = Lang.get('不限名额'));
    const left = Math.max(0, record.leftCount);
    this.txt_jindu.html = `剩余名额 : ${Html.str(left, left > 0 ? ink.plain : ink.bad)}`;
  }
}
