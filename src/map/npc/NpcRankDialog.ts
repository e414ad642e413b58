import { NpcPanel } from './NpcPanel';

/** Shows a text as it stands, such as a list of ranks. */
export class NpcRankDialog extends NpcPanel {
  override refresh(): void {
    super.refresh();
    if (this.npcCfg) this.txt_desc.text = this.npcCfg.depiction;
  }
}
