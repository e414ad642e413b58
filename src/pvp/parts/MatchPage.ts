import type { Cell } from '../../config/cm';
import type { Door } from '../../core/door';
import { gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender48 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { banner, FOE, FRIEND, faceOff } from './faceOff';

const STAGE = { w: 432, h: 300 } as const;
export const button = (at: number, text: string) => ({ text, look: 'quiet', at: [94 * at, 436], w: 86 }) as const satisfies Part;

export const matchParts = {
  img_stage: { ...STAGE, touch: false },
  group_sides: { ...STAGE, touch: false },
  group_role: { ...STAGE, touch: false },
  txt_big: { at: [16, 10], size: 25, font: 'title', color: '#FFF0C4', stroke: 1.5 },
  txt_state: { at: [16, 270], size: 16, stroke: 1.2 },
  list_prizes: { at: [372, 62], cell: BagEquipRender48, layout: vertical({ gap: 6 }) },
  img_text: { source: 'ui:inset', at: [0, 310], w: 432, h: 108 },
  txt_facts: { at: [16, 322], w: 400, size: 15, wrap: true, pitch: 28 },
  btn_gz: { ...helpKey, at: [386, 6] },
  btn_rank: button(0, '奖励'),
  btn_pp: { look: 'main', at: [292, 436], w: 140 },
} as const satisfies Record<string, Part>;

/** A battle between servers that the player waits for. */
export interface Battle {
  title: string;
  /** Where it is fought. */
  place: string;
  /** Many guilds fight in place of two sides. */
  ofGuilds?: boolean;
  /** What the best one wins. */
  prizes?(): Cell;
  /** The text with its rules, and the window with its ranking. */
  rules: number;
  ranks: Door;
  /** Whether the player waits already. */
  waits(): boolean;
  join(): void;
  /** Lines about what the player has reached. */
  facts(): string[];
}

const FEET = 250;
const GUILDS = ['CF4330', '3C93C4', '4AA592', 'A45AC8', 'E07B2E'];
/** The page of a battle: what it is, how far the player has come, and the way in. */
export class MatchPage extends withSkin(UIBase, skin('MatchPageSkin', { w: 432, h: 484, parts: matchParts })) {
  protected readonly battle!: Battle;

  protected override myCreated(): void {
    const { title, place, ofGuilds, prizes, rules, ranks, waits, join } = this.battle;
    this.img_stage.source = `ui:stage.${place}`;
    if (ofGuilds)
      for (const [at, color] of GUILDS.entries()) this.group_sides.addChild(banner(68 + at * 74, FEET, 130 + (at % 2) * 30, color));
    else
      faceOff(
        this.group_sides,
        { w: STAGE.w, feet: FEET, high: 184 },
        { color: FRIEND, fighters: [null, '3:2'] },
        { color: FOE, fighters: ['1:1', '2:2'] },
      );
    new StandingFigure(this.group_role, ofGuilds ? STAGE.w / 2 : 158, FEET).showAdorned();
    this.list_prizes.data = BoxUtil.getItemOrBox(prizes?.()).slice(0, 3);
    this.txt_big.text = title;
    offerHelp(this, this.btn_gz, rules);
    this.addAutoEventListener(() => void ranks.toggle(), this.btn_rank);
    this.addAutoEventListener(() => (waits() ? GamepvpModel.ins().send3() : join()), this.btn_pp);

    this.hear(gd.honourbattle, this.showState);
  }
  override refr(): void {
    this.showState();
  }
  protected showState(): void {
    const waits = this.battle.waits();
    this.txt_state.html = waits ? met('匹配中，请稍候', true) : '';
    this.btn_pp.label = waits ? '取消匹配' : '快速匹配';
    this.txt_facts.html = this.battle.facts().join('\n');
  }
}
