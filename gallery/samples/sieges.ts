/*
 * Fills the rankings, unions and donors of the castle siege, mostly from two lists of names. Ranks
 * follow the list order and scores fall by a fixed step. The samples only set data, while the
 * kills scene also opens its window and delivers the figures later.
 */
import { gd } from '../../src/core/live';
import { siegeKills } from '../../src/dungeon/doors';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { samples, scenes } from '../game';

const NAMES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜', '南山南', '小满'];
const GUILDS = ['听雨楼', '云海阁', '长风盟', '青灯会'];
const id = (value: number): Long => Long.createLongFromNumber(value);

/** The castle is besieged, and the guilds fight for points. */
function siege(): void {
  const { union } = gd;
  // The ranks constant is declared further down. That works because siege is first called after
  // the module has loaded; an earlier call would throw.
  gd.arpgInst.guildFightRanks = ranks;
  Object.assign(union, {
    unionInfo: { unionId: id(2) },
    warlordUnion: { unionName: GUILDS[0] },
    changeUnionData: { unionName: GUILDS[0] },
  });
  union.sbkCurUnionList = GUILDS.map((name, at) => ({ rank: at + 1, name, unionName: name, score: 98_640 - 9000 * at }));
  // The remainder hands out the four guilds in turn, so the seventh fighter belongs to the third
  // guild again.
  union.sbkCurPersonList = NAMES.map((name, at) => ({ rank: at + 1, name, unionName: GUILDS[at % 4]!, score: 8640 - 900 * at }));
}
/** Two have given something, the player among them. */
samples[464] = () => {
  // The list runs from the lower rank to the higher: the player is second with 128,000 and the
  // other first with 528,000.
  const donors = [gd.player.roleName, '慕容听雨望江南'].map((roleName, at) => ({
    rank: 2 - at,
    roleName,
    donateNum: 128_000 + 400_000 * at,
  }));
  gd.union.sbkDonateRankData = { myHistoryDonateNum: 128_000, personDonateInfos: donors };
};
const ranks = GUILDS.map((unionName, at) => ({ unionId: id(at + 1), unionName, rank: at + 1, score: 8640 - 900 * at }));
Object.assign(samples, { 714: siege, 844: siege, 845: siege, 848: siege, 3003: siege });

scenes['471 kills in the siege'] = () => {
  siege();
  siegeKills.open();
  const fighters = NAMES.map((roleName, at) => ({
    roleName,
    unionName: GUILDS[at % 4]!,
    score: 8640 - 900 * at,
    kill: 64 - 9 * at,
    dead: 12,
    assist: 128 - at,
    rank: 1,
  }));
  // The figures come after the window has opened, as an answer would.
  clock.after(50, () => gd.union.setShobakKDAInfo(fighters));
};
