import { expect, it } from 'vitest';
import '../../src/game/features';
import { featured } from '../../src/core/features';
import { sampleContent } from '.';

it('gives every button of the home screen a window, and activities to those that open the hub', () => {
  const { tables } = sampleContent().content;
  const windows = featured('windows');
  const groups = new Set((Object.values(tables.activitys!) as { group: number }[]).map(({ group }) => group));
  const lost = (Object.values(tables.activebuttons!) as { name: string; data: string }[]).filter(({ data }) => {
    const [window, group] = String(data).split('#').map(Number);
    return !(window! in windows) || (window === 536 && !groups.has(group!));
  });
  expect(lost.map(({ name, data }) => `${name} ${data}`)).toEqual([]);
});
