import { gd } from '../core/live';
import { RoleModel } from '../net/modules/RoleModel';

/** What the zone keeps of a setting; one that it never sent is off. */
export const isOn = (key: number): boolean => gd.player.settingDic[key]?.state ?? false;
export const amountOf = (key: number): number => gd.player.settingDic[key]?.value ?? 0;

const KEEP = -1;
const send = (key: number, state?: boolean, state1?: boolean, value = KEEP): void =>
  RoleModel.ins().send23(key, state, state1, value, KEEP);

/** Asks the zone to change a setting. Windows show the change once the zone has answered. */
export const change = {
  toggle: (key: number): void => send(key, !isOn(key)),
  toggleWithValue: (key: number): void => send(key, !isOn(key), undefined, amountOf(key)),
  state: (key: number, on: boolean): void => send(key, on),
  /** A value together with the switch that stands beside it. */
  threshold: (key: number, value: number): void => send(key, isOn(key), undefined, value),
  value: (key: number, value: number): void => send(key, undefined, undefined, value),
  /** Both switches of a filter: picked up, and named on the ground. */
  switches: (key: number, state: boolean, state1: boolean): void => send(key, state, state1),
};
