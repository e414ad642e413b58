import { arrive } from '../enter';
import { browserTest } from '../runner';
import { see } from '../stage';

/** The page's own objects, for what runs there. */
declare const gd: { player: { equipInfo: Record<number, { itemId: number } | undefined> } };
declare const uim: { show(type: number): void };

browserTest('the character window shows what is worn, and two taps take the weapon off', async ({ page, shot }) => {
  await arrive(page);
  await page.waitForFunction(() => gd.player.equipInfo[1]?.itemId);
  await page.evaluate(() => uim.show(501));
  const weapon = await see(page, 'weaponGro');
  await page.waitForTimeout(2500);
  await shot('role-worn');
  await page.mouse.click(weapon.x, weapon.y);
  await page.mouse.click(weapon.x, weapon.y);
  await page.waitForFunction(() => !gd.player.equipInfo[1]?.itemId);
  await page.waitForTimeout(500);
  await shot('role-bare');
});
