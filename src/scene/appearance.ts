import { cm } from '../core/live';
import { Logic } from '../util/Logic';
import type { FighterObject } from './GameObject';

/** What a fighter wears, as far as it decides how it looks. Special pieces come before normal ones, and hide appearances. */
function pieces(fighter: FighterObject) {
  const { valdorWeaponId, weaponItemId, zqClothId, valdorClothId, clothItemId, fashionWeaponId, fashionClothId } = fighter;
  return {
    weapon: valdorWeaponId || weaponItemId,
    clothes: zqClothId || valdorClothId || clothItemId,
    weaponLook: valdorWeaponId ? 0 : fashionWeaponId,
    clothesLook: zqClothId || valdorClothId ? 0 : fashionClothId,
  };
}

/** Finds the models for what a fighter wears. The appearance of its clothes may hide weapon and hat. */
export function dress(fighter: FighterObject): void {
  const { sex, career, hatItemid, fuweaponItemId } = fighter;
  const { weapon, clothes, weaponLook, clothesLook } = pieces(fighter);
  const armed = Logic.showWeapon(clothesLook);
  fighter.weaponModel = armed ? Logic.getEquipId(sex, weapon, 1, weaponLook) : 0;
  fighter.weaponEffectModel = armed ? Logic.getEquipEffectId(sex, weapon, weaponLook) : 0;
  fighter.clothModel = Logic.getEquipId(sex, clothes, 0, clothesLook);
  fighter.hatModel = Logic.showHead(clothesLook) ? Logic.getEquipId(sex, hatItemid, 3, undefined, career) : 0;
  fighter.fuweaponModel = Logic.getEquipId(sex, fuweaponItemId, 4);
  findMount(fighter);
}

/** The wing that comes from the appearance, or from the ring formation. */
export function findWing(fighter: FighterObject): void {
  fighter.wingModel = Logic.getWingId(fighter.ringItemId, fighter.fashionWingId || 0, fighter.sex);
}

/** The body on a mount. */
export function findMount(fighter: FighterObject): void {
  const { sex, fashionZuoqiId } = fighter;
  fighter.zuoqiModel = fashionZuoqiId ? Logic.getEquipId(sex, pieces(fighter).clothes, 0, fashionZuoqiId) : 0;
}

/** The body of an avatar without a model of its own, by career and sex. */
export function defaultAvatar({ career, sex }: FighterObject): number {
  const [first] = Object.values(cm.fashenlv?.[1] ?? {}) as { model?: string }[];
  return Number(String(first?.model ?? '').split('#')[2 * (career - 1) + sex - 1]) || 0;
}
