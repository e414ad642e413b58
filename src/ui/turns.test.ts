import { afterEach, beforeEach, expect, it } from 'vitest';
import { Capability } from '../core/Capability';
import { featurePreview, revival } from '../core/doors';
import { gd } from '../core/live';
import { Rect } from '../engine/Shape';
import { skin, withSkin } from '../engine/skin';
import '../game/features';
import { homePlaces } from './homePlaces';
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

it('shows an announcement again that a death has interrupted, and then the one that follows it', () => {
  const [first, second] = [{ config1: '一' }, { config1: '二' }];
  Object.assign(gd.player, { showCfg: [first, second], showIdx: 0 });
  const shown = () => featurePreview.window && featurePreview.toldTo(featurePreview.window)[0]?.cfg;
  turns.offer(featurePreview, () => featurePreview.open({ bNext: true, cfg: first! }));
  world.pass();
  revival.open({ id: 1, param: [] });
  world.pass();
  const dead = shown();
  revival.close();
  world.second();
  world.pass();
  const again = shown();
  featurePreview.window!.closeUI();
  expect([dead, again, shown()]).toEqual([undefined, first, second]);
});

it('lets an offer wait on a desktop, too, while a result stands', () => {
  Capability.mobileUI = false;
  class Result extends Word {
    protected override myCreated(): void {
      super.myCreated();
      turns.giveWay(this);
    }
  }
  turns.offer(OFFER, () => world.open(Word, null, OFFER));
  world.open(Result, null, WORD);
  const seen = () => {
    world.second();
    return !!world.uim.getUI(OFFER!);
  };
  const behind = seen();
  world.uim.hide(WORD!);
  const after = seen();
  Capability.mobileUI = true;
  expect([behind, after]).toEqual([false, true]);
});

it('asks in peace only what can wait, and lets others pass it', () => {
  const opened: string[] = [];
  const offer = (what: string, inPeace?: boolean) => turns.offer(what, () => void opened.push(what), inPeace);
  gd.arpgInst.autoFightType = 1;
  offer('question', true);
  offer('gift');
  gd.arpgInst.autoFightType = 2;
  world.open(Word, null, WORD);
  world.second();
  const before = [...opened];
  world.uim.hide(WORD!);
  world.second();
  expect([before, opened]).toEqual([['gift'], ['gift', 'question']]);
});

it('lets what opens by itself wait while a guide masks the rest', () => {
  const guim = { masks: true };
  world.live({ guim: guim as never });
  const note = world.stage.addChild(new Rect(60, 60));
  const stand = () => homePlaces.stand(note, { wish: () => ({ x: 500, y: 300 }), above: true });
  stand();
  turns.offer(OFFER, () => world.open(Word, null, OFFER));
  const seen = () => {
    world.uim.updateTime();
    return [!!world.uim.getUI(OFFER!), note.visible];
  };
  const under = seen();
  stand(); // its row has changed meanwhile
  guim.masks = false;
  expect([under, seen()]).toEqual([
    [false, false],
    [true, true],
  ]);
});
