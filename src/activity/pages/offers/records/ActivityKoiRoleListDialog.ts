import { gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { vertical } from '../../../../engine/layouts';
import type { Scroller } from '../../../../engine/Scroller';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { fitting } from '../../../../ui/fitHeight';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { DateUtil } from '../../../../util/DateUtil';
import { koiWinners } from '../../../doors';

interface Winner {
  sid: number;
  name: string;
  time: number;
}
const ROW = { w: 360, h: 34 } as const;
const RowSkin = skin('ActivityLuckKoiRoleListRenderSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_name: { at: [14, 0], w: 332, h: ROW.h, valign: 'middle' },
  },
});

/** "2024/5/3   s12.name" */
function winnerLine({ sid, name, time }: Winner): string {
  const date = DateUtil.ofZone(time * 1000);
  return `${date.getUTCFullYear()}/${date.getUTCMonth() + 1}/${date.getUTCDate()}   s${sid}.${name}`;
}

class KoiRoleListRender extends withSkin(ItemRenderer<Winner>, RowSkin) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data && winnerLine(this.data);
  }
}

const ActivityLuckKoiRoleListSkin = skin('ActivityLuckKoiRoleListSkin', {
  frame: 'dialog',
  title: '锦鲤榜',
  w: 400,
  h: 420,
  parts: {
    list: {
      kind: 'list',
      at: [20, 60],
      w: ROW.w,
      h: 340,
      scroll: 'down',
      cell: KoiRoleListRender,
      empty: '还没有人中奖',
      layout: vertical({ gap: 4 }),
    },
  },
});

/** Who won the lucky koi, the latest first. */
export class ActivityKoiRoleListDialog extends withSkin(PopUpBase, ActivityLuckKoiRoleListSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.listen(this.list, 'drawn', fitting(this, this.list.parent as Scroller));

    this.hear(gd.activity, {
      koiWinners: () => {
        const winners = gd.activity.luckKoiRoleList?.[this.activityId] ?? [];
        this.list.data = [...winners].sort((one, other) => other.time - one.time);
      },
    });
  }

  private get activityId(): number {
    return koiWinners.toldTo(this)[0] ?? 0;
  }

  override refr(): void {
    ActivityModel.ins().send303(this.activityId);
  }
}
