import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { bagWindow, homeButtons } from '../core/doors';
import { gd, mStage } from '../core/live';
import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { Rect } from '../engine/Shape';
import { skin, withSkin } from '../engine/skin';
import '../game/features';
import { apart, boxOf } from '../engine/box';
import { homePlaces } from './homePlaces';
import { NoticeColumn } from './notice/NoticeColumn';
import { PopUpBase } from './PopUpBase';
import { testWindows } from './testWindows';
import { UIBase } from './UIBase';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({});
});
afterEach(() => {
  world.pass(10_000);
  world.close();
});

it('keeps what is read for a moment off the fight, off the lines of gains and off other words of the home screen', () => {
  const [middle, centre] = [mStage.stageWidth / 2, mStage.stageHeight / 2];
  const state = { x: middle - 60, y: centre + 124, width: 120, height: 24 };
  const words = world.stage.addChild(new Label({ text: '自动战斗中' }).setSize(state.width, state.height));
  words.setPosition(state.x, state.y);
  homePlaces.spare(words);
  const column = world.stage.addChild(new NoticeColumn());
  column.show({ gains: true }, '获得 元宝');
  const lines = { x: column.x - 20, y: column.y, width: 40, height: 20 };

  const rise = { width: 300, height: 100 };
  const place = homePlaces.pass(world.stage.addChild(new Group()), { ...rise, x: middle - 150, y: centre - 50 });
  const fighters = { x: middle - 150, y: centre - 100, width: 300, height: 140 };
  expect([fighters, state, lines].map(one => apart(place, one))).toEqual([true, true, true]);
  words.dispose();
});

it('keeps what is read for a moment off the place of a prompt that has just gone: the next one comes there', () => {
  const offer = world.stage.addChild(new Group()).setSize(120, 160);
  const at = { x: mStage.stageWidth / 2 + 300, y: 260 };
  homePlaces.stand(offer, { wish: () => at });
  const from = offer.localToGlobal();
  offer.dispose();
  homePlaces.check();
  const wish = { ...from, width: 120, height: 60 };
  const soon = homePlaces.pass(world.stage.addChild(new Group()), wish);
  homePlaces.check();
  const later = homePlaces.pass(world.stage.addChild(new Group()), wish);
  expect([apart(soon, { ...wish, height: 160 }), later]).toEqual([true, wish]);
});

it('hides what only advertises while the character fights on a full screen, and shows it again in peace', () => {
  const Buttons = withSkin(UIBase, skin('ButtonsOfTestSkin', { w: 10, h: 10, parts: {} }));
  world.open(Buttons, null, homeButtons.type);
  const offer = world.stage.addChild(new Rect(mStage.stageWidth - 100, 120));
  gd.arpgInst.autoFightType = 1;
  homePlaces.stand(offer, { wish: () => ({ x: 50, y: 300 }), idle: true });
  const seen = [offer.visible];
  gd.arpgInst.autoFightType = 3;
  homePlaces.check();
  seen.push(offer.visible);
  expect(seen).toEqual([false, true]);
});

it('searches a place once as long as nothing moves, also for who had to take one that is kept clear: a search takes milliseconds', () => {
  const Buttons = withSkin(UIBase, skin('ButtonsOfTestSkin', { w: 10, h: 10, parts: {} }));
  world.open(Buttons, null, homeButtons.type);
  const search = vi.spyOn(homePlaces as unknown as { placeFor(): unknown }, 'placeFor');
  const offer = world.stage.addChild(new Rect(mStage.stageWidth - 100, 120));
  homePlaces.stand(offer, { wish: () => ({ x: 50, y: 300 }) });
  for (let second = 0; second < 5; second++) homePlaces.check();
  expect([search.mock.calls.length, offer.visible]).toEqual([1, true]);
});

it('lets a prompt wait while a window lies over it, and then brings it back to its place', () => {
  const Buttons = withSkin(UIBase, skin('ButtonsOfTestSkin', { w: 10, h: 10, parts: {} }));
  const Wide = withSkin(PopUpBase, skin('WideOfTestSkin', { frame: 'dialog', w: 1136, h: 600, parts: {} }));
  world.open(Buttons, null, homeButtons.type);
  const offer = world.stage.addChild(new Rect(mStage.stageWidth - 100, 120));
  homePlaces.stand(offer, { wish: () => ({ x: 50, y: 300 }) });
  const before = { ...offer.localToGlobal() };
  const window = world.open(Wide, null, bagWindow.type);
  homePlaces.makeWay();
  const under = offer.visible;
  window.closeUI();
  homePlaces.check();
  expect([under, offer.visible, offer.localToGlobal()]).toEqual([false, true, before]);
});

it('keeps buttons off a ground that takes their touches, though it does nothing at a tap', () => {
  const Chat = withSkin(UIBase, skin('ChatOfTestSkin', { w: 392, h: 500, parts: { img_ground: { source: 'ui:glass', w: 392, h: 500 } } }));
  const chat = world.open(Chat, null, homeButtons.type);
  const buttons = world.stage.addChild(new Group());
  const size = { x: 0, y: 0, width: 77, height: 87 };
  homePlaces.stand(buttons, { wish: () => ({ x: 286, y: 80 }), buttons: size });
  expect(apart(boxOf(buttons, size), boxOf(chat.img_ground))).toBe(true);
});

it('lets others stand where a list goes on beyond its edge, unseen', () => {
  const parts = { scro_lines: { w: 300, h: 100 }, img_lines: { in: 'scro_lines', source: 'ui:glass', w: 300, h: 900 } };
  world.open(withSkin(UIBase, skin('LinesOfTestSkin', { w: 300, h: 100, parts })), null, homeButtons.type);
  const buttons = world.stage.addChild(new Group());
  const wish = { x: 100, y: 300 };
  homePlaces.stand(buttons, { wish: () => wish, buttons: { x: 0, y: 0, width: 77, height: 87 } });
  expect(buttons.localToGlobal()).toEqual(wish);
});

it('leaves a list that folds out of the home screen to the finger', () => {
  const Buttons = withSkin(UIBase, skin('ListOfTestSkin', { w: 10, h: 10, parts: {} }));
  world.open(Buttons, null, homeButtons.type);
  const offer = world.stage.addChild(new Group()).setSize(120, 160);
  homePlaces.stand(offer, { wish: () => ({ x: 400, y: 260 }) });
  const list = world.stage.addChild(new Rect(84, 250));
  homePlaces.clear(list.setPosition(440, 300));
  const buttons = world.stage.addChild(new Group()).setSize(40, 40);
  homePlaces.stand(buttons, { wish: () => ({ x: 450, y: 500 }), buttons: { x: 0, y: 0, width: 40, height: 40 } });
  homePlaces.check();
  expect([offer, buttons].map(view => apart(boxOf(view), boxOf(list)))).toEqual([true, false]);
  list.dispose();
});
