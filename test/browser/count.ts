import { enter } from '../enter';
import { browserTest } from '../runner';
import { tap } from '../stage';

const PURCHASE = 853;
const STALL_OFFER = 3048;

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

browserTest('Enter after the count leads to the price, for which goods then go up on a stall', async ({ page, zone }) => {
  await page.addInitScript('window.js_gameVars = Object.assign(window.js_gameVars ?? {}, { isMobile: 0 })');
  await enter(page);
  await page.waitForFunction('emIns.firstPlayer');
  zone.give('回春丹', 5);
  const potion = "Object.values(gd.bag.bagDic).find(({ itemId }) => cm.item[itemId][2] === '回春丹')";
  await page.waitForFunction(potion);
  await page.evaluate(`uim.hide(593), uim.show(${STALL_OFFER}, { data: ${potion}, args: [] }), 0`);
  await page.waitForFunction('document.activeElement?.hasAttribute("data-stage-input")');
  await page.keyboard.type('2\n');
  await page.keyboard.press('Enter'); // out of habit
  await page.waitForTimeout(500);
  await page.keyboard.type('799\n');
  await page.waitForFunction(`!uim.getUI(${STALL_OFFER})`);
  await page.waitForTimeout(500);
  const goods = zone.online[0]!.character.stall?.goods.map(({ stack, price }) => `${stack.count} for ${price}`).join();
  if (goods !== '2 for 1598') throw new Error(`on the stall: ${goods}`);
});
