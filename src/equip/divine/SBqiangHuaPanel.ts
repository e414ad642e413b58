import { Item } from '../../config/item';
import { Answer, agreed } from '../../core/Answer';
import { Choice } from '../../core/Choice';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ShenbingModel } from '../../net/modules/ShenbingModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { divineStrengthening } from '../doors';
import { SBEquipItem } from './cells';
import { type PartRecord, weaponPicture } from './pieces';
import { type ShenbingGridData, STRENGTHEN_STONE } from './ShenbingData';
import { progressOf } from './strengthening';

const BAR = { w: 351, h: 18 };

const SBqiangHuaSkin = skin('SBqiangHuaSkin', {
  frame: 'dialog',
  title: '部件强化',
  w: 620,
  h: 520,
  parts: {
    img_stage: { at: [20, 62], source: 'ui:stage', w: 250, h: 176, touch: false },
    img_weapon: { at: [30, 90], w: 110, h: 110, touch: false },
    img_side: { at: [282, 62], source: 'ui:inset', w: 318, h: 176 },
    txt_attr: { kind: 'longText', at: [296, 72], w: 296, h: 156, pitch: 22 },
    lab_progress: { at: [20, 250], style: 'heading', text: '强化进度' },
    img_bar: { at: [116, 252], source: 'ui:bar', ...BAR },
    img_now: { at: [116, 252], source: 'ui:bar.fill:F4C566', ...BAR },
    img_added: { at: [116, 252], source: 'ui:bar.fill:5FBF6A', ...BAR },
    txt_progress: { at: [116, 252], ...BAR, align: 'center', valign: 'middle', size: 15, color: '#FFFFFF', stroke: 1.4 },
    img_bag: { at: [20, 282], source: 'ui:inset', w: 580, h: 152 },
    txt_empty: { at: [20, 348], w: 580, align: 'center', style: 'dim', text: '背包中没有强化材料' },
    list_bag: { at: [32, 292], w: 560, h: 132, scroll: 'down', cell: BagEquipRender, layout: tile({ columns: 8, gap: 10 }) },
    txt_test: { at: [20, 468], style: 'small', visible: false },
    btn_qianghua: { at: [470, 450], look: 'main', w: 130 },
  },
});
/** The window chooses by taps: its cells open no tooltip. */
const MATERIAL = 46;
const HEADING = 0xebeb00;
const SLOTS = { from: 71, to: 75 } as const;

/** Strengthens a piece of a weapon with stones and with pieces that nobody needs. */
export class SBqiangHuaPanel extends withSkin(PopUpBase, SBqiangHuaSkin) {
  /** Asks before good pieces are fed, until the player doesn't want to be asked any more. */
  private static showTipsWaring = true;
  private readonly item = new SBEquipItem();
  private readonly choice = new Choice();

  protected override myCreated(): void {
    this.addChild(this.item).setPosition(160, 100);
    this.item.touchEnabled = this.item.touchChildren = false;
    this.list_bag.selectable = false;
    this.txt_test.visible = !!js_gameVars.debug;
    this.listen(this.list_bag, 'itemTap', ({ item }) => {
      this.choice.toggle(item);
      this.list_bag.data.itemUpdated(item);
      this.updatePreview();
    });
    this.addAutoEventListener(this.strengthen, this.btn_qianghua);

    this.hear(gd.shenbing, { deployed: this.refr, pieces: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  private get record(): PartRecord {
    return divineStrengthening.neededBy(this);
  }
  private get piece(): ShenbingGridData {
    return this.record.bean!;
  }
  private get materials(): CellRecord[] {
    return this.list_bag.data.items as CellRecord[];
  }
  private get chosen(): CellRecord[] {
    return this.materials.filter(({ selected }) => selected);
  }

  /** Shows the piece, and everything that it can be fed. */
  override refr(): void {
    const stones = gd.bag.itemList.filter(({ itemId }) => itemId === STRENGTHEN_STONE);
    const highest = gd.shenbing.getMaxRankCanQH();
    const pieces = gd.bag.equipList.filter(({ itemId }) => {
      const slot = cm.item[itemId]?.[Item.slot] ?? 0;
      return slot >= SLOTS.from && slot <= SLOTS.to && stepOf({ itemId }) <= highest;
    });
    pieces.sort((one, other) => stepOf(other) - stepOf(one));
    this.list_bag.data = [...stones, ...pieces].map(
      ({ itemId, lid, count }): CellRecord => ({
        itemId,
        lid,
        count,
        config: cm.item[itemId],
        from: MATERIAL,
        selected: this.choice.has(lid),
      }),
    );
    this.txt_empty.visible = this.materials.length === 0;
    this.img_weapon.source = weaponPicture(this.record.sbid);
    this.updatePreview();
  }

  /** Shows how far the chosen materials would bring the piece. */
  private updatePreview(): void {
    const { lv, experienceValue } = this.piece;
    const more = this.chosen.reduce((sum, record) => sum + worthOf(record), 0);
    const { level, text, now, added } = progressOf(lv, experienceValue, more);
    this.img_now.width = Math.round(now * BAR.w);
    this.img_added.width = Math.round(added * BAR.w);
    this.img_added.x = this.img_now.x + this.img_now.width;
    this.img_now.visible = now > 0;
    this.img_added.visible = added > 0;
    this.txt_progress.text = text;
    this.item.data = { ...this.record, showHinter: false, showLv: level };
    this.txt_attr.html = this.gains(level);
    this.btn_qianghua.label = this.chosen.length > 0 ? '强化' : '一键强化';
    this.btn_qianghua.enabled = !gd.shenbing.isFull(this.piece);
    this.txt_test.text = `当前等级：${lv} 当前经验:${experienceValue}${more ? ` 新等级:${level} 新经验:${experienceValue + more}` : ''}`;
  }
  private gains(level: number): string {
    const own = [Html.str('【基础属性】', HEADING), CommonUtils.getUIShowAttr(this.piece.config?.[Item.attributes])];
    if (level <= 0) return own.join('\n');
    return [...own, '', Html.str(`【强化属性】+${level}`, HEADING), CommonUtils.getUIShowAttr(gd.shenbing.getStrengAttr(level))].join('\n');
  }

  private strengthen(): void {
    const materials = this.chosen.length > 0 ? this.chosen : this.materials;
    const isPrecious = materials.some(record => stepOf(record) > stepOf(this.piece));
    if (!isPrecious || !SBqiangHuaPanel.showTipsWaring) return this.feed(materials);
    const answered = new CallBack3((answer: number) => {
      if (answer === Answer.AGREE_SELECT) SBqiangHuaPanel.showTipsWaring = false;
      if (agreed(answer)) this.feed(materials);
    });
    alerts.showAlert('强化材料中有高阶装备, 是否继续强化', '', ['取消', '确定'], answered, { showClose: true, showselect: true });
  }
  private feed(materials: readonly CellRecord[]): void {
    const lids = materials.flatMap(({ lid }) => lid ?? []);
    const { sbid, pos } = this.record;
    if (lids.length > 0 && this.piece.lid) ShenbingModel.ins().send8(lids, sbid, pos, this.piece.lid);
  }
}

const stepOf = ({ itemId = 0 }: { itemId?: number }): number => cm.item[itemId]?.[Item.step] ?? 0;
/** What a material adds: a stone counts one, a piece what its step is worth. */
const worthOf = ({ itemId = 0, count = 1 }: CellRecord): number =>
  itemId === STRENGTHEN_STONE ? count : (gd.shenbing.getQHRankAndExpDic()[stepOf({ itemId })] ?? 0);
