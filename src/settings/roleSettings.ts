import { gd } from '../core/live';
import type { RoleSetting } from '../data/player/settings';
import { clock } from '../engine/clock';
import { RoleModel } from '../net/modules/RoleModel';

/** What the zone keeps of a setting; one that it never sent is off. */
export const isOn = (key: number): boolean => gd.player.settingDic[key]?.state ?? false;
export const amountOf = (key: number): number => gd.player.settingDic[key]?.value ?? 0;

type Wish = Partial<Pick<RoleSetting, 'state' | 'state1' | 'value'>>;
const KEEP = -1;
/** The zone has refused what it hasn't answered by then. */
const PATIENCE = 2000;
const asked = new Map<number, { wish: Wish; until: number }>();

/** What was asked of a setting and isn't answered yet: the next change must not take it back. */
export function onItsWay(key: number): Wish {
  const { wish = {}, until = 0 } = asked.get(key) ?? {};
  const now = gd.player.settingDic[key];
  const isOpen = clock.now < until && Object.entries(wish).some(([field, value]) => now?.[field as keyof Wish] !== value);
  if (!isOpen) asked.delete(key);
  return isOpen ? wish : {};
}
function send(key: number, wish: Wish): void {
  asked.set(key, { wish: { ...onItsWay(key), ...wish }, until: clock.now + PATIENCE });
  RoleModel.ins().send23(key, wish.state, wish.state1, wish.value ?? KEEP, KEEP);
}

/**
 * Asks the zone to change a setting. Windows show the change once the zone has answered: who taps again before that, since
 * nothing has happened yet, asks for the same once more.
 */
export const change = {
  toggle: (key: number): void => send(key, { state: !isOn(key) }),
  toggleWithValue: (key: number): void => send(key, { state: !isOn(key), value: onItsWay(key).value ?? amountOf(key) }),
  state: (key: number, on: boolean): void => send(key, { state: on }),
  /** A value together with the switch that stands beside it. */
  threshold: (key: number, value: number): void => send(key, { state: onItsWay(key).state ?? isOn(key), value }),
  value: (key: number, value: number): void => send(key, { value }),
  /** Both switches of a filter: picked up, and named on the ground. */
  switches: (key: number, picked: boolean, named: boolean): void => send(key, { state: picked, state1: named }),
};
