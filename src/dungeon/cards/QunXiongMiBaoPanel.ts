import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { drawnCards, heroStorage } from '../../core/doors';
import type { ItemGridData } from '../../core/GridData';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { HuntModel } from '../../net/modules/HuntModel';
import type { In } from '../../net/records';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { helpKey, offerHelp } from '../../ui/help';
import { iconOf } from '../../ui/item/itemTip';
import { UseConsumption } from '../../ui/item/UseConsumption';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { heroCards } from '../doors';
import { DRAW, entryOf, gradeOf, lightBelow, showcase } from './cards';

const RULES = 2119;
/** The next prize is shown after so many seconds. */
const TURN = 5;
const W = 604;
const STAGE = 350;

const QunXiongMiBaoPanelSkin = skin('QunXiongMiBaoPanelSkin', {
  w: W,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: W, h: STAGE },
    grp_light: { w: W, h: STAGE, touch: false },
    grp_model: { w: W, h: STAGE, touch: false },
    img_prize: { at: [W / 2 - 70, 78], w: 140, h: 140 },
    txt_name: { size: 21, font: 'title', stroke: 1.5, align: 'center', at: [0, 16], w: W },
    left_page: { kind: 'button', look: 'bare', icon: 'ui:arrow.left', iconSize: 30, at: [12, 152], w: 48, h: 60 },
    right_page: { kind: 'button', look: 'bare', icon: 'ui:arrow.right', iconSize: 30, at: [W - 60, 152], w: 48, h: 60 },
    btn_desc: { ...helpKey, at: [W - 44, 4] },
    btn_jl: { text: '记录', look: 'quiet', at: [12, 304], w: 84, h: 36 },
    btn_ck: { text: '仓库', look: 'quiet', at: [W - 96, 304], w: 84, h: 36 },
    img_rule: { source: 'ui:rule', at: [0, 366], w: W, h: 2 },
    check_hide: { text: '不显示抽取结果', at: [0, 434] },
    btn_1: { text: '抽取一次', look: 'next', at: [288, 424], w: 148 },
    btn_10: { text: '抽取十次', look: 'main', at: [456, 424], w: 148 },
  },
});

/** The draw of star cards: what can be won, once or ten times. */
export class QunXiongMiBaoPanel extends withSkin(UIBase, QunXiongMiBaoPanelSkin) {
  private hunt = 0;
  private prizes: ItemGridData[] = [];
  private shown = 0;
  private seconds = 0;
  private effect!: ShownEffect;
  private readonly costs = [1, 10].map(count => ({ count, line: new UseConsumption() }));

  protected override myCreated(): void {
    this.effect = new ShownEffect(this.grp_model, W / 2, 260);
    for (const [at, { line }] of this.costs.entries()) this.addChild(line).setPosition(288 + 168 * at, 384);
    this.addAutoEventListener(() => this.draw(1), this.btn_1);
    this.addAutoEventListener(() => this.draw(10), this.btn_10);
    offerHelp(this, this.btn_desc, RULES);
    this.addAutoEventListener(() => drawnCards.open(cm.activitys[DRAW]), this.btn_jl);
    this.addAutoEventListener(() => heroStorage.open(), this.btn_ck);
    this.addAutoEventListener(() => this.step(-1), this.left_page);
    this.addAutoEventListener(() => this.step(1), this.right_page);
    this.listen(this.check_hide, 'change', () => {
      gd.xunbao.showQunXiongChouKaRewardDialog = !this.check_hide.selected;
    });
    this.every(1000, () => ++this.seconds >= TURN && this.step(1));

    this.hear(gd.bag, { items: this.showCosts });
    this.hear(gd.xunbao, {
      result: (data: In<11012>) => {
        if (gd.xunbao.showQunXiongChouKaRewardDialog && !heroCards.window) heroCards.open(data);
      },
    });
  }

  override refr(): void {
    const row = cm.activitys[DRAW];
    if (!row) return;
    [this.hunt = 0] = splitNum(row.param);
    this.check_hide.selected = !gd.xunbao.showQunXiongChouKaRewardDialog;
    this.prizes = showcase(DRAW, this.hunt);
    this.step(0);
    this.showCosts();
  }

  private draw(count: number): void {
    if (cm.activitys[DRAW]) HuntModel.ins().send38(DRAW, count, this.hunt);
  }

  /** Shows the next prize or the one before, round and round. */
  private step(by: number): void {
    this.seconds = 0;
    const count = this.prizes.length;
    if (!count) return;
    this.shown = (this.shown + by + count) % count;
    const { config, itemId } = this.prizes[this.shown]!;
    const entry = entryOf(config);
    this.txt_name.text = entry?.name ?? config?.[Item.name];
    this.txt_name.color = Html.getItemColor(config?.[Item.quality] ?? 0);
    this.grp_light.disposeChildren();
    if (entry) lightBelow(this.grp_light, gradeOf(itemId), W / 2, 260, 0.9);
    const isSeen = this.effect.show(entry?.model ?? 0);
    this.img_prize.source = isSeen || !config ? null : iconOf(config);
  }

  private showCosts(): void {
    const ticket = gd.xunbao.getNeedItemId(DRAW);
    for (const { count, line } of this.costs) {
      line.data = ticket ? new UseConsumptionOb(`${ticket}#${count}`, '') : null;
      this.updateHint(count === 1 ? this.btn_1 : this.btn_10, ticket > 0 && gd.bag.getCount(ticket) >= count, 140, -2);
    }
  }
}
