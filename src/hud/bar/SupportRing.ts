import { contestHub } from '../../core/doors';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Shape } from '../../engine/Shape';
import type { Part, PartsOf } from '../../engine/skin';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { from, type WindowPart } from '../WindowPart';
import { RunningEffect } from './RunningEffect';

const SIDE = 52;

export const supportParts = {
  grp_bet: { w: SIDE, h: SIDE, right: 176, bottom: 344, visible: false },
  betGround: { kind: 'image', source: 'ui:activity:podium', w: SIDE, h: SIDE, in: 'grp_bet' },
  grp_betEff: { w: SIDE, h: SIDE, touch: false, in: 'grp_bet' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof supportParts>;

const RACE = 590;
/** The tab of the race itself. */
const FINALS = 1;

/** While a contestant of the peak race can be backed, a ring around its button runs out. */
export class SupportRing implements WindowPart {
  private readonly effect: RunningEffect;
  private readonly timeShape = new Shape();
  private timebarId = 0;
  /** When the present time ends, in seconds of the server. */
  private end = 0;

  readonly hears = [from(gd.peakRace, { schedule: () => this.updateSupport() })];

  constructor(private readonly bar: Bar) {
    this.effect = new RunningEffect(bar.grp_betEff, 'bet_time_eff', [-19, -19]);
    bar.grp_betEff.mask = bar.grp_betEff.addChild(this.timeShape);
    bar.addAutoEventListener(() => contestHub.toggle(null, FINALS), bar.grp_bet);
  }

  refr(): void {
    this.updateSupport();
  }

  private updateSupport(): void {
    this.hide();
    const now = Number(gd.peakRace.getZeroToNowTime()) || 0;
    if (!Logic.checkOpenLevel(RACE, 0, 0, false) || gd.peakRace.getActStartTime() !== 0) return;
    const running = gd.peakRace.stages().find(({ bets, bout }) => bets <= now && now < bout);
    if (!running) return;
    this.end = DateUtil.serverNow() / 1000 + running.bout - now;
    this.bar.grp_bet.visible = true;
    this.effect.on = true;
    this.draw();
    this.timebarId = this.bar.every(1000, () => this.tick());
  }

  private tick(): void {
    if (DateUtil.leftServerTime(this.end) <= 0 || gd.peakRace.isSupport) this.hide();
    else this.draw();
  }

  /** Every window is measured by the length of the first. */
  private draw(): void {
    const { bets, bout } = gd.peakRace.stages()[0]!;
    const part = Math.min(1, DateUtil.leftServerTime(this.end) / (bout - bets));
    this.timeShape.clear().sector(SIDE / 2, SIDE / 2, SIDE / 2, part, 0xffffff);
  }

  private hide(): void {
    clock.cancel(this.timebarId);
    this.effect.on = false;
    this.bar.grp_bet.visible = false;
  }
}
