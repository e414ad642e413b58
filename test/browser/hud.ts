import type { Page } from 'playwright-core';
import { arrive } from '../enter';
import { browserTest } from '../runner';
import { placeOf, tap } from '../stage';

/** A field with hares, south of the town. */
const FIELD = { x: 60, y: 86 };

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
  await page.waitForFunction(`emIns.firstPlayer.gridX <= ${before.x - 4}`);
  await shot('hud-walking');
  await page.mouse.up();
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
  await standAt(await cellOf(page, 'Object.values(emIns.getAllMonster())[0]'));
  const skill = Number(await page.evaluate('gd.player.mSkillHandDic[21].param'));
  await tap(page, `1${skill}`);
  await page.waitForFunction(`gd.skill.skillCDs[${skill}] > 0`);
  await shot('hud-cooldown');
});
