import type { MapRow } from '../config/rows';
import { gd } from '../core/live';
import { ARPGInstanceBase } from './ARPGInstanceBase';

type InstanceClass = new () => ARPGInstanceBase;

/** Controllers of special maps by the map's class. */
const byClass: Record<number, InstanceClass> = {};

const CRUISING = 2;
const FIGHTS = 1;
const MANUAL = 3;

/** Makes the controller of a map, with the mode in which the own character starts. */
export function instanceOf(row: MapRow | null): ARPGInstanceBase {
  const instance = new (byClass[row?.cls ?? 0] ?? ARPGInstanceBase)();
  instance.autoType = row?.automatic || (gd.xunhang.state === CRUISING ? FIGHTS : MANUAL);
  return instance;
}
