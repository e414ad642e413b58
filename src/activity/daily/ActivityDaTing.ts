import { type Cell, rowsOf } from '../../config/cm';
import type { DailyActivityRow, GameactiveRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { RadioGroup } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { isPlanned } from '../../hud/activity/calendar';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { PAGE } from '../pages/head';

declare module '../../config/rows' {
  interface GameactiveRow {
    id: number;
    sort: number;
    name: string;
    time?: string;
    info1?: string;
    icon?: string | number;
    level?: number;
    items?: Cell;
  }
}

/** Activities of this kind are listed once their condition is met. */
const GATED = 803;
const HIDDEN = [14, 15, 16, 17, 19, 20];
const OVER = 2;
/** The kind of resource of the activities' icons. */
const ICONS = 33;

interface Entry {
  cfg: GameactiveRow;
  day: number;
}
const timesOf = ({ activityid }: GameactiveRow): DailyActivityRow | undefined => cm.dailyActivityTime[activityid ?? 0];

/** What the calendar lists for a weekday of this week; what is over today comes last. */
export function calendarOf(weekday: number): Entry[] {
  const ahead = weekday - gd.serv.curWeekDay;
  const isListed = (cfg: GameactiveRow): boolean => {
    const row = timesOf(cfg);
    if (!row || HIDDEN.includes(cfg.id) || !isPlanned(row, ahead)) return false;
    return row.activityType !== GATED || Logic.checkCondition(row.condition);
  };
  const isOver = ({ activityid }: GameactiveRow): boolean => ahead === 0 && DateUtil.checkDailyState(activityid ?? 0) === OVER;
  const rows = rowsOf(cm.gameactive)
    .filter(isListed)
    .sort((one, other) => one.sort - other.sort);
  return [...rows.filter(row => !isOver(row)), ...rows.filter(isOver)].map(cfg => ({ cfg, day: weekday }));
}

const ActivityRiLiRenderSkin = skin('ActivityRiLiRenderSkin', {
  frame: 'row',
  w: 604,
  h: 92,
  parts: {
    img_icon: { at: [14, 16], w: 60, h: 60 },
    txt_name: { at: [88, 10], w: 150, h: 24, style: 'strong', valign: 'middle' },
    txt_time: { at: [88, 36], w: 176, h: 20, size: 13, valign: 'middle' },
    txt_level: { at: [88, 60], w: 176, h: 20, size: 13, valign: 'middle' },
    txt_info: { at: [244, 12], w: 230, h: 22, size: 13, color: '#9AA7A3', valign: 'middle' },
    list_item: { at: [272, 36], cell: BagEquipRender50_2, layout: horizontal({ gap: 5 }) },
    btn_go: { at: [490, 26], w: 100, h: 40, text: '前往', look: 'main' },
    txt_state: { at: [490, 26], w: 100, h: 40, text: '未开启', align: 'center', valign: 'middle', color: '#9AA7A3' },
    img_closed: { source: 'ui:seal', at: [498, 26], w: 84, h: 40, text: '已结束', touch: false },
  },
});

/** An activity of the calendar; while it runs it can be joined from here. */
class ActivityRiLiRender extends withSkin(ItemRenderer<Entry>, ActivityRiLiRenderSkin) {
  private timer = 0;

  protected override createChildren(): void {
    this.btn_go.on('tap', () => this.data && Logic.checkLinkOpen2(timesOf(this.data.cfg)?.link));
  }

  protected override dataChanged(): void {
    const { name, time = '', info1, icon, level, items } = this.data.cfg;
    this.img_icon.source = icon ? ResUrl.url(icon, ICONS) : name;
    this.txt_name.text = name;
    this.txt_time.text = `开启时间：${time}`;
    this.txt_info.html = info1;
    this.txt_level.html = `开启条件：${Html.str(`${level || 1}级`, ink.good)}`;
    this.list_item.data = BoxUtil.getItemOrBox(items);
    this.toInitBase();
  }

  /** Shows whether the activity is to come, runs or is over. */
  toInitBase(): void {
    clock.cancel(this.timer);
    this.show('coming');
    if (!this.data) return;
    const { day, cfg } = this.data;
    const { curWeekDay } = gd.serv;
    if (day < curWeekDay) this.show('over');
    const row = timesOf(cfg);
    if (day !== curWeekDay || !row || DateUtil.getActivityOpenDay(row) !== 0) return;
    const untilStart = DateUtil.getActivityForeshow(row, 0);
    if (DateUtil.getActivityForeshow(row, 1) < 0) this.show('over');
    else if (untilStart <= 0) this.show('running');
    else this.timer = this.after(untilStart * 1000, () => this.show('running'));
  }

  private show(state: 'coming' | 'running' | 'over'): void {
    this.txt_state.visible = state === 'coming';
    this.btn_go.visible = state === 'running';
    this.img_closed.visible = state === 'over';
    this.shining = state === 'running';
    this.txt_name.alpha = state === 'over' ? 0.6 : 1;
  }
}

const weekday = (day: number, name: string) =>
  ({ kind: 'radio', look: 'row', at: [(day - 1) * 87, 0], w: 82, h: 42, text: `周${name}`, value: day }) as const;
const ActivityRiLiSkin = skin('ActivityRiLiSkin', {
  ...PAGE,
  parts: {
    radio_1: weekday(1, '一'),
    radio_2: weekday(2, '二'),
    radio_3: weekday(3, '三'),
    radio_4: weekday(4, '四'),
    radio_5: weekday(5, '五'),
    radio_6: weekday(6, '六'),
    radio_7: weekday(7, '日'),
    scro_list: { at: [0, 52], w: 604, h: 432 },
    list_rows: { in: 'scro_list', cell: ActivityRiLiRender, layout: vertical({ gap: 6 }), empty: '这一天没有活动' },
  },
});

/** The activities of the week, day by day. */
export class ActivityDaTing extends withSkin(UIBase, ActivityRiLiSkin) {
  radioSelect = 1;
  private readonly days = new RadioGroup();

  protected override myCreated(): void {
    const buttons = [this.radio_1, this.radio_2, this.radio_3, this.radio_4, this.radio_5, this.radio_6, this.radio_7];
    for (const button of buttons) button.group = this.days;
    this.listen(this.days, 'change', chosen => this.choose(Number(chosen.value)));
  }

  override refr(): void {
    this.choose(gd.serv.curWeekDay);
  }

  private choose(day: number): void {
    this.radioSelect = day;
    this.days.selectedValue = day;
    this.showList();
  }

  showList(): void {
    const entries = calendarOf(this.radioSelect);
    this.list_rows.data = entries;
    this.scro_list.scrollV = 0;
  }
}
