import { rowsOf } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import type { HuaxingRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { Capability } from '../../core/Capability';
import { DirectionType } from '../../core/DirectionType';
import { cm, gd, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { SoulPetModel } from '../../net/modules/SoulPetModel';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { PAGE, slots } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { iconOf } from '../../ui/item/itemTip';
import { UIEffect } from '../../ui/marks';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { CARD, type FormFace } from '../forms/FormCard';
import { COST_AT, costAbove, formSlots } from '../forms/formSlots';
import { firstBuff } from '../forms/mountRows';

const arrow = { kind: 'button', look: 'bare', iconSize: 22, w: 30, h: 60 } as const;

const SoulPetPanelSkin = skin('SoulPetPanelSkin', {
  ...PAGE,
  parts: {
    img_stage: formSlots.stage,
    modelGro: { kind: 'group', at: [50, 90], touch: false },
    txt_name: slots.title,
    btn_desc: { ...helpKey, at: [302, 6] },
    btn_hh: { ...formSlots.wear, text: '变 身' },
    img_side: formSlots.side,
    txt_now: { ...slots.nowHeading, text: '属性' },
    txt_cur: formSlots.gains,
    txt_max: { at: [480, 450], w: 124, align: 'center', style: 'strong', color: '#F4C566', text: '已满级' },
    grp_buff: { at: [376, 288], w: 204, h: 80 },
    img_line: { in: 'grp_buff', source: 'ui:rule', w: 204, h: 2 },
    bit_biticon: { in: 'grp_buff', at: [0, 18], w: 48, h: 48 },
    txt_buffDesc: { in: 'grp_buff', at: [58, 18], w: 146, h: 48, valign: 'middle', style: 'strong' },
    btn_left: { ...arrow, icon: 'ui:arrow.left', at: [0, 404] },
    s1: { ...formSlots.scroller, at: [34, 388], w: 338 },
    list_sz: formSlots.list,
    btn_right: { ...arrow, icon: 'ui:arrow.right', at: [376, 404] },
    btn_sj: { ...formSlots.button, text: '激 活' },
  },
});

const HELP = { text: 2576 } as const;
const FEET = { x: 125, y: 229 };

/** The thing that raises a kind gives it name and picture. */
const itemOf = ({ cost }: HuaxingRow): ItemRow | undefined => cm.item[splitCosts(cost)[0]?.[0] ?? 0];

/** The soul pets: each is activated and raised with its own thing, and its master can take its shape. */
export class SoulPetPanel extends withSkin(UIBase, SoulPetPanelSkin) {
  selectType = 0;
  private readonly figure = new UIMonsterAnimation();
  private shown = 0;

  protected override myCreated(): void {
    this.hear(gd.soulPet, {
      activated: () => {
        this.showUpEff(1);
        this.refr();
      },
      risen: () => {
        this.showUpEff(2);
        this.refr();
      },
      all: this.refr,
    });
    this.hear(gd.bag, { items: this.refr });

    this.listen(this.list_sz, 'change', () => this.showKind());
    this.addAutoEventListener(() => SoulPetModel.ins().send4(this.selectType), this.btn_sj);
    this.addAutoEventListener(() => SoulPetModel.ins().send5(this.selectType), this.btn_hh);
    this.listen(this.s1, 'scroll', () => this.showArrows());
    this.addAutoEventListener(() => this.scrollBy(-CARD.w), this.btn_left);
    this.addAutoEventListener(() => this.scrollBy(CARD.w), this.btn_right);
    offerHelp(this, this.btn_desc, HELP.text);
    this.bit_biticon.touchEnabled = true;
    const tell = (touch: Touch) => tellOnTap(touch, buffWords(firstBuff(this.kind?.buffers)));
    if (Capability.mobileUI) return this.addAutoEventListener(tell, this.bit_biticon);
    this.listen(this.bit_biticon, 'over', tell);
    this.listen(this.bit_biticon, 'out', () => tips.closeTip());
  }

  /** Celebrates an activation (1) or a level. */
  showUpEff(kind: number): void {
    CommonUtils.showonceEffect(kind === 1 ? 'jiHuoEff' : 'upgradeSuccess', this.modelGro, FEET.x, FEET.y / 2);
  }
  private scrollBy(way: number): void {
    this.s1.glideTo({ h: this.s1.scrollH + way });
  }

  /** They point to where more kinds are. */
  private showArrows(): void {
    const { scrollH, maxH } = this.s1;
    this.btn_left.visible = scrollH > 0;
    this.btn_right.visible = scrollH < maxH;
  }

  override refr(): void {
    const index = Math.max(0, this.list_sz.selectedIndex);
    this.list_sz.data = rowsOf(cm.huaxing).map((row): FormFace => {
      const item = itemOf(row);
      const level = gd.soulPet.huaXingData[row.type] ?? 0;
      return {
        id: row.type,
        name: item?.[Item.name] ?? '',
        icon: item ? iconOf(item) : null,
        hint: gd.soulPet.canRise(row),
        level: level ? `LV.${level}` : '未激活',
        isOwned: level > 0,
      };
    });
    this.list_sz.selectedIndex = index;
    this.list_sz.draw();
    this.showArrows();
    this.showKind();
  }
  private get kind(): HuaxingRow | undefined {
    const { id } = this.list_sz.selectedItem ?? {};
    return rowsOf(cm.huaxing).find(({ type }) => type === id);
  }

  private showKind(): void {
    const { kind } = this;
    if (!kind) return;
    const { type, attribute, buffers, maxuse = 0, cost } = kind;
    const level = gd.soulPet.huaXingData[type] ?? 0;
    const buff = firstBuff(buffers);
    const isLast = level >= maxuse;
    this.selectType = type;
    this.grp_buff.visible = buff > 0;
    this.bit_biticon.source = buffIcon(buff);
    this.txt_buffDesc.text = cm.buff[buff]?.name;
    this.txt_cur.tell(CommonUtils.getUIShowAttr(attribute, true, false, level || 1), '');
    this.btn_sj.label = level ? '升 级' : '激 活';
    this.btn_sj.visible = !isLast;
    this.btn_hh.visible = level > 0;
    this.txt_max.visible = isLast;
    this.updateUIEff(this.btn_sj, !isLast && gd.soulPet.canRise(kind) ? UIEffect.BUTTON_EFF_RED : null);
    this.addUseConsumption(isLast ? null : costAbove(cost), COST_AT.x, COST_AT.y);
    this.showFigure(kind);
  }
  private showFigure(kind: HuaxingRow): void {
    if (kind.type === this.shown) return;
    this.shown = kind.type;
    const item = itemOf(kind);
    const name = item?.[Item.name] ?? '';
    this.txt_name.text = name;
    this.figure.init2(this.modelGro, Number(item?.[Item.model]) || kind.type, Action.SHOW, DirectionType.DOWN, undefined, { name });
    Object.assign(this.figure, FEET);
  }
}
