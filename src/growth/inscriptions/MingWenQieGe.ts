import type { ItemEntry } from '../../bag/BagData';
import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Touch } from '../../engine/events';
import { places } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { HuntModel } from '../../net/modules/HuntModel';
import { InscriptionModel } from '../../net/modules/InscriptionModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { costLine } from '../../ui/growthSlots';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { heldOf } from '../../ui/item/held';
import { UIEffect } from '../../ui/marks';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { protection } from '../doors';
import { CUTTING_STONE } from './rows';
import { CUTS } from './XbProtect';

const SIZE = { w: 620, h: 476 };
const STAGE = { x: 126, y: 100, w: 368, h: 270 };
const CELLS = 8;
const sides = Array.from({ length: CELLS }, (_, i) => [i < 4 ? 34 : SIZE.w - 94, 100 + 68 * (i % 4)] as const);

const MingWenQieGeSkin = skin('MingWenQieGeSkin', {
  frame: 'dialog',
  title: '铭文切割',
  ...SIZE,
  parts: {
    img_progress: { kind: 'progress', at: [126, 68], w: 160, h: 16 },
    txt_progress: { at: [294, 66], w: 94, h: 20, valign: 'middle', size: 14 },
    btn_reward: { at: [394, 58], text: '切割奖励', look: 'next', w: 100, h: 34 },
    list_stones: { cell: BagEquipRender, layout: places(sides) },
    img_stage: { at: [STAGE.x, STAGE.y], source: 'ui:stage', w: STAGE.w, h: STAGE.h },
    img: { kind: 'image', at: [STAGE.x + 124, STAGE.y + 70], source: 'ui:icon:rune-stone:F4EAD3:E9CF95', w: 120, h: 120, touch: false },
    grp_eff: { at: [SIZE.w / 2, STAGE.y + STAGE.h / 2], touch: false },
    img_desc: { at: [STAGE.x + 84, STAGE.y + 16], w: 200, h: 40, touch: false },
    lab_hint: { at: [STAGE.x, STAGE.y + 236], w: STAGE.w, align: 'center', size: 14, stroke: 1.5, text: '划过石头，或点切割' },
    img_rule: { at: [20, 384], source: 'ui:rule', w: 580, h: 2 },
    checkbox: { kind: 'check', at: [330, 416], text: '自动切割' },
    btn: { kind: 'button', at: [480, 404], look: 'main', text: '切 割', w: 120 },
  },
});

/** The operator's lights around the stone. */
const LIGHTS = ['mingwen/mwQgEff0', 'mingwen/mwQgEff1'];
const EVERY = 500;
const FIRST_MILESTONE = 1000;
const CLAIMABLE = 10_001;
/** A finger that goes this far across the stone cuts it. */
const STROKE = 110;
const RESULTS = {
  cut: { words: '切割成功', stone: 'icon_yuanshi_03_2', picture: 'word_mingwhs_04', effects: ['mingwen/mwQgEff3', 'mingwen/mwQgEff2'] },
  failed: { words: '切割失败', stone: 'icon_yuanshi_03_1', picture: 'word_mingwhs_05', effects: ['mingwen/mwQgFailEff'] },
} as const;

/** Cuts stones, of which some hold inscriptions. */
export class MingWenQieGe extends withSkin(PopUpBase, MingWenQieGeSkin) {
  private stones: ItemEntry[] = [];
  /** The chosen one. */
  private stone: ItemEntry | undefined;

  protected override myCreated(): void {
    for (const name of LIGHTS) new ShownClip(this.grp_eff).show(name);
    this.listen(this.list_stones, 'itemTap', ({ index }) => {
      this.stone = this.stones[index] ?? this.stone;
      this.showStones();
    });
    this.addAutoEventListener(() => {
      this.checkbox.selected = false;
      this.cut();
    }, this.btn);
    this.addAutoEventListener(this.claim, this.btn_reward);
    letDraw(this, this.img_stage, () => gd.mingwen.strokeDrawn());
    this.every(EVERY, () => this.cutAgain());

    this.hear(gd.bag, { items: this.showStones });
    this.hear(gd.mingwen, { stroke: this.cut, cut: (data: unknown) => this.showResult(Boolean(data)) });
    this.hear(gd.xunbao, { stoneFound: this.showProgress });
  }

  override refr(): void {
    HuntModel.ins().send30();
    this.showStones();
    this.showProgress();
  }

  private get price() {
    return cm.item[this.stone?.itemId ?? 0]?.[Item.useParam];
  }

  /** Lists the stones anew; the chosen one stays as long as it is there. */
  private showStones(): void {
    this.stones = gd.bag.itemList.filter(({ itemId }) => cm.item[itemId]?.[Item.useType] === CUTTING_STONE).slice(0, CELLS);
    this.stone = this.stones.find(({ lid }) => this.stone?.lid.equals(lid)) ?? this.stones[0];
    this.list_stones.data = Array.from({ length: CELLS }, (_, i): CellRecord => {
      const stone = this.stones[i];
      if (!stone) return { isNull: true, showgird: true };
      return { ...stone, config: cm.item[stone.itemId], notip: true, selected: stone === this.stone };
    });
    this.addUseConsumption(this.stone ? costLine(this.price) : null, 24, 410);
    this.btn.enabled = this.checkbox.enabled = !!this.stone;
  }

  private cut(): void {
    const { stone } = this;
    if (!stone) return;
    if (this.isPaid) InscriptionModel.ins().send1(stone.lid);
    else ncm.err('材料不足');
  }
  private get isPaid(): boolean {
    return splitCosts(this.price).every(([itemId, count]) => heldOf(itemId) >= count);
  }
  /** Goes on by itself as long as there are stones and the price is there. */
  private cutAgain(): void {
    if (!this.checkbox.selected) return;
    if (this.stone && this.isPaid) this.cut();
    else this.checkbox.selected = false;
  }

  private showResult(isCut: boolean): void {
    const { words, stone, picture, effects } = isCut ? RESULTS.cut : RESULTS.failed;
    this.img_desc.caption = words;
    this.img_desc.source = picture;
    if (addresses.of(stone)) this.img.source = stone;
    for (const name of effects) CommonUtils.showonceEffect(name, this, SIZE.w / 2, STAGE.y + STAGE.h / 2);
    if (isCut) this.showStones();
  }

  // Rewards for many cuts

  private showProgress(): void {
    const { stoneTime, stoneRecord } = gd.xunbao;
    const marks = rowsOf(cm.xunbaoNum).filter(({ type }) => type === CUTS);
    const after = marks[marks.findIndex(({ num }) => num === stoneRecord.at(-1)) + 1] ?? marks.at(-1);
    const state = gd.xunbao.judgestone();
    const isMark = marks.some(({ num }) => num === state);
    const reached = stoneRecord.length > 0 && after && stoneTime >= after.num ? after.num : cm.xunbaoNum[FIRST_MILESTONE]?.num;
    const target = (isMark ? state : reached) || 1;
    this.txt_progress.text = `${stoneTime}/${target}`;
    this.img_progress.value = Math.min(1, Math.round((100 * stoneTime) / target) / 100);
    this.updateUIEff(this.btn_reward, state === CLAIMABLE ? UIEffect.BUTTON_EFF_RED : null);
  }
  private claim(): void {
    if (gd.xunbao.judgestone() !== CLAIMABLE) return void protection.open();
    for (const num of gd.xunbao.stonerewardArr) HuntModel.ins().send32(num);
  }
}

/** Tells when a finger was drawn across an area. */
function letDraw(window: PopUpBase, area: DisplayObject, drawn: () => void): void {
  let from: Touch | null = null;
  window.listen(area, 'begin', touch => {
    from = touch;
  });
  for (const end of ['end', 'outside'] as const)
    window.listen(area, end, ({ stageX, stageY }) => {
      if (from && Math.hypot(stageX - from.stageX, stageY - from.stageY) >= STROKE) drawn();
      from = null;
    });
}
