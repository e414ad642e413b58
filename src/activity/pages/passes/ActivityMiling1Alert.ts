import type { Cell } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { tile } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../ui/PopUpBase';
import { showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { decreeLevels } from '../../doors';
import { payFor } from '../purchase';

declare module '../../../config/rows' {
  interface RechargeRow {
    /** What the payment brings. */
    showReward?: Cell;
  }
}
const W = 256;
/** A side of the pass: its rewards, and what unlocks it. */
const side = (left: number, text: string) =>
  ({
    ground: { kind: 'image', source: 'ui:inset', at: [left, 60], w: W, h: 290 },
    name: { kind: 'label', at: [left, 70], w: W, h: 34, align: 'center', valign: 'middle', style: 'heading', text },
    scroller: { kind: 'scroller', at: [left + 30, 112], w: 196, h: 166 },
    list: { kind: 'list', cell: BagEquipRender, layout: tile({ columns: 3, gap: 8 }) },
    button: { kind: 'button', at: [left + 58, 292], w: 140, h: 44, look: 'main' },
    seal: { kind: 'image', source: 'ui:seal', at: [left + 80, 290], w: 96, h: 48, touch: false },
  }) as const satisfies Record<string, Part>;
const [advanced, superior] = [side(20, '高级战令'), side(284, '超级战令')];

const ActivityMiling1AlertSkin = skin('ActivityMiling1AlertSkin', {
  frame: 'dialog',
  title: '解锁战令',
  w: 560,
  h: 370,
  parts: {
    img_0: advanced.ground,
    txt_0: advanced.name,
    scro_0: advanced.scroller,
    list_0: { ...advanced.list, in: 'scro_0' },
    btn_0: advanced.button,
    img_got0: advanced.seal,
    img_1: superior.ground,
    txt_1: superior.name,
    scro_1: superior.scroller,
    list_1: { ...superior.list, in: 'scro_1' },
    btn_1: superior.button,
    img_got1: superior.seal,
  },
});

/** Unlocks the sides of a pass, each with a payment of its own. */
export class ActivityMiling1Alert extends withSkin(PopUpBase, ActivityMiling1AlertSkin) {
  private get pass(): ActivityRow {
    return decreeLevels.neededBy(this);
  }

  protected override myCreated(): void {
    this.img_got0.caption = this.img_got1.caption = '已激活';
    this.addAutoEventListener(() => this.pay(0), this.btn_0);
    this.addAutoEventListener(() => this.pay(1), this.btn_1);

    this.hear(gd.activity, { decreeBeside: this.refr });
  }

  private pay(side: number): void {
    payFor(splitNum(this.pass.param)[side] ?? 0);
  }

  override refr(): void {
    const { isPaid = false, isPaidHight = false } = gd.activity.milingInfor1?.[this.pass.id] ?? {};
    const [first, second] = splitNum(this.pass.param).map(id => cm.recharge[id]);
    this.list_0.data = BoxUtil.getItemOrBox(first?.showReward);
    this.list_1.data = BoxUtil.getItemOrBox(second?.showReward);
    showPrice(this.btn_0, `${first?.rmb}元解锁`);
    showPrice(this.btn_1, `${second?.rmb}元解锁`);
    this.btn_0.visible = !isPaid && first !== undefined;
    this.btn_1.visible = !isPaidHight && second !== undefined;
    this.img_got0.visible = isPaid;
    this.img_got1.visible = isPaidHight;
  }
}
