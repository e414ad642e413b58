import { afterEach, beforeEach, expect, it } from 'vitest';
import { Capability } from '../../core/Capability';
import { emIns } from '../../core/live';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { id, role, testWorld } from '../../map/testWorld';
import { CacheManager } from '../cache/CacheManager';
import { SceneLayer } from '../layers';
import { SceneEffectManager } from './SceneEffectManager';

const FLASH = 1;
const effects = SceneEffectManager.Instance;
const view = { x: 0, y: 0, width: 1000, height: 600 };

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({ effect: { [FLASH]: { model: 80001 } } });
  world.enter(1, 10, 10).updateView({ addPlayers: [role(id(20), 11, 10)] } as never);
  world.run(20);
  effects.setRect(view);
});
afterEach(() => {
  world.end();
  clock.release();
});

const onLayer = (x: number, y: number, options = {}) => effects.addEffect(FLASH, x, y, SceneLayer.effectAbove, options) !== undefined;

it.each([
  ['once, inside', 990, 300, { loop: 1 }, true],
  ['once, ten pixels outside', 1010, 300, { loop: 1 }, false],
  ['for ever, outside', 1010, 300, {}, true],
])('plays an effect %s of the view: %s', (_, x, y, options, made) => {
  expect(onLayer(x, y, options)).toBe(made);
});

it('forgets a flash that was left behind, but keeps what plays for ever', () => {
  const before = effects.count;
  onLayer(100, 100, { loop: 1 });
  onLayer(100, 100);
  effects.setRect({ ...view, x: 2000 });
  expect(effects.count).toBe(before + 1);
});

it('shows an effect in a window once, wherever the camera is', () => {
  const group = new Group();
  effects.addEffect2(FLASH, group, 20, 20);
  const shown = [group.children.length];
  effects.setRect({ ...view, x: 2000 });
  expect([...shown, group.children.length]).toEqual([1, 1]);
});

it('leaves out what nobody waits for while memory is short or a window covers the scene', () => {
  const { skinCache } = CacheManager.Instance;
  const weight = skinCache.add('heavy', { destroy() {} } as never, 600 * 1024 ** 2);
  expect([onLayer(5, 5, { force: false }), onLayer(5, 5)]).toEqual([false, true]);
  skinCache.remove(weight);
  expect(onLayer(5, 5, { force: false })).toBe(true);
  Capability.onBack = 1;
  expect(onLayer(5, 5, { force: false })).toBe(false);
  Capability.onBack = 0;
});

it('keeps an aura for somebody who is hidden, but wastes no flash on him, and ends each effect once', () => {
  const other = emIns.getEntity('20')!;
  other.hideDisplay(true);
  const before = effects.count;
  const aura = effects.addEntityEffect(other, FLASH, 0, 0)!;
  expect([aura !== undefined, effects.addEntityEffect(other, FLASH, 0, 0, { loop: 1 })]).toEqual([true, undefined]);
  aura.die();
  aura.die();
  expect([effects.count, other._effects.size]).toEqual([before, 0]);
  other.hideDisplay(false);
  effects.addEntityEffect(other, FLASH, 0, 0, { loop: 1 });
  other.hideDisplay(true);
  expect([effects.count, other._effects.size]).toEqual([before, 0]);
});

it('shows a footprint where it was left, though its files begin far to the lower right', () => {
  const print = effects.addEffect(FLASH, 500, 580, SceneLayer.effectBelow, { loop: 1, footEff: true, dx: 215, dy: 185 })!;
  const shown = () => (print as never as { animation: object | null }).animation !== null;
  expect([print.x, print.y, shown()]).toEqual([715, 765, true]);
  effects.setRect({ ...view, y: 590 });
  expect(shown()).toBe(false);
});
