import { clock } from './clock';
import { ASK_AGAIN, load } from './resources';

/** What a channel plays; it has no source yet while its file is under way. */
interface Sound {
  volume: number;
  source?: AudioBufferSourceNode;
  gain?: GainNode;
}

/** Plays sound files. Silent until the first touch has ended, as browsers want it, and where a file can't be had. */
class SoundPlayer {
  /** The page can be heard from now on: again after each interruption. */
  opened: () => void = () => {};
  private context: AudioContext | null = null;
  private readonly files = new Map<string, Promise<AudioBuffer | null>>();
  private readonly playing = new Map<string, Sound>();

  /** The end of a touch lets the page be heard. */
  unlock(): void {
    if (typeof AudioContext === 'undefined') return;
    if (!this.context) {
      const context = new AudioContext();
      context.onstatechange = () => context.state === 'running' && this.opened();
      this.context = context;
    }
    if (this.context.state !== 'running') void this.context.resume().catch(() => {}); // the next touch tries again
  }

  /** Plays a file a number of times, 0 for ever; the same channel replaces what it played. */
  async play(address: string, { volume = 1, times = 1, channel = address } = {}): Promise<void> {
    const { context } = this;
    if (context?.state !== 'running') return;
    this.stop(channel);
    const sound: Sound = { volume };
    this.playing.set(channel, sound);
    if (!this.files.has(address)) this.files.set(address, this.read(address, context));
    const buffer = await this.files.get(address);
    // The file may come after its place was left, or after all was muted.
    if (this.playing.get(channel) !== sound) return;
    if (!buffer) {
      // Music would be missed as long as the player stays: it is tried again.
      const again = () => this.playing.get(channel) === sound && this.play(address, { volume: sound.volume, times, channel });
      if (times === 0) clock.after(ASK_AGAIN, again);
      else this.playing.delete(channel);
      return;
    }
    const source = context.createBufferSource();
    const gain = context.createGain();
    gain.gain.value = sound.volume;
    source.buffer = buffer;
    source.loop = times !== 1;
    source.connect(gain).connect(context.destination);
    source.onended = () => this.playing.get(channel) === sound && this.playing.delete(channel);
    source.start();
    if (times > 1) source.stop(context.currentTime + buffer.duration * times);
    Object.assign(sound, { source, gain });
  }

  isPlaying(channel: string): boolean {
    return this.playing.has(channel);
  }

  setVolume(channel: string, volume: number): void {
    const sound = this.playing.get(channel);
    if (!sound) return;
    sound.volume = volume;
    if (sound.gain) sound.gain.gain.value = volume;
  }

  stop(channel: string): void {
    this.playing.get(channel)?.source?.stop();
    this.playing.delete(channel);
  }

  /** Lets go of a file that isn't played any more; the next time it is read anew. */
  forget(address: string): void {
    this.files.delete(address);
  }

  stopAll(): void {
    for (const channel of [...this.playing.keys()]) this.stop(channel);
  }

  private async read(address: string, context: AudioContext): Promise<AudioBuffer | null> {
    const file = await load(address, 'bytes', 'low');
    const sound = file.ok ? await context.decodeAudioData(file.data).catch(() => null) : null;
    if (!sound) clock.after(ASK_AGAIN, () => this.forget(address));
    return sound;
  }
}

export const soundPlayer = new SoundPlayer();
