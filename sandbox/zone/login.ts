import { bagRecord, sendWorn } from './bag';
import type { Character } from './Character';
import { DAY, weekdayOf } from './calendar';
import { heldCards } from './holdings';
import { lookList, mountRecord, wornLooks } from './looks';
import { happens } from './moments';
import { wellWishers } from './neighbours';
import type { Player } from './Player';
import { attributesOf, attributesRecord, levelPowerOf, powerOf } from './rules';
import type { Session } from './Session';
import { newSettings, placeSkills, quickSlotList, settingList } from './settings';
import { taskRecord } from './tasks';
import type { Zone } from './Zone';

/** Digs with treasure maps a day. */
const TREASURE_DIGS = 3;
const SURNAMES = '青竹云山寒月流霜听松望川断桥孤灯疏影长风'.match(/../g)!;
const GIVEN = '行者剑侠书生渔火白衣归人听雨无双一笑千秋'.match(/../g)!;

const pick = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)];

export function randomName(zone: Zone): string {
  for (;;) {
    const name = pick(SURNAMES) + pick(GIVEN);
    if (!zone.characters.named(name)) return name;
  }
}

/** The account's role slots, as the create-role screen shows them. */
function sendRoles(zone: Zone, session: Session): void {
  const [first, second] = zone.characters.of(session.account);
  const last = zone.lastRole.get(session.account) ?? first?.id;
  session.send(1002, {
    uid1: first?.id,
    uid2: second?.id,
    lastLoginUid: last,
    roleName1: first?.name,
    roleName2: second?.name,
    level1: first?.level,
    level2: second?.level,
    career1: first?.career,
    career2: second?.career,
    sex1: first?.sex,
    sex2: second?.sex,
    randomRoleName: randomName(zone),
    needActiveCode: Boolean(zone.code),
  });
}

/** Maps on which servers meet. */
const BATTLE_SERVER = 2;
/** Who was away for so many milliseconds is greeted. */
const LONG_AWAY = 7 * DAY;

export function newCharacter(zone: Zone, account: string, name: string, sex: number, career: number): Character {
  const { content, characters, home } = zone;
  const [x, y] = content.places.get(home)!.start;
  const thing = (called: string, count = 1) => ({ lid: characters.number(), itemId: content.id('item', called), count });
  const character: Character = {
    id: characters.number(),
    account,
    name,
    sex,
    career,
    level: 1,
    exp: 0,
    hp: 1,
    mp: 1,
    map: home,
    x,
    y,
    created: zone.now,
    bag: [thing('金创药', 20), thing('凝神散', 10), thing('新手礼包')],
    worn: { 1: thing(`青竹${['阔刀', '月杖', '长剑'][career - 1]}`), 5: thing(`青竹${['战甲', '法袍', '道衣'][career - 1]}`) },
    coins: { 1: 1000, 2: 200, 6: 0, 7: 0, 11: 0, 20: 0 },
    settings: newSettings(),
    quickSlots: {},
    records: {},
    task: { id: 1, state: 2, count: 0 },
    purchases: [],
    claimed: [],
  };
  const attributes = attributesOf(content, character);
  character.hp = attributes[1];
  character.mp = attributes[36];
  placeSkills(content, character);
  return character;
}

/** Accepts a role: its next login on this zone enters the map as the first time. */
function accept(zone: Zone, session: Session, character: Character): void {
  zone.entering.add(character.id);
  zone.lastRole.set(session.account, character.id);
  session.send(1029, character.id);
}

function create(zone: Zone, session: Session, name: string, sex: number, career: number, code?: string): void {
  const refuse = (number: number, text: string) => session.send(1006, { code: number, text });
  if (zone.code && code !== zone.code) return refuse(2, '激活码不正确');
  if (!name.trim() || [...name].length > 7) return refuse(3, '名字需要一到七个字');
  if (zone.characters.named(name)) return refuse(1, '这个名字已经有人用了');
  if (zone.characters.of(session.account).length > 1 || ![1, 2].includes(sex) || ![1, 2, 3].includes(career))
    return refuse(4, '无法创建角色');
  const character = newCharacter(zone, session.account, name, sex, career);
  character.wishes = wellWishers(zone);
  zone.characters.add(character);
  refuse(0, '');
  sendRoles(zone, session);
  accept(zone, session, character);
}

/** Requests before a role is on a map. */
export const loginHandlers: Record<number, (zone: Zone, session: Session, fields: never) => void> = {
  1001(zone, session, [account]: [string]) {
    session.account = account;
    sendRoles(zone, session);
  },
  1003: (zone, session, [name, sex, career]: [string, number, number]) => create(zone, session, name, sex, career),
  1030: (zone, session, [name, sex, career, code]: [string, number, number, string]) => create(zone, session, name, sex, career, code),
  1004: (zone, session) => session.send(1005, randomName(zone)),
  1009: (zone, session) => session.send(1010, zone.now),
  1028(zone, session, [id]: [number]) {
    const character = zone.characters.of(session.account).find(one => one.id === id);
    if (character) accept(zone, session, character);
  },
  1034(zone, session, [account]: [string]) {
    session.account = account;
    const roles = zone.characters.of(account);
    const last = roles.find(one => one.id === zone.lastRole.get(account)) ?? roles[0];
    // A device that has lost its line comes back to its own role, also while another device plays the account's other one.
    const character = last && !zone.entering.has(last.id) ? (roles.find(({ id }) => zone.waitsFor(id)) ?? last) : last;
    if (!character) return sendRoles(zone, session);
    zone.enter(session, character);
  },
};

/** All that the client must know before it shows the world, in the order in which it needs it. */
export function sendLogin(player: Player): void {
  const { character, zone, attributes } = player;
  const midnight = zone.midnight;
  player.send(1035, {
    uid: character.id,
    loginName: character.account,
    time: zone.now,
    curZeroTime: midnight,
    curWeekDay: weekdayOf(zone.now),
    openDay: zone.age,
    createDay: Math.floor((midnight - character.created) / DAY) + 2,
    hefu: false,
    hefuDay: 0,
    hefuCount: 0,
    openTime: zone.opened,
    hefuTime: 0,
  });
  player.send(8025, settingList(character));
  player.send(102003, { mainTaskData: taskRecord(player), otherTaskDataList: [] });
  player.send(10002, bagRecord(player));
  sendWorn(player);
  zone.sendSkills(player);
  player.send(8033, quickSlotList(character));
  player.send(28006);
  player.send(71013, { bookItemid: 0, bookDugIndexs: [], cbtLeftCount: TREASURE_DIGS });
  happens('logsIn', player);
  // The home screen tells where one is when one comes back between servers.
  player.send(84008, (zone.content.tables.map[player.world.id] as { serverType?: number }).serverType === BATTLE_SERVER);
  player.send(8002, {
    createTime: Math.floor(character.created / 1000),
    power: powerOf(attributes),
    name: character.name,
    level: character.level,
    career: character.career,
    sex: character.sex,
    exp: character.exp,
    reinLevel: character.raised?.rebirth?.[0] ?? 1,
    levelPower: levelPowerOf(character),
    attr: attributesRecord(attributes),
    hp: character.hp,
    mp: character.mp,
    monthCardList: heldCards(player),
    shenBaoLevel: character.swordSoul,
    showFashion: lookList(character).map(({ fashionType, fashionId }) => ({ type: fashionType, fashionId })),
    ...wornLooks(character),
    ...mountRecord(character),
    sid: 1,
  });
  player.send(8011, powerOf(attributes));
  happens('isIn', player);
  if (character.left && zone.now - character.left > LONG_AWAY) player.send(139016, 1);
}
