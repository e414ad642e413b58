import { type Cell, rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { MochaoModel } from '../../net/modules/MochaoModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { type RewardItem, RewardRow } from '../../ui/RewardRow';
import { type Place, RankRow, ROW } from '../../ui/ranking/RankRow';
import { met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';

interface ScoreRow {
  id: number;
  type: number;
  /** The score to reach, or the place among the guilds. */
  point: number;
  reward: Cell;
}
declare module '../../config/cm' {
  interface Cm {
    /** What points at the nests pay. */
    mochaojifen: Table<ScoreRow>;
  }
}

const Tab = { scores: 1, guilds: 2 } as const;
const Status = { short: 0, ready: 1, taken: 2 } as const;
const MYRIAD = 10_000;

const MoChaoJiFenRewardSkin = skin('MoChaoJiFenRewardSkin', {
  frame: 'dialog',
  title: '积分奖励',
  w: 644,
  h: 560,
  parts: {
    radio_jf: { look: 'topTabWide', text: '积分奖励', value: Tab.scores, at: [20, 60] },
    radio_rank: { look: 'topTabWide', text: '行会排行', value: Tab.guilds, at: [142, 60] },
    txt_week: { at: [280, 60], w: 344, size: 15, align: 'right' },
    txt_total: { at: [280, 80], w: 344, size: 15, align: 'right' },
    scro_scores: { at: [20, 108], w: 604, h: 434 },
    list_scores: { in: 'scro_scores', cell: RewardRow, layout: vertical({ gap: 6 }) },
    scro_ranks: { at: [(644 - ROW.w) / 2, 108], w: ROW.w, h: 434 },
    list_ranks: { in: 'scro_ranks', cell: RankRow, layout: vertical({ gap: 6 }) },
  },
});

const rewards = (type: number): ScoreRow[] => rowsOf(cm.mochaojifen).filter(row => row.type === type);

/** What the own points pay, and what the best guilds get. */
export class MoChaoJiFenReward extends withSkin(PopUpBase, MoChaoJiFenRewardSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    for (const list of [this.list_scores, this.list_ranks]) list.selectable = false;
    for (const radio of [this.radio_jf, this.radio_rank]) radio.group = this.tabs;
    this.listen(this.tabs, 'change', radio => this.showTab(Number(radio.value)));

    this.hear(gd.mochao, { all: this.showScores, scores: this.showScores, guilds: this.showGuilds });
  }
  override refr(): void {
    this.tabs.selectedValue = Tab.scores;
    this.showTab(Tab.scores);
  }

  private showTab(tab: number): void {
    const isRanking = tab === Tab.guilds;
    this.scro_ranks.visible = isRanking;
    this.scro_scores.visible = this.txt_week.visible = this.txt_total.visible = !isRanking;
    if (isRanking) MochaoModel.ins().send13();
    else this.showScores();
  }
  private showScores(): void {
    const { moChaoJifen, moChaoTotalJifen, moChaoRewardInfo } = gd.mochao;
    this.txt_week.html = plain('本周累计积分：') + met(moChaoJifen, true);
    this.txt_total.html = plain('终身累计积分：') + met(moChaoTotalJifen, true);
    this.list_scores.data = rewards(Tab.scores).map(({ id, point, reward }): RewardItem => {
      const status = moChaoRewardInfo[id]?.status ?? Status.short;
      return {
        text: `${point}积分`,
        rewards: BoxUtil.getItemOrBox(reward),
        ...(status === Status.ready
          ? { status, button: '快速领取' }
          : status === Status.short
            ? { status, side: '未达成', color: 49 }
            : { status: Status.taken }),
        tap: () => MochaoModel.ins().send11(id),
      };
    });
  }
  private showGuilds(): void {
    this.list_ranks.data = rewards(Tab.guilds).map(({ point, reward }): Place => {
      const guild = gd.mochao.moChaoUnionRank[point - 1];
      return { place: point, reward, name: guild?.unionName, value: guild && scoreText(guild.score.toNumber()) };
    });
  }
}
const scoreText = (score: number): string => (score > MYRIAD ? `${(score / MYRIAD).toFixed(2)}万` : String(score));
