import { splitNum, splitText } from '../../config/split';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { NpcModel } from '../../net/modules/NpcModel';
import type { NpcRow } from '../../scene/rows';
import { NpcBoard } from './NpcBoard';

const STAGE = { w: 220, h: 250 } as const;
const ROW = { w: 320, h: 76 } as const;

/** Something to do at a fire: what it is called, what it takes and gives, and the number that the zone knows it by. */
interface Deed {
  id: number;
  name: string;
  remark: string;
}

const NpcGouhuoDialogRenderSkin = skin('NpcGouhuoDialogRenderSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_name: { at: [16, 8], w: 190, size: 18, font: 'title' },
    txt_remark: { at: [16, 36], w: 196, h: 36, size: 16, pitch: 18, style: 'dim', wrap: true, valign: 'middle' },
    btn_do: { at: [ROW.w - 100, 16], w: 88, text: '动手', look: 'main' },
  },
});

class NpcGouhuoDialogRender extends withSkin(ItemRenderer<Deed>, NpcGouhuoDialogRenderSkin) {
  protected override createChildren(): void {
    this.btn_do.on('tap', () => void (this.data && NpcModel.ins().send1(this.data.id)));
  }
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.name;
    this.txt_remark.text = this.data?.remark;
  }
}

const NpcGouhuoDialogSkin = skin('NpcGouhuoDialogSkin', {
  frame: 'dialog',
  w: STAGE.w + ROW.w + 56,
  h: 390,
  parts: {
    txt_title: {},
    img_stage: { at: [20, 118], source: 'ui:stage:fire-ring', ...STAGE, touch: false },
    txt_desc: { at: [20, 64], w: STAGE.w + ROW.w + 16, h: 48, wrap: true, size: 17, pitch: 24, style: 'strong' },
    list_deeds: { at: [STAGE.w + 36, 118], w: ROW.w, h: STAGE.h, scroll: 'down', cell: NpcGouhuoDialogRender },
  },
});

/** A camp fire: what one can do there. */
export class NpcGouhuoDialog extends withSkin(NpcBoard, NpcGouhuoDialogSkin) {
  protected override offer(npc: NpcRow): void {
    const words = splitText(npc.button, '&').map(one => splitText(one));
    this.list_deeds.data = splitNum(npc.param).map((id, at): Deed => ({ id, name: words[at]?.[0] ?? '', remark: words[at]?.[1] ?? '' }));
  }
}
