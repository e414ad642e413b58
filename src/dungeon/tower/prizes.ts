import { rowsOf } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TokusentowerModel } from '../../net/modules/TokusentowerModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BagEquipRender40 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

const PRIZES = 135308;
const PRICES = 135321;

/** What the first climbers of some floors got. */
export class GodTowerRewardsRender extends withSkin(
  ItemRenderer<string>,
  skin('GodTowerRewardsRenderSkin', {
    w: 420,
    h: 54,
    parts: {
      img_ground: { source: 'ui:plate', w: 420, h: 50 },
      txt_floor: { style: 'strong', at: [16, 14], w: 110 },
      list_items: { at: [130, 5], cell: BagEquipRender40, layout: tile({ columns: 6, gap: 6 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const [from, to, ...reward] = (this.data ?? '').split('#');
    this.txt_floor.text = `${from}-${to}层`;
    this.list_items.data = BoxUtil.getItemOrBox(reward.join('#'));
  }
}

const GodTowerRewardsPopSkin = skin('GodTowerRewardsPopSkin', {
  frame: 'dialog',
  title: '首通奖励',
  w: 460,
  h: 420,
  parts: {
    btn_close: {},
    scro_list: { at: [20, 66], w: 420, h: 330 },
    list_rewards: { in: 'scro_list', cell: GodTowerRewardsRender, layout: vertical({ gap: 4 }), w: 420 },
  },
});

/** The first prizes of all floors. */
export class GodTowerRewardsPop extends withSkin(PopUpBase, GodTowerRewardsPopSkin) {
  override refr(): void {
    this.list_rewards.data = splitText(cm.global[PRIZES]?.value, '&').filter(Boolean);
  }
}

interface FundRow {
  readonly id: number;
  readonly nun: number | string;
  readonly reward?: string | number;
}

/** One step of the fund. */
export class GodTowerFundRender extends withSkin(
  ItemRenderer<FundRow>,
  skin('GodTowerFundRenderSkin', {
    w: 560,
    h: 76,
    parts: {
      img_ground: { source: 'ui:plate', w: 560, h: 72 },
      txt_need: { style: 'strong', at: [18, 24], w: 160 },
      list_items: { at: [186, 6], cell: BagEquipRender, layout: tile({ columns: 4, gap: 6 }) },
      txt_state: { size: 14, align: 'right', at: [452, 27], w: 90 },
      btn_get: { text: '领 取', look: 'main', at: [446, 16], w: 100, h: 40 },
      img_hint: { source: 'ui:dot', at: [538, 12], w: 12, h: 12 },
    },
  }),
) {
  protected override createChildren(): void {
    super.createChildren();
    this.btn_get.on('tap', () => this.data && TokusentowerModel.ins().send9(this.data.id));
  }
  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { towerInfo, fundReward } = gd.godTower;
    const [state, color] = !towerInfo?.isActive
      ? ['未激活', 49]
      : fundReward[data.id]
        ? ['已领取', 50]
        : towerInfo.storey > Number(data.nun)
          ? ['可领取', 50]
          : ['未通关', 49];
    const claimable = state === '可领取';
    this.txt_need.text = `通关封神塔${data.nun}层`;
    this.list_items.data = BoxUtil.getItemOrBox(data.reward ?? '');
    this.txt_state.runs = Html.toEle(Html.str(state!, getCol(Number(color))));
    this.txt_state.visible = !claimable;
    this.btn_get.visible = this.img_hint.visible = claimable;
    this.img_ground.source = claimable ? 'ui:plate.lit' : 'ui:plate';
  }
}

const GodTowerFundSkin = skin('GodTowerFundSkin', {
  frame: 'dialog',
  title: '登塔基金',
  w: 600,
  h: 480,
  parts: {
    btn_close: {},
    txt_round: { style: 'heading', at: [22, 64] },
    txt_caption: { style: 'dim', text: '已通关', at: [120, 67] },
    txt_mylevel: { style: 'strong', at: [170, 65] },
    btn_active: { look: 'main', at: [440, 58], w: 136, h: 40 },
    scro_list: { at: [20, 106], w: 560, h: 350 },
    list_fund: { in: 'scro_list', cell: GodTowerFundRender, layout: vertical({ gap: 4 }), w: 560 },
  },
});

/** A fund that pays for floors: it is bought anew for each turn. */
export class GodTowerFundPop extends withSkin(PopUpBase, GodTowerFundSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => Logic.toPayByCfg(this.price), this.btn_active);
    gd.angler.red_godFundFirst = false;
    gd.angler.checkGodTowerAngler();
    gd.godTower.sendNotif(389);
  }
  override refr(): void {
    this.bindSubject(gd.godTower);
    this.showFund();
  }
  override update(id: number): void {
    if (id === 389) this.showFund();
  }

  /** What the fund of the present turn costs. */
  private get price() {
    const { turn } = gd.godTower.towerInfo ?? {};
    const entry = splitText(cm.global[PRICES]?.value, '&').find(one => Number(one.split('#')[0]) === turn);
    return cm.recharge[entry?.split('#')[1] ?? 0];
  }

  private showFund(): void {
    const { turn = 1, storey = 1, isActive = 0 } = gd.godTower.towerInfo ?? {};
    this.txt_round.text = `第${turn}轮`;
    this.txt_mylevel.text = `${storey - 1}层`;
    this.btn_active.label = isActive ? '已激活' : `${this.price?.rmb ?? 0}元激活`;
    this.btn_active.enabled = !isActive;
    const { fundReward } = gd.godTower;
    const rows = rowsOf(cm.TowerFund[turn] ?? {});
    this.list_fund.data = rows.sort((a, b) => Number(!!fundReward[a.id]) - Number(!!fundReward[b.id]) || a.id - b.id);
  }
}
