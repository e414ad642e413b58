import type { Cell, Table } from '../../config/cm';
import type { BiaocheRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { question } from '../../core/Answer';
import { crossServerHub, waysToGet } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { EscortModel } from '../../net/modules/EscortModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { CostComponent } from '../../ui/item/CostComponent';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { beastScroll } from '../doors';
import { cartsOf, countsOf, places, presentKind } from './carts';

declare module '../../config/cm' {
  interface Cm {
    /** Pages of the book of tamed beasts; the first one opens the book. */
    yushoupu: Table<{ cost?: Cell; attribute?: Cell }>;
  }
}
/** Before an escort sets out outside the hours of double rewards. */
const askToStart = question(65);
/** After question 65, before a plain cart sets out that is insured. */
const askPlain = question(232);
const INSURANCE = 1300;
const TIP = 1011;
/** How many rewards are seen at once, and how far the arrow moves them. */
const SEEN = 4;
const STEP = 330;

const rewards = (top: number) => ({ at: [92, top + 38], w: 288, h: 62, sideways: true }) as const satisfies Part;
const cells = { cell: BagEquipRender, layout: horizontal({ gap: 16 }) } as const;
const arrow = (top: number) => ({ source: 'ui:arrow.right', at: [392, top + 54], w: 28, h: 28, touch: true }) as const satisfies Part;
const take = (top: number) => ({ text: '护送', at: [306, top + 108], w: 114, h: 40 }) as const;
const SECOND = 164;

const CrossServerExpressSkin = skin('CrossServerExpressSkin', {
  w: 432,
  h: 484,
  parts: {
    img_cart0: { source: 'ui:plate', w: 432, h: 156 },
    img_cart1: { source: 'ui:plate.lit', at: [0, SECOND], w: 432, h: 156 },
    icon_cart0: { kind: 'image', source: 'ui:icon:horse-head', at: [16, 40], w: 60, h: 60 },
    icon_cart1: { kind: 'image', source: 'ui:icon:open-treasure-chest', at: [16, SECOND + 40], w: 60, h: 60 },
    cap_cart0: { kind: 'label', style: 'heading', text: '普通镖车', at: [16, 12] },
    cap_cart1: { kind: 'label', style: 'heading', text: '高级镖车', at: [16, SECOND + 12] },
    scro_reward0: rewards(0),
    list_reward0: { in: 'scro_reward0', ...cells },
    scro_reward1: rewards(SECOND),
    list_reward1: { in: 'scro_reward1', ...cells },
    img_next0: arrow(0),
    img_next1: arrow(SECOND),
    grp_cost0: { kind: 'group', at: [16, 116] },
    grp_cost1: { kind: 'group', at: [16, SECOND + 116] },
    btn_take0: { ...take(0), look: 'next' },
    btn_take1: { ...take(SECOND), look: 'main' },
    txt_escorts: { size: 14, at: [4, 334], w: 210 },
    txt_robberies: { size: 14, at: [4, 358], w: 210 },
    txt_tip: { size: 13, at: [4, 386], w: 424, h: 92, wrap: true },
    btn_book: { text: '驭兽谱', look: 'quiet', at: [306, 334], w: 114, h: 40 },
  },
});

/** The player takes a cart here, the plain one or a better one for a price. */
export class CrossServerExpress extends withSkin(UIBase, CrossServerExpressSkin) {
  private readonly kind = presentKind();
  private readonly carts = cartsOf(this.kind);
  private cost!: CostComponent;
  /** The player has asked for a cart. */
  private sets = false;

  protected override myCreated(): void {
    this.cost = new CostComponent(this.grp_cost1);
    const views = [
      [this.btn_take0, this.img_next0, this.scro_reward0],
      [this.btn_take1, this.img_next1, this.scro_reward1],
    ] as const;
    for (const [at, [button, next, scroller]] of views.entries()) {
      this.addAutoEventListener(() => this.take(at), button);
      this.addAutoEventListener(() => scroller.glideTo({ h: scroller.scrollH + STEP }), next);
    }
    this.addAutoEventListener(() => beastScroll.open(), this.btn_book);

    // The cart goes through the map, where nothing may cover it.
    this.hear(gd.yabiao, { counts: this.showCounts, book: this.showBook, cart: () => this.sets && crossServerHub.close() });
    this.hear(gd.player, { setting: this.showCounts });
    this.hear(gd.bag, {
      items: () => {
        this.cost.update();
        this.showBook();
      },
    });
  }
  override refr(): void {
    EscortModel.ins().send9(this.kind);
    const [plain, better] = this.carts;
    const show = (list: typeof this.list_reward0, next: typeof this.img_next0, cart?: BiaocheRow): void => {
      const items = BoxUtil.getItemOrBox(cart?.reward);
      list.data = items;
      next.visible = items.length > SEEN;
    };
    show(this.list_reward0, this.img_next0, plain);
    show(this.list_reward1, this.img_next1, better);
    new CostComponent(this.grp_cost0).setCost('');
    this.cost.setCost(plain?.cost as string | undefined);
    this.txt_tip.html = cm.lang[TIP];
    this.showCounts();
    this.showBook();
  }

  private showCounts(): void {
    const { made, most, robbed, mostRobbed } = countsOf(this.kind);
    this.txt_escorts.html = `今日押镖次数:${met(`${made}/${most}`, made < most)}`;
    this.txt_robberies.html = `今日劫镖次数:${met(`${robbed}/${mostRobbed}`, robbed < mostRobbed)}`;
  }
  private showBook(): void {
    const { isYspActive } = gd.yabiao;
    const canActivate = !isYspActive && Logic.checkCostItems(cm.yushoupu[1]?.cost);
    this.btn_book.visible = isYspActive || canActivate;
    this.updateHint(this.btn_book, canActivate);
  }

  private take(at: number): void {
    const [[item = 0, count = 0] = []] = at ? splitCosts(this.carts[0]?.cost) : [];
    if (item && gd.bag.getCount(item, true) < count) return void waysToGet.open(null, item);
    const { map, way } = places[this.kind]!;
    if (gd.map.curMapId === map) this.ask(at);
    else if (Logic.deliverToFindNpc(way, true)) crossServerHub.close();
  }
  /** Outside the hours with double rewards the player is asked first, and again for a cart that isn't worth its insurance. */
  private ask(at: number): void {
    const cart = this.carts[at];
    if (!cart) return;
    const start = (): void => {
      this.sets = true;
      gd.yabiao.requestStart(cart.id, this.kind);
    };
    if (gd.yabiao.isDoubleEms()) return start();
    const isInsured = !!gd.player.settingDic[INSURANCE]?.state;
    askToStart(() => void (isInsured && at === 0 ? askPlain(start) : start()));
  }
}
