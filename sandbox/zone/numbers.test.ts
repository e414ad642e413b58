import { expect, it, vi } from 'vitest';
import { isOpen } from '../../src/net/defineModel';
import { type AnyModel, allModels } from '../../src/net/models';
import { valueFor } from '../../test/valueFor';
import type { Activity } from './boards';
import type { Character } from './Character';
import { loginHandlers } from './login';
import { playedZone } from './testZone';

const SENSELESS = [0, -1, 2 ** 31 - 1, 10 ** 11];
const ACTIVITIES = 4;
/** Gifts for everybody, which are asked for without a number. */
const FREE = [1017, 4144, 44052, 218001, 321020];
/** Passwords are hashed, and that has to take long. */
const PASSWORDS = 359;
const PATIENCE = 50;
const TRIES = 5;

/** What a field of a request holds when a number stands in all of them. */
function fieldOf(layout: unknown, number: number): unknown {
  const single = (kind: string) => ({ s: `${number}`, b: number > 0, y: number & 255 })[kind] ?? number;
  return valueFor(layout, single, (kind, one) => (kind === 'optional' ? one() : [one(), one()]));
}

/** All that a role has, by what it is. */
function wealthOf({ bag, coins, exp, level }: Character): Record<string, number> {
  const wealth: Record<string, number> = { ...coins, exp, level };
  for (const { itemId, count } of bag) wealth[itemId] = (wealth[itemId] ?? 0) + count;
  return wealth;
}

/** Whether somebody has more of anything than before, and less of nothing. */
function isGift(before: Record<string, number>, after: Record<string, number>): boolean {
  const changes = Object.keys({ ...before, ...after }).map(what => (after[what] ?? 0) - (before[what] ?? 0));
  return changes.some(change => change > 0) && changes.every(change => change >= 0);
}

it.each([1, 90])('refuses every request with senseless numbers at level %i: at once, without a failure, and for no gift', async level => {
  const { zone, player } = await playedZone();
  zone.level(level);
  const start = structuredClone(player.character);
  const faults: string[] = [];
  vi.spyOn(console, 'log').mockReturnValue();
  const failed = vi.spyOn(console, 'error').mockReturnValue();
  /** How long the zone takes. */
  const ask = (id: number, fields: readonly unknown[]): number => {
    const begun = performance.now();
    zone.handle(player.session!, id, '', fields as never);
    return performance.now() - begun;
  };
  const kinds = new Map((Object.values(zone.content.tables.activitys) as Activity[]).map(({ showType, id }) => [showType, id]));

  for (const { number, out } of Object.values<AnyModel>(allModels))
    for (const [request, layout] of Object.entries(out)) {
      const id = 1000 * number + Number(request);
      if (isOpen(layout) || id in loginHandlers) continue;
      const layouts = layout as readonly unknown[];
      const attempt = (value: number) => {
        const fields = layouts.map(one => fieldOf(one, value));
        const before = wealthOf(player.character);
        let took = ask(id, fields);
        if (isGift(before, wealthOf(player.character)) && !FREE.includes(id) && fields[0] === value) faults.push(`${id} pays for ${value}`);
        // A busy machine may be slow once.
        for (let tries = 1; took > PATIENCE && tries < TRIES && number !== PASSWORDS; tries++) took = Math.min(took, ask(id, fields));
        if (took > PATIENCE && number !== PASSWORDS) faults.push(`${id} takes ${Math.round(took)} ms for ${value}`);
        Object.assign(player.character, structuredClone(start));
      };
      for (const value of layouts.length ? SENSELESS : [0]) attempt(value);
      // Of an activity that exists, but not for this.
      if (number === ACTIVITIES && layouts.length) for (const activity of kinds.values()) ask(id, [activity, 1, 1, 1]);
      for (const [text, error] of failed.mock.calls.splice(0)) faults.push(`${text} ${error}`);
    }
  expect(faults).toEqual([]);
});
