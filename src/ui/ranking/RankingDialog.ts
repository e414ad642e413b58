import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender48 } from '../item/cells';
import { PopUpBase } from '../PopUpBase';
import { ownPlace, RANKING, rankingParts, rewardHead, valueHead } from './parts';
import { goodsOf, type Place } from './RankRow';

/** The parts of a window with a ranking, for those that show more beside it. */
const rankingDialog = {
  frame: 'dialog',
  title: ' ',
  ...RANKING,
  parts: {
    ...rankingParts,
    txt_title: {},
    cap_reward: rewardHead,
    cap_value: valueHead('积分'),
    scro_won: { in: 'grp_zj', at: [286, 2], w: 158, h: 48, sideways: true },
    list_won: { in: 'scro_won', cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
  },
} as const;

/** All places of a ranking, and below them the own one. */
export class RankingDialog extends withSkin(PopUpBase, skin('RankingDialogSkin', rankingDialog)) {
  protected override myCreated(): void {
    this.list.selectable = false;
  }
  protected showRanking(places: readonly Place[], own: Place): void {
    this.list.data = places;
    this.txt_rank.text = ownPlace(own.place);
    this.txt_name.text = own.name;
    this.txt_lv.text = own.value ?? 0;
    this.list_won.data = goodsOf(own);
    this.cap_reward.visible = [own, ...places].some(one => goodsOf(one).length > 0);
  }
}
