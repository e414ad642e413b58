import { pay } from './bag';
import type { Character } from './Character';
import { seenGear } from './gear';
import { guildOf, lordOf } from './guild';
import { inscribed } from './inscriptions';
import { lookList } from './looks';
import type { Player } from './Player';
import { seenLevels } from './raising';
import { attributesOf, powerOf, skillsOf } from './rules';
import type { Handlers } from './Session';

const MOST = 50;
/** Kinds of appearances that a look names apart. */
const LOOK = { clothes: 0, weapon: 1, wings: 21 };
/** Level ranks of the careers. */
const CAREERS: Readonly<Record<number, number>> = { 11: 1, 12: 2, 13: 3 };

function rankRecord({ zone }: Player, character: Character) {
  const { id, name, level } = character;
  const unionName = guildOf(zone, id)?.name ?? '';
  return { uid: id, name, level, unionName, fightPower: powerOf(attributesOf(zone.content, character)) };
}

/** What a role wears, with what was made of it. */
const pieces = ({ worn, swords = {} }: Character) =>
  Object.entries(worn).map(([slot, { itemId, cast = 0 }]) => {
    const place = Number(slot);
    return { index: place, subtype: place, itemId, shenZhuLevel: cast, zhuLingLevel: swords[place]?.level ?? 0 };
  });
/** The bodies that were raised, with their stars. */
const bodies = ({ raised }: Character) => Object.entries(raised?.stars ?? {}).map(([key, level]) => ({ type: Number(key), level }));

/** Series that a look tells apart from the rest. */
const SEEN = {
  killGodEquipList: [408, 413],
  shenQiEquipList: [461, 466],
  keYinEquipList: [471, 482],
  artifactList: [159, 170],
} as const;
const DEMON_BREAKERS = [441, 448] as const;
/** The zodiac and the magic treasures come in one list. */
const ZODIAC = [666, 677] as const;
const TREASURES = [453, 458] as const;

export const rankHandlers: Handlers = {
  26001(player, [rankType]: [number]) {
    const career = CAREERS[rankType];
    const ranked = player.zone.characters.everybody.filter(one => !career || one.career === career);
    const best = [...ranked].sort((a, b) => b.level - a.level || b.exp - a.exp).slice(0, MOST);
    player.send(26002, { rankType, rankDataBean: best.map(one => rankRecord(player, one)) });
  },
  /** Takes another name, for a card. */
  1012(player, [name]: [string]) {
    const { characters } = player.zone;
    if (!name.trim() || [...name].length > 7) return player.send(7002, '名字需要一到七个字');
    if (characters.named(name)) return player.send(7002, '这个名字已经有人用了');
    if (!pay(player, `${player.zone.content.id('item', '改名卡')}#1`)) return;
    player.character.name = name;
    player.send(1013, name);
  },
  /** Who has the most of an attribute. */
  26010(player, [attribute]: [number]) {
    const ranks = player.zone.characters.everybody
      .map(one => ({ uid: one.id, name: one.name, value: attributesOf(player.zone.content, one)[attribute] ?? 0 }))
      .filter(({ value }) => value > 0)
      .sort((one, other) => other.value - one.value)
      .slice(0, MOST);
    player.send(26011, { attribute, ranks });
  },
  /** Looks at a role, also at one that isn't there; 0 is the lord of the castle. */
  6006(player, [asked]: [number]) {
    const id = asked || lordOf(player.zone);
    const other = player.zone.characters.get(id);
    if (!other) return player.send(6007, { canLook: false });
    const { name, career, sex, level, looks = {} } = other;
    const skillInfo = skillsOf(player.zone.content, other).map(({ skillId, level }) => ({ skillId, level }));
    const unionName = guildOf(player.zone, id)?.name ?? '';
    const levels = (raised: Record<number, number> = {}) =>
      Object.entries(raised).map(([index, level]) => ({ index: Number(index), level }));
    const within = ([first, last]: readonly [number, number]) => pieces(other).filter(({ index }) => index >= first && index <= last);
    const { leiShenList, ...raised } = seenLevels(other);
    player.send(6011, {
      pomoList: within(DEMON_BREAKERS),
      refineList: levels(other.forged?.refine),
      niepanList: levels(other.forged?.nirvana),
      ...raised,
      ...seenGear(other),
    });
    player.send(6007, {
      canLook: true,
      name,
      career,
      sex,
      level,
      unionName,
      skillInfo,
      equipItemBeanList: pieces(other),
      fashionCloth: looks[LOOK.clothes],
      fashionWeapon: looks[LOOK.weapon],
      fashionWing: looks[LOOK.wings],
      ...Object.fromEntries(Object.entries(SEEN).map(([list, slots]) => [list, within(slots)])),
      shengxiaoList: [...within(ZODIAC), ...within(TREASURES)],
      shenBaoLevel: other.swordSoul,
      rein: other.raised?.rebirth?.[0] ?? 1,
      junxianid: other.reputation?.rank ?? 1,
      fashenInfoList: bodies(other),
      strengthList: levels(other.forged?.strengthen).map(({ index, level: configId }) => ({ index, configId })),
      leiShenList,
      godCastList: raised.shenzhuList,
      newMingWenInfos: inscribed(other),
      showFashion: lookList(other).map(({ fashionType, fashionId }) => ({ type: fashionType, fashionId })),
    });
  },
};
