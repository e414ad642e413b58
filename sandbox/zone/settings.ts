import type { Content } from '../content/Content';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import { skillsOf } from './rules';
import type { Handlers } from './Session';

const NONE = { state: false, state1: false, value: 0, value2: 0 };

/** The settings that let a role hear a channel: the zone, who is near, the guild, the group, other servers. */
const CHANNELS: Readonly<Record<number, number>> = { 1: 2024, 4: 2025, 2: 2027, 5: 2028, 8: 2029 };
export const hears = ({ settings }: Character, channel: number): boolean => settings[CHANNELS[channel] ?? 0]?.state !== false;

/** The settings that let others ask a role for something. */
const WISHES = { group: 1193, friend: 1194, trade: 1196 } as const;
export const welcomes = ({ settings }: Character, wish: keyof typeof WISHES): boolean => settings[WISHES[wish]]?.state !== false;

/** What a new player sees: names, bars, damage numbers, titles, ranks and full appearances. Nothing is hidden. */
const ON = [1131, 1151, 1158, 1159, 1160, 1171, 1192, 1195, 1202, 2012, 2013];
const OFF = [1149, 1153, 1154, 1155, 1156, 1172, 1198, 1201, 2007, 2008, 2010, 2014, 2510, 3012];

/** Who hunts alone drinks by itself: below which share of life, and which potions. */
const DRINKS = { 1187: 50, 1230: 0, 1231: 0 };
/** How loud a place and everything else are. */
const VOLUMES = { 1162: 50, 1163: 70 };

/** The keys of a desktop: C opens the character, V the skills, B the bag. */
const WINDOW_KEYS = { 1227: { ...NONE, value: 67, value2: 86 }, 1229: { ...NONE, value: 66 } };

export const newSettings = (): Character['settings'] => ({
  ...Object.fromEntries([...ON, ...OFF].map(key => [key, { ...NONE, state: ON.includes(key) }])),
  ...Object.fromEntries([...Object.values(CHANNELS), ...Object.values(WISHES)].map(key => [key, { ...NONE, state: true }])),
  ...WINDOW_KEYS,
  ...Object.fromEntries(Object.entries({ ...DRINKS, ...VOLUMES }).map(([key, value]) => [key, { ...NONE, state: true, value }])),
});

/** Role settings, shortcut keys and the records that the client keeps at the zone. */
export const settingList = ({ settings }: Character) =>
  Object.entries(settings).map(([key, setting]) => ({ key: Number(key), ...setting }));

export const quickSlotList = ({ quickSlots }: Character) =>
  Object.entries(quickSlots).map(([index, { type, id }]) => ({ index: Number(index), type, param: id }));

/** What lies on a key. */
const SKILL = 1;
/** The first quick slot of each layout. */
const DESKTOP_KEYS = 0;
const PHONE_KEYS = 20;

/** Lays skills that have just been learned on the next free keys. */
export function placeSkills(content: Content, character: Character): void {
  const { quickSlots } = character;
  const learned = skillsOf(content, character).filter(({ skillId }) => !Object.values(quickSlots).some(slot => slot.id === skillId));
  for (const first of [DESKTOP_KEYS, PHONE_KEYS]) {
    let key = first;
    for (const { skillId } of learned) {
      while (quickSlots[key]) key++;
      quickSlots[key] = { type: SKILL, id: skillId };
    }
  }
}

/** A role of another career: its skills lie on the keys of the old ones. */
export function forgetSkills(content: Content, character: Character): void {
  const learned = skillsOf(content, character).map(({ skillId }) => skillId);
  for (const [key, { type, id }] of Object.entries(character.quickSlots))
    if (type === SKILL && !learned.includes(id)) delete character.quickSlots[Number(key)];
  placeSkills(content, character);
}

const sendRecords = (player: Player): void =>
  player.send(
    8079,
    Object.entries(player.character.records).map(([key, value]) => ({ key: Number(key), value })),
  );

/** Flags and values travel as -1 when they are to stay as they are. */
const flag = (sent: number, old: boolean) => (sent < 0 ? old : sent === 1);

export const settingHandlers: Handlers = {
  9001: player => player.zone.sendSkills(player),
  /** No slot for treasures has grown yet. */
  8104: player => player.send(8105, []),
  /** A role that can't move any more comes free. */
  1024: player => player.zone.place(player, ...player.world.place.start),
  /** How often private data was used: this zone doesn't use any. */
  219001: (player, [group, daysType]: [number, number]) => player.send(219002, { group, daysType, count: 0 }),
  8023(player, [key, state, state1, value, value2]: [number, number, number, number, number]) {
    const { character } = player;
    const old = character.settings[key] ?? NONE;
    character.settings[key] = {
      state: flag(state, old.state),
      state1: flag(state1, old.state1),
      value: value < 0 ? old.value : value,
      value2: value2 < 0 ? old.value2 : value2,
    };
    player.send(8024, { key, ...character.settings[key] });
  },
  8031(player, [index, type, id]: [number, number, number]) {
    const { character } = player;
    if (id) character.quickSlots[index] = { type, id };
    else delete character.quickSlots[index];
    player.send(8033, quickSlotList(character));
  },
  /** Two keys change places. */
  8032(player, [one, other]: [number, number]) {
    const { quickSlots } = player.character;
    const [first, second] = [quickSlots[one], quickSlots[other]];
    if (!first || !second) return;
    Object.assign(quickSlots, { [one]: second, [other]: first });
    player.send(8033, quickSlotList(player.character));
  },
  /** Takes the reward of an announcement. */
  8106(player, [id]: [number]) {
    const { claimed } = player.character;
    if (!claimed.includes(id)) claimed.push(id);
    player.send(8107, claimed);
  },
  8078(player, [key, value]: [number, number]) {
    player.character.records[key] = value;
    sendRecords(player);
  },
};

export const settingMoments: Moments = {
  isIn(player) {
    sendRecords(player);
    player.send(8107, player.character.claimed);
  },
};
