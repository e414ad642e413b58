/*
 * Sets up a war between two alliances and a siege between servers, then registers the windows and
 * scenes that show them. The war and siege functions only write invented data into gd; each entry
 * runs one of them before it opens or builds a page. The names, servers and beans at the top are
 * shared, so the same people appear across the windows.
 */
import { allianceWar } from '../../src/core/doors';
import { gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { H5FightLeagueCtrl } from '../../src/pvp/alliance/H5FightLeagueCtrl';
import { territories } from '../../src/pvp/alliance/territories';
import { allianceBoss } from '../../src/pvp/doors';
import { samples, scenes } from '../game';
import { item, pageScene } from '../props';

const HUB = 3072;
const NAMES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜', '南山南', '小满'];
const SERVERS = ['青岚镇', '听松谷', '望月楼', '寒潭渡', '流火岭', '云海阁', '断桥残雪', '无灯塔'];
const id = (value: number): Long => Long.createLongFromNumber(value);

/** The war runs: both sides hold something, and some boxes were taken. */
function war(group = 11): void {
  const { fightLeague, union, serv, boss } = gd;
  const openTime = serv.servertime - 3 * 86_400_000;
  Object.assign(serv, { curZeroTime: serv.servertime - 15 * 3_600_000, openDay: 4, openTime });
  // There are eight servers but seven names, so the remainder makes the last server reuse the
  // first name. The first four servers become the own side and the other four the opposing one.
  const servers = SERVERS.map((name, at) => ({ sid: at, serverName: name, firstName: NAMES[at % NAMES.length]! }));
  fightLeague.updateAllianceWarInfo({ group, selfScore: 12_640, otherScore: 9870, selfs: servers.slice(0, 4), others: servers.slice(4) });
  // Needs at least five territory ids. The first three go to the own side and the next two to the
  // other, and the first one is also passed as dupIds.
  const [a, b, c, d, e] = fightLeague.fldupIds as [number, number, number, number, number];
  fightLeague.updateAllianceDuplicate({ duplicateIds: [a, b, c], otherDupIds: [d, e], free: 0, dupIds: [a], count: 3 });
  // Turns names into worn pieces: the weapon gets index 1 and the cloth index 5.
  const worn = (weapon: string, cloth: string) =>
    [item(weapon), item(cloth)].map((itemId, at) => ({ index: at ? 5 : 1, subtype: 0, itemId }));
  const officers = [worn('沧浪阔刀', '沧浪战甲'), worn('寒玉月杖', '寒玉法袍')];
  union.sbkUniInfo = {
    unionName: '听雨楼',
    ladderList: officers.map((equipList, at) => ({ name: NAMES[at]!, sex: 1 + at, equipList, showFashion: [] })),
  };
  const { monsterId } = boss.getDagdonArr(101) ?? {};
  boss.callDragonCount = { [Number(monsterId)]: 2 };
  boss.worldGardenBossNum = [101, 102].map((groupId, at) => ({ groupId, count: 2 * at, countLimit: 3 })) as never;
  // Entries lie one hour apart. The first five name the next player as the killer, and the last
  // two leave it empty.
  boss.killDragonLogs = NAMES.map((callName, at) => ({
    time: id(1_767_600_000_000 + 3_600_000 * at),
    pos: '召龙台(120,85)',
    callName,
    killName: at < 5 ? NAMES[at + 1]! : '',
  }));
}

/**
 * Groups alternate between 11 and 12, and sids go 3, 123, 243 and so on.
 */
const beans = NAMES.map((name, at) => ({ sid: 3 + 120 * at, name, group: 11 + (at % 2) }));
/** The siege between servers: half of the castle is taken. */
function siege(): void {
  const { kuafusbk } = gd;
  const guilds = ['云海阁', '长风盟', '断桥残雪堂', '听雨楼'];
  // Points 1 and 2 go to the second and third guild, and point 3 has no owner.
  kuafusbk.updateMapPanelInfo({ points: [1, 2, 3].map(index => ({ index, unionName: index > 2 ? '' : guilds[index]! })) });
  kuafusbk.updateScoreRankInfo({ list: guilds.map((unionName, at) => ({ rank: at + 1, unionName, score: 1200 - 240 * at })) });
  // Builds a bean for each name but keeps only the first two, for the leader and the second; the
  // third post is passed as null.
  const [leaderBean, secondBean] = NAMES.map((name, at) => ({ name, unionName: guilds[0]!, career: 1 + (at % 3), sex: 1 + (at % 2) }));
  kuafusbk.updatesbkPanelInfo({ allyName: '火龙盟', leaderBean: leaderBean!, secondBean: secondBean!, thirdBean: null });
}
Object.assign(samples, {
  7882: siege,
  [HUB]: war,
  3073() {
    war();
    allianceBoss.open({ dupId: territories()[0]!.id, beans });
  },
  3082: war,
});
// The matching scene uses group 20 instead of the default 11. The territory scene runs war first
// and then sets the current map to that of the first territory.
Object.assign(scenes, {
  'alliances are matched'() {
    war(20);
    allianceWar.open();
  },
  'alliances in a territory': pageScene(H5FightLeagueCtrl, undefined, () => {
    war();
    const territory = territories()[0]!;
    Object.assign(gd.arpgInst, { cfgId: territory.id });
    gd.map.curMapId = territory.mapId;
    gd.fightLeague.updateReqAllianceDuplicateHp(5001);
    gd.fightLeague.updateAllianceNum({ ownerId: id(5), ownerName: '一剑霜寒', ownerGroup: 12, num1: 12, num2: 8 });
  }),
});
