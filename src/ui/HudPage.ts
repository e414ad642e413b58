import { question } from '../core/Answer';
import { Capability } from '../core/Capability';
import { rules } from '../core/doors';
import { cm, emIns, gd, mStage } from '../core/live';
import { Button } from '../engine/Button';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { List } from '../engine/List';
import { tile } from '../engine/layouts';
import { type RowsLayout, rowsLayout } from '../engine/rows';
import { Scroller } from '../engine/Scroller';
import type { Part } from '../engine/skin';
import { DuplicateModel } from '../net/modules/DuplicateModel';
import { PlayModel } from '../net/modules/PlayModel';
import type { Monster } from '../scene/Monster';
import { DateUtil } from '../util/DateUtil';
import { Html } from '../util/Html';
import { getCol } from '../util/logic/colours';
import { endHelpWith, helpKey } from './help';
import { homePlaces, STEERING } from './homePlaces';
import { BagEquipRender } from './item/BagEquipRender';
import { UIBase } from './UIBase';

/** Before a player leaves an instance that he hasn't won. */
export const leaveUnwon = question(70);
/** Before a player leaves a battle of guilds, the map of points, or the creatures with gifts. */
export const leaveBattle = question(71);

/** The room between the edges of a page. */
export const WIDTH = 188;
/** Every page stands on glass at the left edge of the screen. */
export const page = { frame: 'glass', w: WIDTH + 24 } as const;
/** A line of words, which may break. */
export const line = { kind: 'label', size: 14, color: '#F4EAD3', w: WIDTH, wrap: true } as const;
export const title = { kind: 'label', size: 16, font: 'title', color: '#FFF0C4', w: WIDTH } as const;
/** The same beside the way to the rules. */
export const ruled = { ...title, w: WIDTH - helpKey.w - 8 } as const;
export const life = { kind: 'progress', w: WIDTH, h: 14, fill: 'CF4330' } as const;
export const small = { kind: 'button', look: 'quiet', w: 90, h: 34 } as const;
export const lit = { ...small, look: 'main' } as const;
/** What may be won; it takes as many rows as it needs. */
export const goods = (cell: Part['cell'] = BagEquipRender) =>
  ({
    grp_items: {},
    list_items: { kind: 'list', in: 'grp_items', cell, layout: tile({ columns: 3, gap: 4 }) },
  }) as const satisfies Record<string, Part>;

export const seconds = (): number => Math.floor(DateUtil.serverNow() / 1000);
export const inColor = (text: string | number, index: number): string => Html.str(text, getCol(index));
export const GREEN = 0x01f801;
export const green = (text: string | number): string => Html.str(text, GREEN);

/** Nothing of it is seen: it is hidden, without words or rows, or a group of such parts. */
function isBare(part: DisplayObject): boolean {
  if (!part.visible) return true;
  if (part instanceof Label) return !part.text;
  if (part instanceof List) return !part.data.length;
  const isPlainGroup: boolean = part.constructor === Group;
  return isPlainGroup && (part as Group).children.every(isBare);
}

/** A part that is there to be pressed, or a group of such parts; or free room between them. */
const isKey = (part: DisplayObject | null): boolean =>
  !part || part instanceof Button || (part.constructor === Group && (part as Group).children.some(child => child instanceof Button));

/** Between the lines and the keys. */
const GAP = 6;
/** Above and below the lines of a page. */
const PADDING = 24;

/** The own instance, while the character is on its map. */
export const ownInstance = (mapId = gd.map.curMapId) => {
  const row = cm.duplicate[gd.arpgInst.cfgId ?? 0];
  return row?.mapId === mapId ? row : undefined;
};

/** Whether a map is one to which the player came for a fight, and which he leaves again: an instance, or the map of a play. */
export const isAway = (mapId = gd.map.curMapId): boolean => ownInstance(mapId) !== undefined || cm.mapPlay[mapId] !== undefined;

/** What a special map tells at the left edge of the home screen. It is made anew whenever its tab is shown. */
export class HudPage extends UIBase {
  private timer = 0;
  private lines?: Group;
  /** There only where the lines are higher than the room above the thumb: they can be moved, and the keys stand below them. */
  private scroller?: Scroller;
  private keys?: Group;

  protected override myCreated(): void {
    endHelpWith(this);
    homePlaces.spare(this);
    clock.onFrame(this.fit);
    this.atEnd(() => clock.offFrame(this.fit));
  }

  /** A page is as high as the lines that it shows now. On phones it ends above the thumb. */
  private readonly fit = (): void => {
    const lines = (this.lines ??= this.children.find(child => child instanceof Group && child.layout) as Group | undefined);
    if (!lines) return;
    for (const part of [...lines.children, ...(this.keys?.children ?? [])]) part.includeInLayout = !isBare(part);
    const keys = this.keys?.height ?? 0;
    const below = keys && keys + GAP;
    const wanted = lines.height + below + PADDING;
    const room = this.stage && Capability.mobileUI ? mStage.stageHeight - STEERING - this.localToGlobal().y : wanted;
    if (wanted > room && !this.scroller) {
      this.scroller = this.letMove(lines);
      return this.fit();
    }
    const height = Math.min(wanted, room);
    this.scroller?.setSize(this.width - this.scroller.x, height - below - PADDING);
    this.keys?.setPosition(this.scroller!.x, height - PADDING / 2 - keys);
    if (height !== this.height) this.height = height;
  };
  private letMove(lines: Group): Scroller {
    const { left: x = 0, top: y = 0 } = lines;
    const all = (lines.layout as RowsLayout).lines;
    const end = all.findLastIndex(line => !line.every(isKey)) + 1;
    this.keys = this.addChild(new Group());
    for (const part of all.slice(end).flat()) if (part) this.keys.addChild(part);
    Object.assign(this.keys, { width: WIDTH, layout: rowsLayout(all.slice(end)) });
    Object.assign(lines, { layout: rowsLayout(all.slice(0, end)), left: undefined, top: undefined, right: undefined });
    const scroller = this.addChild(new Scroller()).setPosition(x, y);
    scroller.viewport = lines.setPosition(0, 0);
    return scroller;
  }

  protected get instance() {
    return ownInstance();
  }
  /** In seconds of server time; 0 without an instance, or where it has no end. */
  protected get instanceEnd(): number {
    const { instance } = this;
    return instance?.totalTime ? (gd.arpgInst.createTime ?? 0) + instance.totalTime : 0;
  }
  /** The end of a daily activity of today. */
  protected activityEnd(id: number): number {
    return Math.ceil(gd.serv.curZeroTime + (cm.dailyActivityTime[id]?.overTime ?? 0) * 60_000) / 1000;
  }

  /** Tells of the monsters of a kind that are in view: as soon as the page is filled, and whenever one has come or gone. */
  protected withMonsters(isMeant: (monster: Monster) => unknown, tell: (seen: Monster[]) => void): void {
    let known: string | undefined;
    const look = (): void => {
      if (!this._filled) return;
      const seen = Object.values(emIns.getAllMonster()).filter(isMeant);
      const ids = seen.map(({ uid }) => uid).join();
      if (ids === known) return;
      known = ids;
      tell(seen);
    };
    clock.onFrame(look);
    this.atEnd(() => clock.offFrame(look));
  }

  /** Tells every second how long it is to an end, and stops there. */
  protected countTo(end: number, tell: (left: string) => void): void {
    this.stopCount();
    if (end <= 0) return;
    const tick = (): void => {
      const left = Math.floor(end - seconds());
      tell(DateUtil.getTimeStrHMS(left));
      if (left < 0) this.stopCount();
    };
    this.timer = this.every(1000, tick);
    tick();
  }
  protected stopCount(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }

  /** Leaves the map when the player agrees. */
  protected askToLeave(ask = leaveUnwon): void {
    ask(() => this.leave());
  }
  protected leave(): void {
    if (cm.mapPlay[gd.map.curMapId] && !this.instance) PlayModel.ins().send24();
    else DuplicateModel.ins().send3();
  }

  protected explain(text: number): void {
    rules.toggle(text);
  }
}
