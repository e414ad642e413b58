import { rowsOf } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import type { ActivityGoalRow, FuliwheelRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { Reward } from '../../../../core/Reward';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Html } from '../../../../util/Html';
import { goalRecord } from '../../goalRows';
import { PAGE } from '../../head';
import { DrawPage, stageParts } from '../DrawPage';
import { linkOdds, lit, prizeCell, showGained } from '../prizes';
import { WheelSpin } from '../WheelSpin';
import { BagEquipRender40_2 } from './PrizeCell';

const ITEM_COLOR = 49;
/** Prizes of a turn, and its goals. */
const rewardNum = 8;
/** Middles of the cells around that of the wheel. */
const PLACES = [
  [0, -105],
  [110, -105],
  [110, 0],
  [110, 105],
  [0, 105],
  [-110, 105],
  [-110, 0],
  [-110, -105],
] as const;
const HALF = 25;
/** Goals stand so far apart that eight of them fill the track. */
const STEP = 75 + (510 - 75 * rewardNum) / (rewardNum - 1);
/** The bar below the goals, and the left end of its marker. */
const maskWidth = 540;
const jianTouStartX = 19;

const ActivityNewPrizeWheelSkin = skin('ActivityNewPrizeWheelSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    img_bg: { ...stageParts.img_bg, w: 336, h: 366 },
    txt_name: { ...stageParts.txt_name, at: [18, 6], h: 30 },
    txt_time: { ...stageParts.txt_time, at: [18, 34], h: 22 },
    item_grp: { at: [168, 216] },
    jian_tou: { kind: 'group', at: [168, 216], touch: false },
    img_hand: { in: 'jian_tou', source: 'ui:needle', at: [-26, -70], w: 52, h: 140 },
    txt_gl: { at: [350, 14], w: 80, h: 24, valign: 'middle' },
    checkbox: { kind: 'check', at: [440, 14], text: '跳过动画' },
    lab_found: { at: [346, 50], h: 20, text: '寻宝记录', style: 'heading' },
    img_found: { source: 'ui:inset', at: [344, 78], w: 260, h: 204 },
    scro_found: { at: [356, 86], w: 238, h: 188 },
    grp_found: { in: 'scro_found' },
    txt_desc: { in: 'grp_found', w: 234, wrap: true, pitch: 22 },
    get_num: { kind: 'label', at: [346, 318], w: 126, h: 44, valign: 'middle', stroke: 1.2 },
    btn_get: { at: [482, 318], w: 122, h: 44, look: 'main', text: '抽奖' },
    hint: { kind: 'image', source: 'h_hint', at: [593, 313], w: 12, h: 12, touch: false },
    slider_grp: { kind: 'progress', at: [32, 430], w: maskWidth, h: 12, fill: 'F4C566' },
    jiantou_grp: { at: [32, 424] },
    img_marker: { in: 'jiantou_grp', source: 'ui:lamp.on', w: 24, h: 24 },
    wheel_num: { kind: 'label', at: [572, 426], w: 32, h: 20, align: 'right', valign: 'middle' },
    target_grp: { at: [56, 376] },
  },
});

/** A wheel whose prizes come in turns, with goals for the number of draws and a list of those who won. */
export class ActivityNewPrizeWheel extends withSkin(DrawPage, ActivityNewPrizeWheelSkin) {
  protected override readonly timeLook = { days: Number.POSITIVE_INFINITY };
  private turn = 1;
  /** The server has told what was drawn. */
  private isKnown = false;
  private readonly hasget = new Set<number>();
  private readonly items = PLACES.map(([x, y]) => new BagEquipRender40_2().setPosition(x - HALF, y - HALF));
  readonly targetItems = PLACES.map((_, at) => new BagEquipRender40_2().setPosition(STEP * at, 0));
  private spin!: WheelSpin;

  protected override myCreated(): void {
    this.spin = new WheelSpin(this.jian_tou, rewardNum, [this.btn_get]);
    for (const cell of this.items) this.item_grp.addChild(cell);
    for (const cell of this.targetItems) this.target_grp.addChild(cell);
    linkOdds(this, this.txt_gl, () => this.actMsg.id);
    this.checkbox.selected = gd.activity.isAnim === true;
    this.listen(this.checkbox, 'change', selected => {
      gd.activity.isAnim = selected;
    });
    this.addAutoEventListener(() => ActivityModel.ins().send274(this.actMsg.id), this.btn_get);

    this.hear(gd.activity, {
      prizeWheel: this.drawn,
      prizeWheelLog: this.updateJiLu,
      activity: this.refresh,
      goal: this.refresh,
      goalBeside: this.setTagrtItem, // told every second of a fight: no reason to ask again
    });
    this.hear(gd.bag, { items: this.showTickets, money: this.showTickets });
  }

  private get record() {
    return gd.activity.newPrizeWheelData[this.actMsg.id];
  }
  /** The prizes of the turn, in their order. */
  private get rows(): FuliwheelRow[] {
    const rows = rowsOf(cm.fuliwheel[this.actMsg.id]).filter(row => row.turn === this.turn);
    return rows.sort((one, other) => (one.number ?? 0) - (other.number ?? 0)).slice(0, rewardNum);
  }
  /** The goals of the turn. Those of an earlier one stay until all that waits there was claimed. */
  private get goals(): ActivityGoalRow[] {
    const goals = [...(cm.activitygoals[this.actMsg.id] ?? [])].sort(
      (one, other) => one.type - other.type || (one.index ?? 0) - (other.index ?? 0),
    );
    const waits = goals.findIndex(goal => goalRecord(goal)?.rewardState === Reward.ready);
    const turn = waits < 0 ? this.turn : Math.min(this.turn, 1 + Math.floor(waits / rewardNum));
    return goals.slice(rewardNum * (turn - 1), rewardNum * turn);
  }

  protected override ask(): void {
    ActivityModel.ins().send3(this.actMsg.group);
    ActivityModel.ins().send278(this.actMsg.id);
  }

  protected override showPage(): void {
    this.takeOver();
  }

  private takeOver(): void {
    this.isKnown = this.record !== undefined;
    this.turn = this.record?.turn ?? 1;
    this.hasget.clear();
    for (const index of this.record?.turnList ?? []) this.hasget.add(index);
  }

  protected override updateInfo(): void {
    this.setItemPos();
    this.setTagrtItem();
    this.updateJiLu();
  }

  private isDrawn({ index = 0 }: FuliwheelRow): boolean {
    return this.record?.turnList.includes(index) ?? false;
  }
  private setItemPos(): void {
    const { rows } = this;
    for (const [at, cell] of this.items.entries()) {
      const row = rows[at];
      cell.data = row && prizeCell(row);
      cell.setLingQu(row && this.isDrawn(row));
    }
    this.showTickets();
  }
  private showTickets(): void {
    const tickets = gd.bag.getCount(Number(this.actMsg.param), true);
    const isOver = this.rows.every(row => this.isDrawn(row));
    this.get_num.html = Html.str(isOver ? '您已获得所有奖励' : `剩余次数：${Html.amount(tickets)}`, Html.New101);
    this.hint.visible = !isOver && tickets > 0;
  }

  private setTagrtItem(): void {
    const { goals } = this;
    let reached = 0;
    let most = 0;
    for (const [at, cell] of this.targetItems.entries()) {
      const goal = goals[at];
      const record = goal && goalRecord(goal);
      const [reward] = BoxUtil.getItemOrBox(goal?.showReward);
      cell.data = reward && { ...reward, hidebg: true };
      cell.globalCfg = goal ?? null;
      cell.rewardState = record?.rewardState ?? 0;
      cell.setSelectImag(cell.rewardState === Reward.ready);
      cell.setLingQu(cell.rewardState === Reward.taken);
      if (goal) cell.setTagrtNum(cm.goals[goal.goal]?.count ?? 0);
      if (cell.rewardState > Reward.none) reached = at + 1;
      most = Math.max(most, record?.now.toNumber() ?? 0);
    }
    this.wheel_num.text = String(most);
    this.setSliderValue(reached / rewardNum);
  }

  private setSliderValue(part: number): void {
    this.slider_grp.value = part;
    this.jiantou_grp.x = this.slider_grp.x + jianTouStartX + maskWidth * part - 20;
  }

  private updateJiLu(): void {
    const found = present(gd.activity.newPrizeWheelJiLu[this.actMsg.id]?.RecordList ?? []).reverse();
    const lines = found.map(({ name, itemId }) => {
      const item = lit(cm.item[itemId]?.[Item.name] ?? '', ITEM_COLOR);
      return `${Html.str(Html.esc(name), Html.New101)}寻到了${item}`;
    });
    this.txt_desc.html = lines.join('\n');
  }

  /** A new turn shows its prizes; else the hand turns to the prize that the page doesn't know yet. */
  private drawn(): void {
    const { record } = this;
    if (!record) return;
    if (record.turn !== this.turn || !this.isKnown) {
      this.takeOver();
      this.refresh();
      return;
    }
    const index = record.turnList.find(one => !this.hasget.has(one));
    if (index === undefined) return;
    this.hasget.add(index);
    const row = this.rows.find(one => one.index === index);
    const end = (): void => {
      this.refresh();
      const prize = row && prizeCell(row);
      if (prize) showGained([{ itemId: prize.itemId, count: prize.count || 1 }]);
    };
    if (gd.activity.isAnim) end();
    else this.spin.turnTo(((row?.number || 1) - 1) % rewardNum, end);
  }

  private refresh(): void {
    this.updateInfo();
    ActivityModel.ins().send278(this.actMsg.id);
  }
}
