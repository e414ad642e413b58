import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { clock } from '../engine/clock';
import { PATIENCE, tellMissing } from '../net/awaited';
import type { In } from '../net/records';
import type { AnimalEntity } from '../scene/AnimalEntity';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import type { FighterObject } from '../scene/GameObject';
import { SceneLayer } from '../scene/layers';
import { findFighter, findPlayer } from './find';

const LEVEL_UP = 384;
const LOSS = 1;

/** Attributes by their numbers: the fields that take the value, and what is drawn anew. */
const ATTRIBUTES: Readonly<Record<number, { fields: (keyof FighterObject)[]; shows?: 'life' | 'mana' | 'inner' | 'shield' }>> = {
  1: { fields: ['maxHp'], shows: 'life' },
  2: { fields: ['truehp', 'delayhp'], shows: 'life' },
  3: { fields: ['maxMp'], shows: 'mana' },
  4: { fields: ['trueMp', 'delayMp'], shows: 'mana' },
  5: { fields: ['level'] },
  6: { fields: ['career'] },
  7: { fields: ['maxInner'], shows: 'inner' },
  8: { fields: ['trueInner', 'delayInner'], shows: 'inner' },
  9: { fields: ['hudunMax'], shows: 'shield' },
  10: { fields: ['hudun'], shows: 'shield' },
};
const LEVEL = 5;
const CAREER = 6;

/** The bar of somebody unhurt stays as it is; a wound or the own life always shows. */
function showLife(entity: AnimalEntity): void {
  const { truehp, maxHp } = entity.fighterObject;
  const show = gd.player.uid?.toString() === entity.uid || truehp < maxHp;
  entity.setBlood(truehp, maxHp, show, show);
}

/** Who has lost all life falls only when the zone says so. */
function awaitFall(entity: AnimalEntity): void {
  clock.patience(PATIENCE, () => {
    const stands = findFighter(entity.fighterObject.id) === entity && entity.fighterObject.truehp <= 0 && !entity.isDead;
    if (stands) tellMissing([69006], 69004, 'who has no life left stands on');
  });
}

/** What the zone tells about the strength of fighters. Those that aren't on the map are left out. */
export const strength = {
  updateAttr({ lid, updateList }: In<67032>): void {
    const entity = findFighter(lid);
    if (!entity) return;
    const { fighterObject: fighter } = entity;
    const changed = new Set<string>();
    for (const { updateType, value } of present(updateList)) {
      const attribute = ATTRIBUTES[updateType];
      if (!attribute) continue;
      for (const field of attribute.fields) Object.assign(fighter, { [field]: value.toNumber() });
      if (attribute.shows) changed.add(attribute.shows);
      if (updateType === LEVEL)
        SceneEffectManager.Instance.addEffect(LEVEL_UP, entity.x, entity.y, SceneLayer.info, { target: entity, loop: 1 });
      if (updateType === CAREER) findPlayer(lid)?.updateJunX(fighter.career);
    }
    fighter.delayhp = Math.min(fighter.delayhp, fighter.maxHp);
    if (changed.has('life')) showLife(entity);
    if (changed.has('mana')) entity.setMp(fighter.trueMp, fighter.maxMp);
    if (changed.has('inner')) entity.setInner(fighter.delayInner, fighter.maxInner);
    if (changed.has('shield')) entity.setHuDun(fighter.hudun, fighter.hudunMax);
    if (!entity.isFirst) return;
    if (changed.has('life')) gd.arpgInst.lifeChanged();
    if (changed.has('mana')) gd.arpgInst.manaChanged();
  },

  /** After every blow, spell and rest. */
  updateHpMp({ lid, hp, mp }: In<69004>): void {
    const entity = findFighter(lid);
    if (!entity) return;
    const { fighterObject: fighter } = entity;
    fighter.truehp = fighter.delayhp = hp.toNumber();
    fighter.trueMp = fighter.delayMp = mp.toNumber();
    showLife(entity);
    if (hp.isZero() && !entity.isDead) awaitFall(entity);
    if (!entity.isFirst) return;
    gd.arpgInst.lifeChanged();
    gd.arpgInst.manaChanged();
  },

  updateInner({ lid, inner }: In<69009>): void {
    const entity = findFighter(lid);
    if (!entity) return;
    const { fighterObject: fighter } = entity;
    fighter.trueInner = fighter.delayInner = inner.toNumber();
    entity.setInner(fighter.delayInner, fighter.maxInner);
  },

  /** The shield that lies over the life. */
  updateShild({ rid, value }: In<67101>): void {
    const entity = findFighter(rid);
    if (!entity) return;
    const { fighterObject: fighter } = entity;
    fighter.shieldval = value.toNumber();
    if (fighter.shieldval >= 0) entity.setBlood(fighter.truehp, fighter.maxHp, true, true);
  },

  updateHuDun({ lid, dunCount, maxCount }: In<69017>): void {
    const entity = findFighter(lid);
    if (!entity) return;
    const { fighterObject: fighter } = entity;
    fighter.hudun = dunCount.toNumber();
    fighter.hudunMax = maxCount.toNumber();
    entity.setHuDun(fighter.hudun, fighter.hudunMax);
  },

  /** A number or word flies up, and some of them bring a flash when they come from the own side. */
  showPiaozi({ casterId, targetId, hurtType, param, piaozi }: In<67055>): void {
    const target = findFighter(targetId);
    if (!target) return;
    const value = param.toNumber();
    target.noCore(false);
    target.showBloodEffect(hurtType === LOSS ? -value : value, 0, piaozi);
    const flash = findFighter(casterId)?.mine ? (cm.damage[piaozi]?.effectid ?? 0) : 0;
    if (flash > 0) SceneEffectManager.Instance.addEffect(flash, target.x, target.y, SceneLayer.hurtEffect, { target, loop: 1 });
  },
};
