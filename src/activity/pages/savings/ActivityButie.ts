import { Item } from '../../../config/item';
import { splitCosts, splitText } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BagEquipRender48 } from '../../../ui/item/cells';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { Logic } from '../../../util/Logic';
import { getCol } from '../../../util/logic/colours';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS } from '../Countdown';
import { PAGE } from '../head';
import { prizeParts } from '../payments/prizeStage';

const NUMBER_COLOR = 129_025;
const Color = { time: 50, done: 49 } as const;

/** How often the pack can be bought: payments earn the chances, up to a number. */
export function chancesOf(paid: number, step: number, most: number, bought: number): number {
  return Math.min(Math.floor(paid / step), most) - bought;
}

const ActivityButieSkin = skin('ActivityButieSkin', {
  ...PAGE,
  parts: {
    img_info: { source: 'ui:inset', at: [0, 350], w: 604, h: 134, touch: false },
    ...prizeParts,
    img_stage: { ...prizeParts.img_stage, h: 246 },
    txt_goal: { ...prizeParts.txt_goal, at: [0, 106] },
    list_prize: { ...prizeParts.list_prize, at: [0, 168] },
    img_give: { source: 'ui:inset', at: [242, 243], w: 120, h: 28, touch: false },
    txt_give: { at: [0, 246], w: 604, h: 24, size: 15, stroke: 1.4, align: 'center', valign: 'middle', text: '购买另赠' },
    list_give: { at: [0, 276], w: 604, h: 48, cell: BagEquipRender48, layout: horizontal({ gap: 10, align: 'center' }) },
    txt_now: { at: [18, 362], w: 400, h: 50, size: 15, pitch: 24 },
    txt_left: { at: [18, 418], w: 400, h: 50, size: 15, pitch: 24 },
    btn_go: { ...prizeParts.btn_go, at: [428, 392] },
  },
});

/** Payments earn chances to buy a pack with the game's own money. */
export class ActivityButie extends withSkin(ActivityPage, ActivityButieSkin) {
  protected override readonly timeLook = { ...ALWAYS, color: getCol(Color.time) };

  private get offer() {
    const [step = '', price = '', given = '', , pack = ''] = splitText(this.actMsg.param, '|');
    return { step: Number(step), price, given, pack, most: Number(this.actMsg.param2) };
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => ActivityModel.ins().send258(this.actMsg.id), this.btn_go);

    this.hear(gd.activity, { subsidies: this.updateInfo });
    this.hear(gd.bag, { items: this.updateInfo });
  }

  protected override showPage(): void {
    const { step, given, pack } = this.offer;
    this.txt_goal.text = `每充值 ${step} 元，可购买一次`;
    this.list_prize.data = BoxUtil.getItemOrBox(pack);
    this.list_give.data = BoxUtil.getItemOrBox(given);
  }

  protected override updateInfo(): void {
    const { racharge = 0, count = 0 } = gd.activity.butieData[this.actMsg.id] ?? {};
    const { step, price, most } = this.offer;
    const left = chancesOf(racharge, step, most, count);
    const number = (value: number, unit: string) => Html.str(`${value}${unit}`, NUMBER_COLOR);
    this.txt_now.html = `活动已累计充值：${number(racharge, '元')}\n当前已购买次数：${number(count, '次')}`;
    const isDone = count >= most;
    const chances = `剩余购买次数：${number(left, '次')}\n(最多可获得：${most}次购买次数)`;
    this.txt_left.html = isDone ? Html.str('已获取全部购买次数', getCol(Color.done)) : chances;
    const [[itemId, needed] = [0, 0]] = splitCosts(price);
    if (isDone) showClosed(this.btn_go, '售罄');
    else showPrice(this.btn_go, `${needed}${cm.item[itemId]?.[Item.name] ?? ''}`);
    this.updateHint(this.btn_go, !isDone && left > 0 && Logic.checkCostItems(price));
  }
}
