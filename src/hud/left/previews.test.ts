import { afterEach, beforeEach, expect, it, test, vi } from 'vitest';
import { gd } from '../../core/live';
import { testWindows } from '../../ui/testWindows';
import { LoadInfoTest } from '../LoadInfoTest';
import { RightAdvanceItem } from './RightAdvanceItem';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows();
});
afterEach(() => world.close());

test.each([
  [6, '明天开启'],
  [8, '3天后开启'],
  [5, '明天开启'],
])('a preview of day %i reads %s on day 5', (overTime, text) => {
  gd.serv.openDay = 5;
  const item = world.stage.addChild(new RightAdvanceItem());
  item.data = { overTime: 6, button: 34 };
  item.data = { overTime, button: 34 };
  expect(item.startTime.text).toBe(text);
  item.dispose();
});

it('shows one whole line at a time, and leaves nothing behind', () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const page = world.stage.addChild(new LoadInfoTest());
  const before = page.numChildren;
  page.updateData(['a.png 1.00M', 'b.png 2.00M']);
  page.showFullUrl('a.png');
  world.pass(1000);
  page.showFullUrl('b.png');
  expect(page.numChildren).toBe(before + 1);
  world.pass(2500);
  expect(page.numChildren).toBe(before + 1);
  world.pass(1000);
  expect(page.numChildren).toBe(before);
  page.close();
  expect([page.parent, page.numChildren]).toEqual([null, 0]);
});
