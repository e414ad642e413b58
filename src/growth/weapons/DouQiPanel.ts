import type { Cell } from '../../config/cm';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { ShenbaoModel } from '../../net/modules/ShenbaoModel';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { PAGE } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

declare module '../../config/rows' {
  /** A stage of the sword soul; price and condition are those of reaching it. */
  interface ShenbaoRow {
    attribute?: Cell;
    attributeAdd?: Cell;
    effect?: number;
    /** Leads to why it can't be reached yet. */
    txt1?: string;
  }
}

const DouQiSkin = skin('DouQiSkin', {
  ...PAGE,
  parts: { ...growthParts, txt_link: { at: [344, 444], w: 260, align: 'right', size: 15 } },
});

/** The sword soul: each stage opens when its condition holds. */
export class DouQiPanel extends withSkin(GrowthPage, DouQiSkin) {
  protected override readonly picture = 'ui:subject:rune-sword:E59BFF';

  protected override myCreated(): void {
    super.myCreated();
    this.txt_link.touchEnabled = true;
    this.addAutoEventListener(() => ShenbaoModel.ins().send1(), this.btn_up);
    this.addAutoEventListener(() => {
      const missing = Logic.getConditionListShow(this.next?.condition);
      if (missing) ncm.err(missing);
    }, this.txt_link);

    this.hear(gd.bag, { items: this.refr });
    this.hear(gd.shenbao, { model: this.refr });
  }

  private get next() {
    return cm.shenbao[gd.shenbao.shenbaoLv + 1];
  }
  override refr(): void {
    const { next } = this;
    const level = gd.shenbao.shenbaoLv;
    const now = cm.shenbao[level];
    const isOpen = !!next && Logic.checkCondition(next.condition);
    const words = (row: typeof now, isNow: boolean) =>
      row ? gainText({ attribute: row.attribute, percentage: row.attributeAdd }, isNow) : '';
    this.tell({
      title: `剑魂${level}阶`,
      rank: '',
      now: words(now, true),
      next: words(next, false),
      hasNext: !!next,
      cost: isOpen ? next.cost : undefined,
      effect: cm.shenbao[level || 1]?.effect,
      canRise: false,
    });
    this.btn_up.visible = isOpen;
    this.txt_link.visible = !!next && !isOpen;
    this.txt_link.html = next && !isOpen ? Html.str(next.txt1 || '', ink.good, true) : '';
    this.updateHint(this.btn_up, isOpen && covered(next.cost, true), this.btn_up.width - 8);
  }
}
