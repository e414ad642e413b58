import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import type { RadioButton } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopCommon } from '../../ui/PopCommon';
import { SideTab } from '../../ui/SideTab';
import { tabbedParts } from '../../ui/tabbedParts';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { exchangeRecipe } from '../doors';
import { CARD, juexuePopCompoundItem, productOf } from './juexuePopCompoundItem';
import { ProductStage } from './ProductStage';

declare module '../../config/rows' {
  interface HuishouQuanFuRow {
    sort?: number;
    /** What is given for the piece. */
    reward?: Cell;
  }
}

/** A piece whose first finder is rewarded, and how far the player has come with it. */
export interface Claim {
  recycleCfgId: number;
  times: number;
  status: number;
}

export const Status = { missing: 0, ready: 1 } as const;
const PAUSE = 1000;

const ClaimSkin = skin('SuperRecycleRenderSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    item0: { kind: 'item', at: [14, 16] },
    txt_bossName: { at: [88, 18], w: 170, style: 'strong' },
    txt_num: { at: [88, 50], style: 'dim' },
    img_arrow: { source: 'ui:arrow.right', at: [280, 36], w: 20, h: 20 },
    item1: { kind: 'item', at: [326, 16] },
    txt_state: { at: [CARD.w - 134, 34], w: 118, align: 'center' },
    btn: { kind: 'button', look: 'main', text: '领取奖励', at: [CARD.w - 134, 24], w: 118 },
    img_hint: { at: [CARD.w - 28, 16], source: 'h_hint', touch: false },
  },
});

/** A piece, and the reward for having got it. */
class SuperRecycleRender extends withSkin(ItemRenderer<Claim>, ClaimSkin) {
  private lastTap = 0;

  protected override createChildren(): void {
    this.btn.on('tap', this.claim, this);
  }

  protected override dataChanged(): void {
    const { data } = this;
    this.lastTap = 0;
    if (!data) return;
    const row = cm.huishouQuanFu[data.recycleCfgId];
    const [piece = 0] = splitNum(row?.showId);
    const [reward = 0, count] = splitNum(row?.reward);
    this.item0.data = cellRecord(piece);
    this.item1.data = cellRecord(reward, count);
    this.txt_bossName.text = cm.item[piece]?.[Item.name];
    this.txt_bossName.color = Html.getItemColor(cm.item[piece]?.[Item.quality] ?? 0);
    const isReady = data.status === Status.ready;
    const left = Number(data.status <= Status.ready);
    this.txt_num.html = `可领次数 ${Html.str(left, left ? ink.plain : ink.bad)}`;
    this.btn.visible = this.img_hint.visible = isReady;
    this.txt_state.color = ink.bad;
    this.txt_state.text = isReady ? '' : data.status === Status.missing ? '尚未获取' : '已领取';
  }

  private claim(): void {
    const now = DateUtil.serverNow();
    if (now - this.lastTap < PAUSE) return ncm.err('点击过快，先领取下一个');
    this.lastTap = now;
    ActivityModel.ins().send77(this.data!.recycleCfgId);
  }
}

const ExchangeSkin = skin('HuanRender2Skin', {
  frame: 'row',
  ...CARD,
  parts: {
    title: { kind: 'label', at: [20, 18], style: 'heading', text: '金币兑换灵符' },
    bili: { kind: 'label', at: [20, 50], style: 'strong', text: '25000金币=1000灵符' },
    btn: { kind: 'button', look: 'main', text: '兑 换', at: [CARD.w - 134, 24], w: 118 },
  },
});

/** Changes gold for charms. */
class ExchangeRender2 extends withSkin(ItemRenderer<CompoundRow>, ExchangeSkin) {
  protected override createChildren(): void {
    this.btn.on('tap', () => this.data && exchangeRecipe.open(this.data));
  }
}

const SuperRecycleSkin = skin('SuperRecyclePopSkin', {
  frame: 'tabbed',
  title: '灵符兑换',
  w: 680,
  h: 544,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 62, bottom: 16 }),
    btn_list: { kind: 'list', in: 'group_page', at: [0, 0], cell: SideTab, layout: horizontal({ gap: 8 }) },
    list: { kind: 'list', in: 'group_page', left: 0, right: 0, top: 60, bottom: 118, scroll: 'down', layout: vertical({ gap: 6 }) },
  },
});

const ACTIVITY = 419;
export function isFirstPiece({ recycleCfgId }: Claim): boolean {
  const row = cm.huishouQuanFu[recycleCfgId];
  return row?.activityId === ACTIVITY && Logic.checkCondition(row.condition);
}

/** The piece of a claim, or what a recipe gives. */
const broughtBy = (row: Claim | CompoundRow): number | undefined =>
  'recycleCfgId' in row ? splitNum(cm.huishouQuanFu[row.recycleCfgId]?.showId)[0] : productOf(row);

const EXCHANGE = 999;
const RECIPES = 998;

/** Rewards for rare pieces, charms for gold, and what is made of them. */
export class SuperRecyclePop extends withSkin(PopCommon, SuperRecycleSkin) {
  private readonly offers = [
    {
      title: () => cm.activitys[ACTIVITY]?.name,
      red: () => gd.angler.activitySingleArmHint,
      cell: SuperRecycleRender,
      rows: () => this.claims(),
    },
    { title: () => this.recipes(EXCHANGE)[0]?.name2, red: () => 0, cell: ExchangeRender2, rows: () => this.recipes(EXCHANGE).slice(0, 1) },
    {
      title: () => this.recipes(RECIPES)[0]?.name2,
      red: () => gd.angler.forgeCompound998,
      cell: juexuePopCompoundItem,
      rows: () => this.recipes(RECIPES).filter(({ condition }) => Logic.checkCondition(condition)),
    },
  ];
  private offer = 0;
  private readonly product = new ProductStage(110);

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { singleLimits: this.showOffered, singleLimit: this.showOffered });
    this.hear(gd.bag, { items: this.showRecipes, recipe: this.showRecipes });
    this.hear(gd.player, { worn: this.showRecipes });
    this.hear(gd.angler, { hints: this.showTabs });
    this.radioName = ['兑换'];
    this.group_page.addChild(this.product).setPosition(0, 356);
    this.listen(this.list, 'itemTap', ({ item }) => this.product.show(broughtBy(item)));
    this.listen(this.btn_list, 'itemTap', ({ index }) => this.showOffer(index));
  }

  override refr(): void {
    this.offer = hubPage.toldTo(this)[2] ?? 0;
    super.refr();
  }

  private showOffered(): void {
    this.showOffer(this.offer);
  }
  private showRecipes(): void {
    if (this.offers[this.offer]?.cell === juexuePopCompoundItem) this.showOffered();
  }
  protected override showBtnHint(tab: RadioButton): void {
    this.updateHint(
      tab,
      this.offers.some(({ red }) => red() === 1),
    );
  }

  protected override onRadioSelected(): void {
    this.showOffer(this.offer);
  }

  private showOffer(index: number): void {
    const stays = index === this.offer;
    this.offer = index;
    this.showTabs();
    const { cell, rows } = this.offers[index]!;
    const shown = rows();
    const chosen = stays && this.list.selectedIndex in shown ? this.list.selectedIndex : 0;
    this.list.renderer = cell;
    this.list.data = shown;
    this.list.selectedIndex = chosen;
    this.product.show(shown[chosen] && broughtBy(shown[chosen]));
  }

  private showTabs(): void {
    this.btn_list.data = this.offers.map(({ title, red }) => ({ title: title() || '', red: red() === 1 }));
    this.btn_list.selectedIndex = this.offer;
  }

  private recipes(page: number): CompoundRow[] {
    return rowsOf(cm.compound[page]).flat();
  }

  /** What can be claimed comes first, then what can still be got. */
  private claims(): Claim[] {
    const rowOf = ({ recycleCfgId }: Claim) => cm.huishouQuanFu[recycleCfgId];
    const rank = (claim: Claim) => {
      if (claim.status === Status.ready) return 0;
      if (claim.status !== Status.missing) return 3;
      return (rowOf(claim)?.count ?? 0) - claim.times === 0 ? 2 : 1;
    };
    const order = (claim: Claim) => rowOf(claim)?.sort ?? 0;
    return rowsOf(gd.activity.singleLimitArr)
      .filter(isFirstPiece)
      .sort((a, b) => rank(a) - rank(b) || order(a) - order(b) || a.recycleCfgId - b.recycleCfgId);
  }
}
