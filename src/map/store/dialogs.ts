import { npcWindow } from '../../core/doors';
import { gd, uim } from '../../core/live';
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
    if (gd.way.by !== 'story') gd.task.turnTo(npc.mapnpcid);
    // Words about a task wait until no window is open. Of some kinds nobody speaks: then he says what he always says.
    if (gd.task.window && gd.task.isAbout(npc.mapnpcid)) return uim.isInUse ? gd.task.gotask(gd.task.ingTaskid) : gd.task.showpanel();
    const { config } = npc.npcObject;
    const dialog = dialogOf(config);
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.showTips(dialog, config, npc);
    else uim.show(dialog, npcWindow.tell(config));
  },
  /** What the NPC says stands open. */
  get speaks(): boolean {
    const { mDialogNPC: npc } = this as unknown as ArpgInstanceData;
    if (!npc) return false;
    const dialog = dialogOf(npc.npcObject.config);
    return gd.task.speaks || (dialog < FIRST_WINDOW ? !!NpcDialogManager.Instance.curTip : !!uim.getUI(dialog));
  },
  closeNPCDialog(this: ArpgInstanceData): void {
    const npc = this.mDialogNPC;
    this.mDialogNPC = undefined;
    const dialog = npc ? dialogOf(npc.npcObject.config) : 0;
    if (npc) gd.task.hidepanel();
    if (dialog < FIRST_WINDOW) NpcDialogManager.Instance.closeTip();
    else uim.hide(dialog);
  },
};
