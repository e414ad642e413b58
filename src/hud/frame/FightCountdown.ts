import { FIGHTS } from '../../core/autoFight';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Logic } from '../../util/Logic';
import { from, type WindowPart } from '../WindowPart';

/** Three, two, one, and the character fights. Until then the map takes no touches. */
export class FightCountdown implements WindowPart {
  private timers: number[] = [];

  readonly hears = [
    from(gd.arpgInst, {
      fightBegins: () => this.fightTimeOut(),
      countdownEnds: () => this.stop(),
    }),
  ];

  private fightTimeOut(): void {
    const show = (number: number) => Logic.showFontEffect(`fight_eff/fight${number}`, -50, 200);
    this.stop();
    show(3);
    this.timers = [
      clock.after(1000, () => show(2)),
      clock.after(2000, () => show(1)),
      clock.after(3000, () => {
        gd.arpgInst.setAutoFight(FIGHTS);
        gd.arpgInst.tiantiTimeOut = false;
      }),
    ];
    gd.arpgInst.tiantiTimeOut = true;
  }

  private stop(): void {
    for (const timer of this.timers) clock.cancel(timer);
    gd.arpgInst.tiantiTimeOut = false;
  }

  dispose(): void {
    this.stop();
  }
}
