import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, test, vi } from 'vitest';
import { Clip, Sheet } from './Clip';
import { Image } from './Image';
import { type Painted, pictureOf, sweepPictures } from './pictures';
import { Stage } from './Stage';
import { renderer, type Texture } from './view';

test('a picture stays until another one stands in its place, whatever is swept meanwhile', () => {
  const freed = vi.spyOn(renderer.empty, 'destroy');
  const work = (key: string): Painted => ({ key, w: 10, h: 10, paint() {} });
  const stage = new Stage();
  const image = stage.addChild(new Image(pictureOf(work('old'))));
  stage.settle();
  const told = () => {
    sweepPictures(true);
    return freed.mock.calls.length;
  };
  image.source = pictureOf(work('new'));
  const steps = [told()];
  image.resolve(); // It has yet to be painted.
  steps.push(told());
  stage.settle();
  steps.push(told());
  image.source = null;
  image.source = pictureOf(work('new'));
  steps.push(told());
  image.dispose();
  expect([...steps, told()]).toEqual([0, 0, 1, 1, 2]);
});

test('a picture that was swept leaves the memory, also where frames come too slowly for what is spare', async () => {
  setFlagsFromString('--expose-gc');
  const stage = new Stage();
  const show = (): WeakRef<object> => {
    const picture = pictureOf({ key: 'shown once', w: 10, h: 10, paint() {} });
    const image = stage.addChild(new Image(picture));
    stage.settle(40);
    image.dispose();
    return new WeakRef(picture);
  };
  const shown = show();
  sweepPictures(true);
  await new Promise(setImmediate);
  runInNewContext('gc')();
  expect(shown.deref()).toBeUndefined();
});

test('a sheet that has ended goes with the last clip that shows it, and one that comes too late goes at once', () => {
  const freed: string[] = [];
  const fill = (sheet: Sheet) => {
    const texture = (name: string): Texture => ({ width: 1, height: 1, destroy: () => freed.push(name) });
    sheet.fill(texture(sheet.key), [texture(`frame of ${sheet.key}`)]);
  };
  const [old, next, late] = ['old', 'next', 'late'].map(key => new Sheet(key));
  fill(old);
  const clip = new Clip(old);
  old.destroy();
  clip.data = next;
  expect(freed).toEqual([]);
  fill(next);
  expect(freed).toEqual(['frame of old', 'old']);
  late.destroy();
  fill(late);
  expect(freed.slice(2)).toEqual(['frame of late', 'late']);
});
