/*
 * Steers the home screen with pointer and taps, then reads the outcome from the page's own
 * objects. Expressions given as strings run in the page, so values of the test are written into
 * their text. The first two tests wait for a change in the character or a skill. The last one
 * raises several prompts at once and walks the tree of screen parts, asking at the middle of each
 * control what a press there would hit.
 */
import type { Page } from 'playwright-core';
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { placeOf, tap } from '../stage';

/** A field with hares, south of the town. */
const FIELD = { x: 60, y: 86 };

/**
 * `who` is an expression for the page. Only two plain numbers travel back, and the call fails if
 * the expression yields nothing.
 */
const cellOf = (page: Page, who: string): Promise<{ x: number; y: number }> =>
  page.evaluate(`(({ gridX, gridY }) => ({ x: gridX, y: gridY }))(${who})`);
const own = (page: Page) => cellOf(page, 'emIns.firstPlayer');

browserTest('the joystick leads the character, and letting go ends the walk', async ({ page, shot }) => {
  await arrive(page);
  const before = await own(page);
  const stick = await placeOf(page, 'grp_ball');
  await page.mouse.move(stick.x, stick.y);
  await page.mouse.down();
  await page.mouse.move(stick.x - 60, stick.y + 4, { steps: 4 });
  // Four cells count as a walk: from x 60 the wait ends at 56 or less.
  await page.waitForFunction(`emIns.firstPlayer.gridX <= ${before.x - 4}`);
  await shot('hud-walking');
  await page.mouse.up();
  // The first pause lets a step already begun come to its end; the second gives a walk that goes
  // on time to show as a changed cell.
  await page.waitForTimeout(800);
  const stopped = await own(page);
  await page.waitForTimeout(800);
  const later = await own(page);
  if (later.x !== stopped.x || later.y !== stopped.y) throw new Error('the character walks on');
});

browserTest('a skill key strikes the nearest enemy and cools down', async ({ page, zone, shot }) => {
  const standAt = async ({ x, y }: { x: number; y: number }) => {
    zone.goto(1001, x, y);
    await page.waitForFunction(`emIns.firstPlayer?.gridY === ${y} && Object.keys(emIns.getAllMonster()).length > 0`);
  };
  await arrive(page);
  await standAt(FIELD);
  // Monsters are known only once the field is loaded, hence two moves: first to the field, then
  // onto the cell of the first monster listed.
  await standAt(await cellOf(page, 'Object.values(emIns.getAllMonster())[0]'));
  const skill = Number(await page.evaluate('gd.player.mSkillHandDic[21].param'));
  // The button's name is a 1 before the skill's number: skill 203 has the button '1203', while its
  // cooldown is kept under 203.
  await tap(page, `1${skill}`);
  await page.waitForFunction(`gd.skill.skillCDs[${skill}] > 0`);
  await shot('hud-cooldown');
});

/** Runs in the page: the controls of the home screen whose middle something else covers, and what covers them. */
function covered(): string[] {
  // The function is sent to the page as source text, so it can use nothing from the module around
  // it; its types and helpers stand inside.
  interface Part {
    name: string;
    visible: boolean;
    touchEnabled: boolean;
    touchChildren?: boolean;
    width: number;
    height: number;
    parent: Part | null;
    children?: Part[];
    hears(type: string): boolean;
    localToGlobal(x: number, y: number): { x: number; y: number };
    hit(x: number, y: number): Part | null;
  }
  const { mStage, uim } = globalThis as unknown as { mStage: Part & { stageWidth: number; settle(): void }; uim: { getMain(): Part } };
  // Climbs the parents, and a part counts as within itself. A label hit inside its own button is
  // therefore no cover.
  const within = (part: Part | null, outer: Part): boolean => part !== null && (part === outer || within(part.parent, outer));
  const found: string[] = [];
  // A part without a name is described by its nearest named ancestor, such as 'a part of btn_x'.
  const nameOf = (part: Part | null): string => part?.name || (part ? `a part of ${nameOf(part.parent)}` : 'nothing');
  const look = (part: Part): void => {
    if (!part.visible) return;
    const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
    const isControl = part.touchEnabled && part.hears('tap') && part.width > 1 && part.height > 1 && x > 0 && x < mStage.stageWidth;
    // The ground of a strip or a panel lies below its own parts.
    const over = mStage.hit(x, y);
    // A hit of null is reported too, as 'below nothing', because null is within no part.
    if (isControl && !['bg', 'grp_b0'].includes(part.name) && !within(over, part)) found.push(`${nameOf(part)} below ${nameOf(over)}`);
    // Only an explicit false keeps the walk out of the children; a part that leaves touchChildren
    // undefined is entered.
    if (part.touchChildren !== false) for (const child of part.children ?? []) look(child);
  };
  mStage.settle();
  // Starts one level above the main screen, so that its siblings are looked at as well.
  look(uim.getMain().parent!);
  return found;
}

browserTest('prompts and offers cover nothing that can be pressed, on a desktop page and on a phone', async ({ page, zone, shot }) => {
  await arrive(page);
  await grow(page, zone, 60);
  zone.give('新手礼包');
  zone.clock(4 * 60 + 5); // the gold battlefield has begun, and says so
  await page.evaluate(`
    gd.player.checkShowFirstDialog(true);
    reminders.showAdvance(Object.values(cm.dailyActivityTime)[0]);
    gd.bag.emptyItemGridCount = 2;
    gd.bag.itemsChanged();
  `);
  for (const [name, width, height] of [
    ['desktop', 1136, 640],
    ['phone', 844, 390],
  ] as const) {
    await page.setViewportSize({ width, height });
    // The two names only label the picture and the error. The switch itself is the tap that ends
    // each round.
    for (const panel of ['keys', 'panel']) {
      await page.waitForTimeout(2500); // who stands in the way moves within a second, or a few on a busy machine
      let names = await page.evaluate(covered);
      // Up to five more looks, a second apart, forgive a cover that passes; only what the last
      // look still finds fails the test.
      for (let again = 0; names.length && again < 5; again++) {
        await page.waitForTimeout(1000);
        names = await page.evaluate(covered);
      }
      await shot(`hud-${name}-${panel}`);
      if (names.length) throw new Error(`${name}, ${panel}: ${names.join(', ')} can't be pressed`);
      await tap(page, 'btn_toggle');
    }
  }
});
