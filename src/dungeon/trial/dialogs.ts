import { setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { QunxingModel } from '../../net/modules/QunxingModel';
import { TuluModel } from '../../net/modules/TuluModel';
import type { In } from '../../net/records';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { type Fund, FundPop, fundPayments } from '../parts/FundPop';
import { RankDialog, type RankLine, rankDialog } from '../parts/RankDialog';
import { offered } from './floors';

const HEIGHTS = [350, 295] as const;
/** With which payment (`recharge`) the fund of the star-group trial begins, turn by turn. */
const payments = setting(135333, fundPayments);

type Climber = In<326007>['qunXingRankList'][number] & object;

const lineOf = ({ rank, roleName, duplicateId, useTime }: Climber): RankLine => ({
  rank,
  name: roleName,
  layer: `${duplicateId}层`,
  time: `${useTime.toString()}秒`,
});

/** Who came furthest in the trial. */
export class HuanJingTowerRankDialog extends withSkin(
  RankDialog,
  skin('HuanJingTowerRankDialogSkin', { ...rankDialog, title: '试炼排行', h: 466 }),
) {
  protected override myCreated(): void {
    this.hear(gd.boss, {
      trialRanks: () => {
        const { qunXingRankList, personRank: own } = gd.boss.qunxingRankData!;
        this.showRanks(present(qunXingRankList).map(lineOf), own && own.rank > 0 ? lineOf(own) : undefined, HEIGHTS);
      },
    });
  }

  override refr(): void {
    this.showRanks([], undefined, HEIGHTS);
    QunxingModel.ins().send6();
  }
}

/** What a floor pays once it is won. */
export class HuanJingTowerRewardsRender extends withSkin(
  ItemRenderer<number>,
  skin('HuanJingTowerRewardsRenderSkin', {
    frame: 'row',
    w: 560,
    h: 72,
    parts: {
      txt_label: { size: 16, at: [18, 25], w: 150 },
      scro_items: { at: [176, 6], w: 262, h: 60, sideways: true },
      list_items: { in: 'scro_items', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
      btn_get: { look: 'main', at: [446, 16], w: 100, h: 40 },
      img_hint: { source: 'ui:dot', at: [538, 12], w: 12, h: 12 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && TuluModel.ins().send7(this.data));
  }
  protected override dataChanged(): void {
    const floor = this.data ?? 0;
    const won = gd.boss.qunXingData - 1;
    const isWon = won >= floor;
    const isClaimed = isWon && floor in gd.boss.qxHasReward;
    const isReady = isWon && !isClaimed;
    this.txt_label.html = `通关${floor}层${Html.str(`(${won}/${floor})`, isWon ? ink.good : ink.bad)}`;
    this.list_items.data = BoxUtil.getItemOrBox(cm.duplicate[cm.hjztReward[floor]?.duplicate ?? 0]?.showRewards);
    this.scro_items.scrollH = 0;
    this.btn_get.label = isClaimed ? '已领取' : '领取';
    this.btn_get.enabled = this.img_hint.visible = isReady;
    this.shining = isReady;
  }
}

/** The rewards of the floors, what can still be claimed first. */
export class HuanJingTowerRewardsPop extends withSkin(
  PopUpBase,
  skin('HuanJingTowerRewardsPopSkin', {
    frame: 'dialog',
    title: '层数奖励',
    w: 600,
    h: 480,
    parts: {
      list_rewards: { at: [20, 64], w: 560, h: 396, scroll: 'down', cell: HuanJingTowerRewardsRender, layout: vertical({ gap: 8 }) },
    },
  }),
) {
  protected override myCreated(): void {
    this.hear(gd.boss, { trialRewards: this.refr });
  }

  override refr(): void {
    const isClaimed = (floor: number) => Number(floor in gd.boss.qxHasReward);
    this.list_rewards.data = offered()
      .filter(({ duplicate }) => cm.duplicate[duplicate ?? 0]?.showRewards)
      .map(({ id }) => id)
      .sort((a, b) => isClaimed(a) - isClaimed(b) || a - b);
  }
}

/** The fund of the trial. */
export class HuanJingFundPop extends FundPop {
  protected override myCreated(): void {
    super.myCreated();
    gd.angler.red_hjztFundFirst = false;
    gd.angler.checkHJZTAngler();
    gd.boss.trialChanged();

    this.hear(gd.boss, { trial: this.showFund });
  }
  override refr(): void {
    this.showFund();
  }

  protected get fund(): Fund {
    const { qunXingFundTurn: turn, qunXingData: storey, qxFundIsActive, qxFundReward: claimed } = gd.boss;
    return {
      name: '群星试炼',
      turn,
      storey,
      isActive: !!qxFundIsActive,
      claimed,
      rows: cm.hjztFund[turn],
      payments: payments(),
      claim: id => QunxingModel.ins().send8(id),
    };
  }
}
