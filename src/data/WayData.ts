import { cm, emIns, gd, uim } from '../core/live';
import { present } from '../core/present';
import { standingOf } from '../core/windowTypes';
import { clock } from '../engine/clock';
import { Press } from '../net/Press';

declare module './gd' {
  interface Gd {
    way: WayData;
  }
}

/** So long the zone may take to bring the hero somewhere, and so soon a map follows the answer to the press that leads there. */
const PATIENCE = 3000;
const SOON = 1000;
/** A line may be dead for so long before it counts as lost. */
const IN_DOUBT = 20_000;
/** Maps of the open country. */
const FIELD = 1;
const CRUISES = 2;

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
const isField = (id: number): boolean => cm.map[id]?.cls === FIELD && !isPlay(id);

/**
 * The one way that the hero has at a time. A press of the player takes the place of every other one, and where it has led him he stays until he
 * leaves that map or the player asks for the story. The story takes its next step when nobody else needs him.
 */
export class WayData {
  /** Who has sent him where he goes or stands. His own feet, and whatever moves him unasked, count as the zone. */
  by: 'player' | 'story' | 'zone' = 'zone';
  to: Goal = {};
  /** How far he is: the zone was asked to bring him, he is on foot, or he has come. */
  stage: 'asked' | 'underWay' | 'there' = 'there';
  private since = Number.NEGATIVE_INFINITY;
  private ask?: () => void;
  /** The step of the story that has led him last, and the one that waits. */
  private step?: () => void;
  private next?: () => void;
  private isStory = false;
  /** The last press that has led him to another map, and whether it was to the present one. */
  private led?: Press;
  isByPress = false;

  /** Somebody sends him; `ask` is for the zone, which shall bring him there. By a press in a window the player sees the way at once. */
  setOut(to: Goal, ask?: () => void, by: WayData['by'] = this.isStory ? 'story' : 'player'): void {
    const { curMapId } = gd.map;
    const isHere = (to.mapId ?? curMapId) === curMapId;
    gd.map.halt();
    this.take(isHere && by === 'player' ? this.stayer : by, to, ask ? 'asked' : 'underWay');
    this.ask = ask;
    ask?.();
    if (Press.present?.inWindow && isHere) uim.showWay();
  }
  /** Who goes somewhere on his map stays there for whom he is there already; the story only waits until he has done that. */
  private get stayer(): WayData['by'] {
    return this.by === 'story' && !isPlay(gd.map.curMapId) ? 'zone' : this.by;
  }
  private take(by: WayData['by'], to: Goal, stage: WayData['stage']): void {
    if (this.by === 'story' && by !== 'story') {
      this.next ??= this.step;
      gd.arpgInst.closeNPCDialog();
    }
    Object.assign(this, { by, to, stage, since: clock.now });
  }

  /** The next step of the story: at once when the player has pressed for it, else when it is its turn. */
  follow(step: () => void, asked = false): void {
    this.next = step;
    if (asked) this.goOn();
  }
  /** Asked again and again while the hero is free. */
  check(): void {
    if (this.next && !this.isNeeded) this.goOn();
  }
  private goOn(): void {
    this.step = this.next;
    this.next = undefined;
    this.isStory = true;
    try {
      this.step?.();
    } finally {
      this.isStory = false;
    }
  }

  /** He stands where the player or the zone wants him. Who was refused a way out of the open country isn't held there for ever. */
  get isHeld(): boolean {
    const { curMapId } = gd.map;
    const isRefused = this.stage === 'asked' && clock.now - this.since > IN_DOUBT && isField(curMapId);
    return this.by === 'player' ? !isRefused : this.by === 'zone' && isPlay(curMapId);
  }
  /** The player leads him, reads, or has pressed something whose answer may bring him elsewhere. */
  private get isNeeded(): boolean {
    const { last } = Press;
    const isAsking = last?.inWindow && last.answeredAt === undefined && clock.now - last.at < PATIENCE;
    const walks = !!emIns.firstPlayer?.pathArr || gd.map.lastTouchedPoint !== null;
    const reads = uim.isInUse || gd.arpgInst.speaks || uim.open.some(({ uiType }) => standingOf(uiType).leadsOut);
    return this.isHeld || walks || gd.map.isOnTheWay || !!isAsking || reads || (this.by !== 'story' && this.isAtWork);
  }
  /** He has come just now, fights, or gathers what has fallen. */
  private get isAtWork(): boolean {
    const { firstPlayer } = emIns;
    return clock.now - this.since < PATIENCE || gd.xunhang.state === CRUISES || !!firstPlayer?.ai?.isAtWork(firstPlayer);
  }
  /** He is to go somewhere or to somebody: no bounty leads him away. */
  get isTaken(): boolean {
    return this.isAwaited || !!this.to.npc || this.isDue;
  }
  /** A step of the story waits. */
  get isDue(): boolean {
    return !!this.next;
  }
  /** The zone hasn't brought him there yet. */
  get isAwaited(): boolean {
    return this.stage === 'asked' && clock.now - this.since < PATIENCE;
  }

  /** He comes onto a map: because he was sent there, by a later press, or since the zone wants it. */
  enters(mapId: number): void {
    const { last } = Press;
    const { at = 0, answeredAt } = last ?? {};
    const isExpected = this.stage === 'asked' && (this.to.mapId ?? mapId) === mapId && at - this.since < IN_DOUBT;
    const isOther = isExpected && this.by === 'story' && at > this.since; // pressed while the story was leading him here
    const isNew = clock.now - (answeredAt ?? at) < (answeredAt === undefined ? PATIENCE : SOON);
    this.isByPress = !!last?.inWindow && last !== this.led && isNew && !isOther;
    if (this.isByPress) this.led = last;
    if (isExpected || mapId === gd.map.curMapId) return;
    // Who dies or comes out of a fight is back, though he has pressed for it.
    const isBack = isField(mapId) && (!isField(gd.map.curMapId) || emIns.firstPlayer?.isDead);
    this.take(this.isByPress && !isBack ? 'player' : 'zone', {}, 'there');
  }
  /** He is being brought to the map of a boss, and walks on to it from where the zone puts him down. */
  leadOn(monster: number, summons = false): void {
    const { mapId = 0 } = this.to;
    const place = present(cm.minimap[mapId]).find(({ mid }) => mid === monster);
    if (place) this.to = { mapId, x: place.x, y: place.y, monster, summons };
  }
  /** The zone has put him down. What is left of the way he walks. */
  arrive(): void {
    const { x, y, mapId = gd.map.curMapId } = this.to;
    if (this.stage !== 'asked' || mapId !== gd.map.curMapId) return;
    Object.assign(this, { stage: 'there', since: clock.now });
    gd.arpgInst.autoSummonBoss ||= !!this.to.summons;
    if (x !== undefined && y !== undefined) this.walk();
  }
  /** The line is back: what the zone was asked for just before it was lost may never have been heard. */
  askAgain(lostAt: number): void {
    if (this.stage === 'asked' && lostAt - this.since < IN_DOUBT) this.ask?.();
  }
  walk(): void {
    this.stage = 'underWay';
    gd.map.lastTouchedPoint = { x: this.to.x!, y: this.to.y! };
  }

  /** The player leads him with his own hand, perhaps to somebody. Whom the zone is bringing him to, he meets all the same. */
  lead(npc?: number): void {
    if (this.isAwaited) return;
    this.step = undefined;
    if (this.by === 'story' && (npc || this.to.npc)) this.by = 'zone';
    this.to = { npc };
  }
  /** He has come to whom he was sent, which is all that he came for. */
  meet(): void {
    if (this.by === 'player' && this.to.mapId) this.by = 'zone';
    this.to.npc = undefined;
  }
  /** Nobody is wanted any more. */
  endHunt(): void {
    if (this.stage === 'asked') return;
    if (this.by === 'story') this.by = 'zone';
    Object.assign(this.to, { monster: undefined, owner: undefined });
  }
  /** The player has done here what he came for. */
  release(): void {
    this.by = 'story';
  }
}
