import { gd, uim } from '../../core/live';
import { type Part, skin, withSkin } from '../../engine/skin';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { StandingFigure } from '../../ui/StandingFigure';
import { UIBase } from '../../ui/UIBase';
import { met, showRules } from '../../ui/words';
import { Html } from '../../util/Html';

const STAGE = { w: 432, h: 300 } as const;
export const button = (at: number, text: string) => ({ text, look: 'quiet', at: [94 * at, 436], w: 86 }) as const satisfies Part;

export const matchParts = {
  img_stage: { source: 'ui:stage', ...STAGE, touch: false },
  group_role: { ...STAGE, touch: false },
  txt_big: { at: [16, 12], size: 27, font: 'title', color: '#FFF0C4', stroke: 1.5 },
  txt_state: { at: [16, 52], size: 16, stroke: 1.2 },
  img_text: { source: 'ui:inset', at: [0, 310], w: 432, h: 108 },
  txt_facts: { at: [16, 322], w: 400, size: 15, wrap: true, pitch: 28 },
  btn_gz: button(0, '规则'),
  btn_rank: button(1, '奖励'),
  btn_pp: { look: 'main', at: [292, 436], w: 140 },
} as const satisfies Record<string, Part>;

/** A battle between servers that the player waits for. */
export interface Battle {
  title: string;
  /** The text with its rules, and the window with its ranking. */
  rules: number;
  ranks: number;
  /** Whether the player waits already. */
  waits(): boolean;
  join(): void;
  /** Lines about what the player has reached. */
  facts(): string[];
}

/** The page of a battle: what it is, how far the player has come, and the way in. */
export class MatchPage extends withSkin(UIBase, skin('MatchPageSkin', { w: 432, h: 484, parts: matchParts })) {
  protected readonly battle!: Battle;

  protected override myCreated(): void {
    const { title, rules, ranks, waits, join } = this.battle;
    new StandingFigure(this, this.group_role, STAGE.w / 2, 246).showWorn();
    this.txt_big.text = title;
    this.addAutoEventListener(showRules(rules), this.btn_gz);
    this.addAutoEventListener(() => uim.showOrHide(ranks), this.btn_rank);
    this.addAutoEventListener(() => (waits() ? GamepvpModel.ins().send3() : join()), this.btn_pp);
  }
  override refr(): void {
    this.bindSubject(gd.honourbattle);
    this.showState();
  }
  override update(_id: number): void {
    this.showState();
  }
  protected showState(): void {
    const waits = this.battle.waits();
    this.txt_state.runs = Html.toEle(waits ? met('匹配中，请稍候', true) : '');
    this.btn_pp.label = waits ? '取消匹配' : '快速匹配';
    this.txt_facts.runs = Html.toEle(this.battle.facts().join('\n'));
  }
}
