import { lists, named, setting, texts } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { TokusentowerModel } from '../../net/modules/TokusentowerModel';
import { fitHeight } from '../../ui/fitHeight';
import { BagEquipRender40 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { type Fund, FundPop, fundPayments } from '../parts/FundPop';

/** What the floors of the god tower pay for a first victory, as its list tells. */
const prizes = setting(135308, lists('&', named('first floor#last floor#reward', texts())));
/** With which payment (`recharge`) the fund of the god tower begins, turn by turn. */
const payments = setting(135321, fundPayments);
const HIGHEST = 420;

/** What the first climbers of some floors got. */
class GodTowerRewardsRender extends withSkin(
  ItemRenderer<readonly string[]>,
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
    const [from, to, ...reward] = this.data ?? [];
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
    this.list_rewards.data = prizes().filter(({ length }) => length);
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
      payments: payments(),
      claim: id => TokusentowerModel.ins().send9(id),
    };
  }
}
