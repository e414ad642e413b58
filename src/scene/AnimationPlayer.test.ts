import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { goLive } from '../core/live';
import { clock } from '../engine/clock';
import { AnimationPlayer } from './AnimationPlayer';
import { Action, AnimationType } from './AnimationType';

const { IDLE, RUN, ATTACK, CAST, SHOW } = Action;
/** Eight frames of 100 milliseconds. */
const ROUND = 800;

let player: AnimationPlayer;
beforeEach(() => {
  clock.freeze(0);
  goLive({ cm: { modelInfo: { 5: Object.fromEntries([IDLE, RUN, ATTACK, SHOW].map(action => [action, { intval: 100 }])) } } as never });
  player = new AnimationPlayer();
  player.setModel(AnimationType.Body, 5);
  player.render(0);
});
afterEach(() => {
  player.dispose();
  clock.release();
});

/** Lets time pass; every frame is drawn. */
const run = (ms: number) => {
  for (let left = ms; left > 0; left -= 50) {
    clock.advance(50);
    player.render(clock.now);
  }
};
const state = () => [player.action, player.facing];

it('keeps its side where none is given, and looks up at first', () => {
  player.setAction(RUN);
  expect(state()).toEqual([RUN, 0]);
  player.setAction(IDLE, 3);
  player.setAction(ATTACK);
  expect(state()).toEqual([ATTACK, 3]);
});

it('rests on what flies instead of walking', () => {
  player.setModel(AnimationType.FlyFashion, 5);
  player.setAction(RUN, 2);
  expect(state()).toEqual([IDLE, 2]);
});

it.each([
  ['the showcase', undefined, [SHOW, 2]],
  ['what was asked for', [CAST, 6] as const, [CAST, 6]],
])('goes on with %s after an action that plays once', (_, next, expected) => {
  player.setAction(RUN, 2, true, true, next);
  run(ROUND - 50);
  expect(state()).toEqual([RUN, 2]);
  run(100);
  expect(state()).toEqual(expected);
});

it('ends once after as many rounds as it should play; the same action again begins anew only when it is forced', () => {
  player.playMaxCount = 1;
  player.endHandler = vi.fn();
  player.setAction(IDLE, 0, true);
  run(ROUND / 2);
  player.setAction(IDLE, 0);
  run(ROUND / 2);
  expect(player.endHandler).toHaveBeenCalledTimes(1);
  run(ROUND);
  expect(player.endHandler).toHaveBeenCalledTimes(1);
  player.setAction(IDLE, 0, true);
  run(ROUND / 2);
  player.setAction(IDLE, 0, true);
  run(ROUND / 2);
  expect(player.endHandler).toHaveBeenCalledTimes(1);
});

it('shows the first frame of an action that begins while a picture is worked out', () => {
  run(350);
  const frame = clock.now;
  clock.advance(5);
  player.setAction(RUN, 2);
  player.render(frame);
  expect((player as never as { frame: number }).frame).toBe(0);
});

it('plays a delayed blow from its first frame', () => {
  const blow = new AnimationPlayer();
  blow.playMaxCount = 1;
  blow.endHandler = vi.fn();
  blow.setModel(AnimationType.Body, 5);
  const drawAt = (ms: number) => {
    clock.advance(ms);
    blow.render(clock.now);
    return vi.mocked(blow.endHandler!).mock.calls.length;
  };
  expect([drawAt(2 * ROUND), drawAt(ROUND - 50), drawAt(100)]).toEqual([0, 0, 1]);
  blow.dispose();
});

it('has the colour of its body again as soon as the mouse has left it', () => {
  const body = player.movieOf(AnimationType.Body)!;
  player.setBodyFilter('stone');
  player.setMouseFilter('light');
  expect(body.filter).toBe('light');
  player.setMouseFilter(null);
  expect(body.filter).toBe('stone');
});
