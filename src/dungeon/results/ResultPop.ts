import type { DuplicateRow } from '../../config/rows';
import { gd } from '../../core/live';
import { type Part, skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { stopCount } from '../../ui/dialogs/countDown';
import { PopUpBase } from '../../ui/PopUpBase';
import { turns } from '../../ui/turns';

const W = 1000;
const BAND = { y: 292, h: 206 } as const;
const BUTTONS = 520;
/** Where a button of this row stands. */
export const BUTTON_X = { left: 306, middle: 410, right: 514 } as const;

/** The lamp with its word, and below it the band that tells what was won. */
export const resultParts = {
  img_verdict: { source: 'ui:verdict.on', at: [180, 10], w: 640, h: 280 },
  img_band: { source: 'ui:toast.dense', at: [0, BAND.y], w: W, h: BAND.h },
  img_over: { source: 'ui:rule', at: [60, BAND.y], w: W - 120, h: 2 },
  img_under: { source: 'ui:rule', at: [60, BAND.y + BAND.h], w: W - 120, h: 2 },
} as const satisfies Record<string, Part>;

/** A button in the row below the band: one stands in the middle, two beside each other. */
export const resultButton = (text: string, place: keyof typeof BUTTON_X, look: 'main' | 'quiet' = 'main') =>
  ({ kind: 'button', text, look, at: [BUTTON_X[place], BUTTONS], w: 180, h: 46 }) as const;
/** A line of words in the band. */
export const resultText = (y: number, size = 16) => ({ kind: 'label', size, align: 'center', at: [100, y], w: W - 200 }) as const;
/** A title that is a picture. */
export const resultTitle = { at: [W / 2 - 130, BAND.y + 8], w: 260, h: 34 } as const;

const ResultPopSkin = skin('ResultPopSkin', { w: W, h: 600, parts: resultParts });

/** How something has ended. The next result may come while it stands, so everything that is told is filled in `refr`. */
export class ResultPop extends withSkin(PopUpBase, ResultPopSkin) {
  protected override myCreated(): void {
    turns.giveWay(this);
    this.useHomeUIDownClose = false;
    this.showRect();
  }
  /** Whatever was counted for the result before is over. */
  override refr(): void {
    stopCount(this);
  }

  /** Leaves the instance whose result this is. A sweep is told wherever the player is: there he stays. */
  protected leaveInstance(instance: DuplicateRow | undefined): void {
    if (instance?.mapId === gd.map.curMapId) DuplicateModel.ins().send3();
  }

  protected showVerdict(won: boolean, word = won ? '胜' : '败'): void {
    this.img_verdict.source = won ? `ui:verdict.on.${gd.player.career}.${gd.player.sex}` : 'ui:verdict.off';
    this.img_verdict.caption = word;
  }
}
