import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { SpiritmonsterModel } from '../../net/modules/SpiritmonsterModel';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { RankDialog, type RankLine, rankDialog } from '../parts/RankDialog';
import type { NestRank } from './NestData';

const HEIGHTS = [330, 280] as const;
const RULES = 6057;

const NestTeamRankSkin = skin('NestTeamRankSkin', {
  ...rankDialog,
  title: '组队排行',
  h: 476,
  parts: {
    ...rankDialog.parts,
    txt_rewards: { ...rankDialog.parts.txt_rewards, text: '奖励' },
    txt_desc: { at: [20, 438], w: 520, align: 'center', style: 'small' },
  },
});

const lineOf = (rank: number, entry?: NestRank | null): RankLine => {
  const layer = cm.duplicate[entry?.duplicateId ?? 0]?.sequence;
  return {
    rank,
    name: entry?.roleName,
    layer: layer ? `${layer}层` : '',
    time: entry ? `${entry.useTime}秒` : '',
    rewards: Logic.getNestTeamRewardByRank(rank),
  };
};

/** The fastest teams of the highest nests, with what each rank is paid. */
export class NestTeamRank extends withSkin(RankDialog, NestTeamRankSkin) {
  protected override myCreated(): void {
    this.hear(gd.nest, { ranks: this.fill });
  }

  override refr(): void {
    this.txt_desc.text = Lang.getId(RULES);
    this.fill();
    SpiritmonsterModel.ins().send19();
  }

  private fill(): void {
    const { nestTeamRankData = [], nestSelfRankData: own } = gd.nest;
    const lines = Object.keys(cm.shouchaorewardrank).map(rank => lineOf(Number(rank), nestTeamRankData[Number(rank) - 1]));
    this.showRanks(lines, own && own.rank > 0 ? lineOf(own.rank, own) : undefined, HEIGHTS);
  }
}
