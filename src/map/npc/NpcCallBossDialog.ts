import { splitNum, splitText } from '../../config/split';
import { skin, withSkin } from '../../engine/skin';
import { NpcModel } from '../../net/modules/NpcModel';
import { NpcDialogItem } from './NpcDialogItem';
import { HEIGHT, NpcPanel, shortName, speaker, WIDTH } from './NpcPanel';

/** Something that the player can ask an NPC for. */
export interface NpcButton {
  name: string;
  id: number;
}

class NpcButtonRender extends NpcDialogItem<NpcButton> {
  protected override dataChanged(): void {
    if (this.row) this.say(this.row.name);
  }
}

export const NpcButtonsSkin = skin('NpcCallBossDialogSkin', {
  frame: 'drawer',
  w: WIDTH + 32,
  h: HEIGHT,
  parts: { ...speaker, scro_deliver: {}, list_deliver: { in: 'scro_deliver', cell: NpcButtonRender } },
  rows: `grp_npc
         txt_name
         txt_desc
         scro_deliver`,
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

  override refresh(): void {
    super.refresh();
    if (!this.npcCfg) return;
    const ids = splitNum(this.npcCfg.param);
    const names = splitText(this.npcCfg.button);
    this.txt_name.text = shortName(this.npcCfg);
    this.list_deliver.data = names.slice(0, ids.length).map((name, i) => ({ name, id: ids[i]! }));
  }
}
