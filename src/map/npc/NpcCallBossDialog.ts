import { splitNum, splitText } from '../../config/split';
import { withSkin } from '../../engine/skin';
import { NpcModel } from '../../net/modules/NpcModel';
import type { NpcRow } from '../../scene/rows';
import { NpcDialogItem } from './NpcDialogItem';
import { NpcPanel, panelSkin, shortName } from './NpcPanel';

/** Something that the player can ask an NPC for. */
export interface NpcButton {
  name: string;
  id: number;
}

export class NpcButtonRender extends NpcDialogItem<{ name: string }> {
  protected override dataChanged(): void {
    if (this.row) this.say(this.row.name);
  }
}

export const NpcButtonsSkin = panelSkin('NpcCallBossDialogSkin', ['scro_deliver'], {
  scro_deliver: {},
  list_deliver: { in: 'scro_deliver', cell: NpcButtonRender },
});

/** Calls a boss for the player. */
export class NpcCallBossDialog extends withSkin(NpcPanel, NpcButtonsSkin) {
  protected override initBase(): void {
    super.initBase();
    this.list_deliver.on('itemTap', ({ item }) => {
      NpcModel.ins().send1((item as NpcButton).id);
      this.closeUI();
    });
  }

  protected override offer(npc: NpcRow): void {
    const ids = splitNum(npc.param);
    const names = splitText(npc.button);
    this.txt_name.text = shortName(npc);
    this.list_deliver.data = names.slice(0, ids.length).map((name, i) => ({ name, id: ids[i]! }));
  }
}
