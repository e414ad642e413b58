import { splitText } from '../config/split';
import { cm } from '../core/live';
import { clock } from '../engine/clock';
import type { Entity } from './Entity';

const BEAT = 6000;
/** One speaks at a time: in a crowd the bubbles would cover the fight. */
const LISTENS = 5000;
let quietUntil = 0;

/** What a creature says from time to time while it is in view. */
export class Speech {
  private _heartId = 0;
  private readonly _words: readonly string[];
  private readonly _sayrate: number;

  constructor(
    private readonly who: Entity,
    monsterId: number,
  ) {
    const row = cm.monstersay[monsterId];
    this._words = splitText(row?.content);
    this._sayrate = (row?.rate ?? 0) / 100;
    if (this._words.length > 0) this._heartId = clock.every(BEAT, () => this.heartBeats());
  }

  heartBeats(): void {
    if (!this.who.inView || clock.now < quietUntil || Math.random() >= this._sayrate) return;
    quietUntil = clock.now + LISTENS;
    this.who._entityInfo?.rolespeak(this._words[Math.floor(Math.random() * this._words.length)]!);
  }

  clearHeart(): void {
    clock.cancel(this._heartId);
    this._heartId = 0;
  }
}
