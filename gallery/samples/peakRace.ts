/*
 * Stages an evening of the peak race and shows its hub, schedule, map panels and windows at chosen
 * moments. race does the groundwork: it places the clock, builds 64 fighters with their wins and
 * fills in bets, battles and worship. Scenes and samples are wrapped in functions that run race
 * first and open a window afterwards, because what opens reads gd.peakRace. Those that put pages
 * on the stage themselves return a teardown.
 */
import { contestHub } from '../../src/core/doors';
import { gd, mStage } from '../../src/core/live';
import { letTell } from '../../src/data/letTell';
import { Long } from '../../src/net/Long';
import { contestBet, peakRaceCall, peakRaceResult } from '../../src/pvp/doors';
import { KuafuSchedule } from '../../src/pvp/peakRace/KuafuSchedule';
import { H5dfdjReadyCtrl, H5dfdjStartCtrl } from '../../src/pvp/peakRace/mapPanels';
import { samples, scenes } from '../game';

const _HUB = 590;
const NAMES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜公子', '南山南', '小满', '九天十地唯我独尊'];
const HOUR = 3_600_000;
/**
 * The player's seat, counted from 0. rids are one higher than seats, so the player's is 9.
 */
const OWN = 8;
const id = (value: number): Long => Long.createLongFromNumber(value);
/**
 * Eight names repeat over all seats, except that the player's seat takes the current role name.
 * Power falls by 1000 per seat, so seat 0 is the strongest.
 */
const fighter = (seat: number, winCount: number) => ({
  rid: id(seat + 1),
  name: seat === OWN ? gd.player.roleName : NAMES[seat % 8]!,
  winCount,
  group: 1,
  career: 1 + (seat % 3),
  sex: 1 + (seat % 2),
  power: id(2_864_350 - 1000 * seat),
});

/** An evening of the race, at an hour: the one who stands first in a pair wins, as far as it has been played. */
function race(hour: number, decided: number, zones = 4): void {
  const { serv, peakRace } = gd;
  // Must equal the rid that fighter gives to seat OWN, or the player would not be found among the
  // fighters.
  gd.player.uid = id(OWN + 1);
  // Midnight is placed so many hours before now: 19.05 makes it three minutes past seven in the
  // evening. 960 hours are 40 days, in step with openDay.
  Object.assign(serv, { openDay: 40, curWeekDay: 7, curZeroTime: serv.servertime - hour * HOUR, openTime: serv.servertime - 960 * HOUR });
  Object.assign(peakRace, { kuafuNum: zones, myGroup: 1, isOpenAlert: false });
  // A seat wins a stage when its number divides by 2 to the power of that stage. With 3 stages
  // decided, seat 0 and seat 8 have 3 wins, seat 4 has 2, and odd seats have none. No one has more
  // wins than stages decided.
  const wins = (seat: number): number => [1, 2, 3, 4, 5, 6].filter(stage => seat % 2 ** stage === 0 && stage <= decided).length;
  // 64 seats halve to one winner in six stages, which is why stages above run from 1 to 6.
  const peakPanelList = Array.from({ length: 64 }, (_, seat) => fighter(seat, wins(seat)));
  peakRace.updateInfo({ peakPanelList, bettingLog: [{ rid: id(1), rCount: id(1_284_000) }], selfBettingCount: Long.Zero });
  // The three battles are against names 7, 6 and 5, with own scores 2, 1 and 0 against 1 each.
  const battle = (winCount: number) => ({
    group: 1,
    winCount,
    targetName: NAMES[7 - winCount]!,
    battleBean: { rid: id(OWN + 1), winCount: 2 - winCount, targetWinCount: 1 },
  });
  peakRace.peakSelfBattle = [0, 1, 2].map(battle);
  peakRace.peakSelfBettingInfo = [0, 1, 2, 3].map(winCount => ({ group: 1, winCount, bettingCount: id(50_000) }));
  const bettingList = [0, 1].map(seat => ({ rid: id(seat + 1), bettingCount: id(1_284_000 - 900_000 * seat) }));
  peakRace.peakBattleInfo = { battleLog: [{ rid: id(1), winCount: 2, targetWinCount: 1 }], bettingList };
  peakRace.resPeakWorshipPanel({ name: NAMES[7]!, sex: 2, fashionWeapon: 0, fashionCloth: 0, worshipCount: 1 });
}

/** The hub on one of its tabs. */
const hub = (tab: number, prepare: () => void) => () => {
  // Runs when the scene is shown, so each scene rebuilds the race and does not inherit the hour of
  // the last one.
  prepare();
  contestHub.open(null, tab);
};
scenes['peak race: venue'] = hub(1, () => race(19.05, 0));
scenes['peak race: finals'] = hub(1, () => race(21.1, 6, 8));
scenes['peak race: soon'] = hub(1, () => race(12, 0));
scenes['peak race: soon, many'] = hub(1, () => race(12, 0, 8));
scenes['peak race: rewards'] = hub(2, () => race(12, 0));
scenes['peak race: worship'] = hub(3, () => race(12, 0));

/** What the player has fought and staked lies over the bracket. */
const own = (news: 'battles' | 'bets') => () => {
  race(20, 3);
  const page = mStage.addChild(new KuafuSchedule()).setPosition(130, 60);
  // The page is shown and refreshed before the news is told, so that it is already up when the
  // news arrives. The returned function hides it before disposing it.
  page.show();
  page.refr();
  letTell(gd.peakRace, news);
  return () => {
    page.hide();
    page.dispose();
  };
};
scenes['peak race: own fights'] = own('battles');
scenes['peak race: own bets'] = own('bets');

/** Both panels of its maps beside each other. */
scenes['peak race: maps'] = () => {
  race(19.05, 0);
  const { peakRace } = gd;
  peakRace.peakTimeReward = [300, 600];
  peakRace.resPeakTimeRewardPress({ curWinCount: 2, group: 1, totalWinCount: 12, totalLoseCount: 3, time: 905 });
  const pages = [new H5dfdjReadyCtrl(), new H5dfdjStartCtrl()];
  for (const [at, one] of pages.entries()) {
    // The panels stand at x 20 and 260, side by side on the same line.
    mStage.addChild(one).setPosition(20 + 240 * at, 60);
    one.show();
  }
  return () => {
    for (const one of pages) one.dispose();
  };
};

/**
 * Built while the module loads. Neither seat is the player's, so no role name is needed yet.
 */
const match = { role1: fighter(0, 0), role2: fighter(7, 0) };
const opened =
  (open: () => unknown = () => {}) =>
  () => {
    // The same evening with eight zones lies under each of these windows; without an argument only
    // the state is prepared.
    race(19.05, 0, 8);
    open();
  };
samples[332] = opened(() => peakRaceCall.open(fighter(7, 1)));
samples[333] = opened(() => peakRaceResult.open(1));
samples[728] = opened();
samples[732] = opened(() => contestBet.open(match, false));
samples[822] = opened();
scenes['peak race: report'] = () => {
  // One stage is decided here, in contrast to the bet above, which is opened before any fight.
  race(19.2, 1);
  contestBet.open(match, true);
};
