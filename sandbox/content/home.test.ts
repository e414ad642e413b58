import { expect, it } from 'vitest';
import '../../src/game/features';
import '../../src/art/game';
import { hasIcon } from '../../src/art/icons/icons';
import { featured } from '../../src/core/features';
import { sampleContent } from '.';

/** The button for a bookmark opens a page of the host. */
const ON_HOST = 111;

it('gives every button of the home screen a window, and activities to those that open the hub', () => {
  const { tables } = sampleContent().content;
  const windows = featured('windows');
  const groups = new Set((Object.values(tables.activitys!) as { group: number }[]).map(({ group }) => group));
  const lost = (Object.values(tables.activebuttons!) as { id: number; name: string; data: string }[]).filter(({ id, data }) => {
    if (id === ON_HOST) return false;
    const [window, group] = String(data).split('#').map(Number);
    return !(window! in windows) || (window === 536 && !groups.has(group!));
  });
  expect(lost.map(({ name, data }) => `${name} ${data}`)).toEqual([]);
});

it('has a drawing for every icon that a button of the home screen names by a word', () => {
  const buttons = Object.values(sampleContent().content.tables.activebuttons!) as { name: string; icon: string | number }[];
  const unknown = buttons.filter(({ icon }) => !Number(icon) && !hasIcon(String(icon)));
  expect(unknown.map(({ name, icon }) => `${name} ${icon}`)).toEqual([]);
});
