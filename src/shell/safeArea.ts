import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import type { Stage } from '../engine/Stage';

/** How far notches and round corners reach into the stage, in stage pixels. */
export interface Insets {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const NONE: Insets = { left: 0, top: 0, right: 0, bottom: 0 };
/** The app is asked at most once a second. */
const FRESH = 1000;

interface AndroidPage {
  androidApp?: { getSafeArea?(): string };
}

/** The app tells four parts of the screen, 0 to 1, from the left clockwise to the bottom: "left,top,right,bottom". */
export function readFractions(text: string, width: number, height: number): Insets {
  const [left = 0, top = 0, right = 0, bottom = 0] = text.split(',').map(part => Number(part) || 0);
  return { left: left * width, top: top * height, right: right * width, bottom: bottom * height };
}

/** The insets that the app around the page knows. */
export class NativeRect {
  private _lastUpTime = Number.NEGATIVE_INFINITY;
  private _safeRect = NONE;

  constructor(private readonly stage: Stage) {}

  read(): Insets {
    if (clock.now - this._lastUpTime <= FRESH) return this._safeRect;
    this._lastUpTime = clock.now;
    const text = (globalThis as AndroidPage).androidApp?.getSafeArea?.();
    this._safeRect = text ? readFractions(text, this.stage.stageWidth, this.stage.stageHeight) : NONE;
    return this._safeRect;
  }
}

/** The insets of the web view. They change sides when the phone is turned, so they are read at every resize. */
export class WebRect {
  constructor(private readonly stage: Stage) {}

  read(): Insets {
    const { stageWidth, stageHeight, turned } = this.stage;
    const [screenWidth, screenHeight] = turned ? [innerHeight, innerWidth] : [innerWidth, innerHeight];
    const probe = document.createElement('div');
    probe.style.cssText =
      'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)';
    document.body.append(probe);
    const style = getComputedStyle(probe);
    const [top, right, bottom, left] = [style.paddingTop, style.paddingRight, style.paddingBottom, style.paddingLeft].map(
      Number.parseFloat,
    ) as [number, number, number, number];
    probe.remove();
    // On a turned stage the page's upper edge lies at the left.
    const sides = turned ? { left: top, top: right, right: bottom, bottom: left } : { left, top, right, bottom };
    const across = (inset: number) => Math.floor((inset * stageWidth) / screenWidth);
    const down = (inset: number) => Math.floor((inset * stageHeight) / screenHeight);
    return { left: across(sides.left), top: down(sides.top), right: across(sides.right), bottom: down(sides.bottom) };
  }
}

/** What the page says wins over what was measured: four numbers joined by ":" in the order top, bottom, left, right. */
export function pageInsets(text: string | undefined): Insets | null {
  if (!text) return null;
  const [top = 0, bottom = 0, left = 0, right = 0] = text.split(':').map(part => Number(part) || 0);
  return { left, top, right, bottom };
}

/** Keeps the stage's safe fields in line with the screen. */
export class SafeArea {
  private readonly provider: NativeRect | WebRect | null;

  constructor(private readonly stage: Stage) {
    const app = (globalThis as AndroidPage).androidApp;
    this.provider = app?.getSafeArea ? new NativeRect(stage) : typeof document === 'undefined' ? null : new WebRect(stage);
  }

  update(): void {
    const { stage } = this;
    const { left, top, right, bottom } = pageInsets(js_gameVars.safeTop) ?? this.provider?.read() ?? NONE;
    Object.assign(stage, {
      safeLeft: left,
      safeTop: top,
      safeRight: right,
      safeBottom: bottom,
      safeWidth: stage.stageWidth - right - left,
      safeHeight: stage.stageHeight - bottom - top,
    });
  }
}
