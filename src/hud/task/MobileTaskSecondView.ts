import { entriesOf } from '../../config/cm';
import type { MapRow, TaskGuideRow } from '../../config/rows';
import { cm, gd, ncm } from '../../core/live';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { leftOf } from './guideRows';

declare module '../../config/cm' {
  interface Cm {
    /** What digging costs, by the item of a treasure map, then dig by dig. */
    baotucost: Table<Table<{ cost?: Cell }>>;
  }
}

declare module '../../config/rows' {
  interface MapRow {
    /** Place of the `deliver` table where the map is entered. */
    newdeliver?: number;
  }
}

const SecondSkin = skin('H5TaskItemSecondSkin', {
  w: 212,
  h: 60,
  parts: {
    bg: { kind: 'image', source: 'ui:task.open:8FD9F5', w: 212, h: 60 },
    txt_tag: { size: 15, stroke: 1, at: [10, 9] },
    txt_name: { size: 15, stroke: 1, at: [60, 9], w: 144 },
    txt_count: { size: 14, stroke: 1, at: [10, 32], w: 190 },
  },
});

const TREASURE_MAP = 1;
/** Rows that lead to the recommended maps. */
const RECOMMENDED = [10001, 10002];

/** A row that reminds of something that can still be done today. */
export class MobileTaskSecondView extends withSkin(Component, SecondSkin) {
  /** The count that is shown. */
  private oldnum = 99;

  constructor(readonly data: TaskGuideRow) {
    super();
    this.create();
    this.touchArea = true;
    this.handCursor = true;
    this.on('tap', this.onClick, this);
    this.txt_tag.text = '[日常]';
    this.txt_tag.color = getCol(28);
    this.txt_name.color = getCol(29);
    this.settype();
  }

  private get tuijianMap(): MapRow | undefined {
    const place = RECOMMENDED.indexOf(this.data.type);
    return place < 0 ? undefined : gd.map.getTuijianMap()[place];
  }

  /** Draws the row again when its count has changed. */
  updateView(): void {
    if (this.checktype()) this.settype();
  }

  private checktype(): boolean {
    const left = leftOf(this.data.type);
    if (left === undefined) return RECOMMENDED.includes(this.data.type);
    const changed = left !== this.oldnum;
    this.oldnum = left;
    return changed;
  }

  private settype(): void {
    const { type, name = '' } = this.data;
    const left = leftOf(type);
    this.txt_name.text = name;
    if (left === undefined) this.txt_count.html = Html.str(this.tuijianMap?.name ?? '前往', getCol(31));
    else this.txt_count.html = Html.str('剩余次数 ', getCol(31)) + Html.str(`${left}次`, getCol(33));
  }

  private onClick(): void {
    const { type, link } = this.data;
    if (type === TREASURE_MAP) this.usexunlongtu();
    else if (!RECOMMENDED.includes(type)) Logic.checkLinkOpen2(link);
    else if (this.tuijianMap) Logic.checkLinkOpen2(`2#${this.tuijianMap.newdeliver}`);
  }

  /** Begins to dig with the first treasure map that the player holds. */
  private usexunlongtu(): void {
    const held = entriesOf(cm.baotucost).find(([item]) => gd.bag.getCount(Number(item)) > 0);
    if (held) gd.bag.sendReqUseItem(1, Number(held[0]));
    else ncm.err('藏宝图不足');
  }
}
