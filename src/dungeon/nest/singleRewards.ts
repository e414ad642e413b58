import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { SpiritmonsterModel } from '../../net/modules/SpiritmonsterModel';
import { PopCommon } from '../../ui/PopCommon';
import { type RewardItem, RewardRow } from '../../ui/RewardRow';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Lang } from '../../util/Lang';
import type { NestRewardRow, SingleReward } from './NestData';

const RULES = 6056;
/** So many rewards are announced beside those that were claimed. */
const MOST = 5;

/** What clearing a nest once pays. */
export const singleRewards = (nest: number): NestRewardRow[] =>
  rowsOf(cm.nestReward[nest] ?? {}).filter(({ singleReward }) => singleReward);

const place = ({ state }: SingleReward): number => (state === Reward.ready ? 0 : state === Reward.taken ? 2 : 1);

/** The rewards as they are listed: what can be claimed, the next ones, and what was claimed. */
export function listedRewards(states: readonly SingleReward[]): (SingleReward & NestRewardRow)[] {
  let announced = 0;
  return [...states]
    .sort((a, b) => place(a) - place(b) || a.duplicateId - b.duplicateId)
    .flatMap(entry => singleRewards(entry.duplicateId).map(row => ({ ...row, ...entry })))
    .filter(({ state }) => state === Reward.taken || ++announced <= MOST);
}

const rowOf = ({ duplicateId, state, singleReward, description = '' }: SingleReward & NestRewardRow): RewardItem => ({
  status: state === Reward.taken ? 2 : state === Reward.ready ? 1 : 0,
  button: state === Reward.ready ? '领取' : undefined,
  side: '未完成',
  color: 46,
  text: description,
  rewards: BoxUtil.getItemOrBox(singleReward),
  tap: () => SpiritmonsterModel.ins().send25(duplicateId),
});

/** The rewards for clearing nests once. */
class NestSingleRewardPop extends withSkin(
  UIBase,
  skin('NestSingleRewardSkin', {
    w: 604,
    h: 484,
    parts: {
      txt_desc: { style: 'dim', at: [4, 2], w: 596 },
      list_rewards: { at: [0, 30], w: 604, h: 454, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 6 }) },
    },
  }),
) {
  protected override myCreated(): void {
    this.hear(gd.nest, { rewards: this.fill });
  }

  override refr(): void {
    this.txt_desc.text = Lang.getId(RULES);
    this.fill();
    SpiritmonsterModel.ins().send23();
  }
  private fill(): void {
    this.list_rewards.data = listedRewards(gd.nest.nestSingleRewardData ?? []).map(rowOf);
  }
}

/** The window of the rewards for those who clear nests alone: it has no tabs. */
export class NestSingleReward extends PopCommon {
  protected override onRadioSelected(_value: number): void {
    this.changePage(new NestSingleRewardPop(), '单通奖励');
    super.onRadioSelected(0);
  }
}
