import type { ActivityRow } from '../../../../config/rows';
import { boxOrItems, setting, text } from '../../../../config/setting';
import { splitNum } from '../../../../config/split';
import { gd } from '../../../../core/live';
import { DAY } from '../../../../core/time';
import { vertical } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { plain } from '../../../../ui/words';
import { ink } from '../../../../util/logic/colours';
import { namingRanks, namingWindow } from '../../../doors';
import '../../../../ui/figures/PersonFigure';
import { type GoalFace, type RewardItem, RewardRow } from '../../../../ui/RewardRow';
import { BoxUtil } from '../../../../util/BoxUtil';
import { DateUtil } from '../../../../util/DateUtil';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ActivityTimeUtil } from '../../../ActivityTimeUtil';
import { ActivityPage } from '../../ActivityPage';
import { Countdown } from '../../Countdown';
import { headParts, PAGE } from '../../head';

/** The rules of the page on which players pay to name the zone and that ends on a day of the month (`showType` 19). */
const monthRules = setting(210012, text);
/** The rules of the one that ends on a day of the zone (`showType` 18). */
const zoneRules = setting(210011, text);
const told = (caption: string, value: string | number) => plain(caption) + Html.str(Html.esc(String(value)), ink.good);

/** How the last day of a page is read: a day of the month, or a day of the zone. */
type Calendar = 'month' | 'zone';

/** When the page ends, in seconds; undefined once its last day has passed. */
export function endOf(calendar: Calendar, lastDay: number, { startTime = 0 }: ActivityRow): number | undefined {
  const { curZeroTime, openDay } = gd.serv;
  if (calendar === 'zone') return openDay > lastDay ? undefined : ActivityTimeUtil.getTimeByTypeDay(startTime, lastDay).endtime;
  const today = DateUtil.ofZone().getUTCDate();
  return today > lastDay ? undefined : curZeroTime / 1000 + DAY * (lastDay - today + 1);
}

/** A sum of payments, and the box that it brings. */
interface Sum {
  needed: number;
  box: number;
}

const namingParts = {
  ...headParts,
  img_stage: { source: 'ui:stage.gate:paint-brush', at: [0, 100], w: 190, h: 172, touch: false },
  img_plate: { source: 'ui:inset', at: [198, 100], w: 406, h: 172 },
  txt_server: { at: [214, 108], w: 374, h: 38, size: 25, font: 'title', valign: 'middle' },
  txt_role: { at: [214, 148], w: 374, h: 26, size: 17, valign: 'middle' },
  txt_reset: { at: [214, 176], w: 374, h: 24, valign: 'middle' },
  img_pm: { kind: 'button', look: 'next', text: '充值排行', at: [214, 216], w: 130, h: 42 },
  btn_gm: { look: 'main', text: '我来冠名', at: [446, 216], w: 142, h: 42 },
  txt_day: { at: [16, 280], w: 270, h: 24, valign: 'middle' },
  txt_num: { at: [318, 280], w: 270, h: 24, align: 'right', valign: 'middle' },
  list_sums: { at: [0, 310], cell: RewardRow, layout: vertical({ gap: 8 }) },
} as const satisfies Record<string, Part>;

/** One player may name the zone; payments bring two boxes. */
export class ActivityZaraGuanming extends withSkin(ActivityPage, skin('ActivityZaraGuanmingSkin', { ...PAGE, parts: namingParts })) {
  protected readonly words = monthRules;
  protected readonly totalCaption: string = '累计充值：';
  private over = false;
  /** Sums whose claim is on its way. */
  private readonly asked = new Set<number>();

  /** None: the page has no end. */
  protected get calendar(): Calendar | undefined {
    return 'month';
  }
  protected get lastDay(): number {
    return splitNum(this.actMsg.param)[4] ?? 0;
  }
  protected get sums(): Sum[] {
    const [box = 0, needed = 0, box2 = 0, needed2 = 0] = splitNum(this.actMsg.param);
    return [
      { needed, box },
      { needed: needed2, box: box2 },
    ];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => namingWindow.toggle(), this.btn_gm);
    this.addAutoEventListener(() => namingRanks.toggle(), this.img_pm);

    this.hear(gd.activity, {
      naming: () => {
        this.asked.clear();
        this.updateInfo();
      },
      namingMoney: () => {
        this.asked.clear();
        this.showMoney();
      },
    });
    this.hear(gd.recharge, { payments: () => ActivityModel.ins().send165() });
  }

  protected override ask(): void {
    ActivityModel.ins().send167();
    ActivityModel.ins().send165();
  }

  protected override showPage(): void {
    this.txt_desc.html = this.words();
  }

  protected override showTime(): void {
    const { calendar } = this;
    if (!calendar) return void (this.txt_time.text = '');
    const end = endOf(calendar, this.lastDay, this.actMsg);
    if (end === undefined) return this.endPage();
    const look = { caption: '活动截止时间：', color: ink.good, ended: () => this.endPage() } as const;
    new Countdown(this, this.txt_time, this.actMsg, look).countTo(end);
  }

  private endPage(): void {
    this.over = true;
    this.txt_time.html = Html.str('活动已截止', ink.plain);
    this.showMoney();
  }

  protected override updateInfo(): void {
    this.showNaming();
    this.showMoney();
  }

  private get mayName(): boolean {
    const { zaraGuanmingInfo: naming } = gd.activity;
    return naming?.statue === 0 && String(naming.rid) === String(gd.player.uid);
  }

  private showNaming(): void {
    const { serverName, roleName, resetTime } = gd.activity.zaraGuanmingInfo ?? {};
    this.txt_server.html = told('本服务器冠名:', serverName || '暂无');
    this.txt_role.html = told('冠名玩家:', roleName || '暂无');
    const reset = DateUtil.ofZone((resetTime ?? 0) * 1000);
    const words = `${reset.getUTCFullYear()}年${reset.getUTCMonth() + 1}月${reset.getUTCDate()}日0时0分冠名重置`;
    this.txt_reset.html = resetTime ? Html.str(words, ink.good) : '';
    this.btn_gm.visible = this.mayName;
    this.updateHint(this.btn_gm, this.mayName);
  }

  private showMoney(): void {
    const { zaraGuanmingMoneyInfo: money, zaraGuanmingInfo: naming } = gd.activity;
    this.txt_num.visible = !this.over;
    if (!money || !naming) return;
    this.txt_day.html = told('今日充值：', money.dailyRecharge);
    this.txt_num.html = told(this.totalCaption, money.totalRecharge);
    this.list_sums.data = this.sums.map(sum => this.sumItem(sum, money.totalRecharge));
  }

  private sumItem({ needed, box }: Sum, paid: number): RewardItem {
    const face = this.faceOf(needed, paid);
    const claim = () => {
      this.asked.add(needed);
      ActivityModel.ins().send160(this.actMsg.id, needed);
      this.showMoney();
    };
    return {
      ...face,
      text: this.sumWords(needed),
      progress: [paid, needed],
      rewards: BoxUtil.getBoxList(box),
      tap: face.status === 1 ? claim : Logic.openPay,
    };
  }

  private faceOf(needed: number, paid: number): GoalFace {
    if (gd.activity.zaraGuanmRewards?.[needed]) return { status: 2 };
    if (paid >= needed) return { status: this.asked.has(needed) ? 4 : 1, button: '免费领取' };
    return this.over ? { status: 4, button: '已结束' } : { status: 99, button: '前往充值' };
  }

  protected sumWords(needed: number): string {
    return `累计充值${needed}元`;
  }
}

/** The same for a number of days after the zone opened, without a ranking. */
export class ActivityZaraGuanmingOld extends withSkin(
  ActivityZaraGuanming,
  skin('ActivityZaraGuanmingOldSkin', { ...PAGE, parts: namingParts }),
) {
  protected override readonly words = zoneRules;

  protected override get calendar(): Calendar {
    return 'zone';
  }

  protected override showPage(): void {
    super.showPage();
    this.img_pm.visible = false;
  }
}

/** What who names the zone gets besides (`showType` 35031): the page shows the first item. */
const showcase = setting(210023, boxOrItems);
const CALENDARS: Record<number, Calendar> = { 1: 'zone', 2: 'month' };

/** The one box leaves room for a larger figure. */
const LOWER = 86;

const ActivityZaraGuanmingOld2Skin = skin('ActivityZaraGuanmingOld2Skin', {
  ...PAGE,
  parts: {
    ...namingParts,
    person: { kind: 'person', at: [0, 100], w: 190, h: 172 + LOWER },
    img_plate: { ...namingParts.img_plate, h: 172 + LOWER },
    img_pm: { ...namingParts.img_pm, at: [214, 216 + LOWER] },
    btn_gm: { ...namingParts.btn_gm, at: [446, 216 + LOWER] },
    txt_day: { ...namingParts.txt_day, at: [16, 280 + LOWER] },
    txt_num: { ...namingParts.txt_num, at: [318, 280 + LOWER] },
    list_sums: { ...namingParts.list_sums, at: [0, 310 + LOWER] },
    role_null: { kind: 'label', at: [0, 232 + LOWER], w: 190, h: 28, text: '虚位以待', align: 'center', valign: 'middle', stroke: 1.4 },
    grp_item: { at: [528, 112], w: 60, h: 60 },
    item: { kind: 'item', in: 'grp_item' },
  },
});

/** The same with one box, something to win, and the figure of who named the zone. */
export class ActivityZaraGuanmingOld2 extends withSkin(ActivityZaraGuanming, ActivityZaraGuanmingOld2Skin) {
  protected override readonly callsOnce = true;
  protected override readonly totalCaption = '当前真充：';

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { namingLook: this.showHolder });
  }

  protected override get calendar(): Calendar | undefined {
    return CALENDARS[Number(this.actMsg.param3)];
  }
  protected override get lastDay(): number {
    return splitNum(this.actMsg.param)[2] ?? 0;
  }
  protected override get sums(): Sum[] {
    return super.sums.slice(0, 1);
  }

  protected override sumWords(needed: number): string {
    return `真充${needed}元可领`;
  }

  protected override ask(): void {
    super.ask();
    ActivityModel.ins().send168();
  }

  protected override showPage(): void {
    super.showPage();
    this.txt_desc.html = this.actMsg.description;
    this.item.data = BoxUtil.getBoxList(showcase())[0];
  }

  private showHolder(): void {
    const { info } = gd.activity.zaraGuanmingRoleInfo ?? {};
    this.role_null.visible = !info;
    this.person.show(info ?? undefined);
  }
}
