/*
 * Fills four ranking windows with made-up players and guilds. Each sample writes its list to gd,
 * or prepares the answer to a request, before a door opens the window; the second only writes
 * state. Ranks and ids are taken from positions in the name lists, so the order of the names is
 * the order of the ranking.
 */
import { raceRanking } from '../../src/activity/doors';
import { attributeRanking } from '../../src/boss/doors';
import { guildFightResult } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { RankModel } from '../../src/net/modules/RankModel';
import { samples } from '../game';
import { item } from '../props';

const NAMES = ['一剑霜寒', '月下听蝉', '九天十地唯我独尊', '不系舟', '陆听澜', '南山南', '青衫不改', '小满'];
const GUILDS = ['听雨楼', '云海阁', '长风万里盟', '青灯会'];
const id = (value: number): Long => Long.createLongFromNumber(value);
/**
 * Position 6, so the player's uid is 7 and the rank is also 7.
 */
const OWN = NAMES.indexOf('青衫不改');

Object.assign(samples, {
  482: () => {
    gd.player.uid = id(OWN + 1);
    // The other attributes are kept and only number 525 is set.
    gd.player.attribute = { ...gd.player.attribute, 525: 640 };
    const ranks = NAMES.map((name, at) => ({ uid: id(at + 1), name, value: 1240 - 100 * at }));
    // The request is answered at once with the notice the server would send, so it must be
    // replaced before the window opens. The replacement remains afterwards.
    RankModel.ins().send10 = attribute => RankModel.ins().sendNotif(26011, { attribute: Number(attribute), ranks });
    attributeRanking.open(['神圣抗性', 525]);
  },
  620: () => {
    gd.arpgInst.biqiMyGroup = 1;
    // Scores fall by 9000 per rank; the player, marked with self 1, has 44,640.
    gd.arpgInst.biqiEndPanel = {
      winCamp: 1,
      rankList: NAMES.map((name, at) => ({ rank: at + 1, name, score: 98_640 - 9000 * at, self: Number(at === OWN) })),
    };
  },
  736: () => {
    // Takes the first activity with showType 3; one must exist in the table.
    const race = Object.values(cm.activitys).find(row => row?.showType === 3)!;
    const rankInfoList = NAMES.map((roleName, at) => ({
      rid: id(at + 1),
      rank: at + 1,
      roleName,
      rein: 0,
      level: 96 - at,
      param: 96 - at,
    }));
    const nobody = { firstRoleBean: null, secondRoleBean: null, thirdRoleBean: null };
    // Other groups keep their rankings, while this race's group is replaced by a single entry.
    gd.activity.activityranks = {
      ...gd.activity.activityranks,
      [race.group]: { [race.id]: { activityId: race.id, rankInfoList, ...nobody } },
    };
    raceRanking.open(race);
  },
  846: () => {
    // Id 2 belongs to the second guild of the list below, so the player's own guild is found there
    // by name and by id.
    Object.assign(gd.union, { unionName: GUILDS[1], unionInfo: { unionId: id(2) } });
    const rankList = GUILDS.map((unionName, at) => ({ unionId: id(at + 1), unionName, rank: at + 1, score: 8640 - 900 * at }));
    guildFightResult.open({ rankList, itemBean: ['赤晶', '灵羽', '龙骨'].map((name, at) => ({ itemId: item(name), count: 5 + at })) });
  },
} satisfies typeof samples);
