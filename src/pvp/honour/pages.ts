import { campBattleRanks, strongholdRanking } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { PvpShabakeModel } from '../../net/modules/PvpShabakeModel';
import { ownPlace } from '../../ui/ranking/parts';
import { met, plain } from '../../ui/words';
import { DaKuafuType } from '../cross/matchKinds';
import { honourRanks, strongholdRewards } from '../doors';
import { askToBuy, type Offer, termsOf } from '../parts/askToBuy';
import { type Battle, MatchPage, matchParts } from '../parts/MatchPage';
import { strongholdPrizes } from './prizes';
import { guildPlaces } from './rankings';

const QUEUED = 1;
const OFFER: Offer = { instance: 69001, battle: '勇者峡谷', money: '灵符', kind: DaKuafuType.qdjd };
const Rules = { honour: 1178, stronghold: 1187 } as const;

/** The honour battle: two camps on an island. */
export class KuafuHonourBattlePop extends MatchPage {
  protected override myCreated(): void {
    super.myCreated();
    this.btn_rank.label = '排行';
  }
  protected override readonly battle: Battle = {
    title: '决战海岛',
    place: 'pond',
    rules: Rules.honour,
    ranks: honourRanks,
    waits: () => gd.honourbattle.panelInfo.matchState === QUEUED,
    join: () => GamepvpModel.ins().send1(DaKuafuType.ryzc),
    facts() {
      const { isopen, RankArr } = gd.honourbattle;
      const own = RankArr.find(({ roleName }) => roleName === gd.player.roleName);
      return [
        plain('两军登岛，先得满分者胜'),
        plain('战场状态：') + met(isopen ? '已开启' : '未开启', !!isopen),
        plain('上次战绩：') + met(own ? `第${own.rank}名  ${own.score}分` : '暂无', !!own),
      ];
    },
  };
}

const inInstance = (): boolean => cm.map[gd.map.curMapId]?.duplicate === 1 || !!cm.mapPlay[gd.map.curMapId];

const KuafuCaptureStrongholdSkin = skin('KuafuCaptureStrongholdSkin', {
  w: 432,
  h: 484,
  parts: { ...matchParts, btn_add: { text: '购买', look: 'quiet', at: [336, 372], w: 84, h: 36 } },
});

/** The battle for the strongholds of the canyon. */
export class KuafuCaptureStrongholdPop extends withSkin(MatchPage, KuafuCaptureStrongholdSkin) {
  protected override readonly battle: Battle = {
    title: '勇者峡谷',
    place: 'cliff',
    rules: Rules.stronghold,
    ranks: strongholdPrizes().length ? strongholdRewards : strongholdRanking,
    waits: () => gd.honourbattle.qzjdmatchState === QUEUED,
    join() {
      if (inInstance()) ncm.err('当前已在副本中,无法匹配！');
      else GamepvpModel.ins().send1(DaKuafuType.qdjd);
    },
    facts: () => [
      plain('击败对手：') + met(gd.honourbattle.nowqzjdkillnum, true),
      plain('我的积分：') + met(gd.honourbattle.qzjdMyscore ?? 0, true),
    ],
  };

  protected override myCreated(): void {
    super.myCreated();
    if (!strongholdPrizes().length) this.btn_rank.label = '排行';
    this.btn_add.visible = !!termsOf(OFFER);
    this.addAutoEventListener(() => askToBuy(OFFER, gd.honourbattle.qzjdpanelinfo?.buyCount ?? 0), this.btn_add);
  }
}

/** The contest of the guilds of several servers. It has no rules of its own to read. */
export class KuafuQXZLPop extends MatchPage {
  protected override readonly battle: Battle = {
    title: '群雄逐鹿',
    place: 'camp',
    ofGuilds: true,
    rules: 0,
    ranks: campBattleRanks,
    waits: () => gd.honourbattle.qxzlMatchState === QUEUED,
    join() {
      if (gd.union.haveUnion) PvpShabakeModel.ins().send10();
      else ncm.err('您还没有行会');
    },
    facts() {
      const guilds = guildPlaces();
      const own = guilds.find(({ name }) => name === gd.union.unionName);
      return [plain('参战行会：') + met(guilds.length, guilds.length > 0), plain('行会排名：') + met(ownPlace(own?.place), !!own)];
    },
  };

  protected override myCreated(): void {
    super.myCreated();
    this.btn_gz.visible = false;
    this.btn_rank.label = '排行';
  }
}
