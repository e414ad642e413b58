import { condition, named, numbers, setting } from '../../config/setting';
import { rankings } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { Reward } from '../../core/Reward';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TokusentowerModel } from '../../net/modules/TokusentowerModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { towerFund, towerRewards } from '../doors';
import { canSkip, climb, type FloorRow, floorRow, floors, GOD_TOWER_TYPE, instanceOf } from './floors';
import type { RankEntry } from './GodTowerData';

const ROW = 116;
const SHOWN = 445;
const RANKS = 10;
/** What the page of the god tower shows as its first prize. */
const firstPrize = setting(135307, named('item#count', numbers()));
/** Who is offered the fund of the god tower. */
const fundCondition = setting(135322, condition);
const RULES = 50018;
const TOWER_RANKS = 19;

const next = (): number => gd.godTower.towerInfo?.storey ?? 1;

/** A floor of the tower. The next one is lit. */
class GodTowerRender extends withSkin(
  ItemRenderer<FloorRow>,
  skin('GodTowerCellRenderSkin', {
    w: 226,
    h: ROW,
    parts: {
      img_bg_1: { source: 'ui:plate', at: [0, 14], w: 226, h: 102 },
      img_bg_2: { source: 'ui:plate', at: [8, 14], w: 210, h: 102 },
      img_sel_1: { source: 'ui:plate.lit', at: [0, 14], w: 226, h: 102 },
      img_sel_2: { source: 'ui:plate.lit', at: [8, 14], w: 210, h: 102 },
      img_roof: { source: 'ui:icon:pagoda:F4C566:8A6A38', at: [20, 30], w: 68, h: 68 },
      txt_floor: { size: 24, font: 'title', color: '#FFF0C4', at: [100, 34], w: 110 },
      img_lock: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [178, 70], w: 26, h: 26 },
      img_max: { kind: 'label', size: 13, color: '#F4C566', text: '最高纪录', at: [100, 20] },
      img_cur: { kind: 'label', size: 13, color: '#FFF0C4', text: '当前挑战', at: [100, 70] },
      img_pass: { source: 'ui:seal', at: [142, 66], w: 66, h: 28, text: '已通关' },
    },
  }),
) {
  protected override dataChanged(): void {
    const floor = this.data?.id ?? 0;
    const known = gd.godTower.towerInfo !== undefined;
    const storey = next();
    const isFirst = floor === 1;
    this.txt_floor.text = `${floor}层`;
    this.img_bg_1.visible = isFirst;
    this.img_bg_2.visible = !isFirst;
    this.img_sel_1.visible = known && floor === storey && isFirst;
    this.img_sel_2.visible = known && floor === storey && !isFirst;
    this.img_lock.visible = floor > storey;
    this.img_max.visible = floor === storey - 1;
    this.img_cur.visible = floor === storey;
    this.img_pass.visible = floor < storey;
    this.img_roof.alpha = floor > storey ? 0.4 : 1;
  }
}

/** One of the best climbers. */
class GodTowerSimpleRankRender extends withSkin(
  ItemRenderer<RankEntry>,
  skin('GodTowerRankRenderSkin', {
    w: 354,
    h: 18,
    parts: {
      txt_rank: { size: 13, color: '#F4C566', w: 30, align: 'center' },
      txt_name: { size: 13, at: [44, 0], w: 200 },
      txt_storey: { size: 13, align: 'right', at: [254, 0], w: 96 },
    },
  }),
) {
  protected override dataChanged(): void {
    const { rank, name, storey } = this.data ?? {};
    this.txt_rank.text = rank;
    this.txt_name.text = name;
    this.txt_storey.text = `${storey}层`;
  }
}

const X = 246;

const GodTowerPageSkin = skin('GodTowerPageSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_floor: { at: [0, 0], w: 230, h: SHOWN },
    list_floor: { in: 'scro_floor', cell: GodTowerRender, layout: vertical({ gap: 0 }), w: 226 },
    txt_rewardTitle: { style: 'heading', text: '本层奖励', at: [X, 0] },
    btn_desc: { ...helpKey, at: [564, -6] },
    scro_reward: { at: [X, 26], w: 356, h: 64, sideways: true },
    list_reward: { in: 'scro_reward', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    gp_first: { kind: 'group', at: [X, 100], w: 170, h: 62 },
    item_first: { kind: 'item', in: 'gp_first' },
    txt_first: { size: 14, text: '首通大奖', in: 'gp_first', at: [70, 8] },
    txt_cangetFirst: { size: 14, color: '#5FD768', text: '可领取', in: 'gp_first', at: [70, 32] },
    img_hint_first: { source: 'ui:dot', in: 'gp_first', at: [52, -2], w: 12, h: 12 },
    img_getFirst: { source: 'ui:seal', in: 'gp_first', at: [66, 30], w: 72, h: 28 },
    btn_daily: { text: '每日奖励', look: 'main', at: [452, 108], w: 130 },
    txt_cangetDaily: { size: 13, color: '#5FD768', text: '可领取', at: [500, 153] },
    img_hint_daily: { source: 'ui:dot', at: [574, 104], w: 12, h: 12 },
    cap_daily: { kind: 'label', size: 14, text: '每日奖励', align: 'center', at: [452, 104], w: 130 },
    img_getDaily: { source: 'ui:seal', at: [481, 130], w: 72, h: 30 },
    txt_rankTitle: { style: 'heading', text: '登塔榜', at: [X, 176] },
    list_rank: { at: [X, 202], w: 354, h: 10 * 19, cell: GodTowerSimpleRankRender, layout: vertical({ gap: 1 }) },
    txt_myrank: { size: 14, at: [X, 400] },
    txt_mystorey: { size: 14, align: 'right', at: [480, 400], w: 120 },
    txt_viewrank: { kind: 'button', look: 'quiet', text: '完整榜单', at: [498, 174], w: 104, h: 28 },
    txt_viewrewards: { kind: 'button', look: 'quiet', text: '首通奖励', at: [X, 440], w: 112 },
    txt_quick: { size: 13, color: '#5FD768', text: '战力已够，可直接通关', at: [466, 424] },
    btn_fund: { text: '基金', look: 'quiet', at: [366, 440], w: 84 },
    btn_go: { text: '挑战', look: 'main', at: [458, 440], w: 144 },
    img_hint: { source: 'ui:dot', at: [594, 436], w: 12, h: 12 },
  },
});

/** The climb: the floors, what the next one pays, and the best climbers. */
export class GodTowerPage extends withSkin(UIBase, GodTowerPageSkin) {
  static readonly GOD_TOWER_TYPE = GOD_TOWER_TYPE;
  /** The chosen floor, counted from the top. */
  towerSelectIndex = 0;

  protected override myCreated(): void {
    this.list_floor.selectable = false;
    const [itemId = 0, count] = firstPrize();
    this.item_first.data = { itemId, count, config: cm.item[itemId], notip: true };
    this.img_getFirst.caption = this.img_getDaily.caption = '已领取';
    this.gp_first.touchArea = true;
    this.addAutoEventListener(() => this.challenge(), this.btn_go);
    this.addAutoEventListener(() => rankings.open(null, TOWER_RANKS), this.txt_viewrank);
    offerHelp(this, this.btn_desc, RULES);
    this.addAutoEventListener(() => towerRewards.open(), this.txt_viewrewards);
    this.addAutoEventListener(() => towerFund.open(), this.btn_fund);
    this.addAutoEventListener(() => this.claim('dailyType', () => TokusentowerModel.ins().send8()), this.btn_daily);
    this.addAutoEventListener(() => this.claim('firstType', () => TokusentowerModel.ins().send7()), this.gp_first);
    this.showFloors();

    this.hear(gd.godTower, { tower: this.showAll, ranks: this.showRanks });
  }

  override refr(): void {
    TokusentowerModel.ins().send1();
    this.showAll();
    this.showRanks();
  }

  private claim(prize: 'dailyType' | 'firstType', send: () => void): void {
    if (gd.godTower.towerInfo?.[prize] === Reward.ready) send();
  }

  private showAll(): void {
    this.showFloors();
    this.list_reward.data = BoxUtil.getItemOrBox(instanceOf(this.chosen)?.showRewards ?? '');
    this.scro_reward.scrollH = 0;
    this.showButtons();
    this.txt_mystorey.text = `进度: ${next() - 1}层`;
  }

  /** The floor of the chosen place. */
  private get chosen(): number {
    const count = floors().length;
    return Math.max(1, Math.min(count, count - this.towerSelectIndex));
  }

  /** The top floor comes first; the next one to climb is in view. */
  private showFloors(): void {
    const rows = floors().reverse();
    const last = rows.length - 1;
    this.towerSelectIndex = Math.max(0, Math.min(last, rows.length - next()));
    this.list_floor.data = rows;
    this.scro_floor.scrollV = Math.min(Math.max(0, ROW * (this.towerSelectIndex - 2)), ROW * rows.length - SHOWN);
  }

  private showButtons(): void {
    const { firstType, dailyType, storey = 1 } = gd.godTower.towerInfo ?? {};
    const isOpen = !!floorRow(storey);
    const skips = isOpen && canSkip(instanceOf(storey));
    this.btn_go.label = !isOpen ? '已通关' : skips ? '快速通关' : '挑战';
    this.txt_quick.visible = this.img_hint.visible = skips;
    this.txt_cangetFirst.visible = this.img_hint_first.visible = this.gp_first.touchEnabled = firstType === Reward.ready;
    this.img_getFirst.visible = firstType === Reward.taken;
    this.txt_cangetDaily.visible = this.img_hint_daily.visible = this.btn_daily.enabled = dailyType === Reward.ready;
    this.img_getDaily.visible = this.cap_daily.visible = dailyType === Reward.taken;
    this.btn_daily.visible = dailyType !== Reward.taken;
    this.btn_fund.visible = Logic.checkCondition(fundCondition());
    this.updateHint(this.btn_fund, gd.angler.red_godTowerFund);
  }

  private showRanks(): void {
    const { rank = 0, rankInfos = [] } = gd.godTower.rankInfo ?? {};
    this.list_rank.data = rankInfos.slice(0, RANKS);
    this.txt_myrank.text = `我的排名:  ${rank ? `${rank} ` : '未上榜'}`;
  }

  private challenge(): void {
    if (!gd.godTower.towerInfo) return;
    if (this.chosen > next()) return ncm.err('请先通关前置关卡！');
    const instance = instanceOf(this.chosen);
    if (instance && Logic.checkCondition(instance.condition) && canSkip(instance)) TokusentowerModel.ins().send10();
    else climb(this.chosen);
  }
}
