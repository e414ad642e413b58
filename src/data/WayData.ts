import { featured } from '../core/features';
import { cm, emIns, gd, uim } from '../core/live';
import { present } from '../core/present';
import { clock } from '../engine/clock';
import { Press } from '../net/Press';

declare module './gd' {
  interface Gd {
    way: WayData;
  }
}
declare module '../core/features' {
  interface Contributions {
    /** Who or what needs the hero where he is, by name: the story waits until nobody does. */
    needsHero: Record<string, () => boolean>;
    /** What he may end before the story leads him on, if it doesn't take long. */
    delaysStory: Record<string, () => boolean>;
  }
}

/** So long the zone may take to bring the hero somewhere, and so soon a map follows the answer to the press that leads there. */
const PATIENCE = 3000;
const SOON = 1000;
/** A line may be dead for so long before it counts as lost. */
const IN_DOUBT = 20_000;
/** So long the story is delayed at most. */
const DELAY = 8000;
/** Maps of the open country. */
const FIELD = 1;

/** Where the hero is sent, and for whom: somebody to speak to, a beast of this kind, or whoever owns one. */
export interface Goal {
  mapId?: number;
  x?: number;
  y?: number;
  npc?: number;
  monster?: number;
  owner?: string;
  /** Should the beast lie in its tomb, the hero pays for its return. */
  summons?: boolean;
}

/** One comes to such a map for a fight, and leaves it again. The row of an instance may have another number than its map, which says so itself. */
export const isPlay = (id = 0): boolean => cm.duplicate[id]?.mapId === id || cm.mapPlay[id] !== undefined || cm.map[id]?.duplicate === 1;
const isField = (id: number): boolean => (cm.map[id]?.cls || FIELD) === FIELD && !isPlay(id);

/** The press from which may come what happens now. */
function cause(): Press | undefined {
  const press = Press.present ?? Press.last;
  const { at = 0, answeredAt } = press ?? {};
  const isNew = answeredAt === undefined ? clock.now - at < PATIENCE : clock.now - answeredAt < SOON;
  return isNew ? press : undefined;
}

/**
 * The one way that the hero has at a time. A press of the player takes the place of every other one, and where it has led him he stays until he
 * leaves that map or the player asks for the story. The story takes its next step when nobody else needs him.
 */
export class WayData {
  /** Who has sent him where he goes or stands. His own feet, and whatever moves him unasked, count as the zone. */
  by: 'player' | 'story' | 'zone' = 'zone';
  to: Goal = {};
  /** What asks the zone to bring him there, until it has. */
  private ask?: () => void;
  /** The press for which he has set out, or has come. */
  press?: Press;
  /** When that was. While the page stands still nobody brings him anywhere. */
  private since = Number.NEGATIVE_INFINITY;
  /** The map on which the player wanted him when he was sent on, perhaps to somebody there. */
  private stoodOn = 0;
  /** A step of the story waits. */
  isDue = false;
  /** Since when nobody has needed him while it waits. */
  private freeSince = 0;
  /** Waits to hear whether the zone has heard what it was asked for before the line was lost. */
  private doubt = 0;

  /** Somebody sends him; `ask` is for the zone, which shall bring him there. By a press in a window the player sees the way at once. */
  setOut(to: Goal, ask?: () => void, by: WayData['by'] = 'player'): void {
    const { curMapId } = gd.map;
    const isHere = (to.mapId ?? curMapId) === curMapId;
    // On his own map he stays for whom he is there already; the story only waits until he has done that.
    const stayer = this.stands ? 'player' : this.by === 'story' && isPlay(curMapId) ? 'story' : 'zone';
    gd.map.halt();
    this.take(isHere && by === 'player' ? stayer : by, to, cause(), ask);
    ask?.();
    if (Press.present?.inWindow && isHere) uim.showWay();
  }
  /** The story goes on later where it was leading him, unless the player has taken him away with his own hand. */
  private take(by: WayData['by'], to: Goal, press?: Press, ask?: () => void): void {
    if (this.by === 'story' && by !== 'story') {
      this.isDue ||= this.to.mapId !== undefined;
      gd.arpgInst.closeNPCDialog();
    }
    const stoodOn = this.stands ? gd.map.curMapId : 0;
    Object.assign(this, { by, to, ask, press, since: clock.ran, stoodOn });
  }

  /** The story has a next step: it takes it at once when the player has pressed for it, else when it is its turn. */
  follow(asked = false): void {
    if (!this.isDue) this.freeSince = clock.ran;
    this.isDue = true;
    if (asked) this.goOn();
  }
  /** Asked again and again while the hero is free. */
  check(): void {
    if (this.isDue && !this.isNeeded) this.goOn();
  }
  private goOn(): void {
    const { to } = this;
    try {
      gd.task.goOn();
    } finally {
      this.isDue = false;
    }
    // Also where a link of the task has sent him.
    if (this.to !== to) Object.assign(this, { by: 'story', press: Press.present });
  }

  /** The player wants him on this map, and not only somebody here, or on another one. */
  private get stands(): boolean {
    const { npc, mapId } = this.to;
    return this.by === 'player' && (this.stoodOn === gd.map.curMapId || !(this.ask || (npc && mapId)));
  }
  /** He stands where the player or the zone wants him. Who was refused a way out of the open country isn't held there for ever. */
  get isHeld(): boolean {
    const { curMapId } = gd.map;
    const isRefused = !!this.ask && !this.isAsked && this.stoodOn !== curMapId && isField(curMapId);
    return this.by === 'player' ? !isRefused : this.by === 'zone' && isPlay(curMapId);
  }
  private get isNeeded(): boolean {
    const says = (kind: 'needsHero' | 'delaysStory') => Object.values(featured(kind)).some(isSo => isSo!());
    const isKept = this.isHeld || this.isAsking || this.hasJustCome || says('needsHero');
    if (isKept) this.freeSince = clock.ran;
    return isKept || (clock.ran - this.freeSince < DELAY && says('delaysStory'));
  }
  /** The player has pressed something whose answer may bring him elsewhere. */
  private get isAsking(): boolean {
    const press = cause();
    return !!press?.inWindow && press.answeredAt === undefined;
  }
  private get hasJustCome(): boolean {
    return this.by !== 'story' && clock.ran - this.since < PATIENCE;
  }
  /** He is to go somewhere or to somebody: no bounty leads him away. */
  get isTaken(): boolean {
    return this.isAwaited || !!this.to.npc || this.isDue;
  }
  /** The zone was asked to bring him, and hasn't done it yet. */
  get isAsked(): boolean {
    return !!this.ask && clock.ran - this.since < IN_DOUBT;
  }
  /** The same while he stands still for it. */
  get isAwaited(): boolean {
    return !!this.ask && clock.ran - this.since < PATIENCE;
  }

  /** He is about to come onto a map: because he was sent there, by a later press, or since the zone wants it. */
  enters(mapId: number): void {
    if (this.isAsked && (this.to.mapId ?? mapId) === mapId) return;
    const press = cause();
    this.press = press === this.press ? undefined : press; // one press leads to one map
    if (mapId === gd.map.curMapId) return;
    // Who dies or comes out of a fight is back, though he has pressed for it; who has used a scroll wants to be there.
    const isBack = isField(mapId) && (emIns.firstPlayer?.isDead || (!isField(gd.map.curMapId) && !press?.uses));
    // Where he has stood when the page was loaded anew he stays, unless the story may have led him there.
    const stays = !gd.map.curMapId && !(isField(mapId) && gd.task.leadsTo(mapId));
    this.take(stays || (this.press && !isBack) ? 'player' : 'zone', {}, this.press);
  }
  /** He is being brought to the map of a boss, and walks on to it from where the zone puts him down. */
  leadOn(monster: number, summons = false): void {
    const { mapId = 0 } = this.to;
    const place = present(cm.minimap[mapId]).find(({ mid }) => mid === monster);
    if (place) this.to = { mapId, x: place.x, y: place.y, monster, summons };
  }
  /** The zone has put him down. What is left of the way he walks, also when he was on it as the line was lost. */
  arrive(): void {
    const { x, y, mapId = gd.map.curMapId, summons, npc } = this.to;
    if (!(this.ask || npc) || mapId !== gd.map.curMapId) return;
    Object.assign(this, { ask: undefined, since: clock.ran });
    gd.arpgInst.autoSummonBoss ||= !!summons;
    if (x !== undefined && y !== undefined) this.walk();
  }
  /** The line is back: what the zone was asked for just before it was lost may never have been heard. */
  askAgain(lostAt: number): void {
    gd.task.handInAgain();
    // Whoever takes the task speaks once more: his words are gone with the line.
    if (this.by === 'story' && !isPlay(gd.map.curMapId) && gd.task.isHandingIn) this.follow();
    const { x, npc, monster, owner } = this.to;
    if (!this.ask && x !== undefined && (npc || monster || owner)) this.walk(); // he was on his way to somebody
    if (!this.ask || lostAt - this.since > IN_DOUBT) return;
    this.since = clock.ran;
    const { ask } = this;
    clock.cancel(this.doubt);
    // Has it heard, it names his map soon, or has let him onto it.
    this.doubt = clock.patience(SOON, () => {
      const { isOnTheWay, prepareMapid } = gd.map;
      if (this.ask !== ask || (isOnTheWay && prepareMapid === this.to.mapId)) return;
      this.since = clock.ran;
      ask();
    });
  }
  walk(): void {
    gd.map.lastTouchedPoint = { x: this.to.x!, y: this.to.y! };
  }

  /** The player leads him with his own hand, perhaps to somebody. Whom the zone is bringing him to, he meets all the same. */
  lead(npc?: number): void {
    if (this.isAwaited) return;
    if (this.by === 'story' && (npc || this.to.npc)) this.by = 'zone';
    this.to = { npc };
  }
  /** He has come to whom he was sent, which is all that he came for, unless he was there before. */
  meet(): void {
    if (this.by === 'player' && this.to.mapId && this.stoodOn !== gd.map.curMapId) this.by = 'zone';
    this.to.npc = undefined;
  }
  /** Nobody is wanted any more. */
  endHunt(): void {
    if (this.isAsked) return;
    if (this.by === 'story') this.by = 'zone';
    Object.assign(this.to, { monster: undefined, owner: undefined });
  }
  /** The player has done here what he came for. */
  release(): void {
    if (!isField(gd.map.curMapId) && !this.isAsked) this.by = 'story';
  }
}
