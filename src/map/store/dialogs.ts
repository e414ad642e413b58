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

/** What an NPC has to say. */
export const dialogs = {
  openNPCDialog(this: ArpgInstanceData, npc: Npc): void {
    this.mDialogNPC = npc;
    if (gd.task.isAbout(npc.mapnpcid)) return uim.isInUse ? this.waitToSpeak(npc) : gd.task.showpanel();
    const { config } = npc.npcObject;
    const dialog = dialogOf(config);
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.showTips(dialog, config, npc);
    else uim.show(dialog, npcWindow.tell(config));
  },
  /** Words about a task wait until no window is open. Who has been led away from them by then is brought back. */
  waitToSpeak(this: ArpgInstanceData, npc: Npc): void {
    this.visitNobody();
    this.waiting = {
      update: (id: NewsId) => {
        if (id !== 'windowClosed' || uim.isInUse) return;
        this.visitNobody();
        if (this.mDialogNPC === npc) gd.task.showpanel();
        else if (gd.task.isAbout(npc.mapnpcid)) gd.task.gotask(gd.task.ingTaskid);
      },
    };
    gd.player.addObserver(this.waiting);
  },
  /** The player leads the character himself: nobody waits for it any more. */
  visitNobody(this: ArpgInstanceData): void {
    this.findNPCid = 0;
    if (this.waiting) gd.player.removeObserver(this.waiting);
    this.waiting = undefined;
  },
  closeNPCDialog(this: ArpgInstanceData): void {
    const npc = this.mDialogNPC;
    this.mDialogNPC = undefined;
    const dialog = npc ? dialogOf(npc.npcObject.config) : 0;
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.closeTip();
    else uim.hide(dialog);
  },
};
