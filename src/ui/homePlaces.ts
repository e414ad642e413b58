import { Capability } from '../core/Capability';
import { homeButtons } from '../core/doors';
import { guim, mStage, uim } from '../core/live';
import { type Standing, standingOf } from '../core/windowTypes';
import { apart, type Box, boxOf } from '../engine/box';
import { clock } from '../engine/clock';
import type { DisplayObject, Point } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { Scroller } from '../engine/Scroller';
import { Logic } from '../util/Logic';
import { clearest, said } from './clearest';
import { fights } from './fights';
import { gameHeight } from './gameHeight';
import { baseLayer } from './MainLayer';
import type { NoticeLine } from './notice/NoticeLine';
import type { UIBase } from './UIBase';

/** What a guest of the home screen asks for. */
interface Request {
  /** Where it would like to stand, on the stage. */
  wish: () => Point;
  /** What a group of buttons covers. Buttons only keep off other controls, and are there even where no place is free. */
  buttons?: Box;
  /** It lies above the windows. */
  above?: boolean;
  /** It only advertises: it waits while the character fights, unless it lies on nothing at all. */
  idle?: boolean;
}
interface Guest extends Request {
  /** There was no room: it is hidden until there is. */
  waits?: boolean;
  /** Where it was put last, and when it came there. */
  at?: Box;
  since?: number;
  /** What its place has covered from the start: it stays there as long as that is no more. */
  covers?: Tier;
  /** The place that was found for it, if there was one, among all that stood there: it isn't searched again until something has moved. */
  found?: { among: string; free: Point | null };
}
/** Buttons lie under the windows, unless they are needed beside them. */
const keepsOffWindows = ({ buttons, above }: Guest): boolean => !buttons || !!above;

/**
 * What a guest keeps clear. Where room is scarce it covers the first of these first: rises of the attack, places where something
 * may come, short lines, other words, the fight, icons that lead to windows, the own character; but never a control.
 */
const Tier = { none: 0, rise: 1, coming: 2, line: 3, word: 4, fight: 5, icon: 6, own: 7, control: 8 } as const;
type Tier = (typeof Tier)[keyof typeof Tier];
interface Taken {
  box: Box;
  tier: Tier;
}
/** The most important thing that a box covers. */
const coveredBy = (box: Box, all: readonly Taken[]): Tier =>
  Math.max(Tier.none, ...all.map(one => (apart(box, one.box) ? Tier.none : one.tier))) as Tier;
const areaOf = ({ box: { width, height } }: Taken): number => width * height;
const taken = (tier: Tier, boxes: readonly Box[]): Taken[] =>
  boxes.filter(({ width, height }) => width > 1 && height > 1).map(box => ({ box, tier }));

/** The windows that make up the home screen: what can be pressed in them counts. Others are kept clear as a whole. */
const views = (kept: Standing['spared']): DisplayObject[] =>
  uim.open.filter(({ uiType, visible }) => visible && standingOf(uiType).spared === kept);
const GAP = 4;
/** The cross of a prompt stands so far out of its upper right corner. */
const CROSS = 10;
/** Nobody means what has come under his finger a shorter time ago. */
const SEEN = 400;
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

/**
 * The boxes of all that takes touches inside of a view: also grounds, which keep them from what stands below. A scroller counts as a
 * whole: what lies beyond its edge is neither seen nor touched.
 */
function pressable(view: DisplayObject, without: Pick<ReadonlySet<DisplayObject>, 'has'>, found: Box[] = []): Box[] {
  if (!view.visible || without.has(view)) return found;
  const isGround = view.touchEnabled && (!(view instanceof Group) || view.touchArea);
  if (isGround || view.hears('tap') || view.hears('begin') || view.hears('itemTap')) found.push(boxOf(view));
  if (view instanceof Group && view.touchChildren && !(view instanceof Scroller))
    for (const child of view.children) pressable(child, without, found);
  return found;
}

/**
 * The owner of the places on the home screen. Its controls stand where their windows put them. Whatever else shows there (prompts,
 * offers, small launchers) is a guest: it says where it would like to stand, and gets the nearest place on which it covers nothing
 * that can be pressed, no other guest and not the own character. One for which there is no room waits unseen.
 */
class HomePlaces {
  private readonly guests = new Map<DisplayObject, Guest>();
  /** Parts of the home screen that are read. */
  private readonly read = new Set<DisplayObject>();
  /** Lists that fold out of a control, over the windows of the home screen. */
  private readonly lists = new Set<DisplayObject>();
  /** The player looks for a button in the panel of all windows: what finds no room waits until the panel is away. */
  chooses = false;
  /** Where those stand that are only read for a moment. */
  private readonly passing = new Map<Group, Box>();
  /** The column of short lines. */
  private lines?: Group;
  /** Where prompts have gone since the last second but one: the next ones come there. */
  private vacated: { at: Box; kind: unknown }[] = [];

  /** How far a notch reaches into the left edge. */
  get left(): number {
    return Logic.isMiniGame() ? Logic.getMiniGameSafeAreaTop() : mStage.safeLeft;
  }

  /** Gives a view its place. It moves on by itself when a control comes to lie below it, until it is disposed. */
  stand(view: DisplayObject, request: Request): void {
    this.guests.set(view, { ...request, waits: this.guests.get(view)?.waits });
    this.put(view, request.wish());
    this.settle(view);
  }

  /** Whether the player has seen it in its place: else his finger is still at what stood there before. */
  isSeen(view: DisplayObject): boolean {
    return clock.now - (this.guests.get(view)?.since ?? 0) >= SEEN;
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

  /** A list that folds out over the home screen can be pressed as its controls can: prompts that stand there move on. Buttons wait below it. */
  clear(list: DisplayObject): void {
    this.lists.add(list);
  }

  /** Once a second: who stands on something by now moves on. */
  check(): void {
    for (const parts of [this.read, this.lists]) for (const part of parts) if (part.disposed) parts.delete(part);
    this.vacated = this.gone;
    for (const view of this.guests.keys()) if (view.disposed) this.guests.delete(view);
    const controls = this.controls();
    for (const view of this.guests.keys()) this.settle(view, controls);
  }

  /** A window has opened: until the next second nothing stands in front of its buttons, or looks out from under it. */
  makeWay(): void {
    for (const [view, guest] of this.guests) if (keepsOffWindows(guest) && !view.disposed) this.settle(view);
  }

  /** The place of the column of short lines: below the fight, or where open windows say least. Where a prompt had no other room, they leave it its words. */
  notices(column: Group): Box {
    const usual = this.column;
    this.lines = column;
    if (!this.windows(column).length && this.prompts.every(box => apart(box, usual))) {
      // Whoever speaks at the left lies above the lines, and may reach down to them.
      const speaking = views('whole').map(view => boxOf(view));
      const y = Math.max(usual.y, ...speaking.flatMap(box => (apart(box, usual) ? [] : box.y + box.height + GAP)));
      this.passing.set(column, { ...usual, y });
      return { ...usual, y };
    }
    const middle = views('controls').length ? usual.x + usual.width / 2 : mStage.stageWidth / 2;
    // Lines that were made beside the fight may be wider than those over a window.
    const width = Math.max(OVER.width, ...column.children.map(line => (line as NoticeLine).label.width));
    return this.pass(column, { ...OVER, width, x: (column.numChildren ? column.x : middle) - width / 2, y: usual.y });
  }

  /** A place for what is only read, for a moment: as near to its wish as it gets without lying on the words of an open window, or on others like it. */
  pass(view: Group, wish: Box): Box {
    this.passing.delete(view);
    const windows = this.windows(view);
    const room = { x: this.left + GAP, y: TOP, width: 0, height: bottomOf() - STRIP - TOP };
    room.width = mStage.stageWidth - mStage.safeRight - GAP - room.x;
    const isSeen = windows.every(window => apart(boxOf(window), aroundMiddle(OWN)));
    const read = [...this.shown, ...(isSeen ? [aroundMiddle(FIGHT)] : [])];
    const place = clearest(wish, room, windows, views('controls'), [
      ...this.passed,
      ...this.vacated.map(({ at }) => at),
      ...this.prompts,
      ...read,
    ]);
    this.passing.set(view, place);
    return place;
  }

  private get prompts(): Box[] {
    return [...this.guests].flatMap(([guest, { at }]) => (guest.disposed ? at : guest.visible && guest.stage && boxOf(guest)) || []);
  }

  /** Where prompts have gone since the last second, and of what kind they were. */
  private get gone(): { at: Box; kind: unknown }[] {
    return [...this.guests].flatMap(([{ disposed, constructor: kind }, { at }]) => (disposed && at ? { at, kind } : []));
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
    const guests = [...this.guests].filter(([view]) => view.visible && view.stage).map(([view, { buttons }]) => boxOf(view, buttons));
    // Columns are kept clear as a whole, but what stands behind their free room can be read; not under the dark bands of their lines.
    const lines = [...this.passing.keys()].filter(view => view.stage).flatMap(view => said(view, stage));
    const bands = lines.map(line => ({ ...line, x: line.x - BAND, width: line.width + 2 * BAND }));
    const wholes = views('whole').map(view => boxOf(view));
    return [...home.flatMap(view => said(view, stage)), ...wholes, ...this.shown, ...bands, ...guests];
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
    return this.passed.filter(box => box !== this.passing.get(this.lines!));
  }

  private get column(): Box {
    const right = mStage.stageWidth / 2 + OWN.x;
    const width = Math.min(360, right - this.left - 222);
    return { x: right - width, y: mStage.stageHeight / 2 + COLUMN.y, width, height: COLUMN.height };
  }

  /** Where parts that are read stand, as far as they show. */
  private get shown(): Box[] {
    const shows = (part: DisplayObject): boolean =>
      part.visible && !!part.stage && part.width > 1 && !(part instanceof Label && !part.text);
    return [...this.read].filter(shows).map(part => boxOf(part));
  }

  private settle(view: DisplayObject, controls?: readonly Taken[]): void {
    const guest = this.guests.get(view)!;
    // Behind a full window who waits for room waits on, like all others there.
    const isHidden = !view.visible && !(guest.waits && !Capability.onBack);
    if (!view.stage || isHidden || !(guest.above || views('controls').length)) return;
    if (guest.above && guim?.masks) {
      // It would lie under the mask, or over the one control that can be pressed.
      guest.waits = true;
      view.visible = false;
      return;
    }
    const box = boxOf(view, guest.buttons);
    const all = [...(controls ?? this.controls()), ...this.besides(view, guest)];
    const most = this.mostFor(guest);
    const mayCover = Math.max(Tier.rise, Math.min(guest.covers ?? Tier.none, most, Tier.icon));
    if (!guest.waits && coveredBy(box, all) <= mayCover) return;
    const from = guest.wish();
    const dx = box.x - view.localToGlobal().x;
    const dy = box.y - view.localToGlobal().y;
    const wish = { ...box, x: from.x + dx, y: from.y + dy };
    const among = JSON.stringify([most, wish, all]);
    if (guest.found?.among !== among) guest.found = { among, free: this.placeFor(wish, all, most) };
    const { free } = guest.found;
    const appears = guest.waits;
    // A window that has opened is seen: its countdown runs.
    guest.waits = !free && !guest.buttons && !uim.open.includes(view as UIBase);
    view.visible = !guest.waits;
    if (!free) return;
    this.put(view, { x: free.x - dx, y: free.y - dy });
    guest.covers = coveredBy(boxOf(view, guest.buttons), all);
    if (appears) guest.since = clock.now;
  }

  /** The most that a guest may cover rather than stay unseen. While a window or the panel of all windows is open, it can wait. */
  private mostFor({ above, buttons, idle }: Guest): Tier {
    if (buttons) return Tier.none;
    if (idle && fights()) return Tier.rise;
    if (!this.chooses && !uim.checkHasPopUI()) return Tier.own;
    return above ? Tier.fight : Tier.line;
  }

  /** All that can be pressed on the home screen. Guests are asked by themselves, since they move. */
  private controls(): Taken[] {
    return views('controls').flatMap(view => taken(view === homeButtons.window ? Tier.icon : Tier.control, pressable(view, this.guests)));
  }

  /** What else a guest keeps clear. */
  private besides(view: DisplayObject, guest: Guest): Taken[] {
    // Prompts give way to buttons, not the other way round.
    const others = [...this.guests].filter(([one, { buttons }]) => one !== view && one.visible && one.stage && (buttons || !guest.buttons));
    const windows = keepsOffWindows(guest) ? this.windows(view) : [];
    const controls = taken(Tier.control, [
      ...others.map(([one, { buttons }]) => boxOf(one, buttons)),
      ...[...views('whole'), ...windows].map(one => boxOf(one)),
      // Tabs stand out of their window; what darkens the whole screen behind it is no control.
      ...windows.flatMap(one => pressable(one, this.guests)).filter(({ width }) => width < mStage.stageWidth),
    ]);
    if (guest.buttons) return controls;
    const folded = [...this.lists].filter(({ stage }) => stage).flatMap(list => pressable(list, this.guests));
    const { column } = this;
    // The finger may still be where a prompt was answered: only the next one of its kind comes there.
    const answered = [...this.vacated, ...this.gone].filter(({ kind }) => kind !== view.constructor);
    const [foe, announcements] = [FOE, ANNOUNCEMENTS].map(box => ({ ...box, x: (mStage.stageWidth - box.width) / 2 }));
    return [
      ...controls,
      ...taken(Tier.control, [...folded, ...answered.map(({ at }) => at)]),
      ...taken(Tier.own, [aroundMiddle(OWN)]),
      ...taken(Tier.fight, [aroundMiddle(FIGHT)]),
      ...taken(Tier.word, this.shown),
      ...taken(Tier.line, [{ ...column, x: column.x + (column.width - LINE) / 2, width: LINE }]),
      ...taken(Tier.coming, [foe!, announcements!, column]),
      ...taken(Tier.rise, [aroundMiddle(RISE)]),
    ];
  }

  /** Of the places that cover least, the nearest to a wish, looked for in growing squares around it; none that covers more than `most`. */
  private placeFor({ x: wishX, y: wishY, width, height }: Box, all: readonly Taken[], most: Tier): Point | null {
    const left = this.left + GAP;
    const top = CROSS;
    const right = mStage.stageWidth - mStage.safeRight - width - CROSS;
    const bottom = bottomOf() - STRIP - height - GAP;
    let best: Point | null = null;
    /** What the best place covers: a better one covers less. */
    let covered = most + 1;
    const farthest = Math.max(wishX - left, right - wishX, wishY - top, bottom - wishY);
    // The largest ones first: they cover most places.
    const boxes = [...all].sort((one, other) => areaOf(other) - areaOf(one));
    for (let far = 0; far <= farthest; far += STEP)
      for (let along = 0; along <= far; along += STEP)
        for (const [alongX, outX, alongY, outY] of SQUARE) {
          const x = wishX + along * alongX + far * outX;
          const y = wishY + along * alongY + far * outY;
          if (x < left || y < top || x > right || y > bottom) continue;
          const place = { x: x - GAP, y: y - GAP, width: width + 2 * GAP, height: height + 2 * GAP };
          if (boxes.some(({ tier, box }) => tier >= covered && !apart(place, box))) continue;
          best = { x, y };
          covered = coveredBy(place, all);
          if (!covered) return best;
        }
    return best;
  }

  /** Moves a view so that its origin lies on a point of the stage. */
  put(view: DisplayObject, point: Point): void {
    const now = view.localToGlobal();
    const from = view.parent?.globalToLocal(now.x, now.y) ?? now;
    const to = view.parent?.globalToLocal(point.x, point.y) ?? point;
    view.setPosition(Math.round(view.x + to.x - from.x), Math.round(view.y + to.y - from.y));
    const guest = this.guests.get(view);
    if (!guest) return;
    const at = boxOf(view);
    if (guest.at?.x !== at.x || guest.at.y !== at.y) guest.since = clock.now;
    guest.at = at;
  }
}

/** The points of a square, those nearest to its middle first: how far along and how far out of it x and y lie. */
const SQUARE: readonly (readonly [alongX: number, outX: number, alongY: number, outY: number])[] = [1, -1].flatMap(edge => [
  [1, 0, 0, edge] as const,
  [-1, 0, 0, edge] as const,
  [0, edge, 1, 0] as const,
  [0, edge, -1, 0] as const,
]);

export const homePlaces = new HomePlaces();
