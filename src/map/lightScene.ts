import { LocalCache } from '../core/LocalCache';
import { gd } from '../core/live';
import { RoleModel } from '../net/modules/RoleModel';

/** Settings of the role that make a crowded map light, and how they are there: no full looks of others, no others at all. */
const LIGHT = { 1171: false, 1153: true } as const;

/** The server keeps the settings, so what was switched must be known even after the page was loaded anew on the map. */
const mark = (): string => `lightScene-${gd.player.uid}`;

const send = (key: number, state: boolean): void => RoleModel.ins().send23(key, state, null, -1, -1);

/** Switches what is heavy off, as long as the player hasn't done it. */
export function lightenScene(): void {
  const switched = Object.entries(LIGHT).filter(([key, state]) => (gd.player.getSetState(Number(key)) ?? !state) !== state);
  if (!switched.length) return;
  for (const [key, state] of switched) send(Number(key), state);
  LocalCache.getInstance().putValue(mark(), switched.map(([key]) => key).join('#'));
}

/** Brings back what the map has switched, now or the last time. */
export function restoreScene(): void {
  const kept = LocalCache.getInstance().getValue(mark());
  if (!kept) return;
  for (const key of kept.split('#')) send(Number(key), !LIGHT[Number(key) as keyof typeof LIGHT]);
  LocalCache.getInstance().putValue(mark(), '');
}
