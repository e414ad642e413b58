import { mStage, uim } from '../src/core/live';
import type { RadioGroup } from '../src/engine/Button';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { tweenCount } from '../src/engine/tween';
import { UIBase } from '../src/ui/UIBase';
import { SecondTimerUtil } from '../src/util/SecondTimerUtil';
import { chosen, open } from './check';
import { pass, startOnPhone } from './press';

const TIMES = 3;

/** What runs by the clock now. */
const ticking = (): number => clock.pending - Number(tweenCount() > 0) + SecondTimerUtil.instance.length();

/** The windows and pages below an object that can be seen. */
const viewsIn = (object: DisplayObject): UIBase[] =>
  object.visible && object instanceof Group ? [...(object instanceof UIBase ? [object] : []), ...object.children.flatMap(viewsIn)] : [];

/** More than a second goes by, also for those who count the seconds of the game. */
function wait(): void {
  pass(22);
  SecondTimerUtil.instance.updateLogic({ totalGameTime: clock.now });
}

/** Fills a view some times, and tells what ticks then. */
function fill(view: UIBase): number {
  for (let times = 0; times < TIMES && !view.disposed; times++) view.refr();
  wait();
  return ticking();
}

/** Fills every window and page of the gallery again and again. Gives those that start a timer each time, or leave one when they close. */
export async function fillAgain(words: string[] = []): Promise<string[]> {
  await startOnPhone();
  const known = new Set<string>();
  const faults: string[] = [];
  const fillAll = (): void => {
    for (const view of viewsIn(mStage)) {
      const { name } = view.constructor;
      if (known.has(name)) continue;
      known.add(name);
      const before = fill(view);
      if (fill(view) >= before + TIMES) faults.push(`${name} starts a timer at each filling`);
      const { occupation } = view as { occupation?: RadioGroup | null };
      const tabs = Array.from({ length: occupation?.numRadioButtons ?? 0 }, (_, at) => occupation!.getRadioButtonAt(at)!);
      for (const tab of tabs) {
        if (tab.selected || tab.disposed || view.disposed) continue;
        occupation!.choose(tab);
        wait();
        fillAll();
      }
    }
  };
  for (const name of chosen(words)) {
    const before = ticking();
    const close = open(name);
    wait();
    fillAll();
    close();
    for (const { uiType } of uim.open) uim.hide(uiType);
    wait();
    if (ticking() > before) faults.push(`${name} leaves ${ticking() - before} timers`);
  }
  return faults;
}
