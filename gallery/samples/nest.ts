import { gd } from '../../src/core/live';
import { nestTeams } from '../../src/dungeon/doors';
import { Long } from '../../src/net/Long';
import { samples } from '../game';

const NAMES = ['山中人', '一剑霜寒', '月下听蝉', '南山南', '不系舟', '断桥残雪'];
const FIRST = 1121;
const id = (number: number) => new Long(number, 0);

/** Three nests are cleared, and four friends stand before the next one. */
export function gather(): void {
  const { nest } = gd;
  nest.setKillList({ duplicateId: [FIRST, FIRST + 1, FIRST + 2], currentScore: 0, maxSweepDuplicateId: 0 });
  nest.setSingleRewardInfo([1, 2, 1].map((state, at) => ({ duplicateId: FIRST + at, state })));
  Object.assign(nest, { highestLayer: 3, rewardinfo: 2, monsterDamageBoost: 1250 });
  const entry = (at: number) => ({ rank: at + 1, roleName: NAMES[at]!, duplicateId: FIRST + 6 - at, useTime: 96 + 17 * at });
  Object.assign(nest, {
    nestTeamRankData: NAMES.map((_, at) => entry(at)),
    nestSelfRankData: { ...entry(3), rank: 26, roleName: '青衫不改' },
  });
}

for (const type of [527, 533]) samples[type] = gather;
samples[798] = () => {
  gather();
  const memberList = NAMES.slice(0, 4).map((name, at) => ({
    rid: id(at + 1),
    name,
    level: 60 - at,
    career: 1 + (at % 3),
    sex: 1 + (at % 2),
    power: id(2_864_350 - 431_000 * at),
    prepare: at < 3,
  }));
  gd.nest.setTeamInfo({ teamId: id(1), duplicateId: FIRST + 3, leaderId: id(1), memberList });
  nestTeams.open({ dupId: FIRST + 3, lookOtherTeam: false });
};
