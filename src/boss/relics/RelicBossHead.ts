import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { Html } from '../../util/Html';
import '../parts/Revival';

/** A boss of a relic. */
export interface RelicBoss {
  monsterId: number;
  map: number;
  kind: number;
  /** All servers fight for it. */
  isShared: boolean;
}

const OWNER = 0xf1f100;
/** When the shared bosses come back. */
const RETURN = { usual: '19:00', later: '19:15' } as const;
const LATER_KIND = 2;

const W = 108;
const WIDE = 190;
const HeadSkin = skin('DragonShenXuanBossHeadSkin', {
  w: W,
  h: 88,
  parts: {
    img_ground: { source: 'ui:disc.off', at: [28, 0], w: 52, h: 52 },
    img_head: { at: [30, 2], w: 48, h: 48 },
    txt_name: { size: 14, color: '#F4EAD3', stroke: 1.5, align: 'center', at: [0, 52], w: W },
    txt_time: { kind: 'revival', size: 13, stroke: 1.5, align: 'center', at: [(W - WIDE) / 2, 70], w: WIDE },
  },
});

/** A boss on the map of its relic: when it is back, or who owns it. */
export class RelicBossHead extends withSkin(ItemRenderer<RelicBoss>, HeadSkin) {
  protected override dataChanged(): void {
    const { monsterId, map, isShared } = this.data;
    this.img_head.source = headOf(monsterId);
    this.txt_name.text = nameOf(monsterId);
    const end = gd.xuanShang.mapMonster1Time[monsterId]?.reliveTime;
    if (!isShared) {
      this.txt_time.until(end);
      return;
    }
    const owner = gd.boss.xingGongBossData[map];
    if (owner?.monsterId === monsterId)
      this.txt_time.say(Html.str(Html.safe`归属行会：${owner.unionName || '无'}<br>归属玩家：${owner.name}`, OWNER));
    else this.txt_time.until(end, { time: () => (owner ? this.returnTime : '') });
  }

  private get returnTime(): string {
    return `${this.data?.kind === LATER_KIND ? RETURN.later : RETURN.usual}刷新`;
  }
}
