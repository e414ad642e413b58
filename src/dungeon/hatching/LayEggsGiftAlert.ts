import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { RewardRow } from '../../ui/RewardRow';
import { torchProcess, torchRows } from '../../ui/torchGoals';
import { eggGoals } from '../doors';

/** What unsealing many embryos brings. */
export class LayEggsGiftAlert extends withSkin(
  PopUpBase,
  skin('LayEggsGiftAlertSkin', {
    frame: 'dialog',
    title: '解封好礼',
    w: 644,
    h: 500,
    parts: {
      txt_max: { style: 'strong', at: [24, 62], w: 400 },
      list_goals: { at: [20, 92], w: 604, h: 388, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 4 }), empty: '活动还未开始' },
    },
  }),
) {
  protected override myCreated(): void {
    this.hear(gd.activity, { pass: this.refr });
  }

  override refr(): void {
    const [activityId = 0] = eggGoals.toldTo(this);
    const rows = cm.activitys[activityId] ? torchRows(activityId) : [];
    this.txt_max.text = `累计解封玉胚数：${torchProcess(activityId)}`;
    this.list_goals.data = rows;
  }
}
