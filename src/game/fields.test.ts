import { expect, test } from 'vitest';
import { Capability } from '../core/Capability';
import { gd, uim } from '../core/live';
import { UIData } from '../core/UIData';
import './features';
import { testWindows } from '../ui/testWindows';

const ENTER = { key: 'Enter', keyCode: 13, target: { tagName: 'INPUT' } } as unknown as KeyboardEvent;

test.each([
  ['a gift for the castle', 464, 0, '请输入捐献金额'],
  ['a red packet', 506, 2, '你的灵符不足，你的当前不绑定灵符为0'],
])('on a desktop Enter after its last field gives %s', (_, type, tab, notice) => {
  const world = testWindows({});
  Capability.mobileUI = false;
  Object.assign(gd.union, { haveUnion: true });
  uim.show(type, new UIData(null, tab));
  world.pass(500);
  world.stage.emit('keyDown', ENTER);
  Capability.mobileUI = true;
  world.close();
  expect(world.notices.at(-1)?.[1]).toBe(notice);
});
