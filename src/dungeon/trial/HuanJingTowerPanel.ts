import { trialFund } from '../../config/sharedSettings';
import { heroCatalogue, packs } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { QunxingModel } from '../../net/modules/QunxingModel';
import { hearGoals } from '../../ui/hearGoals';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender48 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { illusionFund, illusionRanking, illusionRewards } from '../doors';
import { packsLeft } from '../parts/purchases';
import { TianGuanRewardItem } from '../parts/TianGuanRewardItem';
import { type Floor, trialFloors } from './floors';

const ROW = 115;
const SHOWN = 484;
const WIDTH = 286;
const X = 304;
const RULES = 2118;
const PACKS = 900_516;
const ACTIVITY = 3101;

/** A floor of the trial. */
class HuanJingTowerItemRender extends withSkin(
  ItemRenderer<Floor>,
  skin('HuanJingTowerItemRenderSkin', {
    w: WIDTH,
    h: ROW,
    parts: {
      img_bg: { at: [0, 5], w: WIDTH, h: ROW - 8 },
      img_sel: { at: [0, 5], w: WIDTH, h: ROW - 8 },
      txt_floor: { size: 18, font: 'title', color: '#FFF0C4', at: [18, 26], w: 120 },
      txt_state: { size: 13, align: 'right', at: [170, 18], w: 98 },
      scro_items: { at: [16, 54], w: WIDTH - 32, h: 50, sideways: true },
      list_items: { in: 'scro_items', cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const { cfg, end } = this.data;
    const next = gd.boss.qunXingData;
    this.txt_floor.text = `第${cfg.id}层`;
    this.txt_floor.y = end ? 28 : 26;
    this.txt_state.text = cfg.id < next ? '已通关' : cfg.id === next ? '当前挑战' : '';
    this.img_bg.source = end ? 'qxhj_d' : cfg.id <= next ? 'qxhj_center' : 'qxhj_center1';
    this.img_sel.source = end ? 'qxhj_d_sel' : 'qxhj_center_sel';
    this.list_items.data = BoxUtil.getItemOrBox(cm.duplicate[cfg.duplicate ?? 0]?.showRewards);
    this.scro_items.scrollH = 0;
    this.alpha = cfg.id > next ? 0.7 : 1;
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
    this.txt_state.color = this.selected ? '#F4C566' : '#9AA7A3';
  }
  protected override createChildren(): void {
    this.selectedChanged();
  }
}

const link = { look: 'quiet', w: 92, h: 34 } as const;

const HuanJingTowerPanelSkin = skin('HuanJingTowerPanelSkin', {
  w: 604,
  h: SHOWN,
  parts: {
    scro_floor: { w: WIDTH, h: SHOWN },
    list_floor: { in: 'scro_floor', cell: HuanJingTowerItemRender, layout: vertical({ gap: 0 }) },
    img_stage: { source: 'ui:stage:pagoda', at: [X, 0], w: 300, h: 190 },
    txt_floor: { style: 'heading', size: 21, align: 'center', stroke: 1.5, at: [X, 10], w: 300 },
    btn_desc: { ...helpKey, at: [X + 258, 2] },
    btn_act: { look: 'bare', icon: 'ui:icon:present:F4C566', iconSize: 34, at: [X + 6, 142], w: 44, h: 44 },
    img_actRed: { source: 'ui:dot', at: [X + 40, 142], w: 12, h: 12 },
    txt_desc: { size: 14, wrap: true, pitch: 21, at: [X, 200], w: 300, h: 64 },
    txt_rewards: { style: 'heading', text: '通关奖励', at: [X, 266] },
    reward_list: { kind: 'list', at: [X, 292], cell: TianGuanRewardItem, layout: tile({ columns: 4, gap: 8 }) },
    btn_rank: { ...link, text: '排行', at: [X, 368] },
    btn_reward: { ...link, text: '层数奖励', at: [X + 104, 368] },
    btn_tulu: { ...link, text: '图录', at: [X + 208, 368] },
    img_actRed0: { source: 'ui:dot', at: [X + 288, 0], w: 12, h: 12 },
    img_rule: { source: 'ui:rule', at: [X, 416], w: 300, h: 2 },
    btn_fund: { text: '基金', look: 'quiet', at: [X, 434], w: 100 },
    btn_go: { text: '挑战', look: 'main', at: [X + 152, 434], w: 148 },
  },
});

/** The star-group trial: its floors, what the chosen one pays, and the way to the next one. */
export class HuanJingTowerPanel extends withSkin(UIBase, HuanJingTowerPanelSkin) {
  protected override myCreated(): void {
    this.listen(this.list_floor, 'change', floor => this.showFloor(floor));
    this.addAutoEventListener(() => QunxingModel.ins().send3(), this.btn_go);
    this.addAutoEventListener(() => illusionRanking.open(), this.btn_rank);
    this.addAutoEventListener(() => {
      packs.toggle(null, PACKS);
      gd.player.hjtowerGiftHint = false;
      this.showPack();
    }, this.btn_act);
    offerHelp(this, this.btn_desc, RULES);
    this.addAutoEventListener(() => illusionRewards.open(), this.btn_reward);
    this.addAutoEventListener(() => heroCatalogue.open(null, 1), this.btn_tulu);
    this.addAutoEventListener(() => illusionFund.open(), this.btn_fund);

    this.hear(gd.boss, { trial: this.showAll, trialRewards: this.showRewardHint });
    hearGoals(this, this.showActivityHint, () => ACTIVITY);
    this.hear(gd.recharge, { purchases: this.showPack });
  }

  override refr(): void {
    QunxingModel.ins().send2();
    this.showAll();
    this.showActivityHint();
  }

  private showAll(): void {
    const { floors, chosen } = trialFloors();
    this.list_floor.data = floors;
    this.list_floor.selectedIndex = chosen;
    this.scro_floor.scrollV = chosen > 3 ? Math.min(ROW * chosen - 330, ROW * floors.length - SHOWN) : 0;
    if (floors[chosen]) this.showFloor(floors[chosen]);
    this.showRewardHint();
    this.btn_fund.visible = Logic.checkCondition(trialFund());
    this.updateHint(this.btn_fund, gd.angler.red_hjztFund, 92, -2);
  }

  /** Any floor can be looked at; the challenge always goes to the next one. */
  private showFloor({ cfg }: Floor): void {
    this.txt_floor.text = `第${cfg.id}层`;
    this.txt_desc.html = cm.duplicate[cfg.duplicate ?? 0]?.tips;
    this.reward_list.data = BoxUtil.getItemOrBox(String(cfg.reward ?? '').replaceAll('|', '&'));
    this.showPack();
  }

  private showPack(): void {
    this.btn_act.visible = packsLeft(PACKS).some(({ row, left }) => left > 0 && Logic.checkCondition(row.condition));
    this.img_actRed.visible = this.btn_act.visible && gd.player.hjtowerGiftHint;
  }
  private showRewardHint(): void {
    this.updateHint(this.btn_reward, gd.boss.qxRewardHint(), 84, -2);
  }
  private showActivityHint(): void {
    const group = cm.activitys[ACTIVITY]?.group ?? -1;
    this.img_actRed0.visible = gd.angler.activity_groups[group]?.[ACTIVITY] === 1;
  }
}
