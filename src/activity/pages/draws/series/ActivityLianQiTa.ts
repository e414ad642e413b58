import { type Cell, rowsOf } from '../../../../config/cm';
import { splitCosts } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { ItemRenderer } from '../../../../engine/List';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { In } from '../../../../net/records';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { costLine } from '../../../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { BoxUtil } from '../../../../util/BoxUtil';
import { refiningReward } from '../../../doors';
import { enough } from '../../enough';
import { PAGE } from '../../head';
import { DrawPage, foot, stageParts } from '../DrawPage';

/** A step of the tower: what it pays, and from how many points on. */
interface TowerRow {
  id: number;
  line: number;
  rewards?: Cell;
  activitys: number;
  /** Of the first row: what one refinement costs, and words about the tower. */
  cost?: Cell;
  txt?: string;
}
declare module '../../../../config/cm' {
  interface Cm {
    lianqi: Table<Table<Table<TowerRow>>>;
  }
}

const RULES = 1575;
/** An activity that lasts longer tells no time. */
const DAYS = 300;

const record = () => gd.activity.lianqiInfo;
const rowsNow = (activity: number): TowerRow[] => rowsOf(cm.lianqi[activity]?.[record()?.turn ?? 0]);

const NODE = { w: 236, h: 62 } as const;
/** A step: once its points are there, a touch claims it. */
class ActivityLianQiTaRender extends withSkin(
  ItemRenderer<TowerRow>,
  skin('ActivityLianQiRenderSkin', {
    frame: 'row',
    ...NODE,
    parts: {
      item: { kind: 'item', at: [6, 1] },
      txt_line: { at: [76, 18], w: 70, h: 26, style: 'strong', valign: 'middle' },
      txt_get: { at: [146, 18], w: 76, h: 26, text: '可领取', color: '#62E06A', align: 'center', valign: 'middle' },
      img_got: { source: 'ui:seal', at: [150, 12], w: 76, h: 38, text: '已领取', touch: false },
      img_red: { source: 'h_hint', at: [220, 4], w: 12, h: 12, touch: false },
    },
  }),
) {
  protected override createChildren(): void {
    this.on('tap', () => this.claimable && ActivityModel.ins().send142(this.data!.activitys, this.data!.line));
  }

  private get claimed(): boolean {
    return !!this.data && !!record()?.reward.includes(this.data.id);
  }
  private get claimable(): boolean {
    return !!this.data && !this.claimed && (record()?.value ?? 0) >= this.data.line;
  }

  protected override dataChanged(): void {
    const { claimed, claimable } = this;
    this.item.data = BoxUtil.getItemOrBox(this.data.rewards)[0];
    this.touchEnabled = claimable;
    this.item.touchEnabled = this.item.touchChildren = !claimable;
    this.txt_line.text = this.data.line;
    this.txt_get.visible = this.img_red.visible = claimable;
    this.img_got.visible = claimed;
    this.shining = claimable;
  }
}

/** The tower grows from below: its first step stands lowest. */
const BAR = { x: 344, top: 62, h: 397 } as const;

/** Refines for items and blessing; the blessing opens the steps of a tower. */
export class ActivityLianQiTa extends withSkin(
  DrawPage,
  skin('ActivityLianQiTaSkin', {
    ...PAGE,
    parts: {
      ...stageParts,
      img_bg: { ...stageParts.img_bg, source: 'ui:stage:cauldron', w: 330, h: 254 },
      txt_info: { at: [18, 300], w: 294, h: 44, size: 14, stroke: 1.2, wrap: true, align: 'center', valign: 'middle' },
      txt_zhufu: { at: [18, 262], w: 294, h: 32, style: 'heading', stroke: 1.2, align: 'center', valign: 'middle' },
      txt_count: { at: [18, 352], w: 294, h: 24, stroke: 1.2, align: 'center', valign: 'middle' },
      grp_cost: { at: [70, 384], w: 220, h: 34 },
      btn_one: { ...foot(), at: [32, 428], look: 'next', text: '炼一次' },
      btn_ten: { ...foot(), at: [176, 428], look: 'main', text: '炼十次' },
      img_groove: { source: 'ui:inset', at: [BAR.x, BAR.top], w: 12, h: BAR.h, touch: false },
      img_bar: { source: 'ui:life:F4C566', at: [BAR.x + 3, BAR.top], w: 6, h: BAR.h, touch: false },
      list_tower: { at: [364, 62], w: 240, h: 412, scroll: 'down', cell: ActivityLianQiTaRender, layout: tile({ columns: 1, gap: 5 }) },
    },
  }),
) {
  protected override readonly timeLook = { days: DAYS };
  protected override readonly rules = () => RULES;
  private reqCount = 1;

  protected override myCreated(): void {
    this.hear(gd.activity, { refining: this.updateInfo, refined: this.showResult });
    this.addAutoEventListener(() => this.refine(1), this.btn_one);
    this.addAutoEventListener(() => this.refine(10), this.btn_ten);
  }

  protected override showPage(): void {
    const { isFirstOpenZn } = gd.activity;
    if (isFirstOpenZn[this.actMsg.id]) return;
    isFirstOpenZn[this.actMsg.id] = true;
    gd.angler.redraw();
  }

  private refine(count: number): void {
    this.reqCount = count;
    ActivityModel.ins().send141(this.actMsg.id, count);
  }

  protected override updateInfo(): void {
    const info = record();
    this.img_bar.visible = info !== undefined;
    if (!info) return;
    const rows = rowsNow(this.actMsg.id);
    const part = Math.min(1, info.value / Math.max(1, ...rows.map(({ line }) => line)));
    this.list_tower.data = rows.filter(({ rewards }) => rewards).reverse();
    this.img_bar.height = BAR.h * part;
    this.img_bar.y = BAR.top + BAR.h * (1 - part);
    this.txt_info.text = rows[0]?.txt ?? '';
    this.txt_zhufu.text = `祝福 ${info.value}`;
    const most = Number(this.actMsg.param);
    this.txt_count.html = enough(`今日剩余次数：${most - info.count}/${most}`, most > info.count);
    this.showCost(rows[0]?.cost, 0, 0, { parent: this.grp_cost });
  }

  private showResult(result: In<4143> | undefined): void {
    this.updateInfo();
    refiningReward.open(result, this.actMsg.id, this.reqCount);
  }

  override dispose(): void {
    refiningReward.close();
    super.dispose();
  }
}

/** What the refinements have brought, and a button for as many more. */
export class LianQiReward extends withSkin(
  PopUpBase,
  skin('LianQiRewardSkin', {
    frame: 'dialog',
    title: '炼器所得',
    w: 420,
    parts: {
      scro_items: { h: 132 },
      list_items: { in: 'scro_items', w: 380, cell: BagEquipRender, layout: tile({ columns: 5, gap: 12, centered: true }) },
      grp_cost: { w: 220, h: 34 },
      btn_again: { look: 'main', w: 140 },
    },
    rows: `scro_items
           ~ grp_cost ~
           ~ btn_again ~`,
  }),
) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => ActivityModel.ins().send141(this.activity, this.count), this.btn_again);
  }
  private get activity(): number {
    return refiningReward.toldTo(this)[1] ?? 0;
  }
  private get count(): number {
    return refiningReward.toldTo(this)[2] ?? 1;
  }

  override refr(): void {
    super.refr();
    this.showGains(refiningReward.toldTo(this)[0]);
  }

  private showGains(gained: In<4143> | undefined): void {
    this.list_items.data = present(gained?.itemList).map(({ itemId, count }) => cellRecord(itemId, count));
    this.btn_again.label = this.count === 1 ? '再炼一次' : '再炼十次';
    const cost = splitCosts(rowsNow(this.activity)[0]?.cost).map(([item, count]) => `${item}#${count * this.count}`);
    this.addUseConsumption(costLine(cost.join('&'), { priceOnly: true }), 0, 0, true, this.grp_cost);
  }
}
