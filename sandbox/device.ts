import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { gd } from '../src/core/live';
import { clock } from '../src/engine/clock';
import type { Stage } from '../src/engine/Stage';
import { isOpen } from '../src/net/defineModel';
import { type AnyModel, allModels } from '../src/net/models';
import { NetManager } from '../src/net/NetManager';
import { hideAllPopup } from '../src/util/logic/links';
import { oneOfEach, valueFor } from '../test/valueFor';
import type * as device from './device';
import { pass, startGame } from './joined';
import type { Zone } from './zone/Zone';

/** Every plain value in the stores, by its place. What is 0, false or empty is as good as not there. */
export function known(): Map<string, string> {
  const found = new Map<string, string>();
  const seen = new Set<unknown>();
  const look = (value: unknown, place: string): void => {
    if (typeof value === 'function' || !value) return;
    if (typeof value !== 'object') return void found.set(place, String(value));
    if ('_low' in value) return void (String(value) !== '0' && found.set(place, String(value)));
    if (seen.has(value) || 'parent' in value) return;
    seen.add(value);
    const isSet = Array.isArray(value) && value.every(one => typeof one === 'number');
    for (const [name, one] of value instanceof Map ? value : Object.entries(isSet ? value.toSorted() : value))
      if (name !== 'observers') look(one, `${place}.${String(name)}`);
  };
  for (const [name, store] of Object.entries(gd)) look(store, name);
  return found;
}

/** Until all checks for red dots have run. */
const CHECKS = 10_000;
function settle(stage: Stage): void {
  hideAllPopup();
  pass(40, stage);
  clock.advance(CHECKS, 100);
  stage.settle();
}

/** Logs in from here. Answers what lets time pass, and what is known then. */
export function logIn(zone: Zone) {
  const { stage } = startGame(zone, true, Date.now());
  zone.entering.add(zone.lastRole.get('tom')!);
  NetManager.Instance.connect('ws://zone');
  settle(stage);
  return { play: () => settle(stage), known };
}

const copies: string[] = [];
/** Somebody opens the game on another device, or loads the page anew: the same program, which knows nothing of the others. */
export async function openAnew(zone: Zone): Promise<ReturnType<typeof logIn>> {
  const program = join(process.cwd(), '.cache/unit', String(process.pid));
  const copy = mkdtempSync(`${program}-`);
  copies.push(copy);
  cpSync(program, copy, { recursive: true });
  const other = (await import(/* @vite-ignore */ join(copy, 'sandbox/device.js'))) as typeof device;
  return other.logIn(zone);
}
export function forgetDevices(): void {
  for (const copy of copies) rmSync(copy, { recursive: true, force: true });
}

/** These end the session, move about, or fight. */
const NO_USE = [1, 67, 68, 69];

/** Every request that the game can make, filled with one number. */
export function requestsWith(number: number): [id: number, fields: unknown[]][] {
  const single = (kind: string) => (kind === 's' ? String(number) : kind === 'b' ? number % 2 === 1 : number);
  return Object.values<AnyModel>(allModels).flatMap(({ number: module, out }) =>
    Object.entries(out).flatMap(([request, layout]): [number, unknown[]][] =>
      NO_USE.includes(module) || isOpen(layout)
        ? []
        : [[module * 1000 + Number(request), Object.values(layout ?? []).map(part => valueFor(part, single, oneOfEach))]],
    ),
  );
}
