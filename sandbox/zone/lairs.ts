import type { BossTiaoZhanRow, DuplicateRow, MapPlayRow } from '../../src/config/rows';
import { splitNum } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { deedsOf } from './activity';
import { dailyAttempts, Help } from './assistants';
import { asPrize, CHARMS, pay, unpack } from './bag';
import { settledOwner } from './bosses';
import { clockOf } from './calendar';
import { attemptsFor, Group, switchDouble } from './doubling';
import { guildOf } from './guild';
import type { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { DEMON_GODS } from './worldBoss';

const PERSONAL = 43;
/** Maps of whose attempts dots tell. */
const DOTTED = [35, 39, 41, 49];
/** How often a boss pays a day. */
export const ATTEMPTS = 5;
const DEMONS = 13;
const WORLD = [201, 202];
/** Instances that ask for a price each time, those that a role takes alone, those of the holy beasts, and those that take stamina. */
const HUNT = 73;
const ALONE = 74;
const HOLY = 95;
const SEALED = { type: 78, cost: 20, key: 2, most: 222_003 } as const;
/** Strength for the demon world: all of it a day, and what a fight takes. */
const STRENGTH = { most: 100, cost: 10 } as const;
const Pin = { challenge: 1, map: 2 } as const;

const rowsOf = <Row>({ zone }: Player, table: string): Row[] => Object.values((zone.content.tables[table] ?? {}) as Record<string, Row>);
const numbers = (cell: unknown): number[] => [
  ...new Set(
    String(cell ?? '')
      .split(/[#|]/)
      .filter(Boolean)
      .map(Number),
  ),
];

const bossesOn = ({ zone, lid }: Player, map: number): Monster[] => zone.world(map, lid).monsters.filter(one => one.isBoss);
const bossOn = (player: Player, map: number): Monster | undefined => bossesOn(player, map)[0];
/** When a boss is back, in seconds; 0 while it lives. */
export const backOf = ({ zone }: Player, boss: Monster | undefined): number =>
  boss?.died && boss.returns > zone.now ? Math.ceil(boss.returns / 1000) : 0;
const backOn = (player: Player, map: number): number => backOf(player, bossOn(player, map));
const isPersonal = ({ zone }: Player, instance: number): boolean =>
  (zone.content.tables.duplicate?.[instance] as DuplicateRow | undefined)?.duplicateType === PERSONAL;
const attemptsAt = (player: Player, instance: number): number =>
  isPersonal(player, instance) ? dailyAttempts(player, Help.personal, ATTEMPTS) : ATTEMPTS;
export const attemptsLeft = (player: Player, instance: number): number => {
  refill(player, instance);
  return Math.max(0, attemptsAt(player, instance) - (deedsOf(player).bosses?.[instance] ?? 0));
};

/** After how many seconds attempts at an instance or at the bosses of a field come back, and how many at a time. */
function refillOf({ zone }: Player, place: number): { pause: number; eachAddCount: number } {
  const { duplicate, mapPlay } = zone.content.tables;
  const { enterCountAddTime: pause = 0, eachAddCount = 0 } = (duplicate?.[place] ?? {}) as DuplicateRow;
  const { fixTimeAdd, fixTimeAddCount = 0 } = (mapPlay?.[place] ?? {}) as MapPlayRow;
  return fixTimeAdd ? { pause: 60 * Number(fixTimeAdd), eachAddCount: fixTimeAddCount } : { pause, eachAddCount };
}
/** Where the table says so, attempts come back one by one, from the first that was used. Answers when the next one does. */
function refill(player: Player, instance: number): number {
  const { pause, eachAddCount } = refillOf(player, instance);
  const { bosses = {}, refills = {} } = deedsOf(player);
  if (!pause || !(bosses[instance]! > 0)) return 0;
  const now = player.zone.now / 1000;
  let next = refills[instance] ?? now + pause;
  for (; next <= now && bosses[instance]! > 0; next += pause) bosses[instance] = Math.max(0, bosses[instance]! - eachAddCount);
  const isFull = !bosses[instance];
  deedsOf(player).refills = { ...refills, [instance]: isFull ? undefined : next };
  return isFull ? 0 : Math.ceil(next);
}

/** The personal bosses: when each is back, and how often it still pays today. */
function sendPersonal(player: Player): void {
  const instances = rowsOf<DuplicateRow>(player, 'duplicate').filter(row => row.duplicateType === PERSONAL);
  const beans = instances.map(({ id, mapId }) => ({
    duplicateId: id,
    count: attemptsLeft(player, id),
    totalCount: attemptsAt(player, id),
    time: backOn(player, mapId),
    nextAddTime: refill(player, id),
  }));
  player.send(71061, { beans, doubleDuplicate: !!player.character.doubled?.includes(Group.personal) });
  // That list takes the place of all counts, and dots tell of other instances, too.
  for (const { id, duplicateType } of rowsOf<DuplicateRow>(player, 'duplicate'))
    if ([ALONE, HOLY, DEMON_GODS].includes(duplicateType)) tellAttempts(player, id);
}
const tellAttempts = (player: Player, duplicateId: number): void =>
  player.send(71045, { duplicateId, count: attemptsLeft(player, duplicateId) });
/** What is left of the day's stamina for the sealed realms. */
function staminaOf(player: Player): number {
  const realms = rowsOf<DuplicateRow>(player, 'duplicate').filter(row => row.duplicateType === SEALED.type);
  const fights = realms.reduce((sum, { id }) => sum + (deedsOf(player).bosses?.[id] ?? 0), 0);
  const { value } = player.zone.content.tables.global[SEALED.most] as { value: string };
  return Math.max(0, Number(value) - SEALED.cost * fights);
}
export const sendStamina = (player: Player): void => player.send(8076, { key: [SEALED.key], fenyinValue: [staminaOf(player)] });

declare module './Character' {
  interface Character {
    /** How many times the next fight pays. */
    multiple?: number;
  }
}

export function takeMultiple({ character }: Player): number {
  const { multiple = 1 } = character;
  character.multiple = undefined;
  return multiple;
}

/** Whether a role may enter an instance. Where no attempt is left, what it costs buys one more. */
export function admit(player: Player, instance: number): boolean {
  const { duplicateType, needitems, param } = (player.zone.content.tables.duplicate?.[instance] ?? {}) as DuplicateRow;
  if (duplicateType === SEALED.type && staminaOf(player) < SEALED.cost) {
    refuse(player, '今日体力已用完');
    return false;
  }
  if (duplicateType === HUNT) return pay(player, param);
  if (!needitems || attemptsLeft(player, instance) > 0) return true;
  if (!pay(player, needitems)) return false;
  deedsOf(player).bosses![instance]!--;
  return true;
}
/** One more attempt today at every instance that a role takes alone, for each token. Answers how many tokens that took. */
export function tryAgain(player: Player, count: number): number {
  const { bosses = {} } = deedsOf(player);
  const used = rowsOf<DuplicateRow>(player, 'duplicate').filter(({ id, duplicateType }) => duplicateType === ALONE && bosses[id]);
  const needed = Math.min(count, Math.max(0, ...used.map(({ id }) => bosses[id]!)));
  for (const { id } of used) {
    bosses[id] = Math.max(0, bosses[id]! - needed);
    tellAttempts(player, id);
  }
  return needed;
}
/** The group in which fights of an instance are doubled. */
function groupOf(player: Player, instance: number): number | undefined {
  if (demonFloors(player).includes(instance)) return Group.demons;
  return isPersonal(player, instance) ? Group.personal : undefined;
}
/** The boss of an instance has fallen. Answers how often it pays: not at all once the attempts of the day are used up. */
export function countLair(player: Player, instance: number): number {
  const left = attemptsLeft(player, instance);
  const taken = attemptsFor(player, 'doubled', groupOf(player, instance), left);
  const deeds = deedsOf(player);
  deeds.bosses = { ...deeds.bosses, [instance]: attemptsAt(player, instance) - left + taken };
  sendPersonal(player);
  sendStamina(player);
  return taken;
}
const monsterOf = ({ zone }: Player, id: number) => zone.content.tables.monster[id] as { bossDrop?: number };
const mapsOf = (player: Player, mapType: number): MapPlayRow[] =>
  rowsOf<MapPlayRow>(player, 'mapPlay').filter(row => row.mapType === mapType);
const isShared = ({ monsterId }: MapPlayRow): boolean => numbers(monsterId).length > 1;
/** The row of a map whose bosses pay a role only some times a day. */
const countedMap = (player: Player, map: number): MapPlayRow | undefined => {
  const row = player.zone.content.tables.mapPlay?.[map] as MapPlayRow | undefined;
  return row?.monsterId ? row : undefined;
};
/** All maps of a kind are counted together, with the first of them. */
const countedBy = (player: Player, { mapType }: MapPlayRow): number => mapsOf(player, mapType)[0]!.id;

/** What lives on such maps belongs to everybody who is there: the play or the class of the map says so. */
const OwnedByAll = { mapType: 35, cls: 96 } as const;
/** Who owns a beast of a field beside whoever has beaten it. */
export function coOwners(slayer: Player, { world: { id, players, content } }: Monster): Player[] {
  const { mapPlay, map } = content.tables as Record<string, Record<number, { mapType?: number; cls?: number }>>;
  const isShared = mapPlay![id]?.mapType === OwnedByAll.mapType || map![id]!.cls === OwnedByAll.cls;
  return isShared ? players.filter(one => one !== slayer && one.alive) : [];
}

/** A boss of a field has fallen. False: it doesn't pay any more today. It `paysAnyway` while attempts are left that a page has brought. */
export function countShared(player: Player, boss: Monster, paysAnyway = false): boolean {
  const row = countedMap(player, boss.world.id);
  if (!row) return true;
  const key = countedBy(player, row);
  const pays = attemptsLeft(player, key) > 0;
  if (pays) countOwned(player, row, boss.monsterId);
  if (paysAnyway) return true;
  const back = refill(player, key);
  if (pays) player.send(7001, `这类首领的奖励还剩${attemptsLeft(player, key)}次`);
  else refuse(player, back ? `奖励次数已用完，${clockOf(1000 * back)}恢复一次` : '今日奖励次数已用完');
  return pays;
}

/** Where the bosses of the world live: their rewards are counted together. */
const worldMaps = (player: Player): number[] =>
  rowsOf<BossTiaoZhanRow>(player, 'bossTiaoZhan').flatMap(({ type1, mapid }) => (WORLD.includes(type1 ?? 0) ? numbers(mapid) : []));

function countOwned(player: Player, row: MapPlayRow, monsterId: number): void {
  const key = countedBy(player, row);
  const left = attemptsLeft(player, key);
  const isOfWorld = worldMaps(player).includes(row.id);
  const taken = isOfWorld ? attemptsFor(player, 'doubled', Group.world, left) : attemptsFor(player, 'doubledMaps', row.groupId, left);
  const deeds = deedsOf(player);
  deeds.bosses = { ...deeds.bosses, [key]: ATTEMPTS - left + taken };
  const { bossDrop } = monsterOf(player, monsterId);
  for (let more = takeMultiple(player) * taken; more > 1 && bossDrop; more--) unpack(player, bossDrop);
  sendKind(player, row.mapType);
}
/** The bosses of all maps of such a kind. */
function sendShared(player: Player, mapType: number): void {
  const maps = mapsOf(player, mapType);
  const ownerDropCount = attemptsLeft(player, maps[0]!.id);
  const ownerDropNextAddTime = ownerDropCount < ATTEMPTS ? Math.ceil(player.zone.midnight / 1000) + 86_400 : 0;
  const counts = { ownerDropCount, totalOwnerDropCount: ATTEMPTS, ownerDropNextAddTime };
  const bossList = maps.map(({ id: mapId }) => ({
    mapId,
    ...counts,
    bossStateList: bossesOn(player, mapId).map(boss => ({ monsterId: boss.monsterId, reliveTime: backOf(player, boss) })),
  }));
  player.send(73056, { mapType, bossList });
}
/** How many attempts the day still sells on maps of a kind. */
const offersLeft = (player: Player, row: MapPlayRow): number =>
  Math.max(0, (splitNum(row.param1)[0] ?? 0) - (deedsOf(player).bought?.[countedBy(player, row)] ?? 0));
/** The same where one boss lives on each map. */
function sendSingle(player: Player, mapType: number): void {
  const maps = mapsOf(player, mapType);
  const [first] = maps;
  const left = first ? attemptsLeft(player, first.id) : ATTEMPTS;
  const counts = { enterCount: left, totalCount: ATTEMPTS, ownerDropCount: left, totalOwnerDropCount: ATTEMPTS };
  const none = { num: 0, forgeryId: 0, isActive: 0, addCount: 0, isDoubleChallenge: 0 };
  const nextAddTime = first ? refill(player, first.id) : 0;
  const helps = {
    helperDropCount: 0,
    totalHelperDropCount: 0,
    helperDropNextAddTime: 0,
    ownerDropNextAddTime: 0,
  };
  const stateList = maps.map(row => {
    const { id: mapId } = row;
    const boss = bossOn(player, mapId);
    const back = backOn(player, mapId);
    const owner = boss?.claimant;
    return {
      ...counts,
      ...none,
      ...helps,
      nextAddTime,
      mapId,
      leftEnterBuyCount: offersLeft(player, row),
      leftOwnerDropBuyCount: offersLeft(player, row),
      reliveTime: Long.createLongFromNumber(back * 1000),
      reliveFixTime: Long.Zero,
      hp: back ? 0 : (boss?.hp ?? 0),
      totalHp: boss?.facts.hp ?? 0,
      lastOwnerName: '',
      ownerName: owner?.character.name ?? '',
      selectState: Number(player.character.reminders?.includes(mapId) ?? false),
    };
  });
  player.send(73010, { mapType, stateList });
}
function sendKind(player: Player, mapType: number): void {
  const maps = mapsOf(player, mapType);
  if (maps.some(isShared)) sendShared(player, mapType);
  // How many attempts are for sale stands only in the other list.
  if (!maps.some(isShared) || maps.some(({ param1 }) => param1)) sendSingle(player, mapType);
}

const demonFloors = (player: Player): number[] =>
  rowsOf<BossTiaoZhanRow>(player, 'bossTiaoZhan').flatMap(({ type1, mapid }) => (type1 === DEMONS ? Number(mapid) : []));
const demonFights = (player: Player): number => demonFloors(player).reduce((sum, map) => sum + (deedsOf(player).bosses?.[map] ?? 0), 0);
function sendStrength(player: Player): void {
  const fights = demonFights(player);
  const point = Math.max(0, STRENGTH.most - STRENGTH.cost * fights + (deedsOf(player).restored ?? 0));
  player.send(73060, { point, nextTime: point < STRENGTH.most ? Math.ceil(player.zone.midnight / 1000) + 86_400 : 0 });
}

/** The bosses of the demon world, floor by floor. */
function sendDemons(player: Player): void {
  const none = { isDie: false, sweepCount: 0, addTime: 0, nextDoubleTime: [] };
  const floors = demonFloors(player).map(mapId => ({
    mapId,
    monsterList: bossesOn(player, mapId).map(boss => ({
      ...none,
      monsterId: boss.monsterId,
      reliveTime: Long.createLongFromNumber(backOf(player, boss) * 1000),
    })),
  }));
  player.send(71078, floors);
}

/** Gives strength back, as far as it was used, with up to so many items of some points. Answers how many that took. */
export function restore(player: Player, points: number, count: number): number {
  const deeds = deedsOf(player);
  const used = STRENGTH.cost * demonFights(player) - (deeds.restored ?? 0);
  if (used <= 0) return 0;
  const needed = Math.min(count, Math.ceil(used / points));
  deeds.restored = (deeds.restored ?? 0) + Math.min(used, points * needed);
  sendStrength(player);
  return needed;
}

function sendPins(player: Player): void {
  const { challenges = [], maps = [] } = player.character.pins ?? {};
  player.send(108009, { sortTypeList: challenges, mapPlaySortTypeList: maps });
}

/** When the bosses of some maps are back. */
function sendReturns(player: Player, maps: readonly number[]): void {
  const times = maps.map(mapId => ({ mapId, reliveTime: backOn(player, mapId) }));
  player.send(108005, {
    maps: times,
    monsters: maps.flatMap(map => bossesOn(player, map).map(boss => ({ monsterId: boss.monsterId, reliveTime: backOf(player, boss) }))),
  });
}

/** Gives what a boss drops without a fight. */
const sweep = (player: Player, monsterId: number) => unpack(player, monsterOf(player, monsterId).bossDrop).map(asPrize);

export const lairHandlers: Handlers = {
  /** A boss of the temple is beaten without a fight: what it drops is paid at once. */
  73058(player, [map]: [number]) {
    const [boss] = bossesOn(player, map);
    const row = countedMap(player, map);
    if (!boss || !row || attemptsLeft(player, countedBy(player, row)) <= 0) return refuse(player, '今日次数已用完');
    const itemBean = sweep(player, boss.monsterId);
    countOwned(player, row, boss.monsterId);
    player.send(73001, { duplicateId: 0, success: true, itemBean, dropType: 1, ...settledOwner(player) });
  },
  /** The servers that fight over the battlefield, each with its strongest player. */
  73049(player) {
    const { character, zone } = player;
    const [best = character] = zone.characters.everybody.toSorted((one, other) => other.level - one.level);
    const names = [best.name, '山中人', '月下听蝉'];
    player.send(
      73050,
      names.map((firstAttackRoleName, at) => ({ serverId: at + 1, firstAttackRoleName, pointX: 0, pointY: 0 })),
    );
  },
  71042: sendPersonal,
  71081(player) {
    switchDouble(player, 'doubled', Group.personal);
    sendPersonal(player);
  },
  /** How often an instance still pays today. The demon gods are always counted. */
  71044(player, [duplicateId]: [number]) {
    const gods = rowsOf<DuplicateRow>(player, 'duplicate').filter(row => row.duplicateType === DEMON_GODS);
    player.send(71100, { duplicateId: 0, frees: gods.map(({ id }) => id) });
    tellAttempts(player, duplicateId);
  },
  /** Whoever may fight a boss may sweep it, too. */
  71085: player => player.send(71086, 1),
  /** What a boss gives without a fight. */
  71073(player, [instance]: [number]) {
    const row = player.zone.content.tables.duplicate?.[instance] as DuplicateRow | undefined;
    if (row?.duplicateType !== PERSONAL) return;
    if (backOn(player, row.mapId)) return refuse(player, '首领还没有复活');
    if (!attemptsLeft(player, instance)) return refuse(player, '今日次数已用完');
    for (let pays = countLair(player, instance); pays > 0; pays--) unpack(player, row.showRewards);
  },
  /** How many times the next fight pays. */
  71083(player, [id]: [number]) {
    const groups = rowsOf<Record<number, { multiple: number; item?: string }>>(player, 'dupmultiple');
    const row = groups.map(group => group[id]).find(Boolean);
    if (!row || (row.item && !pay(player, row.item))) return;
    player.character.multiple = row.multiple;
    player.send(71084);
  },
  /** A sealed realm is swept: it pays and takes its stamina without a fight. */
  8083(player, [realm]: [number]) {
    const row = player.zone.content.tables.duplicate?.[realm] as DuplicateRow | undefined;
    if (row?.duplicateType !== SEALED.type || !admit(player, realm)) return;
    unpack(player, row.showRewards);
    countLair(player, realm);
  },
  /** One more fight on a map with several bosses. Entries to the others never run out here. */
  73020(player, [, map]: [number, number]) {
    const row = countedMap(player, map);
    const [, price = 0] = splitNum(row?.param1);
    if (!row || !price || attemptsLeft(player, countedBy(player, row)) === ATTEMPTS) return refuse(player, '今日的次数还没有用完');
    if (!offersLeft(player, row)) return refuse(player, '今日购买次数已用完');
    if (!pay(player, `${CHARMS}#${price}`)) return;
    const deeds = deedsOf(player);
    const counted = countedBy(player, row);
    deeds.bosses![counted]!--;
    deeds.bought = { ...deeds.bought, [counted]: (deeds.bought?.[counted] ?? 0) + 1 };
    sendKind(player, row.mapType);
  },
  73059: sendStrength,
  /** A floor of the demon world is swept. */
  71079(player, [map]: [number]) {
    const [boss] = demonFloors(player).includes(map) ? bossesOn(player, map) : [];
    if (!boss || attemptsLeft(player, map) <= 0) return refuse(player, '今日次数已用完');
    const pays = countLair(player, map);
    player.send(71080, Array.from({ length: pays }, () => sweep(player, boss.monsterId)).flat());
  },
  71076: sendDemons,
  /** The bosses of a kind of maps. */
  73009: (player, [mapType]: [number]) => sendKind(player, mapType),
  73014(player, [mapId, selectState]: [number, number]) {
    const others = (player.character.reminders ?? []).filter(id => id !== mapId);
    player.character.reminders = selectState ? [...others, mapId] : others;
    player.send(73015, { mapId, selectState });
  },
  /** How many live on the maps of a challenge. */
  108003(player, [type]: [number]) {
    const row = player.zone.content.tables.bossTiaoZhan![type] as BossTiaoZhanRow | undefined;
    const maps = numbers(row?.mapid);
    player.send(
      108004,
      maps.map(mapId => ({ mapId, count: Number(!backOn(player, mapId)) })),
    );
    sendReturns(player, maps);
  },
  /** When the bosses of a map are back. */
  67074(player, [map]: [number]) {
    const times = bossesOn(player, map).map(boss => ({ monsterId: boss.monsterId, reliveTime: backOf(player, boss) }));
    player.send(67075, times);
  },
  108017: (player, [maps]: [number[]]) => sendReturns(player, maps),
  /** How many live for each of the challenges. */
  108006(player) {
    const challenges = rowsOf<BossTiaoZhanRow>(player, 'bossTiaoZhan').map(({ type, mapid }) => {
      const times = numbers(mapid).map(map => backOn(player, map));
      const liveCount = times.filter(time => !time).length;
      return { type, liveCount, totalCount: times.length, reliveTime: liveCount ? 0 : Math.min(...times) };
    });
    player.send(108007, challenges);
  },
  108008(player, [kind, id, on]: [number, number, boolean]) {
    const pins = (player.character.pins ??= { challenges: [], maps: [] });
    const list = kind === Pin.challenge ? 'challenges' : 'maps';
    pins[list] = [...pins[list].filter(one => one !== id), ...(on ? [id] : [])];
    sendPins(player);
  },
  /** Which boss of a relic is fought for, and who owns it so far. */
  67099(player, [mapId]: [number]) {
    const fought = bossesOn(player, mapId).find(({ hurts }) => hurts.size > 0);
    if (!fought) return;
    const [[owner]] = [...fought.hurts].sort(([, one], [, other]) => other - one) as [[Player, number]];
    const { name } = owner.character;
    player.send(67098, [{ mapId, monsterId: fought.monsterId, unionName: guildOf(player.zone, owner.lid)?.name ?? '', name }]);
  },
  /** Who hurt the bosses of the world most in their last fight. */
  67104(player) {
    const maps = new Set(rowsOf<BossTiaoZhanRow>(player, 'bossTiaoZhan').flatMap(({ mapid }) => numbers(mapid)));
    const beans = [...maps].flatMap(mapId => {
      const [best] = [...(bossOn(player, mapId)?.hurts ?? [])].sort(([, one], [, other]) => other - one);
      return best ? [{ mapId, name: best[0].character.name }] : [];
    });
    const [field] = worldMaps(player).flatMap(map => countedMap(player, map) ?? []);
    const count = field ? ATTEMPTS - attemptsLeft(player, countedBy(player, field)) : 0;
    player.send(67103, { count, beans });
  },
};

/** Dots tell of bosses before anybody opens their lists, and what is pinned stays where the player has put it. */
export const lairsMoments: Moments = {
  hires: sendPersonal,
  isIn(player) {
    for (const send of [sendPins, sendStrength, sendPersonal, sendDemons]) send(player);
    for (const mapType of DOTTED) sendKind(player, mapType);
    for (const mapId of player.character.reminders ?? []) player.send(73015, { mapId, selectState: 1 });
  },
};
