import { number, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import type { PlayerObject } from '../GameObject';
import type { Player } from '../Player';
import { isOn } from '../settings';
import { SEEN } from './seen';

const GUILD_FIGHT = 86;
/** The effect over the player who holds the map of the guild fight. */
const holderMark = setting(18105, number());
const FORMATION_SLOT = 421;

/** The effect number of an appearance. */
const lookNumber = (id: number, column: 'effectmodel' | 'specially'): number => Number(cm.title[id]?.[column]) || 0;

/** What hangs on a player, in front of it and behind it. */
export const effects = {
  initLightRing(this: Player): void {
    const { lightRingId } = this.playerObject;
    const shown = this.isFirst ? (gd.wing.roleWing?.illusionId ?? lightRingId) : lightRingId;
    const ring = lightRingId && !isOn(SEEN.hideRing) ? cm.ring[shown] : undefined;
    this.carried.replace('lightRing', ring?.group ? ring.effect : 0);
  },
  updateLightRing(this: Player): void {
    this.initLightRing();
  },

  initGuard(this: Player): void {
    const { guardModel, fashionshouhuId } = this.playerObject;
    this.carried.replace('guard', guardModel);
    this.carried.replace('shouhu', lookNumber(fashionshouhuId, 'specially'));
  },
  updateShouhu(this: Player, id: number): void {
    this.playerObject.fashionshouhuId = id;
    this.initGuard();
  },

  /** The dark image of a player. */
  showYingEff(this: Player): void {
    this.carried.replace('ying', 1126);
    this.carried.replace('yingShow', 1127);
  },

  initDouqi(this: Player): void {
    this.carried.replace('douqi', cm.shenbao[this.playerObject.douqilv]?.effect2);
    this.setAction(this.action, this.dir, true);
  },
  /** Players have no fire of their own to show. */
  initYiHuo(this: Player): void {},

  /** The formation below: of an appearance, of the transcended body, or of the worn piece. */
  initZhenfa(this: Player): void {
    const { fashionMatrixId, huashenState, huashenId, zhenfaId } = this.playerObject;
    const matrix = gd.map.isMapSimple ? 0 : lookNumber(fashionMatrixId, 'effectmodel');
    const body = huashenState === 1 ? lookNumber(cm.huashen[huashenId]?.title ?? 0, 'effectmodel') : 0;
    if (matrix || body) return this.carried.replace('zhenfa', matrix || body);
    const item = this.isFirst ? (gd.player.equipInfo[FORMATION_SLOT]?.itemId ?? 0) : zhenfaId;
    this.carried.replace('zhenfa', item ? Logic.getEquipId(gd.player.sex, item, 6) : 0, 'zhenfaItem');
  },

  /** Marks who holds the guild fight's map. */
  checkDuplicateEntityEff(this: Player): void {
    const holds = gd.map.config?.cls === GUILD_FIGHT && this.realUid.equals(gd.arpgInst.gangFightingWNFCOwner);
    this.carried.replace('duplicateEntity', holds ? holderMark() : 0);
  },

  updateShenYinEff(this: Player, row?: PlayerObject['shenyinCfg']): void {
    const config = row ?? this.playerObject.shenyinCfg;
    this.playerObject.shenyinCfg = config;
    this.carried.replace('shenyin', config?.effect, isOn(SEEN.digits) ? 'shenyin' : 'shenyinLow');
    this._entityInfo?.locateY();
  },
  updateShenYin(this: Player): void {
    this.updateShenYinEff();
  },
};
