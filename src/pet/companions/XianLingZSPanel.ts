import type { ReinxianlingRow } from '../../config/rows';
import { setting, texts } from '../../config/setting';
import { companionSlots } from '../../config/sharedSettings';
import { DirectionType } from '../../core/DirectionType';
import { cm, gd, ncm, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { horizontal, places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import { COST, costLine, PAGE, slots } from '../../ui/growthSlots';
import { EquipItemRender, OWN_WORN } from '../../ui/item/EquipItemRender';
import { WornTaps } from '../../ui/item/WornTaps';
import { slotRecord } from '../../ui/item/wornPieces';
import { RadioBtnTop, type TabRecord } from '../../ui/tabs';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { RANGER_LOOK, wornForm } from './ranger';

const TOP = 46;
const CELLS = { left: 12, right: 278, top: 8, step: 68 };
/** Nine pieces stand on both sides of the ranger, two more at its feet. */
const around = Array.from({ length: 9 }, (_, i) =>
  i < 5 ? ([CELLS.left, CELLS.top + i * CELLS.step] as const) : ([CELLS.right, CELLS.top + (i - 5) * CELLS.step] as const),
);

const XianLingZSPanelSkin = skin('XianLingZSPanelSkin', {
  ...PAGE,
  parts: {
    list_btns: { at: [0, 0], w: 350, h: 38, cell: RadioBtnTop, layout: horizontal({ gap: 4 }) },
    img_stage: { ...slots.stage, at: [0, TOP], h: 354 },
    txt_title: { ...slots.title, at: [80, TOP + 16], w: 119, align: 'right', text: '转生等级' },
    level_txt: { ...slots.title, kind: 'label', at: [208, TOP + 16], w: 60, align: 'left', color: '#F4C566' },
    grp_model: { at: [58, TOP + 36], touch: false },
    list_equip: { at: [0, TOP], cell: EquipItemRender, layout: places(around) },
    equipItems0: { kind: 'list', at: [107, TOP + 280], cell: EquipItemRender, layout: horizontal({ gap: 16 }) },
    img_side: slots.side,
    txt_now: slots.gainsHeading,
    txt_gains: slots.gains,
    btn_att: { kind: 'label', at: [376, 370], size: 15 },
    img_rule: slots.rule,
    btn_zs: { ...slots.button, text: '转 生' },
  },
});

/** What the pages of the immortal companion's pieces are called. */
const pageNames = setting(135622, texts());
/** What opens each of these pages. */
const pageConditions = setting(135623, texts());
const TRACK = 1;
/** These two of a page stand apart. */
const APART = [9, 10];
const DEFAULT_MODEL = 4183;
const FORM = { x: -25, y: 120 };
const RANGER = { x: 117, y: 210 };
const SUMS = 38;
const SUMS_MODE = 3;

/** The rebirths of the ranger, and the pieces that it wears for them. */
export class XianLingZSPanel extends withSkin(UIBase, XianLingZSPanelSkin) {
  xianLingType = TRACK;
  seletIndex = 0;
  private readonly figure = new UIMonsterAnimation();
  private readonly taps = new WornTaps(this);

  protected override myCreated(): void {
    this.taps.onLists(this.list_equip, this.equipItems0);
    this.list_btns.selectable = false;
    this.listen(this.list_btns, 'itemTap', ({ index }) => this.choosePage(index));
    this.btn_att.runs = [{ text: '查看属性', underline: true, color: ink.good }];
    this.btn_att.touchEnabled = true;
    this.addAutoEventListener(this.tellSums, this.btn_att);
    this.addAutoEventListener(() => RoleModel.ins().send67(TRACK, 1), this.btn_zs);

    this.hear(gd.player, { trainingLevels: this.showLevels, worn: this.showPieces });
    this.hear(gd.angler, { hints: this.showHint });
  }

  override refr(): void {
    this.showPages();
    this.showLevels();
    this.showPieces();
    const form = wornForm();
    this.figure.init2(this.grp_model, form?.model ?? DEFAULT_MODEL, Action.SHOW, DirectionType.DOWN, undefined, RANGER_LOOK);
    Object.assign(this.figure, form ? FORM : RANGER);
  }

  // The pages of pieces

  private showPages(): void {
    const open = pageConditions();
    this.list_btns.data = pageNames().map(
      (showDesc, index): TabRecord => ({
        index,
        value: index,
        showDesc,
        isSelect: index === this.seletIndex,
        open: Logic.checkCondition(open[index]),
      }),
    );
  }
  /** A closed page is refused, with the reason. */
  private choosePage(index: number): void {
    const condition = pageConditions()[index];
    if (index === this.seletIndex) return;
    if (Logic.checkCondition(condition)) {
      this.seletIndex = index;
      this.showPieces();
    } else ncm.err(Logic.getConditionListShow(condition));
    this.showPages();
  }
  private showPieces(): void {
    const [first = 0, last = -1] = companionSlots()[this.seletIndex] ?? [];
    const apart = last < first ? [] : APART.map(place => first + place);
    const others = Array.from({ length: last - first + 1 }, (_, i) => first + i).filter(slot => !apart.includes(slot));
    this.list_equip.data = others.map(slot => slotRecord(slot, OWN_WORN));
    this.equipItems0.data = apart.map(slot => slotRecord(slot, OWN_WORN));
  }

  // The rebirths

  private rowAt(step: number): ReinxianlingRow | undefined {
    return cm.reinxianling[TRACK]?.[gd.player.xl_reinLevel + step];
  }
  private showLevels(): void {
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    this.level_txt.text = gd.player.xl_reinLevel;
    this.btn_zs.visible = !!next;
    const gains = (row: typeof now, color: number) => CommonUtils.getXianLingAttr(row?.youxiaatt, true, ink.plain, color);
    this.txt_gains.tellStep(gains(now, ink.plain), next && gains(next, ink.good));
    this.addUseConsumption(next && Logic.checkCondition(next.condition) ? costLine(next.cost) : null, COST.x, COST.y);
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_zs, gd.angler.xlReinHint, 10, 0);
  }
  /** All that the ranger takes over and wears. */
  private tellSums(touch: Touch): void {
    const { x, y } = this.btn_att.localToGlobal(0, 0);
    tips.showTips(SUMS, { type: 2, zsCfg: this.rowAt(0) }, SUMS_MODE, x, y);
    touch.stop();
  }
}
