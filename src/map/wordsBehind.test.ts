import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { emIns, gd } from '../core/live';
import { boxOf } from '../engine/box';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import type { AnimalEntity } from '../scene/AnimalEntity';
import type { BloodMovie } from '../scene/info/BloodMovie';
import { EntityInfoType } from '../scene/info/EntityInfo';
import { layer, SceneLayer } from '../scene/layers';
import { homePlaces } from '../ui/homePlaces';
import { drop, id, monster, testWorld } from './testWorld';
import { WordsBehind } from './wordsBehind';

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld({
    item: { 5: [5, 0, 'sword'] },
    damage: { 0: { performance: 0, enlarge: 100, scaling: 100, startarr: [[0, 0, 100]], stoparr: [[0, 0, 900]] } },
  });
  for (const key of [1131, 1151]) gd.player.settingDic[key] = { key, state: true } as never;
});
afterEach(() => {
  vi.restoreAllMocks();
  world.end();
  clock.release();
});

it('hides the name of who stands behind a word of the screen, until one of them has moved', () => {
  world
    .enter(1, 20, 20)
    .updateView({ addMonsters: [monster(id(30), 22, 20), monster(id(31), 26, 20)], addDrops: [drop(id(32), 24, 22)] } as never);
  world.run(100);
  const words = (lid: number) => {
    const { _entityInfo: info } = emIns.getEntity(String(lid)) as never as {
      _entityInfo: { _txt: { alpha: number; children: DisplayObject[] } };
    };
    return info._txt;
  };
  const behind = boxOf(words(30).children[0]!);
  const front = vi.spyOn(homePlaces, 'front', 'get').mockReturnValue([behind]);
  world.run(1200);
  const covered = [30, 31].map(lid => words(lid).alpha);
  front.mockReturnValue([]);
  world.run(1200);
  expect([covered, words(30).alpha]).toEqual([[0, 1], 1]);
});

it('moves the own name below the feet while a button of the screen lies on its place, and back', () => {
  world.enter(1, 20, 20);
  const info = emIns.firstPlayer!._entityInfo!;
  info.setTexts(EntityInfoType.NICKNAME, '阿灯', true);
  world.run(100);
  const { words } = info;
  const name = info.getText(EntityInfoType.NICKNAME)!;
  const usual = boxOf(name);
  const feet = words.localToGlobal().y;
  const front = vi.spyOn(homePlaces, 'front', 'get').mockReturnValue([usual]);
  world.run(1200);
  const moved = [words.alpha, boxOf(name).y > feet];
  world.run(1200);
  const stays = boxOf(name).y > feet;
  front.mockReturnValue([]);
  world.run(1200);
  expect([moved, stays, boxOf(name)]).toEqual([[1, true], true, usual]);
});

it('shows of names that lie on each other that of the target, else of who stands in front', () => {
  world.enter(1, 20, 20).updateView({ addMonsters: [monster(id(30), 26, 20), monster(id(31), 26, 21), monster(id(32), 29, 20)] } as never);
  const shown = () => {
    world.run(200);
    return [30, 31, 32].map(lid => emIns.getEntity(String(lid))!._entityInfo!.words.alpha);
  };
  for (const lid of ['30', '31']) (emIns.getEntity(lid) as AnimalEntity).setPixelPosition(1300, lid === '30' ? 700 : 706);
  const before = shown();
  emIns.selectEntity('30');
  expect([before, shown()]).toEqual([
    [0, 1, 1],
    [1, 0, 1],
  ]);
});

it('hides a number that comes to lie behind a word of the screen', () => {
  world.enter(1, 20, 20).updateView({ addMonsters: [monster(id(30), 22, 20)] } as never);
  world.run(1200);
  const front = vi.spyOn(homePlaces, 'moments', 'get').mockReturnValue([]);
  (emIns.getEntity('30') as AnimalEntity).showBloodEffect(12, 0, 0);
  const [number] = layer(SceneLayer.hurtEffect).children as [BloodMovie];
  world.run(120);
  const before = number.visible;
  front.mockReturnValue([{ x: -5000, y: -5000, width: 10_000, height: 10_000 }]);
  world.run(120);
  expect([before, number.visible]).toEqual([true, false]);
});

it('hides the board of a house behind a word of the screen', () => {
  world.enter(1, 20, 20);
  const board = new Group().setPosition(300, 200);
  board.addChild(new Group()).setSize(60, 20);
  const words = new WordsBehind();
  const alphas = [330, 380].map(x => {
    vi.spyOn(homePlaces, 'front', 'get').mockReturnValue([{ x, y: 210, width: 40, height: 20 }]);
    clock.advance(1200);
    words.update(box => box, [board]);
    return board.alpha;
  });
  expect(alphas).toEqual([0, 1]);
});

it('hides the board of a house at once behind what shows for a moment, but leaves it beside short lines', () => {
  world.enter(1, 20, 20);
  const words = new WordsBehind();
  const alphaAt = ({ x, y }: { x: number; y: number }) => {
    const board = new Group().setPosition(x, y);
    board.addChild(new Group()).setSize(60, 20);
    words.update(box => box, [board]);
    return board.alpha;
  };
  const [column] = homePlaces.moments;
  const banner = new Group();
  banner.addChild(new Group());
  world.stage.addChild(banner);
  const place = homePlaces.pass(banner, { x: 700, y: 400, width: 200, height: 60 });
  const alphas = [alphaAt(place), alphaAt(column!)];
  banner.dispose();
  expect([...alphas, alphaAt(place)]).toEqual([0, 1, 1]);
});
