import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '../../config/item';
import { gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { Html } from '../../util/Html';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { testWindows } from '../testWindows';
import { BagEquipRender } from './BagEquipRender';
import { CostComponent } from './CostComponent';
import { UseConsumption } from './UseConsumption';
import { UseConsumptionOb } from './UseConsumptionOb';

const [GOLD, STONE, FEATHER] = [2, 20, 21];
const item = {
  [GOLD]: { [Item.bigType]: 1, [Item.name]: '元宝' },
  [STONE]: { [Item.bigType]: 3, [Item.name]: '强化石' },
  [FEATHER]: { [Item.bigType]: 3, [Item.name]: '灵羽' },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ item });
  Object.assign(gd.bag, { getCount: (id: number) => ({ [GOLD]: 500, [STONE]: 3 })[id] ?? 0 });
});
afterEach(() => world.close());

/** Every text below a group, with the colours of its pieces. */
const texts = (group: Group): [string, unknown[]][] =>
  group.children.flatMap((child): [string, unknown[]][] => {
    if (child instanceof Group) return texts(child);
    const pieces = child instanceof Label ? child.lines.flatMap(line => line.pieces) : [];
    return pieces.length
      ? [[pieces.map(piece => piece.text).join(''), child instanceof Label ? child.runs.map(run => run.color) : []]]
      : [];
  });

const enough = Html.New161;
const short = Html.New165;

test.each([
  ['what the player has and needs', `${STONE}#2`, {}, [['消耗：'], ['3/2', enough]]],
  ['red what is short', `${STONE}#5`, {}, [['消耗：'], ['3/5', short]]],
  ['of a currency only what is needed', `${GOLD}#120`, {}, [['消耗：'], ['120', enough]]],
  ['of a currency both where it is asked to', `${GOLD}#120`, { needShowAll: true }, [['消耗：'], ['500/120', enough]]],
  ['a batch', `${STONE}#2`, { beishu: 4 }, [['消耗：'], ['3/8', short]]],
  ['several costs in one line', `${STONE}#1&${FEATHER}#1`, { row: false }, [['消耗：'], ['3/1', enough], ['0/1', short]]],
])('the cost line shows %s', (_, cost, options, expected) => {
  const line = world.stage.addChild(new UseConsumption());
  line.data = Object.assign(new UseConsumptionOb(cost), options);
  expect(texts(line).map(([text, [first]]) => (text === '消耗：' ? [text] : [text, first]))).toEqual(expected);
});

test('a cost line leaves its entries under the finger until an amount changes', () => {
  const line = world.stage.addChild(new UseConsumption());
  const tell = () => {
    line.data = new UseConsumptionOb(`${STONE}#2`, null, null, true);
    return line.children[0];
  };
  const first = tell();
  const again = tell();
  Object.assign(gd.bag, { getCount: () => 9 });
  expect([again === first, first?.disposed, tell() === first]).toEqual([true, false, false]);
});

test('a cost line follows the bag as long as it stands on the stage', () => {
  const watchers = gd.bag.observerCount;
  const line = world.stage.addChild(new UseConsumption());
  line.data = new UseConsumptionOb(`${STONE}#5`);
  Object.assign(gd.bag, { getCount: () => 9 });
  letTell(gd.bag, 'items', true);
  expect(texts(line).map(([text]) => text)).toEqual(['消耗：', '9/5']);
  line.dispose();
  expect(gd.bag.observerCount).toBe(watchers);
});

test.each([
  ['an owned cost', `${STONE}#2`, true, []],
  ['two costs of which one is short', `${STONE}#2&${FEATHER}#1`, false, [['err', '灵羽不足']]],
  ['no cost', '', true, []],
  ['a hidden cost', '空', true, []],
])('a cost group answers whether the player has %s', (_, cost, has, told) => {
  const group = world.stage.addChild(new Group());
  const line = new CostComponent(group);
  expect([line.setCost(cost), line.satisfied(true), world.notices]).toEqual([has, has, told]);
  expect(group.numChildren > 0).toBe(cost !== '空');
});

test.each([
  ['of the operator is light that begins outside of the cell', true, [-19, -26, 'add']],
  ['that is drawn lies round the middle and brings its own light', false, [30, 30, 'normal']],
])('a moving frame %s', (_, isFile, place) => {
  const files = NameMovieClipResManager.Instance;
  vi.spyOn(files, 'hasFile').mockReturnValue(isFile);
  vi.spyOn(files, 'getMcByRes').mockReturnValue();
  const cell = world.stage.addChild(new BagEquipRender());
  cell.addEff(213);
  const frame = cell.mainGroup.children.find(one => one instanceof NameMovieClip)!;
  const { x, y } = frame.localToGlobal(0, 0);
  expect([Math.round(x), Math.round(y), frame.view.blendMode]).toEqual(place);
  vi.restoreAllMocks();
});
