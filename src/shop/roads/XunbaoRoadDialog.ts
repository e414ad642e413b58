import { hubPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { roadWords } from './RoadLevel';

const XunbaoRoadDialogSkin = skin('XunbaoRoadDialogSkin', {
  frame: 'dialog',
  title: '寻宝之路',
  w: 560,
  h: 520,
  parts: {
    txt_title: {},
    road: { kind: 'roadLevel', at: [20, 62], w: 330, h: 440 },
    img_show: { source: 'ui:inset', at: [366, 62], w: 174, h: 440 },
    item_show: { kind: 'item', at: [423, 100] },
    txt_show: { at: [380, 180], w: 146, h: 300, wrap: true, align: 'center', pitch: 22 },
  },
});

/** One level of the goal road, as links open it. */
export class XunbaoRoadDialog extends withSkin(PopUpBase, XunbaoRoadDialogSkin) {
  protected override myCreated(): void {
    this.hear(gd.newFakeVipData, this.showLevel);
  }

  private get level(): number {
    return hubPage.toldTo(this)[1] ?? 0;
  }

  override refr(): void {
    if (!this.level) return;
    const row = cm.killSB[this.level];
    this.txt_title.text = row?.name ?? '';
    this.item_show.data = BoxUtil.getItemOrBox(row?.showGoods)[0] as CellRecord | undefined;
    this.txt_show.html = js_gameVars.WXGS ? '' : (row?.showtxt ?? '');
    this.showLevel();
  }

  private showLevel(): void {
    const { level } = this;
    this.road.show(level, js_gameVars.WXGS ? cm.killSB[level]?.txt1 || '' : roadWords(level), level - 1 in gd.newFakeVipData.goalData);
    this.road.point((gd.newFakeVipData.lv ?? 0) + 1);
  }
}
