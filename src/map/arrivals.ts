import { rowsOf, type Table } from '../config/cm';
import { number, numbers, setting } from '../config/setting';
import { DROP } from '../core/entityType';
import { GameDefine } from '../core/GameDefine';
import { isMiniGame } from '../core/host';
import { cm, emIns, gd, objectCreator } from '../core/live';
import { present } from '../core/present';
import { js_gameVars } from '../core/settings';
import type { Long } from '../net/Long';
import { CommonbossModel } from '../net/modules/CommonbossModel';
import type { In } from '../net/records';
import type { DropEntity } from '../scene/DropEntity';
import { cellCenter } from '../scene/Entity';
import { SceneEffectManager } from '../scene/effects/SceneEffectManager';
import type { DropObject, MonsterObject, NpcObject, PlayerObject } from '../scene/GameObject';
import { SceneLayer } from '../scene/layers';
import { shownName } from '../util/logic/names';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { find } from './find';

declare module '../config/cm' {
  interface Cm {
    /** Map events, and the effects that show them. */
    sysevents: Table<{ eventids?: number }>;
    event: Table<{ effectid?: number }>;
    stageeffect: Table<{
      stageid: number;
      eid: number;
      x: number;
      y: number;
      offsetX?: number;
      offsetY?: number;
      scale?: number;
      rotation?: number;
    }>;
  }
}

type MonsterBean = In<67003>;

const STAR_FIGHT = 98;
const WORLD_BOSS = 85;
/** Bosses of whom the left edge of the screen tells the owner once they are near. */
const ownedBosses = setting(200901, numbers());
/** The row of `npc` that a dead boss becomes until it is back; without it there are no tombs. */
const tomb = setting(9901, number());
const OWN_TOMBS = 310_001;
/** The row of `npc` that a dead boss becomes on map 310001. */
const ownTomb = setting(135608, number());
/** Bosses of these kinds lie below a stone, the others show themselves. */
const BELOW_STONE = [4, 13];

/** Bosses that the home screen follows: the field that keeps each, what its coming and its going tell. */
const FOLLOWED = { xingdouData: ['holderCame', 'holderGone'], nowGSBossData: ['ownerCame', 'ownerGone'] } as const;

/** Keeps a boss as long as it is in view, then another living one that still is, and tells of its coming and its going. */
function follow(field: keyof typeof FOLLOWED, monsters: readonly MonsterBean[], isFollowed: (monsterId: number) => boolean): void {
  const { boss, player } = gd;
  const [came, gone] = FOLLOWED[field];
  const seen = monsters.find(({ mid }) => isFollowed(mid));
  if (seen) {
    boss[field] = seen;
    player.bossSign(came);
  }
  const known = boss[field] as MonsterBean | undefined;
  if (!known || find(known.lid)) return;
  const other = Object.values(emIns.getAllMonster()).find(({ config, isDead }) => !isDead && isFollowed(config.id));
  boss[field] = other && { mid: other.config.id, lid: other.monsterObject.id };
  player.bossSign(other ? came : gone);
}

/** What the zone tells about who comes into view, besides the fighters themselves. */
export const arrivals = {
  updateView(this: ARPGInstanceBase, view: In<67001>): void {
    const players = present(view.addPlayers);
    const me = players.find(bean => bean.lid.equals(gd.player.uid));
    const add = (bean: In<67002>) => this.addPlayer(objectCreator.createRoleByBean(bean) as PlayerObject);
    if (me) add(me);
    for (const id of view.exitIdList ?? []) this.exitView(id);
    for (const drop of present(view.addItems)) this.addDrop(objectCreator.createDrop(drop) as DropObject | null);
    for (const npc of present(view.addNpcs)) this.addNpc(objectCreator.createNpcByBean(npc) as NpcObject | null, npc.x, npc.y);
    for (const player of players) if (player !== me) add(player);
    for (const beast of present(view.addSlaves)) this.addMinion(objectCreator.createHuanShouByBean(beast) as MonsterObject | null);
    this.checkMonster(present(view.addMonsters));
    for (const pet of present(view.addPets)) this.addMinion(objectCreator.createPetByBean(pet) as MonsterObject | null);
    for (const event of present(view.addEvents)) this.addEvent(event);
    for (const buff of present(view.addBuffers)) this.addScenceBuff(buff);
  },

  /** Some monsters are drawn as the players whose images they are. */
  checkMonster(this: ARPGInstanceBase, beans: readonly (MonsterBean | null)[]): void {
    const monsters = present(beans);
    const images = present(gd.arpgInst.playerMonsterArr);
    for (const bean of monsters) {
      const image = images.find(role => role.lid.equals(bean.lid));
      if (image) this.addPlayer(objectCreator.createRoleByBean(image) as PlayerObject);
      else this.addMonster(objectCreator.createMonsterByBean(bean) as MonsterObject | null);
    }
    this.followBosses(monsters);
  },

  followBosses(this: ARPGInstanceBase, monsters: readonly MonsterBean[]): void {
    const [first] = monsters;
    const { isXingdou, config } = gd.map;
    follow('xingdouData', monsters, () => isXingdou || config?.cls === STAR_FIGHT);
    if (first && config?.mapType === WORLD_BOSS) {
      gd.boss.worldBossLid = first.lid;
      CommonbossModel.ins().send2(first.lid);
    }
    follow('nowGSBossData', monsters, id => ownedBosses().includes(id));
  },

  addDrop(this: ARPGInstanceBase, object: DropObject | null): DropEntity | undefined {
    return object ? (this.place(DROP, object, object.gridX, object.gridY) as DropEntity | undefined) : undefined;
  },
  /** A drop that springs out of what held it. */
  addEffDrop(this: ARPGInstanceBase, bean: In<67062>): void {
    this.addDrop(objectCreator.createDrop(bean) as DropObject | null);
  },

  /** The bosses that lie dead on this map. Tombs whose boss is back vanish. */
  checkNpc(this: ARPGInstanceBase, tombs: In<67040>): void {
    for (const key of Object.keys(this.tombDic)) emIns.destoryEntity(key);
    this.tombDic = {};
    for (const tomb of present(tombs)) this.createNpc(tomb);
  },
  createNpc(this: ARPGInstanceBase, { mid, lid, x, y, nextReliveTime }: NonNullable<In<67040>[number]>): void {
    const row = cm.npc[(gd.map.curMapId === OWN_TOMBS ? ownTomb : tomb)()];
    const monster = cm.getMonsterConfig(mid);
    if (!row || !monster) return;
    const object = objectCreator.createNpc(row, lid, mid);
    object.name = shownName(monster);
    if (!BELOW_STONE.includes(monster.type ?? 0)) object.model = Number(monster.model);
    const npc = this.addNpc(object, x, y, true);
    if (npc) this.tombDic[npc.uid] = nextReliveTime;
  },

  /** Something goes on at a place of the map. */
  addEvent({ lid, eventId, x, y }: In<67013>): void {
    const { effectid } = cm.event[cm.sysevents[eventId]?.eventids ?? 0] ?? {};
    if (!effectid) return;
    const key = lid.toString();
    const place = cellCenter(x, y);
    SceneEffectManager.Instance.getEffect(emIns.eventDic[key] ?? 0)?.die();
    const effect = SceneEffectManager.Instance.addEffect(effectid, place.x, place.y, SceneLayer.effectBelow);
    if (effect) emIns.eventDic[key] = effect.id;
  },
  addScenceBuff({ lid, bufferId, x, y }: In<67005>): void {
    SceneEffectManager.Instance.addBuffEffect(lid, bufferId, x, y, SceneLayer.role);
  },

  /** Somebody leaves: an entity, an event, or a buff that lay on the ground. */
  exitView(id: Long): void {
    const key = id.toString();
    const { eventDic } = emIns;
    if (emIns.destoryEntity(key)) return;
    SceneEffectManager.Instance.removeBuffEffect(id);
    if (eventDic[key] === undefined) return;
    SceneEffectManager.Instance.getEffect(eventDic[key])?.die();
    delete eventDic[key];
  },

  /** Lights, smoke and springs that belong to the map. */
  initstageEffect(): void {
    if (isMiniGame() && !js_gameVars.mGoodEquipment) return;
    const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;
    const effects = rowsOf(cm.stageeffect).filter(row => row.stageid === gd.map.curMapId);
    for (const { eid, x, y, offsetX: dx, offsetY: dy, scale, rotation } of effects)
      SceneEffectManager.Instance.addEffect(eid, x * MAP_GRID_WIDTH, y * MAP_GRID_HEIGHT, SceneLayer.effectBelow, {
        dx,
        dy,
        scale,
        rotation,
      });
  },
};
