import { expect, vi } from 'vitest';
import { Capability } from '../core/Capability';
import { goLive } from '../core/live';
import type { UIData } from '../core/UIData';
import { testGame } from '../data/testGame';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';
import { Image } from '../engine/Image';
import { Stage } from '../engine/Stage';
import { SecondTimerUtil } from '../util/SecondTimerUtil';
import { baseLayer } from './MainLayer';
import './parts';
import type { UIBase } from './UIBase';
import { UIManager } from './UIManager';

/** Tests: whether a control calls the player with a red dot. */
export const hasDot = (control: Group): boolean =>
  control.children.some(part => part instanceof Image && part.source === 'h_hint' && part.visible);

/** Tests: the real window manager over a stage that nobody sees. The clock stands until the test moves it on. */
export function testWindows(tables: Record<string, unknown> = {}) {
  clock.freeze();
  Capability.mobileUI = true;
  Capability.onBack = 0;
  const stage = new Stage();
  const game = testGame(tables, { mStage: stage, tips: { closeTip() {} } as never });
  baseLayer.initContainer(stage);
  const errors = vi.spyOn(console, 'error');
  const windows = UIManager.create();
  windows.init();

  /** Time passes, and everything finds its place. */
  const pass = (ms = 50): void => {
    clock.advance(ms);
    stage.settle();
  };
  return {
    ...game,
    stage,
    uim: windows,
    /** Puts something else in place for this test. */
    live: goLive,
    pass,
    /** Whoever counts the seconds of the game hears of one. */
    second(): void {
      for (const totalGameTime of [1, 1002]) SecondTimerUtil.instance.updateLogic({ totalGameTime });
    },
    /** Opens a window as the game does, by a type that the test gives it, and waits until it is filled. */
    open<Window extends UIBase>(Class: new () => Window, data?: UIData | null, type = 5000): Window {
      UIManager.bindingrelation[type] = Class;
      const window = windows.show(type, data) as Window;
      pass();
      return window;
    },
    /** Touches the middle of a part. */
    tap(part: DisplayObject): void {
      const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
      stage.touches.tap(x, y);
    },
    /** What the console has told by now, where the test expects that it does. */
    told(): unknown[] {
      const lines = errors.mock.calls.map(([line]) => line);
      errors.mockClear();
      return lines;
    },
    /** Ends the test, which fails when anything was reported: every window closes and the clock runs again. */
    close(): void {
      for (const { uiType } of windows.open) windows.hide(uiType);
      for (const layer of [...stage.children]) {
        if (layer instanceof Group) layer.disposeChildren();
        stage.removeChild(layer); // the layers serve every stage
      }
      clock.release();
      const reported = errors.mock.calls;
      errors.mockRestore();
      expect(reported).toEqual([]);
    },
  };
}
