import type { Cell } from '../../config/cm';
import { BigType, Item, type ItemRow } from '../../config/item';
import type { TitleRow } from '../../config/rows';
import { lists, named, numbers, setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { logOnce } from '../../core/logOnce';

/** Bodies without clothes. */
const BARE_MALE = 91018;
const BARE_FEMALE = 91019;
const HAT = 3;
const FORMATION_SLOT = 407;
const RING_SLOT = 431;
const SUMMON_SKILL = 16101;

const titleOf = (id: number | undefined): TitleRow | undefined => (id ? cm.title[id] : undefined);

/** The part of a value "male/female" for a sex; a single one serves both. */
function bySex(value: Cell, sex: number): string {
  const [male = '', female = male] = splitText(value, '/');
  return sex === 1 ? male : female;
}

/** The model number for a sex. */
export const getModleBySex = (sex: number, model: Cell): number => Number(bySex(model, sex)) || 0;

export const getItemDropBySex = (value: Cell): number => getModleBySex(gd.player.sex, value);
export const getItemIconBySex = (value: Cell): string => bySex(value, gd.player.sex);

/** The effect for the player's sex out of a list; 0 for an empty one. */
export function getIconEffect(value: Cell): number {
  const effects = splitNum(value, '/');
  return effects[gd.player.sex - 1] ?? effects[0] ?? 0;
}

/** The hat that a career wears without one of its own. */
export const getHatModel = (career: number, sex: number): number => 92000 + 10 * career + sex;

/** A look replaces the piece, except in the slots that no look covers. */
const lookFor = (itemId: number | undefined, titleId: number | undefined, uncovered: readonly number[]): boolean =>
  !!titleId && titleId > 0 && !uncovered.includes(cm.item[itemId ?? 0]?.[Item.slot] ?? 0);

/**
 * The model of a worn part. Kinds: 0 clothes, 1 weapon, 2 second weapon, 3 hat, 4 shield, 5 face piece, 6 formation.
 * `titleId` is an appearance that covers the piece.
 */
export function getEquipId(sex: number, itemId?: number, kind = 0, titleId?: number, career = 0): number {
  const title = lookFor(itemId, titleId, [FORMATION_SLOT]) ? titleOf(titleId) : undefined;
  if (title) return getModleBySex(sex, title.model);
  if (itemId) return getModleBySex(sex, cm.item[itemId]?.[Item.model]);
  if (kind === 0) return sex === 2 ? BARE_FEMALE : BARE_MALE;
  return kind === HAT ? getHatModel(career, sex) : 0;
}

/** The effect around a worn part; 0 for none. */
export function getEquipEffectId(sex: number, itemId?: number, titleId?: number): number {
  if (lookFor(itemId, titleId, [FORMATION_SLOT, RING_SLOT])) return getModleBySex(sex, titleOf(titleId)?.effectmodel);
  return getModleBySex(sex, itemId ? cm.item[itemId]?.[Item.effectModel] : undefined);
}

/** The effect that previews show with a weapon appearance. */
export const getEquipEffectId2 = (sex: number, titleId: number): number => getModleBySex(sex, titleOf(titleId)?.effectmodel);

/** The wings: those of an appearance, else the effect of the ring formation. */
export function getWingId(ringId: number, titleId: number, sex = 0): number {
  if (!(titleId > 0)) return (ringId > 0 && cm.ring[ringId]?.effect) || 0;
  const title = titleOf(titleId);
  if (!title) logOnce('光翼id不对');
  return sex > 0 ? getModleBySex(sex, title?.model) : Number(title?.model) || 0;
}

export const getShouHuModel = (titleId: number): number => Number.parseInt(String(titleOf(titleId)?.model), 10) || 0;
export const getFaShenTiTleModel = (titleId: number, sex: number): number => getModleBySex(sex, titleOf(titleId)?.model);
export const getEnterAnimModel = (titleId: number, sex: number): number => getModleBySex(sex, titleOf(titleId)?.entermodel);

/** The look that comes with another one: its id, and the entrance it shows. */
function connected(titleId: number, sex: number): readonly number[] {
  const title = titleOf(titleId);
  if (!title?.entermodel || !title.connecttitle) return [0, 0];
  const look = splitNum(bySex(title.connecttitle, sex));
  if (look.length >= 2) return look;
  logOnce(`title表${titleId}的connecttitle配置错误`);
  return [0, 0];
}

export const getConnectFashion = (titleId: number, sex: number): number => connected(titleId, sex)[0]!;
export const getConnectEnterShow = (titleId: number, sex: number): number => connected(titleId, sex)[1]!;

/** True when the player wears that weapon or clothing appearance. */
export function checkWearConnectFashion(titleId: number): boolean {
  const title = titleOf(titleId);
  const worn: Record<number, number> = { 0: gd.player.fashionId, 1: gd.player.weaponId };
  return !!title && worn[title.type] === titleId;
}

/** What an appearance leaves of the figure. */
export const showHead = (titleId: number): boolean => !titleOf(titleId) || titleOf(titleId)!.roles === 1;
export const showWeapon = (titleId: number): boolean => !titleOf(titleId) || titleOf(titleId)!.weapons === 1;
export const hideCloak = (titleId: number): boolean => titleOf(titleId)?.cloak === 2;
export const hideWing = (titleId: number): boolean => titleOf(titleId)?.wing === 2;

/** The creature that the skill 16101 calls at each of its levels; the first one is shown to who hasn't learned it. */
const creatures = setting(100015, lists('&', named('level#monster', numbers())));
/** The model of the creature that the player's summon skill calls at its level. */
export function getYXModel(): number {
  const all = creatures();
  const level = gd.skill.roleSkillObject.skillDic[SUMMON_SKILL]?.level ?? 0;
  const creature = (level > 0 && all.find(([skillLevel]) => skillLevel === level)) || all[0];
  return Number(cm.getMonsterConfig(creature?.[1] ?? 0)?.model) || 0;
}

/** The item whose look a worn piece has. */
export const getStarItemIdByEquip = (worn: { itemId?: number } | null | undefined): number => worn?.itemId ?? 0;

/** From which rebirth on pieces show their effect on mini-game hosts: rings and the slots 401 to 405, and all others. */
const hostedPieces = setting(990112, numbers());
/** On mini-game hosts weak pieces show no effect. */
export function checkMiniGameHideItemEff(row: ItemRow): boolean {
  if (row[Item.bigType] !== BigType.equipment) return false;
  const [basic = 0, other = 0] = hostedPieces();
  const level = cm.rein[row[Item.rebirth] ?? 0]?.reinLevel ?? 0;
  const slot = row[Item.slot] ?? 0;
  if (slot === 23 || slot === 24 || (slot >= 401 && slot <= 405)) return basic > level;
  return other > level && !row[Item.name]?.includes('终极');
}
