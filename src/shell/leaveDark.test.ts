import { afterEach, expect, it, vi } from 'vitest';
import { clock } from '../engine/clock';
import { Stage } from '../engine/Stage';
import { leaveDark } from './leaveDark';

afterEach(() => {
  clock.release();
  vi.unstubAllGlobals();
});

/** A page whose graphics are taken after so many seconds: `seen` tells what becomes of it. */
function darkAfter(seconds: number) {
  const seen: string[] = [];
  const page = { hidden: false, getElementById: () => null, createElement: () => ({ style: {}, replaceWith: () => seen.push('stage') }) };
  vi.stubGlobal('document', page);
  vi.stubGlobal('apiReloadGame2', () => seen.push('loaded anew'));
  clock.freeze();
  const stage = new Stage();
  const canvas = Object.assign(new EventTarget(), { replaceWith: () => seen.push('words') });
  stage.canvas = canvas as never;
  leaveDark(stage);
  clock.advance(seconds * 1000, 500);
  canvas.dispatchEvent(new Event('webglcontextlost'));
  return {
    seen,
    page,
    stage,
    wait: (ms: number) => clock.advance(ms, 500),
    giveBack: () => canvas.dispatchEvent(new Event('webglcontextrestored')),
  };
}

it('loads a page anew that stays dark, but not again and again', () => {
  const late = darkAfter(600);
  late.wait(14_000);
  expect(late.seen).toEqual([]);
  late.wait(60_000);
  expect(late.seen).toEqual(['loaded anew']);

  const soon = darkAfter(2);
  soon.wait(60_000);
  expect(soon.seen).toEqual(['words']);
  soon.giveBack();
  expect(soon.seen).toEqual(['words', 'stage']);
});

it('waits while the player is away or types, and leaves a page that has its graphics back', () => {
  const { seen, page, stage, wait, giveBack } = darkAfter(600);
  page.hidden = true;
  wait(60_000);
  page.hidden = false;
  wait(10_000);
  stage.field = {} as never;
  wait(60_000);
  stage.field = null;
  wait(10_000);
  giveBack();
  wait(60_000);
  expect(seen).toEqual([]);
});
