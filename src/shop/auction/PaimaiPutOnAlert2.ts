import { gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import { lightSteps } from '../../ui/dialogs/CountPicker';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { putUpForSale } from '../doors';
import { CHARMS, goodsRecord, settleCount, settlePrice, showName, TAX_COLOR, taxText } from './goods';
import { auctionMoney, type PaimaiParam, Term } from './terms';

const Kind = { world: 1, guild: 2 } as const;
const LEAST = 19;

const field = (y: number) => ({ kind: 'input', digits: true, align: 'center', maxChars: 9, at: [126, y], w: 170, h: 38 }) as const;
const caption = (y: number, text: string) => ({ at: [24, y], h: 38, valign: 'middle', style: 'dim', text }) as const;
const money = (y: number) => ({ at: [304, y + 6], w: 26, h: 26 }) as const;
const fixed = (y: number) => ({ at: [126, y], w: 170, h: 38, valign: 'middle', style: 'strong' }) as const;

const PaimaiPutOnAlert2Skin = skin('PaimaiPutOnAlert2Skin', {
  frame: 'dialog',
  title: '上架',
  w: 420,
  h: 436,
  parts: {
    btn_close: {},
    item: { kind: 'item', at: [24, 66], touch: false },
    txt_name: { at: [96, 66], w: 296, h: 26, size: 17, valign: 'middle' },
    btn_world: { at: [96, 94], w: 96, h: 34, kind: 'radio', look: 'topTab', text: '世界', value: Kind.world },
    btn_union: { at: [198, 94], w: 96, h: 34, kind: 'radio', look: 'topTab', text: '行会', value: Kind.guild },
    txt_countCaption: caption(142, '数量'),
    btn_less: { look: 'minus', at: [126, 144] },
    txt_count: { kind: 'input', digits: true, align: 'center', maxChars: 9, at: [168, 142], w: 86, h: 38 },
    btn_more: { look: 'plus', at: [262, 144] },
    btn_most: { look: 'quiet', text: '最大', at: [306, 142], w: 70, h: 38 },
    txt_startCaption: caption(190, '起拍价'),
    txt_start: field(190),
    txt_startFixed: fixed(190),
    img_start: money(190),
    txt_onceCaption: caption(238, '一口价'),
    txt_once: field(238),
    txt_onceFixed: fixed(238),
    img_once: money(238),
    grp_money: { at: [24, 286], w: 372, h: 38 },
    txt_moneyCaption: { in: 'grp_money', h: 38, valign: 'middle', style: 'dim', text: '收取' },
    checkBtn0: { in: 'grp_money', kind: 'check', look: 'radio', at: [102, 7] },
    checkBtn1: { in: 'grp_money', kind: 'check', look: 'radio', at: [172, 7] },
    checkBtn2: { in: 'grp_money', kind: 'check', look: 'radio', at: [242, 7] },
    img_check0: { in: 'grp_money', at: [132, 6], w: 26, h: 26 },
    img_check2: { in: 'grp_money', at: [272, 6], w: 26, h: 26 },
    txt_tax: { at: [24, 328], h: 24, valign: 'middle', color: TAX_COLOR },
    btn_cancel: { at: [24, 372], w: 150, h: 44, look: 'quiet', text: '取 消' },
    btn_ok: { at: [230, 372], w: 166, h: 44, look: 'main' },
  },
});

/** Puts an item of the bag up for auction: to the world or to the guild, for prices that are fixed or the seller's own. */
export class PaimaiPutOnAlert2 extends withSkin(PopUpBase, PaimaiPutOnAlert2Skin) {
  curCount = 1;
  maxCount = 1;
  curtype: number = Kind.world;
  curMoneyType = CHARMS;
  private readonly terms: Record<number, PaimaiParam> = {};

  private get goods(): CellRecord {
    return putUpForSale.neededBy(this);
  }

  protected override myCreated(): void {
    this.showRect();
    for (const button of [this.btn_world, this.btn_union]) this.addAutoEventListener(() => this.choose(Number(button.value)), button);
    this.addAutoEventListener(() => this.setCount(this.curCount - 1), this.btn_less);
    this.addAutoEventListener(() => this.setCount(this.curCount + 1), this.btn_more);
    this.addAutoEventListener(() => this.setCount(this.maxCount), this.btn_most);
    this.listen(this.txt_count, 'blur', () => this.setCount(settleCount(this.txt_count, this.maxCount)));
    this.listen(this.txt_start, 'blur', () => settlePrice(this.txt_start, LEAST, `最小必须为${LEAST}`));
    this.listen(this.txt_once, 'blur', () => settlePrice(this.txt_once));
    this.addAutoEventListener(this.closeUI, this.btn_cancel);
    this.addAutoEventListener(this.putOn, this.btn_ok);
    this.showCurrencies();
  }

  override refr(): void {
    const { goods } = this;
    const itemId = goods.itemId ?? 0;
    this.item.data = goodsRecord(goods, { notip: true });
    showName(this.txt_name, goods);
    this.maxCount = goods.count ?? 1;
    this.setCount(1);
    for (const kind of Object.values(Kind)) this.terms[kind] = gd.paimai.getItemPaimaiparam(itemId, kind);
    const [world, guild] = [Kind.world, Kind.guild].map(kind => this.terms[kind]!.length > 0);
    this.btn_world.visible = this.btn_union.visible = Boolean(world && guild);
    this.btn_ok.enabled = Boolean(world || guild);
    this.choose(world ? Kind.world : Kind.guild);
  }

  private choose(kind: number): void {
    this.curtype = kind;
    const terms = this.terms[kind] ?? [];
    const isFree = terms[Term.free] === 1;
    this.btn_world.selected = kind === Kind.world;
    this.btn_union.selected = kind === Kind.guild;
    this.btn_ok.label = kind === Kind.world ? '世界上架' : '帮会上架';
    for (const part of [this.txt_start, this.txt_once, this.grp_money]) part.visible = isFree;
    this.txt_startFixed.visible = this.txt_onceFixed.visible = !isFree;
    if (isFree) this.setCount(1);
    this.txt_start.text = this.txt_once.text = LEAST;
    this.txt_startFixed.text = terms[Term.start] || '无起拍价';
    this.txt_onceFixed.text = terms[Term.buyout] || '无法一口价';
    this.showMoney(isFree ? this.curMoneyType : (terms[Term.money] ?? CHARMS));
  }

  private showCurrencies(): void {
    const ids = auctionMoney();
    const checks = [this.checkBtn0, this.checkBtn1, this.checkBtn2];
    for (const [at, check] of checks.entries()) {
      const id = ids[at];
      check.visible = id !== undefined && at !== 1;
      check.name = String(id);
      check.selected = id === this.curMoneyType;
      this.addAutoEventListener(() => {
        for (const other of checks) other.selected = other === check;
        this.curMoneyType = id ?? CHARMS;
        this.showMoney(this.curMoneyType);
      }, check);
    }
    for (const [at, image] of [[0, this.img_check0] as const, [2, this.img_check2] as const])
      image.source = ids[at] === undefined ? null : CommonUtils.getMoneyIcon(ids[at]);
  }
  private showMoney(id: number): void {
    this.img_start.source = this.img_once.source = CommonUtils.getMoneyIcon(id);
    this.txt_tax.text = taxText(id);
  }

  private setCount(count: number): void {
    this.txt_count.text = this.curCount = count;
    lightSteps({ less: this.btn_less, more: this.btn_more, most: this.btn_most }, count, 1, this.maxCount);
  }

  /** Both prices and their currency: the player's own, or those that the item comes with. */
  private get offer(): readonly [start: number, once: number, money: number] {
    const terms = this.terms[this.curtype] ?? [];
    if (terms[Term.free] === 1) return [this.txt_start.numberOr(0), this.txt_once.numberOr(0), this.curMoneyType];
    return [terms[Term.start] ?? 0, terms[Term.buyout] ?? 0, terms[Term.money] ?? CHARMS];
  }
  private putOn(): void {
    const { lid } = this.goods;
    const [start, once, money] = this.offer;
    // Both fields begin with the least price: who raises only the first one would give his goods away. Without a buyout that of the item counts.
    const buyout = once || (this.terms[this.curtype]?.[Term.buyout] ?? 0);
    if (this.txt_once.visible && buyout && buyout < start) return void ncm.err('一口价不能低于起拍价');
    if (lid && this.curCount > 0) BourseModel.ins().send14(lid, this.curCount, start, once, money, this.curtype);
    this.closeUI();
  }
}
