import type { MapRow } from '../config/rows';
import { FIGHTS, MANUAL } from '../core/autoFight';
import { gd } from '../core/live';
import { ARPGInstanceBase } from './ARPGInstanceBase';
import { ARPCallDragonMap, ARPGVOTBMap } from './controllers/bosses';
import { ARPGBiQiMap, ARPGHonourBattleMap, ARPGKuafuWzzbMap, ARPGShenmoMap, ARPGTvTMap } from './controllers/camps';
import { ARPGCrownFallMap, ARPGGangFightingWNFCMap, ARPGZombieHunterMap } from './controllers/owners';
import * as plain from './controllers/plain';
import { ARPGSKLFMap } from './controllers/rift';
import { ARPGPaodianMap2 } from './controllers/springs';
import { ARPGFuzhanMap, ARPGXianDaoRaceMap } from './controllers/strongholds';

type InstanceClass = new () => ARPGInstanceBase;

/** Controllers of special maps by the map's class. */
const byClass: Readonly<Record<number, InstanceClass>> = {
  2: plain.SafeUnEffectMap,
  11: plain.ARPGWjfmMap,
  17: plain.APRGTiantiMap,
  20: plain.ARPGBattleTreasureMap,
  36: ARPGBiQiMap,
  50: plain.APRGKuafuMap,
  57: ARPGHonourBattleMap,
  58: ARPGKuafuWzzbMap,
  61: plain.ARPGQzjdMap,
  65: plain.ARPGPaodianMap,
  74: plain.APRGTiantiMap,
  82: ARPGZombieHunterMap,
  84: ARPGCrownFallMap,
  86: ARPGGangFightingWNFCMap,
  88: ARPGShenmoMap,
  91: ARPGXianDaoRaceMap,
  93: ARPGPaodianMap2,
  95: plain.ARPGMoJieYiJiMap,
  96: ARPGSKLFMap,
  100: ARPGVOTBMap,
  101: ARPGVOTBMap,
  102: ARPGVOTBMap,
  104: ARPGFuzhanMap,
  114: ARPGTvTMap,
  191: ARPGVOTBMap,
};
/** Those on which the map says how the character starts. */
const OWN_MODE = [2, 11, 95, 96];
const DRAGONS = 101;

/** Makes the controller of a map, with the mode in which the own character starts. */
export function instanceOf(row: MapRow | null): ARPGInstanceBase {
  const { cls = 0, mapType, automatic } = row ?? {};
  const Special = byClass[cls];
  if (Special) return Object.assign(new Special(), OWN_MODE.includes(cls) && { autoType: automatic || MANUAL });
  if (mapType === DRAGONS) return new ARPCallDragonMap();
  return Object.assign(new ARPGInstanceBase(), { autoType: automatic || (gd.xunhang.leadsTo(row?.id ?? 0) ? FIGHTS : MANUAL) });
}
