import type { FashionlevelRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { TitleModel } from '../../net/modules/TitleModel';
import { costLine } from '../../ui/growthSlots';
import { showLook } from '../../ui/looks/lookPicture';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { lookLevel } from '../doors';
import { isCapped } from './lookState';

const half = { w: 250, h: 232 };
const lines = { w: 222, pitch: 22, size: 15, wrap: true } as const;
const feature = { w: 222, wrap: true, pitch: 20, color: '#E59BFF' } as const;

const CosplayDialogSkin = skin('CosplayDialog', {
  frame: 'dialog',
  title: '外观升级',
  w: 560,
  h: 500,
  parts: {
    bit_icon: { at: [240, 62], w: 80, h: 80 },
    txt_name: { at: [20, 74], w: 210, align: 'right', style: 'heading' },
    lab_level: { at: [334, 74], style: 'number', align: 'left', size: 21 },
    img_now: { at: [20, 152], source: 'ui:inset', ...half },
    img_next: { at: [290, 152], source: 'ui:inset', ...half },
    lab_now: { at: [34, 164], style: 'heading', text: '当前' },
    lab_next: { at: [304, 164], style: 'heading', text: '下一级' },
    txt_now: { at: [34, 194], ...lines },
    txt_next: { at: [304, 194], ...lines },
    txt_nowBuff: { at: [34, 326], h: 50, ...feature },
    txt_nextBuff: { at: [304, 326], h: 50, ...feature },
    btn_up: { at: [420, 430], look: 'main', text: '升 级', w: 120 },
  },
});
const NEXT_Y = { lines: 194, full: 250 };

/** Attributes and shares of a level. */
function gainsOf({ attr, percent }: FashionlevelRow): string {
  const shares = attr ? CommonUtils.getpreceAttr(percent, ink.plain, ink.plain) : [];
  const base = CommonUtils.attrText(attr, { nameColor: ink.plain, valueColor: ink.plain });
  return [base, ...shares.map(({ name, attribute }) => name + attribute)].filter(Boolean).join('\n');
}

/** Raises an appearance by a level. */
export class CosPlayDialog extends withSkin(PopUpBase, CosplayDialogSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => TitleModel.ins().send24(this.chosen.titleId), this.btn_up);

    this.hear(gd.fame, { fashion: this.updateInfo });
    this.hear(gd.bag, { items: this.updateInfo });
    this.hear(gd.angler, { hints: this.showHint });
  }
  private get chosen() {
    return lookLevel.neededBy(this);
  }

  override refr(): void {
    super.refr();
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
    if (look) showLook(this.bit_icon, look, now?.icon ?? now?.model ?? look.model);
    this.txt_name.text = now?.name || look?.name;
    this.lab_level.text = next ? `lv:${level}` : '';
    this.txt_now.runs = Html.toEle(now ? gainsOf(now) : '');
    this.txt_nowBuff.runs = Html.toEle(now?.bufftxt);
    this.txt_next.runs = Html.toEle(next ? gainsOf(next) : '已满级');
    this.txt_next.y = next ? NEXT_Y.lines : NEXT_Y.full;
    this.txt_next.style({ align: next ? 'left' : 'center' });
    this.txt_nextBuff.runs = Html.toEle(next?.bufftxt);
    this.btn_up.visible = !!next;
    this.addUseConsumption(costLine(next?.cost), 229, 438);
    this.showHint();
  }
}
