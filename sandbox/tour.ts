import { dirname } from 'node:path';
import { Capability } from '../src/core/Capability';
import { activities } from '../src/core/doors';
import { cm, gd, goLive, mStage, ncm, tips, uim } from '../src/core/live';
import { js_gameVars, Vars } from '../src/core/settings';
import type { UIData } from '../src/core/UIData';
import { Button, RadioButton } from '../src/engine/Button';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Input } from '../src/engine/Input';
import { Label } from '../src/engine/Label';
import { ItemRenderer, List } from '../src/engine/List';
import { Scroller } from '../src/engine/Scroller';
import { Slider } from '../src/engine/Slider';
import { Entity } from '../src/scene/Entity';
import { AlertDlgManager } from '../src/ui/AlertDialog';
import { BagEquipRender } from '../src/ui/item/BagEquipRender';
import { baseLayer } from '../src/ui/MainLayer';
import { TabCell } from '../src/ui/tabs';
import { hideAllPopup } from '../src/util/logic/links';
import { operatorFiles } from './content/operator';
import { joinGame, pass } from './joined';

/** What the tour doesn't report, with the reason. */
const ACCEPTED: Record<string, RegExp> = {
  'only the links in what was said do something': /(ChatMsgRender\d*(\/Group)?\/Label|XunBaoLogItem\d*\/txt_line) changes nothing/,
  'only its leaders write the notice of a guild': /UnionPopInfo\/scro_notice changes nothing/,
  'a box without icons says how to fill it': /window 570 .* shows nothing/,
  'each run of the puzzle mixes its tiles anew': /window 553 opens again /,
  'the life of a target waits until no window is open': /window 199 .* shows nothing/,
  'only a page has a clipboard': /document is not defined.*copyOnPage/,
  'each tap on a thing takes it or leaves it': /a second tap on .*RealBagEquipRender/,
  'each tap turns a page, and there are two of them': /a second tap on .*XingChengPanel/,
  'a task that is done is stamped, and has nothing left to do': /ShenXuanTask\d+ changes nothing/,
  'from a match the player comes back to where he has asked for it': /FightTianTiResultPop\/btn_go leads to a map that 590/,
  'the choice that has to be made first stands open already':
    /(Shengdianbaoxia|ShengdianFlipCard)\/(list\/\w+|btn_oneTurn) changes nothing/,
  'one thing takes the place of another that looks the same': /ResolvePop\/.*RealBagEquipRender\d+\/Group1 changes nothing/,
  'a place of the character without a piece':
    /RolePop\/group_page\/(RolePop_zb\/.*(headGro|dunGro|zhenfaGro)|RolePop_pmzb\/(clothGro|weaponGro)|\w+\/grp_wing) changes nothing/,
};

const LEVEL = 60;
/** What the new character can spend: money of every kind, by item. */
const PURSE = [1, 2, 6, 20];
const HOME = 1001;
/** The hub of the activities. Most of its tabs lie below the edge of their list: their pages are visited one by one. */
const HUB = 536;
const OTHER_PAGES = /^ActivityPop\/scro_(menu|tabs)\//;
/** Pictures until a window stands and the zone has answered. */
const SETTLED = 14;
/** Pictures between two taps out of habit. What the first one has opened still stands there. */
const AGAIN = 6;
/** Pictures in which whatever ticks by the second ticks. */
const SECOND = 21;
const HEARTBEAT = 1010;

export interface Findings {
  taps: number;
  windows: number;
  faults: Set<string>;
  /** Controls that were seen and couldn't be reached again, since a purchase or an event has closed the road to them. */
  lost: string[];
  /** Whether time was up before everything was tapped. */
  late: boolean;
}

/** Empty cells of a bag and the like have nothing to answer; on desktops items tell of themselves under the pointer. */
const isBlank = (object: DisplayObject | null): boolean =>
  !!object &&
  ((object.parent instanceof BagEquipRender && (!Capability.mobileUI || !object.parent.data?.config || !!object.parent.data.notip)) ||
    (object instanceof ItemRenderer && (!object.data || !!(object.data as { isNull?: unknown }).isNull)) ||
    isBlank(object.parent));

/** Trees of recipes and of pages mark their rows themselves, and so do cells with a picture for it. */
const isMarked = (object: DisplayObject): boolean => {
  const { on, isOpen } = ((object as { data?: unknown }).data ?? {}) as { on?: boolean; isOpen?: boolean };
  const { img_sel, img_select = img_sel } = object as { img_sel?: DisplayObject; img_select?: DisplayObject };
  return on === true || isOpen === true || img_select?.visible === true;
};
/** A tab that is chosen already has nothing to do. */
const isChosen = (object: DisplayObject): boolean =>
  object instanceof TabCell
    ? object.radio.selected
    : ((object instanceof RadioButton || object instanceof ItemRenderer) && object.selected) || isMarked(object);
const isInChosen = (object: DisplayObject | null): boolean => !!object && (isChosen(object) || isInChosen(object.parent));

/** A cell whose list does nothing with taps may still hear them itself. */
const isHeard = (cell: ItemRenderer): boolean => cell.hears('tap', 1) || (cell.parent instanceof List && cell.parent.hearsTaps);

const takesTaps = (object: DisplayObject): boolean => {
  if (!object.touchEnabled || object instanceof Input || object instanceof Slider || isChosen(object)) return false;
  // On desktops some controls tell under the pointer, and only there.
  if (!Capability.mobileUI && object.hears('over') && !object.hears('tap')) return false;
  if (object instanceof Button) return object.enabled;
  return object instanceof ItemRenderer ? isHeard(object) : object.handCursor || object.hears('tap');
};

/** A part by its name or its words, else by its kind and its place among those of the same kind. */
function stepTo(object: DisplayObject): string {
  const { name, parent } = object;
  const { caption, uiType } = object as { caption?: unknown; uiType?: number };
  const kind = object.constructor.name || (uiType ? `window ${uiType}` : 'row');
  if (name) return name;
  if (caption && typeof caption === 'string') return caption;
  const alike = parent?.children.filter(one => !one.name && one.constructor === object.constructor) ?? [];
  return alike.length > 1 ? `${kind}${alike.indexOf(object)}` : kind;
}

/** A window that stands open: its name, and what opens it anew. */
interface Opened {
  readonly uiType: number;
  readonly opd: UIData | null;
  readonly name: string;
}
const openedBy = (window: DisplayObject & Opened): Opened => ({ uiType: window.uiType, opd: window.opd, name: nameOf(window) });

/** A part by its window and what holds it: it is found again when the window opens anew. */
export function nameOf(object: DisplayObject): string {
  const steps: string[] = [];
  for (let at: DisplayObject | null = object; at && at !== mStage; at = at.parent) steps.unshift(stepTo(at));
  const [, , window, ...parts] = steps;
  return [window, ...parts].join('/');
}

/** One row or tab after another: the next one takes the place of the last in the road. */
const isBeside = (one = '', other: string): boolean =>
  one.replace(/\d+/g, '') === other.replace(/\d+/g, '') || dirname(one) === dirname(other);

export function middleOf(object: DisplayObject): { x: number; y: number } | null {
  const middle = object.localToGlobal(object.width / 2, object.height / 2);
  for (let at: DisplayObject | null = object.parent; at; at = at.parent)
    if ((at instanceof Scroller || at === mStage) && !at.contains(middle.x, middle.y)) return null;
  return object.width * object.height > 0 ? middle : null;
}
export const isIn = (object: DisplayObject | null, holder: DisplayObject): boolean =>
  !!object && (object === holder || isIn(object.parent, holder));

/** Everything above the map. */
const interfaceLayers = (): DisplayObject[] =>
  mStage.children.flatMap(child => (child instanceof Group ? child.children : [])).filter(({ name }) => name !== 'sceneLayer');

/** What a finger can press now, of those that are meant: tabs and crosses come last, since they put others in the place of what is there, or nothing. */
export function controls(isMeant: (control: DisplayObject) => boolean = () => true): DisplayObject[] {
  const found: DisplayObject[] = [];
  const search = (object: DisplayObject) => {
    if (!object.visible) return;
    const at = takesTaps(object) && !isBlank(object) && isMeant(object) && middleOf(object);
    if (at && isIn(mStage.touches.find(at.x, at.y), object)) found.push(object);
    if (object instanceof Group && object.touchChildren) object.children.forEach(search);
  };
  interfaceLayers().forEach(search);
  const isLast = (one: DisplayObject) => (one.name === 'btn_close' ? 2 : Number(one instanceof RadioButton));
  return found.sort((one, other) => isLast(one) - isLast(other));
}

/** All that could be pressed if it had found its place already. */
function offered(): Set<string> {
  const found = new Set<string>();
  const look = (object: DisplayObject) => {
    if (!object.visible) return;
    if (takesTaps(object)) found.add(nameOf(object));
    if (object instanceof Group) object.children.forEach(look);
  };
  interfaceLayers().forEach(look);
  return found;
}

type Picture = Map<string, string>;

/** What the player sees above the map, part by part, and who leads the character. */
function picture(): Picture {
  const seen: Picture = new Map([['character', String(gd.arpgInst.autoFightType)]]);
  const look = (object: DisplayObject, holder: string) => {
    if (!object.visible) return;
    const path = `${holder}/${stepTo(object)}`;
    const { text, source, selected } = object as { text?: unknown; source?: unknown; selected?: unknown };
    // What slides away has a name; what only plays has none.
    const place = object instanceof Scroller ? object.scrollV : object.name && object instanceof Group ? Math.round(object.x) : '';
    seen.set(path, `${place} ${text ?? ''} ${typeof source === 'string' ? source : ''} ${selected ?? ''}`);
    if (object instanceof Group) object.children.forEach(child => look(child, path));
  };
  interfaceLayers().forEach(layer => look(layer, ''));
  return seen;
}

/** What runs by itself. */
const CLOCKS = /\d+(:\d+)+|\d+(?=[天时小分秒])/g;

/** All that one reads and sees in a window, but for clocks and red dots. */
function words(view: DisplayObject, found: string[] = []): string[] {
  if (!view.visible) return found;
  const { text, source } = view as { text?: unknown; source?: unknown };
  const said = text ?? source;
  if (said && typeof said === 'string' && said !== 'h_hint') found.push(said.replace(CLOCKS, ''));
  if (view instanceof Group) for (const child of view.children) words(child, found);
  return found;
}
/** What one has and the other hasn't. */
function without(one: readonly string[], other: readonly string[]): string[] {
  const left = [...other];
  return one.filter(word => !left.includes(word) || !left.splice(left.indexOf(word), 1));
}

/** The parts that have come, gone or changed between two pictures. */
const changes = (before: Picture, after: Picture): string[] =>
  [...new Set([...before.keys(), ...after.keys()])].filter(part => before.get(part) !== after.get(part));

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

/** The same luck for every tour, so that what one has found the next one finds again. */
export function standStill(): void {
  let seed = 1;
  Math.random = () => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed / 2_147_483_647;
  };
}

/**
 * Enters with a new character and taps every control, window after window, as deep as told: through the same road as a finger. After
 * `seconds` it ends. Tells each fault at once, with the road of taps that leads there. With `pages` it sees all pages of the activities
 * instead of what the home screen leads to.
 */
export function tour(phone: boolean, depth: number, seconds: number, pages = false): Findings {
  const begun = performance.now();
  const isLate = () => performance.now() - begun > seconds * 1000;
  standStill();
  const { zone, stage, heard, sent } = joinGame(phone);
  const found: Findings = { taps: 0, windows: 0, faults: new Set(), lost: [], late: false };
  let road: string[] = [];
  /** Where the road begins: on the home screen, or on a page of the hub. */
  let from: { id: number; group: number } | undefined;
  /** What a tap has told the developer is an answer as well. */
  let told = 0;
  const { error, warn, log } = console;
  const report = (fault: string) => {
    if (found.faults.has(fault) || Object.values(ACCEPTED).some(one => one.test(fault))) return;
    found.faults.add(fault);
    log(`${fault}\n  ${[phone ? 'phone' : 'desktop', ...(from ? [`activity ${from.id}`] : []), ...road].join(' > ')}`);
  };
  const tell = (...parts: unknown[]) => {
    told++;
    report(parts.map(part => (part instanceof Error ? part.stack?.split('\n').slice(0, 3) : part)).join(' '));
  };
  Object.assign(console, { error: tell, warn: tell, log: () => {} });
  const speaks = (texts: object, id: string | symbol) => {
    if (typeof id === 'string' && !(id in texts)) report(`text ${id} doesn't exist`);
    return Reflect.get(texts, id);
  };
  Object.assign(cm, { lang: new Proxy(cm.lang, { get: speaks }) });
  // A notice answers also when the same one still stands there.
  goLive({
    ncm: new Proxy(ncm, {
      get(notices, name, self) {
        told++;
        return Reflect.get(notices, name, self);
      },
    }),
  });
  // As on the web page, which has the agreements, can begin anew, and opens other pages, also to pay.
  Object.assign(Vars, { client: 2, payType: 1 });
  Object.assign(js_gameVars, operatorFiles(0, '')['subcontractingAgreement/agreement_1_1_1.txt']);
  const done = () => void told++;
  Object.assign(globalThis, { apiReloadGame2: done, open: done, openWindowsUrl: done });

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
      pass(SETTLED, stage); // the map closes what has opened before it
    }
    pass(4, stage);
    if (!from) return;
    activities.open(null, from.group, from.id);
    pass(SETTLED, stage);
  };
  const find = (name: string) => controls(one => nameOf(one) === name)[0];
  /** Taps a control. What has asked the zone for something, or has brought something else under the finger, asks nothing at a second tap. */
  let atOnce = new Set<number>();
  /** What the player saw after a moment: a key that flashes has answered, too. */
  let soon = picture();
  const press = (name: string): boolean => {
    const control = find(name);
    const at = control && middleOf(control);
    if (!at) return false;
    const asked = sent.length;
    const target = stage.touches.find(at.x, at.y);
    const before = offered();
    stage.touches.tap(at.x, at.y);
    const hasAsked = sent.length > asked;
    atOnce = new Set(uim.open.map(({ uiType }) => uiType));
    const opened = [...offered()].filter(one => !before.has(one));
    pass(AGAIN, stage);
    soon = picture();
    const left = offered();
    const stays = opened.filter(one => left.has(one));
    if (opened.length && !stays.length) report(`${name} opens ${opened[0]}, which is gone at once`);
    if (hasAsked || stays.length || stage.touches.find(at.x, at.y) !== target) {
      const until = sent.length;
      stage.touches.tap(at.x, at.y);
      for (const id of sent.slice(until)) report(`a second tap on ${name} asks ${id}`);
      pass(AGAIN, stage);
      const now = offered();
      const isUndone = !stays.some(one => now.has(one)) && [...before].every(one => now.has(one));
      if (stays.length && isUndone) report(`a second tap on ${name} takes ${stays[0]} away`);
    }
    pass(SETTLED, stage);
    return true;
  };
  const view = () => uim.open.map(({ uiType }) => uiType).join();
  const hiding = () => uim.open.filter(({ uiType, visible }) => visible && baseLayer.isPopLayer(uiType)).map(({ uiType }) => uiType);
  /** A window shows the same when it opens once more, and not what it could choose only then. */
  const openAgain = ({ uiType, opd }: Opened) => {
    const look = (): string[] => {
      const window = uim.getUI(uiType);
      return window ? words(window) : [];
    };
    const first = look();
    uim.hide(uiType);
    if (!uim.show(uiType, opd)) return;
    pass(SETTLED + AGAIN, stage);
    const again = look();
    const [gone, come] = [without(first, again), without(again, first)];
    if (gone.length + come.length) report(`window ${uiType} opens again without ${gone.slice(0, 4)} and with ${come.slice(0, 4)}`);
  };

  zone.level(LEVEL);
  for (const money of PURSE) zone.give(money, 1_000_000);
  pass(40, stage);
  const known = new Set<string>();
  /** Goes a road again, until one of these controls can be pressed. What was chosen, folded out or claimed before needs no second tap. */
  const follow = (way: string[], wanted: ReadonlySet<string>, windows: readonly Opened[]) => {
    const isThere = () => !!controls(one => wanted.has(nameOf(one)))[0];
    const walk = (steps: string[]) => {
      for (const [at, step] of steps.entries()) if (!find(steps[at + 1] ?? '') && !isThere()) press(step);
      return isThere();
    };
    goHome();
    if (walk(way)) return true;
    // A prize that was claimed leads nowhere any more: what it had opened opens by itself.
    for (const { uiType, opd } of windows) if (!(opd?.data instanceof Entity)) uim.show(uiType, opd);
    pass(SETTLED, stage);
    return walk(way.filter(step => windows.some(({ name }) => step.startsWith(`${name}/`))));
  };
  /**
   * Taps everything in the windows that a road of taps has opened. What opens or appears then is explored at once, while the road to it is
   * as it was: the old controls after those that have just come.
   */
  const explore = (way: string[], windows: readonly Opened[], level = 1, old: ReadonlySet<string> = new Set()): void => {
    let here = view();
    const isHere = (control: DisplayObject) => !windows.length || windows.some(({ name }) => nameOf(control).startsWith(`${name}/`));
    const unknown = () => controls(control => !known.has(nameOf(control)) && isHere(control)).map(nameOf);
    for (let names = unknown(); names.length && !isLate(); names = unknown()) {
      const name = names.find(one => !old.has(one)) ?? names[0]!;
      known.add(name);
      road = [...way, name];
      closeSmall();
      const earlier = picture();
      pass(SECOND, stage);
      const [before, said, open, ahead] = [picture(), heard.length, new Set(uim.open), new Set(unknown())];
      told = 0;
      const wasChosen = isInChosen(find(name) ?? null);
      const map = gd.map.curMapId;
      if (!press(name)) continue;
      found.taps++;
      if (gd.map.curMapId !== map && Capability.onBack) report(`${name} leads to a map that ${hiding()} hides`);
      const restless = new Set(changes(earlier, before));
      const answers = [soon, picture()].flatMap(seen => changes(before, seen)).filter(part => !restless.has(part));
      if (!wasChosen && !answers.length && !told && heard.slice(said).every(id => id === HEARTBEAT))
        report(`a tap on ${name} changes nothing`);
      for (const id of zone.unanswered) report(`nobody answers the request ${id}`);
      const opened = uim.open.filter(one => !open.has(one)) as unknown as (DisplayObject & Opened)[];
      for (const one of opened) if (isEmpty(one)) report(`window ${one.uiType} of ${name} shows nothing`);
      found.windows += opened.length;
      const doors = opened.map(openedBy);
      const [first, ...others] = doors; // those that come together depend on each other
      if (first && !others.length && atOnce.has(first.uiType) && uim.getUI(first.uiType)) openAgain(first);
      if (opened.length && level < depth) explore(road, doors, level + 1);
      else if (view() === here && unknown().some(one => !ahead.has(one)))
        explore(isBeside(way.at(-1), name) ? [...way.slice(0, -1), name] : road, windows, level, ahead);
      if (view() === here) continue;
      const left = new Set([...ahead].filter(one => !known.has(one)));
      if (!left.size) return;
      if (!follow(way, left, windows)) found.lost.push(...left);
      here = view();
    }
  };
  try {
    goHome();
    if (!pages) explore([], []);
    const buttons = Object.values(zone.content.tables.activebuttons!) as { data: string }[];
    for (const one of Object.values(zone.content.tables.activitys!) as { id: number; group: number }[]) {
      if (!pages || !buttons.some(({ data }) => data === `${HUB}#${one.group}`)) continue;
      from = one;
      goHome();
      for (const name of known) if (name.startsWith('ActivityPop/')) known.delete(name);
      for (const tab of controls()) if (OTHER_PAGES.test(nameOf(tab))) known.add(nameOf(tab));
      explore([], [openedBy(uim.getUI(HUB) as unknown as DisplayObject & Opened)]);
    }
  } catch (fault) {
    report(String((fault as Error).stack));
  }
  found.late = isLate();
  found.lost = [...new Set(found.lost)].filter(name => !known.has(name));
  Object.assign(console, { error, warn, log });
  Capability.mobileUI = false;
  return found;
}
