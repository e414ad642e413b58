import { afterEach, beforeEach, expect, test } from 'vitest';
import { type FrameMember, goLive } from '../../core/live';
import { title_type } from '../../core/title_type';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { tweenCount } from '../../engine/tween';
import { AnimationPlayer } from '../AnimationPlayer';
import { Action, AnimationType } from '../AnimationType';
import { UIPlayerAnimation } from './UIPlayerAnimation';
import { UISceneEffectAnimation } from './UISceneEffectAnimation';
import { UISkillAnimation } from './UISkillAnimation';

const { Body, Weapon, Hat, Wing } = AnimationType;
const SWORD = 7;
/** A caster strikes with a number and an effect. */
const blow = { selfid: 1, action: '1#1#0#1#99##3', x: 90, y: 0 };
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
    gd: { player: { career: 1, sex: 1, equipInfo: {}, showFashion: {} } } as never,
    cm: {
      global: {},
      item: { [SWORD]: { 17: 600 } },
      title: {
        1: title({ type: title_type.cloth, model: 501 }),
        2: title({ type: title_type.cloth, model: 502, weapons: 2, roles: 2 }),
        3: title({ type: title_type.chibang, model: 503 }),
      },
      modelInfo: {
        501: shown,
        502: shown,
        503: shown,
        600: shown,
        91018: shown,
        92011: shown,
        801: { 1: { intval: 100, modelSize: 80 }, 2: { intval: 100 }, 99: { intval: 100 } },
      },
      effect: {
        1: { model: 801, enteraction: '1#2' },
        2: { model: 801, enteraction: '1#99' },
        3: { model: 801 },
      },
      skillsShow: {
        10201: { ...blow, targetid: 5, targetnumber: 1 },
        10202: { ...blow, targetid: 5, targetnumber: 5 },
        10301: blow,
      },
      getMonsterConfig: () => ({ model: 801 }),
      damage: { 1: { performance: 0, endarr: [[0, -10, 90_000]] } },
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

test.each([
  ['one monster stands before the caster', 10201, [[160, 112]], Action.CAST],
  [
    'five stand around that place',
    10202,
    [
      [110, 82],
      [110, 142],
      [160, 112],
      [160, 52],
      [160, 172],
    ],
    Action.CAST,
  ],
  ['a charge never casts', 10301, [], Action.RUN],
])('a skill is demonstrated until the tooltip closes: %s', (_what, id, places, action) => {
  const demonstration = new UISkillAnimation(window);
  demonstration.init(id);
  for (let pass = 0; pass < 3; pass++) {
    const actors = players(window);
    const monsters = actors.filter(player => player.modelOf(AnimationType.Monster));
    expect(monsters.map(({ x, y }) => [x, y])).toEqual(places);
    expect(actors.find(player => player.modelOf(Body))!.action).toBe(action);
    clock.advance(2000, 40);
  }
  demonstration.dispose();
  expect([window.numChildren, moving.size, tweenCount()]).toEqual([0, 0, 0]);
});
