import { GameEventCenter } from '../src/core/GameEventCenter';
import { gd, mStage, uim } from '../src/core/live';
import { Subject } from '../src/core/Subject';
import { Button, type RadioGroup } from '../src/engine/Button';
import { clock } from '../src/engine/clock';
import type { DisplayObject } from '../src/engine/DisplayObject';
import { Group } from '../src/engine/Group';
import { Image } from '../src/engine/Image';
import { Input } from '../src/engine/Input';
import { Label } from '../src/engine/Label';
import { ItemRenderer, List } from '../src/engine/List';
import { paintQueue, pictureCount } from '../src/engine/pictures';
import { Scroller } from '../src/engine/Scroller';
import { Slider } from '../src/engine/Slider';
import { tweenCount } from '../src/engine/tween';
import { Ticker } from '../src/ui/Ticker';
import { UIManager } from '../src/ui/UIManager';
import { excuses, samples, scenes } from './game';

/** One thing that can be opened: a window by its type, or a scene by its name. */
export type Shown = string;

const isWindow = (name: Shown): boolean => Number(name) > 0;

/** Opens a window with its sample, or a scene; gives a function that closes it, with the windows that it opened. */
export function open(name: Shown): () => void {
  const before = new Set(uim.open);
  const close = (isWindow(name) ? samples[Number(name)] : scenes[name])?.();
  if (isWindow(name) && !uim.getUI(Number(name))) uim.show(Number(name));
  return () => {
    if (typeof close === 'function') close();
    // Closing one can open another.
    for (let round = 0; round < 3; round++) for (const view of uim.open) if (!before.has(view)) uim.hide(view.uiType);
  };
}

/** Everything there is to look at. */
const everything = (): Shown[] => [...Object.keys(UIManager.bindingrelation), ...Object.keys(scenes)];

/** What these words name, numbers a window with its scenes; without words everything. */
export const chosen = (words: readonly string[]): Shown[] =>
  everything().filter(name => !words.length || words.some(word => (Number(word) ? name.split(' ')[0] === word : name.includes(word))));

const count = (object: DisplayObject): number =>
  1 + (object instanceof Group ? object.children.reduce((sum, child) => sum + count(child), 0) : 0);

/** What an open window holds, and a closed one must have given back. */
const holdings = (): Record<string, number> => ({
  timers: clock.pending - (tweenCount() > 0 ? 1 : 0),
  tweens: tweenCount(),
  listeners: GameEventCenter.listenerCount,
  observers: Object.values(gd).reduce((sum, store) => sum + (store instanceof Subject ? store.observerCount : 0), 0),
  objects: count(mStage),
});

/** So long a window may take until it is painted, in milliseconds. */
const PATIENCE = 20_000;

/** Waits until everything is placed and painted. */
async function settle(): Promise<void> {
  const late = performance.now() + PATIENCE;
  for (let round = 0; round < 2 || (pictureCount().waiting > 0 && performance.now() < late); round++) {
    mStage.settle();
    paintQueue(1000);
    await new Promise(done => setTimeout(done));
  }
}

export interface Box {
  x: number;
  y: number;
  right: number;
  bottom: number;
}

export function boxOf(object: DisplayObject): Box {
  const { x, y } = object.localToGlobal(0, 0);
  const end = object.localToGlobal(object.width, object.height);
  return { x, y, right: end.x, bottom: end.y };
}

export const common = (a: Box, b: Box): Box => ({
  x: Math.max(a.x, b.x),
  y: Math.max(a.y, b.y),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
});

export const areaOf = ({ x, y, right, bottom }: Box): number => Math.max(0, right - x) * Math.max(0, bottom - y);

/** What the picture shows to be wrong, and where. */
export interface Fault {
  text: string;
  box: Box;
}

const within = (inner: Box, outer: Box, slack = 2): boolean =>
  inner.x >= outer.x - slack && inner.y >= outer.y - slack && inner.right <= outer.right + slack && inner.bottom <= outer.bottom + slack;

export const nameOf = (object: DisplayObject): string => {
  let name = '';
  for (let at: DisplayObject | null = object; at && !name; at = at.parent) name = at.name;
  return `${object.constructor.name} ${name}`;
};

const isControl = (object: DisplayObject): boolean =>
  (object instanceof Button && object.enabled) || object instanceof Input || object instanceof Slider;

/** A cell whose list does something when it is tapped. */
const isChoice = (object: DisplayObject): boolean =>
  object instanceof ItemRenderer && object.parent instanceof List && object.parent.hearsTaps;

/** What a finger can do something with. A part that others lie on hears taps for them. */
export const takesTaps = (object: DisplayObject): boolean =>
  object.touchEnabled && (isControl(object) || isChoice(object) || waitsForTaps(object));
const waitsForTaps = (object: DisplayObject): boolean => !(object instanceof ItemRenderer) && object.hears('tap');

/** It waits for taps that never come. Buttons may be switched off; through a group without a ground those of its parts come. */
const isDeaf = (object: DisplayObject): boolean =>
  waitsForTaps(object) && !object.touchEnabled && !(object instanceof Button) && !(object instanceof Group && object.touchChildren);

export const isIn = (object: DisplayObject | null, holder: DisplayObject): boolean => {
  for (let at = object; at; at = at.parent) if (at === holder) return true;
  return false;
};

/** Where a finger presses: the middle, or beside what lies there. */
const PLACES = [0.5, 0.2, 0.8];

/** What has the taps that are meant for a part: none when it has them itself, or can't be seen in `view`. */
function coverOf(object: DisplayObject, box: Box, view: Box): DisplayObject | null {
  let cover: DisplayObject | null = null;
  for (const u of PLACES)
    for (const v of PLACES) {
      const [x, y] = [box.x + u * (box.right - box.x), box.y + v * (box.bottom - box.y)];
      if (x <= view.x || x >= view.right || y <= view.y || y >= view.bottom) return null;
      if (isIn(mStage.hit(x, y), object)) return null;
      const found = mStage.touches.find(x, y);
      if (isIn(found, object) || isShade(found)) return null;
      cover ??= found;
      if (isControl(object)) return cover;
      // Prizes to claim and the like lie on the cell of their item.
      for (let at: DisplayObject | null = found; at; at = at.parent) if (takesTaps(at) && !isIn(object, at)) return null;
    }
  return cover;
}

/** An open sheet lies over its page on purpose, and a lock over what is closed. */
export const isShade = (object: DisplayObject | null): boolean => {
  const sheet = object?.parent;
  return (
    /^(shade|img_lock)/.test(object?.name ?? '') || !!sheet?.children.some(({ name, visible }) => visible && /^(img_)?shade/.test(name))
  );
};

/** A full stop may stand beyond the end of its line, by this part of its size. */
const HANGING = 0.6;

/** What is wrong with a text: cut, or larger than its place. */
function textFault(label: Label): string | null {
  if (!label.text.trim()) return null;
  const shown = label.lines.flatMap(line => line.pieces.map(piece => piece.text)).join('');
  return shown.includes('…') && !label.text.includes('…') ? `"${label.text}" is cut to "${shown}"` : sizeFault(label);
}
/** A text that leaves its place. */
export function sizeFault(label: Label): string | null {
  if (label.askedWidth > 0 && label.textWidth > label.width + (label.lines.length > 1 ? HANGING * label.size : 2))
    return `"${label.text}" is wider than its place`;
  if (label.askedHeight > 0 && label.textHeight > label.height + label.size * 0.6) return `"${label.text}" is higher than its place`;
  return null;
}

export const stageBox = (): Box => ({ x: 0, y: 0, right: mStage.stageWidth, bottom: mStage.stageHeight });
/** All of the stage is seen, not only what a scroller shows of its content. */
const isWhole = (view: Box): boolean => within(stageBox(), view, 0);

/** Everything wrong that can be seen below an object. `view` is the part of the stage in which it is shown. */
function faultsIn(object: DisplayObject, view: Box, isTouched = true): string[] {
  if (!object.visible || object instanceof Ticker) return [];
  const box = boxOf(object);
  const faults: string[] = [];
  const tell = (fault: string) => faults.push(`${nameOf(object)}: ${fault}`);
  if (object instanceof Label) {
    const fault = textFault(object);
    if (fault) tell(fault);
  } else if (object instanceof Image) {
    if (object.source && !object.naturalWidth) tell(`no picture "${object.source}"`);
  } else if (isControl(object) && isWhole(view) && !within(box, stageBox())) tell('stands outside of the stage');
  else if (isDeaf(object)) tell('waits for taps and takes none');
  else if (isTouched && takesTaps(object)) {
    const cover = coverOf(object, box, view);
    if (cover) tell(`its taps go to ${nameOf(cover)}`);
  }
  if (object instanceof Group && !(object instanceof Button) && !(object instanceof Input))
    for (const child of object.children)
      faults.push(...faultsIn(child, object instanceof Scroller ? common(box, view) : view, isTouched && object.touchChildren));
  return faults;
}

/** Controls of a page that lie beyond the frame of its window. */
function strays(object: DisplayObject, frame: Box): string[] {
  if (!object.visible || object instanceof Scroller) return [];
  if (isControl(object)) return within(boxOf(object), frame, 12) ? [] : [`${nameOf(object)}: sticks out of its window`];
  return object instanceof Group ? object.children.flatMap(child => strays(child, frame)) : [];
}

/** All that can be seen to be wrong now. */
function faults(): string[] {
  const windows = [...uim.open] as unknown as (Group & { group_page?: Group })[];
  return [
    ...faultsIn(mStage, stageBox()),
    ...windows.flatMap(window => (window.group_page ? strays(window.group_page, boxOf(window)) : [])),
  ];
}

const OVERVIEW = { w: 568, h: 320, columns: 4, rows: 5 };
/** One picture a sheet, as large as on the phone. */
export const FULL = { w: 1136, h: 640, columns: 1, rows: 1 };

/** Sheets of pictures, for people to look at. */
export class Sheets {
  readonly done: string[] = [];
  private canvas = document.createElement('canvas');
  private at = 0;

  constructor(private tile = OVERVIEW) {}

  /** Adds what the stage shows now, with a frame around each fault. */
  add(name: Shown, marks: readonly Box[] = []): void {
    const { w, h, columns, rows } = this.tile;
    const { canvas } = this;
    if (this.at === 0) Object.assign(canvas, { width: columns * w, height: rows * h });
    const g = canvas.getContext('2d')!;
    const [x, y] = [(this.at % columns) * w, Math.floor(this.at / columns) * h];
    mStage.frame(); // the picture can be read only in the same breath
    g.drawImage(mStage.canvas!, x, y, w - 2, h - 2);
    g.fillStyle = '#F4C566';
    g.font = '14px sans-serif';
    g.fillText(name, x + 6, y + 16);
    Object.assign(g, { strokeStyle: '#FF00FF', lineWidth: 2 });
    const [wide, high] = [w / mStage.stageWidth, h / mStage.stageHeight];
    for (const box of marks) g.strokeRect(x + box.x * wide, y + box.y * high, (box.right - box.x) * wide, (box.bottom - box.y) * high);
    if (++this.at === columns * rows) this.finish();
  }

  finish(): void {
    if (this.at > 0) this.done.push(this.canvas.toDataURL('image/png'));
    this.at = 0;
  }
}

/** Lets a second pass and everything come to rest. */
async function pass(): Promise<void> {
  for (let frame = 0; frame < 14; frame++) {
    clock.advance(50, 50);
    mStage.settle();
  }
  await settle();
}

/** What a window and its pages have in common: tabs, and the page of the chosen one. */
interface Tabbed {
  occupation?: RadioGroup | null;
  page?: Tabbed | null;
}

/** Chooses each further tab of a window, and each tab of its pages, as a player would. */
async function eachTab(host: Tabbed | undefined, seen: (tab: string) => void): Promise<void> {
  const group = host?.occupation;
  const page = host?.page;
  if (page) await eachTab(page, seen);
  const tabs = Array.from({ length: group?.numRadioButtons ?? 0 }, (_, at) => group!.getRadioButtonAt(at)!);
  for (const tab of tabs) {
    if (tab.selected || tab.disposed || tab.filter === 'grey') continue;
    group!.choose(tab);
    await pass();
    seen(tab.label);
    if (host?.page) await eachTab(host.page, seen);
  }
}

/** How long each thing took to open, in milliseconds: until all is placed, without painting. */
export const openedIn: Record<Shown, number> = {};

/** Opens one thing, looks at it and its tabs, closes it, and tells what was wrong. */
export async function look(name: Shown, sheets?: Sheets, measure?: () => Fault[]): Promise<string[]> {
  const errors: string[] = [];
  const isExcused = ({ text }: Fault): boolean => Object.keys(excuses[name] ?? {}).some(part => text.includes(part));
  const { error } = console;
  console.error = (...parts: unknown[]) => void errors.push(parts.map(part => (part instanceof Error ? part.stack : part)).join(' '));
  const see = (tab = '') => {
    const measured = (measure?.() ?? []).filter(fault => !isExcused(fault));
    sheets?.add(
      `${name} ${tab}`,
      measured.map(({ box }) => box),
    );
    errors.push(...[...faults(), ...measured.map(({ text }) => text)].map(fault => `${tab} ${fault}`.trim()));
  };
  try {
    const before = holdings();
    const start = performance.now();
    const close = open(name);
    mStage.settle();
    openedIn[name] = performance.now() - start;
    await pass();
    see();
    if (isWindow(name)) await eachTab(uim.getUI(Number(name)) as Tabbed | undefined, see);
    close();
    clock.advance(150, 50);
    mStage.settle();
    const after = holdings();
    for (const [what, held] of Object.entries(after))
      if (held > before[what]!) errors.push(`${held - before[what]!} ${what} remain after closing`);
  } catch (fault) {
    errors.push(String((fault as Error).stack));
  } finally {
    console.error = error;
  }
  return [...new Set(errors)];
}
