import { cm, ncm } from '../../../../core/live';
import type { Clip } from '../../../../engine/Clip';
import { ItemRenderer } from '../../../../engine/List';
import { skin, withSkin } from '../../../../engine/skin';
import { loop } from '../../../../hud/loop';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { playOnce } from '../../../../util/NameMovieClip';
import { cellOfGain } from '../prizes';
import { confirmSmash, nextCost, payableOf, smashed } from './eggs';

/** Eggs for which another activity hands out hammers. */
const HAMMERED = 100_012;

/** An egg of a board: its activity, and its place from 1. */
export interface Egg {
  activityid: number;
  index: number;
}

const SIZE = { w: 104, h: 116 };
const ActivityGoldEggRenderSkin = skin('ActivityGoldEggRenderSkin', {
  ...SIZE,
  parts: {
    mianGro: { kind: 'group', ...SIZE, touch: true },
    eff_grp: { at: [25, 8], w: 54, h: 54 },
    item: { kind: 'item', in: 'eff_grp', at: [0, -10] },
  },
});

/** An egg: a tap smashes it, and then it shows what was in it. */
export class ActivityGoldEggRender extends withSkin(ItemRenderer<Egg>, ActivityGoldEggRenderSkin) {
  /** 0 whole, 1 smashed. */
  private state = 1;
  private effing = false;
  private egg: Clip | null = null;

  protected override createChildren(): void {
    this.item.scale = 0.9;
    this.mianGro.on('tap', this.tapped, this);
  }

  protected override dataChanged(): void {
    const { activityid, index } = this.data;
    const prize = smashed(activityid)[index];
    this.state = prize ? 1 : 0;
    this.item.visible = prize !== null && prize !== undefined;
    if (prize) this.item.data = { ...cellOfGain(prize), hidebg: true, hideGridEff: true };
    this.egg?.dispose();
    this.egg = loop(this.mianGro, `egg_state_${this.state}`, [0, 0], [SIZE.w / 2, SIZE.h / 2]);
  }

  private tapped(): void {
    const { data, state, effing } = this;
    const cost = data && nextCost(data.activityid);
    if (!cost || state !== 0 || effing) return;
    const price = payableOf(cost);
    if (!price) return ncm.err('材料不足');
    confirmSmash(price, () => this.smash(data), Number(cm.activitys[data.activityid]?.param3));
  }

  private smash({ activityid, index }: Egg): void {
    if (this.disposed || this.effing) return;
    this.effing = true;
    playOnce('eggEff', this.mianGro, SIZE.w / 2, SIZE.h / 2, 1, () => {
      this.effing = false;
      const isHammered = cm.activitys[activityid]?.showType === HAMMERED;
      if (isHammered) ActivityModel.ins().send289(activityid, index);
      else ActivityModel.ins().send132(activityid, index);
    });
  }

  override dispose(): void {
    this.egg = null;
    super.dispose();
  }
}
