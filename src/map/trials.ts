import { cm, gd } from '../core/live';
import { AIManager } from '../scene/ai/AIManager';
import type { Entity } from '../scene/Entity';
import { EntityFreeFsm } from '../scene/fsm';
import type { MonsterObject, PlayerObject } from '../scene/GameObject';
import { GameObjectCreator } from '../scene/GameObjectCreator';
import { IDProvider } from '../util/IDProvider';
import { Logic } from '../util/Logic';
import { shownName } from '../util/logic/names';
import type { ARPGInstanceBase } from './ARPGInstanceBase';

/** The group of all that is nobody's ally. */
const FOE = 2;
const MONSTER = 4;
const PLAYER = 6;
const [WEAPON, CLOTHES, HAT] = [1, 0, 3];
const ROBOT = { level: 100, hp: 1_000_000 };

/** What a robot wears, by items. */
interface Look {
  career: number;
  sex: number;
  weaponid: number;
  clothid: number;
  wingid: number;
  cloth: number;
}

/** For developers, on the console: beings that only this client knows. */
export const trials = {
  testMonster(this: ARPGInstanceBase, x: number, y: number, monsterId: number): Entity | undefined {
    const config = cm.getMonsterConfig(monsterId);
    if (!config) return undefined;
    const object = GameObjectCreator.monsterPool.pop() as MonsterObject;
    const id = IDProvider.getEntityInsID();
    const hp = Number(gd.boss.getmonsterHp(monsterId)) || 0;
    Object.assign(object, { id, uid: id.toString(), type: MONSTER, config, monsterid: monsterId, name: shownName(config), group: FOE });
    Object.assign(object, { truehp: hp, delayhp: hp, maxHp: hp, bornX: x, bornY: y });
    const monster = this.place(MONSTER, object, x, y);
    if (!monster) return undefined;
    monster._entityAI = AIManager.getAI(2);
    monster._entityAI.start(monster);
    monster.idleInterval = 1000;
    monster.changeFSMState(EntityFreeFsm);
    return monster;
  },

  /** The data of a fighter in any look; it isn't put on the map. */
  createFreeRobotObject({ career, sex, weaponid, clothid, wingid, cloth }: Look): PlayerObject {
    const { player } = gd;
    player.hp = player.hpMax;
    player.huDun = player.maxHuDun;
    const id = IDProvider.getEntityInsID();
    const { level, hp } = ROBOT;
    return Object.assign(GameObjectCreator.playerPool.pop() as PlayerObject, {
      id,
      uid: id.toString(),
      type: PLAYER,
      name: Logic.randomPlayerName(),
      level,
      career,
      sex,
      truehp: hp,
      delayhp: hp,
      maxHp: hp,
      hudun: player.huDun,
      hudunMax: player.maxHuDun,
      weaponModel: Logic.getEquipId(sex, weaponid, WEAPON),
      weaponEffectModel: Logic.getEquipEffectId(sex, weaponid),
      clothModel: Logic.getEquipId(sex, clothid, CLOTHES),
      hatModel: Logic.getEquipId(sex, wingid, HAT, undefined, career),
      wingModel: Logic.getEquipEffectId(sex, cloth),
    });
  },
};
