import { afterEach, beforeEach, expect, test } from 'vitest';
import { Capability } from '../core/Capability';
import { GameEvent, GameEventCenter, type IEventListener } from '../core/GameEventCenter';
import { goLive } from '../core/live';
import { Rect } from '../engine/Shape';
import { DoubleTap } from './DoubleTap';
import { type DragEventData, DragManager } from './DragManager';
import { PopUpBase } from './PopUpBase';
import { testWindows } from './testWindows';

const drags = DragManager.instance;
const skill = { type: 1, id: 9 } as const;
const EVENTS = [GameEvent.DRAG_START, GameEvent.DRAG_END];

let world: ReturnType<typeof testWindows>;
let told: unknown[];
let taps: number;
const listener: IEventListener = {
  centerEventHandler: (event, data) => {
    const { targetData, from, stopP } = data as DragEventData;
    told.push([event === GameEvent.DRAG_START ? 'start' : 'end', targetData.id, from, stopP]);
  },
};

beforeEach(() => {
  world = testWindows();
  goLive({ tips: { closeTip() {} } as never });
  [told, taps] = [[], 0];
  for (const event of EVENTS) GameEventCenter.addListener(event, listener);
  const cell = world.stage.addChild(new Rect(60, 60));
  cell.on('begin', () => drags.on(cell, skill, 3, null));
  cell.on('tap', () => taps++);
});
afterEach(() => {
  drags.stopEvent();
  for (const event of EVENTS) GameEventCenter.removeListener(event, listener);
  world.close();
});

/** One finger or the mouse: pressed at the first point, led through the others, lifted at the last. */
const drag = (...[first, ...others]: [number, number][]) => {
  const { touches } = world.stage;
  touches.begin(1, ...first!);
  for (const point of others) touches.move(1, ...point);
  touches.end(1, ...(others.at(-1) ?? first!));
};

const end = (x: number, y: number) => ['end', 9, 3, { x, y }];
const begun = ['start', 9, 3, null];

test.each([
  [
    'a finger carries the thing to where it is lifted',
    true,
    [
      [
        [30, 30],
        [80, 30],
        [400, 200],
      ],
    ],
    [begun, end(400, 200)],
    0,
  ],
  [
    'a finger that hardly moves taps',
    true,
    [
      [
        [30, 30],
        [33, 30],
      ],
    ],
    [],
    1,
  ],
  ['a click picks up, the next one drops', false, [[[30, 30]], [[500, 100]]], [begun, end(500, 100)], 1],
] as const)('%s', (_, phone, moves, events, tapped) => {
  Capability.mobileUI = phone;
  for (const points of moves) drag(...(points as unknown as [number, number][]));
  expect([told, taps, drags._touchStatus, drags.target]).toEqual([events, tapped, false, null]);
});

/** Clicks on the thing, and elsewhere. */
const [IT, ELSEWHERE] = [[30, 30] as [number, number], [500, 100] as [number, number]];

test.each([
  ['hangs on the mouse once no second click has come', [IT], true, 0],
  ['stays where it is when the next click goes elsewhere', [IT, ELSEWHERE], false, 0],
  ['is used by a second click, and nothing hangs on the mouse', [IT, IT], false, 1],
])('a thing that was clicked on a desktop %s', (_, clicks, hangs, used) => {
  Capability.mobileUI = false;
  const cell = world.stage.addChild(new Rect(60, 60));
  const double = new DoubleTap();
  cell.on('tap', () => {
    drags.on(cell, skill, 3, null);
    double.tap(
      'it',
      () => taps++,
      () => {},
    );
  });
  for (const click of clicks) drag(click);
  world.pass(500);
  expect([drags._touchStatus, taps]).toEqual([hangs, used]);
});

test('a thing that was clicked on a desktop stays where it is while the mouse pulls something else', () => {
  Capability.mobileUI = false;
  const cell = world.stage.addChild(new Rect(60, 60));
  cell.on('begin', () => drags.on(cell, skill, 3, null, false));
  drag([30, 30]);
  drag([500, 100], [560, 100]);
  expect([told, drags._touchStatus]).toEqual([[], false]);
});

test('a question that a drop has opened stays in front of the window that the thing comes from', () => {
  const home = world.open(PopUpBase, null, 5000);
  const source = home.addChild(new Rect(60, 60));
  source.on('begin', () => drags.on(source, skill, 3, null));
  const asks: IEventListener = { centerEventHandler: () => void world.open(PopUpBase, null, 5001) };
  GameEventCenter.addListener(GameEvent.DRAG_END, asks);
  const { x, y } = source.localToGlobal(30, 30);
  drag([x, y], [x + 20, y], [x + 200, y]);
  GameEventCenter.removeListener(GameEvent.DRAG_END, asks);
  expect(told).toHaveLength(2);
  expect(home.parent?.children.at(-1)).toBe(world.uim.getUI(5001));
});
