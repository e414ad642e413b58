import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ThreevsthreeModel } from '../../net/modules/ThreevsthreeModel';
import type { In } from '../../net/records';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { type GoalStatus, type RewardItem, RewardRow } from '../../ui/RewardRow';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import type { Place } from '../parts/RankRow';
import { ownPlace, RANKING, rankingParts, rewardHead, valueHead } from '../parts/ranking';
import './rewards';

const Changed = { ranking: 1139, rewards: 1143, records: 1144 } as const;
const Status = { short: 0, ready: 1, taken: 2 } as const satisfies Record<string, GoalStatus>;
/** What can be claimed comes first, what was claimed last. */
const ORDER: readonly GoalStatus[] = [Status.ready, Status.short, Status.taken];

const TvTMatchRewardDialogSkin = skin('TvTMatchRewardDialogSkin', {
  frame: 'dialog',
  title: '场次奖励',
  w: 644,
  h: 480,
  parts: {
    btn_close: {},
    scro_list: { at: [20, 62], w: 604, h: 400 },
    list: { kind: 'list', in: 'scro_list', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** What it pays to have fought so many matches. */
export class TvTMatchRewardDialog extends withSkin(PopUpBase, TvTMatchRewardDialogSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.list.selectable = false;
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.tvt);
    ThreevsthreeModel.ins().send23();
    this.showRewards();
  }
  override update(id: number): void {
    if (id === Changed.rewards) this.showRewards();
  }
  private showRewards(): void {
    const { challengeCount, hasRewardList } = gd.tvt;
    const rows = rowsOf(cm.newpvpladdernumberreward).map(({ id, num, item }): RewardItem => {
      const status = hasRewardList.includes(id) ? Status.taken : challengeCount >= num ? Status.ready : Status.short;
      return {
        ...{ status, text: `参与${num}场`, progress: [challengeCount, num], rewards: BoxUtil.getItemOrBox(item) },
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
    super.myCreated();
    this.list.selectable = false;
    this.addAutoEventListener(() => {
      this.onlyTop = !this.onlyTop;
      this.showRanks();
    }, this.btn_top);
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.tvt);
    ThreevsthreeModel.ins().send16();
    this.showRanks();
  }
  override update(id: number): void {
    if (id === Changed.ranking) this.showRanks();
  }

  private showRanks(): void {
    const { tvtRankInfo: ranking } = gd.tvt;
    this.btn_top.label = this.onlyTop ? '显示全部' : '只看前十';
    const teams = present(ranking?.rankBean).sort((one, other) => one.rank - other.rank);
    const rewards = cm.newpvpladderrankreward[gd.tvt.getShowRound()];
    const isOdd = new Date(gd.serv.curZeroTime + 1).getMonth() % 2 === 0;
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

const TvtMatchRecordSkin = skin('TvtMatchRecordSkin', {
  frame: 'dialog',
  title: '匹配记录',
  w: 480,
  h: 400,
  parts: { btn_close: {}, txt_desc: { kind: 'longText', at: [24, 64], w: 432, h: 316, size: 15, pitch: 24 } },
});

/** Who had the team look for opponents, and who was ready. */
export class TvtMatchRecord extends withSkin(PopUpBase, TvtMatchRecordSkin) {
  override refr(): void {
    super.refr();
    this.bindSubject(gd.tvt);
    ThreevsthreeModel.ins().send28();
    this.showRecords();
  }
  override update(id: number): void {
    if (id === Changed.records) this.showRecords();
  }
  private showRecords(): void {
    const named = (name: string) => Html.str(Html.esc(name), Html.New161);
    const records = (gd.tvt.tvtMatchRecordInfo ?? []).map(({ matchTime, name, readyStatusList }) => {
      const others = present(readyStatusList).map(one => `，${named(one.roleName)}${one.readyStatus ? '已准备' : '未准备'}`);
      return `${DateUtil.getTimeStrYMDHM(matchTime, DateUtil.font_5)} ${named(name)}发起匹配成功${others.join('')}。`;
    });
    this.txt_desc.html = records.join('\n') || '当前暂无匹配记录';
  }
}

type Fighter = NonNullable<In<126046>['rankList'][number]>;
const SIDE = { w: 396, h: 62 } as const;

/** One of the fighters: how many he beat, and what he takes home. */
class KuafuTvtResultRender extends withSkin(
  ItemRenderer<Fighter>,
  skin('KuafuTvtResultRenderSkin', {
    ...SIDE,
    parts: {
      img_ground: { source: 'ui:plate', ...SIDE },
      txt_name: { at: [16, 10], w: 150, size: 16, fit: true },
      txt_server: { at: [16, 34], w: 150, style: 'small', fit: true },
      txt_kills: { at: [168, 20], w: 46, size: 18, font: 'title', align: 'center', color: '#F4C566' },
      txt_bonus: { at: [216, 21], w: 50, size: 15, align: 'center' },
      list_items: { at: [272, 7], cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
      img_left: { source: 'ui:seal', at: [290, 12], w: 84, h: 40 },
    },
  }),
) {
  protected override createChildren(): void {
    super.createChildren();
    this.img_left.caption = '已离开';
  }
  protected override dataChanged(): void {
    if (!this.data) return;
    const { camp, roleName, canRobot, canLeader, serverName, sid, killCount, exist, showReward } = this.data;
    const { winCamp, addScore } = gd.tvt.tvtRewardPanelInfo!;
    this.img_ground.source = camp === gd.honourbattle.myCamp ? 'ui:plate.lit' : 'ui:plate';
    this.txt_name.runs = Html.toEle(Html.esc(roleName) + (canRobot ? met('(AI)', false) : ''));
    this.txt_server.text = serverName || `S.${sid}`;
    this.txt_kills.text = killCount;
    this.txt_bonus.runs = Html.toEle(canLeader && camp === winCamp ? met(`+${addScore}`, true) : '0');
    this.img_left.visible = exist;
    this.list_items.data = exist ? [] : present(showReward).map(({ itemId, count }) => cellRecord(itemId, count));
  }
}

const side = (x: number) => ({ kind: 'list', at: [x, 150], cell: KuafuTvtResultRender, layout: vertical({ gap: 8 }) }) as const;
const score = (x: number) => ({ at: [x, 84], w: SIDE.w, size: 36, font: 'title', align: 'center' }) as const;
const word = (x: number) => ({ kind: 'image', at: [x, 72], w: 64, h: 64 }) as const;
const KuafuTvtResultSkin = skin('KuafuTvtResultSkin', {
  frame: 'window',
  title: '比赛结果',
  w: 860,
  h: 460,
  parts: {
    img_own: word(28),
    img_enemy: word(768),
    txt_own: score(24),
    txt_enemy: score(440),
    list_own: side(24),
    list_enemy: side(440),
    btn_ok: { text: '确定', look: 'main', at: [360, 396], w: 140 },
  },
});

/** How a match of three against three has ended. */
export class KuafuTvtResult extends withSkin(PopUpBase, KuafuTvtResultSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }
  override refr(): void {
    super.refr();
    const result = gd.tvt.tvtRewardPanelInfo;
    if (!result) return;
    const { myCamp } = gd.honourbattle;
    const hasWon = result.winCamp === myCamp;
    const [won, lost] = [result.winKillCount, result.loseKillCount];
    const fighters = present(result.rankList).sort((one, other) => Number(other.canLeader) - Number(one.canLeader));
    this.list_own.data = fighters.filter(({ camp }) => camp === myCamp);
    this.list_enemy.data = fighters.filter(({ camp }) => camp !== myCamp);
    this.txt_own.text = hasWon ? won : lost;
    this.txt_enemy.text = hasWon ? lost : won;
    for (const [image, wins] of [
      [this.img_own, hasWon],
      [this.img_enemy, !hasWon],
    ] as const) {
      image.caption = wins ? '胜' : '败';
      image.source = wins ? 'zb_s' : 'zb_b';
    }
  }
}
