import { rowsOf } from '../../config/cm';
import { cm, gd, ncm } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { showClosed, showYuan } from '../../ui/yuanButton';
import { BoxUtil } from '../../util/BoxUtil';
import { getConditionListShow } from '../../util/conditions/conditions';
import { Logic } from '../../util/Logic';
import { eggWays } from '../doors';

/** Offers a further platform. The first one is free. */
export class LayEggsWayAlert extends withSkin(
  PopUpBase,
  skin('LayEggsWayAlertSkin', {
    frame: 'dialog',
    title: '开启石台',
    w: 440,
    h: 262,
    parts: {
      txt_desc: { style: 'normal', text: '开启后，可同时解封更多玉胚。', align: 'center', at: [20, 68], w: 400 },
      list_rewards: { at: [56, 100], w: 328, cell: BagEquipRender, layout: tile({ columns: 5, gap: 6, centered: true }) },
      btn_get: { text: '购买', look: 'main', at: [140, 196], w: 160 },
    },
  }),
) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.buy(), this.btn_get);
    this.hear(gd.layeggs, { eggs: () => this.isOpen && this.closeUI() });
  }
  override refr(): void {
    const { row } = this;
    this.list_rewards.data = BoxUtil.getItemOrBox(row?.reward);
    if (row) showYuan(this.btn_get, row.rmb);
    else showClosed(this.btn_get, '购买');
  }

  /** The platform has opened meanwhile. */
  private get isOpen(): boolean {
    const [, platform = 0] = eggWays.toldTo(this);
    return !!gd.layeggs.allEggs[platform];
  }
  /** The offers in their order belong to the platforms from the second one on. */
  private get row() {
    const [shop = 0, platform = 0] = eggWays.toldTo(this);
    const offers = rowsOf(cm.purchase[shop] ?? {}).sort((a, b) => (a.index ?? 0) - (b.index ?? 0));
    return offers[platform - 1];
  }
  private buy(): void {
    const { row } = this;
    if (!row) return;
    if (Logic.checkCondition(row.condition)) Logic.toPayByCfg(cm.recharge[row.recharge ?? 0]);
    else ncm.err(getConditionListShow(row.condition));
  }
}
