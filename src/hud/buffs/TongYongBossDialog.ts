import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import type { Scroller } from '../../engine/Scroller';
import { skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { fitting } from '../../ui/fitHeight';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { ink } from '../../util/logic/colours';

/** A boss of a map, as the `monzdxl` table names it. */
interface MapBossRow {
  monsterId: number;
}

const WIDTH = 300;
const HEIGHT = 40;

/** A boss of the map: whether it is there, or when it comes back. */
class TongYongBossRender extends ItemRenderer<MapBossRow> {
  private readonly ground = new Image('ui:plate', WIDTH, HEIGHT);
  private readonly txt_name = new Label({ size: 15, color: '#F4EAD3', valign: 'middle' });
  private readonly txt_time = new Label({ size: 14, align: 'right', valign: 'middle' });

  protected override createChildren(): void {
    this.setSize(WIDTH, HEIGHT);
    this.addChild(this.ground);
    this.addChild(this.txt_name).setPosition(14, 0).setSize(170, HEIGHT);
    this.addChild(this.txt_time)
      .setPosition(WIDTH - 114, 0)
      .setSize(100, HEIGHT);
    this.every(1000, () => this.showTime());
  }

  protected override selectedChanged(): void {
    this.ground.source = this.selected ? 'ui:plate.lit' : 'ui:plate';
  }

  protected override dataChanged(): void {
    this.txt_name.text = cm.getMonsterConfig(this.data?.monsterId ?? 0)?.name;
    this.showTime();
  }

  private showTime(): void {
    const state = gd.arpgInst.mapComMonsterTime?.find(one => one?.monsterId === this.data?.monsterId);
    const left = DateUtil.leftServerTime(state?.reliveTime ?? 0);
    this.txt_time.text = left > 0 ? DateUtil.getTimeStrHMS(left) : '已刷新';
    this.txt_time.color = left > 0 ? ink.bad : ink.good;
  }
}

const BossInfoDialogSkin = skin('BossInfoDialogSkin', {
  frame: 'dialog',
  title: '地图首领',
  w: WIDTH + 40,
  h: 360,
  parts: {
    list_boss: {
      at: [20, 62],
      w: WIDTH,
      h: 280,
      scroll: 'down',
      cell: TongYongBossRender,
      empty: '这张地图上没有首领',
      layout: vertical({ gap: 6 }),
    },
  },
});

/** Lists the bosses of the present map. They show once the zone has told when they come back. */
export class TongYongBossDialog extends withSkin(PopUpBase, BossInfoDialogSkin) {
  protected override myCreated(): void {
    this.listen(this.list_boss, 'drawn', fitting(this, this.list_boss.parent as Scroller));

    this.hear(gd.arpgInst, { monsterTimes: this.fill });
  }

  override refr(): void {
    this.fill();
  }

  protected get bosses(): readonly MapBossRow[] {
    return rowsOf(cm.monzdxl[gd.map.curMapId]);
  }
  private fill(): void {
    this.list_boss.data = gd.arpgInst.mapComMonsterTime ? this.bosses : [];
  }
}

/** Lists the bosses of a field that stand on its map alone. */
export class BossInfoDialog extends TongYongBossDialog {
  override refr(): void {
    super.refr();
    MapModel.ins().send74(gd.map.curMapId);
  }
  protected override get bosses(): readonly MapBossRow[] {
    const creatures = new Set(present(cm.minimap[gd.map.curMapId]).flatMap(({ mid }) => mid ?? []));
    return [...creatures].filter(id => cm.getMonsterConfig(id)?.isBoss).map(monsterId => ({ monsterId }));
  }
}
