import { Capability } from '../../core/Capability';
import { Group } from '../../engine/Group';
import { stopTweens, tween } from '../../engine/tween';
import { NoticeLine } from './NoticeLine';

const WIDTH = 558;
const UP = -34;
const SLIDE = 150;
const MIN_STAY = 550;
const MEDIUM_STAY = 2000;
const MAX_STAY = 2500;
const noticeCount = 3;

/** 0 new, 1 shown at the base, 2 moved up once. */
class Notice10Item extends NoticeLine {
  curState = 0;
  isMoving = false;
}

let containerGrp: Group;
const idle: Notice10Item[] = [];
/** The shown lines, the oldest first. */
const busy: Notice10Item[] = [];
const laterShowTxt: string[] = [];

/** Three lines above the bottom bar: each new text pushes the shown ones a step up; while a line moves, texts wait. */
export const Notice10 = {
  init(layer: Group): void {
    containerGrp = new Group();
    containerGrp.touchChildren = false;
    layer.addChild(containerGrp);
    while (idle.length + busy.length < noticeCount) idle.push(new Notice10Item(WIDTH));
  },

  initPosition(width: number, height: number): void {
    containerGrp.setPosition(width / 2, height - (Capability.mobileUI ? 210 : 270));
  },

  tryShow(text: string): void {
    if (!idle.length || laterShowTxt.length || busy.some(line => line.isMoving)) laterShowTxt.push(text);
    else updateShow(text);
  },

  checkShow(): void {
    if (laterShowTxt.length && idle.length && !busy.some(line => line.isMoving)) updateShow(laterShowTxt.shift()!);
  },
};

function updateShow(text: string): void {
  const line = idle.shift()!;
  busy.push(line);
  containerGrp.addChild(line.setText(text));
  stay(line, MAX_STAY);
  for (const one of [...busy]) {
    if (one.curState === 0) one.curState = 1;
    else if (one.curState === 1) moveUp(one);
    else leave(one, () => {});
  }
}

function stay(line: Notice10Item, ms: number): void {
  stopTweens(line);
  tween(line)
    .wait(ms)
    .call(() => leave(line, Notice10.checkShow));
}

function moveUp(line: Notice10Item): void {
  line.isMoving = true;
  stopTweens(line);
  tween(line)
    .to({ y: line.y + UP }, SLIDE)
    .call(() => {
      line.curState = 2;
      line.isMoving = false;
      stay(line, laterShowTxt.length ? MIN_STAY : MEDIUM_STAY);
    });
}

function leave(line: Notice10Item, then: () => void): void {
  line.isMoving = true;
  stopTweens(line);
  tween(line)
    .to({ y: line.y + UP, alpha: 0 }, SLIDE)
    .call(() => {
      line.removeSelf();
      Object.assign(line, { isMoving: false, curState: 0, y: 0, alpha: 1 });
      busy.splice(busy.indexOf(line), 1);
      idle.push(line);
      then();
    });
}
