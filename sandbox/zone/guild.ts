import { splitCosts, splitText } from '../../src/config/split';
import { Announced } from '../content/features/announcements';
import { announce } from './announcements';
import { gain, pay } from './bag';
import type { Character, Guild } from './Character';
import { sendBeasts } from './guildBeasts';
import { enclosed, post, write } from './mail';
import type { Moments } from './moments';
import { isNeighbour } from './neighbours';
import type { Player } from './Player';
import { refuse } from './refuse';
import { tellForLong } from './retold';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

const LEADER = 5;
export const VICE = 4;
const RANK_NAMES = ['', '会众', '精英', '长老', '副会长', '会长'];
const JOINED = 122;
const LEFT = 123;
const APPOINTED = 125;
const AUTO = 1;
const LEVEL_UNIT = 10_000;
const PACKET_MONEY = 2;
/** What members get for what they give, and spend in the guild's store. */
const CONTRIBUTION = 7;
const DONATIONS = 10;
/** What it costs to found a guild, and what room for more members does. */
const FOUNDING = 3;
const EXPANSION = 37_701;
const LOG = 50;
/** Seconds until somebody who left may join again. */
const PAUSE = 60;

export const guildsOf = (zone: Zone): Guild[] => zone.characters.everybody.flatMap(({ guild }) => guild ?? []);
export const guildOf = (zone: Zone, id: number): Guild | undefined =>
  guildsOf(zone).find(({ members }) => members.some(member => member.id === id));
/** The name of a guild, empty without one. */
export const guildNameOf = (zone: Zone, id: number | undefined): string => guildsOf(zone).find(one => one.id === id)?.name ?? '';
export const guildIdOf = ({ zone, lid }: Player): number | undefined => guildOf(zone, lid)?.id;
export const sameGuild = (one: Player, other: Player): boolean => {
  const guild = guildOf(one.zone, one.lid);
  return !!guild && guild === guildOf(other.zone, other.lid);
};

/** Whose member a role is, as others see it. */
export function guildRecord({ zone, lid }: Pick<Player, 'zone' | 'lid'>) {
  const guild = guildOf(zone, lid);
  return { unionId: guild?.id ?? 0, unionName: guild?.name ?? '', unionPosition: rankOf(guild, lid) };
}

/** Who hears what is said to the guild. */
export const guildMembers = (player: Player): Player[] => player.zone.online.filter(one => one === player || sameGuild(player, one));

const playerOf = (zone: Zone, id: number): Player | undefined => zone.online.find(one => one.lid === id);
const rankOf = (guild: Guild | undefined, id: number): number => guild?.members.find(member => member.id === id)?.position ?? 0;
const leaderOf = ({ members }: Guild): number => members.find(({ position }) => position === LEADER)?.id ?? 0;
const levelRow = (zone: Zone, level: number) => zone.content.tables.union[level] as { needGold: number; member: number };
/** How many members a guild may have. */
function roomOf(zone: Zone, { level, expansions = 0 }: Guild): number {
  return (
    levelRow(zone, level).member + expansions * Number.parseInt((zone.content.tables.global[EXPANSION] as { value: string }).value, 10)
  );
}
const isToday = (zone: Zone, time: number): boolean => time >= zone.midnight;

function summary(zone: Zone, guild: Guild, player: Player) {
  const { id, name, level, members, auto, minLevel, applicants } = guild;
  return {
    unionId: id,
    unionName: name,
    unionLevel: level,
    leaderName: zone.characters.get(leaderOf(guild))?.name ?? '',
    unionNum: members.length,
    augmentCount: guild.expansions ?? 0,
    enterLevel: minLevel,
    autoEnter: auto ? 1 : 0,
    applyState: applicants.includes(player.lid) ? 2 : 1,
  };
}

/** The own guild as its members see it. */
function send(player: Player): void {
  const { zone, lid } = player;
  const guild = guildOf(zone, lid);
  const member = guild?.members.find(({ id }) => id === lid);
  if (!guild || !member) return;
  const used = isToday(zone, member.donatedAt) ? member.donated : 0;
  player.send(23005, {
    unionInfo: {
      unionId: guild.id,
      unionName: guild.name,
      unionLevel: guild.level,
      unionGold: guild.gold,
      unionNum: guild.members.length,
      announcement: guild.notice,
      assistCompetence: guild.competence,
      leaderName: zone.characters.get(leaderOf(guild))?.name ?? '',
    },
    memberList: guild.members.map(({ id, position }) => {
      const { name = '', level = 1, career = 1, left = zone.now } = zone.characters.get(id) ?? {};
      const offlineTime = playerOf(zone, id) ? 0 : Math.floor(left / 1000);
      return { id, memberName: name, memberLevel: level, career, position, offlineTime };
    }),
    logList: guild.log,
    settingList: [{ key: AUTO, value: guild.auto ? 1 : 0, extraParam: guild.minLevel * LEVEL_UNIT }],
    contribution: player.character.coins[CONTRIBUTION] ?? 0,
    contributionHistory: member.total,
    leftItemDonateCount: DONATIONS - used,
  });
}

/** Tells all members that are there, and shows the guild's name over who has joined or left. */
function tell(zone: Zone, guild: Guild): void {
  for (const { id } of guild.members) {
    const member = playerOf(zone, id);
    if (member) send(member);
  }
}
function wearName(player: Player): void {
  player.world.tellAll(player, 67024, { lid: player.lid, ...guildRecord(player) });
}

function log(zone: Zone, guild: Guild, entry: Partial<Guild['log'][number]> & { announceId: number }): void {
  guild.log = [{ operate: '', target: '', newPosition: '', recordTime: Math.floor(zone.now / 1000), ...entry }, ...guild.log].slice(0, LOG);
}

/** Why a role can't come into a guild. */
function obstacle(zone: Zone, guild: Guild | undefined, id: number): string | undefined {
  if (!guild) return '行会已解散';
  if (guildOf(zone, id)) return `${zone.characters.get(id)?.name}已有行会`;
  return guild.members.length >= roomOf(zone, guild) ? '行会人数已满' : undefined;
}

function join(zone: Zone, guild: Guild, id: number): void {
  for (const one of guildsOf(zone)) {
    if (!one.applicants.includes(id)) continue;
    one.applicants = one.applicants.filter(applicant => applicant !== id);
    tellApplicants(zone, one);
  }
  guild.members.push({ id, position: 1, total: 0, donated: 0, donatedAt: 0 });
  log(zone, guild, { announceId: JOINED, operate: zone.characters.get(id)?.name });
  tell(zone, guild);
  const player = playerOf(zone, id);
  if (!player) return;
  wearName(player);
  sendGuild(player);
  player.send(23013);
}

/** The guild is kept with its leader. */
function keepWith(zone: Zone, guild: Guild, leader: Character | undefined): void {
  for (const one of zone.characters.everybody) if (one.guild === guild) one.guild = undefined;
  if (leader) leader.guild = guild;
}

/** Nobody is left who could take a share: what remains goes back to whoever gave it. */
function returnPackets(zone: Zone, { packets }: Guild): void {
  for (const { name, parts } of packets) {
    const left = parts.reduce((sum, { id, money }) => sum + (id ? 0 : money), 0);
    const giver = zone.characters.named(name);
    if (left && giver) post(zone, giver, '红包退回', '行会已解散，没有领完的红包退还给你。', `${PACKET_MONEY}#${left}`);
  }
}

function leave(zone: Zone, guild: Guild, id: number, isSentAway = false): void {
  guild.members = guild.members.filter(member => member.id !== id);
  log(zone, guild, { announceId: LEFT, operate: zone.characters.get(id)?.name });
  const [next] = [...guild.members].sort((a, b) => b.position - a.position);
  if (next && !leaderOf(guild)) next.position = LEADER;
  keepWith(zone, guild, next && zone.characters.get(leaderOf(guild)));
  if (!next) returnPackets(zone, guild);
  const player = playerOf(zone, id);
  player?.send(isSentAway ? 23060 : 23015);
  if (player) tellForLong(player, 23071, Math.floor(zone.now / 1000) + PAUSE);
  if (player) wearName(player);
  tell(zone, guild);
}

/** Does something that needs a rank in the own guild. */
export function asRank(player: Player, rank: number, run: (guild: Guild) => void): void {
  const guild = guildOf(player.zone, player.lid);
  if (!guild) return refuse(player, '您还没有行会');
  if (rankOf(guild, player.lid) < rank) return refuse(player, '你在行会里的职位还不能这样做');
  run(guild);
  tell(player.zone, guild);
}

const sendApplicants = (player: Player, guild: Guild): void => {
  const known = guild.applicants.map(id => player.zone.characters.get(id)).filter(one => one !== undefined);
  player.send(
    23012,
    known.map(({ id, name, level, career }) => ({ id, name, level, career, power: 0 })),
  );
};
/** All who may decide hear who asks. */
function tellApplicants(zone: Zone, guild: Guild): void {
  for (const { id, position } of guild.members) {
    const member = position >= VICE ? playerOf(zone, id) : undefined;
    if (member) sendApplicants(member, guild);
  }
}
const sendPackets = (player: Player): void => {
  const { zone, lid } = player;
  const packets = guildOf(zone, lid)?.packets ?? [];
  const own = packets.flatMap(({ parts, time }) => (isToday(zone, time) ? parts.filter(part => part.id === lid) : []));
  player.send(23040, {
    unionRedPackList: packets.map(({ id, name, message, money, parts }) => ({
      id,
      name,
      message,
      money,
      isGet: parts.some(part => part.id === lid),
      isNull: parts.every(part => part.id),
      records: parts.filter(part => part.id).map(part => ({ name: zone.characters.get(part.id)?.name ?? '', money: part.money })),
    })),
    todayCount: own.length,
    todayMoney: own.reduce((sum, part) => sum + part.money, 0),
  });
};

/** The castle belongs to whoever has won it last; before the first siege to the guild that was founded last. */
export const CASTLE = 1309;
export const castleHolder = (zone: Zone): Guild | undefined =>
  guildsOf(zone).sort((one, other) => (other.castle ?? 0) - (one.castle ?? 0) || other.id - one.id)[0];
/** Who leads the guild that has the castle; 0 while there is none. */
export const lordOf = (zone: Zone): number =>
  castleHolder(zone)?.members.toSorted((one, other) => other.position - one.position)[0]?.id ?? 0;
export function sendOwnMaps(player: Player): void {
  const guild = guildOf(player.zone, player.lid);
  if (guild) player.send(23115, castleHolder(player.zone) === guild ? [CASTLE] : []);
}

/** What a role finds when it logs in: it may have been sent out of its guild while the line was lost. */
function sendGuild(player: Player): void {
  const guild = guildOf(player.zone, player.lid);
  if (!guild) return player.send(23005, {});
  send(player);
  sendOwnMaps(player);
  sendPackets(player);
  sendBeasts(player, guild);
  if (rankOf(guild, player.lid) >= VICE) sendApplicants(player, guild);
}

/** Cuts a sum into shares by chance; each gets at least one. */
function shares(money: number, count: number): number[] {
  const cuts = Array.from({ length: count - 1 }, () => Math.floor(Math.random() * (money - count + 1))).sort((a, b) => a - b);
  return [...cuts, money - count].map((cut, at) => cut - (cuts[at - 1] ?? 0) + 1);
}

/** Where a guild gathers. */
const HALL = 116;

/** The first who found a guild are thanked by letter: the box stands in the second part of the activity's column. */
const FOUNDERS = { page: 132, most: 4, thanked: 4149 } as const;
const foundedOn = (zone: Zone): number =>
  guildsOf(zone).filter(({ members }) => members.some(({ id }) => !isNeighbour(zone.characters.get(id)!))).length;
const sendFounded = (player: Player): void => player.send(4149, { createCount: foundedOn(player.zone), rewardState: 0 });
function thankFounder(player: Player): void {
  const { zone } = player;
  const activity = (Object.values(zone.content.tables.activitys) as { showType: number; param?: string }[]).find(
    ({ showType }) => showType === FOUNDERS.page,
  );
  const gift = enclosed(zone, Number.parseInt(splitText(activity?.param, '&')[1] ?? '', 10));
  const { records } = player.character;
  if (gift && foundedOn(zone) <= FOUNDERS.most && !records[FOUNDERS.thanked]) {
    records[FOUNDERS.thanked] = 1;
    write(player, '开宗谢礼', '感谢你第一批创立行会。', gift);
  }
  for (const one of zone.online) sendFounded(one);
}

export const guildHandlers: Handlers = {
  /** The steward lets members into the hall. */
  23072(player) {
    if (guildOf(player.zone, player.lid)) player.zone.travel(player, HALL);
    else refuse(player, '您还没有行会');
  },
  23001(player, [id]: [number]) {
    const { zone, lid, character } = player;
    const guild = guildsOf(zone).find(one => one.id === id);
    const why = obstacle(zone, guild, lid) ?? (character.level < guild!.minLevel ? `需要达到${guild!.minLevel}级` : undefined);
    if (why) return refuse(player, why);
    if (guild!.auto) return join(zone, guild!, lid);
    if (!guild!.applicants.includes(lid)) guild!.applicants.push(lid);
    player.send(23002, { unionId: id, applyState: 2 });
    tellApplicants(zone, guild!);
  },
  23002(player) {
    const guilds = guildsOf(player.zone).sort((a, b) => b.level - a.level || b.members.length - a.members.length);
    player.send(23003, { type: 1, unionInfo: guilds.map(guild => summary(player.zone, guild, player)) });
  },
  23004(player, [name, , auto, minLevel]: [string, number, boolean, number]) {
    const { zone, lid, character } = player;
    if (!name.trim() || guildOf(zone, lid)) return;
    if (guildsOf(zone).some(one => one.name === name)) return refuse(player, '这个名字已被使用');
    if (!pay(player, (zone.content.tables.global[FOUNDING] as { value: string }).value)) return;
    const leader = { id: lid, position: LEADER, total: 0, donated: 0, donatedAt: 0 };
    const plain = { level: 1, gold: 0, notice: '', competence: 2, applicants: [], log: [], packets: [] };
    character.guild = { id: zone.characters.number(), name, auto, minLevel, members: [leader], ...plain };
    log(zone, character.guild, { announceId: JOINED, operate: character.name });
    sendGuild(player);
    wearName(player);
    player.send(23013);
    for (const one of zone.online) sendOwnMaps(one);
    announce(zone, Announced.guildFounded, character.name, name);
    thankFounder(player);
  },
  23006: (player, [text]: [string]) => asRank(player, VICE, guild => void (guild.notice = text)),
  23007(player, [id, position]: [number, number]) {
    asRank(player, LEADER, guild => {
      const member = guild.members.find(one => one.id === id);
      if (!member || id === player.lid || !RANK_NAMES[position]) return;
      member.position = position;
      const target = player.zone.characters.get(id);
      log(player.zone, guild, { announceId: APPOINTED, target: target?.name, newPosition: RANK_NAMES[position] });
      if (position !== LEADER) return;
      guild.members.find(one => one.id === player.lid)!.position = VICE;
      keepWith(player.zone, guild, target);
    });
  },
  23008(player) {
    const guild = guildOf(player.zone, player.lid);
    if (guild) leave(player.zone, guild, player.lid);
  },
  23010: send,
  23011(player) {
    const guild = guildOf(player.zone, player.lid);
    if (guild && rankOf(guild, player.lid) >= VICE) sendApplicants(player, guild);
  },
  23014(player, [id, yes]: [number, boolean]) {
    asRank(player, VICE, guild => {
      if (!guild.applicants.includes(id)) return refuse(player, '申请已失效');
      const { zone } = player;
      const why = yes ? obstacle(zone, guild, id) : undefined;
      guild.applicants = guild.applicants.filter(one => one !== id);
      const applicant = playerOf(zone, id);
      if (why) refuse(player, why);
      else if (yes) join(zone, guild, id);
      if (applicant && !guildOf(zone, id)) {
        refuse(applicant, why ? `${guild.name}：${why}` : `${guild.name}拒绝了你的入会申请`);
        applicant.send(23002, { unionId: guild.id, applyState: 1 });
      }
      tellApplicants(zone, guild);
    });
  },
  /** Donates; the guild rises when it has what its next level needs. */
  23018(player, [way, count]: [number, number]) {
    const { zone, lid } = player;
    const row = zone.content.tables.unionContribution[way] as { cost: string; contribution: number; gold: number } | undefined;
    asRank(player, 1, guild => {
      const member = guild.members.find(({ id }) => id === lid)!;
      if (!isToday(zone, member.donatedAt)) member.donated = 0;
      const [[itemId, each]] = splitCosts(row?.cost) as [[number, number]];
      if (!row || count < 1 || member.donated + count > DONATIONS || !pay(player, `${itemId}#${each * count}`)) return;
      member.donated += count;
      member.donatedAt = zone.now;
      gain(player, CONTRIBUTION, row.contribution * count);
      member.total += row.contribution * count;
      guild.gold += row.gold * count;
      for (let { needGold } = levelRow(zone, guild.level); needGold && guild.gold >= needGold; { needGold } = levelRow(zone, guild.level)) {
        guild.gold -= needGold;
        guild.level++;
      }
    });
  },
  /** Makes room for more members. */
  23019(player) {
    const [[itemId, price]] = splitCosts((player.zone.content.tables.global[EXPANSION] as { value: string }).value.split('&')[1]) as [
      [number, number],
    ];
    asRank(player, LEADER, guild => {
      if (!pay(player, `${itemId}#${price}`)) return;
      guild.expansions = (guild.expansions ?? 0) + 1;
    });
  },
  23020: (player, [level]: [number]) => asRank(player, VICE, guild => void (guild.competence = level)),
  23024: (player, [key, value, extra]: [number, number, number]) =>
    asRank(player, VICE, guild => {
      if (key === AUTO) Object.assign(guild, { auto: value === 1, minLevel: Math.floor(extra / LEVEL_UNIT) });
    }),
  /** Hands out a red packet. */
  23036(player, [money, message, count]: [number, string, number]) {
    const { zone, character } = player;
    asRank(player, 1, guild => {
      if (count < 1 || money < count || !pay(player, `${PACKET_MONEY}#${money}`, true)) return;
      const parts = shares(money, count).map(share => ({ id: 0, money: share }));
      guild.packets.unshift({ id: zone.characters.number(), name: character.name, message, money, time: zone.now, parts });
      for (const member of guildMembers(player)) sendPackets(member);
    });
  },
  23039: sendPackets,
  23041(player, [id]: [number]) {
    const packet = guildOf(player.zone, player.lid)?.packets.find(one => one.id === id);
    const part = packet?.parts.find(one => !one.id);
    if (packet?.parts.some(one => one.id === player.lid)) return refuse(player, '你已领过这个红包');
    if (!part) return refuse(player, '红包已被领完');
    part.id = player.lid;
    gain(player, PACKET_MONEY, part.money);
    for (const member of guildMembers(player)) sendPackets(member);
  },
  /** Gives the guild another name, which takes a card. */
  23050(player, [name]: [string]) {
    asRank(player, LEADER, guild => {
      if (!name.trim() || [...name].length > 7) return refuse(player, '名字需要一到七个字');
      if (guildsOf(player.zone).some(one => one.name === name)) return refuse(player, '这个名字已被使用');
      if (!pay(player, `${player.zone.content.id('item', '行会改名卡')}#1`)) return;
      guild.name = name;
      for (const member of guildMembers(player)) wearName(member);
    });
  },
  23130(player, [ids]: [number[]]) {
    const { zone, lid } = player;
    const guild = guildOf(zone, lid);
    const rank = rankOf(guild, lid);
    if (!guild || rank < VICE) return;
    for (const id of ids) if (rankOf(guild, id) < rank && rankOf(guild, id) > 0) leave(zone, guild, id, true);
  },
};

export const guildMoments: Moments = { isIn: sendGuild, logsIn: sendFounded };
