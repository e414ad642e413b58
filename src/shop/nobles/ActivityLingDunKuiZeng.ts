import { type Cell, rowsOf } from '../../config/cm';
import { cm, gd, ncm } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { activityIdOf, activityOf } from '../../ui/activityOf';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { showWords, showYuan } from '../../ui/yuanButton';
import { BoxUtil } from '../../util/BoxUtil';
import { leftOf, type PurchaseRow } from '../../util/conditions/purchase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

declare module '../../util/conditions/purchase' {
  interface PurchaseRow {
    condition?: Cell;
  }
}

const LingDunSkin = skin('ActivityLingDunKuiZengSkin', {
  frame: 'dialog',
  title: '馈赠',
  w: 440,
  h: 280,
  parts: {
    txt_title: {},
    list_reward: { at: [20, 84], w: 400, h: 60, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    txt_limit: { at: [20, 164], w: 400, align: 'center' },
    btn_buy: { at: [130, 206], w: 180, h: 48, look: 'main' },
  },
});

/** One pack of an activity, for money. */
export class ActivityLingDunKuiZeng extends withSkin(PopUpBase, LingDunSkin) {
  private get pack(): PurchaseRow | undefined {
    return rowsOf(cm.purchase[activityIdOf(this)])[0];
  }

  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(this.buy, this.btn_buy);

    this.hear(gd.recharge, { purchases: this.showPack });
  }
  override refr(): void {
    this.txt_title.text = activityOf(this)?.name ?? '';
    this.showPack();
  }

  private showPack(): void {
    const { pack } = this;
    if (!pack) return;
    const left = Math.max(0, leftOf(pack));
    this.txt_limit.text = pack.time ? `限购：${left}/${pack.time}` : '';
    this.txt_limit.color = left >= 1 ? Html.New161 : Html.New165;
    this.list_reward.data = BoxUtil.getItemOrBox(pack.reward);
    this.btn_buy.enabled = left >= 1;
    if (left >= 1) showYuan(this.btn_buy, pack.rmb);
    else showWords(this.btn_buy, '已购买');
  }
  private buy(): void {
    const { pack } = this;
    if (Logic.checkCondition(pack?.condition)) Logic.toPayByCfg(cm.recharge[pack?.recharge ?? 0]);
    else ncm.err(Logic.getConditionListShow(pack?.condition));
  }
}
