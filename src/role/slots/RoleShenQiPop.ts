import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { gd, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { WornTaps } from '../../ui/item/WornTaps';
import { rowAt, slotRecord } from '../../ui/item/wornPieces';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { range } from './SlotWindow';

const SLOTS = range(701, 721);
const levelOf = (slot: number): number => gd.forge.shenQiAllLevel?.[slot] ?? 0;

/** A slot with how far its artefact is strengthened; the chosen one is marked. */
class EquipItemRender2 extends EquipItemRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const level = levelOf(this.data?.index ?? 0);
    if (level > 0) this.text('level', `+${level}`, 4, 3, '#62E06A');
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.mark('chosen', this.selected ? 'shenqiSel' : null, 0, 0, 60, 60);
  }
}

const LIST = { at: [16, 60], w: 224, h: 424 } as const;
const SIDE = 256;
const gains = gainsIn(SIDE + 16, 156, 376, 236);

const RoleShenQiSkin = skin('RoleShenQiSkin', {
  frame: 'dialog',
  title: '神器',
  w: 680,
  h: 500,
  parts: {
    img_list: { source: 'ui:inset', ...LIST },
    s1: { kind: 'scroller', at: [26, 70], w: 208, h: 404 },
    propList: { kind: 'list', in: 's1', cell: EquipItemRender2, layout: tile({ columns: 3, gap: 10 }) },
    img_ground: { source: 'ui:inset', at: [SIDE, 60], w: 408, h: 340 },
    pageEquip: { kind: 'item', cell: EquipItemRender, at: [SIDE + 16, 76] },
    propName: { kind: 'label', at: [SIDE + 90, 82], w: 190, style: 'heading' },
    btn_suitAtt: { at: [SIDE + 296, 84], w: 96, h: 40, text: '套装', look: 'quiet' },
    txt_heading: gains.heading,
    txt_note: gains.note,
    txt_gains: gains.rows,
    img_rule: { source: 'ui:rule', at: [SIDE, 412], w: 408, h: 2 },
    grp_cost: { at: [SIDE + 8, 438], w: 276 },
    btn_upgrade: { at: [540, 430], w: 124, text: '强化', look: 'main' },
    txt_jump: { kind: 'button', look: 'bare', at: [SIDE + 60, 432], w: 288, h: 40, text: '完成讨伐任务，获得装备' },
  },
});
const SUIT_TIP = 39;

/** The divine artefacts. After each strengthening the page turns to the weakest one, so that all grow evenly. */
export class RoleShenQiPop extends withSkin(PopUpBase, RoleShenQiSkin) {
  private curSelID = 0;
  private nextCost = '';
  private readonly taps = new WornTaps(this);

  protected override myCreated(): void {
    this.txt_gains.note = this.txt_note;
    this.listen(this.propList, 'itemTap', ({ item }) => {
      const record = item;
      if (record.config) this.updatePage(record.index ?? 0);
      else this.select(this.curSelID);
      this.taps.tap(record);
    });
    this.addAutoEventListener(() => this.taps.tap(this.pageEquip.data as SlotRecord), this.pageEquip);
    this.addAutoEventListener(() => this.curSelID && QianghuaModel.ins().send8(this.curSelID), this.btn_upgrade);
    this.addAutoEventListener(this.showSuit, this.btn_suitAtt);
    this.addAutoEventListener(() => this.closeUI(), this.txt_jump);

    this.hear(gd.player, { worn: this.stay });
    this.hear(gd.forge, { artifacts: () => this.fill() });
    this.hear(gd.bag, { items: this.showHint });
  }

  override refr(): void {
    this.fill();
  }

  private get weakest(): number {
    const worn = SLOTS.filter(slot => rowAt(slot, OWN_WORN));
    return worn.sort((a, b) => levelOf(a) - levelOf(b))[0] ?? 0;
  }
  private fill(slot = this.weakest): void {
    this.propList.data = SLOTS.map(one => slotRecord(one, OWN_WORN));
    this.updatePage(slot);
  }
  /** Other pieces have changed: the button goes on raising what the player has chosen. */
  private stay(): void {
    this.fill(rowAt(this.curSelID, OWN_WORN) ? this.curSelID : undefined);
  }

  private select(slot: number): void {
    this.propList.selectedIndex = SLOTS.indexOf(slot);
  }

  /** Shows a slot; 0 when no artefact is worn. */
  private updatePage(slot: number): void {
    this.curSelID = slot;
    this.select(slot);
    if (slot) CommonUtils.showInViewport(this.s1, 70, Math.floor(SLOTS.indexOf(slot) / 3));
    const row = rowAt(slot, OWN_WORN);
    const rows = gd.forge.shenQiData?.[slot];
    const [now, next] = [0, 1].map(more => rows?.find(({ level }) => level === levelOf(slot) + more));
    const textOf = (step: typeof now, color: number) =>
      step ? gainLines(CommonUtils.getNewAttr([step.attribute, row?.[Item.attributes]]), row?.[Item.percentages], ink.plain, color) : '';
    this.pageEquip.data = slot ? slotRecord(slot, OWN_WORN) : undefined;
    this.propName.text = row?.[Item.name];
    if (row) this.txt_gains.tellStep(textOf(now, ink.plain), next && textOf(next, ink.good), { none: '尚未强化' });
    else this.txt_gains.tell('', '');
    this.txt_note.visible = Boolean(row);
    this.txt_jump.visible = !row;
    this.btn_upgrade.visible = Boolean(row);
    this.nextCost = next?.cost ? String(next.cost) : '';
    const line = costLine(this.nextCost);
    this.addUseConsumption(line, 0, 0, true, this.grp_cost);
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_upgrade, this.nextCost && Logic.checkCostItems(this.nextCost));
  }

  private showSuit(touch: Touch): void {
    const { x, y } = this.btn_suitAtt.localToGlobal();
    tips.showTips(SUIT_TIP, { level: gd.forge.shenQiTotalLv }, 3, x, y);
    if (Capability.mobileUI) touch.stop();
  }
}
