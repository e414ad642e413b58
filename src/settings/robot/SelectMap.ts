import type { MapRow } from '../../config/rows';
import { gd, ncm } from '../../core/live';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { OnHookRobotModel } from '../../net/modules/OnHookRobotModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { Logic } from '../../util/Logic';
import { mapGroups, XunHangSetRenger, XunHangTitle } from '../cruise/cruiseCells';
import { Order } from './AIGuaJiData';

/** A map for the robot, which has one at a time. */
class XunHangSetRenger2 extends XunHangSetRenger {
  protected override isChosen({ id }: MapRow): boolean {
    return gd.aiguaji.panelData?.mapCfgId === id;
  }
  protected override isRecommended(): boolean {
    return false;
  }
  protected override choose(): void {
    const map = this.data!;
    if (!Logic.checkCondition(map.condition)) ncm.err('未满足进入条件');
    else if (!this.isChosen(map)) OnHookRobotModel.ins().send3(Order.map, map.id);
  }
}

const SelectMapSkin = skin('SelectMapSkin', {
  frame: 'dialog',
  title: '选择挂机地图',
  w: 460,
  h: 420,
  parts: {
    scro_groups: { sideways: true, at: [22, 62], w: 416, h: 42 },
    list_groups: { in: 'scro_groups', cell: XunHangTitle, layout: horizontal({ gap: 4 }) },
    scro_maps: { at: [22, 114], w: 416, h: 284 },
    list_maps: { in: 'scro_maps', cell: XunHangSetRenger2, layout: tile({ columns: 2, gap: 8, rowGap: 4 }) },
  },
});

/** Asks on which map the robot hunts. */
export class SelectMap extends withSkin(PopUpBase, SelectMapSkin) {
  protected override myCreated(): void {
    this.listen(this.list_groups, 'change', () => this.showMaps());

    this.hear(gd.aiguaji, { robot: () => this.list_maps.redraw() });
  }

  /** The last groups are the best ones: they come first. */
  override refr(): void {
    if (gd.xunhang.mapList.length === 0) gd.xunhang.getNowMapList(); // the page of the cruise, which looks them up, may not have been open yet
    const groups = mapGroups();
    const chosen = this.list_groups.selectedIndex;
    this.list_groups.data = groups;
    this.list_groups.selectedIndex = chosen > 0 ? chosen : groups.length - 1;
    this.showMaps();
    this.after(0, () => {
      this.scro_groups.scrollH = this.scro_groups.maxH;
    });
  }

  private showMaps(): void {
    this.scro_maps.scrollV = 0;
    this.list_maps.data = this.list_groups.selectedItem?.maps ?? [];
  }
}
