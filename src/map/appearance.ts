import { cm, gd } from '../core/live';
import { Long } from '../net/Long';
import { FightModel } from '../net/modules/FightModel';
import type { In } from '../net/records';
import { findMount, findWing } from '../scene/appearance';
import type { PlayerObject } from '../scene/GameObject';
import type { Player } from '../scene/Player';
import { findPlayer } from './find';

/** Calls the ice dragon, whose wing is an appearance. */
const ICE_DRAGON = 16101;

function showWing(player: Player): boolean {
  findWing(player.playerObject);
  return player.updateWing(player.playerObject.wingModel);
}

/** Plays the present action anew, since the figure has other parts now. */
const replay = (player: Player, refreshSkins = false): void => player.setAction(player.action, player.dir, true, refreshSkins);

/** A kind of appearance: the field that keeps it, and what it changes on the figure. */
interface Fashion {
  field?: keyof PlayerObject;
  show?(player: Player, id: number, before: number): void;
}

const FASHIONS: Readonly<Record<number, Fashion>> = {
  0: {
    field: 'fashionClothId',
    show(player) {
      showWing(player);
      player.initDouqi();
      player.redress();
    },
  },
  1: { field: 'fashionWeaponId', show: player => player.redress() },
  2: { field: 'fashionFootId' },
  3: { show: (player, id) => player.updateTitle(id) },
  4: {
    show(player, id) {
      player.updateHuiJi(id);
      gd.player.badgeChanged();
    },
  },
  12: {
    field: 'fashionFlyingId',
    show(player, id) {
      const model = Number(cm.title[id]?.effectmodel) || 0;
      player.updateFlying(model);
      if (model) replay(player);
      player.updateEffect();
    },
  },
  13: {
    field: 'fashionZuoqiId',
    show(player, id, before) {
      findMount(player.playerObject);
      showWing(player);
      replay(player, id !== before);
    },
  },
  14: { field: 'fashionCloakId', show: player => player.initDouqi() },
  15: { field: 'fashionFashenId' },
  16: { field: 'fashionYXWingId', show: player => player.isFirst && callIceDragon() },
  17: { field: 'fashionMatrixId', show: player => player.initZhenfa() },
  19: { show: (player, id) => player.updateShouhu(id) },
  21: { field: 'fashionWingId', show: player => showWing(player) && replay(player) },
  101: { show: (player, id) => player.updateTitle(-1, id) },
  102: { show: (player, id) => player.updateTitle(-1, -1, id) },
};

function callIceDragon(): void {
  const learned = gd.skill.roleSkillObject?.skillDic[ICE_DRAGON];
  if (learned && !gd.skill.isCd(ICE_DRAGON)) FightModel.ins().send1(ICE_DRAGON, Long.Zero, 0, 0);
}

/** Worn pieces that are seen, by their slots: the field that keeps each, and what else it changes. */
const PIECES: Readonly<Record<number, { field: keyof PlayerObject; show?(player: Player): void }>> = {
  1: { field: 'weaponItemId' },
  5: { field: 'clothItemId', show: player => player.initDouqi() },
  404: { field: 'yihuoId', show: player => player.initYiHuo() },
  407: { field: 'zqClothId' },
  414: { field: 'hatItemid' },
  415: { field: 'fuweaponItemId' },
  421: { field: 'zhenfaId', show: player => player.initZhenfa() },
  431: { field: 'ringItemId' },
};

/** What the zone tells about how players look. Players that aren't on the map are left out. */
export const appearance = {
  updateFashion({ lid, fashionType, fashionId }: In<67027>): void {
    const player = findPlayer(lid);
    const fashion = FASHIONS[fashionType];
    if (!player || !fashion) return;
    const { playerObject: object } = player;
    const before = fashion.field ? Number(object[fashion.field]) : 0;
    if (fashion.field) Object.assign(object, { [fashion.field]: fashionId });
    fashion.show?.(player, fashionId, before);
  },

  updateEquip({ lid, equip }: In<67016>): void {
    const player = findPlayer(lid);
    if (!player || !equip) return;
    const piece = PIECES[equip.equipIndex];
    if (piece) Object.assign(player.playerObject, { [piece.field]: equip.itemId });
    piece?.show?.(player);
    showWing(player);
    player.redress();
  },

  updateLight({ lid, wing }: In<67023>): void {
    const player = findPlayer(lid);
    if (!player) return;
    if (player.isFirst && gd.wing.roleWing) gd.wing.roleWing.illusionId = wing;
    player.playerObject.lightRingId = wing;
    player.updateLightRing();
  },

  updatePlayerSex({ rId, sex, canRole }: In<67058>): void {
    const player = findPlayer(rId);
    if (!player || canRole !== 1) return;
    player.playerObject.sex = sex;
    player.updateSex();
  },

  // The avatar that can stand in for the body

  updateshowFashion({ rid, isShowFaShen }: In<67077>): void {
    const player = findPlayer(rid);
    if (!player) return;
    player.playerObject.isShowfs = isShowFaShen !== 0;
    player.changefashen();
  },

  updateFashenModel({ rid, type, fashenId }: In<67078>): void {
    const player = findPlayer(rid);
    if (!player) return;
    if (type === 1) player.playerObject.fashenModel = fashenId;
    if (type === 7) player.playerObject.guardModel = fashenId;
    player.changefashen();
  },

  updateFashenDefModel({ rid, model }: In<67079>): void {
    const player = findPlayer(rid);
    if (player) player.playerObject.fashenDefModel = model;
  },

  updateHuashenModel({ rid, state, huaShenLevel }: In<67080>): void {
    const player = findPlayer(rid);
    if (!player) return;
    Object.assign(player.playerObject, { huashenState: state, huashenId: huaShenLevel });
    player.changeHuashen();
  },

  updateHenShinModel({ rid, model }: In<67100>): void {
    const player = findPlayer(rid);
    if (!player) return;
    player.playerObject.henshinModel = model;
    player.updateHenShin();
  },

  // Mounts, aura and rank

  updateHorseState({ lid, horseState, horseType }: In<67081>): void {
    const player = findPlayer(lid);
    if (!player) return;
    if (player.isFirst) {
      gd.arpgInst.setMount(horseType, horseState);
    }
    Object.assign(player.playerObject, { horseState, horseType });
    this.changeHorseState(lid);
  },

  /** The player has mounted or dismounted. */
  changeHorseState(lid: Long): void {
    const player = findPlayer(lid);
    if (!player) return;
    showWing(player);
    replay(player, true);
  },

  updateDouqiLv({ lid, level }: In<200003>): void {
    const player = findPlayer(lid);
    if (!player) return;
    player.playerObject.douqilv = level;
    player.initDouqi();
  },

  updateJunXian({ lid, junxianLevel, roleType }: In<67028>): void {
    const player = findPlayer(lid);
    const row = cm.junxian[junxianLevel];
    if (player && row && roleType === 1) player.updateJunX(player.playerObject.career, row);
  },
};
