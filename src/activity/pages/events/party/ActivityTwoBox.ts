import { gd } from '../../../../core/live';
import { js_gameVars } from '../../../../core/settings';
import { Group } from '../../../../engine/Group';
import { skin, withSkin } from '../../../../engine/skin';
import { tween } from '../../../../engine/tween';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { In } from '../../../../net/records';
import { offerHelp } from '../../../../ui/help';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../../ui/item/CellRecord';
import { UseConsumption } from '../../../../ui/item/UseConsumption';
import { UseConsumptionOb } from '../../../../ui/item/UseConsumptionOb';
import { UIBase } from '../../../../ui/UIBase';
import { BoxUtil } from '../../../../util/BoxUtil';
import { boxPrizes } from '../../../doors';
import { chests } from '../../../hints/goals';
import { enough } from '../../enough';
import { PAGE } from '../../head';

const ODDS = { text: 6061 } as const;

const PITCH = 66;
/** Milliseconds a cell of the strip. */
const PACE = 2000;

/** Cells that pass by for ever. */
class PassingItems extends Group {
  private readonly belt = new Group();
  private moved = 0;

  constructor(width: number) {
    super();
    this.setSize(width, PITCH + 6);
    this.addChild(this.belt);
  }

  /** How far the strip has come. */
  get shift(): number {
    return this.moved;
  }
  set shift(shift: number) {
    this.moved = shift;
    const length = PITCH * this.belt.children.length;
    for (const [at, cell] of this.belt.children.entries()) cell.x = ((((PITCH * at - shift + PITCH) % length) + length) % length) - PITCH;
  }

  /** Begins with some items, as often as the strip has room for them; what passes already goes on. */
  pass(items: readonly CellRecord[]): void {
    if (this.belt.children.length || !items.length) return;
    const rounds = Math.ceil((this.width + PITCH) / (PITCH * items.length));
    for (const item of Array.from({ length: rounds }, () => items).flat()) {
      const cell = this.belt.addChild(new BagEquipRender());
      cell.y = 6;
      cell.data = item;
    }
    this.shift = 0;
    tween<PassingItems>(this, { loop: true }).to({ shift: PITCH * items.length }, PACE * items.length);
  }
}

const SIDE = { w: 298, h: 484 } as const;
const side = <const N extends 0 | 1>(n: N, x: number) =>
  ({
    ground: { source: 'ui:plate', at: [x, 0], ...SIDE },
    stage: { source: n ? 'ui:stage:open-treasure-chest' : 'ui:stage:chest', at: [x + 8, 8], w: 282, h: 250, touch: false },
    strip: { at: [x + 8, 266], w: 282, h: 72 },
    cost: { at: [x + 70, 350], w: 200, h: 30 },
    count: { at: [x + 8, 386], w: 282, h: 26, align: 'center', valign: 'middle' },
    button: { at: [x + 74, 424], w: 150, h: 44, look: 'main', text: '开启' },
  }) as const;
const [left, right] = [side(0, 0), side(1, 306)];

const ActivityTwoBoxSkin = skin('ActivityTwoBoxSkin', {
  ...PAGE,
  parts: {
    img_ground0: left.ground,
    img_ground1: right.ground,
    img_stage0: left.stage,
    img_stage1: right.stage,
    scro_strip0: left.strip,
    scro_strip1: right.strip,
    grp_cost0: left.cost,
    grp_cost1: right.cost,
    txt_count0: left.count,
    txt_count1: right.count,
    btn_open0: left.button,
    btn_open1: right.button,
    btn_probability: { at: [498, 14], w: 90, h: 32, look: 'quiet', text: '概率公示' },
  },
});

/** Two boxes at different costs, each so many times a day. */
export class ActivityTwoBox extends withSkin(UIBase, ActivityTwoBoxSkin) {
  private sides: { strip: PassingItems; cost: UseConsumption }[] = [];

  protected override myCreated(): void {
    this.sides = [[this.scro_strip0, this.grp_cost0] as const, [this.scro_strip1, this.grp_cost1] as const].map(([window, cost]) => {
      const strip = new PassingItems(window.width);
      window.viewport = strip;
      return { strip, cost: cost.addChild(new UseConsumption()) };
    });
    offerHelp(this, this.btn_probability, ODDS.text);
    this.btn_probability.visible = Boolean(js_gameVars.channelDrumlin);
    for (const [at, button] of [this.btn_open0, this.btn_open1].entries())
      this.addAutoEventListener(() => ActivityModel.ins().send206(0, at), button);

    this.hear(gd.bag, { items: this.refr });
    this.hear(gd.activity, { boxCounts: this.refr, boxPrizes: (data: In<4212>) => boxPrizes.open(data, false) });
  }

  override refr(): void {
    const lines = [this.txt_count0, this.txt_count1];
    const buttons = [this.btn_open0, this.btn_open1];
    for (const [at, { cost, box, left, most }] of chests().entries()) {
      const { strip, cost: line } = this.sides[at]!;
      strip.pass(BoxUtil.getBoxList(box));
      line.data = new UseConsumptionOb(cost);
      lines[at]!.html = most ? enough(`今日剩余次数：${left}/${most}`, left > 0) : '';
      this.updateHint(buttons[at]!, left > 0 && gd.angler.checkFinishByCost(cost));
    }
  }
}
