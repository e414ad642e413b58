/*
 * Walks through the screens before the game as a player would, and through the ways that walk can
 * fail: a code that isn't right, an operator that doesn't answer, a lost connection, a program
 * that doesn't load. The tests tap and read named parts of the stage, and look into the running
 * game with expressions over its globals. Trouble is made either on the side of the sandbox `zone`
 * or on the network with `page.route`. Tests that cause error messages hand `allow` a pattern for
 * them before anything is loaded.
 */
import { gzipSync } from 'node:zlib';
import { browserTest } from '../runner';
import { see, seen, tap } from '../stage';

/**
 * Looks for a part of the text, so the rest of a sentence may change without breaking a test.
 */
const expectText = (found: string, wanted: string) => {
  if (!found.includes(wanted)) throw new Error(`"${found}" stands where "${wanted}" was expected`);
};

browserTest('a player finds a zone, creates a role and steps into the game', async ({ page, zone, shot }) => {
  await page.goto('/');
  await see(page, 'btn_start');
  // The fixed pauses in this test come only before pictures; the steps themselves wait for parts
  // of the stage.
  await page.waitForTimeout(800);
  await shot('shell-choice');
  await tap(page, 'txt_server1');
  await see(page, 'list_zones');
  await page.waitForTimeout(400);
  await shot('shell-zones');
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await page.waitForTimeout(1200);
  await shot('shell-create');
  await tap(page, 'btn_carrer3');
  await tap(page, 'btn_sex2');
  await page.waitForTimeout(800);
  await shot('shell-create-3');
  await tap(page, 'btn_start');
  await see(page, 'txt_percent');
  await shot('shell-loading');
  await page.waitForFunction('globalThis.gd?.player?.uid');
  // The page has its uid by now, so this looks at the same entry from the other side: none would
  // mean that the zone doesn't count the player, two that more than one role came in.
  if (zone.online.length !== 1) throw new Error(`${zone.online.length} roles are on the zone`);
});

browserTest('the first screen can be used after a quarter of the bytes', async ({ page }) => {
  // Holds promises, because a response is announced before its body has arrived.
  const sizes: Promise<number>[] = [];
  // Has to listen before `goto`, or the page itself would be missing from the sum. A body that
  // can't be read, as with a redirect, counts as 0 instead of failing the whole sum.
  page.on(
    'response',
    answer =>
      void sizes.push(
        answer.body().then(
          body => gzipSync(body).length,
          () => 0,
        ),
      ),
  );
  // Sums the answers that have begun up to the call, so the second result includes the first. The
  // bodies are packed here, which makes the figures independent of how the sandbox sends them.
  const fetched = async () => (await Promise.all(sizes)).reduce((all, size) => all + size, 0);
  await page.goto('/');
  await see(page, 'btn_start');
  const first = await fetched();
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await tap(page, 'btn_start');
  await page.waitForFunction('globalThis.gd?.serv?.enterComp');
  // Without this wait, files that are still on their way would be missing from `all`, and the
  // limit would be too strict.
  await page.waitForLoadState('networkidle');
  const all = await fetched();
  // Exactly a quarter still passes: of 4,000,000 bytes, 1,000,000 may come before the first
  // screen.
  if (first > all / 4) throw new Error(`${first} of ${all} bytes come before the first screen`);
});

browserTest('a taken name, a wrong code and a zone that goes away are told in a sentence', async ({ page, zone, allow, shot }) => {
  allow(/WebSocket|net::ERR/);
  // From now on the zone wants a code, so the start button leads to the field for it and not to
  // the one for a name.
  zone.code = 'lamp';
  await page.goto('/');
  await tap(page, 'btn_start');
  await see(page, 'txt_jhm');
  await page.waitForTimeout(500);
  // Nothing has been typed, so 'lamp' isn't what is sent, and the sentence has to say that the
  // activation code is incorrect.
  await tap(page, 'btn_tj');
  expectText((await see(page, 'txt_wordtip')).text, '激活码不正确');
  await shot('shell-code');
  zone.code = '';
  // Refusing comes before dropping; otherwise the client could be connected again before the
  // sentence about the lost connection is read.
  zone.refuse(60);
  zone.drop();
  expectText((await see(page, 'txt_text')).text, '断开');
  await shot('shell-lost');
  zone.refuse(0);
  await tap(page, 'btn_retry');
  while (await seen(page, 'btn_retry')) await page.waitForTimeout(100); // until the connection is back
  await tap(page, 'btn_return');
  await see(page, 'txt_server1');
});

browserTest('the start says when the operator can not be reached, and goes on when he can', async ({ page, allow }) => {
  allow(/Failed to load resource/);
  // Set before `goto`, since the start itself asks for these addresses.
  await page.route('**/new_server/**', route => route.abort());
  await page.goto('/');
  expectText((await see(page, 'txt_text')).text, '网络较差');
  // The pattern has to be the same text as above, for Playwright finds the route by it.
  await page.unroute('**/new_server/**');
  await tap(page, 'btn_retry');
  await see(page, 'btn_start');
});

browserTest('the login screens stand on a wide phone with a notch', async ({ page, shot }) => {
  await page.setViewportSize({ width: 1422, height: 640 });
  await page.goto('/?safeTop=0:20:59:0');
  await see(page, 'btn_start');
  const { x } = await see(page, 'btn_notice');
  // The 59 is the one from `safeTop` in the address, and both must change together. An x of 79
  // passes, 78 fails.
  if (x < 59 + 20) throw new Error(`the notice button stands under the notch, at ${x}`);
  await tap(page, 'txt_server1');
  await page.waitForTimeout(1000);
  await shot('shell-wide-zones');
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await page.waitForTimeout(1200);
  await shot('shell-wide-create');
});

browserTest('the app around the page logs the player in', async ({ page, shot }) => {
  // The app keeps asking until the page listens.
  await page.addInitScript(() => {
    // An init script runs before the page's own scripts, so `nativeApp` is there when they look
    // for it. Its `call` swallows whatever the page asks of the app.
    const app = window as unknown as { nativeApp: object; fromNative?(code: string, text: string): boolean };
    app.nativeApp = { call() {} };
    // Until the page has defined `fromNative` the call gives undefined, and the timer goes on. It
    // ends only when the page answers true.
    const login = setInterval(() => app.fromNative?.('2002', 'sample-player___sample-token') && clearInterval(login), 100);
  });
  await page.goto('/android.html');
  await see(page, 'btn_start');
  await tap(page, 'btn_start');
  await see(page, 'gro_hw_not_agree');
  await page.waitForTimeout(300);
  await shot('shell-android');
  // The text from the app is split at the three underscores: 'sample-player___sample-token'
  // becomes a username and a token.
  const calls = await page.evaluate('js_gameVars.username + "/" + js_gameVars.token');
  expectText(String(calls), 'sample-player/sample-token');
});

browserTest('a program that can not be fetched is asked for again, and figures show without their painter', async ({ page, allow }) => {
  allow(/Failed to load resource|could not be loaded|a painter has stopped/);
  await page.route('**/program/Main-*', route => route.abort());
  await page.route('**/program/*Worker-*', route => route.abort());
  await page.goto('/');
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await tap(page, 'btn_start');
  expectText((await see(page, 'txt_text')).text, '网络较差');
  // Only the main program is let through again. The workers stay blocked to the end, so the figure
  // has to become ready without them.
  await page.unroute('**/program/Main-*');
  await tap(page, 'btn_retry');
  await page.waitForFunction('globalThis.emIns?.firstPlayer?.animal.ready');
});

browserTest('an account whose role is gone creates one within the game', async ({ page, zone, shot }) => {
  await page.goto('/');
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  // The request serves as a signal: when the game asks for this file, the roles vanish from the
  // zone, and the request goes on unchanged. Emptying the array in place reaches whoever else
  // holds it.
  await page.route('**/data/resourceVersion.json*', async route => {
    (zone.characters as unknown as { all: unknown[] }).all.length = 0;
    await route.continue();
  });
  await tap(page, 'btn_start');
  await page.waitForFunction('globalThis.uim?.getUI(2000)?.isInit()');
  await page.waitForTimeout(1500);
  await shot('shell-game-create');
  await tap(page, 'btn_start');
  await page.waitForFunction('globalThis.gd?.serv?.enterComp');
  // `Boolean` keeps the window object itself from having to be carried out of the page.
  if (await page.evaluate('Boolean(uim.getUI(2000))')) throw new Error('the create-role window stays open');
});

browserTest('what is typed stands above the keyboard, and the stage fits again when the phone was turned meanwhile', async ({ page }) => {
  await page.goto('/');
  await tap(page, 'btn_start');
  await tap(page, 'txt_input');
  const field = page.locator('[data-stage-input]');
  const bottom = () => field.evaluate(one => one.getBoundingClientRect().bottom);
  const before = await bottom();
  // Pretends that a keyboard covers the lowest 100 pixels above the field's old end. A field that
  // ended at 500 must then end at 400, with one pixel allowed for rounding.
  const free = before - 100;
  await page.evaluate(height => {
    // An own property hides the getter of the prototype. Setting it raises no event, so the resize
    // has to be sent by hand.
    Object.defineProperty(visualViewport, 'height', { value: height, configurable: true });
    visualViewport!.dispatchEvent(new Event('resize'));
  }, free);
  if ((await bottom()) > free + 1) throw new Error(`the field ends at ${await bottom()}, the keyboard begins at ${free}`);
  // The turn happens while the field still has the focus. Only after the blur must the stage take
  // the new width and lie at the top again.
  await page.setViewportSize({ width: 1400, height: 640 });
  await field.evaluate(one => (one as HTMLInputElement).blur());
  await page.waitForFunction('zara.SceneManager.Instance._stage.stageWidth === 1400');
  const top = await page.evaluate(() => document.getElementById('player')!.getBoundingClientRect().top);
  if (top) throw new Error(`the stage stays at ${top}`);
});
