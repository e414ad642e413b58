import { RANKS } from '../content/features/activity';
import type { Activity } from './activity';
import type { Character } from './Character';
import type { Moments } from './moments';
import { closeRound } from './rankings';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

interface Band {
  start: number;
  end: number;
  showReward: string;
}
interface Race extends Activity {
  name: string;
  /** Its last day, counted from the zone's first one. */
  overTime: number;
}

/** The highest levels: each role takes the first free place for which its own is enough. */
function ranking({ characters }: Zone): { place: number; character: Character }[] {
  let next = 1;
  return [...characters.everybody]
    .sort((one, other) => other.level - one.level || other.exp - one.exp)
    .flatMap(character => {
      const [start, end] = RANKS.find(([, last, , level]) => last >= next && character.level >= level) ?? [];
      const place = Math.max(next, start ?? 0);
      if (!end) return [];
      next = place + 1;
      return { place, character };
    });
}

/** When a race is over its places are paid. */
function payRaces(zone: Zone): void {
  const { activitys, activityranks } = zone.content.tables as unknown as {
    activitys: Record<number, Race>;
    activityranks: Record<number, Band[]>;
  };
  for (const [race, bands] of Object.entries(activityranks)) {
    const { name, overTime } = activitys[Number(race)]!;
    closeRound(zone, `${name}奖励`, Number(zone.age > overTime), () =>
      ranking(zone).map(({ place, character }) => ({
        character,
        words: `${name}已经结束，你名列第 ${place}。`,
        goods: bands.find(({ start, end }) => start <= place && place <= end)?.showReward,
      })),
    );
  }
}

export const levelRaceHandlers: Handlers = {
  4027(player, [activityId]: [number]) {
    const groupId = (player.zone.content.tables.activitys[activityId] as Activity | undefined)?.group;
    if (groupId === undefined) return;
    const rankInfoList = ranking(player.zone).map(({ place: rank, character: { id: rid, name: roleName, level } }) => ({
      rid,
      rank,
      roleName,
      rein: 0,
      level,
      param: level,
    }));
    const nobody = { firstRoleBean: null, secondRoleBean: null, thirdRoleBean: null };
    player.send(4005, { groupId, rankInfoBeanList: [{ activityId, rankInfoList, ...nobody }] });
  },
};

export const levelRaceMoments: Moments = { goesOn: payRaces };
