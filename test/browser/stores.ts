/*
 * Checks that what the client keeps about days, settings and equipment stays in step with the
 * zone, also across a lost connection. Both tests change something on the zone's side, wait until
 * the page shows it, then cut the line, reconnect by hand and compare again.
 */
import type { Page } from 'playwright-core';
import { enter } from '../enter';
import { browserTest } from '../runner';

/** Waits until something holds in the page. */
const becomes = (page: Page, what: string) => page.waitForFunction(what);

/**
 * In minutes, the unit of `zone.clock`.
 */
const DAY = 24 * 60;

browserTest('a midnight comes while playing, and another one while the connection is lost', async ({ page, zone, allow }) => {
  allow(/WebSocket|net::ERR/);
  await enter(page);
  const [day, weekDay] = (await page.evaluate('[gd.serv.openDay, gd.serv.curWeekDay]')) as [number, number];
  // Weekdays run from 1 to 7. From day 7, one day on gives (7 + 1 - 1) % 7 + 1 = 1.
  const dayIs = (passed: number) =>
    becomes(page, `gd.serv.openDay === ${day + passed} && gd.serv.curWeekDay === ${((weekDay + passed - 1) % 7) + 1}`);

  // `midnight` is the one that began the day. At 10:00:30 it lies 600.5 minutes back, which rounds
  // up to -600, and 1440 - 600 = 840 minutes lead just past the next one.
  zone.clock(Math.ceil((zone.midnight - zone.now) / 60_000) + DAY);
  await dayIs(1);
  if (!(await page.evaluate('gd.serv.networkData > 0'))) throw new Error('the delay of the heartbeat is not known');

  // The line is cut before the clock moves, so the client can learn of the second midnight only by
  // reconnecting.
  zone.drop();
  zone.clock(DAY);
  await page.waitForFunction('game.connection.reconnectActivate');
  await page.evaluate('game.connection.doReConnect()');
  await dayIs(2);
});

browserTest('settings and worn pieces follow the zone, and survive a lost connection', async ({ page, zone, allow }) => {
  allow(/WebSocket|net::ERR/);
  await enter(page);
  // Number keys come in ascending order, so the text doesn't depend on which piece was put on
  // first.
  const worn = 'Object.values(gd.player.equipInfo).map(item => item.index).join()';
  // The game itself notes that the player has been greeted.
  await becomes(page, `gd.player.settingDic[1202].state === false && ${worn} === '1,5'`);

  const { session, character } = zone.online[0]!;
  const { itemId } = character.worn[5]!;
  zone.handle(session!, 13003, 'take off', [5]);
  await becomes(page, `${worn} === '1'`);
  // Found by the `itemId` noted before it was taken off; wearing needs the `lid` it has in the
  // bag.
  const coat = character.bag.find(item => item.itemId === itemId)!;
  zone.handle(session!, 13017, 'wear', [5, coat.lid]);
  await becomes(page, `${worn} === '1,5' && gd.player.equipInfo[5].itemId === ${itemId}`);

  zone.drop();
  await page.waitForFunction('game.connection.reconnectActivate');
  // Empties the client's stores, so whatever stands there afterwards was sent anew by the zone.
  await page.evaluate('gd.player.settingDic = {}; gd.player.equipInfo = {}; game.connection.doReConnect()');
  await becomes(page, `gd.player.settingDic[1202]?.state === false && ${worn} === '1,5'`);
});
