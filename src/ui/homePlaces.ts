import { apart, type Box } from '../core/box';
import { homeButtons } from '../core/doors';
import { guim, mStage, uim } from '../core/live';
import { type Standing, standingOf } from '../core/windowTypes';
import type { DisplayObject, Point } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { Logic } from '../util/Logic';
import { boxOf, clearest, said } from './clearest';
import { fights } from './fights';
import { gameHeight } from './gameHeight';
import { baseLayer } from './MainLayer';
import type { NoticeLine } from './notice/NoticeLine';
import type { UIBase } from './UIBase';

interface Guest {
  /** Where it would like to stand, on the stage. */
  wish: () => Point;
  /** What a group of buttons covers. Buttons only keep off other controls, and are there even where no place is free. */
  area?: () => Box;
  /** It lies above the windows, and keeps off those as well. */
  above?: boolean;
  /** Nobody misses it in a fight. */
  idle?: boolean;
  /** There was no room: it is hidden until there is. */
  waits?: boolean;
  /** Where it was put last. */
  at?: Box;
  /** It was disposed a moment ago: the next prompt may come to the same place. */
  gone?: boolean;
  /** The place that was found for it, if there was one, among all that stood there: it isn't searched again until something has moved. */
  found?: { among: string; free: Point | null };
}

/** The windows that make up the home screen: what can be pressed in them counts. Others are kept clear as a whole. */
const views = (kept: Standing['spared']): DisplayObject[] =>
  uim.open.filter(({ uiType, visible }) => visible && standingOf(uiType).spared === kept);
const GAP = 4;
/** So far above the lower edge reach the joystick and the run key of a phone: at the left nothing else lies there. */
export const STEERING = 216;
const STEP = 8;
/** The strip at the lower edge. */
const STRIP = 29;
/** The own character, its name and the numbers over its head, around the middle of the stage. */
const OWN = { x: -60, y: -140, width: 120, height: 180 };
/** It and whom it fights, at either side, with the numbers over both and those that fall below its feet: a great boss stands three cells away. */
const FIGHT = { x: -280, y: -230, width: 560, height: 290 };
/** Below it, beside the words that tell who fights, rises of the attack are celebrated. */
const RISE = { x: 64, y: 64, width: 240, height: 116 };

/** At the upper edge the life of a great foe shows, and whose it is. */
const FOE = { y: 0, width: 560, height: 84 };
/** Announcements come here, and below the own character and its foe the short lines, at most four. */
const ANNOUNCEMENTS = { y: 100, width: 240, height: 92 };
/** The column of short lines begins so far below the middle. */
const COLUMN = { y: 32, height: 136 };
/** The words of most lines are no longer. */
const LINE = 150;
/** So far beside the words of a line its band is dark. */
const BAND = 36;
/** What a column over a window takes: longer lines go on in a second row. */
const OVER = { width: 240, height: COLUMN.height };
/** What is only read for a moment keeps off the upper rows of buttons. */
const TOP = 196;

/** Where the game ends on a stage that may be higher. */
const bottomOf = (): number => (mStage.stageHeight + gameHeight()) / 2;
const aroundMiddle = (box: Box): Box => ({ ...box, x: mStage.stageWidth / 2 + box.x, y: mStage.stageHeight / 2 + box.y });

/** Where parts that are read stand, as far as they show. */
function shown(parts: ReadonlySet<DisplayObject>): Box[] {
  const isRead = (part: DisplayObject): boolean => part.visible && !!part.stage && part.width > 1 && !(part instanceof Label && !part.text);
  return [...parts].filter(isRead).map(part => boxOf(part));
}

/** The boxes of all that can be pressed inside of a view. */
function pressable(view: DisplayObject, without: ReadonlySet<DisplayObject>, found: Box[] = []): Box[] {
  if (!view.visible || without.has(view)) return found;
  if (view.hears('tap') || view.hears('begin') || view.hears('itemTap')) found.push(boxOf(view));
  if (view instanceof Group) for (const child of view.children) pressable(child, without, found);
  return found;
}

/**
 * The owner of the places on the home screen. Its controls stand where their windows put them. Whatever else shows there (prompts,
 * offers, small launchers) is a guest: it says where it would like to stand, and gets the nearest place on which it covers nothing
 * that can be pressed, no other guest and not the own character. One for which there is no room waits unseen.
 */
class HomePlaces {
  private readonly guests = new Map<DisplayObject, Guest>();
  private readonly read = new Set<DisplayObject>();
  private readonly grounds = new Set<DisplayObject>();
  /** The player looks for a button in the panel of all windows: what finds no room waits until the panel is away. */
  chooses = false;
  /** Where those stand that are only read for a moment. */
  private readonly passing = new Map<Group, Box>();
  /** The controls of the home screen, while all guests are settled one after the other. */
  private readonly controls = new Map<DisplayObject, readonly Box[]>();

  /** How far a notch reaches into the left edge. */
  get left(): number {
    return Logic.isMiniGame() ? Logic.getMiniGameSafeAreaTop() : mStage.safeLeft;
  }

  /** Gives a view its place. It moves on by itself when a control comes to lie below it, until it is disposed. */
  stand(view: DisplayObject, wish: () => Point, area?: () => Box, above = false): void {
    this.admit(view, { wish, area, above });
  }

  /** The same for what only advertises: it waits while the character fights, unless it lies on nothing at all. */
  advertise(view: DisplayObject, wish: () => Point): void {
    this.admit(view, { wish, idle: true });
  }
  private admit(view: DisplayObject, guest: Guest): void {
    this.guests.set(view, { ...guest, waits: this.guests.get(view)?.waits });
    this.put(view, guest.wish());
    this.settle(view);
  }

  /** It has its place from somewhere else. */
  leave(view: DisplayObject): void {
    if (this.guests.get(view)?.waits) view.visible = true;
    this.guests.delete(view);
  }

  /** Parts of the home screen that are read, not pressed: what else shows keeps off them as well, as long as there is room elsewhere. */
  spare(...parts: DisplayObject[]): void {
    for (const part of parts) this.read.add(part);
  }

  /** Grounds of what is read: they are kept clear as a whole only while there is much room, and from what shows for a moment. */
  spareGround(...parts: DisplayObject[]): void {
    for (const part of parts) this.grounds.add(part);
  }

  /** Once a second: who stands on something by now moves on. */
  check(): void {
    for (const parts of [this.read, this.grounds]) for (const part of parts) if (part.disposed) parts.delete(part);
    for (const region of views('controls')) this.controls.set(region, this.controlsOf(region));
    for (const [view, guest] of this.guests) {
      if (!view.disposed) this.settle(view);
      else if (guest.gone) this.guests.delete(view);
      else guest.gone = true;
    }
    this.controls.clear();
  }

  /** A window has opened: what lies above the windows doesn't stand in front of its buttons until the next second. */
  makeWay(): void {
    for (const [view, { above }] of this.guests) if (above && !view.disposed) this.settle(view);
  }

  /** The middle and the width of the column of short lines, and where it begins: below the fight, or where open windows say least. */
  notices(column: Group): { x: number; y: number; width: number } {
    const from = this.belowFight;
    if (!this.windows(column).length) {
      // Whoever speaks at the left lies above the lines, and may reach down to them.
      const speaking = views('whole').map(view => boxOf(view));
      const y = Math.max(from.y, ...speaking.flatMap(box => (apart(box, this.column) ? [] : box.y + box.height + GAP)));
      this.passing.set(column, { ...this.column, y });
      return { ...from, y };
    }
    const wish = column.numChildren ? column.x : views('controls').length ? from.x : mStage.stageWidth / 2;
    // Lines that were made beside the fight may be wider than those over a window.
    const widest = Math.max(OVER.width, ...column.children.map(line => (line as NoticeLine).label.width));
    const { x, y, width } = this.pass(column, { ...OVER, width: widest, x: wish - widest / 2, y: from.y });
    return { x: x + width / 2, y, width };
  }

  /** A place for what is only read, for a moment: as near to its wish as it gets without lying on the words of an open window, or on others like it. */
  pass(view: Group, wish: Box): Box {
    this.passing.delete(view);
    const windows = this.windows(view);
    const room = { x: this.left + GAP, y: TOP, width: 0, height: bottomOf() - STRIP - TOP };
    room.width = mStage.stageWidth - mStage.safeRight - GAP - room.x;
    const prompts = [...this.guests].flatMap(
      ([guest, { at }]) => (guest.disposed ? at : guest.visible && guest.stage && boxOf(guest)) || [],
    );
    const seen = windows.every(window => apart(boxOf(window), aroundMiddle(OWN)));
    const fight = seen ? [aroundMiddle(FIGHT)] : [];
    const place = clearest(wish, room, windows, views('controls'), [
      ...this.passed,
      ...prompts,
      ...this.words,
      ...shown(this.grounds),
      ...fight,
    ]);
    this.passing.set(view, place);
    return place;
  }

  /** Where something is read for a moment now. */
  private get passed(): Box[] {
    for (const one of this.passing.keys()) if (!one.stage || !one.numChildren) this.passing.delete(one);
    return [...this.passing.values()];
  }

  /** All that is read or pressed on the home screen now. */
  get front(): Box[] {
    const stage = { x: 0, y: 0, width: mStage.stageWidth, height: mStage.stageHeight };
    const home = uim.open.filter(({ uiType, visible }) => visible && !baseLayer.isPopLayer(uiType));
    const guests = [...this.guests].filter(([view]) => view.visible && view.stage).map(([view, { area }]) => boxOf(view, area?.()));
    // Columns are kept clear as a whole, but what stands behind their free room can be read; not under the dark bands of their lines.
    const lines = [...this.passing.keys()].filter(view => view.stage).flatMap(view => said(view, stage));
    const bands = lines.map(line => ({ ...line, x: line.x - BAND, width: line.width + 2 * BAND }));
    const wholes = views('whole').map(view => boxOf(view));
    return [...home.flatMap(view => said(view, stage)), ...wholes, ...this.words, ...bands, ...guests];
  }

  /** Windows that show something, and not only for a moment. */
  windows(without: DisplayObject): DisplayObject[] {
    const shows = ({ children }: Group): boolean => children.some(({ visible }) => visible);
    return uim.open.filter(
      view => view !== without && view.visible && view.touchChildren && baseLayer.isPopLayer(view.uiType) && shows(view),
    );
  }

  /** What is read for a moment stands here now, and short lines come at any moment of a fight. */
  get moments(): Box[] {
    return [this.column, ...this.passed];
  }

  /** The same without the short lines: beside their words names can be read. */
  get banners(): Box[] {
    const { x, y } = this.column;
    return this.passed.filter(box => box.x !== x || box.y !== y);
  }

  private get column(): Box {
    const { x, y, width } = this.belowFight;
    return { x: x - width / 2, y, width, height: COLUMN.height };
  }

  private get belowFight(): { x: number; y: number; width: number } {
    const middle = mStage.stageWidth / 2;
    const from = this.left + 222;
    const to = middle + OWN.x;
    const width = Math.min(360, to - from);
    return { x: to - width / 2, y: mStage.stageHeight / 2 + COLUMN.y, width };
  }

  private settle(view: DisplayObject): void {
    const guest = this.guests.get(view)!;
    if (!view.stage || !(view.visible || guest.waits) || !(guest.above || views('controls').length)) return;
    if (guest.above && guim?.masks) {
      // It would lie under the mask, or over the one control that can be pressed.
      guest.waits = true;
      view.visible = false;
      return;
    }
    const box = boxOf(view, guest.area?.());
    const taken = [...this.taken(view), ...(guest.area ? [] : [aroundMiddle(OWN)])];
    const kept = guest.area ? taken : [...taken, ...this.kept];
    if (!guest.waits && kept.every(one => apart(box, one))) return;
    const from = guest.wish();
    const dx = box.x - view.localToGlobal().x;
    const dy = box.y - view.localToGlobal().y;
    const wish = { ...box, x: from.x + dx, y: from.y + dy };
    const boxes = [wish, ...kept].map(({ x, y, width, height }) => `${x} ${y} ${width} ${height}`);
    const among = [guest.idle && fights(), this.chooses, uim.checkHasPopUI(), ...boxes].join();
    if (guest.found?.among !== among) guest.found = { among, free: this.placeFor(view, wish, taken, kept) };
    const { free } = guest.found;
    // A window that has opened is seen: its countdown runs.
    guest.waits = !free && !guest.area && !uim.open.includes(view as UIBase);
    view.visible = !guest.waits;
    if (free) this.put(view, { x: free.x - dx, y: free.y - dy });
  }

  /** Off all that is read and will be if there is room, else at least off the fight, and off what is read now. */
  private placeFor(guest: DisplayObject, wish: Box, taken: readonly Box[], kept: readonly Box[]): Point | null {
    const { area, idle } = this.guests.get(guest)!;
    const clear = (area ? null : nearest(wish, [...kept, ...shown(this.grounds), aroundMiddle(RISE)])) ?? nearest(wish, kept);
    if (clear || (idle && fights())) return clear;
    const fight = aroundMiddle(FIGHT);
    const { x, y, width, height } = this.column;
    const lines = { x: x + (width - LINE) / 2, y, width: LINE, height };
    for (const read of [[fight, ...this.words, lines], [fight, ...this.words], [fight], []]) {
      const place = nearest(wish, [...taken, ...read]);
      if (place) return place;
    }
    return this.overIcons(guest, wish);
  }

  /** Better over icons that lead to windows for a while than unseen, but never over the keys of a fight; while a window or the panel is open, it can wait. */
  private overIcons(guest: DisplayObject, wish: Box): Point | null {
    if (this.guests.get(guest)?.area || this.chooses || uim.checkHasPopUI()) return null;
    const taken = this.taken(guest, homeButtons.window);
    return nearest(wish, [...taken, aroundMiddle(OWN)]) ?? nearest(wish, taken);
  }

  /** What a guest may not cover, but for one part of the home screen. */
  private taken(guest: DisplayObject, open?: DisplayObject): Box[] {
    const isButtons = !!this.guests.get(guest)?.area;
    // Prompts give way to buttons, not the other way round.
    const ignored = [...this.guests].filter(([view, { area }]) => view === guest || (isButtons && !area)).map(([view]) => view);
    const regions = views('controls').filter(view => view !== open);
    const controls = regions.flatMap(region => this.controls.get(region) ?? this.controlsOf(region));
    const others = [...this.guests]
      .filter(([view]) => !ignored.includes(view) && view.visible && view.stage)
      .map(([view, { area }]) => boxOf(view, area?.()));
    const windows = this.guests.get(guest)?.above ? this.windows(guest) : [];
    const wholes = [...views('whole'), ...windows];
    // Tabs stand out of their window; what darkens the whole screen behind it is no control.
    const besides = windows.flatMap(view => pressable(view, new Set())).filter(({ width }) => width < mStage.stageWidth);
    return [...controls, ...wholes.map(view => boxOf(view)), ...besides, ...others].filter(({ width, height }) => width > 1 && height > 1);
  }

  /** What can be pressed in a part of the home screen; guests are asked by themselves, since they move. */
  private controlsOf(region: DisplayObject): Box[] {
    return pressable(region, new Set(this.guests.keys()));
  }

  /** What a guest keeps clear as long as there is room elsewhere. */
  private get kept(): Box[] {
    const [foe, announcements] = [FOE, ANNOUNCEMENTS].map(box => ({ ...box, x: (mStage.stageWidth - box.width) / 2 }));
    return [foe!, announcements!, this.column, aroundMiddle(FIGHT), ...this.words];
  }

  private get words(): Box[] {
    return shown(this.read);
  }

  /** Moves a view so that its origin lies on a point of the stage. */
  put(view: DisplayObject, point: Point): void {
    const now = view.localToGlobal();
    const from = view.parent?.globalToLocal(now.x, now.y) ?? now;
    const to = view.parent?.globalToLocal(point.x, point.y) ?? point;
    view.setPosition(Math.round(view.x + to.x - from.x), Math.round(view.y + to.y - from.y));
    const guest = this.guests.get(view);
    if (guest) guest.at = boxOf(view);
  }
}

/** The points of a square, those nearest to its middle first: how far along and how far out of it x and y lie. */
const SQUARE: readonly (readonly [alongX: number, outX: number, alongY: number, outY: number])[] = [1, -1].flatMap(edge => [
  [1, 0, 0, edge] as const,
  [-1, 0, 0, edge] as const,
  [0, edge, 1, 0] as const,
  [0, edge, -1, 0] as const,
]);

/** The free place that is nearest to a wish, looked for in growing squares around it. */
function nearest({ x: wishX, y: wishY, width, height }: Box, taken: readonly Box[]): Point | null {
  const left = homePlaces.left + GAP;
  const right = mStage.stageWidth - mStage.safeRight - width - GAP;
  const bottom = bottomOf() - STRIP - height - GAP;
  const isFree = (x: number, y: number): boolean =>
    x >= left &&
    y >= GAP &&
    x <= right &&
    y <= bottom &&
    taken.every(
      one => x - GAP >= one.x + one.width || one.x >= x + width + GAP || y - GAP >= one.y + one.height || one.y >= y + height + GAP,
    );
  const farthest = Math.max(wishX - left, right - wishX, wishY - GAP, bottom - wishY);
  for (let far = 0; far <= farthest; far += STEP)
    for (let along = 0; along <= far; along += STEP)
      for (const [alongX, outX, alongY, outY] of SQUARE) {
        const x = wishX + along * alongX + far * outX;
        const y = wishY + along * alongY + far * outY;
        if (isFree(x, y)) return { x, y };
      }
  return null;
}

export const homePlaces = new HomePlaces();
