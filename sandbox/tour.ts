import { Capability } from '../src/core/Capability';
import { gd, mStage, tips, uim } from '../src/core/live';
import { Button, RadioButton } from '../src/engine/Button';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Input } from '../src/engine/Input';
import { Label } from '../src/engine/Label';
import { ItemRenderer, List } from '../src/engine/List';
import { Scroller } from '../src/engine/Scroller';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { BagEquipRender } from '../src/ui/item/BagEquipRender';
import { TabCell } from '../src/ui/tabs';
import { hideAllPopup } from '../src/util/logic/links';
import { joinGame, pass } from './joined';

/** What the tour doesn't report, with the reason. */
const ACCEPTED: Record<string, RegExp> = {
  'only a page can do it': /(window|document|location|navigator|localStorage) is not defined/,
  'nothing was said yet that could be said again': /btn_history changes nothing/,
};

const LEVEL = 60;
/** What the new character can spend: money of every kind, by item. */
const PURSE = [1, 2, 6, 20];
const HOME = 1001;
/** Pictures until a window stands and the zone has answered. */
const SETTLED = 14;

export interface Findings {
  taps: number;
  windows: number;
  /** What is wrong -> the road of taps that leads there. */
  faults: Map<string, string>;
}

/** Empty cells of a bag and the like have nothing to answer; on desktops items tell of themselves under the pointer. */
const isBlank = (object: DisplayObject | null): boolean =>
  !!object &&
  ((object instanceof BagEquipRender && !Capability.mobileUI) ||
    (object instanceof ItemRenderer && (!object.data || !!(object.data as { isNull?: unknown }).isNull)) ||
    isBlank(object.parent));

/** A tab that is chosen already has nothing to do. */
const isChosen = (object: DisplayObject): boolean =>
  object instanceof TabCell ? object.radio.selected : (object instanceof RadioButton || object instanceof ItemRenderer) && object.selected;

const takesTaps = (object: DisplayObject): boolean =>
  object.touchEnabled &&
  (object instanceof Button ? object.enabled : object.handCursor || object.hears('tap')) &&
  !(object instanceof Input) &&
  !isChosen(object);

/** A part by its place among the others: it is found again when its window opens anew. */
function nameOf(object: DisplayObject): string {
  const steps: string[] = [];
  for (let at: DisplayObject | null = object; at && at !== mStage; at = at.parent)
    steps.unshift(at.name || `${at.constructor.name}${at.parent?.getChildIndex(at) ?? ''}`);
  return steps.slice(-4).join('/');
}

function middleOf(object: DisplayObject): { x: number; y: number } | null {
  const middle = object.localToGlobal(object.width / 2, object.height / 2);
  for (let at: DisplayObject | null = object.parent; at; at = at.parent)
    if ((at instanceof Scroller || at === mStage) && !at.contains(middle.x, middle.y)) return null;
  return object.width * object.height > 0 ? middle : null;
}
const isIn = (object: DisplayObject | null, holder: DisplayObject): boolean =>
  !!object && (object === holder || isIn(object.parent, holder));

/** Everything above the map. */
const interfaceLayers = (): DisplayObject[] =>
  mStage.children.flatMap(child => (child instanceof Group ? child.children : [])).filter(({ name }) => name !== 'sceneLayer');

/** What a finger can press now: tabs come last, since they put others in the place of what is there. */
function controls(): DisplayObject[] {
  const found: DisplayObject[] = [];
  const search = (object: DisplayObject) => {
    if (!object.visible) return;
    const at = takesTaps(object) && !isBlank(object) && middleOf(object);
    if (at && isIn(mStage.touches.find(at.x, at.y), object)) found.push(object);
    if (object instanceof Group && object.touchChildren) object.children.forEach(search);
  };
  interfaceLayers().forEach(search);
  return [...found.filter(one => !(one instanceof RadioButton)), ...found.filter(one => one instanceof RadioButton)];
}

/** What the player sees above the map, in one text: two taps apart, it tells whether something happened. */
function picture(): string {
  const seen: string[] = [];
  const look = (object: DisplayObject) => {
    if (!object.visible) return;
    const { text, source, selected } = object as { text?: unknown; source?: unknown; selected?: unknown };
    // What slides away has a name; what only plays has none.
    const place = object.name && object instanceof Group ? Math.round(object.x) : '';
    seen.push(`${object.name}${place}${text ?? ''}${typeof source === 'string' ? source : ''}${selected ?? ''}`);
    if (object instanceof Group) object.children.forEach(look);
  };
  interfaceLayers().forEach(look);
  return seen.join('|');
}

/** A page has content when it says something, or lists something. */
function isEmpty(view: DisplayObject): boolean {
  let parts = 0;
  const look = (object: DisplayObject) => {
    if (!object.visible || object.name === 'btn_close') return;
    if (takesTaps(object) || (object instanceof Label && object.text) || (object instanceof List && object.children.length)) parts++;
    if (object instanceof Group) object.children.forEach(look);
  };
  look(view);
  return parts <= 1;
}

/**
 * Enters with a new character and taps every control, window after window, as deep as told: through the same road as a finger. After
 * `seconds` it ends with what it has found.
 */
export function tour(phone: boolean, depth: number, seconds: number): Findings {
  const { zone, stage, sent } = joinGame(phone);
  const end = Date.now() + seconds * 1000;
  const found: Findings = { taps: 0, windows: 0, faults: new Map() };
  let road: string[] = [];
  const report = (fault: string) => {
    if (!Object.values(ACCEPTED).some(one => one.test(fault)) && !found.faults.has(fault))
      found.faults.set(fault, [phone ? 'phone' : 'desktop', ...road].join(' > '));
  };
  const { error, warn, log } = console;
  const tell = (...parts: unknown[]) =>
    report(parts.map(part => (part instanceof Error ? part.stack?.split('\n').slice(0, 3) : part)).join(' '));
  Object.assign(console, { error: tell, warn: tell, log: () => {} });

  const closeSmall = () => {
    AlertDlgManager.ins.destroy();
    tips.closeTip();
    pass(1, stage);
  };
  const goHome = () => {
    closeSmall();
    hideAllPopup();
    const [player] = zone.online;
    if (player && (player.hp <= 0 || gd.map.curMapId !== HOME)) {
      player.hp = player.attributes[1];
      zone.goto(HOME);
    }
    pass(4, stage);
  };
  const press = (name: string): boolean => {
    const control = controls().find(one => nameOf(one) === name);
    const at = control && middleOf(control);
    if (!at) return false;
    stage.touches.tap(at.x, at.y);
    pass(SETTLED, stage);
    return true;
  };
  const view = () => uim.open.map(({ uiType }) => uiType).join();

  zone.level(LEVEL);
  for (const money of PURSE) zone.give(money, 1_000_000);
  pass(40, stage);
  const known = new Set<string>();
  const ahead: string[][] = [[]];
  try {
    for (let way = ahead.shift(); way && Date.now() < end; way = ahead.shift()) {
      goHome();
      road = way;
      if (!way.every(press)) continue;
      const here = view();
      for (const name of controls().map(nameOf)) {
        if (known.has(name) || Date.now() > end) continue;
        known.add(name);
        if (view() !== here) {
          goHome();
          if (!way.every(press)) break;
        }
        closeSmall();
        road = [...way, name];
        const [before, asked, windows] = [picture(), sent.length, new Set(uim.open)];
        if (!press(name)) continue;
        found.taps++;
        if (picture() === before && sent.length === asked) report(`a tap on ${name} changes nothing`);
        for (const id of zone.unanswered) report(`nobody answers the request ${id}`);
        const opened = uim.open.filter(one => !windows.has(one));
        for (const one of opened) if (isEmpty(one as unknown as DisplayObject)) report(`window ${one.uiType} shows nothing`);
        found.windows += opened.length;
        if (opened.length && road.length < depth) ahead.push(road);
      }
    }
  } catch (fault) {
    report(String((fault as Error).stack));
  }
  Object.assign(console, { error, warn, log });
  Capability.mobileUI = false;
  return found;
}
