import { cm, emIns, gd, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import type { Group } from '../../engine/Group';
import type { Part, PartsOf } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import type { UIBase } from '../../ui/UIBase';
import { plain } from '../../ui/words';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { from, type WindowPart } from '../WindowPart';
import { Orb } from './Orb';

const NUMBER = { size: 12, color: '#E1DAC0', h: 28, valign: 'middle' } as const;

export const readoutParts = {
  /** A bar of 12 is hard to hit: its whole height of the strip answers. */
  grp_b0: { kind: 'rect', opacity: 0, h: 28, in: 'grp_bottom_l' },
  grp_b1: { kind: 'progress', h: 12, fill: 'D9A441', at: [8, 9], in: 'grp_bottom_l' },
  txt_gj: { ...NUMBER, at: [8, 1], w: 104, in: 'grp_bottom_r' },
  txt_qg: { ...NUMBER, at: [118, 1], w: 104, in: 'grp_bottom_r' },
  hpGro: { at: [60, -59], in: 'grp_bottom_c' },
  mpGro: { at: [180, -59], in: 'grp_bottom_c' },
  grp_lv: { at: [130, -7], w: 56, h: 34, in: 'grp_bottom_c' },
  lvGround: { kind: 'image', source: 'ui:plate', w: 56, h: 34, in: 'grp_lv' },
  bitl_lv: {
    kind: 'label',
    size: 16,
    font: 'title',
    color: '#FFF0C4',
    align: 'center',
    valign: 'middle',
    w: 56,
    h: 35,
    in: 'grp_lv',
  },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof readoutParts> & { readonly grp_bottom_l: Group };

/** Attribute with the upper bound of each career's attack, and the one of extra cutting damage. */
const ATTACK = [0, 5, 93, 95];
const CUTTING = 50;

/** What the bar shows of the own character: experience, level, life, mana and attack. */
export class Readouts implements WindowPart {
  private readonly hp = new Orb('D3352A');
  private readonly mp = new Orb('2E86C8');

  readonly hears = [
    from(gd.player, {
      attributes: () => this.updateAttack(),
      base: () => {
        this.updateLvOrRein();
        this.updateExp();
        this.updateAttack();
      },
      experienceGained: () => this.updateExp(),
      experienceAndLevel: () => {
        this.updateLvOrRein();
        this.updateExp();
      },
      rebirthLevel: () => this.updateLvOrRein(),
      life: () => this.updateHp(),
    }),
    from(gd.arpgInst, {
      life: () => this.updateHp(),
      mana: () => this.updateInter(),
    }),
  ];

  constructor(private readonly bar: Bar) {
    bar.hpGro.addChild(this.hp);
    bar.mpGro.addChild(this.mp);
    homePlaces.spare(this.hp, this.mp);
    bar.addAutoEventListener(touch => this.showExp(touch), bar.grp_b0, bar.grp_b1);
  }

  onResize(): void {
    const { grp_b0, grp_b1, grp_bottom_l } = this.bar;
    grp_b0.width = grp_bottom_l.width - 40;
    grp_b1.width = grp_bottom_l.width - 48;
  }

  refr(): void {
    this.updateExp();
    this.updateLvOrRein();
    this.updateHp();
    this.updateInter();
    this.updateAttack();
  }

  /** Experience and what the next level needs; at the last level both are the same. */
  private get exp(): { now: number; need: number; percent: number } {
    const now = gd.player.exp?.toNumber() ?? 0;
    const need = cm.level[gd.player.level]?.upgrade || now;
    const percent = Math.round((now / need) * 100) || 0;
    return { now, need, percent: percent === 100 ? 99 : percent };
  }

  updateExp(): void {
    const { now, need } = this.exp;
    this.bar.grp_b1.value = now / need;
    this.bar.grp_b1.text = `经验 ${Math.floor(Math.min(1, now / need || 0) * 1000) / 10}%`;
  }

  /** Level and experience in one line; none before the zone has told them. */
  get expText(): string {
    const { level, exp } = gd.player;
    if (!exp) return '';
    const { now, need, percent } = this.exp;
    const gap = ' '.repeat(5);
    return plain(`等           级:${level}级${percent}%${gap}当前经验:${now}${gap}升级经验:${need}`);
  }

  private showExp(touch: Touch): void {
    if (!this.expText) return;
    tips.showTips(5, this.expText, 3, touch.stageX, touch.stageY);
    touch.stop();
  }

  updateLvOrRein(): void {
    const { level, reinLevel } = gd.player;
    this.bar.bitl_lv.text = reinLevel > 0 ? `${reinLevel}转` : `${level}级`;
  }

  updateHp(): void {
    const fighter = emIns.firstPlayer?.playerObject;
    const [now, most] = fighter ? [fighter.delayhp, fighter.maxHp] : [gd.player.hp, gd.player.hpMax];
    this.hp.show(now, most, Html.numToWan(now));
  }

  updateInter(): void {
    const fighter = emIns.firstPlayer?.playerObject;
    const [now, most] = fighter ? [fighter.delayMp, fighter.maxMp] : [gd.player.mp, gd.player.mpMax];
    this.mp.show(now, most, Html.numToWan(now));
  }

  updateAttack(): void {
    const { attribute, career } = gd.player;
    this.bar.txt_gj.text = `攻击 ${Logic.attBigNumShow(attribute[ATTACK[career] ?? 0] ?? 0)}`;
    this.bar.txt_qg.text = `切割 ${Logic.attBigNumShow(attribute[CUTTING] ?? 0)}`;
  }
}
