import type { Page } from 'playwright-core';
import { arrive, comeBack } from '../enter';
import { browserTest } from '../runner';
import { see, seen, tap } from '../stage';

const WINDOWS = [318, 590, 604, 518, 526, 541];

/**
 * The browser's own back, as by the key of a phone: unlike `history.back()` it skips a page that adds entries without a tap. What
 * `page.evaluate` runs counts as a tap; what `ask` runs doesn't.
 */
async function keyOf(page: Page) {
  const cdp = await page.context().newCDPSession(page);
  return {
    press: () => cdp.send('Input.dispatchMouseEvent', { type: 'mouseReleased', button: 'back', x: 0, y: 0 }),
    ask: async (expression: string) => (await cdp.send('Runtime.evaluate', { expression })).result.value,
  };
}

browserTest(
  'a game that is loaded anew isn’t called back, and the back key closes windows and the menu before it leaves',
  async ({ page, zone, allow }) => {
    allow(/WebSocket|net::ERR/);
    await page.setViewportSize({ width: 844, height: 390 });
    await arrive(page);
    zone.level(60);
    zone.drop();
    await tap(page, 'btn_agree');
    await see(page, 'btn_start');
    await page.waitForTimeout(3000);
    await comeBack(page);
    await page.waitForFunction('emIns.firstPlayer && uim.getUI(220)?.isInit()');
    await page.evaluate('uim.hide(593)');
    await page.evaluate('void uim.getUI(220).btn_toggle.emit("tap")');
    for (const type of WINDOWS) await page.evaluate(`void uim.show(${type})`);
    await page.waitForFunction('history.state');
    // What the zone opens meanwhile takes a press, too.
    const key = await keyOf(page);
    const steps = new Set<string>();
    for (let times = 0; times < 16 && !steps.has('left'); times++) {
      await key.press();
      await page.waitForTimeout(2000);
      const open = `[${WINDOWS}].filter(type => uim.getUI(type)).length + (uim.getUI(220).grp_sysBtns.parent ? ' and menu' : '')`;
      steps.add(await key.ask(`globalThis.uim ? ${open} : 'left'`));
    }
    const told = [...steps].filter(step => !step.startsWith('6')).join();
    if (told !== `${[5, 4, 3, 2, 1, 0].map(count => `${count} and menu`)},0,left` || page.url() !== 'about:blank')
      throw new Error(`the key led to ${told}, and to ${page.url()}`);
  },
  240,
);

browserTest(
  'the back key closes what the login has opened, and leaves a page that was loaded anew at its first press',
  async ({ page }) => {
    const { press } = await keyOf(page);
    await page.goto('/');
    await tap(page, 'btn_notice');
    await see(page, 'list_titles');
    await page.waitForFunction('history.state');
    const stood = await page.evaluate('history.state');
    await press();
    await page.waitForFunction(`history.state < ${stood}`);
    if (await seen(page, 'list_titles')) throw new Error('the notices are still open');
    await tap(page, 'btn_notice');
    await page.waitForFunction(`history.state === ${stood}`);
    await page.reload();
    await see(page, 'btn_notice');
    await press();
    await page.waitForURL('about:blank');
  },
);
