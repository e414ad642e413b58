/** Finds, taps and reads the parts of the client's stage by their names, as a player does with finger and eyes. */
import type { Page } from 'playwright-core';

interface Seen {
  x: number;
  y: number;
  text: string;
}

/** Where a visible part is on the page, and the words on it; none when it can't be seen, also while the page loads anew. */
export const seen = (page: Page, name: string): Promise<Seen | null> => page.evaluate(find, name).catch(() => null);

/** Runs in the page. */
function find(wanted: string): Seen | null {
  interface Part {
    name: string;
    visible: boolean;
    text?: string;
    label?: string;
    width: number;
    height: number;
    children?: Part[];
    localToGlobal(x: number, y: number): { x: number; y: number };
  }
  const { zara } = window as unknown as {
    zara?: { SceneManager?: { Instance: { _stage?: Part & { pageScale: number; settle(): void } } } };
  };
  const stage = zara?.SceneManager?.Instance._stage;
  const search = (part: Part): Part | undefined =>
    part.visible
      ? ([...(part.children ?? [])].reverse().reduce<Part | undefined>((found, child) => found ?? search(child), undefined) ??
        (part.name === wanted ? part : undefined))
      : undefined;
  stage?.settle(); // what was just made stands in its place only after a frame, and frames may be slow
  const part = stage && search(stage);
  if (!part) return null;
  const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
  return { x: x * stage.pageScale, y: y * stage.pageScale, text: String(part.text ?? part.label ?? '') };
}

const PATIENCE = 40_000;
type Point = { x: number; y: number };

/** A picture later; at least a moment, also while the page loads anew. */
const nextPicture = (page: Page): Promise<unknown> =>
  Promise.all([
    page.waitForTimeout(50),
    page.evaluate(() => new Promise(done => requestAnimationFrame(() => requestAnimationFrame(done)))).catch(() => {}),
  ]);

/**
 * Waits until something is there and has come to rest: windows grow into their place, and the camera follows the character. What
 * never rests is taken where it is after a while.
 */
async function atRest<T extends Point>(page: Page, what: string, find: () => Promise<T | null | undefined | false>): Promise<T> {
  let before: T | null = null;
  let views = 0;
  for (const end = Date.now() + PATIENCE; Date.now() < end; await nextPicture(page)) {
    const point = (await find()) || null;
    if (point && before && (++views > 40 || Math.hypot(point.x - before.x, point.y - before.y) < 1)) return point;
    before = point;
  }
  throw new Error(`${what} never showed`);
}

/** Waits until a part can be seen, be it only for a moment. */
export async function see(page: Page, name: string): Promise<Seen> {
  for (const end = Date.now() + PATIENCE; Date.now() < end; await page.waitForTimeout(50)) {
    const part = await seen(page, name);
    if (part) return part;
  }
  throw new Error(`"${name}" never showed`);
}

/** Where a part comes to rest. */
export const placeOf = (page: Page, name: string): Promise<Point> => atRest(page, `"${name}"`, () => seen(page, name));

/** Where each page was tapped last. */
const tapped = new WeakMap<Page, Point>();

/** Taps as a person does, who needs a moment to read what has come into the place of his last tap: the game takes a sooner one for a habit. */
async function tapAt(page: Page, point: Point): Promise<void> {
  const last = tapped.get(page);
  if (last && Math.hypot(point.x - last.x, point.y - last.y) < 30) await page.waitForTimeout(500);
  tapped.set(page, point);
  await page.mouse.click(point.x, point.y);
}

/** Taps a part as soon as it can be seen. */
export const tap = async (page: Page, name: string): Promise<void> => tapAt(page, await placeOf(page, name));

/** Where the point comes to rest that something in the page has. */
export const restOf = (page: Page, find: string): Promise<Point> =>
  atRest(page, find, () => page.evaluate<Point | undefined | false>(find).catch(() => null));

/** Taps the point that something in the page has, as soon as it is there. */
export const tapPoint = async (page: Page, find: string): Promise<void> => tapAt(page, await restOf(page, find));

/** Taps something on the map until it has an effect: what walks may be missed. Both are expressions; answers the second one's value. */
export async function tapUntil<T>(page: Page, find: string, effect: string): Promise<T> {
  for (const end = Date.now() + 60_000; Date.now() < end; await page.waitForTimeout(400)) {
    const found = await page.evaluate<T>(effect);
    if (found) return found;
    // A window that has opened meanwhile is in the way.
    await page.evaluate('uim.checkHasPopUI() && uim.touchBackClose()');
    const point = await page.evaluate<Point | undefined>(`(${find})`);
    if (point) await page.mouse.click(point.x, point.y);
  }
  throw new Error(`no tap on ${find} led to ${effect}`);
}

/** Where something with this name lies on the map. */
export const onDrop = (name: string): string => `Object.values(emIns.getAllDrop())
  .filter(({ dropObject }) => dropObject.name === '${name}').map(({ x, y }) => sceneManager.root.localToGlobal(x, y - 8))[0]`;

/** A monster that stands clear of what the home screen shows, another one each time, or the ground on the way to the nearest one. */
const MONSTER = `(() => {
  const placeOf = ({ x, y }) => sceneManager.root.localToGlobal(x, y - 20);
  const hero = placeOf(emIns.firstPlayer);
  const monsters = Object.values(emIns.getAllMonster()).map(placeOf);
  const clear = monsters.filter(({ x, y }) => x > 260 && x < 880 && y > 200 && y < 480);
  if (clear.length) return clear[Math.floor(Math.random() * clear.length)];
  const far = ({ x, y }) => Math.hypot(x - hero.x, y - hero.y);
  const [near] = monsters.sort((one, other) => far(one) - far(other));
  return near && { x: hero.x + (120 * (near.x - hero.x)) / far(near), y: hero.y + (120 * (near.y - hero.y)) / far(near) };
})()`;
/** Runs in the page, which sees each of its own pictures: a monster that falls lies there only for a moment. */
const WATCH = `(function watch() {
  globalThis.hasFallen = Object.values(emIns.getAllMonster()).some(({ isDead }) => isDead);
  if (!hasFallen) requestAnimationFrame(watch);
})()`;
const FIGHTS = 'emIns.lastSelect && emIns.firstPlayer.ai.attacking';

/** Fights until a monster falls. A late tap that meets the ground ends a fight: then it begins another one. */
export async function fightOne(page: Page): Promise<void> {
  await page.evaluate(WATCH);
  for (const end = Date.now() + 150_000; Date.now() < end; ) {
    if ((await tapUntil(page, MONSTER, `hasFallen ? 'won' : (${FIGHTS}) && 'fights'`)) === 'won') return;
    await page.waitForTimeout(50);
  }
  throw new Error('no monster ever fell');
}
