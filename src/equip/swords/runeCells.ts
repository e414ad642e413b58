import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { CellRecord } from '../../ui/item/CellRecord';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { wornRecord } from '../wornRecord';
import { FuWenPosRender, socketsOf } from './sockets';

declare module '../../data/player/runes' {
  /** A suit of runes: of a kind and rank, for a number of them, at a level. */
  interface FuwenSuitRow {
    rank: number;
    subType: number;
    suitlevel: number;
    attribute3?: Cell;
    /** What the kind is called. */
    typename?: string;
  }
}

const SocketRowSkin = skin('GuJianItemRender3Skin', {
  frame: 'row',
  w: 290,
  h: 62,
  parts: {
    item: { kind: 'item', at: [4, 7], touch: false },
    list_sockets: { at: [60, 10], cell: FuWenPosRender, layout: horizontal({ gap: 3 }), empty: '没有符石孔' },
  },
});

/** A worn piece with its sockets, of which one can be chosen. */
export class GuJianEquipRender3 extends withSkin(ItemRenderer<{ slot: number; place: number }>, SocketRowSkin) {
  protected override dataChanged(): void {
    const { slot = 0, place = 0 } = this.data ?? {};
    const sockets = socketsOf(slot, { bClick: true });
    this.item.scale = 0.8;
    this.item.data = wornRecord(slot, { showfuwen: true });
    this.list_sockets.selectable = false;
    this.list_sockets.data = sockets.map(socket => ({ ...socket, isChosen: socket.info.place === place }));
  }
}

/** A rune as lists show it. */
export interface RuneRecord extends CellRecord {
  caption?: string;
  /** It sits in the chosen socket. */
  isSet?: boolean;
  hint?: boolean;
}

const RuneSkin = skin('FuWenBagRenderSkin', {
  w: 70,
  h: 102,
  parts: {
    item: { kind: 'item', at: [5, 2], touch: false },
    img_set: { at: [5, 2], source: 'ui:tag', w: 24, h: 18, text: '镶', touch: false, visible: false },
    txt_name: { at: [0, 63], w: 70, align: 'center', wrap: true, size: 13, pitch: 15 },
    img_sel: { at: [5, 2], source: 'ui:select', w: 60, h: 60, visible: false, touch: false },
    img_hint: { at: [55, 0], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A rune with its name in the colour of its rank. */
export class FuWenBagEquipRender extends withSkin(ItemRenderer<RuneRecord>, RuneSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const row = data && cm.item[data.itemId ?? 0];
    if (!data || !row) return;
    this.item.data = { ...data, config: row, notip: true };
    this.txt_name.color = data.caption ? ink.plain : Html.getFuWenItemColor(row[Item.step] ?? 0);
    this.txt_name.text = data.caption ?? row[Item.name];
    this.img_set.visible = !!data.isSet;
    this.img_hint.visible = !!data.hint;
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
  }
}
