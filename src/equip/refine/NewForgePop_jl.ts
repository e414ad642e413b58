import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import type { RefinesRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { cm, gd, ncm, sounds } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import type { List } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { RefineModel } from '../../net/modules/RefineModel';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { refineSuits } from '../../util/common/refineSuits';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { uilayout } from '../../util/uilayout';
import { type ReinForceVo, slotLevel } from '../ForgeData';
import { NewCuilianRender, slotPictureOf } from './NewCuilianRender';

const SIDE = 424;
const gains = gainsIn(SIDE + 6, 94, 168, 196);
const lines = { kind: 'longText', w: 180, pitch: 21, size: 14 } as const;

const NewForgePop_jlSkin = skin('NewForgePop_jlSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 412, h: 338, touch: false },
    lists: { kind: 'list', at: [8, 6], cell: NewCuilianRender, layout: uilayout.NewForgejlLayout() },
    Btn_question: { ...helpKey, at: [370, 2] },
    img_side: { at: [SIDE - 6, 0], source: 'ui:inset', w: 186, h: 424 },
    img_cur: { at: [SIDE + 14, 12], w: 48, h: 48 },
    img_arrow: { at: [SIDE + 76, 26], source: 'ui:arrow.right', w: 20, h: 20 },
    img_next: { at: [SIDE + 108, 12], w: 48, h: 48 },
    txt_levelcur: { at: [SIDE + 14, 62], w: 48, align: 'center', style: 'strong' },
    txt_levelnext: { at: [SIDE + 108, 62], w: 48, align: 'center', style: 'strong', color: '#62E06A' },
    txt_now: gains.heading,
    txt_attr1: gains.note,
    txt_attr0: gains.rows,
    txt_chance: { at: [SIDE + 6, 294], w: 168, style: 'strong', color: '#F4C566' },
    checkGro: { at: [SIDE + 2, 326], w: 174, h: 88, visible: false },
    img_check: { in: 'checkGro', at: [4, 2], w: 24, h: 24 },
    txt_cost2: { in: 'checkGro', at: [34, 4], w: 138, pitch: 20, size: 14, wrap: true },
    txt_curTzDesc: { at: [6, 346], w: 196, h: 22, style: 'strong' },
    txt_curTz: { at: [6, 372], ...lines, w: 196, h: 64 },
    txt_nextTzDesc0: { at: [212, 346], w: 196, h: 22, style: 'strong' },
    txt_nextTz: { at: [212, 372], ...lines, w: 196, h: 64 },
    upBtn: { kind: 'button', at: [484, 434], look: 'main', text: '淬炼', w: 120 },
  },
});

const HERO = 2;
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const NOTHING = -1;
const TAP_SOUND = 100;
const SUCCESS_SOUND = 2000;
const ATTRIBUTE = 228;
const LAST_LEVEL = '已满级';

/** Refines the ten main slots, each up to its last level. An attempt can fail; some levels can be kept from dropping. */
export class NewForgePop_jl extends withSkin(UIBase, NewForgePop_jlSkin) {
  /** Place of the chosen slot on the screen. */
  selectIndex = NOTHING;
  /** The player wants to pay for the protection. */
  ifProtect: 0 | 1 = 0;
  private effectTimer = 0;

  protected override myCreated(): void {
    this.lists.selectable = false;
    this.txt_attr0.note = this.txt_attr1;
    this.checkGro.touchArea = true;
    this.listen(this.lists, 'itemTap', ({ index }) => {
      sounds.playSound(TAP_SOUND, 1);
      this.selectSlot(index);
    });
    this.addAutoEventListener(() => this.protect(this.ifProtect ? 0 : 1), this.checkGro);
    this.addAutoEventListener(this.refine, this.upBtn);
    offerHelp(this, this.Btn_question, 2592);
    this.protect(0);

    this.hear(gd.bag, {
      items: () => {
        this.updaCost();
        this.checkHint();
      },
    });
    this.hear(gd.forge, {
      refining: () => {
        this.updateInfo();
        this.updaAttr();
      },
      refined: (data: { result: number; vo: ReinForceVo }) => this.showResult(data),
    });
  }

  override refr(): void {
    this.btnChangeHero();
  }

  /** Shows the role that `heroType` names from its first slot on. */
  btnChangeHero(): void {
    this.selectIndex = NOTHING;
    this.checkGro.visible = false;
    this.updateInfo();
    this.selectSlot(0);
  }

  private showResult({ result, vo }: { result: number; vo: ReinForceVo }): void {
    if (!this.effectTimer)
      this.effectTimer = this.after(200, () => {
        this.effectTimer = 0;
        if (result === 1) sounds.playSound(SUCCESS_SOUND, 1);
        CommonUtils.showonceEffect(result === 1 ? 'clSuc_eff' : 'clFail_eff', this, 60, 25);
      });
    this.cells.find(({ data }) => data?.index === vo.index)?.changeLv(vo.level);
    this.updateInfo();
    this.updaAttr();
  }

  private get cells(): readonly NewCuilianRender[] {
    return (this.lists as List<ReinForceVo>).cells as readonly NewCuilianRender[];
  }
  private get vo(): ReinForceVo | undefined {
    return this.cells[this.selectIndex]?.data;
  }
  private get next(): RefinesRow | undefined {
    return this.vo && cm.refines[this.vo.index]?.[this.vo.level + 1];
  }
  /** A column of a row for the role or for its hero. */
  private column(row: RefinesRow | undefined, name: 'cost' | 'choiceCost' | 'attribute' | 'condition' | 'showCondition'): Cell {
    return row?.[this.heroType === HERO ? (`${name}1` as const) : name];
  }

  /** The slots in the order in which they lie on the screen, the suits and the red dots. */
  private updateInfo(): void {
    const { mineRefine } = gd.forge;
    const known = this.heroType === HERO ? mineRefine?.herolist : mineRefine?.list;
    const slots = SLOTS.map(slot => known?.[slot] ?? slotLevel(slot, 0, 0, this.heroType));
    this.lists.data = slots.sort((a, b) => a.cindex - b.cindex);
    for (const [index, cell] of this.cells.entries()) cell.doMeSelect(index === this.selectIndex);
    const [now, next] = refineSuits(this.heroType);
    this.txt_curTzDesc.html = now?.title ?? '';
    this.txt_curTz.html = now?.attributes ?? '';
    this.txt_nextTzDesc0.html = next?.title ?? '';
    this.txt_nextTz.html = next?.attributes ?? '';
    this.checkHint();
  }
  private checkHint(): void {
    for (const [index, cell] of this.cells.entries()) cell.showHint(gd.forge.checkRefineHint(index, this.heroType));
  }

  /** A slot whose first level is still closed says why, and the one before it stays chosen. */
  private selectSlot(index: number): void {
    const vo = this.cells[index]?.data;
    if (!vo || index === this.selectIndex) return;
    const first = cm.refines[vo.index]?.[1];
    if (vo.level === 0 && !Logic.checkCondition(this.column(first, 'condition'))) {
      ncm.err(String(this.column(first, 'showCondition') ?? ''));
      return;
    }
    this.selectIndex = index;
    for (const [i, cell] of this.cells.entries()) cell.doMeSelect(i === index);
    this.updaAttr();
  }

  private updaAttr(): void {
    const { vo, next } = this;
    if (!vo) return;
    const now = cm.refines[vo.index]?.[vo.level];
    const color = getCol(ATTRIBUTE);
    const gain = this.column(next, 'attribute');
    const held = now ? this.column(now, 'attribute') : CommonUtils.getZeroAttr(gain, gd.player.career);
    this.img_cur.source = this.img_next.source = slotPictureOf(vo);
    this.txt_levelcur.text = `+${vo.level}`;
    this.txt_levelnext.text = `+${vo.level + 1}`;
    for (const part of [this.img_next, this.img_arrow, this.txt_levelnext]) part.visible = !!next;
    this.upBtn.enabled = !!next;
    this.upBtn.label = next ? '淬炼' : LAST_LEVEL;
    const text = CommonUtils.attrText(held, { nameColor: color, valueColor: color });
    this.txt_attr0.tellStep(text, next && CommonUtils.attrText(gain, { nameColor: color }));
    this.txt_chance.text = `成功率 ${next ? next.chance / 100 : 100}%`;
    this.updaCost();
  }

  private updaCost(): void {
    if (!this.vo) return;
    const { next } = this;
    const cost = this.column(next, 'cost');
    const isPaid = !!next && splitCosts(cost).every(([itemId, count]) => gd.bag.getCount(itemId, true) >= count);
    const line = costLine(cost);
    this.addUseConsumption(line, 0, 440);
    const [protection] = splitCosts(this.column(next, 'choiceCost'));
    const item = protection && cm.item[protection[0]];
    this.checkGro.visible = !!item;
    if (item) this.txt_cost2.html = `消耗${Html.str(`${item[Item.name]}*${protection[1]}`, ink.bad)}保护不降级`;
    this.updateUIEff(this.upBtn, isPaid ? UIEffect.BUTTON_EFF_RED : null);
  }

  protect(on: 0 | 1): void {
    this.ifProtect = on;
    this.img_check.source = on ? 'hide_select' : 'hide_unselect';
  }

  /** The zone refuses what can't be paid. */
  private refine(): void {
    if (!this.vo) return;
    const slot = EquipGridData.getServerIndexByClientIndex(this.vo.cindex, 1);
    RefineModel.ins().send2(this.heroType, slot, this.column(this.next, 'choiceCost') ? this.ifProtect : 0);
  }
}
