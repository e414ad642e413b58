import { areaMap, targetLife } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { MapGrid } from '../../src/data/MapGrid';
import type { BloodMainView } from '../../src/dungeon/blood/BloodMainView';
import { BossBloodView } from '../../src/dungeon/blood/BossBloodView';
import { Long } from '../../src/net/Long';
import type { AnimalEntity } from '../../src/scene/AnimalEntity';
import { content, samples, scenes } from '../game';

const VALLEY = 1002;

/** The player stands on a map of the sample content. */
export function standOn(mapId: number): void {
  gd.map.curMapId = mapId;
  gd.map.config = cm.map[mapId];
  const place = content.places.get(mapId);
  if (place) gd.map.grid = new MapGrid(place.ground.block());
}

samples[547] = () => {
  standOn(VALLEY);
  areaMap.open();
};

const long = (value: number): Long => Long.createLongFromNumber(value);

/** Somebody to choose, as the map knows them. */
function target(monster: string | null, part: number): object {
  const config = Object.values(cm.monster).find(row => row?.name === monster);
  const maxHp = 864_000;
  const buffs = Object.values(cm.buff)
    .filter(row => row?.icon)
    .slice(0, 3);
  const arpgBuffList = Object.fromEntries(buffs.map((row, id) => [id, { id, buffId: row!.id, endTime: 0 }]));
  const facts = { id: long(71), name: '月下听蝉', level: 62, career: 2, sex: 2, truehp: maxHp * part, maxHp, hudun: 30, hudunMax: 50 };
  const object = { ...facts, config, monsterid: config?.id, nextRecoverHpTime: 0, arpgBuffList };
  return {
    uid: '71',
    entityType: monster ? 4 : 6,
    config,
    monsterObject: object,
    gameObject: object,
    fighterObject: object,
    playerObject: object,
  };
}

const RANKS = ['山中人', '一剑霜寒', '青衫不改', '南山南', '不系舟'];

/** Opens the bar of a target over an empty map. */
const bar = (monster: string | null, part: number) => () => {
  standOn(VALLEY);
  gd.arpgInst.ownerDic['71'] = { name: '一剑霜寒', lid: long(5) } as never;
  gd.player.uid = long(3);
  const rankInfos = RANKS.map((roleName, at) => ({ roleName, rank: at + 1, rId: long(at + 1), selfHurt: long(3_860_000 / (at + 1)) }));
  gd.boss.bossHurtRankInfo['71'] = { rankInfos, selfHurt: long(1_286_000) } as never;
  const host = targetLife.open(target(monster, part) as AnimalEntity) as BloodMainView;
  host.x = Math.floor((1136 - host.width) / 2);
  host.setresize();
  if (host.ui instanceof BossBloodView && monster === '赤鬃山君') host.ui.setShowBossHurtRank(long(71));
};
scenes['life of a boss'] = bar('赤鬃山君', 0.64);
scenes['life of a monster'] = bar('荒野灰狼', 0.4);
scenes['life of a player'] = bar(null, 0.8);
