import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TokusentowerModel } from '../../net/modules/TokusentowerModel';
import { fitHeight } from '../../ui/fitHeight';
import { BagEquipRender40 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { type Fund, FundPop } from '../parts/FundPop';

const PRIZES = 135308;
const PRICES = 135321;
const HIGHEST = 420;

/** What the first climbers of some floors got. */
class GodTowerRewardsRender extends withSkin(
  ItemRenderer<string>,
  skin('GodTowerRewardsRenderSkin', {
    frame: 'row',
    w: 420,
    h: 50,
    parts: {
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
  h: HIGHEST,
  parts: {
    list_rewards: { left: 20, right: 20, top: 66, bottom: 24, scroll: 'down', cell: GodTowerRewardsRender, layout: vertical({ gap: 8 }) },
  },
});

/** The first prizes of all floors. */
export class GodTowerRewardsPop extends withSkin(PopUpBase, GodTowerRewardsPopSkin) {
  override refr(): void {
    this.list_rewards.data = splitText(cm.global[PRIZES]?.value, '&').filter(Boolean);
    fitHeight(this, this.list_rewards, 90, HIGHEST);
  }
}

/** The fund of the god tower. */
export class GodTowerFundPop extends FundPop {
  protected override myCreated(): void {
    super.myCreated();
    gd.angler.red_godFundFirst = false;
    gd.angler.checkGodTowerAngler();
    gd.godTower.towerChanged();

    this.hear(gd.godTower, { tower: this.showFund });
  }
  override refr(): void {
    this.showFund();
  }

  protected get fund(): Fund {
    const { turn = 1, storey = 1, isActive = 0 } = gd.godTower.towerInfo ?? {};
    return {
      name: '封神塔',
      turn,
      storey,
      isActive: !!isActive,
      claimed: gd.godTower.fundReward,
      rows: cm.TowerFund[turn],
      prices: PRICES,
      claim: id => TokusentowerModel.ins().send9(id),
    };
  }
}
