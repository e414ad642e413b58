import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import type { In } from '../../net/records';
import { PopUpBase } from '../../ui/PopUpBase';
import { met } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';

type Called = NonNullable<In<67207>[number]>;

const ROW = { w: 688, h: 48 } as const;
const cell = { h: ROW.h, size: 15, valign: 'middle' } as const;

/** Who has called a dragon, where, and who has killed it. */
class KillLogItem extends withSkin(
  ItemRenderer<Called>,
  skin('KillLogItemSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      txt_time: { ...cell, at: [16, 0], w: 150, color: '#9AA7A3' },
      txt_pos: { ...cell, at: [178, 0], w: 130 },
      txt_call: { ...cell, at: [320, 0], w: 150, color: '#F4EAD3' },
      txt_desc: { ...cell, at: [482, 0], w: 190, align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { time, pos, callName, killName } = this.data;
    this.txt_time.text = DateUtil.getTimeStrYMDHM(time.toNumber());
    this.txt_pos.text = pos;
    this.txt_call.text = callName;
    this.txt_desc.html = killName ? `被${met(Html.esc(killName), true)}击杀` : '存活';
  }
}

const head = (text: string, x: number, align: 'left' | 'right' = 'left', w = 150) =>
  ({ kind: 'label', text, style: 'column', at: [16 + x, 62], w, align }) as const;

const DragonLogPanelSkin = skin('DragonLogPanelSkin', {
  frame: 'dialog',
  title: '击杀记录',
  w: ROW.w + 32,
  h: 480,
  parts: {
    cap_time: head('时间', 16),
    cap_pos: head('地点', 178),
    cap_call: head('召唤者', 320),
    cap_desc: head('结果', 482, 'right', 190),
    list_logs: { at: [16, 90], w: ROW.w, h: 370, scroll: 'down', cell: KillLogItem, layout: vertical({ gap: 4 }), empty: '暂无记录' },
  },
});

/** The dragons that were called, the latest first. */
export class DragonLogPanel extends withSkin(PopUpBase, DragonLogPanelSkin) {
  protected override myCreated(): void {
    this.hear(gd.boss, { dragonKills: this.showLogs });
  }

  override refr(): void {
    this.list_logs.selectable = false;
    MapModel.ins().send206();
    this.showLogs();
  }
  private showLogs(): void {
    const logs = [...gd.boss.killDragonLogs].reverse();
    this.list_logs.data = logs;
  }
}
