import { cm, mStage, uim } from '../src/core/live';
import { Button } from '../src/engine/Button';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Label } from '../src/engine/Label';
import { List } from '../src/engine/List';
import { Scroller } from '../src/engine/Scroller';
import { BagEquipRender } from '../src/ui/item/BagEquipRender';
import { areaOf, type Box, boxOf, chosen, common, isIn, nameOf, open, type Shown, stageBox } from './check';
import { excuses } from './game';
import { pass, startOnPhone } from './press';

/** So many rewards, and so long a description, an operator may write. */
const MANY = 12;
const LONG =
  '活动期间每日登录并完成任意三场战斗，即可领取当日礼包；累计满七日再得一份大礼，次日零点重置。未领取的奖励会以邮件补发，请各位侠士留意查收。';

/** A part that can be seen, with what is seen of it. */
interface Seen {
  part: DisplayObject;
  box: Box;
}

const isReward = (list: List): boolean => list.cells.length > 0 && list.cells.every(cell => cell instanceof BagEquipRender);

/** What lies in an object, each part with what its scrollers show of it. */
function* partsOf(object: DisplayObject, view: Box = stageBox()): Generator<Seen> {
  if (!object.visible) return;
  const box = common(boxOf(object), view);
  yield { part: object, box };
  if (!(object instanceof Group) || object instanceof Button) return;
  const inner = object instanceof Scroller ? box : view;
  for (const child of object.children) yield* partsOf(child, inner);
}

/** Fills each list of rewards with more of the same. */
function fillRewards(): void {
  for (const { part } of [...partsOf(mStage)]) {
    if (!(part instanceof List) || !isReward(part)) continue;
    const { items } = part.data;
    if (items.length < MANY) part.data = Array.from({ length: MANY }, (_, at) => ({ ...items[at % items.length] }));
  }
}

/** What the rewards and the description of a page cover, and where they leave their window. */
function faultsOf(window: DisplayObject): string[] {
  const frame = boxOf(window);
  const seen = [...partsOf(window)];
  const controls = seen.filter(({ part }) => part instanceof Button && part.touchEnabled);
  const faults = new Set<string>();
  for (const { part, box } of seen) {
    const isCell = part instanceof BagEquipRender && part.parent instanceof List && isReward(part.parent);
    if (!isCell && !(part instanceof Label && part.text === LONG)) continue;
    const name = nameOf(part.parent!);
    const under = controls.find(({ part: control, box: place }) => !isIn(control, part) && areaOf(common(box, place)) > 40);
    if (under) faults.add(`${name} lies under ${nameOf(under.part)}`);
    if (areaOf(box) > 0 && areaOf(common(box, frame)) < areaOf(box) - 40) faults.add(`${name} leaves its window`);
  }
  return [...faults];
}

/** Opens everything with many rewards and long descriptions, and tells by name what doesn't fit. */
export async function checkPlenty(words: string[] = []): Promise<Record<Shown, string[]>> {
  await startOnPhone();
  const found: Record<Shown, string[]> = {};
  for (const name of chosen(words)) {
    const before = new Set(uim.open);
    const write = () => {
      for (const row of Object.values(cm.activitys)) if (row?.description) Object.assign(row, { description: LONG });
    };
    write();
    const close = open(name);
    write(); // a sample can bring rows of its own
    pass(4);
    fillRewards();
    pass(2);
    const isExcused = (fault: string) => Object.keys(excuses[name] ?? {}).some(part => fault.includes(part));
    const faults = uim.open.flatMap(view => (before.has(view) ? [] : faultsOf(view))).filter(fault => !isExcused(fault));
    if (faults.length) found[name] = faults;
    close();
    for (const { uiType } of uim.open) uim.hide(uiType);
    pass(2);
  }
  return found;
}
