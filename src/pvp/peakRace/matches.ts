import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { Shape } from '../../engine/Shape';
import { skin, withSkin } from '../../engine/skin';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import { contestBet } from '../doors';
import type { Fighter, Match } from './bracket';
import { daySecond, stages } from './raceDay';

/** Before these stages every match that is shown takes bets, before the others only those of the stage. */
const ANY_MATCH = [1, 3];

/** A match as the bracket shows it. */
export interface Game {
  match: Match;
  /** The stage that it decides, 1 to 6. */
  compNum: number;
  /** It stands on the right half. */
  isRight?: boolean;
}

/** Whether bets on the matches of a stage are taken now. Who has bet already waits for the next stage. */
export function takesBets(compNum: number): boolean {
  const now = daySecond();
  const stage = stages().findIndex(({ bets, bout }) => now >= bets && now < bout) + 1;
  return !gd.peakRace.isSupport && stage > 0 && (ANY_MATCH.includes(stage) || stage === compNum);
}

const isThere = (fighter: Fighter | undefined): fighter is Fighter => !!fighter && !fighter.rid.isZero();

/** Whether a fighter has won his match of a stage against another. */
const hasWon = (one: Fighter | undefined, other: Fighter | undefined, compNum: number): boolean =>
  isThere(one) && one.winCount > (other?.winCount ?? 0) && one.winCount >= compNum;

/** The room between two places and that of the winner. */
export const LINK = { w: 56, h: 88 } as const;
const BUTTON = { w: 44, h: 32 } as const;
/** How far the places of a match are above and below its middle; the last ones are joined by no lines. */
const REACH: Readonly<Record<number, number>> = { 1: 22, 2: 44, 3: 22, 4: 44 };
const LIT = 0xf4c566;
const DULL = 0x3e5763;

/** What joins two fighters: the way of the winner, and a button for a bet or a report. */
export class KuaFuResultRender extends withSkin(
  ItemRenderer<Game>,
  skin('KuaFuResultRenderSkin', {
    ...LINK,
    parts: { btn: { kind: 'button', at: [(LINK.w - BUTTON.w) / 2, (LINK.h - BUTTON.h) / 2], ...BUTTON } },
  }),
) {
  private readonly grp_pro = new Shape();

  protected override createChildren(): void {
    this.addChildAt(this.grp_pro, 0);
    this.btn.on('tap', () => this.open());
  }
  protected override dataChanged(): void {
    const { match: { role1, role2 } = {}, compNum } = this.data;
    const canBet = takesBets(compNum);
    this.btn.visible = isThere(role1) && isThere(role2);
    this.btn.label = canBet ? '竞猜' : '战报';
    this.btn.setLook(canBet ? 'next' : 'quiet');
    this.showLines(hasWon(role1, role2, compNum), hasWon(role2, role1, compNum));
  }

  /** From both places to the middle, and from there to the next place. */
  private showLines(first: boolean, second: boolean): void {
    const { compNum, isRight } = this.data!;
    const reach = REACH[compNum];
    this.grp_pro.clear();
    if (!reach) return;
    const [start, end] = isRight ? [LINK.w, 0] : [0, LINK.w];
    const [x, y] = [LINK.w / 2, LINK.h / 2];
    const draw = (isLit: boolean, points: number[]) => this.grp_pro.line(points, 2, isLit ? LIT : DULL);
    const top = [start, y - reach, x, y - reach, x, y];
    const low = [start, y + reach, x, y + reach, x, y];
    draw(first, top);
    draw(second, low);
    draw(first || second, [x, y, end, y]);
  }

  private open(): void {
    const { match, compNum } = this.data!;
    if (!match?.role1 || !match.role2) return;
    const isReport = !takesBets(compNum);
    if (isReport) PeakRaceModel.ins().send5(match.role1.rid, match.role2.rid);
    contestBet.open(match, isReport);
  }
}
