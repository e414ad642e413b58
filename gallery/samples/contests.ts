import { rowsOf } from '../../src/config/cm';
import { arenaHub, ofActivity } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { GamepvpModel } from '../../src/net/modules/GamepvpModel';
import { battleTeam, contestFighter, duelApplication } from '../../src/pvp/doors';
import { H5KuafuDuelCtrl } from '../../src/pvp/duel/H5KuafuDuelCtrl';
import { KuafuWzzbLast, KuafuWzzbphb } from '../../src/pvp/king/lists';
import { KFTianTiPop_tt } from '../../src/pvp/ladder/KFTianTiPop_tt';
import { samples, scenes } from '../game';
import { item, pageScene } from '../props';

const NAMES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜', '南山南', '小满'];

/** The player climbs the ladder, and others stand above him. */
function ladder(): void {
  const { serv, tianti } = gd;
  Object.assign(serv, {
    openDay: 4,
    curWeekDay: 3,
    curZeroTime: serv.servertime - 15 * 3_600_000,
    openTime: serv.servertime - 3 * 86_400_000,
  });
  tianti.setTiantiInfo({
    rankStage: 4,
    point: 340,
    star: 2,
    attendCount: 31,
    sucCount: 19,
    leftCount: 6,
    hasBuyCount: 1,
    recoverCountDown: 1725,
  });
  clock.cancel(tianti.timeId); // it would run on after the window has closed
  tianti.timeId = 0;
  tianti.setRweardInfo({
    thisWeekRankInfoList: NAMES.map((name, at) => ({
      rank: at + 1,
      serverName: `青岚${at + 3}服`,
      name,
      sucCount: 60 - at,
      rankStage: 8 - at,
      star: 3,
    })),
    thisWeekInfo: { rankStage: 4, sucCount: 19, rank: 26 },
  });
}
const id = (value: number): Long => Long.createLongFromNumber(value);
/** The player leads a team of three that has fought before. */
function team(): void {
  const { tvt } = gd;
  gd.player.uid = id(1);
  const names = [gd.player.roleName, ...NAMES];
  const members = names
    .slice(0, 3)
    .map((name, at) => ({ memberId: id(at + 1), name, level: 82 - at, attack: id(2_864_350), online: at < 2 }));
  tvt.setTeamInfo({ teamId: id(9), signUp: true, round: 1, teamInfoList: members, hasInviteRisList: [] });
  const none = { windId: 0, fashionTitle: 0, fashionCloth: 0, fashionWeapon: 0, fashionWing: 0, douLi: 0, dunPai: 0, head: 0, veil: 0 };
  const worn = [
    ['沧浪阔刀', '沧浪战甲'],
    ['寒玉月杖', '寒玉法袍'],
    ['流火长剑', '流火道衣'],
  ] as const;
  const memberList = members.map((one, at) => ({
    ...one,
    ...none,
    sex: 1 + (at % 2),
    prepare: at === 1,
    weapon: item(worn[at]![0]),
    cloth: item(worn[at]![1]),
  }));
  tvt.updateTeamMatchInfo({ canPromote: false, leftTimes: 7, leaderId: id(1), round: 1, matchStatus: 0, memberList });
  const rankBean = NAMES.map((teamName, at) => ({
    teamName: `${teamName}的战队`,
    serverName: `青岚${at + 2}服`,
    rank: at + 1,
    score: 900 - 70 * at,
  }));
  tvt.updateRankInfo({ selfScore: 240, selfRank: 18, rankBean });
  tvt.setMatchRewardInfo({ challengeCount: 4, hasRewardList: [1] });
  const readyStatusList = NAMES.slice(0, 2).map((roleName, at) => ({ roleName, readyStatus: at === 0 }));
  tvt.updateRecordInfo([1, 2, 3].map(hour => ({ matchTime: 1_767_600_000 + 3600 * hour, name: NAMES[0]!, readyStatusList })));
  tvt.showNotifyInviteTipList(NAMES.slice(0, 3).map((leaderName, at) => ({ leaderId: id(at + 5), leaderName })));
  gd.honourbattle.myCamp = 1;
  const rankList = [gd.player.roleName, ...NAMES].slice(0, 6).map((roleName, at) => ({
    camp: 1 + (at % 2),
    canLeader: at < 2,
    roleName,
    canRobot: at === 4,
    serverName: '',
    sid: at + 3,
    killCount: 6 - at,
    exist: at === 5,
    showReward: [{ itemId: item('强化石'), count: 5, bestAttBean: null, jiPinBean: null }],
  }));
  tvt.tvtRewardPanelInfo = { winCamp: 1, winKillCount: 9, loseKillCount: 6, addScore: 30, rankList };
  const friend = { sex: 1, unionName: '听雨楼' };
  const list = NAMES.map((name, at) => ({
    ...friend,
    uid: id(at + 20),
    name,
    career: 1 + (at % 3),
    level: 80 - at,
    offline: at < 3 ? 0 : 1_767_600_000,
  }));
  gd.friend.setList({ type: 1, list } as never);
}
/** A duel of squads runs, and the player's own holds a point. */
function duel(minute = 2): void {
  const { kuafuDuel, serv } = gd;
  team();
  Object.assign(serv, { curWeekDay: 2, curZeroTime: serv.servertime - (20 * 60 + minute) * 60_000 });
  const member = (name: string, at: number) => ({
    memberId: id(at + 1),
    name,
    union: '听雨楼',
    career: 1 + (at % 3),
    sex: 1 + (at % 2),
    level: 80 + at,
    attack: id(2_864_350),
    online: true,
  });
  const own = [gd.player.roleName, NAMES[0]!].map(member);
  kuafuDuel.setMineTeamInfo({ teamId: id(9), index: 2, teamInfoList: own, hasInviteRisList: [] });
  const duelPoints = [4, 3, 3, 2, 2, 2, 1, 1, 1, 1].map((level, at) => ({ level, index: at + 1, num: (at * 2 + 2) % 3 }));
  kuafuDuel.setDuelinfo({ duelPoints, crossGroup: [3, 4, 5, 6], selfScore: 0, totalScore: 0 });
  kuafuDuel.setOneDuelPointInfo({
    level: 4,
    index: 1,
    teamId: id(12),
    teamInfoList: NAMES.slice(3, 5).map((name, at) => member(name, at + 4)),
    totalAtk: id(1),
  });
  kuafuDuel.setResDuelRank({
    duelRank: NAMES.map((name, at) => ({ rid: id(at), name: `${at + 3}.${name}`, score: 90 - 8 * at })),
    serverRank: [5, 3, 6].map((sid, at) => ({ sid, score: 320 - 60 * at })),
  });
  const itemBean = ['强化石', '赤晶', '龙骨'].map((name, at) => ({
    itemId: item(name),
    count: 9 - at,
    bestAttBean: null,
    jiPinBean: null,
  }));
  kuafuDuel.duelresult = { bossOwnerName: NAMES.slice(0, 2), itemBean, dropType: 1 };
  kuafuDuel.showNotifyInviteTipList(NAMES.slice(0, 2).map((leaderName, at) => ({ leaderId: id(at + 5), leaderName })));
}
/** The king contest has its leaders, and the player has fought in it. */
function kings(): void {
  const { honourbattle } = gd;
  ladder();
  gd.player.uid = id(1);
  honourbattle.myCamp = 1;
  honourbattle.updateWzzbCountInfo({
    matchState: 0,
    leftBuyCount: 3,
    tokenExpirationTime: 0,
    playerBean: { rank: 12, dan: 2, stars: 3, roleName: gd.player.roleName },
  });
  const none = { fashionCloth: 0, fashionWeapon: 0, dunpai: 0, head: 0, veil: 0 };
  const rankBean = NAMES.map((roleName, at) => ({ ...none, roleName, dan: 4 - (at >> 1), star: 5 - (at % 5), sex: 1 + (at % 2) }));
  honourbattle.updateWzzbRankInfo({ rankBean });
  // Who asks for the ranking gets it at once.
  GamepvpModel.ins().send24 = () => honourbattle.updateWzzbRankInfo({ rankBean });
  const fighters = [gd.player.roleName, ...NAMES].slice(0, 6);
  const rankList = fighters.map((roleName, at) => ({
    roleId: id(at + 1),
    camp: 1 + (at % 2),
    roleName,
    killCount: 6 - at,
    score: 10 * (6 - at),
  }));
  honourbattle.updateWzzbResultInfo({ winCamp: 1, rankList, winKillCount: 12, loseKillCount: 9 });
  uim.hide(793); // it has come by itself, and leads on
  arenaHub.close();
  honourbattle.teamInfo = undefined;
}
Object.assign(samples, {
  590: ladder,
  607: ladder,
  756: ladder,
  759: ladder,
  837: ladder,
  ...Object.fromEntries([664, 687, 688, 689, 776, 777, 778, 787, 865].map(type => [type, team])),
  ...Object.fromEntries([3025, 3029, 3030, 3031, 3032].map(type => [type, duel])),
  ...Object.fromEntries([741, 742, 753, 754, 774].map(type => [type, kings])),
  767() {
    kings();
    battleTeam.open({ lookOtherTeam: false });
  },
  7880() {
    kings();
    contestFighter.open(gd.honourbattle.wzzbRankInfo!.rankBean[0]!);
  },
  /** The battle begins in a while. */
  7881() {
    gd.arpgInst.createTime = gd.serv.servertime / 1000 + 60;
  },
  318() {
    kings();
    arenaHub.open(null, 1, 1);
  },
  793: kings,
  /** While there are duels it leads back to their map. */
  3028: () => duel(-60),
  3027() {
    duel();
    duelApplication.open(1);
  },
});

/** The ladder between servers. */
const acrossServers = (): void => {
  ladder();
  gd.tianti.isKFTianti = true;
  gd.angler.tianti_times = 1;
};
scenes['duel on its map'] = pageScene(H5KuafuDuelCtrl, undefined, () => {
  duel();
  const owner = { ownerId: id(5), name: '一剑霜寒', group: 2, unionName: '3' };
  gd.kuafuDuel.setResDuelOwner({
    x: 9,
    y: 9,
    hpPer: 10_000,
    ...owner,
    monHpPer: 6400,
    monId: rowsOf(cm.monster).find(({ name }) => name === '赤鬃山君')!.id,
  });
});
scenes['ladder between servers'] = pageScene(KFTianTiPop_tt, undefined, acrossServers);
/** Whoever has claimed everything that is free can light the torch. */
const TORCH = 811_001;
samples[811] = () => {
  const goals = rowsOf(cm.milin).filter(({ activityid }) => activityid === TORCH);
  const levels = goals.map(({ id, reward }) => [id, { process: 16, freeRewardState: 2, payRewardState: Number(!reward && id < 81_104) }]);
  gd.activity.KaoshangdDic = { [TORCH]: Object.fromEntries(levels) };
  uim.show(811, ofActivity.tell(null, TORCH));
};

scenes['kings of the season'] = pageScene(KuafuWzzbphb, undefined, kings);
scenes['kings of the past'] = pageScene(KuafuWzzbLast, undefined, kings);
