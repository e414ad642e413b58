import { enter } from '../enter';
import { browserTest } from '../runner';
import { tap } from '../stage';

const PURCHASE = 853;

browserTest('a number that is typed on a desktop is bought, from the start and after a click on the steps', async ({ page }) => {
  await page.addInitScript('window.js_gameVars = Object.assign(window.js_gameVars ?? {}, { isMobile: 0 })');
  await enter(page);
  await page.waitForFunction('emIns.firstPlayer');
  const ask = `uim.hide(593), window.bought ??= [], uim.show(${PURCHASE}, { data: { buyItem: '405#1', costItem: '1#1', fakeItem: '1#1', maxNum: 99, buyCallFunc: count => bought.push(count) }, args: [] }), 0`;
  await page.evaluate(ask);
  await page.waitForFunction('document.activeElement?.hasAttribute("data-stage-input")');
  await page.keyboard.type('12');
  await page.keyboard.press('Enter');
  await page.waitForFunction('bought.length === 1');
  await page.evaluate(ask);
  await page.waitForFunction('document.activeElement?.hasAttribute("data-stage-input")');
  await page.keyboard.type('10');
  await tap(page, 'jianBtn');
  await page.keyboard.type('3');
  await page.keyboard.press('Enter');
  await page.waitForFunction('bought.length === 2');
  const bought = await page.evaluate('bought.join()');
  if (bought !== '12,3') throw new Error(`bought ${bought}`);
});
