import { expect, it, vi } from 'vitest';
import { gd, mStage, tips, uim } from '../src/core/live';
import { Vars } from '../src/core/settings';
import { Button } from '../src/engine/Button';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { ItemRenderer } from '../src/engine/List';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { hideAllPopup } from '../src/util/logic/links';
import { joinGame, pass } from './joined';
import { controls, isIn, middleOf, nameOf, standStill } from './tour';

/** Red dots on controls, on icons of the home screen, and on things of the bag. */
const DOTS: readonly unknown[] = ['h_hint', 'h_yellow', 'actbtn_hint', 'bagHint'];
const HOME = 1001;
/** What the zone says when it refuses, and what is sent all the time. */
const REFUSED = 7002;
const BEATS = [1009, 1010, 324001];
/** Pictures until the zone has answered and the dots were looked at anew. */
const ANSWERED = 50;
const GOLD = 'ui:button.main';
const TAB = /RadioButton$/;
const QUESTION = /^Alert/;
/** Rented pieces call for purchases until all were made. */
const OFFERS = /activity_9002003$/;

interface Lit {
  name: string;
  dot: DisplayObject;
  x: number;
  y: number;
}

/** The controls with a red dot that a finger reaches. */
function litControls(): Lit[] {
  const found: Lit[] = [];
  const look = (one: DisplayObject) => {
    if (!one.visible) return;
    if (DOTS.includes((one as { source?: unknown }).source) && middleOf(one)) {
      const at = one.localToGlobal(one.width / 2, one.height / 2);
      // It lies on the upper right corner of its control, or of the cell that holds both.
      const spots = [one.parent, one.parent?.parent].flatMap(holder =>
        [0, 8, 16, 24, 40].map(beside => ({ holder, x: at.x - beside, y: at.y + Math.min(beside, 20) })),
      );
      const spot = spots.find(({ holder, x, y }) => holder && isIn(mStage.touches.find(x, y), holder));
      if (spot) found.push({ name: nameOf(mStage.touches.find(spot.x, spot.y)!), dot: one, x: spot.x, y: spot.y });
    }
    if (one instanceof Group) one.children.forEach(look);
  };
  look(mStage);
  return found;
}

for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockReturnValue();
standStill();
const { zone, stage, sent, heard } = joinGame(true);
Object.assign(Vars, { client: 2, payType: 1 }); // as on the web page
hideAllPopup();
const home = new Set(uim.open.map(({ uiType }) => uiType));

/** What was opened last, else the whole screen. */
let front: DisplayObject = mStage;
const golden = (within: DisplayObject | RegExp) =>
  controls(
    one => one instanceof Button && one.ground.source === GOLD && (within instanceof RegExp ? within.test(nameOf(one)) : isIn(one, within)),
  );

/** A tap, or two for what lies in a bag. Questions are answered with yes. */
function tap({ x, y }: { x: number; y: number }, twice = false): void {
  const before = new Set(uim.open);
  for (let taps = twice ? 2 : 1; taps > 0; taps--) {
    stage.touches.tap(x, y);
    pass(taps > 1 ? 2 : ANSWERED, stage);
  }
  const [yes] = golden(QUESTION);
  if (yes) tap(middleOf(yes)!);
  front = (uim.open.find(one => !before.has(one)) as unknown as DisplayObject | undefined) ?? front;
}
/** Closes everything, also what is offered then. */
function goHome(): void {
  const opened = () => uim.open.filter(({ uiType }) => !home.has(uiType));
  if (gd.map.curMapId !== HOME) zone.goto(HOME);
  do {
    AlertDlgManager.ins.destroy();
    tips.closeTip();
    for (const { uiType } of opened()) uim.hide(uiType);
    pass(ANSWERED, stage);
  } while (opened().length);
  front = mStage;
}
/** Whether the zone has done what a tap asked for, or has led to another map. */
function works(press: () => void): boolean {
  const refusals = () => heard.filter(id => id === REFUSED).length;
  const [asked, before] = [sent.length, refusals()];
  press();
  return gd.map.curMapId !== HOME || (sent.slice(asked).some(id => !BEATS.includes(id)) && refusals() === before);
}

it.each([1, 10, 30])('lights no red dot in vain at level %i', level => {
  if (level > zone.online[0]!.character.level) zone.level(level);
  pass(ANSWERED, stage);
  goHome();
  /** What was followed, and what has led to something. */
  const tried = new Set<string>();
  const answered = new Set<string>();
  const next = (road: readonly string[] = []): Lit | undefined =>
    litControls()
      .filter(({ name, dot }) => isIn(dot, front) && !road.includes(name) && !tried.has(name))
      .sort((one, other) => Number(TAB.test(one.name)) - Number(TAB.test(other.name)))[0];
  for (let lit = next(); lit; goHome(), lit = next()) {
    const road: string[] = [];
    let isAnswered = false;
    for (; lit; lit = next(road)) {
      const { name, dot } = lit;
      const at = lit;
      road.push(name);
      isAnswered = works(() => tap(at, /BagEquip/.test(name))) || dot.disposed || !dot.visible;
    }
    isAnswered ||= litControls().some(({ name, dot }) => isIn(dot, front) && answered.has(name));
    // What shines there, or in what that opens: perhaps once something is chosen.
    for (let turn = 0; turn < 3 && !isAnswered && front !== mStage; turn++) {
      const [choice] = turn ? controls(one => one instanceof ItemRenderer && isIn(one, front)) : [];
      if (choice) tap(middleOf(choice)!);
      isAnswered = golden(front).some(one => works(() => tap(middleOf(one)!)));
    }
    tried.add(road.at(-1)!);
    if (isAnswered) for (const name of road) answered.add(name);
  }
  expect([...tried].filter(name => !answered.has(name) && !OFFERS.test(name))).toEqual([]);
});
