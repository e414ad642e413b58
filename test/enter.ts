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
