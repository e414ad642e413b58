import { FIGHTS } from '../../core/autoFight';
import { Capability } from '../../core/Capability';
import { gd, mStage } from '../../core/live';
import { Label } from '../../engine/Label';
import { ease, stopTweens, tween } from '../../engine/tween';
import { gameHeight } from '../../ui/gameHeight';
import { homePlaces } from '../../ui/homePlaces';
import { baseLayer } from '../../ui/MainLayer';
import type { UIBase } from '../../ui/UIBase';
import { from, type WindowPart } from '../WindowPart';

/** On a narrow desktop the skill bar reaches below the words: they stand above it. */
const SKILL_BAR = { width: 440, above: 74 };
/** Reminders of the desktop grow to the middle: the words stand above them as well. */
const ABOVE_REMINDERS = 20;
const AUTO_FIGHT_Y = 196;
/** Phones have room just above the bottles: there the words lie on no foe that comes from below. */
const ABOVE_BOTTLES = 150;
const SAFE_Y = 236;

/** Words over the bottom bar that tell what state the character is in: it fights by itself, or it waits in a safe zone. */
export class StateLines implements WindowPart {
  /** Its place is kept free also while it can't be seen: auto-fight often begins while something else shows for a moment. */
  private readonly autoEff = new Label({ text: '自动战斗中', size: 20, font: 'title', color: '#FFF0C4', stroke: 2, letterSpacing: 4 });
  private wzzbstate: Label | null = null;

  readonly hears = [
    from(gd.player, {
      autoFight: (type: number) => this.changeState(type),
      // For pictures of the whole screen: the words lie on top of everything.
      emptyView: () => baseLayer.get('topLayer').addChild(this.autoEff),
    }),
    from(gd.honourbattle, {
      noLives: () => this.showSafeZone(),
      over: () => {
        this.wzzbstate?.dispose();
        this.wzzbstate = null;
      },
    }),
  ];

  constructor(private readonly frame: UIBase) {
    this.changeState(0);
    homePlaces.spare(frame.keep(this.autoEff));
  }

  private changeState(type: number): void {
    const words = this.frame.addChild(this.autoEff);
    stopTweens(words);
    words.alpha = type === FIGHTS ? 1 : 0;
    this.onResize();
    if (type === FIGHTS) tween(words, { loop: true }).to({ alpha: 0.5 }, 900, ease.sine.out).to({ alpha: 1 }, 900, ease.sine.in);
  }

  private showSafeZone(): void {
    if (this.wzzbstate) return;
    const words = new Label({ text: '你已进入安全区，请等待战斗结束', size: 18, color: '#F4C566', stroke: 2 });
    this.wzzbstate = this.frame.addChild(words);
    homePlaces.spare(words);
    centre(words, SAFE_Y);
  }

  onResize(): void {
    centre(this.autoEff, Capability.mobileUI ? ABOVE_BOTTLES : AUTO_FIGHT_Y);
  }
}

function centre(words: Label, up: number): void {
  const { stageWidth } = mStage;
  const reaches = stageWidth - SKILL_BAR.width < (stageWidth + words.textWidth) / 2;
  const more = Capability.mobileUI ? 0 : reaches ? SKILL_BAR.above : ABOVE_REMINDERS;
  words.setPosition((stageWidth - words.textWidth) / 2, gameHeight() - up - more);
}
