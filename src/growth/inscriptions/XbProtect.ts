import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { HuntModel } from '../../net/modules/HuntModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { type RewardItem, RewardRow } from '../../ui/RewardRow';

const XbProtectSkin = skin('XbProtectSkin', {
  frame: 'dialog',
  title: '切割奖励',
  w: 644,
  h: 420,
  parts: {
    list_marks: { at: [20, 64], w: 604, h: 336, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** The kind of marks that count cut stones. */
export const CUTS = 4;

/** What waits for whoever cuts many stones: the marks to come, those that can be claimed, and the claimed ones. */
export class XbProtect extends withSkin(PopUpBase, XbProtectSkin) {
  protected override myCreated(): void {
    this.hear(gd.xunbao, { stoneFound: this.refr });
  }

  override refr(): void {
    const { stoneTime, stoneRecord } = gd.xunbao;
    this.list_marks.data = rowsOf(cm.xunbaoNum)
      .filter(({ type }) => type === CUTS)
      .map(({ num }): RewardItem => {
        const isClaimed = stoneRecord.includes(num);
        const isReached = !isClaimed && stoneTime >= num;
        return {
          text: `累计切割${num}次`,
          progress: [Math.min(stoneTime, num), num],
          rewards: [],
          status: isClaimed ? 2 : isReached ? 1 : 0,
          ...(isReached ? { button: '领取' } : { side: '未达成', color: 49 }),
          tap: () => HuntModel.ins().send32(num),
        };
      });
  }
}
