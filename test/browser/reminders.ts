/*
 * Checks two windows that open by themselves, one after a gift and one after a login on map 2201,
 * and presses the button of each.
 */
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { see, tap } from '../stage';

browserTest(
  'the first piece of its kind is rewarded; who logs in between servers is told the way home',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 60);
    zone.give('赤铜阔刀', 1);
    await page.waitForFunction('uim.getUI(622)?.isInit()');
    await tap(page, 'btn_get');
    await page.waitForFunction('!uim.getUI(622)');

    zone.goto(2201);
    await page.waitForFunction('gd.map.curMapId === 2201 && emIns.firstPlayer');
    // Loading the page anew drops its whole state, so the place abroad can only come from the
    // zone.
    await page.goto('/');
    await tap(page, 'btn_start');
    await see(page, 'btn_create');
    await tap(page, 'btn_start');
    // Right after the load `uim` may not exist; a bare name would throw, globalThis gives
    // undefined.
    await page.waitForFunction('globalThis.uim?.getUI(601)?.isInit()');
    await page.waitForFunction('gd.map.curMapId === 2201 && emIns.firstPlayer');
    await shot('login-abroad');
    await tap(page, 'btn_home');
    await page.waitForFunction('gd.map.curMapId === 1001');
  },
  120,
);
