import type { Character, Guild, GuildMember } from './Character';
import { MINUTE } from './calendar';
import { newCharacter } from './login';
import { outfitFor } from './outfits';
import { attributesOf } from './rules';
import type { Zone } from './Zone';

/** Who lives in the sample zone beside those who play: nobody can log in with this account. */
const ACCOUNT = '\n';
const GUILDS = [
  { name: '守灯人', minLevel: 1, notice: '灯在人在。新人来了先喝口热茶。', level: 2 },
  { name: '听松阁', minLevel: 20, notice: '每晚八点，老松树下集合。', level: 3 },
  { name: '渡海盟', minLevel: 40, notice: '去归墟的船上还有空位。', level: 1 },
];
const NAMES = [
  ...['一蓑烟雨', '茶凉了', '北窗听雪', '阿九', '竹杖芒鞋', '归舟', '小满', '夜航船', '云深处', '卖灯郎', '三更天', '青梅煮酒'],
  ...['不问归期', '半盏灯', '柳下客', '拾秋', '铁骨', '南山南', '采薇', '长亭外', '白露', '醉花阴', '渔火', '大雪满弓刀'],
];
const PACKET = { money: 60, shares: [8, 17, 5, 12, 18] } as const;

/** The strongest first: from high above newcomers to their own level. */
const levelOf = (place: number): number => Math.max(3, 78 - 3 * place);

function neighbour(zone: Zone, name: string, place: number): Character {
  const character = newCharacter(zone, ACCOUNT, name, 1 + (place % 2), 1 + (place % 3));
  const level = levelOf(place);
  const { midnight } = zone;
  const wins = level >> 1;
  return Object.assign(character, {
    level,
    left: zone.now - 10 * (1 + place) * MINUTE,
    worn: Object.fromEntries(
      Object.entries(outfitFor(zone.content, level, character.career)).map(([slot, itemId]) => [
        slot,
        { lid: zone.characters.number(), itemId, count: 1 },
      ]),
    ),
    deeds: { day: midnight, kills: 0, logins: 7, claimed: [], signed: 7, signedAt: 0, sums: [], yuan: place % 3 ? 0 : level },
    climb: { storey: 1 + Math.floor(level / 8), fund: [] },
    trials: { floor: 1 + Math.floor(level / 10), claimed: [], gate: 0 },
    climber: {
      tier: 1 + Math.floor(level / 10),
      star: level % 3,
      point: 20 * wins,
      fights: level,
      wins,
      streak: 0,
      day: midnight,
      fought: 0,
      bought: 0,
    },
    king: { dan: Math.min(4, level >> 4), stars: level % 3, best: 4 },
    matches: { count: wins, taken: [], score: 30 * (level >> 3) },
    donated: 100 * level,
  });
}

function found(zone: Zone, { name, minLevel, notice, level }: (typeof GUILDS)[number], members: Character[]): Guild {
  // The strongest has left the lead to somebody else.
  const [vice, leader] = members;
  const member = ({ id, level: earned }: Character): GuildMember => ({
    id,
    position: id === leader!.id ? 5 : id === vice!.id ? 4 : 1,
    total: 10 * earned,
    donated: 0,
    donatedAt: 0,
  });
  const { money, shares } = PACKET;
  const packet = { id: zone.characters.number(), name: leader!.name, message: '见者有份', money, time: zone.now };
  return {
    id: zone.characters.number(),
    name,
    level,
    gold: 800,
    notice,
    auto: true,
    minLevel,
    competence: 2,
    members: members.map(member),
    applicants: [],
    log: [],
    packets: [{ ...packet, parts: shares.map((share, at) => ({ id: at ? 0 : leader!.id, money: share })) }],
  };
}

/** Fills rankings, lists and guilds with people, once for each zone. */
export function settle(zone: Zone): void {
  if (neighboursOf(zone).length) return;
  const people = NAMES.map((name, place) => neighbour(zone, name, place));
  for (const [at, guild] of GUILDS.entries()) {
    const members = people.filter(({ level }, place) => place % (GUILDS.length + 1) === at && level >= guild.minLevel);
    members[1]!.guild = found(zone, guild, members);
  }
  for (const one of people) {
    one.hp = attributesOf(zone.content, one)[1]!;
    zone.characters.add(one);
  }
}

/** Neighbours are glad about everybody who wants to be their friend; two of them ask first. */
export const isNeighbour = ({ account }: Character): boolean => account === ACCOUNT;
export const neighboursOf = (zone: Zone): Character[] => zone.characters.of(ACCOUNT);
export const wellWishers = (zone: Zone): number[] =>
  neighboursOf(zone)
    .slice(-2)
    .map(({ id }) => id);
