import { rowsOf } from '../../config/cm';
import { splitCosts } from '../../config/split';
import { Capability } from '../../core/Capability';
import { titlePlaces } from '../../core/doors';
import { cm, gd, ncm, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { HERO, titleSlots } from './lookState';

const slot = { w: 270, size: 15 } as const;

const TitleCaoSkin = skin('TitleCaoDialogSkin', {
  frame: 'dialog',
  title: '称号栏',
  w: 440,
  h: 330,
  parts: {
    grp_skill: { at: [32, 92], w: 68, h: 68 },
    img_key: { in: 'grp_skill', source: 'ui:key.on:laurel-crown', w: 68, h: 68 },
    img_mask: { in: 'grp_skill', w: 68, h: 68 },
    lab_level: { at: [16, 168], w: 100, align: 'center', style: 'strong' },
    lab_slots: { at: [136, 70], style: 'heading', text: '可佩戴的称号' },
    txt_slot1: { at: [136, 104], ...slot },
    txt_slot2: { at: [136, 132], ...slot },
    txt_slot3: { at: [136, 160], ...slot },
    img_rule: { at: [20, 240], source: 'ui:rule', w: 400, h: 2 },
    txt_full: { at: [24, 270], style: 'strong', color: '#F4C566', text: '已满级' },
    btn_up: { at: [300, 262], look: 'main', text: '强 化', w: 120 },
  },
});

const OPEN = 50;
const CLOSED = 71;
const TIP = 8;
const TIP_STYLE = 27;
const RULES = '强化到最高级后，可以多佩戴一个称号；特殊称号栏由道具开启。';

/** The places for titles that are worn together, of the role or the hero, and how far they are strengthened. */
export class TitleCaoDialog extends withSkin(PopUpBase, TitleCaoSkin) {
  protected override myCreated(): void {
    this.hear(gd.bag, { items: this.refr });
    this.hear(gd.fame, { titleSlots: this.refr, specialTitles: this.refr, titleOnRole: this.refr });

    this.addAutoEventListener(this.strengthen, this.btn_up);
    if (Capability.mobileUI) return this.addAutoEventListener(this.tell, this.grp_skill);
    this.listen(this.grp_skill, 'over', touch => this.tell(touch));
    this.listen(this.grp_skill, 'out', () => tips.closeTip());
  }
  private get body(): number {
    return titlePlaces.toldTo(this)[0]?.selectBoby === HERO ? HERO : 1;
  }

  private tell({ stageX, stageY }: Touch): void {
    tips.showTips(TIP, RULES, TIP_STYLE, stageX, stageY);
  }

  override refr(): void {
    const { level, special, worn } = titleSlots(this.body);
    const total = rowsOf(cm.chenghaoStrengthen).length;
    const next = cm.chenghaoStrengthen[level + 1];
    const titleAt = (index: number) => cm.title[Object.values(worn).find(one => one.index === index)?.titleId ?? 0]?.name;
    const slots = [
      { name: '普通', isOpen: true, need: '' },
      { name: '进阶', isOpen: !next, need: '强化至满级开启' },
      { name: '特殊', isOpen: special > 0, need: '使用道具开启' },
    ];
    // Slots are numbered as they open.
    let index = 0;
    [this.txt_slot1, this.txt_slot2, this.txt_slot3].forEach((label, i) => {
      const { name, isOpen, need } = slots[i]!;
      if (isOpen) index++;
      label.html = `${name}称号栏　${Html.str(isOpen ? (titleAt(index) ?? '空') : need, getCol(isOpen ? OPEN : CLOSED))}`;
    });
    this.lab_level.text = `${level}级`;
    this.img_mask.visible = level > 0 && level < total;
    this.img_mask.source = `ui:cooldown:${Math.round(100 * (1 - level / Math.max(1, total)))}`;
    this.txt_full.visible = !next;
    this.btn_up.visible = !!next;
    this.addUseConsumption(costLine(next?.cost, { priceOnly: true }), 24, 268);
    this.updateHint(this.btn_up, gd.fame.checkTitleCaoAngle(this.body), this.btn_up.width - 8);
  }

  /** Strengthening is what the item of the next level does when it is used. */
  private strengthen(): void {
    const [cost] = splitCosts(cm.chenghaoStrengthen[titleSlots(this.body).level + 1]?.cost);
    if (!cost) return;
    const [itemId, count] = cost;
    if (gd.bag.getCount(itemId, true) >= count) return gd.bag.sendReqUseItem(count, itemId, this.body);
    ncm.err('材料不足');
    CommonUtils.quickGetItem(itemId);
  }
}
