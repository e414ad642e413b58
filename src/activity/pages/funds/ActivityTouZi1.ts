import type { Cell } from '../../../config/cm';
import { splitText } from '../../../config/split';
import { question } from '../../../core/Answer';
import { sponsors } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { addresses } from '../../../engine/resources';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { wordPicture } from '../../../ui/wordPicture';
import { showPrice } from '../../../ui/yuanButton';
import { Logic } from '../../../util/Logic';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook } from '../Countdown';
import { PAGE } from '../head';
import type { Tab } from '../TabRender';
import { daysOfTier, stateOf, tierParts } from './investments';

const DIAMONDS = 2;
/** The tier that the page points at; it is bought without a question. */
const BEST = 3;
/** Whether to see the sponsors' privileges, without which an investment can't be made. */
const showSponsors = question<[investment: string]>(249);
/** Before an investment is made. It can't be undone, and rules out the others. */
const askToInvest = question<[price: number]>(250);

export interface Tier {
  type: number;
  name: string;
  price: number;
  condition: string;
}

/** "type#name#price#condition&…" */
const tiersIn = (offers: Cell): Tier[] =>
  splitText(offers, '&').map(offer => {
    const [type, name = '', price, condition = ''] = offer.split('#');
    return { type: Number(type), name, price: Number(price), condition: condition === '0' ? '' : condition };
  });

const ActivityTouZi1Skin = skin('ActivityTouZi1Skin', {
  ...PAGE,
  parts: {
    img_page: { ...PAGE, touch: false },
    ...tierParts,
    img_title: { at: [16, 9], touch: false },
    txt_tip: { at: [16, 408], w: 430, h: 76, style: 'strong', valign: 'middle', wrap: true },
    btn_buy: { at: [450, 424], w: 142, h: 44, look: 'main' },
  },
});

/** An investment with the game's own money. The player can choose one of its tiers only. */
export class ActivityTouZi1 extends withSkin(ActivityPage, ActivityTouZi1Skin) {
  protected override readonly rules = () => 6058;
  protected override readonly timeLook: CountdownLook = {
    caption: '剩余时间：',
    ...ALWAYS,
    ended: () => this.showTier(),
  };
  private tiers: Tier[] = [];
  private at = 0;

  private get tier(): Tier | undefined {
    return this.tiers[this.at];
  }

  protected override myCreated(): void {
    this.listen(this.titleList, 'itemTap', ({ index }) => {
      this.at = index;
      this.scro_days.scrollV = 0;
      this.showTier();
    });
    this.addAutoEventListener(() => this.tier && this.buy(this.tier), this.btn_buy);

    this.hear(gd.activity, { investment: this.updateInfo });
    this.hear(gd.bag, { items: this.updateInfo });
  }

  protected override updateInfo(): void {
    this.tiers = tiersIn(this.actMsg.param);
    this.titleList.data = this.tiers.map((tier): Tab => ({ value: tier.type, label: tier.name, hint: this.waits(tier) }));
    this.titleList.selectedIndex = this.at;
    this.showTier();
  }

  private days({ type }: Tier) {
    return cm.activityinvest1[this.actMsg.id]?.[type] ?? [];
  }

  /** The best tier can be bought, as long as none was. */
  private canHaveBest({ type, price }: Tier): boolean {
    const isOpen = ActivityTimeUtil.checkActivityState(this.actMsg) && Logic.checkCondition(this.actMsg.conditions);
    return type === BEST && isOpen && !gd.activity.getThreeInvestBuy(this.actMsg.id) && gd.bag.getCount(DIAMONDS) >= price;
  }

  private waits(tier: Tier): boolean {
    return this.days(tier).some(day => stateOf(day) === 1) || this.canHaveBest(tier);
  }

  private showTier(): void {
    const { tier, actMsg } = this;
    if (!tier) return;
    this.itemList.data = daysOfTier(this.days(tier), { status: 0, side: '未激活', color: 48 }, 'touzi1_txt_');
    this.img_page.source = addresses.of(`resource/jpg/bg_touzi${tier.type}.png`);
    wordPicture(this.img_title, this.txt_name, `touzi_title_${tier.type}`);
    const isBought = gd.activity.getThreeDayGetState(actMsg.id, tier.type) === 1;
    const isOver = (ActivityTimeUtil.checkActivityLastTime(actMsg)?.timedis ?? 1) <= 0;
    this.btn_buy.visible = !isBought && !isOver;
    showPrice(this.btn_buy, `${tier.price}灵符`);
    this.updateHint(this.btn_buy, !isOver && this.canHaveBest(tier));
    const others = isBought ? '' : '已购买其他档位';
    this.txt_tip.text = gd.activity.getThreeInvestBuy(actMsg.id) ? others : '三档投资只能选择一个购买';
  }

  private buy({ type, name, price, condition }: Tier): void {
    const send = () => ActivityModel.ins().send259(type, this.actMsg.id);
    if (!Logic.checkCondition(condition)) showSponsors(() => sponsors.open(), name.replace('投资', ''));
    else if (type === BEST) send();
    else askToInvest(send, price);
  }
}
