import { npcWindow } from '../../core/doors';
import { gd, uim } from '../../core/live';
import type { NewsId } from '../../core/Subject';
import type { Npc } from '../../scene/Npc';
import type { NpcRow } from '../../scene/rows';
import { NpcDialogManager } from '../../ui/npc/NpcDialogManager';
import type { ArpgInstanceData } from '../ArpgInstanceData';

/** Dialogs of the NPC panels have numbers below this one, windows have larger ones. */
const FIRST_WINDOW = 100;
/** What opens for an NPC whose row doesn't say it: a list of places where it has some, else its words. */
const PLACES = 18;
const WORDS = 617;

const dialogOf = ({ dialog, deliver }: NpcRow): number => dialog || (deliver ? PLACES : WORDS);

/** Runs at once while no window is open, else when the last one has closed. */
function whenFree(run: () => void): void {
  if (!uim.checkHasPopUI()) return run();
  const wait = {
    update(id: NewsId) {
      if (id !== 'windowClosed' || uim.checkHasPopUI()) return;
      gd.player.removeObserver(wait);
      run();
    },
  };
  gd.player.addObserver(wait);
}

/** What an NPC has to say. */
export const dialogs = {
  openNPCDialog(this: ArpgInstanceData, npc: Npc): void {
    this.mDialogNPC = npc;
    if (gd.task.isAbout(npc.mapnpcid)) return whenFree(() => this.mDialogNPC === npc && gd.task.showpanel());
    const { config } = npc.npcObject;
    const dialog = dialogOf(config);
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.showTips(dialog, config, npc);
    else uim.show(dialog, npcWindow.tell(config));
  },
  closeNPCDialog(this: ArpgInstanceData): void {
    const npc = this.mDialogNPC;
    this.mDialogNPC = undefined;
    const dialog = npc ? dialogOf(npc.npcObject.config) : 0;
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.closeTip();
    else uim.hide(dialog);
  },
};
