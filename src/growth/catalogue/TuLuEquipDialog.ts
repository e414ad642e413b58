import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { TuluRow } from '../../dungeon/cards/cards';
import { skin, withSkin } from '../../engine/skin';
import { TuluModel } from '../../net/modules/TuluModel';
import { costLine } from '../../ui/growthSlots';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { cataloguePiece } from '../doors';

const ITEMS = 8;
const CYAN = 0x00ffff;

const TuLuEquipDialogSkin = skin('TuLuEquipDialogSkin', {
  frame: 'dialog',
  title: '专属',
  w: 440,
  h: 376,
  parts: {
    img_ground: { source: 'ui:plate', at: [20, 62], w: 92, h: 92 },
    icon: { kind: 'image', at: [30, 72], w: 72, h: 72 },
    txt_name: { at: [126, 84], w: 290, style: 'heading' },
    txt_lock: { at: [126, 112], w: 290, size: 14, color: '#FF7A66', text: '星魂尚未激活' },
    img_gains: { source: 'ui:inset', at: [20, 166], w: 400, h: 132 },
    up_lab_att: { kind: 'longText', at: [34, 178], w: 372, h: 108, pitch: 22 },
    upBtn: { kind: 'button', look: 'main', at: [296, 314], w: 124, h: 44 },
  },
});

/** Activates a piece of a hero, or raises it. */
export class TuLuEquipDialog extends withSkin(PopUpBase, TuLuEquipDialogSkin) {
  private get slot(): number {
    return cataloguePiece.toldTo(this)[0] ?? 0;
  }
  private get hero(): TuluRow | undefined {
    return cataloguePiece.toldTo(this)[1];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.hero && TuluModel.ins().send8(this.hero.id, this.slot), this.upBtn);

    this.hear(gd.tuluData, { slot: this.refr });
  }

  override refr(): void {
    const { slot, hero } = this;
    if (!hero) return;
    const level = gd.tuluData.getTuLuEquipLevel(hero.id, slot);
    const rows = cm.tuluEquip[hero.id]?.[slot];
    const [now, next] = [rows?.[level], rows?.[level + 1]];
    const shown = now ?? next;
    this.txt_name.text = shown?.typename;
    this.icon.source = shown ? ResUrl.url(String(shown.icon ?? ''), ITEMS) : null;
    this.icon.filter = now ? null : 'grey';
    this.txt_lock.visible = !gd.tuluData.tuluData[hero.id];
    this.up_lab_att.html = now ? gainsOf(now) : '无';
    this.upBtn.label = !now ? '激 活' : next ? '升 级' : '已满级';
    this.upBtn.enabled = !!next;
    this.addUseConsumption(costLine(next?.cost), 20, 320);
  }
}

type PieceRow = NonNullable<NonNullable<(typeof cm.tuluEquip)[number]>[number]>[number] & object;

/** What a piece gives, and what it adds in the holy domain. */
const gainsOf = (row: PieceRow): string =>
  gainText(row, true, ...(row.syatt ? [Html.str('\n[圣域属性]', CYAN), CommonUtils.getAttr(row.syatt, true, CYAN, CYAN)] : []));
