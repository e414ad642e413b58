import { buffTip } from '../../core/doors';
import { gd, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { numbered } from '../../ui/growthSlots';
import { getCol } from '../../util/logic/colours';
import { matchHub, matchWindow } from '../doors';
import { BoonChoice, boonOf, choiceParts } from '../parts/BoonChoice';
import type { BuffEntry } from './HonourBattleData';

/** Three of the own side, the player first, and three of the other. */
const SLOTS = [0, 1, 2, 3, 4, 5] as const;
const SIDE = 3;
const SLOT = 98;
const Choosing = { text: '挑选中', color: 50 } as const;
const Chosen = { text: '已选择', color: 49 } as const;
const SKILL_TIP = 6;

const left = (slot: number): number => (slot < SIDE ? 30 : 333) + (slot % SIDE) * SLOT;
const line = (slot: number, y: number, size: number) => ({ at: [left(slot), y], w: SLOT - 6, size, align: 'center' }) as const;
const inset = (x: number) => ({ source: 'ui:inset', at: [x, 62], w: 299, h: 134 }) as const;

const ChooseNewSkillSkin = skin('ChooseNewSkillSkin', {
  frame: 'window',
  title: '选择增益',
  w: 650,
  h: 544,
  parts: {
    ...choiceParts(24, 208),
    img_ours: inset(24),
    img_theirs: inset(327),
    ...numbered('img_ground', SLOTS, slot => ({ source: 'ui:disc', at: [left(slot) + 18, 72], w: 56, h: 56 })),
    ...numbered('img_skill', SLOTS, slot => ({ at: [left(slot) + 18, 72], w: 56, h: 56 })),
    ...numbered('txt_name', SLOTS, slot => line(slot, 136, 14)),
    ...numbered('txt_state', SLOTS, slot => line(slot, 162, 13)),
  },
});

/** The boon for a battle of two camps, and what everybody else has picked. */
export class ChooseNewSkillPop extends withSkin(BoonChoice, ChooseNewSkillSkin) {
  protected override myCreated(): void {
    super.myCreated();
    for (const door of [matchHub, matchWindow]) door.close();
    for (const slot of SLOTS) {
      this.listen(this[`img_skill${slot}`], 'over', touch => this.explain(slot, touch));
      this.listen(this[`img_skill${slot}`], 'out', () => this.closed());
    }
  }

  protected override showBoons(): void {
    super.showBoons();
    const { fighters } = this;
    for (const slot of SLOTS) {
      const fighter = fighters[slot];
      const { text, color } = fighter?.select ? Chosen : Choosing;
      this[`img_skill${slot}`].source = boonOf(fighter?.select ?? 0)?.icon ?? null;
      this[`txt_name${slot}`].text = fighter?.roleName ?? '虚位以待';
      this[`txt_state${slot}`].text = fighter ? text : '正在连接';
      this[`txt_state${slot}`].style({ color: fighter ? getCol(color) : '#9AA7A3' });
    }
  }

  /** Who stands in which slot. */
  private get fighters(): (BuffEntry | undefined)[] {
    const { offer } = this;
    if (!offer) return [];
    const others = Object.values(gd.honourbattle.allBuffPanelInfo).filter(({ rId }) => !rId.equals(offer.rId));
    const ours = [offer, ...others.filter(({ camp }) => camp === offer.camp)];
    const theirs = others.filter(({ camp }) => camp !== offer.camp);
    return SLOTS.map(slot => (slot < SIDE ? ours[slot] : theirs[slot - SIDE]));
  }

  private explain(slot: number, { stageX, stageY }: Touch): void {
    const { skillId, buffId } = boonOf(this.fighters[slot]?.select ?? 0) ?? {};
    if (skillId) tips.showTips(SKILL_TIP, skillId, undefined, stageX + 30, stageY + 10);
    else if (buffId) buffTip.open({ pox: stageX + 30, poy: stageY + 10, info: { buffId } });
  }
}
