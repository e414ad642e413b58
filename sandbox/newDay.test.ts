import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { forgetDevices, openAnew, requestsWith } from './device';
import * as joined from './joined';
import { standStill } from './tour';
import { minutesTo } from './zone/calendar';

/** Timers, when something was said, what the role is just doing and whether it stands where nobody fights, and the pace of its blows, which only a login rounds. */
const RUNS_ON = /TimerId$|UintID$|^player\.([hm]p|attIntval)$|^chat\..*time$|^hero\.msstate$|^(arpgInst|map|setting|skill|task)\./;

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
});
afterAll(forgetDevices);

it('knows nothing of yesterday after midnight', async () => {
  standStill();
  const { zone, stage } = joined.joinGame(true);
  zone.level(60);
  for (const money of [1, 2, 6, 20]) zone.give(money, 1e9);
  joined.pass(40, stage);
  const [player] = zone.online;
  // The role uses up whatever there is by the day.
  for (const number of [1, 2]) for (const [request, fields] of requestsWith(number)) zone.handle(player!.session!, request, '', fields);
  zone.clock(minutesTo(zone, 24 * 60 - 10));
  joined.pass(200, stage);
  zone.tick();
  zone.goto(zone.home);
  joined.pass(100, stage);
  for (const monster of [...player!.world.monsters]) player!.world.remove(monster); // nobody fights meanwhile

  const stays = await openAnew(zone);
  const yesterday = stays.known();
  zone.clock(20);
  zone.tick();
  stays.play();
  const today = stays.known();
  const fresh = (await openAnew(zone)).known();
  const isStale = (place: string) => today.get(place) !== fresh.get(place) && today.get(place) === yesterday.get(place);
  const stale = [...new Set([...fresh.keys(), ...today.keys()])].filter(place => isStale(place) && !RUNS_ON.test(place));
  expect([fresh.size > 10_000, stale.map(place => `${place}: ${today.get(place)}, not ${fresh.get(place)}`)]).toEqual([true, []]);
});
