import type { FashionlevelRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { TitleModel } from '../../net/modules/TitleModel';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { showLook } from '../../ui/looks/lookPicture';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { ink } from '../../util/logic/colours';
import { lookLevel } from '../doors';
import { isCapped } from './lookState';

const gains = gainsIn(36, 166, 488, 206);

const CosplayDialogSkin = skin('CosplayDialog', {
  frame: 'dialog',
  title: '外观升级',
  w: 560,
  h: 500,
  parts: {
    bit_icon: { at: [240, 62], w: 80, h: 80 },
    txt_name: { at: [20, 74], w: 210, align: 'right', style: 'heading' },
    lab_level: { at: [334, 74], style: 'number', align: 'left', size: 21 },
    img_now: { at: [20, 152], source: 'ui:inset', w: 520, h: 232 },
    txt_heading: gains.heading,
    txt_note: gains.note,
    txt_gains: gains.rows,
    btn_up: { at: [420, 430], look: 'main', text: '升 级', w: 120 },
  },
});

/** Attributes and shares of a level, and what is special about it. */
function gainsOf({ attr, percent, bufftxt }: FashionlevelRow): string {
  const shares = attr ? CommonUtils.getpreceAttr(percent, ink.plain, ink.plain) : [];
  const base = CommonUtils.attrText(attr, { nameColor: ink.plain, valueColor: ink.plain });
  return [base, ...shares.map(({ name, attribute }) => name + attribute), bufftxt].filter(Boolean).join('\n');
}

/** Raises an appearance by a level. */
export class CosPlayDialog extends withSkin(PopUpBase, CosplayDialogSkin) {
  protected override myCreated(): void {
    this.txt_gains.note = this.txt_note;
    this.addAutoEventListener(() => TitleModel.ins().send24(this.chosen.titleId), this.btn_up);

    this.hear(gd.fame, { fashion: this.updateInfo });
    this.hear(gd.bag, { items: this.updateInfo });
    this.hear(gd.angler, { hints: this.showHint });
  }
  private get chosen() {
    return lookLevel.neededBy(this);
  }

  override refr(): void {
    this.showRect();
    this.updateInfo();
  }

  private showHint(): void {
    const { titleId, type } = this.chosen;
    this.updateHint(this.btn_up, gd.angler.cosPlayRedHit[type ?? 0]?.includes(titleId), this.btn_up.width - 8);
  }

  private updateInfo(): void {
    const { titleId } = this.chosen;
    const look = cm.title[titleId];
    const level = gd.fame.getFashionLevel(titleId);
    const rows = cm.fashionlevel[titleId];
    const now = rows?.[level];
    const next = isCapped(titleId) ? undefined : rows?.[level + 1];
    if (look) showLook(this.bit_icon, look, now?.icon || now?.model || look.model);
    this.txt_name.text = now?.name || look?.name;
    this.lab_level.text = next ? `lv:${level}` : '';
    this.txt_gains.tellStep(now ? gainsOf(now) : '', next && gainsOf(next));
    this.btn_up.visible = !!next;
    this.addUseConsumption(costLine(next?.cost), 229, 438);
    this.showHint();
  }
}
