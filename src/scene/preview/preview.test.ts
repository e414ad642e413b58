import { afterEach, beforeEach, expect, test } from 'vitest';
import { type FrameMember, goLive } from '../../core/live';
import { title_type } from '../../core/title_type';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { AnimationPlayer } from '../AnimationPlayer';
import { AnimationType } from '../AnimationType';
import { UIPlayerAnimation } from './UIPlayerAnimation';
import { UISceneEffectAnimation } from './UISceneEffectAnimation';

const { Body, Weapon, Hat, Wing } = AnimationType;
const SWORD = 7;
const moving = new Set<FrameMember>();
let window: Group;
const frame = (now: number) => {
  for (const member of moving) member.update(now);
};

beforeEach(() => {
  clock.freeze();
  clock.onFrame(frame);
  window = new Group();
  const shown = { 97: {}, 99: {} };
  const title = (row: object) => ({ roles: 1, weapons: 1, ...row });
  goLive({
    game: { addUpdate: (one: FrameMember) => moving.add(one), removeUpdate: (one: FrameMember) => moving.delete(one) } as never,
    gd: { player: { career: 1, sex: 1 } } as never,
    cm: {
      item: { [SWORD]: { 17: 600 } },
      title: {
        1: title({ type: title_type.cloth, model: 501 }),
        2: title({ type: title_type.cloth, model: 502, weapons: 2, roles: 2 }),
        3: title({ type: title_type.chibang, model: 503 }),
      },
      modelInfo: {
        ...{ 501: shown, 502: shown, 503: shown, 600: shown, 91018: shown, 92011: shown },
        801: { 1: { intval: 100, modelSize: 80 }, 2: { intval: 100 }, 99: { intval: 100 } },
      },
      effect: {
        1: { model: 801, enteraction: '1#2' },
        2: { model: 801, enteraction: '1#99' },
      },
    } as never,
  });
});
afterEach(() => {
  window.dispose();
  moving.clear();
  clock.release();
});

const players = (group: Group): AnimationPlayer[] =>
  group.children.flatMap(child => (child instanceof AnimationPlayer ? [child] : child instanceof Group ? players(child) : []));
/** Layer and model of everything that a preview draws, from the bottom to the top. */
const drawn = () =>
  players(window).flatMap(player => Object.values(AnimationType).flatMap(layer => (player.modelOf(layer) ? [layer] : [])));

test.each([
  ['bare', 0, 0, [Body, Hat, Weapon]],
  ['clothes that show the gear, and wings', 1, 3, [Wing, Body, Hat, Weapon]],
  ['clothes that hide hat and weapon', 2, 0, [Body]],
])('a figure is composed from what it wears: %s', (_what, clothes, wing, layers) => {
  const doll = new UIPlayerAnimation(window);
  const wear = () => doll.init2(1, SWORD, 0, 0, 0, 0, clothes, 0, 1, 0, 0, wing);
  wear();
  wear(); // composing anew leaves nothing of the old figure
  expect(drawn()).toEqual(layers);
  doll.dispose();
  expect([window.numChildren, moving.size]).toEqual([0, 0]);
});

test('an effect enters step by step, calls back and is gone; one that ends with the showcase goes on', () => {
  const ended: string[] = [];
  const show = (id: number) => {
    const effect = new UISceneEffectAnimation();
    effect.init(window, id, 100, -1, -1, 1, () => ended.push(`effect ${id}`));
    return effect;
  };
  const [passing, lasting] = [show(1), show(2)];
  expect(passing.animal!.scale).toBe(0.8);
  const frames = 8 * 100;
  clock.advance(frames + 50);
  expect([passing.animal!.action, lasting.animal!.action]).toEqual([2, 99]);
  clock.advance(10 * frames);
  expect(ended).toEqual(['effect 1']);
  expect([passing.animal, window.numChildren, moving.size]).toEqual([null, 1, 1]);
  lasting.die();
  expect([window.numChildren, moving.size]).toEqual([0, 0]);
});
