import type { CDPSession, Page } from 'playwright-core';
import { buildClient, type ClientFiles } from '../../sandbox/buildClient';
import { startSandbox } from '../../sandbox/server';
import { otherBrowsers, type Remote } from '../remote';
import { browserTest } from '../runner';

const PHONE = { width: 844, height: 390 };
const KEYBOARD = 200;
const WINDOW_OPENS = 500;

let client: Promise<ClientFiles> | undefined;

/** Shows the parts of `test/inPage/hands.ts`. */
async function open(page: Page, run: (page: Page, at: (name: string) => Promise<{ x: number; y: number }>) => Promise<void>) {
  client ??= buildClient(['test/inPage/hands.html']);
  const { address, close } = await startSandbox({ client: await client });
  await page.goto(`${address}test/inPage/hands.html`);
  while (!(await page.evaluate(`'hands' in globalThis`))) await page.waitForTimeout(100);
  await run(page, name => page.evaluate(`hands.at(${JSON.stringify(name)})`));
  await close();
}

const said = (page: Page): Promise<string> => page.evaluate('hands.log.splice(0).join()');

function expectSame(what: string, found: unknown, expected: unknown): void {
  if (JSON.stringify(found) !== JSON.stringify(expected))
    throw new Error(`${what}: ${JSON.stringify(found)} instead of ${JSON.stringify(expected)}`);
}

/** Presses as slowly as real fingers do. */
async function press(cdp: CDPSession, page: Page, point: { x: number; y: number }, ms = 150): Promise<void> {
  await cdp.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] });
  await page.waitForTimeout(ms);
  await cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Runs in the page: a keyboard that leaves the page its size, and covers a part of it. */
function coverable(): void {
  const seen = Object.assign(new EventTarget(), { offsetTop: 0, height: innerHeight });
  Object.defineProperty(globalThis, 'visualViewport', { value: seen });
  Object.assign(globalThis, {
    cover(height: number) {
      seen.height = innerHeight - height;
      seen.dispatchEvent(new Event('resize'));
    },
  });
}

for (const covers of [false, true])
  browserTest(`while a keyboard ${covers ? 'covers a part of the page' : 'makes the page smaller'}, taps do what they say`, async tools => {
    const context = await tools.page.context().browser()!.newContext({ viewport: PHONE, hasTouch: true, isMobile: true, bypassCSP: true });
    const page = await context.newPage();
    const cdp = await context.newCDPSession(page);
    if (covers) await page.addInitScript(coverable);
    const keyboard = async (height: number) => {
      if (covers) await page.evaluate(`cover(${height})`);
      else await page.setViewportSize({ ...PHONE, height: PHONE.height - height });
      // The field is in sight, or back in its place.
      await page.waitForFunction(`(hands.at('count').y < ${PHONE.height - KEYBOARD}) === ${height > 0}`);
    };
    await open(page, async (_, at) => {
      await press(cdp, page, await at('count'));
      await keyboard(KEYBOARD);
      await page.keyboard.type('7');
      await press(cdp, page, await at('more'));
      expectSame('the button beside the field', [await said(page), await page.evaluate('hands.count.text')], ['more', '7']);
      await keyboard(0);

      await press(cdp, page, await at('count'));
      await keyboard(KEYBOARD);
      // The second field keeps the cursor, though the page moves for it.
      await press(cdp, page, await at('line'));
      await page.keyboard.type('abc');
      expectSame('the second field', await page.evaluate('[hands.line.focused, hands.line.text]'), [true, 'abc']);
    });
    await context.close();
  });

/** As drivers of other browsers write the key. */
const ENTER = '\uE007';

/** The page of a test, as one of the other browsers. */
async function asRemote(page: Page): Promise<Remote> {
  const cdp = await page.context().newCDPSession(page);
  return {
    page,
    async cover() {
      // Playwright lets every page believe that it has the focus.
      await cdp.send('Emulation.setFocusEmulationEnabled', { enabled: false });
      const front = await page.context().newPage();
      await front.bringToFront();
      return async () => {
        await front.close();
        await page.bringToFront();
      };
    },
    close: async () => {},
  };
}

const browsers: Record<string, (() => Promise<Remote>) | null> = { Chromium: null, ...otherBrowsers() };
for (const [name, launch] of Object.entries(browsers))
  browserTest(`${name} lets a player go on with his line after he was in another window`, async tools => {
    const { page, cover, close } = await (launch ? launch() : asRemote(tools.page));
    const click = ({ x, y }: { x: number; y: number }) => page.mouse.click(x, y);
    try {
      await open(page, async (_, at) => {
        await click(await at('line'));
        await page.keyboard.type('有人');
        const back = await cover();
        await page.waitForTimeout(WINDOW_OPENS);
        await back();
        await page.waitForTimeout(WINDOW_OPENS);
        await page.keyboard.type(`吗1${launch ? ENTER : '\n'}`);
        expectSame('what was heard', await said(page), 'sent 有人吗1');
        await page.keyboard.type('2');
        expectSame('a key beside the field', await said(page), 'key 2');
      });
    } finally {
      await close();
    }
  });

browserTest('a mouse that leaves the page is over nothing in it', async ({ page }) => {
  await open(page, async (_, at) => {
    const { x, y } = await at('ground');
    await page.evaluate(`hands.stage.on('out', () => void hands.log.push('out'))`);
    await page.mouse.move(x, y);
    await page.mouse.move(-9, -9);
    await page.waitForTimeout(WINDOW_OPENS);
    expectSame('what was heard', await said(page), 'out');
  });
});

browserTest('what is held counts as let go when the page loses the focus', async ({ page }) => {
  const { cover } = await asRemote(page);
  await open(page, async (_, at) => {
    await page.evaluate(`
      hands.stage.on('cancel', () => void hands.log.push('let go'));
      hands.stage.on('keyUp', ({ shiftKey }) => void hands.log.push('shift ' + shiftKey));
    `);
    const { x, y } = await at('ground');
    await page.keyboard.down('Shift');
    await page.mouse.move(x, y);
    await page.mouse.down();
    await cover();
    await page.waitForTimeout(WINDOW_OPENS);
    expectSame('what was heard', await said(page), 'key Shift,let go,shift false');
  });
});

browserTest('Tab and the keys of a search keep the focus in the page', async ({ page }) => {
  await open(page, async () => {
    await page.evaluate(`addEventListener('keydown', event => void hands.log.push('kept ' + event.defaultPrevented))`);
    for (const key of ['Tab', '/']) await page.keyboard.press(key);
    expectSame('what was heard', await said(page), 'key Tab,kept true,key /,kept true');
  });
});

browserTest('who types beside a mouse sees all of the game in a window of another size', async ({ page }) => {
  await open(page, async (_, at) => {
    const { x, y } = await at('line');
    await page.mouse.click(x, y);
    await page.setViewportSize({ width: 700, height: 400 });
    await page.waitForFunction('hands.stage.typing && hands.stage.canvas.getBoundingClientRect().right < 701');
  });
});

browserTest('a field takes what input methods write as far as there is room', async ({ page }) => {
  const cdp = await page.context().newCDPSession(page);
  const compose = async (text: string) => {
    for (let end = 1; end <= text.length; end++)
      await cdp.send('Input.imeSetComposition', { text: text.slice(0, end), selectionStart: end, selectionEnd: end });
    await cdp.send('Input.insertText', { text });
  };
  await open(page, async (_, at) => {
    const click = async (name: string) => {
      const { x, y } = await at(name);
      await page.mouse.click(x, y);
    };
    await click('line');
    await page.keyboard.type('一二四五六');
    for (let step = 0; step < 3; step++) await page.keyboard.press('ArrowLeft');
    await compose('三七');
    await page.keyboard.type('八');
    const cursor = await page.evaluate('document.activeElement.selectionStart');
    expectSame('a full line', [await page.evaluate('hands.line.text'), cursor], ['一二三四五六', 3]);

    // Safari tells of the Enter that takes a word over when the word has already come.
    await page.evaluate(`
      const field = document.activeElement;
      field.dispatchEvent(new CompositionEvent('compositionstart'));
      field.dispatchEvent(new CompositionEvent('compositionend'));
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229 }));
    `);
    expectSame('Enter for a word', await said(page), '');
    await page.keyboard.press('Enter');
    expectSame('Enter for the line', await said(page), 'sent 一二三四五六');

    await click('count');
    await compose('３０');
    expectSame('a count of wide digits', await page.evaluate('hands.count.numberOr(0)'), 30);
  });
});

browserTest(
  'Enter and Tab lead through the fields of a window, also to those out of sight, and only the last one confirms',
  async ({ page }) => {
    await open(page, async (_, at) => {
      const { x, y } = await at('many');
      const texts = () => page.evaluate('[hands.many, hands.price, hands.note].map(({ text }) => text).join()');
      await page.mouse.click(x, y);
      await page.keyboard.type('3\n');
      await page.keyboard.press('Enter'); // out of habit
      await page.keyboard.type('20');
      await page.keyboard.press('Shift+Tab');
      await page.keyboard.type('4');
      await page.keyboard.press('Tab');
      await page.keyboard.down('Enter');
      await page.keyboard.down('Enter'); // it is held
      await page.keyboard.up('Enter');
      await page.keyboard.type('ab');
      expectSame('before the last field', [await said(page), await texts()], ['', '4,20,ab']);
      expectSame('the field that was out of sight', await page.evaluate('hands.fields.scrollH'), 100);
      await page.keyboard.press('Tab');
      await page.keyboard.press('Enter');
      expectSame('the last field', await said(page), 'key Enter');
      await page.mouse.click(x, y);
      await page.mouse.move(x + 95, y); // between two fields
      await page.mouse.wheel(0, -100);
      await page.waitForFunction('hands.fields.scrollH === 0');
      expectSame('a field that is scrolled away has the cursor', await page.evaluate('hands.stage.typing'), false);
    });
  },
);

browserTest('the wheel over a list that goes sideways scrolls the one around it', async ({ page }) => {
  await open(page, async (_, at) => {
    const { x, y } = await at('across');
    await page.mouse.move(x, y);
    await page.mouse.wheel(0, 100);
    await page.waitForFunction('hands.list.scrollV === 100 && hands.across.scrollH === 0');
  });
});
