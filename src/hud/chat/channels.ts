import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

export const Channel = {
  mixed: 0,
  world: 1,
  guild: 2,
  system: 3,
  nearby: 4,
  team: 5,
  alliance: 7,
  cross: 8,
  nation: 11,
  crossAlliance: 13,
  league: 14,
  private: 100,
  horn: 101,
} as const;

/** The colour in which a channel is named. */
const COLORS: Readonly<Record<number, number>> = {
  [Channel.world]: 0xffd36a,
  [Channel.guild]: 0x7fdcc0,
  [Channel.system]: 0xff8a6b,
  [Channel.nearby]: 0xf4ead3,
  [Channel.team]: 0x8fd9f5,
  [Channel.alliance]: 0x7fdcc0,
  [Channel.cross]: 0xff9a4a,
  [Channel.crossAlliance]: 0xff9a4a,
  [Channel.league]: 0xff9a4a,
  [Channel.private]: 0xe59bff,
};

/** The name of a channel in brackets; lines of the client itself belong to the system. */
export const channelTag = (type: number): string => Html.str(`[${Logic.getType(type) || '系统'}]`, COLORS[type] ?? COLORS[Channel.system]!);
