import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** A team of the king's contest. */
const Team = rec({
  teamId: 'L',
  leaderName: 's',
  memberList: list({ rid: 'L', name: 's', level: 'v', career: 'v', sex: 'v', power: 'L', serverName: 's', sid: 'v', dan: 'v', stars: 'v' }),
});

/** Matched battles across servers: the honour battle, the king's contest and what goes with them. All messages of the zone and the requests 1 to 39 are ours. */
export const GamepvpModel = defineModel('GamepvpModel', 126, {
  in: {
    126002: { matchState: 'v', matchType: 'v' },
    126005: { matchState: 'v' },
    126007: { rankList: list({ rank: 'v', roleName: 's', serverName: 's', score: 'v' }) },
    126008: { selfScore: 'v', enemyScore: 'v' },
    126009: { rankList: list({ rank: 'v', roleName: 's', serverName: 's', score: 'v', camp: 'v' }) },
    126010: 'v', // 1 while the battles are open
    126016: {
      winCamp: 'v',
      rankList: list({ roleId: 'L', camp: 'v', roleName: 's', killCount: 'v', score: 'v' }),
      winKillCount: 'v',
      loseKillCount: 'v',
    },
    126018: {
      matchState: 'v',
      leftBuyCount: 'v',
      playerBean: opt({ rank: 'v', dan: 'v', stars: 'v', roleName: 's' }),
      tokenExpirationTime: 'v',
    },
    126020: list({ cfgId: 'v', endTime: 'v' }),
    126021: {
      selfTeamKillCount: 'v',
      otherTeamKillCount: 'v',
      duplicateInfoBean: list({ rid: 'L', heroId: 'L', camp: 'v', exist: 'b', roleName: 's', KillCount: 'v', reliveCount: 'v' }),
    },
    126022: list({ rid: 'L', name: 's', camp: 'v', x: 'v', y: 'v' }),
    126025: {
      rankBean: list({
        roleName: 's',
        dan: 'v',
        star: 'v',
        sex: 'v',
        fashionCloth: 'v',
        fashionWeapon: 'v',
        dunpai: 'v',
        head: 'v',
        veil: 'v',
      }),
    },
    126027: { PvpTeamBean: list(Team) },
    126032: Team,
    126033: null,
    126037: 'v', // own camp
    126038: { duplicateId: 'v', panelInfo: list({ rId: 'L', roleName: 's', camp: 'v', select: 'v', cfgId: arr('v') }) },
    126040: { cfgId: 'v' },
    126042: 'v', // credit score
    126045: {
      selfTeamKillCount: 'v',
      otherTeamKillCount: 'v',
      duplicateInfoBean: list({ rid: 'L', camp: 'v', roleName: 's', exist: 'b', KillCount: 'v', reliveCount: 'v' }),
    },
    126046: {
      winCamp: 'v',
      winKillCount: 'v',
      loseKillCount: 'v',
      addScore: 'v',
      rankList: list({
        camp: 'v',
        canLeader: 'b',
        roleName: 's',
        canRobot: 'b',
        serverName: 's',
        sid: 'v',
        killCount: 'v',
        exist: 'b',
        showReward: list(ItemBean),
      }),
    },
  },
  out: {
    1: ['v'], // kind of battle
    3: [],
    17: [],
    23: ['v'],
    24: ['v', 'v'], // 1 for now or 2 for the last time, 2
    30: [],
    39: ['v', 'v'], // instance id, chosen buff
  },
});
