import { arrive } from '../enter';
import { browserTest } from '../runner';
import { see, seen, tap } from '../stage';

const WINDOWS = [318, 590] as const;

browserTest(
  'a game that is loaded anew isn’t called back, and the back key closes windows before it leaves',
  async ({ page, zone, allow }) => {
    allow(/WebSocket|net::ERR/);
    await arrive(page);
    const [behind] = WINDOWS;
    zone.drop();
    await tap(page, 'btn_agree');
    await see(page, 'btn_start');
    await page.waitForTimeout(3000);
    await tap(page, 'btn_start');
    await page.waitForFunction('js_gameVars.createRoleMsg');
    await page.waitForTimeout(1000);
    await tap(page, 'btn_start');
    await page.waitForFunction('globalThis.emIns?.firstPlayer && uim.getUI(220)?.isInit()');
    await page.evaluate('uim.hide(593)');
    for (const type of WINDOWS) await page.evaluate(`void uim.show(${type})`);
    await page.waitForFunction('history.state');
    // What the zone opens meanwhile takes a press, too.
    const steps = new Set<string>();
    for (let times = 0; times < 8 && !steps.has('left'); times++) {
      await page.evaluate('void setTimeout(() => history.back())'); // which may end the page
      await page.waitForTimeout(3000);
      steps.add(await page.evaluate<string>(`globalThis.uim ? String([${WINDOWS}].filter(type => uim.getUI(type))) : 'left'`));
    }
    const told = [...steps].filter(step => step !== String(WINDOWS)).join(' | ');
    if (told !== `${behind} |  | left` || page.url() !== 'about:blank') throw new Error(`the key led to ${told}, and to ${page.url()}`);
  },
  240,
);

browserTest(
  'the back key closes what the login has opened, and leaves a page that was loaded anew at its first press',
  async ({ page }) => {
    const goBack = () => page.evaluate('void setTimeout(() => history.back())');
    await page.goto('/');
    await tap(page, 'btn_notice');
    await see(page, 'list_titles');
    await page.waitForFunction('history.state');
    await goBack();
    await page.waitForFunction('!history.state');
    if (await seen(page, 'list_titles')) throw new Error('the notices are still open');
    await tap(page, 'btn_notice');
    await page.waitForFunction('history.state');
    await page.reload();
    await see(page, 'btn_notice');
    await goBack();
    await page.waitForURL('about:blank');
  },
);
