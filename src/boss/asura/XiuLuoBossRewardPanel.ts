import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { UIEffect } from '../../ui/marks';
import { PassRow } from '../../ui/PassRow';
import { PopUpBase } from '../../ui/PopUpBase';
import { showYuan } from '../../ui/yuanButton';
import { Logic } from '../../util/Logic';
import { asuraLevels, isActive, PASS } from './levels';

const caption = (x: number, text: string) => ({ kind: 'label', style: 'heading', at: [x, 64], text }) as const;
const XiuLuoBossRewardPanelSkin = skin('XiuLuoBossRewardPanelSkin', {
  frame: 'dialog',
  title: '魔域奖励',
  w: 644,
  h: 520,
  parts: {
    txt_goal: caption(36, '目标'),
    txt_free: caption(196, '免费奖励'),
    txt_paid: caption(320, '进阶奖励'),
    list_item: { at: [20, 94], w: 604, h: 348, scroll: 'down', cell: PassRow, layout: vertical({ gap: 6 }), empty: '奖励尚未开启' },
    btn_active: { look: 'main', at: [468, 456], w: 156, h: 44, visible: false },
  },
});

/** What fights with the asura's bosses bring, level by level: one side is free, the other comes with the pass. */
export class XiuLuoBossRewardPanel extends withSkin(PopUpBase, XiuLuoBossRewardPanelSkin) {
  private get price() {
    return cm.recharge[Number(cm.activitys[PASS]?.param)];
  }

  protected override myCreated(): void {
    this.list_item.selectable = false;
    this.addAutoEventListener(() => this.price && Logic.toPayByCfg(this.price), this.btn_active);

    this.hear(gd.activity, { pass: this.updateInfo });
  }
  override refr(): void {
    const pass = cm.activitys[PASS];
    if (pass) ActivityModel.ins().send3(pass.group);
    this.updateInfo();
  }

  private updateInfo(): void {
    const levels = asuraLevels();
    this.list_item.data = levels;
    for (const caption of [this.txt_goal, this.txt_free, this.txt_paid]) caption.visible = levels.length > 0;
    showYuan(this.btn_active, this.price?.rmb, '激活');
    this.btn_active.visible = !isActive() && !!this.price;
    this.updateUIEff(this.btn_active, isActive() ? null : UIEffect.BUTTON_EFF_RED);
  }
}
