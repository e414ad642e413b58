import { splitNum } from '../../config/split';
import { gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FishModel } from '../../net/modules/FishModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { FishBagEquipRender } from '../../ui/item/cells';
import { itemIcon } from '../../ui/item/itemTip';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIEffect } from '../../ui/marks';
import { WidePop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { Angler } from './Angler';
import type { Fish, FishRow } from './FishData';
import { FishGoalItemRender } from './FishGoalItemRender';
import { SaleLog } from './SaleLog';

const MONEY = 6;
const RULES = 8011;
const WIDTH = 744;
const SCENE = 400;
/** From so many on the preview scrolls. */
const FEW = 6;

const column = { w: 250, h: 108, wrap: true, pitch: 21 } as const;

const FishPondSkin = skin('FishPondSkin', {
  w: WIDTH,
  h: 480,
  parts: {
    grp_scene: { w: WIDTH, h: SCENE, touch: false },
    img_state: { source: 'ui:glass', at: [12, 12], w: 232, h: 84 },
    txt_level: { style: 'heading', at: [26, 20] },
    bar_store: { at: [26, 46], w: 204, h: 16, fill: 'F4C566' },
    txt_time: { size: 12, bold: true, stroke: 2, align: 'center', valign: 'middle', at: [26, 45], w: 204, h: 17 },
    txt_limit: { style: 'small', at: [26, 70], w: 204 },
    btn_desc: { ...helpKey, at: [246, 10] },
    btn_detail: { text: '升级鱼塘', look: 'quiet', at: [12, 106], w: 110, h: 36 },
    img_basket: { source: 'ui:glass', at: [590, 12], w: 142, h: 376 },
    txt_basket: { style: 'heading', text: '鱼篓', at: [604, 20] },
    list_fish: {
      at: [600, 48],
      w: 126,
      h: 332,
      scroll: 'down',
      cell: FishBagEquipRender,
      layout: tile({ columns: 2, columnWidth: 58, rowHeight: 82 }),
      empty: '还没有鱼',
    },
    img_log: { source: 'ui:glass', at: [176, 340], w: 402, h: 60 },
    grp_log: { at: [177, 343], w: 400, h: 54, touch: false },
    txt_today: { style: 'dim', text: '今日所得', at: [4, 432] },
    img_money: { at: [72, 428], w: 28, h: 28 },
    txt_money: { style: 'strong', at: [104, 431] },
    btn_sell: { text: '一键售卖', look: 'main', at: [600, 424], w: 140 },
    grp_detail: { at: [0, 4], w: 580, h: 452, visible: false },
    img_ground: { source: 'ui:tip.0', in: 'grp_detail', w: 580, h: 452 },
    btn_closeDetail: { look: 'close', in: 'grp_detail', at: [550, -6], w: 38, h: 38 },
    txt_now: { style: 'heading', in: 'grp_detail', text: '当前', at: [20, 16] },
    txt_attr1: { ...column, in: 'grp_detail', at: [20, 44] },
    txt_wjh: { style: 'dim', in: 'grp_detail', text: '暂无属性', at: [20, 44] },
    txt_next: { style: 'heading', in: 'grp_detail', text: '下一级', at: [300, 16] },
    txt_attr2: { ...column, in: 'grp_detail', at: [300, 44] },
    scro_preview: { in: 'grp_detail', at: [20, 158], h: 62, sideways: true },
    list_preview: { in: 'scro_preview', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    txt_goals: { style: 'heading', in: 'grp_detail', text: '升级条件', at: [20, 234] },
    list_goals: { in: 'grp_detail', at: [20, 262], cell: FishGoalItemRender, layout: vertical({ gap: 4 }) },
    btn_up: { text: '升级', look: 'main', in: 'grp_detail', at: [230, 402], w: 120, h: 40 },
  },
});

/** The pond: what it has caught, how full it is, and its next level. */
export class FishPondPanel extends withSkin(UIBase, FishPondSkin) {
  private angler!: Angler;
  private log!: SaleLog;
  /** The task that looks for the next catch; 0 while the pond rests. */
  private fishing = 0;

  protected override myCreated(): void {
    offerHelp(this, this.btn_desc, RULES);
    this.addAutoEventListener(() => this.showDetail(true), this.btn_detail);
    this.addAutoEventListener(() => this.showDetail(false), this.btn_closeDetail);
    this.addAutoEventListener(() => FishModel.ins().send3(), this.btn_sell);
    this.addAutoEventListener(() => FishModel.ins().send5(), this.btn_up);
    this.grp_detail.touchArea = true;
    this.img_money.source = itemIcon(MONEY);
    const ground = this.grp_scene.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes('fishBgEff', ground);
    ground.play();
    this.angler = new Angler(this, this.grp_scene);
    this.log = new SaleLog(this.grp_log);

    this.hear(gd.fish, { pond: this.showPond, fish: (data: Fish[]) => this.angler.take(data) });
  }

  override refr(): void {
    FishModel.ins().send1();
    this.showPond();
  }

  private showDetail(on: boolean): void {
    this.grp_detail.visible = on;
  }

  private showPond(): void {
    this.updateContent();
    this.showAttrGro();
    this.img_log.visible = gd.fish.catches.length > 0;
    this.log.show(gd.fish.catches);
    if (gd.fish.lastTime <= 0 || this.fishing) return;
    this.fishing = this.every(1000, () => this.watch());
    this.angler.cast();
  }

  private updateContent(): void {
    const { fishpondID, fishes, lastTime, dayGetNum, storage, fill } = gd.fish;
    this.txt_level.text = `${fishpondID}级鱼塘`;
    this.list_fish.data = fishes.map(({ cfgId, count }) => cellRecord(cfgId, count));
    this.txt_limit.text = `存储上限：${DateUtil.getTimeStrHMS(storage)}`;
    this.showTime(lastTime > 0 ? Math.ceil(DateUtil.serverNow() / 1000 - lastTime) : 0);
    this.bar_store.value = Math.min(1, fill);
    this.txt_money.text = `x${dayGetNum}`;
    const [isFull, canRise] = [fill >= 1, gd.fish.fishUpHint()];
    this.mark(this.btn_sell, isFull, 132);
    this.mark(this.btn_detail, canRise, 102);
    this.updateHint(this.btn_up, canRise, 112, -2);
  }
  private mark(button: Button, on: boolean, x: number): void {
    this.updateHint(button, on, x, -2);
    this.updateUIEff(button, on ? UIEffect.BUTTON_EFF_RED : null);
  }
  /** What is in the pond counts in seconds, and so does the catch that is under way. */
  private showTime(underWay: number): void {
    this.txt_time.text = DateUtil.getTimeStrHMS(gd.fish.getNowFishNum() * gd.fish.catchTime + underWay);
  }

  /** Asks for the pond when the next catch is due. */
  private watch(): void {
    const { lastTime, catchTime } = gd.fish;
    if (lastTime <= 0) {
      clock.cancel(this.fishing);
      this.fishing = 0;
      return;
    }
    const left = Math.ceil(lastTime + catchTime - DateUtil.serverNow() / 1000);
    if (left <= 0) FishModel.ins().send1();
    this.showTime(catchTime - left);
  }

  private showAttrGro(): void {
    const { row, nextRow } = gd.fish;
    const gains = (one: FishRow): string => {
      const storage = `存储时间：${DateUtil.getTimeStrHMS(60 * (one.storageLimit ?? 0))}`;
      return [CommonUtils.getUIShowAttr(one.attribute), storage].filter(Boolean).join('\n');
    };
    const hasGains = !!row?.attribute;
    this.txt_attr1.html = row && hasGains ? gains(row) : '';
    this.txt_wjh.visible = !hasGains;
    for (const part of [this.btn_up, this.btn_detail, this.txt_goals]) part.visible = !!nextRow;
    if (!nextRow) return void (this.grp_detail.visible = false);
    this.txt_attr2.html = gains(nextRow);
    const preview = BoxUtil.getItemOrBox(nextRow.preview);
    this.scro_preview.width = preview.length > FEW ? 400 : 66 * preview.length;
    this.list_preview.data = preview;
    this.list_goals.data = splitNum(nextRow.goals);
    const cost = nextRow.cost ? new UseConsumptionOb(String(nextRow.cost)) : null;
    this.addUseConsumption(cost, 228, 372, true, this.grp_detail);
  }
}

/** The window around the pond: it has no tabs. */
export class FishPondPop extends WidePop {
  protected override readonly tabs = { 0: { name: '', title: '鱼塘', page: 'FishPondPanel' } };
}
