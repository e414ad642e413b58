import { splitNum, splitText } from '../config/split';
import { cm, gd } from '../core/live';
import { clock } from '../engine/clock';
import type { In } from '../net/records';
import { ARpgBuffManager } from '../scene/ARpgBuffManager';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import { findFighter } from './find';

/** Kinds of buffs with a meaning beyond their effect. */
const RELIVE = 1108;
const FREE_USE = 3154;
const OWN_WORD = 3246;
const SILENCE = 3268;
/** Summon skills that silence holds back. */
const SUMMONS = [16101, 18101];

/** What the zone tells about buffs. */
export const buffs = {
  /** Buffs with a cooldown go to the buff bar; all others change the figure. */
  addBuff(record: In<70002>): void {
    const { lid, buffId, endTime, bid, param, zlHuanHuaId, overLying } = record;
    const row = cm.buff[buffId];
    if (!row) return;
    const entity = findFighter(lid);
    if (row.cdShow) {
      if (entity || row.bufferType === RELIVE) this.showOnBar(record);
    } else if (entity) {
      if (row.piaozi && (row.bufferType !== OWN_WORD || entity.mine)) entity.showBloodEffect(0, 0, row.piaozi);
      const buff = { lid: bid, buffid: buffId, targetId: entity.uid, time: endTime, param, zlHuanHuaId, overLying };
      ARpgBuffManager.Instance.addBuff(entity, buff);
    }
    // What others get changes nothing for the player, also when he has given it.
    if (!gd.player.uid?.equals(lid)) return;
    if (row.bufferType === FREE_USE) this.useForFree(record);
    if (row.bufferType === SILENCE) this.holdSummons(splitNum(splitText(row.parameter, '&')[1])[0] ?? 0);
  },

  /** A buff of the own role with its cooldown, and the sign of anybody's. */
  showOnBar({ lid, buffId, buffCdEndTime }: In<70002>): void {
    const { player } = gd;
    if (player.uid?.equals(lid)) {
      if (cm.buff[buffId]?.bufferType === RELIVE) player.fuhuoState = player.fuhuoState === -1 ? 2 : 1;
      player.spBuff[buffId] = { buffId, id: buffId, cdTime: buffCdEndTime };
      player.spBuffCd[buffId] = buffCdEndTime;
    }
    const entity = findFighter(lid);
    if (entity) gd.arpgInst.buffShown(entity, buffId);
  },

  /** An item can be used for nothing for a while. */
  useForFree({ buffId, endTime, buffCdEndTime }: In<70002>): void {
    const free = gd.player.lwBuffStaticByItemid[Math.trunc(Number(cm.buff[buffId]?.parameter))];
    if (free) Object.assign(free, { endTime, cdEndTime: buffCdEndTime });
    gd.player.checkMinBuffTime();
  },

  /** The summon skills are ready later than they would have been. */
  holdSummons(ms: number): void {
    const until = clock.now + ms;
    for (const skillId of SUMMONS) {
      const ready = gd.skill.skillCDs[skillId];
      if (!ready || ready >= until) continue;
      gd.skill.skillCDs[skillId] = until;
      gd.player.skillRests(skillId, true);
    }
  },

  removeBuff({ lid, bid }: In<70001>): void {
    const entity = findFighter(lid);
    if (entity) ARpgBuffManager.Instance.removeBuff(entity, bid);
  },

  /** A buff that is over at once: its effects play one time. */
  addOnceBuff({ lid, buffId }: In<70007>): void {
    const entity = findFighter(lid);
    if (!entity) return;
    for (const { effect, x = 0, y = 0, delaytime } of cm.bufferEffects[cm.buff[buffId]?.buffeffect ?? 0] ?? [])
      SceneEffectManager.Instance.addEntityEffect(entity, effect, x, y, { loop: 1, delay: delaytime });
  },
};
