/*
 * Checks the display helpers through what can be observed from outside: disposal order, call
 * counts, child positions. Tests that depend on time freeze `clock` and advance it by hand, and
 * `arrive` lets pending promises finish before anything is asserted.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { FACINGS } from '../data/MapGrid';
import { clock } from '../engine/clock';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { createAttrBgi, createTxtIcon } from './common/labelMarks';
import { EntityDisposeUtil } from './EntityDisposeUtil';
import { DirectionUtil } from './geometry';
import { IDProvider } from './IDProvider';
import { NameMovieClip, NameMovieClipResManager, playOnce, useClipPainter } from './NameMovieClip';
import { Timer } from './Timer';

// The clock and the painter are shared by the whole module, so a test that leaves them set would
// change the next one.
afterEach(() => {
  clock.release();
  useClipPainter(() => null);
});

/** Lets files that are asked for arrive. */
const arrive = async () => {
  // Each turn lets one more step of a promise chain run; a single turn would not be enough for a
  // longer chain.
  for (let i = 0; i < 5; i++) await Promise.resolve();
};

test('entities are disposed in portions, the latest first, each once', () => {
  const queue = new EntityDisposeUtil();
  const gone: number[] = [];
  const drops = Array.from({ length: 151 }, (_, i) => ({ dispose: () => void gone.push(i) }));
  // Everything is queued twice to show that a repeated entry is not disposed again.
  for (const drop of [...drops, ...drops]) queue.addTask(drop);
  const sizes = [1, 2, 3, 4].map(() => {
    const before = gone.length;
    queue.update();
    return gone.length - before;
  });
  // The portions shrink with the queue and add up to 80, which leaves 71 for `disposeAll`.
  expect(sizes).toEqual([30, 20, 20, 10]);
  expect(gone[0]).toBe(150);
  queue.disposeAll();
  expect(new Set(gone).size).toBe(151);
  expect(gone).toHaveLength(151);
});

test('facings', () => {
  // Directions are steps of 45 degrees, with 2 at angle 0 and 0 at 90. Both 44 and 46 round to 1,
  // and 359 wraps round to 2.
  expect([0, 90, 180, -90, 44, 46, 359].map(DirectionUtil.getDirByAngle)).toEqual([2, 0, 6, 4, 1, 1, 2]);
  expect(FACINGS.map(([x, y]) => DirectionUtil.getForwardByGridXY(5, 5, 5 + x, 5 + y))).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
});

test('an animation that was held up is told how far it is behind', () => {
  const timer = new Timer(100);
  // The first beat only sets the start. At 5450, 350 have passed since 5100, which gives 3 and
  // carries 50 over, so 5500 already completes the next one.
  expect([5000, 5090, 5100, 5450, 5500].map(now => timer.heartbeat(now))).toEqual([0, 0, 1, 3, 1]);
});

test('ids of the client are never those of the server', () => {
  const ids = [IDProvider.getEntityInsID(), IDProvider.getEntityInsID()].map(String);
  expect(new Set(ids).size).toBe(2);
  expect(ids.every(id => id.startsWith('-'))).toBe(true);
});

test('clips of one name share a sheet; it is freed when nobody has shown it for a while', async () => {
  clock.freeze();
  const asked = vi.fn(() => ({ key: 'glow', frames: 2, fps: 10, w: 8, h: 8, footX: 0, footY: 0, paint() {} }));
  useClipPainter(asked);
  const manager = new NameMovieClipResManager();
  const clips = [1, 2, 3].map(() => new NameMovieClip());
  // All three ask before the sheet has arrived, so this also covers sharing a request that is
  // still pending.
  for (const clip of clips) manager.getMcByRes('glow', clip);
  await arrive();
  expect(asked).toHaveBeenCalledOnce();
  expect(new Set(clips.map(clip => clip.data)).size).toBe(1);
  // A minute passes while the clips still hold the sheet, so it must survive `updateTime`.
  clock.advance(60_000, 1000);
  manager.updateTime();
  manager.getMcByRes('glow', clips[0]!);
  expect(asked).toHaveBeenCalledOnce();
  // With the last holder gone, 30 seconds are enough for the next request to ask the painter
  // again.
  for (const clip of clips) clip.dispose();
  clock.advance(30_000, 1000);
  manager.getMcByRes('glow', new NameMovieClip());
  await arrive();
  expect(asked).toHaveBeenCalledTimes(2);
});

test('an animation that nobody has ends at once, and is looked for again', async () => {
  clock.freeze();
  // Silences the expected warnings and counts them.
  const log = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const stage = new Group();
  const done = vi.fn();
  playOnce('nothing', stage, 0, 0, 1, done);
  await arrive();
  clock.advance(100);
  // The callback must come even without an animation, or whoever waits for the end would hang.
  expect(done).toHaveBeenCalledOnce();
  expect(stage.numChildren).toBe(0);
  playOnce('nothing', stage, 0, 0);
  await arrive();
  // Two warnings for two plays: the failed lookup isn't remembered.
  expect(log).toHaveBeenCalledTimes(2);
  log.mockRestore();
});

test('each line of a label gets its strip, and a new text gets new ones', () => {
  const parent = new Group();
  const label = parent.addChild(new Label({ text: '一\n二\n三', size: 20, pitch: 30 }));
  label.setPosition(4, 100).setSize(200, 90);
  createAttrBgi(label, 'strip', false, true, 'mark', 0, [1, 0, 0]);
  const strips = () => parent.children.filter(child => child instanceof Image && child.source === 'strip');
  // Lines are 30 apart from y 100, and each strip starts 5 above its line.
  expect(strips().map(strip => strip.y)).toEqual([95, 125, 155]);
  // The label, three strips and one mark.
  expect(parent.numChildren).toBe(5);
  label.text = '一';
  createAttrBgi(label, 'strip');
  // The old strips and the mark are gone, leaving the label and a single strip.
  expect([strips().length, parent.numChildren]).toEqual([1, 2]);
  createTxtIcon(label, 'dot');
  // The icon takes the strip's place instead of joining it: two children remain, the label at 4
  // and the icon 20 to its left.
  expect(parent.children.map(child => child.x)).toEqual([4, -16]);
});
