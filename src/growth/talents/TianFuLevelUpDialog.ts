import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { NewnewtianfuModel } from '../../net/modules/NewnewtianfuModel';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../ui/PopUpBase';
import { talentLevels } from '../doors';
import { CHAIN_PAGE, talentPicture } from './TianFuIcon';

const W = 400;
const text = { w: W - 40, wrap: true, pitch: 22, size: 15 } as const;

const TianFuLevelUpDialogSkin = skin('TianFuLevelUpDialogSkin', {
  frame: 'dialog',
  title: '天赋',
  w: W,
  h: 320,
  parts: {
    img_disc: { at: [(W - 76) / 2, 60], source: 'ui:disc', w: 76, h: 76, touch: false },
    img_icon: { at: [(W - 56) / 2, 70], w: 56, h: 56, touch: false },
    txt_lv: { at: [20, 142], w: W - 40, align: 'center', style: 'strong' },
    txt_desc1: { at: [20, 174], ...text },
    img_line: { at: [20, 0], source: 'ui:rule', w: W - 40, h: 2 },
    txt_desc2: { at: [20, 0], ...text },
    grp_up: { at: [20, 0], w: W - 40, h: 44 },
    btn_up: { in: 'grp_up', at: [W - 40 - 120, 0], look: 'main', w: 120 },
    txt_max: { in: 'grp_up', w: W - 40, h: 44, align: 'center', valign: 'middle', style: 'strong', color: '#F4C566', text: '已满级' },
    grp_huchi: { at: [20, 0], w: W - 40, h: 48 },
    txt_huchi: { in: 'grp_huchi', style: 'heading', text: '升级条件' },
    txt_need: { in: 'grp_huchi', at: [0, 24], w: W - 40, color: '#FF7A66' },
  },
});

const GAP = 10;

/** A node of the talent tree: what it does, what it needs, and the way to learn it. */
export class TianFuLevelUpDialog extends withSkin(PopUpBase, TianFuLevelUpDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      const [page, , node] = this.place;
      NewnewtianfuModel.ins().send1(page, node);
    }, this.btn_up);

    this.hear(gd.tianf, { all: this.refr, node: this.refr, points: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  private get place(): [page: number, panel: number, node: number] {
    const [, page = 0, panel = 0, node = 0] = talentLevels.toldTo(this);
    return [page, panel, node];
  }

  override refr(): void {
    const [page, panel, node] = this.place;
    const row = gd.tianf.rowOf(page, panel, node);
    if (!row) return;
    const next = cm.tianf[page]?.[panel]?.[node]?.[row.level + 1];
    const missing = row.level === 0 ? this.missing() : '';
    this.img_icon.source = talentPicture(row.icon);
    this.txt_lv.text = `${page === CHAIN_PAGE ? `${row.name} ` : ''}${row.level}/${row.maxlevel}`;
    this.txt_desc1.html = `${row.level ? '当前等级：' : '升级效果：'}${row.tips ?? ''}`;
    this.txt_desc2.html = row.level && next ? `下一等级：${next.tips ?? ''}` : '';
    this.txt_desc2.visible = this.img_line.visible = row.level > 0 && !!next;
    this.grp_huchi.visible = !!missing;
    this.txt_need.text = missing;
    this.grp_up.visible = !missing;
    this.btn_up.visible = !!next;
    this.btn_up.label = row.level ? '升 级' : '激 活';
    this.txt_max.visible = !next;
    const cost = next && row.cost ? new UseConsumptionOb(String(row.cost), null, null, false, false, false, 1, true) : null;
    this.addUseConsumption(cost, 0, 6, true, this.grp_up);
    this.stack();
    this.updateHint(this.btn_up, next && !missing && gd.angler.checkFinishByCost(row.cost));
  }

  /** Why the node can't be learned: another one of its layer is, or one before it isn't. */
  private missing(): string {
    const [page, panel, node] = this.place;
    if (gd.tianf.checkTianFHuChi(page, panel, node)) return '本层天赋只能选择其中一个';
    const [isMet, level, before = 0] = gd.tianf.checkTianFQianZhi(page, panel, node);
    const name = page === CHAIN_PAGE ? cm.tianf[page]?.[panel]?.[before]?.[0]?.name : '前置技能';
    return isMet ? '' : `${name}达到${level}级`;
  }

  /** Each part stands below the one before it, and the window is as high as they need. */
  private stack(): void {
    let y = this.txt_desc1.y;
    for (const part of [this.txt_desc1, this.img_line, this.txt_desc2, this.grp_huchi, this.grp_up]) {
      if (!part.visible) continue;
      part.y = y;
      y += part.height + GAP;
    }
    this.height = y + GAP;
  }
}
