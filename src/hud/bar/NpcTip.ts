import { js_gameVars } from '../../core/settings';
import { toStore } from '../../core/toStore';
import type { Part, PartsOf } from '../../engine/skin';
import type { UIBase } from '../../ui/UIBase';

export const npcTipParts = {
  grp_tips: { w: 0, h: 40, horizontalCenter: -50, bottom: 140 },
  btn_npcTips: { look: 'main', h: 40, visible: false, in: 'grp_tips' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof npcTipParts>;

/** Somebody on the map with whom the player can talk. */
export interface NearNpc {
  readonly npcObject: { readonly config: { readonly little?: string; readonly little1?: string } };
}

/** Offers a talk with the person beside the character. */
export class NpcTip {
  private npc: NearNpc | null = null;

  constructor(private readonly bar: Bar) {
    bar.addAutoEventListener(() => this.npc && toStore('arpgInst', 'openNPCDialog', this.npc), bar.btn_npcTips);
  }

  show(npc: NearNpc): void {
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
