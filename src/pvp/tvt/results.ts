import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ThreevsthreeModel } from '../../net/modules/ThreevsthreeModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { type GoalStatus, type RewardItem, RewardRow } from '../../ui/RewardRow';
import { ownPlace, RANKING, rankingParts, rewardHead, valueHead } from '../../ui/ranking/parts';
import type { Place } from '../../ui/ranking/RankRow';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { BattleResult, type Combatant } from '../parts/BattleResult';
import './rewards';

const Status = { short: 0, ready: 1, taken: 2 } as const satisfies Record<string, GoalStatus>;
/** What can be claimed comes first, what was claimed last. */
const ORDER: readonly GoalStatus[] = [Status.ready, Status.short, Status.taken];

const TvTMatchRewardDialogSkin = skin('TvTMatchRewardDialogSkin', {
  frame: 'dialog',
  title: '场次奖励',
  w: 644,
  h: 480,
  parts: {
    scro_list: { at: [20, 62], w: 604, h: 400 },
    list: { kind: 'list', in: 'scro_list', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** What it pays to have fought so many matches. */
export class TvTMatchRewardDialog extends withSkin(PopUpBase, TvTMatchRewardDialogSkin) {
  protected override myCreated(): void {
    this.list.selectable = false;

    this.hear(gd.tvt, { rewards: this.showRewards });
  }
  override refr(): void {
    ThreevsthreeModel.ins().send23();
    this.showRewards();
  }
  private showRewards(): void {
    const { challengeCount, hasRewardList } = gd.tvt;
    const rows = rowsOf(cm.newpvpladdernumberreward).map(({ id, num, item }): RewardItem => {
      const status = hasRewardList.includes(id) ? Status.taken : challengeCount >= num ? Status.ready : Status.short;
      return {
        status,
        text: `参与${num}场`,
        progress: [challengeCount, num],
        rewards: BoxUtil.getItemOrBox(item),
        ...(status === Status.ready ? { button: '领取' } : { side: '未达成', color: 49 }),
        tap: () => ThreevsthreeModel.ins().send25(id),
      };
    });
    this.list.data = ORDER.flatMap(status => rows.filter(row => row.status === status));
  }
}

const PLACES = 50;
const TOP = 10;
const TvTRankRewardDialogSkin = skin('TvTRankRewardDialogSkin', {
  frame: 'dialog',
  title: '战队排行',
  ...RANKING,
  parts: {
    ...rankingParts,
    cap_name: { ...rankingParts.cap_name, text: '战队' },
    cap_reward: rewardHead,
    cap_value: valueHead('积分'),
    btn_top: { look: 'quiet', at: [430, 10], w: 104, h: 30 },
  },
});

/** The best teams, and what their places pay at the end of the round. */
export class TvTRankRewardDialog extends withSkin(PopUpBase, TvTRankRewardDialogSkin) {
  private onlyTop = false;

  protected override myCreated(): void {
    this.list.selectable = false;
    this.addAutoEventListener(() => {
      this.onlyTop = !this.onlyTop;
      this.showRanks();
    }, this.btn_top);

    this.hear(gd.tvt, { ranking: this.showRanks });
  }
  override refr(): void {
    ThreevsthreeModel.ins().send16();
    this.showRanks();
  }

  private showRanks(): void {
    const { tvtRankInfo: ranking } = gd.tvt;
    this.btn_top.label = this.onlyTop ? '显示全部' : '只看前十';
    const teams = present(ranking?.rankBean).sort((one, other) => one.rank - other.rank);
    const rewards = cm.newpvpladderrankreward[gd.tvt.getShowRound()];
    const isOdd = DateUtil.ofZone(gd.serv.curZeroTime + 1).getUTCMonth() % 2 === 0;
    this.scroll.stopAnimation();
    this.scroll.scrollV = 0;
    this.list.data = Array.from({ length: this.onlyTop ? TOP : PLACES }, (_, at): Place => {
      const { teamName, serverName, score = 0 } = teams[at] ?? {};
      const row = rewards?.[at + 1];
      return { place: at + 1, name: teamName, server: serverName, value: score, reward: isOdd ? row?.item : row?.item1 };
    });
    this.txt_rank.text = ownPlace(ranking?.selfRank);
    this.txt_name.text = '我的战队';
    this.txt_lv.text = `我的战队积分：${ranking?.selfScore ?? 0}`;
  }
}

const RECORD = 440;
type Match = NonNullable<typeof gd.tvt.tvtMatchRecordInfo>[number];
/** When the team looked for opponents, who began it, and who was ready: as high as its words. */
class MatchRecord extends withSkin(
  ItemRenderer<Match>,
  skin('MatchRecordSkin', {
    frame: 'row',
    w: RECORD,
    h: 44,
    parts: {
      txt_time: { at: [12, 12], w: 120, size: 13, color: '#9AA7A3', wrap: true },
      txt_desc: { at: [140, 11], w: RECORD - 152, size: 15, pitch: 22, wrap: true },
    },
  }),
) {
  protected override dataChanged(): void {
    const { matchTime, name, readyStatusList } = this.data;
    const named = (one: string) => Html.str(Html.esc(one), Html.New161);
    const others = present(readyStatusList).map(one => `，${named(one.roleName)}${one.readyStatus ? '已准备' : '未准备'}`);
    this.txt_time.text = DateUtil.getTimeStrYMDHM(matchTime, DateUtil.font_5);
    this.txt_desc.html = `${named(name)}发起匹配成功${others.join('')}。`;
    this.height = this.txt_desc.textHeight + 22;
  }
}

const TvtMatchRecordSkin = skin('TvtMatchRecordSkin', {
  frame: 'dialog',
  title: '匹配记录',
  w: 480,
  h: 400,
  parts: {
    scro_list: { at: [20, 64], w: RECORD, h: 316 },
    list: { kind: 'list', in: 'scro_list', cell: MatchRecord, layout: vertical({ gap: 6 }), empty: '当前暂无匹配记录' },
  },
});

/** Who had the team look for opponents, and who was ready. */
export class TvtMatchRecord extends withSkin(PopUpBase, TvtMatchRecordSkin) {
  protected override myCreated(): void {
    this.hear(gd.tvt, { records: this.showRecords });
  }

  override refr(): void {
    ThreevsthreeModel.ins().send28();
    this.showRecords();
  }
  private showRecords(): void {
    this.list.data = gd.tvt.tvtMatchRecordInfo ?? [];
  }
}

/** How a match of three against three has ended. */
export class KuafuTvtResult extends BattleResult {
  override refr(): void {
    const result = gd.tvt.tvtRewardPanelInfo;
    if (!result) return;
    const { winCamp, addScore, winKillCount, loseKillCount } = result;
    const fighters = present(result.rankList)
      .sort((one, other) => Number(other.canLeader) - Number(one.canLeader))
      .map(
        ({ camp, roleName, canRobot, canLeader, serverName, sid, killCount, exist, showReward }): Combatant => ({
          camp,
          kills: killCount,
          hasLeft: exist,
          name: Html.esc(roleName) + (canRobot ? met('(AI)', false) : ''),
          note: serverName || `S.${sid}`,
          bonus: canLeader && camp === winCamp ? addScore : 0,
          rewards: present(showReward).map(({ itemId, count }) => cellRecord(itemId, count)),
        }),
      );
    this.showBattle(fighters, winCamp === gd.honourbattle.myCamp, [winKillCount, loseKillCount]);
  }
}
