import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import type { FaqiRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { FaqiModel } from '../../net/modules/FaqiModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { PAGE, STAGE, SUBJECT, slots } from '../../ui/growthSlots';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface FaqiRow {
    attribute?: Cell;
    percentage?: Cell;
    /** Its attributes in words, "name：value<br>…", in place of the list. */
    txt?: string;
    /** The chance of an attempt in ten-thousandths: at first, more for each failure, and at most. */
    probability1?: number;
    probability2?: number;
    upProbability?: number;
  }
}

const way = { w: 232, h: 60 };

const FaqiPopSkin = skin('FaqiPopSkin', {
  ...PAGE,
  parts: {
    img_stage: { ...slots.stage, h: 330 },
    img_picture: { ...SUBJECT, at: [SUBJECT.at[0], 84] },
    grp_eff: { w: STAGE.w, h: 330, touch: false },
    txt_title: slots.title,
    lab_rate: { at: [0, 262], w: STAGE.w, align: 'center', style: 'heading', stroke: 1.5 },
    lab_more: { at: [0, 290], w: STAGE.w, align: 'center', size: 14, stroke: 1.5 },
    img_side: { ...slots.side, h: 330 },
    lab_now: slots.gainsHeading,
    txt_gains: { ...slots.gains, h: 272 },
    img_rule: { ...slots.rule, at: [0, 344] },
    grp_up: { at: [0, 356], w: PAGE.w, h: 128 },
    txt_cost1: { in: 'grp_up', at: [4, 6], ...way, pitch: 21, size: 15 },
    txt_cost2: { in: 'grp_up', at: [312, 6], ...way, pitch: 21, size: 15 },
    btn_up1: { in: 'grp_up', at: [0, 78], look: 'next', text: '普通进阶', w: 132 },
    btn_up2: { in: 'grp_up', at: [472, 78], look: 'main', text: '高级进阶', w: 132 },
    check_remind: { in: 'grp_up', at: [150, 88], text: '材料足够时提醒' },
    btn_full: { at: [472, 434], look: 'main', text: '已满阶', w: 132 },
  },
});

/** The four artefacts by their type: the sign of their tiers, picture and animation. */
const ARTEFACTS: Readonly<Record<number, { sign: string; clip: string; picture: string; at: { x: number; y: number; scale: number } }>> = {
  1: { sign: '权', clip: 'jxhzEff', picture: 'orb-wand', at: { x: -50, y: -30, scale: 1.5 } },
  2: { sign: '袈', clip: 'jljsEff', picture: 'robe', at: { x: -50, y: -30, scale: 1.5 } },
  3: { sign: '铃', clip: 'fqjlEff', picture: 'ringing-bell', at: { x: -50, y: -80, scale: 1 } },
  4: { sign: '铙', clip: 'fqjnEff', picture: 'gong', at: { x: -50, y: -80, scale: 1 } },
};
/** Currencies have no window that tells how to get them. */
const CURRENCIES = [2, 6, 20, 41];
/** These count without their bound form. */
const PLAIN = [2, 20];
const BOUND = '绑定';
const EFFECT = { x: 180, y: 70 };
const WAYS = [1, 2] as const;

/** An artefact: each attempt may fail, and makes the next one likelier. */
export class ArtefactPage extends withSkin(UIBase, FaqiPopSkin) {
  protected type = 1;
  private shown!: ShownClip;

  protected override myCreated(): void {
    this.btn_full.enabled = false;
    this.addAutoEventListener(() => this.attempt(1), this.btn_up1);
    this.addAutoEventListener(() => this.attempt(2), this.btn_up2);

    this.hear(gd.faqi, {
      changed: (data: { result: boolean }) => {
        const effect = data.result ? 'upgradeSuccess' : 'upgradeFail';
        CommonUtils.showonceEffect(effect, this, EFFECT.x, EFFECT.y);
        this.showTier();
      },
      all: this.showTier,
    });
    this.hear(gd.bag, { items: this.showTier, money: this.showTier });
  }

  override refr(): void {
    this.type = hubPage.toldTo(this)[1] || 1;
    const { clip, at, picture } = ARTEFACTS[this.type]!;
    this.shown ??= new ShownClip(this.grp_eff, at);
    this.img_picture.source = this.shown.show(clip) ? null : `ui:subject:${picture}:FFE066`;
    this.showTier();
  }

  private get record() {
    return gd.faqi.faqiData.find(({ type }) => type === this.type);
  }
  private get row(): FaqiRow | undefined {
    return this.record && cm.faqi[this.type]?.[this.record.level];
  }

  private showTier(): void {
    const { record, row } = this;
    this.grp_up.visible = this.btn_full.visible = false;
    if (!record) return;
    const next = cm.faqi[this.type]?.[record.level + 1];
    this.txt_title.text = `${ARTEFACTS[this.type]!.sign}${record.level}阶`;
    this.txt_gains.tellStep(tierText(row, true), next && tierText(next, false), { highest: '已满阶' });
    this.grp_up.visible = !!next;
    this.btn_full.visible = !next;
    this.showChance(next ? row : undefined, record.failCount);
    this.txt_cost1.html = priceText(row?.item1, true);
    this.txt_cost2.html = priceText(row?.item2, false);
  }

  private showChance(row: FaqiRow | undefined, failures: number): void {
    const more = row?.probability2 ?? 0;
    const chance = Math.min((row?.probability1 ?? 0) + more * failures, row?.upProbability || Number.POSITIVE_INFINITY);
    this.lab_rate.text = row ? `进${Math.floor(chance / 100)}%` : '';
    this.lab_more.text = more ? `每失败一次对应等级成功率增加${Math.floor(more / 100)}%` : '';
  }

  private attempt(chosen: (typeof WAYS)[number]): void {
    const price = splitCosts(chosen === 1 ? this.row?.item1 : this.row?.item2);
    const missing = price.filter(([itemId, count]) => heldOf(itemId) < count).map(([itemId]) => itemId);
    if (missing.length === 0) return FaqiModel.ins().send2(chosen, this.type);
    const item = missing.find(itemId => !CURRENCIES.includes(itemId));
    if (item) CommonUtils.quickGetItem(item);
    ncm.err('材料不足');
  }
}

const heldOf = (itemId: number): number => gd.bag.getCount(itemId, !PLAIN.includes(itemId));

/** What a tier gives: its own words, or its attributes. */
function tierText(row: FaqiRow | undefined, now: boolean): string {
  if (!row?.txt) return gainText(row, now);
  const [name, value] = [ink.plain, now ? ink.plain : Html.New161];
  const lines = row.txt.split('<br>').map(line => {
    const [caption, ...rest] = line.split('：');
    return Html.str(`${caption}：`, name) + Html.str(rest.join('：'), value);
  });
  return lines.join('\n');
}

/** A price, one item a line. The first way leaves out that an item is bound. */
function priceText(price: Cell, isShort: boolean): string {
  const lines = splitCosts(price).map(([itemId, count]) => {
    const name = cm.item[itemId]?.[Item.name] ?? '';
    const shown = isShort && name.includes(BOUND) ? name.slice(BOUND.length) : name;
    return Html.str(`${shown}：`, Html.New160) + Html.str(count, heldOf(itemId) >= count ? Html.New161 : Html.New106);
  });
  return lines.join('\n');
}
