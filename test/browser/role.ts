/*
 * Takes a weapon off and puts a ring on through the character window, with real mouse events at
 * places read from the page. A test ends when the page's record of worn items has changed, not
 * merely its picture.
 */
import { arrive, enter, grow } from '../enter';
import { browserTest } from '../runner';
import { restOf, see } from '../stage';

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
  // Both clicks go to the place found before the pause, with no new lookup between them.
  await page.mouse.click(weapon.x, weapon.y);
  await page.mouse.click(weapon.x, weapon.y);
  await page.waitForFunction(() => !gd.player.equipInfo[1]?.itemId);
  await page.waitForTimeout(500);
  await shot('role-bare');
});

const RING = '赤铜戒指';
/**
 * The same number finds the cell in the window and the entry in equipInfo.
 */
const SECOND_RING = 9;
/**
 * Gives undefined until the window, its list and the ring are all there.
 */
const inBag = `uim.getUI(541)?.list_items?.cells.find(({ data }) => data?.config?.[2] === '${RING}')?.localToGlobal(30, 30)`;
const onPage = `uim.getUI(501)?.page?.equipItems?.cells.find(({ data }) => data?.index === ${SECOND_RING})?.localToGlobal(27, 27)`;
for (const [hand, isMobile] of [
  ['a finger', 1],
  ['the mouse', 0],
] as const)
  browserTest(`a ring of the bag is worn in the slot over which ${hand} lets it go`, async ({ page, zone, shot }) => {
    // Must come before the page is entered, as such a script runs ahead of the page's own. Values
    // already set are kept.
    await page.addInitScript(`window.js_gameVars = Object.assign(window.js_gameVars ?? {}, { isMobile: ${isMobile} })`);
    await enter(page);
    await page.waitForFunction('globalThis.gd?.serv?.enterComp && emIns.firstPlayer');
    await grow(page, zone, 20);
    zone.give(RING);
    // The closing 0 is the result, so no window object has to be carried out of the page.
    await page.evaluate('uim.hide(593), uim.show(501), uim.show(541), 0');
    const [from, to] = [await restOf(page, inBag), await restOf(page, onPage)];
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
    // Goes halfway across at the target's height, then sideways: from (100, 400) to (500, 200) by
    // way of (300, 200).
    await page.mouse.move((from.x + to.x) / 2, to.y, { steps: 5 });
    await page.mouse.move(to.x, to.y, { steps: 5 });
    await shot(`role-carried-${isMobile}`);
    await page.mouse.up();
    await page.waitForFunction(`gd.player.equipInfo[${SECOND_RING}]?.itemId`);
    await page.waitForTimeout(500);
    await shot(`role-ring-${isMobile}`);
  });
