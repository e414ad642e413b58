import { afterEach, beforeEach, expect, it } from 'vitest';
import { revival } from '../core/doors';
import { skin, withSkin } from '../engine/skin';
import '../game/features';
import { testWindows } from './testWindows';
import { turns } from './turns';
import { UIBase } from './UIBase';

const Word = withSkin(UIBase, skin('WordOfComfortSkin', { w: 300, h: 200, parts: {} }));
const [OFFER, WORD] = [5001, 5002];

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({});
});
afterEach(() => world.close());

it('opens one after the other, and lets what is open wait while the player lies dead', () => {
  const shown = () => [OFFER, WORD].filter(type => world.uim.getUI(type));
  const offer = (type: number) => turns.offer(type, () => world.open(Word, null, type));
  offer(OFFER);
  offer(WORD);
  offer(WORD);
  const first = shown();
  revival.open({ id: 1, param: [] });
  world.pass();
  world.second();
  const dead = shown();
  revival.close();
  world.pass(1000);
  const [one] = shown();
  world.uim.hide(one!);
  world.pass(1000);
  expect([first, dead, one, shown()]).toEqual([[OFFER], [], WORD, [OFFER]]);
});
