import type { Cell, Table } from '../../config/cm';
import { splitCosts, splitText } from '../../config/split';
import { lightRing } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { WingModel } from '../../net/modules/WingModel';
import { costLine } from '../../ui/growthSlots';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIEffect } from '../../ui/marks';
import { PopUpBase } from '../../ui/PopUpBase';
import { wordPicture } from '../../ui/wordPicture';
import { CommonUtils } from '../../util/CommonUtils';
import { ink } from '../../util/logic/colours';
import { ringBoost } from '../doors';

interface BonusRow {
  /** By career, between "&". */
  attribute?: string;
  cost?: Cell;
}
declare module '../../config/cm' {
  interface Cm {
    /** What a body's ring and its footprints add for ever. */
    hhzf: Table<BonusRow>;
    hhzj: Table<BonusRow>;
  }
}

const ROLE = 1;
const words = { w: 190, h: 150, pitch: 22 } as const;

const RingZhenHunSkin = skin('RingZhenHunSkin', {
  frame: 'dialog',
  title: '法阵增幅',
  w: 460,
  h: 360,
  parts: {
    txt_level: { at: [20, 60], w: 420, align: 'center', style: 'strong' },
    img_now: { at: [20, 88], source: 'ui:inset', w: 206, h: 190 },
    img_next: { at: [234, 88], source: 'ui:inset', w: 206, h: 190 },
    txt_min: { at: [36, 104], style: 'dim', text: '尚未增幅' },
    txt_now: { kind: 'longText', at: [32, 102], ...words },
    txt_next: { kind: 'longText', at: [246, 102], ...words },
    txt_max: { at: [250, 104], style: 'strong', color: '#F4C566', text: '已满级' },
    txt_chance: { at: [246, 250], w: 180, style: 'dim' },
    btn_ok: { at: [316, 298], look: 'main', text: '升级', w: 124 },
  },
});

const SURE = 10_000;

/** Amplifies the ring: a step at a time, with a chance. */
export class RingZhenHunDialog extends withSkin(PopUpBase, RingZhenHunSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => WingModel.ins().send15(), this.btn_ok);

    this.hear(gd.wing, { boost: this.showInfo });
    this.hear(gd.bag, { items: this.showInfo });
  }
  override refr(): void {
    this.showInfo();
  }

  private showInfo(): void {
    const type = ringBoost.toldTo(this)[0]?.herotype ?? ROLE;
    const level = gd.wing.wingZengFuLevel;
    const [now, next] = [cm.ringzengfu[level], cm.ringzengfu[level + 1]];
    const gains = (row: typeof now) =>
      [CommonUtils.getAttr(row?.attribute, true, ink.plain, ink.good), row?.txt].filter(Boolean).join('\n');
    const chance = (next?.probability1 ?? 0) + gd.wing.addZengFuProbability;
    this.txt_level.text = `增幅 ${level} 级`;
    this.txt_min.visible = level === 0;
    this.txt_now.html = level ? gains(now) : '';
    this.txt_next.html = next ? gains(next) : '';
    this.txt_max.visible = !next;
    this.txt_chance.text = next?.probability1 ? `成功率：${chance > SURE ? 100 : Math.floor(chance / 100)}%` : '';
    this.btn_ok.label = next ? '升级' : '已满级';
    this.addUseConsumption(next ? costLine(type === ROLE ? next.cost : next.cost2) : null, 20, 304);
    this.updateUIEff(this.btn_ok, next && gd.wing.checkWingCanZengFu(type) ? UIEffect.BUTTON_EFF_RED : null);
  }
}

const LightRingCaoSkin = skin('LightRingCaoSkin', {
  frame: 'dialog',
  title: '加成',
  w: 320,
  h: 320,
  parts: {
    txt_title: {},
    img_name: { at: [80, 10], w: 160, h: 36, touch: false },
    item: { kind: 'item', at: [130, 62] },
    txt_attr: { kind: 'longText', at: [30, 136], w: 260, h: 110, pitch: 23 },
    btn_ok: { at: [98, 258], look: 'main', text: '已激活', w: 124 },
  },
});

const FOOTPRINTS = 2;

/** What the ring or the footprints of a body add for ever. */
export class LightRingCaoDialog extends withSkin(PopUpBase, LightRingCaoSkin) {
  override refr(): void {
    const [{ from, herotype } = { from: 1, herotype: ROLE }] = lightRing.toldTo(this);
    const row = (from === FOOTPRINTS ? cm.hhzj : cm.hhzf)[herotype === ROLE ? 1 : 2];
    const [[itemId] = [0]] = splitCosts(row?.cost);
    wordPicture(this.img_name, this.txt_title, from === FOOTPRINTS ? 'foot_hl' : 'ring_hl');
    this.btn_ok.enabled = false;
    this.item.data = itemId ? cellRecord(itemId) : undefined;
    this.txt_attr.html = CommonUtils.getAttr(splitText(row?.attribute, '&')[gd.player.career - 1], true, ink.plain, ink.good);
  }
}
