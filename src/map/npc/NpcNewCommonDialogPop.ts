import type { Cell } from '../../config/cm';
import type { DeliverRow } from '../../config/rows';
import { splitCosts, splitNum } from '../../config/split';
import { npcPlaces, npcWindow } from '../../core/doors';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import type { NpcRow } from '../../scene/rows';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopCommon } from '../../ui/PopCommon';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { mapPicture } from '../ground/mapPicture';
import { placeName } from './NpcPanel';

declare module '../../config/rows' {
  interface DeliverRow {
    describe?: string;
    /** Items that can be found there. */
    showReward?: Cell;
  }
}
const CAPTION = 57;

/** What a page shows of a place, from its picture to the button that leads there. */
const placeParts = (x: number, w: number) =>
  ({
    img_map: { at: [x, 0], w, h: 200 },
    txt_ms: { at: [x, 214], w, wrap: true, size: 15, pitch: 23 },
    list_show: { at: [x, 290], w, h: 60, cell: BagEquipRender, layout: tile({ rows: 1, gap: 8 }) },
    txt_tj: { at: [x, 370], w: w - 180, wrap: true, size: 15, pitch: 23 },
    btn_go: { at: [x + w - 160, 430], text: '前往', look: 'main', w: 160 },
  }) as const;

const NpcNewCommonDialogSkin = skin('NpcNewCommonDialogSkin', { w: 604, h: 484, parts: placeParts(0, 604) });

/** A place that the NPC leads to. */
class NpcNewCommonDialog extends withSkin(UIBase, NpcNewCommonDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.go(), this.btn_go);
  }

  protected get npc(): NpcRow {
    return npcWindow.neededBy(this);
  }
  protected get deliverId(): number {
    return Number(this.npc.deliver);
  }

  override refr(): void {
    this.updateInfo();
  }

  updateInfo(): void {
    const place = cm.deliver[this.deliverId];
    if (!place) return;
    const open = Logic.checkCondition(place.condition);
    const { img_map } = this;
    const map = cm.map[place.toMapId ?? 0];
    img_map.source = map ? mapPicture(map, img_map.width, img_map.height) : null;
    this.txt_ms.html = Html.str('地图描述：\n', getCol(CAPTION)) + (place.describe ?? '');
    this.txt_tj.html = Html.str('进入条件：\n', getCol(CAPTION)) + Html.str(place.showText ?? '', open ? ink.good : ink.bad);
    this.list_show.data = splitCosts(place.showReward).map(([itemId, count]) => cellRecord(itemId, count));
  }

  private go(): void {
    if (Logic.deliverToFindNpc(this.deliverId, true)) npcPlaces.close();
  }
}

const TabButtonTopSkin = skin('NpcTabButtonTopSkin', {
  w: 170,
  h: 50,
  parts: {
    img_bg: { source: 'ui:row.off', w: 170, h: 50 },
    txt_desc: { at: [10, 0], w: 150, h: 50, size: 17, font: 'title', align: 'center', valign: 'middle' },
  },
});

/** A name in the list of places. */
class TabButtonTop extends withSkin(ItemRenderer<{ name: string }>, TabButtonTopSkin) {
  protected override dataChanged(): void {
    this.txt_desc.text = this.data?.name;
  }
  protected override selectedChanged(): void {
    this.img_bg.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_desc.style({ color: rowInk(this.selected) });
  }
}

const NpcNewCommonDialogTwoSkin = skin('NpcNewCommonDialogTwoSkin', {
  w: 604,
  h: 484,
  parts: { ...placeParts(186, 418), list_name: { w: 174, h: 484, scroll: 'down', cell: TabButtonTop } },
});

/** Several places, of which one is chosen by its name. */
class NpcNewCommonDialogTwo extends withSkin(NpcNewCommonDialog, NpcNewCommonDialogTwoSkin) {
  private cfgArr: number[] = [];
  private deliverIndex = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.list_name, 'itemTap', ({ index }) => this.choose(index));
  }
  protected override get deliverId(): number {
    return this.cfgArr[this.deliverIndex] ?? 0;
  }

  override refr(): void {
    this.cfgArr = splitNum(this.npc.deliver);
    this.list_name.data = this.cfgArr.map(id => ({ name: placeName(cm.deliver[id] ?? ({} as DeliverRow)) }));
    this.choose(npcPlaces.toldTo(this)[2] || 0);
  }
  private choose(index: number): void {
    this.deliverIndex = index;
    this.list_name.selectedIndex = index;
    this.updateInfo();
  }
}

/** The window of a teleporter with one place or with many. */
export class NpcNewCommonDialogPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['地图传送'];
  }
  protected override showRadio(): void {}

  protected override onRadioSelected(value: number): void {
    const [npc] = npcWindow.toldTo(this);
    const many = String(npc?.deliver ?? '').includes('#');
    this.changePage(!npc ? null : many ? new NpcNewCommonDialogTwo() : new NpcNewCommonDialog(), this.radioName[0]);
    super.onRadioSelected(value);
  }
}
