import { named, numbers, setting } from '../config/setting';
import { campCountdown, campWarResult } from '../core/doors';
import { emIns, gd } from '../core/live';
import type { In } from '../net/records';
import type { Player } from '../scene/Player';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import { defineControl, keep, notif, notifWith } from './defineControl';

const DEMON = 1;
const GOD = 2;
const NO_CAMP = 3;
const WHITE = 0xffffff;
const FRIEND = 61992;
/** Map class of the war. The countdown shows while more than this is left, in seconds. */
const WAR_MAP = 88;
const COUNTDOWN_FROM = 270;

function bossState({ bossId, state, bossName, overTime }: In<194001>): void {
  const war = gd.arpgInst;
  war.shenmobossId = bossId;
  war.shenmostate = state;
  war.shenmobossname = bossName;
  war.shenmosytime = Math.floor(overTime.toNumber() / 1000);
  if (gd.map.config?.cls !== WAR_MAP) return;
  const left = war.shenmosytime - Math.floor(DateUtil.serverNow() / 1000);
  if (state === 1 || left <= COUNTDOWN_FROM) campCountdown.close();
  else if (!campCountdown.window) campCountdown.open();
}

/** The titles of the demon lord, of the demons and of the gods while they fight each other. */
const campTitles = setting(18503, named('lord#demon#god', numbers()));
/** The title and the mark of a player's camp; the demon lord has a title of its own. */
function showCamp(player: Player, camp: number): void {
  const [lord = 0, demon = 0, god = 0] = campTitles();
  const isLord = player.id === gd.arpgInst.shenmobossId?.toString();
  if (camp === NO_CAMP) {
    player.updateTitle(0, -1, -1);
    player.updateShenMo();
    return;
  }
  player.updateTitle(isLord ? lord : camp === DEMON ? demon : god, -1, -1);
  player.updateShenMo(isLord || camp === DEMON ? 'shenmo_m' : 'shenmo_x');
}

function nameColor(camp: number, own: number): number {
  if (camp !== own) return Html.New165;
  return own === NO_CAMP ? WHITE : FRIEND;
}

function setCamps({ groupDemon, groupGod, noGroup }: In<194005>): void {
  const players = emIns.getAllPlayer();
  for (const [ids, camp] of [
    [groupDemon, DEMON],
    [groupGod, GOD],
    [noGroup, NO_CAMP],
  ] as const) {
    for (const id of ids) {
      const player = players[id.toString()];
      if (player) player.playerObject.league = camp;
      if (!emIns.firstPlayer || !gd.player.uid?.equals(id)) continue;
      emIns.firstPlayer.playerObject.league = camp;
      gd.arpgInst.setOwnCamp(camp);
    }
  }
  for (const player of Object.values(players)) dressForWar(player);
}

/** Name, title and mark of a player as his camp has them. */
export function dressForWar(player: Player): void {
  const camp = player.playerObject.league;
  player.setNameColor(nameColor(camp, gd.arpgInst.shenmoMyGroup));
  if (camp) showCamp(player, camp);
}

function setOwnCamp(camp: In<194006>): void {
  gd.arpgInst.setOwnCamp(camp);
  if (emIns.firstPlayer) showCamp(emIns.firstPlayer, camp);
}

/** The war of gods and demons. */
export const ShenMoControl = defineControl('ShenMoControl', {
  194001: [bossState, notif('arpgInst', 'campState')],
  194003: [keep('arpgInst', 'shenmoRankData')],
  194004: [keep('arpgInst', 'shenmoRank')],
  194005: setCamps,
  194006: setOwnCamp,
  194007: () => campWarResult.open(),
  194009: notifWith('arpgInst', 'campLeader'),
});
