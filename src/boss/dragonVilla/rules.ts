import type { BossTiaoZhanRow } from '../../config/rows';
import { challengePage, worldGarden } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { functionValue } from '../../util/conditions/growth';
import { Logic } from '../../util/Logic';
import { firstOf } from '../parts/words';

const FALLBACK = 402;
const DEMON_GODS = 403;

/** The row that the hub opens a page with. */
export const rowOf = (page: UIBase): BossTiaoZhanRow | undefined => challengePage.toldTo(page)[0] ?? cm.bossTiaoZhan[FALLBACK];
const nameOfRow = ({ typeName = '', typeNameSh }: BossTiaoZhanRow): string => (js_gameVars.WXGS && typeNameSh) || typeName;
/** All demon gods share one title. */
export const titleOf = (row: BossTiaoZhanRow): number => (nameOfRow(row).includes('魔神') ? DEMON_GODS : row.type);

/** Rows whose page tells how strong a beast has become on this server: the number of the record, and its name. */
const POWERS: Readonly<Record<number, readonly [record: number, beast: string]>> = {
  8001: [72, '青龙'],
  8002: [73, '朱雀'],
  8003: [74, '玄武'],
  8004: [75, '白虎'],
};
/** What the beasts of this server have reached, for the rows that tell it. */
export function powerLine({ type }: BossTiaoZhanRow): string | undefined {
  const power = POWERS[type];
  return power && plain(`本服历史最高${power[1]}力：`) + met(functionValue(power[0]), true);
}
/** How often a boss still pays today. */
export function killsLine(monsterId: number): string {
  const left = gd.boss.getBossMaxCountById(monsterId) - (gd.boss.getBossDropCount(monsterId) ?? 0);
  return plain('今日首领击杀剩余次数：') + met(left, left !== 0);
}

/** Sets out for a place of the villa. Who can't go there yet stays at the window. */
export function travel(deliver: BossTiaoZhanRow['deliver']): void {
  if (Logic.deliverToFindNpc(firstOf(deliver))) worldGarden.close();
}
