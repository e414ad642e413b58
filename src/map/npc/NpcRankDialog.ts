import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { NpcRow } from '../../scene/rows';
import { NpcPanel, offering, WIDTH } from './NpcPanel';

const ROW = { w: WIDTH, h: 44 };
const MEDALS = ['一', '二', '三'];

const NpcRankItemSkin = skin('NpcRankItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    img_rank: { at: [8, 4], w: 36, h: 36 },
    txt_line: { at: [56, 0], w: WIDTH - 66, h: ROW.h, valign: 'middle', size: 16 },
  },
});

/** A line of the text; those of the first three places have a medal. */
class NpcRankItem extends withSkin(ItemRenderer<string>, NpcRankItemSkin) {
  protected override dataChanged(): void {
    const { data = '' } = this;
    const medal = MEDALS.indexOf(/第(.)名/.exec(data)?.[1] ?? '');
    this.img_rank.source = medal < 0 ? null : `rk_r${medal + 1}`;
    this.txt_line.text = data;
  }
}

const NpcRankDialogSkin = offering('NpcRankDialogSkin', NpcRankItem);

/** Shows a text as it stands, such as a list of ranks, line by line. */
export class NpcRankDialog extends withSkin(NpcPanel, NpcRankDialogSkin) {
  protected override initBase(): void {
    super.initBase();
    this.list_offers.layout = vertical({ gap: 4 });
    this.list_offers.selectable = false;
  }
  protected override offer(npc: NpcRow): void {
    this.txt_desc.visible = this.txt_desc.includeInLayout = false;
    this.list_offers.data = (npc.depiction ?? '').split(/\n|<br>/).filter(Boolean);
  }
}
