import { cm, gd, sceneManager } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { PopUpBase } from '../../ui/PopUpBase';
import { met } from '../../ui/words';
import { firstOf } from '../parts/words';
import '../parts/Revival';
import { type FloorBoss, ownershipsLeft, ruleOf } from './rules';

const ROW = { w: 330, h: 44 } as const;

const H5XingDouAlertRanderSkin = skin('H5XingDouAlertRanderSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_name: { at: [14, 0], w: 140, h: ROW.h, valign: 'middle' },
    txt_num: { at: [158, 0], w: 50, h: ROW.h, align: 'center', valign: 'middle' },
    txt_time: { kind: 'revival', at: [214, 0], w: 104, h: ROW.h, align: 'right', valign: 'middle' },
  },
});

/** A boss of the map, and when it is back. */
class H5XingDouAlertRender extends withSkin(ItemRenderer<FloorBoss>, H5XingDouAlertRanderSkin) {
  protected override dataChanged(): void {
    const count = ownershipsLeft(this.data);
    this.txt_name.text = nameOf(this.data.configId);
    this.txt_num.html = count === undefined ? '' : met(String(count), count > 0);
    this.txt_time.until(this.data.reliveTime, { ready: '已复活' });
  }
}

const H5XingDouAlertSkin = skin('H5XingDouAlertSkin', {
  frame: 'dialog',
  title: '本图首领',
  w: 370,
  h: 380,
  parts: {
    lb_name: { kind: 'label', at: [34, 60], w: 140, h: 24, style: 'dim', text: '首领' },
    lb_num: { kind: 'label', at: [178, 60], w: 50, h: 24, style: 'dim', align: 'center', text: '归属' },
    lb_time: { kind: 'label', at: [234, 60], w: 104, h: 24, style: 'dim', align: 'right', text: '复活' },
    list: { kind: 'list', at: [20, 88], w: ROW.w, h: 272, scroll: 'down', cell: H5XingDouAlertRender, layout: vertical({ gap: 4 }) },
  },
});

/** The bosses of the map on which the player stands; a tap walks to one. */
export class H5XingDouAlert extends withSkin(PopUpBase, H5XingDouAlertSkin) {
  private get mapId(): number {
    return sceneManager.mapConfig?.id ?? 0;
  }

  protected override myCreated(): void {
    this.listen(this.list, 'itemTap', ({ item }) => this.walk(item));

    this.hear(gd.boss, { garden: this.showBosses, gardenCounts: this.showBosses });
  }

  private walk(boss: FloorBoss): void {
    const place = cm.deliver[firstOf(ruleOf(boss)?.deliver1)];
    if (place) gd.map.gotoStagePoint(place.x ?? 0, place.y ?? 0, this.mapId, { monster: boss.configId });
  }

  override refr(): void {
    WorldGardenModel.ins().send2(this.mapId);
    this.showBosses();
  }

  private showBosses(): void {
    const bosses = Object.values(gd.boss.worldGardenBossInfo ?? {}).filter(({ mapId }) => mapId === this.mapId);
    this.list.data = bosses;
    this.lb_num.visible = bosses.some(boss => ownershipsLeft(boss) !== undefined);
  }
}
