import { expect, it } from 'vitest';
import { gd } from '../../core/live';
import { Subject } from '../../core/Subject';
import { UIData } from '../../core/UIData';
import { testWindows } from '../../ui/testWindows';
import { NpcNewFunction } from './NpcNewFunction';

it('grows with what the healer says, so that the buttons stay within', () => {
  const world = testWindows();
  Object.assign(gd, { cure: Object.assign(new Subject(), { readyAt: 0 }) });
  const heights = [1, 90, 900].map(signs => {
    const dialog = world.open(NpcNewFunction, new UIData({ id: 1, name: '医者', depiction: '话'.repeat(signs) }));
    world.pass();
    const foot = dialog.btn_cure0.localToGlobal(0, dialog.btn_cure0.height).y - dialog.y;
    expect(foot).toBeLessThanOrEqual(dialog.height);
    return dialog.height;
  });
  expect(heights[1]).toBeGreaterThan(heights[0]!);
  expect(heights[2]).toBeLessThan(500);
  world.close();
});
