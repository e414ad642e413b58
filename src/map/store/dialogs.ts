import { gd, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import type { Npc } from '../../scene/Npc';
import { NpcDialogManager } from '../../ui/npc/NpcDialogManager';
import type { ArpgInstanceData } from '../ArpgInstanceData';

/** Dialogs of the NPC panels have numbers below this one, windows have larger ones. */
const FIRST_WINDOW = 100;

/** What an NPC has to say. */
export const dialogs = {
  openNPCDialog(this: ArpgInstanceData, npc: Npc): void {
    this.mDialogNPC = npc;
    if (gd.task.isAbout(npc.mapnpcid)) return gd.task.showpanel();
    const { config } = npc.npcObject;
    const { dialog = 0 } = config;
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.showTips(dialog, config, npc);
    else uim.show(dialog, new UIData(config, npc));
  },
  closeNPCDialog(this: ArpgInstanceData): void {
    const dialog = this.mDialogNPC?.npcObject.config.dialog ?? 0;
    this.mDialogNPC = undefined;
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.closeTip();
    else uim.hide(dialog);
  },
};
