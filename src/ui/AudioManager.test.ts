import { expect, it, vi } from 'vitest';
import { goLive } from '../core/live';
import { clock } from '../engine/clock';
import { addresses } from '../engine/resources';
import { soundPlayer } from '../engine/sound';
import { fileAnswer } from '../engine/testFile';
import { AudioManager } from './AudioManager';

it('plays the music of the first map as soon as a touch lets the page be heard, and again after an interruption', async () => {
  const started = vi.fn();
  const contexts: Context[] = [];
  class Context {
    state = 'suspended';
    onstatechange = () => {};
    constructor() {
      contexts.push(this);
    }
    async resume() {
      this.state = 'running';
      this.onstatechange();
    }
    decodeAudioData = async () => ({ duration: 1 });
    createGain = () => ({ gain: {}, connect: () => {} });
    createBufferSource = () => ({ connect: (next: object) => next, start: started, stop: () => {} });
  }
  vi.stubGlobal('AudioContext', Context);
  vi.stubGlobal('fetch', async () => fileAnswer(''));
  vi.spyOn(addresses, 'of').mockImplementation(name => name);
  goLive({
    cm: { soundnormal: { 3: { 1: { sound: '7' }, 2: { sound: '8' }, 3: { sound: '9' }, 4: { sound: '10' } } } },
    game: { isActivate: true },
  } as never);

  AudioManager.create();
  AudioManager.Instance.playNormal(3, 1);
  expect(started).not.toHaveBeenCalled();
  soundPlayer.unlock();
  await expect.poll(() => started).toHaveBeenCalledTimes(1);
  contexts[0]!.state = 'interrupted';
  soundPlayer.unlock();
  await expect.poll(() => started).toHaveBeenCalledTimes(2);

  // The music of the next place is still under way when it is left again.
  let arrive = (_answer: object) => {};
  vi.stubGlobal('fetch', () => new Promise(done => (arrive = done)));
  AudioManager.Instance.playNormal(3, 2);
  AudioManager.Instance.playNormal(3, 1);
  arrive(fileAnswer(''));
  await new Promise(done => setTimeout(done, 50));
  expect(started).toHaveBeenCalledTimes(3);

  // Who comes with the music turned off hears it as soon as it is turned up, once.
  vi.stubGlobal('fetch', async () => fileAnswer(''));
  AudioManager.Instance.changeCityAudioVol(0);
  AudioManager.Instance.playNormal(3, 3);
  for (const volume of [0.2, 0.3]) AudioManager.Instance.changeCityAudioVol(volume);
  await new Promise(done => setTimeout(done, 50));
  expect(started).toHaveBeenCalledTimes(4);

  // A file that the line has lost is heard after all, while the player stays.
  vi.stubGlobal('fetch', async () => Promise.reject(new Error('lost')));
  AudioManager.Instance.playNormal(3, 4);
  await new Promise(done => setTimeout(done, 50));
  vi.stubGlobal('fetch', async () => fileAnswer(''));
  clock.freeze(clock.now);
  clock.advance(31_000, 1000);
  await expect.poll(() => started).toHaveBeenCalledTimes(5);
  clock.release();
  vi.unstubAllGlobals();
});
