import type { Page } from 'playwright-core';
import { see, tap } from './stage';

/** A player who steps onto the map with a new role. */
export async function enter(page: Page): Promise<void> {
  await page.goto('/');
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await tap(page, 'btn_start');
  await page.waitForFunction('globalThis.gd?.serv?.enterComp');
}

/** The new player stands on the map; the welcome, which would lead it to its first task, is out of the way. */
export async function arrive(page: Page): Promise<void> {
  await enter(page);
  await page.waitForFunction('emIns.firstPlayer && uim.getUI(220)?.isInit()');
  await page.evaluate('uim.hide(593)');
}
