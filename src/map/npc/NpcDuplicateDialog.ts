import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { left } from '../../ui/words';
import { NpcBoard } from './NpcBoard';
import { enterInstance, type Instance, instanceName, instancesOf } from './NpcDuplicateDialog1';

const ROW = { w: 480, h: 66 } as const;

const NpcDuplicateDialogItemSkin = skin('NpcDuplicateDialogItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_name: { at: [18, 0], w: 190, h: ROW.h, valign: 'middle', size: 18, font: 'title' },
    txt_count: { at: [212, 0], w: 138, h: ROW.h, valign: 'middle', size: 17 },
    btn_go: { at: [ROW.w - 122, 11], w: 108, text: '进入', look: 'main' },
  },
});

/** An instance, and how often it can still be entered; some can be entered at any time. */
class NpcDuplicateDialogItem extends withSkin(ItemRenderer<Instance>, NpcDuplicateDialogItemSkin) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => void (this.data && enterInstance(this.data)));
  }
  protected override dataChanged(): void {
    const { dupCountData, dupTolCountData } = gd.boss;
    const { id } = this.data;
    const most = dupTolCountData[id];
    const count = dupCountData[id] ?? 0;
    this.txt_name.text = instanceName(this.data);
    this.txt_count.html = most === undefined ? '不限次数' : left('剩余次数：', count, most);
    this.btn_go.enabled = most === undefined || count > 0;
  }
}

const NpcDuplicateDialogSkin = skin('NpcDuplicateDialogSkin', {
  frame: 'dialog',
  w: 520,
  parts: {
    txt_title: {},
    txt_desc: { w: 480, wrap: true, size: 17, pitch: 26, style: 'strong' },
    scro_list: { w: ROW.w, h: 290 },
    list_duplicates: { in: 'scro_list', cell: NpcDuplicateDialogItem },
  },
  rows: `txt_desc
         scro_list`,
});

/** A keeper of instances: which he guards, and how often the player may still enter each. */
export class NpcDuplicateDialog extends withSkin(NpcBoard, NpcDuplicateDialogSkin) {
  protected override myCreated(): void {
    this.hear(gd.boss, { entries: this.showCounts });
  }

  protected override offer(): void {
    this.showCounts();
    DuplicateModel.ins().send42();
  }
  private showCounts(): void {
    this.list_duplicates.data = instancesOf(this.npc?.duplicateId);
  }
}
