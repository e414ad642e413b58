import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tidy } from '../../config/cells';
import { emIns, gd, sceneManager } from '../../core/live';
import { apart, type Box } from '../../engine/box';
import { clock } from '../../engine/clock';
import { paintQueue } from '../../engine/pictures';
import { id, monster, testWorld } from '../../map/testWorld';
import type { AnimalEntity } from '../AnimalEntity';
import { layer, SceneLayer } from '../layers';
import { BloodMovie } from './BloodMovie';
import { EntityInfoType } from './EntityInfo';
import { LifeBar } from './LifeBar';

const FOE = id(30);
const plain = { number: 0, startarr: [[0, 0, 100]], stoparr: [[0, -40, 100]], endarr: [[0, -80, 100]] };
const DAMAGE = {
  0: { performance: 0, ...plain },
  1: { performance: 1, title: 5, offsetY: -90 },
  3: { performance: 0, hierarchy: 1, ...plain },
  6: { performance: 6, number: 4 },
  7: { performance: 6, title: 1, width: 50 },
  242: { performance: 6 },
};

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({ damage: tidy(DAMAGE, 'damage') });
  for (const key of [1131, 1151, 1195]) gd.player.settingDic[key] = { key, state: true } as never;
  world.enter(1, 20, 20).updateView({ addMonsters: [monster(FOE, 22, 20)] } as never);
  world.run(20);
});
afterEach(() => {
  world.end();
  clock.release();
  vi.restoreAllMocks();
});

const foe = () => emIns.getEntity(FOE.toString()) as AnimalEntity;
const numbers = () => layer(SceneLayer.hurtEffect).children as BloodMovie[];

it.each([
  ['half a life', 50, 100, 0, { life: 0.5, shield: 0 }],
  ['a shield as long as the life', 50, 100, 50, { life: 1 / 3, shield: 2 / 3 }],
  ['no maximum', 0, 0, 0, { life: 0, shield: 0 }],
  ['less than nothing', -5, 100, 0, { life: 0, shield: 0 }],
])('a life bar shows %s', (_, life, maximum, shield, parts) => {
  const bar = new LifeBar('red_blood', 48, 5);
  bar.show(life, maximum, shield);
  expect(bar.parts).toEqual(parts);
});

it('stacks what is shown from the bar upwards, and closes the gap of what is hidden', () => {
  const info = foe()._entityInfo!;
  const places = () => {
    world.run(20);
    return [EntityInfoType.MONSTERNAME, EntityInfoType.UNIONNAME].map(kind => info.getText(kind)!.y);
  };
  info.setTexts(EntityInfoType.UNIONNAME, 'guild', true);
  const [name, guild] = places();
  expect(guild).toBeLessThan(name!);
  info.hideText(EntityInfoType.MONSTERNAME);
  expect(places()[1]).toBe(name);
});

it('lets a gain rise by a hundred pixels, rest and fade, wherever its figure goes', () => {
  const { x, y } = foe();
  const top = foe()._entityInfo!._nameY;
  foe().showBloodEffect(12, 0, 6);
  const [number] = numbers();
  expect([number!.x, number!.y]).toEqual([x, y - top - 20]);
  foe().setPixelPosition(0, 0);
  world.run(260);
  expect([number!.x, number!.y, number!.alpha]).toEqual([x, y - top - 120, 1]);
  world.run(900);
  expect(numbers()).toEqual([]);
});

it('draws the digits as large as their row says behind a word of the usual size, whatever their flight does', () => {
  foe().showBloodEffect(12, 0, 7);
  paintQueue(1000);
  world.run(100);
  const [number] = numbers();
  world.run(2000);
  expect([number!.scale, ...number!.children.map(({ scale }) => scale)]).toEqual([1, 1, 0.5, 0.5]);
});

it('keeps important numbers above all others, also after words that stay over a figure', () => {
  for (const kind of [1, 0, 3, 1, 0, 3, 0]) foe().showBloodEffect(7, 0, kind);
  expect(numbers().map(({ hierarchy }) => hierarchy)).toEqual([0, 0, 0, 1, 1]);
  world.run(2000);
  foe().showBloodEffect(7, 0, 0);
  expect(numbers()).toHaveLength(1);
});

it('lets numbers that come at once rest apart from each other and off the words of the screen', () => {
  const { x, y, _entityInfo } = foe();
  const words = { x: x - 20, y: y - _entityInfo!._nameY - 70, width: 200, height: 60 };
  vi.spyOn(sceneManager, 'covered', 'get').mockReturnValue([words]);
  for (let i = 0; i < 6; i++) foe().showBloodEffect(18 + i, 0, 0);
  paintQueue(1000);
  world.run(140);
  const boxes = numbers().map(number => ({ x: number.x - 16, y: number.y - 13, width: 32, height: 26 }));
  const meet = [words, ...boxes].flatMap((one, i, all) => all.slice(i + 1).filter(other => !apart(one, other)));
  expect([boxes.length, meet]).toEqual([6, []]);
});

it('shows each number whole in the thickest fight: the oldest make room, and names are covered only then', () => {
  const { x, y, _entityInfo } = foe();
  const name = { x: x - 40, y: y - _entityInfo!._nameY - 60, width: 80, height: 40 };
  vi.spyOn(sceneManager, 'names', 'get').mockReturnValue([name]);
  const rests = () => numbers().flatMap(({ rest, visible }) => (visible && rest) || []);
  const meet = (boxes: readonly Box[]) => boxes.flatMap((one, i) => boxes.slice(i + 1).filter(other => !apart(one, other)));
  for (let i = 0; i < 5; i++) foe().showBloodEffect(18 + i, 0, 0);
  const few = meet([name, ...rests()]);
  for (let i = 0; i < 60; i++) foe().showBloodEffect(100 + i, 0, 0);
  expect([few, meet(rests()), numbers().at(-1)!.visible]).toEqual([[], [], true]);
});

it('shows no number that the player, the row or the kind keeps back', () => {
  const show = vi.spyOn(BloodMovie.prototype, 'show');
  foe().showBloodEffect(5, 0, 242);
  foe().showBloodEffect(5, 0, 99);
  gd.player.settingDic[1151]!.state = false;
  foe().showBloodEffect(5, 0, 0);
  expect(show.mock.calls).toEqual([[242, 0]]);
});
