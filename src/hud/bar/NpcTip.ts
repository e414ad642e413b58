import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Part, PartsOf } from '../../engine/skin';
import type { Npc } from '../../scene/Npc';
import type { UIBase } from '../../ui/UIBase';

export const npcTipParts = {
  grp_tips: { w: 0, h: 40, horizontalCenter: -50, bottom: 140 },
  btn_npcTips: { look: 'main', h: 40, visible: false, in: 'grp_tips' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof npcTipParts>;

/** Offers a talk with the person beside the character. */
export class NpcTip {
  private npc: Npc | null = null;

  constructor(private readonly bar: Bar) {
    bar.addAutoEventListener(() => this.npc && gd.arpgInst.openNPCDialog(this.npc), bar.btn_npcTips);
  }

  show(npc: Npc): void {
    const { little, little1 } = npc.npcObject.config;
    if (!little) return;
    this.npc = npc;
    this.bar.btn_npcTips.label = ` ${(js_gameVars.WXGS && little1) || little} `;
    this.bar.btn_npcTips.visible = true;
  }

  hide(): void {
    this.npc = null;
    this.bar.btn_npcTips.visible = false;
  }
}
