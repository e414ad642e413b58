import type { SponsorVipRow } from '../../config/rows';
import { gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { Kind, progress, rowsOfKind, stateOf } from './tiers';

const LIGHT = 213;

class SponsorVipItemRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    if (this.data) this.addEff(LIGHT);
  }
}

const SponsorVipRenderSkin = skin('SponsorVipRenderSkin', {
  frame: 'row',
  w: 604,
  h: 96,
  parts: {
    img_name: { at: [16, 7], w: 72, h: 24, touch: false },
    txt_desc: { at: [18, 32], w: 208, h: 40, wrap: true, size: 14, pitch: 19 },
    txt_money: { at: [18, 69], size: 13 },
    list_rewards: { at: [234, 18], w: 232, h: 60, scroll: 'sideways', cell: SponsorVipItemRender, layout: horizontal({ gap: 6 }) },
    btn_get: { at: [474, 27], w: 118, h: 42 },
    img_dot: { source: 'h_hint', at: [582, 23], w: 12, h: 12 },
    img_taken: { source: 'sponsor_ylq', at: [494, 30], w: 80, h: 34 },
  },
});

/** A reward for what was paid in all. */
class SponsorVipRender extends withSkin(ItemRenderer<SponsorVipRow>, SponsorVipRenderSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => {
      if (stateOf(this.data!) === Reward.ready) RechargeModel.ins().send25(this.data!.id);
      else Logic.openPay();
    });
  }

  protected override dataChanged(): void {
    const row = this.data;
    const state = stateOf(row);
    this.shining = state === Reward.ready;
    this.img_name.source = `spv_name_${row.id}`;
    this.img_name.caption = `赞助${row.id}档`;
    this.txt_desc.html = row.txt;
    this.txt_money.html = progress(row);
    this.list_rewards.data = BoxUtil.getItemOrBox(row.zsReward);
    this.btn_get.visible = state !== Reward.taken;
    this.btn_get.label = state === Reward.ready ? '领取' : '前往充值';
    this.btn_get.setLook(state === Reward.ready ? 'main' : 'next');
    this.img_dot.visible = state === Reward.ready;
    this.img_taken.visible = state === Reward.taken;
  }
}

const SponsorVipSkin = skin('SponsorVipSkin', {
  w: 604,
  h: 484,
  parts: {
    list: { kind: 'list', w: 604, h: 484, scroll: 'down', cell: SponsorVipRender, layout: vertical({ gap: 6 }), empty: '赞助档位还未开放' },
  },
});

/** The rewards for what was paid in all. */
export class SponsorVipPanel extends withSkin(UIBase, SponsorVipSkin) {
  protected override myCreated(): void {
    gd.angler.checkSponsorVipHint();

    this.hear(gd.recharge, { paid: () => this.list.redraw() });
  }
  override refr(): void {
    this.list.data = rowsOfKind(Kind.tier);
  }
}
