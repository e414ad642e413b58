/*
 * Changes three settings by mouse and keyboard, notes their values, loads the page anew and
 * compares. The helpers open a tab, set a slider and wait for the map; onMap serves before and
 * after the reload, since the welcome is hidden both times.
 */
import type { Page } from 'playwright-core';
import { enter } from '../enter';
import { browserTest } from '../runner';
import { placeOf, see, tap } from '../stage';

/** Chooses a tab of the open window by its number, as its button does. */
const openTab = (page: Page, tab: number) => page.evaluate(`uim.hide(579), uim.show(579, { data: null, args: [${tab}] }), 0`);

/** Pulls a slider to a part of its length. */
async function pull(page: Page, name: string, part: number): Promise<void> {
  const { x, y } = await placeOf(page, name);
  // Counts from the middle of a track taken as 200 long: a part of 0.25 clicks 50 to the left, 0.5
  // the middle itself.
  await page.mouse.click(x + (part - 0.5) * 200, y);
}

/** The player stands on the map of the desktop layout, without the welcome. */
async function onMap(page: Page): Promise<void> {
  await page.waitForFunction('globalThis.gd?.serv?.enterComp && emIns.firstPlayer');
  await page.evaluate('uim.hide(593)');
}

browserTest(
  'volume, potion threshold and a key are kept over a reload',
  async ({ page, shot }) => {
    // One text of three values, with 0 for a setting that is missing.
    const kept = '[1163, 1187, 1229].map(key => gd.player.settingDic[key]?.value ?? 0).join()';
    // Runs again at each load, so the desktop layout also holds after the reload.
    await page.addInitScript('window.js_gameVars = Object.assign(window.js_gameVars ?? {}, { isMobile: 0 })');
    await enter(page);
    await onMap(page);
    await openTab(page, 0);
    await see(page, 'slider');
    await page.waitForTimeout(1000);
    await pull(page, 'slider', 0.25);
    await shot('settings-basic');
    await openTab(page, 1);
    await see(page, 'slider4');
    await page.waitForTimeout(1000);
    await pull(page, 'slider4', 0.5);
    await shot('settings-protection');
    await openTab(page, 4);
    await see(page, 'list_chosen');
    await page.waitForTimeout(1000);
    // Asked again after the pause, so that the click uses the place where the list has come to
    // rest.
    const keys = await see(page, 'list_chosen');
    await page.mouse.click(keys.x - 200, keys.y - 20);
    await page.keyboard.press('V');
    await page.waitForFunction('gd.player.getCustomShortCutkeyByUIType("541#0") === 86');
    await page.waitForTimeout(500);
    await shot('settings-keys');
    const before = await page.evaluate(kept);
    // The sliders may land slightly off, so 20 to 29 and 49 to 51 pass; 86, the code of V, must be
    // exact. Without this check, settings that never changed would also compare as equal.
    if (!/^2\d,(49|50|51),86$/.test(String(before))) throw new Error(`the settings are ${before}`);

    await page.goto('/');
    await tap(page, 'btn_start');
    await see(page, 'btn_create');
    await tap(page, 'btn_start');
    await onMap(page);
    const after = await page.evaluate(kept);
    if (after !== before) throw new Error(`the settings were ${before} and are ${after}`);
    await page.keyboard.press('V');
    await see(page, 'btn_oneKey');
  },
  120,
);
