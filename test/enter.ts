import type { Page } from 'playwright-core';
import type { Zone } from '../sandbox/zone/Zone';
import { see, tap } from './stage';

/** A player who steps onto the map with a new role, in the sample zone or in another one. */
export async function enter(page: Page, address = '/'): Promise<void> {
  await page.goto(address);
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await tap(page, 'btn_start');
  await page.waitForFunction('globalThis.gd?.serv?.enterComp');
}

/** A player whose page was loaded anew goes on with his role. */
export async function comeBack(page: Page): Promise<void> {
  await tap(page, 'btn_start');
  await page.waitForFunction('js_gameVars.createRoleMsg');
  await page.waitForTimeout(1000);
  await tap(page, 'btn_start');
  await page.waitForFunction('globalThis.gd?.serv?.enterComp');
}

/** The new player stands on the map; the welcome, which would lead it to its first task, is out of the way. */
export async function arrive(page: Page, address?: string): Promise<void> {
  await enter(page, address);
  await page.waitForFunction('emIns.firstPlayer && uim.getUI(220)?.isInit()');
  await page.evaluate('uim.hide(593)');
}

/** Raises the player to a level, and waits until the client knows: what a level opens can be used from then on. */
export async function grow(page: Page, zone: Zone, level: number): Promise<void> {
  zone.level(level);
  await page.waitForFunction(`gd.player.level === ${level}`);
}
