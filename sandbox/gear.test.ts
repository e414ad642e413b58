import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { giftBag } from '../src/bag/doors';
import { rowsOf } from '../src/config/cm';
import { Item } from '../src/config/item';
import { bagWindow } from '../src/core/doors';
import { cm, gd, uim } from '../src/core/live';
import { clock } from '../src/engine/clock';
import type { DisplayObject, Point } from '../src/engine/DisplayObject';
import type { Group } from '../src/engine/Group';
import type { List } from '../src/engine/List';
import type { Stage } from '../src/engine/Stage';
import { BagModel } from '../src/net/modules/BagModel';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { Logic } from '../src/util/Logic';
import { hideAllPopup } from '../src/util/logic/links';
import { all, joinGame, open as openWindow, pass, press } from './joined';
import type { Player } from './zone/Player';
import type { Zone } from './zone/Zone';

/** What a player does on a desktop with his things, over the line to the zone. */

const LEVEL = 60;
const POTION = '金创药';
const USES = 10004;

let stage: Stage;
let zone: Zone;
let sent: number[];
const player = (): Player => zone.online[0]!;

beforeAll(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  ({ zone, stage, sent } = joinGame());
  zone.level(LEVEL);
  pass(40, stage);
  hideAllPopup();
  pass(4, stage);
});
afterEach(() => {
  AlertDlgManager.ins.destroy();
  hideAllPopup();
  pass(4, stage);
});
afterAll(() => clock.release());

const middle = (part: DisplayObject): Point => part.localToGlobal(part.width / 2, part.height / 2);
/** Pulls something from one place to another with the mouse. */
function pull(from: Point, to: () => Point): void {
  const { touches } = stage;
  touches.begin(1, from.x, from.y);
  for (const far of [4, 20, 40]) touches.move(1, from.x - far, from.y);
  pass(4, stage);
  const { x, y } = to();
  touches.move(1, x, y);
  touches.end(1, x, y);
  pass(10, stage);
}
function key(name: string, repeat = false): void {
  stage.emit('keyDown', { key: name, keyCode: name.toUpperCase().charCodeAt(0), repeat, preventDefault() {} } as never);
  pass(10, stage);
}
const part = <Part>(name: string): Part =>
  uim.open.map(window => (window as unknown as Record<string, Part | undefined>)[name]).find(one => one !== undefined)!;
const held = (id: number): number => player().character.bag.reduce((sum, one) => sum + (one.itemId === id ? one.count : 0), 0);

it('lets a potion lie on Q, drinks one by Q however long it is held, and takes the rest back into the bag', () => {
  const potion = zone.content.id('item', POTION);
  const before = held(potion);
  const bag = openWindow(stage, bagWindow.type) as unknown as { list_items: List };
  const inBag = () => bag.list_items.cells.find(({ data }) => data?.itemId === potion)!;
  const places = part<List>('list_handItems');
  const shown = () => places.cells.map(cell => (cell as unknown as Group).children[0]!.visible);
  const seen = [shown()];
  pull(middle(inBag()), () => {
    seen.push(shown());
    return middle(places.cells[0]!);
  });
  seen.push(shown());
  const [off, on] = [false, true].map(one => Array.from({ length: 5 }, () => one));
  expect(seen).toEqual([off, on, [true, false, false, false, false]]);
  const uses = sent.filter(id => id === USES).length;
  key('q');
  key('q', true);
  expect([held(potion), sent.filter(id => id === USES).length - uses]).toEqual([before - 1, 1]);
  pull(middle(places.cells[0]!), () => middle(bag.list_items.cells[20]!));
  expect([Object.keys(gd.bag.handItems), inBag().itemIndex, held(potion)]).toEqual([[], 20, before - 1]);
});

it('offers all that a box holds when it is opened from the quick bar', () => {
  const box = zone.content.id('item', '四方匣');
  zone.give(box);
  pass(4, stage);
  const { lid } = gd.bag.itemList.find(({ itemId }) => itemId === box)!;
  BagModel.ins().send33(lid, gd.bag.handItemGridStartIndex);
  pass(4, stage);
  key('q');
  expect(all('赤晶', giftBag.window)).not.toEqual([]);
});

it('throws away what is let go over the map, after a question', () => {
  const sword = rowsOf(cm.item).find(row => row[Item.slot] === 1 && row[Item.career] === 2)![Item.id]!;
  zone.give(sword);
  pass(10, stage);
  const bag = openWindow(stage, bagWindow.type) as unknown as { list_items: List };
  const cell = () => bag.list_items.cells.find(({ data }) => data?.itemId === sword)!;
  pull(middle(cell()), () => ({ x: 300, y: 330 }));
  const asked = [held(sword), all('丢弃').length > 0];
  press(stage, '丢弃');
  pass(10, stage);
  expect([asked, held(sword)]).toEqual([[1, true], 0]);
});

it('moves a skill from key 1 to key 5, and off the keys', () => {
  const box = (at: number) => part<{ children: DisplayObject[] }>('skillbox').children[at]!;
  const laid = () => gd.player.handyKeys.slice(0, 8).map(({ param }) => param);
  const [first, , , , fifth] = laid();
  pull(middle(box(0)), () => middle(box(4)));
  const moved = laid();
  pull(middle(box(4)), () => ({ x: 300, y: 330 }));
  expect([first! > 0, [moved[0], moved[4]], laid()[4]]).toEqual([true, [fifth, first], 0]);
});

it('walks to who keeps the warehouse and to who buys old gear, and changes the career in its window', () => {
  for (const [way, window] of [
    [10802, 542],
    [10801, 671],
  ] as const) {
    Logic.deliverToFindNpc(way);
    for (let second = 0; second < 20 && !uim.getUI(window); second++) pass(20, stage);
    expect(uim.getUI(window)).toBeTruthy();
    hideAllPopup();
    pass(4, stage);
  }
  openWindow(stage, 635);
  press(stage, `转职${Logic.getCareerName(3)}`);
  pass(10, stage);
  expect([gd.player.career, player().character.career, all(`转职${Logic.getCareerName(1)}`).length > 0]).toEqual([3, 3, true]);
  // Auto-fight knows the new skills at once.
  expect(cm.skill[gd.arpgInst.skillSort[0]![0]!]!.cls).toBe(3);
});
