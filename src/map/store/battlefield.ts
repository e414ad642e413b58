import { emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import type { Monster } from '../../scene/Monster';
import type { ArpgInstanceData } from '../ArpgInstanceData';

const BATTLEFIELD_BOSS = 14;
const DRAGON = 102;
/** A monster that the zone reports so near to a point, in cells, is the one of that point. */
const SAME_PLACE = 4;

const monsterThat = (test: (monster: Monster) => unknown): Monster | undefined => Object.values(emIns.getAllMonster()).find(test);

/** The cross-server battlefield: its bosses, and the life of both sides. */
export const battlefield = {
  updatePlayerAndMonsterBlood(this: ArpgInstanceData, record: In<71006>): void {
    this.playerAndMonsterBloodData = record;
    this.tell('blood');
  },
  /** Whether the monster of a point is known to be dead. */
  getMonsterIsDieByXY(this: ArpgInstanceData, x: number, y: number, cfgId: number): boolean {
    const monsters = present(this.playerAndMonsterBloodData?.monsterList);
    const monster = monsters.find(one => one.monsterCfgId === cfgId && Math.abs(one.x - x) + Math.abs(one.y - y) <= SAME_PLACE);
    return monster?.monsterHp.isZero() ?? false;
  },
  getPlayerBloodPercent(this: ArpgInstanceData, id: string): number {
    return present(this.playerAndMonsterBloodData?.playerList).find(({ playerId }) => playerId.toString() === id)?.percent ?? 0;
  },

  clearVOTBMapData(this: ArpgInstanceData): void {
    this.playerAndMonsterBloodData = this.votbServersInfo = undefined;
    this.clearVOTBBossLidAndId();
  },
  clearVOTBBossLidAndId(this: ArpgInstanceData): void {
    this.votbZhizunBossId = this.votbGerenBossId = this.votbZhuRongBossId = this.votbBossLid = undefined;
  },
  getVOTBBossId(this: ArpgInstanceData): number {
    return this.votbZhizunBossId || this.votbGerenBossId || this.votbZhuRongBossId || 0;
  },
  /** Finds the boss of this battlefield among the monsters in view. */
  getVOTBBossLidAndId(this: ArpgInstanceData): void {
    const anyone = gd.map.isXingZhuangKFMap();
    const boss = monsterThat(
      ({ monsterObject: { config, monsterid } }) =>
        anyone || config.type === BATTLEFIELD_BOSS || gd.boss.isShouShenBoss(monsterid) || gd.boss.isZqBoss(monsterid),
    );
    if (!boss) return;
    this.votbZhizunBossId = boss.monsterObject.monsterid;
    this.votbBossLid = boss.monsterObject.id;
  },
  getDragonBossLid(this: ArpgInstanceData): Long | undefined {
    const dragon = gd.boss.dragonOf(DRAGON);
    const boss = monsterThat(one => one.monsterObject.monsterid === dragon);
    if (boss) this.dragonBossLid = boss.monsterObject.id;
    return this.dragonBossLid;
  },
  updateVOTBServersInfo(this: ArpgInstanceData, record: In<73050>): void {
    this.votbServersInfo = record;
    this.tell('servers');
  },
  setVOTBOwner(this: ArpgInstanceData, owners: In<67102>): void {
    for (const owner of present(owners)) this.votbOwnerList[owner.cfgId] = owner;
  },
};
