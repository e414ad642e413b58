import { Item } from '../../config/item';
import { lists, numbers, setting } from '../../config/setting';
import { runningActivities } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { DAY_MS, MINUTE } from '../../core/time';
import type { Button } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { HudPage, line, page, seconds, small } from '../../ui/HudPage';
import { iconOf } from '../../ui/item/itemTip';
import { met } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { betCoin, callsSince, daySecond, daysToRace, finalEnd, STAGES, waitingStage } from './raceDay';
import { bySize } from './raceSize';

const H5dfdjReadyCtrlSkin = skin('H5dfdjReadyCtrlSkin', {
  ...page,
  parts: {
    img_title: { w: 130, h: 30 },
    txt_time: { ...line, wrap: false },
    txt_rank: line,
    txt_record: line,
    img_coin: { w: 24, h: 24 },
    txt_coins: { ...line, w: 158, wrap: false },
    cap_wait: { ...line, text: '候战奖励' },
    txt_wait: { ...line, w: 96, h: 34, valign: 'middle' },
    btn_box: { ...small, text: '领取', w: 84 },
  },
  rows: `img_title
         txt_time
         txt_rank
         txt_record
         img_coin txt_coins
         cap_wait
         txt_wait ~ btn_box`,
});

/** What waiting for a match of the peak race pays: seconds, and what the zone needs; the second row holds in the two-zone race. */
const waitingTiers = bySize(setting(136050, lists('&', numbers())), setting(136067, lists('&', numbers())));

/** What waiting pays next: how long it takes, and whether everything was taken. */
function nextTier(): { seconds: number; isAll: boolean } {
  const tiers = waitingTiers().map(([seconds = 0]) => seconds);
  const taken = gd.peakRace.peakTimeReward;
  return { seconds: tiers.find(seconds => !taken.includes(seconds)) ?? tiers.at(-1) ?? 0, isAll: taken.length >= tiers.length };
}

/** Where fighters wait: how long until the next match, how far they have come, and what the waiting pays. */
export class H5dfdjReadyCtrl extends withSkin(HudPage, H5dfdjReadyCtrlSkin) {
  private readonly since = seconds();
  private lastSecond = daySecond();

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.claim(), this.btn_box);
    this.every(1000, () => this.tick());

    this.hear(gd.peakRace, { progress: this.updateView });
  }
  override refr(): void {
    PeakRaceModel.ins().send1(gd.peakRace.myGroup);
    this.updateView();
  }

  private tick(): void {
    if (callsSince(this.lastSecond)) gd.peakRace.openKuafuReadyAlert();
    this.lastSecond = daySecond();
    this.updateView();
  }

  private updateView(): void {
    const { peakTimeRewardPress: progress, groupNames, stageNames } = gd.peakRace;
    const { stage, leftTime } = waitingStage();
    this.img_title.caption = stageNames[stage] ?? '';
    this.img_title.source = `cd_img_${stage}`;
    this.txt_time.text = stage === STAGES && !leftTime ? nextRace() : `下场开始倒计时:${DateUtil.getTimeStrHMS(leftTime)}`;
    const { group = 1, curWinCount = 0, totalWinCount = 0, totalLoseCount = 0 } = progress ?? {};
    this.txt_rank.text = `我的成绩：${group > 0 ? `${groupNames[group - 1]}${stageNames[curWinCount]}` : '未晋级'}`;
    this.txt_record.text = `我的战绩：${totalWinCount}胜${totalLoseCount}负`;
    this.showCoins();
    this.updatePress();
  }
  private showCoins(): void {
    const row = cm.item[betCoin()];
    this.img_coin.source = row ? iconOf(row) : null;
    this.txt_coins.text = `当前${row?.[Item.name] ?? ''}数量：${Html.numToWan(gd.bag.getCount(betCoin(), true))}`;
  }

  private get waited(): number {
    return seconds() - (gd.peakRace.waitsSince ?? this.since);
  }
  private get canClaim(): boolean {
    const { seconds, isAll } = nextTier();
    return !isAll && seconds > 0 && this.waited >= seconds;
  }
  private updatePress(): void {
    const { canClaim } = this;
    const minutes = met(Math.floor(this.waited / MINUTE), canClaim);
    this.txt_wait.html = `${minutes}/${Math.floor(nextTier().seconds / MINUTE)}分钟`;
    this.btn_box.setLook(canClaim ? 'main' : 'quiet');
    this.updateHint(this.btn_box, canClaim, this.btn_box.width - 10);
  }
  private claim(): void {
    if (nextTier().isAll) ncm.err('奖励已达上限！');
    else if (this.canClaim) PeakRaceModel.ins().send10();
  }
}

/** When the next race will be, once the final is over. */
function nextRace(): string {
  const date = DateUtil.ofZone(DateUtil.serverNow() + daysToRace(finalEnd()) * DAY_MS);
  return `${date.getUTCMonth() + 1}月${date.getUTCDate()}日20:00新一轮比武决赛`;
}

const H5dfdjStartCtrlSkin = skin('H5dfdjStartCtrlSkin', {
  ...page,
  parts: {
    cap_start: { ...line, text: '即将开战' },
    txt_start: { ...line, size: 36, font: 'title', color: '#F4C566' },
    cap_time: { ...line, text: '本局倒计时' },
    txt_time: { ...line, size: 20, font: 'title', color: '#FFF0C4' },
    btn_exit: { ...small, text: '退出' },
  },
  rows: `cap_start
         txt_start
         cap_time
         txt_time
         ~ btn_exit`,
});
const MATCH_MAPS = [12019, 12021];
const Seconds = { match: 60, start: 10 } as const;

/** In a match of the race: the seconds until it starts, and until it ends. */
export class H5dfdjStartCtrl extends withSkin(HudPage, H5dfdjStartCtrlSkin) {
  /** In seconds of server time. */
  private readonly since = DateUtil.serverNow() / 1000;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => MATCH_MAPS.includes(gd.map.curMapId) && PlayModel.ins().send24(), this.btn_exit);
    this.every(1000, () => this.refr());
    this.letSwitch(false);
  }

  override refr(): void {
    const toStart = DateUtil.leftServerTime(this.since + Seconds.start);
    const toEnd = DateUtil.leftServerTime(this.since + Seconds.match);
    this.txt_start.text = toStart;
    this.cap_start.visible = this.txt_start.visible = toStart >= 0;
    this.cap_time.visible = toEnd > 0;
    this.txt_time.text = toEnd > 0 ? DateUtil.getTimeStrHMS(toEnd) : '今日比赛已结束';
  }

  /** During a match the left panel shows nothing else. */
  private letSwitch(on: boolean): void {
    const host = runningActivities.window as { btn_toggle?: Button } | undefined;
    if (host?.btn_toggle) host.btn_toggle.touchEnabled = on;
  }
  override dispose(): void {
    this.letSwitch(true);
    super.dispose();
  }
}
