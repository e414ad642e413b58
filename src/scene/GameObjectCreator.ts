import { Item } from '../config/item';
import { BEAST, MONSTER, PET, PLAYER } from '../core/entityType';
import { cm, gd, goLive } from '../core/live';
import { present } from '../core/present';
import { js_gameVars } from '../core/settings';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import { IDProvider } from '../util/IDProvider';
import { Logic } from '../util/Logic';
import { dress, findWing } from './appearance';
import { DropObject, type FighterObject, HIDDEN_NPC, MonsterObject, NpcObject, OwnerInfo, PlayerObject } from './GameObject';
import { LimitedPool } from './LimitedPool';
import type { NpcRow } from './rows';

type RoleBean = In<67002>;
/** A hero is told like a player, with its master. */
type HeroBean = RoleBean & { masterId?: Long };
type MonsterBean = In<67003>;
type PetBean = In<67006>;
type BeastBean = In<67073>;
type NpcBean = In<67004>;
type DropBean = In<67015>;

const OWN = 1;
const OTHERS = 3;

const own = (...ids: (Long | null | undefined)[]): boolean => ids.some(id => id?.equals(gd.player.uid));

/** Appearances by kind, with the field that keeps them. */
const FASHIONS: Record<number, keyof FighterObject> = {
  0: 'fashionClothId',
  1: 'fashionWeaponId',
  2: 'fashionFootId',
  3: 'titleId',
  4: 'fashionHuiJiId',
  12: 'fashionFlyingId',
  13: 'fashionZuoqiId',
  14: 'fashionCloakId',
  15: 'fashionFashenId',
  16: 'fashionYXWingId',
  17: 'fashionMatrixId',
  19: 'fashionshouhuId',
  21: 'fashionWingId',
  101: 'titleId1',
  102: 'titleId2',
};

/** What fights has in common on the wire. */
function fighter<T extends FighterObject>(made: T, type: number, bean: MonsterBean | PetBean | HeroBean): T {
  const hp = bean.hp.toNumber();
  return Object.assign(made, {
    type,
    id: bean.lid,
    uid: bean.lid.toString(),
    name: bean.name,
    dir: bean.dir,
    bornX: bean.x,
    bornY: bean.y,
    gridX: bean.x,
    gridY: bean.y,
    truehp: hp,
    delayhp: hp,
    maxHp: bean.maxHp.toNumber(),
    isDead: hp === 0,
  });
}

/** The buffs that a fighter brings into view. */
function keepBuffs(made: FighterObject, { performerBufferBean }: HeroBean | MonsterBean): void {
  for (const { bid, cfgId, endTime, param } of present(performerBufferBean))
    made.arpgBuffList[bid] = { id: bid, buffId: cfgId, endTime, entityId: made.uid, param };
}

/** What players and heroes have in common, besides what they wear. */
const person = (bean: HeroBean) => ({
  career: bean.career,
  level: bean.level,
  trueInner: bean.inner,
  delayInner: bean.inner,
  maxInner: bean.innerMax,
  trueMp: bean.mp.toNumber(),
  delayMp: bean.mp.toNumber(),
  maxMp: bean.maxMp.toNumber(),
  hudun: bean.hudun.toNumber(),
  hudunMax: bean.hudunMax.toNumber(),
  league: bean.group,
  unionId: bean.unionId,
  unionName: bean.unionName,
  lightRingId: bean.wing,
  punishmentNum: bean.punishmentNum,
  criminal: bean.gray,
  junXCfg: cm.junxian?.[bean.junxian],
});

/** Keeps the appearances and the pieces that are seen. Returns what is worn, by slot. */
function keepLook(made: FighterObject, bean: HeroBean, fields: typeof FASHIONS): Partial<Record<number, number>> {
  for (const { fashionType, fashionId } of present(bean.fashionList)) {
    const field = fields[fashionType];
    if (field) Object.assign(made, { [field]: fashionId });
  }
  const worn = Object.fromEntries(present(bean.performerEquipBean).map(({ equipIndex, itemId }) => [equipIndex, itemId]));
  Object.assign(made, {
    weaponItemId: worn[1] ?? 0,
    clothItemId: worn[5] ?? 0,
    hatItemid: worn[414] ?? 0,
    fuweaponItemId: worn[415] ?? 0,
    zqClothId: worn[407] ?? 0,
  });
  return worn;
}

/** Makes the data objects of the world from what the zone sends. */
export const GameObjectCreator = {
  playerPool: new LimitedPool(PlayerObject, 60),
  monsterPool: new LimitedPool(MonsterObject, 30),
  ownerInfo: new LimitedPool(OwnerInfo, 30),

  createRoleByBean(bean: RoleBean): PlayerObject {
    const role = Object.assign(fighter(GameObjectCreator.playerPool.pop(), PLAYER, bean), person(bean));
    const worn = keepLook(role, bean, FASHIONS);
    // What stands behind the body in the list is not for show.
    const models = present(bean.fashenList);
    const body = models.findIndex(one => one.type === 1);
    const guard = models.findLast((one, i) => one.type === 7 && (body < 0 || i < body));
    Object.assign(role, {
      yihuoId: worn[404] ?? 0,
      fashenModel: models[body]?.model ?? 0,
      guardModel: guard?.model ?? 0,
      fashenDefModel: bean.fashenDefModel,
      sex: bean.sex,
      userId: bean.rid,
      horseState: bean.horseState,
      horseType: bean.horseType,
      zhenfaId: bean.zhenfa,
      allianceGroup: bean.allianceGroup,
      douqilv: bean.shenBaoLevel,
      isShowfs: !!bean.isShowFaShen,
      trueHushen: bean.mapOffset,
      groupId: bean.groupId,
      camp: bean.camp,
      unionPosition: bean.unionPosition,
      asuramId: bean.allianceId,
      chuanshuoInfo: bean.chuanShuoBean,
      blueBean: bean.bean,
      yellowBean: bean.extraBean,
      assistState: bean.assistState,
      assistTargetId: bean.assistTargetId,
      lingbaoType: bean.spiType,
      invisible: bean.invisible,
      isCollect: bean.isCollect,
      canSearchCorpse: bean.canSearchCorpse,
      wanka: bean.bigPlayerLv,
      npcBuff: bean.npcBuff,
      huashenState: bean.huaShenState,
      huashenId: bean.huaShenLevel,
      henshinModel: bean.henShinModel,
      shenyinCfg: cm.shenyin?.[bean.shenYinLevel],
      jxRankCfg: cm.jx_rank?.[bean.junxianid],
      fsCfg: cm.feisheng?.[bean.feishengid],
      group: own(bean.lid, bean.rid) ? OWN : OTHERS,
    });
    dress(role);
    role.ringItemId = worn[431] ?? 0;
    findWing(role);
    keepBuffs(role, bean);
    return role;
  },

  /** None for a monster that no table knows. */
  createMonsterByBean(bean: MonsterBean): MonsterObject | null {
    const config = cm.monster[bean.mid];
    if (!config) return null;
    const { titleId, nameColor, playerModel, level, canSearchCorpse } = bean;
    const monster = Object.assign(fighter(GameObjectCreator.monsterPool.pop(), MONSTER, bean), {
      config,
      monsterid: bean.mid,
      level,
      titleId,
      nameColor,
      playerModel,
      canSearchCorpse,
      masterId: bean.masterId,
      league: bean.group,
      group: own(bean.masterId) ? OWN : OTHERS,
    });
    keepBuffs(monster, bean);
    return monster;
  },

  createPetByBean(bean: PetBean): MonsterObject | null {
    const config = cm.monster[bean.mid];
    if (!config) return null;
    return Object.assign(fighter(GameObjectCreator.monsterPool.pop(), PET, bean), {
      config,
      monsterid: bean.mid,
      petModel: bean.modelFashion,
      group: own(bean.masterId) ? OWN : OTHERS,
    });
  },

  createHuanShouByBean(bean: BeastBean): MonsterObject | null {
    const beast = GameObjectCreator.createPetByBean(bean);
    return beast && Object.assign(beast, { type: BEAST, masterId: bean.masterId, fashionYXWingId: bean.fashionYXWingId });
  },

  /** None for an object that the own guild has gathered. */
  createNpcByBean(bean: NpcBean): NpcObject | null {
    const config = cm.npc[bean.nid];
    if (!config) return null;
    if (gd.union.scmbcjId?.some((id: Long) => id.equals(bean.lid))) return null;
    const npc = npcOf(config);
    Object.assign(npc, { id: bean.lid, uid: bean.lid.toString(), dir: bean.dir, mapnpcid: bean.mapNpcId, npcName: bean.npcName });
    if (js_gameVars.WXGS) npc.npcName = config.name1 || config.name;
    if (js_gameVars.channelDrumlin && config.id === HIDDEN_NPC) npc.name = '';
    return npc;
  },

  /** A mark that only this client knows, such as the tomb of a boss. */
  createNpc(config: NpcRow, lid: Long, mid: number): NpcObject {
    const id = IDProvider.getEntityInsID();
    return Object.assign(npcOf(config), { id, uid: id.toString(), mid, lid });
  },

  createDrop(bean: DropBean): DropObject | null {
    const dropdata = cm.item[bean.itemId];
    if (!dropdata) return null;
    return Object.assign(new DropObject(), {
      id: bean.lid,
      uid: bean.lid.toString(),
      type: 3,
      group: 2,
      count: bean.count,
      dropdata,
      name: dropdata[Item.name],
      dropTime: bean.dropTime,
      protectedTime: bean.ownerProtectedTime,
      ownerId: bean.ownerId,
      gridX: bean.x,
      gridY: bean.y,
      extraType: bean.extraType,
      extraValue: bean.extraValue,
    });
  },
};

function npcOf(config: NpcRow): NpcObject {
  const review = js_gameVars.WXGS;
  const other = review ? config.model1 : Logic.isMiniGame() && config.model2;
  return Object.assign(new NpcObject(), {
    type: 5,
    config,
    npcid: config.id,
    model: Number(other || config.model) || 0,
    name: (review && config.name1) || config.name,
  });
}

export const startCreator = (): void => goLive({ objectCreator: GameObjectCreator });
