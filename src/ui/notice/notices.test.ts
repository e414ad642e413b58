import { afterEach, beforeEach, expect, test } from 'vitest';
import { Capability } from '../../core/Capability';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { ItemDropNotice } from './ItemDropNotice';
import { Notice8 } from './Notice8';
import { Notice10 } from './Notice10';
import type { NoticeLine } from './NoticeLine';
import { NoticeStack } from './NoticeStack';

let layer: Group;
beforeEach(() => {
  clock.freeze();
  layer = new Group();
});
afterEach(() => {
  clock.advance(60_000, 100);
  clock.release();
});

const heights = (group: Group) => group.children.map(line => Math.round(line.y));

test('a second drop line pushes the first one up, a third makes the oldest leave at once', () => {
  const drops = new ItemDropNotice(layer);
  drops.show('一');
  clock.advance(200, 10);
  drops.show('二');
  clock.advance(300, 10);
  expect(heights(drops.mainGrp)).toEqual([-35, 0]);
  drops.show('三');
  clock.advance(280, 10);
  expect(heights(drops.mainGrp)).toEqual([-35, 0]);
  drops.clearNotices();
  expect(drops.mainGrp.numChildren).toBe(0);
});

test('three cross-server lines stand, the fourth waits until the oldest has faded', () => {
  const lines = new Notice8(layer);
  for (const text of ['一', '二', '三', '四']) lines.show(text);
  clock.advance(500, 10);
  expect(heights(lines.mainGrp)).toEqual([-140, -80, -20]);
  clock.advance(9300, 10);
  expect(heights(lines.mainGrp)).toEqual([-20]);
});

test('announcements stand one after the other, also one that comes as the place has just become free', () => {
  const lines = new NoticeStack({ y: 0, lines: 1, stay: 1000, queue: true });
  const seen: string[] = [];
  const see = () => {
    const text = (lines.children[0] as NoticeLine | undefined)?.label.text;
    if (text && seen.at(-1) !== text) seen.push(text);
  };
  for (const text of ['一', '二']) lines.show(text);
  for (let step = 0; step < 500 && lines.numChildren; step++) clock.advance(10, 10);
  lines.show('三');
  for (let step = 0; step < 500; step++) {
    see();
    clock.advance(10, 10);
  }
  expect(seen).toEqual(['二', '三']);
});

test('bottom lines step up, and a text that comes while one moves waits', () => {
  Notice10.init(layer);
  Notice10.initPosition(1136, 640);
  const group = layer.children[0] as Group;
  expect(group.y).toBe(Capability.mobileUI ? 430 : 370);
  Notice10.tryShow('一');
  clock.advance(1000, 10);
  Notice10.tryShow('二');
  Notice10.tryShow('三');
  clock.advance(170, 10);
  expect(heights(group)).toEqual([-34, 0]);
  clock.advance(5000, 10);
  expect(group.numChildren).toBeLessThanOrEqual(1);
});
