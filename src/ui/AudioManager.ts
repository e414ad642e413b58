import type { Cell, Table } from '../config/cm';
import { splitNum } from '../config/split';
import { cm, game, goLive } from '../core/live';
import { clock } from '../engine/clock';
import { addresses } from '../engine/resources';
import { soundPlayer } from '../engine/sound';

declare module '../config/cm' {
  interface Cm {
    /** Sounds by kind and key: 3 the background of a map, 5 what happens, 6 by platform. */
    soundnormal: Table<Table<{ sound: Cell }>>;
  }
}

/** Kind of the sounds that belong to a place: they have a volume of their own and one plays at a time. */
const PLACE = 3;
const FOR_EVER = 0;
const SILENT = 0.01;
const soundFile = (id: number): string => `sound/${id}.mp3`;

/** Plays the game's sounds by their numbers, as loud as the player wants. What the operator has no file for is silent. */
export class AudioManager {
  private static one?: AudioManager;
  static get Instance(): AudioManager {
    return (AudioManager.one ??= new AudioManager());
  }

  private _isSoundMute = false;
  private _vol = 1;
  private _backVol = 1;
  /** Engine time until which nothing new is played. */
  private _muteTime = 0;
  /** The sound of the present place, and of those before. */
  private place = 0;
  private readonly places = new Set<number>();

  static create(): void {
    goLive({ sounds: AudioManager.Instance });
    soundPlayer.opened = () => AudioManager.Instance.playPlace();
  }

  get isSoundMute(): boolean {
    return this._isSoundMute;
  }
  set isSoundMute(mute: boolean) {
    this._isSoundMute = mute;
  }

  playSound(id: number, times = 1, stopOthers = false, quietFor = 0, interrupt = true, kind = 0): void {
    const silent = this._isSoundMute || this._vol < SILENT || (kind === PLACE && this._backVol < SILENT);
    if (!game.isActivate || silent || clock.now < this._muteTime) return;
    if (quietFor > 0) this.setMuteTime(quietFor);
    if (stopOthers) this.stopAllSound();
    const address = addresses.of(soundFile(id));
    if (!address || (!interrupt && soundPlayer.isPlaying(String(id)))) return;
    void soundPlayer.play(address, { volume: kind === PLACE ? this._backVol : this._vol, times, channel: String(id) });
  }

  /** Plays a named sound; the one of a place replaces that of the place before. */
  playNormal(kind: number, key: number | string): void {
    const id = splitNum(cm.soundnormal[kind]?.[key]?.sound)[0] ?? 0;
    if (kind === PLACE) {
      if (this.place && this.place !== id) soundPlayer.stop(String(this.place));
      this.place = id;
      this.places.add(id);
    }
    if (kind === PLACE) this.playPlace();
    else if (id) this.playSound(id);
  }

  private playPlace(): void {
    if (this.place) this.playSound(this.place, FOR_EVER, false, 0, true, PLACE);
  }

  /** Music takes much memory: that of former places goes. */
  checkClearOldBgm(): void {
    for (const id of this.places) {
      if (id === this.place) continue;
      this.places.delete(id);
      soundPlayer.forget(addresses.of(soundFile(id)) ?? '');
    }
  }

  stopAllSound(): void {
    soundPlayer.stopAll();
  }

  /** Nothing new is played for a time in milliseconds. */
  setMuteTime(ms: number): void {
    this._muteTime = clock.now + ms;
  }

  setSoundVolumn(volume: number): void {
    this._vol = volume;
    this.resumePlace();
  }
  changeCityAudioVol(volume: number): void {
    this._backVol = volume;
    soundPlayer.setVolume(String(this.place), volume);
    this.resumePlace();
  }

  /** What was too quiet to begin begins now. */
  private resumePlace(): void {
    if (!soundPlayer.isPlaying(String(this.place))) this.playPlace();
  }
}
