import { entriesOf } from '../../../../config/cm';
import { splitNum, splitText } from '../../../../config/split';
import { question } from '../../../../core/Answer';
import { cm, gd } from '../../../../core/live';
import { CheckBox } from '../../../../engine/Button';
import { horizontal, tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { UseConsumptionOb } from '../../../../ui/item/UseConsumptionOb';
import { DateUtil } from '../../../../util/DateUtil';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { isReminded, leftOnShelf, type MysteriousRow, refreshRule, shelfRows, showcaseRows, timesWords, waitOf } from './mysterious';
import { BagEquipRender2, badged, NewActivitySMStoreRender, StoreRemindItemRender } from './shelfCells';

const RULES = 1371;
/** Before the mysterious shop is filled anew while it still has something of which the player wants to be reminded. */
const askToRefill = question(245);
const LINK = 0x28ef01;
const COST = { x: 250, y: 434 };

const ActivitySMStoreSkin = skin('ActivitySMStoreSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_best: { source: 'ui:inset', at: [0, 98], w: 604, h: 72 },
    txt_best: { at: [12, 104], w: 24, h: 60, text: '极品', style: 'heading', upright: true, valign: 'middle' },
    list_best: { at: [44, 104], w: 548, h: 60, scroll: 'sideways', cell: BagEquipRender2, layout: horizontal({ gap: 6 }) },
    list: {
      kind: 'list',
      at: [0, 176],
      w: 604,
      h: 242,
      scroll: 'down',
      cell: NewActivitySMStoreRender,
      layout: tile({ columns: 4, gap: 8, rowGap: 6 }),
      empty: '货架还是空的，刷新一次试试',
    },
    img_foot: { source: 'ui:inset', at: [0, 424], w: 604, h: 60 },
    grp_times: { at: [10, 430], h: 24, layout: horizontal({ gap: 12 }) },
    txt_remind: { at: [10, 456], w: 80, h: 24, valign: 'middle' },
    txt_wait: { at: [250, 458], w: 220, h: 22, style: 'dim', valign: 'middle' },
    txt_money: { at: [COST.x, COST.y], w: 220, h: 22, valign: 'middle' },
    btn_refresh: { at: [474, 432], w: 120, h: 44, look: 'main' },
    grp_remind: { at: [62, 100], w: 480, h: 318, visible: false, touch: true },
    img_remind: { in: 'grp_remind', source: 'ui:tip.0', w: 480, h: 318 },
    txt_reminders: { in: 'grp_remind', at: [16, 12], text: '提醒设置', style: 'heading' },
    btn_all: { in: 'grp_remind', at: [306, 6], w: 120, h: 36 },
    btn_closeRemind: { in: 'grp_remind', at: [436, 4], look: 'close' },
    list_remind: {
      in: 'grp_remind',
      at: [14, 48],
      w: 452,
      h: 258,
      scroll: 'down',
      cell: StoreRemindItemRender,
      layout: tile({ columns: 2, gap: 8 }),
    },
  },
});

/** A shop whose shelf is filled anew after some hours, or at once for a price. */
export class NewActivitySMStore extends withSkin(ActivityPage, ActivitySMStoreSkin) {
  protected override readonly timeLook = { ...ALWAYS, rule: 'remainder' } as const;
  protected override readonly rules = () => RULES;
  private boxes: { box: CheckBox; times: number }[] = [];

  protected override myCreated(): void {
    this.txt_remind.html = `<a href="event:remind">${Html.str('提醒设置', LINK, true)}</a>`;
    this.listen(this.txt_remind, 'link', () => this.openReminders(true));
    this.addAutoEventListener(() => this.openReminders(false), this.btn_closeRemind);
    this.addAutoEventListener(this.switchAll, this.btn_all);
    this.addAutoEventListener(this.refresh, this.btn_refresh);
    this.eachSecond(() => this.showWait());

    this.hear(gd.activity, {
      reminders: () => {
        this.showRemind();
        this.updateInfo();
      },
      hints: this.showHint,
    });
    this.hear(gd.store, { shelf: this.updateInfo });
    this.hear(gd.bag, { items: this.showWait });
    this.followBag(this.list, this.list_best);
    this.hear(gd.angler, { hints: this.showHint });
  }

  protected override ask(): void {
    ActivityModel.ins().send312(this.actMsg.id);
  }

  protected override showPage(): void {
    this.txt_money.text = `消耗     ${refreshRule(this.actMsg).money}`;
    this.list_best.data = showcaseRows(this.actMsg).flatMap(badged);
    this.initBeishuButton();
    this.showHint();
  }

  /** Boxes for buying several at once. One is ticked at most; the server hears of each change. */
  private initBeishuButton(): void {
    this.grp_times.disposeChildren();
    this.boxes = splitText(this.actMsg.param2, '&')
      .map(entry => splitNum(entry))
      .filter(([, condition]) => Logic.checkCondition(condition))
      .map(([times = 0]) => {
        const box = this.grp_times.addChild(new CheckBox({ text: timesWords(times) }));
        box.on('change', () => {
          for (const other of this.boxes) other.box.selected &&= other.box === box;
          ActivityModel.ins().send304(this.actMsg.id, times);
        });
        return { box, times };
      });
  }

  protected override updateInfo(): void {
    this.list.data = shelfRows();
    for (const { box, times } of this.boxes) box.selected = times === gd.store.sm_storeData1?.rate;
    this.showWait();
  }

  /** The wait for a free shelf, and what it costs before. */
  private showWait(): void {
    const wait = waitOf(this.actMsg);
    const { cost } = refreshRule(this.actMsg);
    const hasItem = Logic.checkCostItems(cost);
    this.btn_refresh.label = wait > 0 ? '立即刷新' : '免费刷新';
    this.txt_wait.text = wait > 0 ? `免费刷新倒计时：${DateUtil.getTimeStrHMS(wait)}` : '';
    this.txt_money.visible = wait > 0 && !hasItem;
    if (wait > 0 && hasItem) this.addUseConsumption(new UseConsumptionOb(cost), COST.x, COST.y);
    else this.addUseConsumption(null);
  }

  private showHint(): void {
    this.updateHint(this.btn_refresh, gd.angler.sm_redtab1);
  }

  /** Fills the shelf anew. Who would lose something that he wants to be reminded of is asked first. */
  private refresh(): void {
    const send = () => ActivityModel.ins().send216(this.actMsg.id);
    if (!shelfRows().some(row => isReminded(row.cfg) && leftOnShelf(row) > 0)) return send();
    askToRefill(send);
  }

  private openReminders(open: boolean): void {
    this.grp_remind.visible = open;
    if (open) this.showRemind();
  }

  private get reminders(): MysteriousRow[] {
    return entriesOf(gd.activity.remindList).flatMap(([id]) => cm.mysterious[id] ?? []);
  }

  private showRemind(): void {
    const { reminders } = this;
    this.list_remind.data = reminders;
    this.btn_all.label = reminders.every(isReminded) ? '全部取消' : '全部选中';
  }

  /** Ticks what isn't ticked, or takes all ticks away. */
  private switchAll(): void {
    const { reminders } = this;
    const isAll = reminders.every(isReminded);
    for (const row of reminders) if (isReminded(row) === isAll) ActivityModel.ins().send314(row.activityid, row.id);
  }
}
