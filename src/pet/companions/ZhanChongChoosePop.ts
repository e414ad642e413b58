import type { Cell } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import { lists, named, numbers, setting } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { companionChoice } from '../../core/doors';
import { cm } from '../../core/live';
import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import '../../ui/figures/BossFigure';
import { PopUpBase } from '../../ui/PopUpBase';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import { Logic } from '../../util/Logic';

interface Choice {
  itemId: number;
  condition: Cell;
  /** The mark of a choice that isn't open yet. */
  lock: 1 | 2;
}

const CARD = { w: 150, h: 122 };
const lock = { kind: 'image', at: [37, 84], w: 76, h: 28, visible: false, touch: false } as const;

const ZhanChongChooseItemSkin = skin('ZhanChongChooseItemSkin', {
  ...CARD,
  parts: {
    img_ground: { source: 'ui:plate', ...CARD },
    img_sel: { ...CARD, visible: false, touch: false },
    img_head: { at: [47, 16], w: 56, h: 56, touch: false },
    txt_name: { at: [6, 84], w: 138, h: 28, align: 'center', valign: 'middle', style: 'strong' },
    flag1: { ...lock, source: 'zc_wkq' },
    flag2: { ...lock, source: 'zc_wkq' },
  },
});

/** A pet that the box can become. */
export class ZhanChongChhooseItemRender extends withSkin(ItemRenderer<Choice>, ZhanChongChooseItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    this.img_ground.source = `zc_choose_type${this.itemIndex + 1}`;
    this.img_sel.source = `zc_choose_type${this.itemIndex + 1}_1`;
    this.img_head.source = `ui:head:${cm.item[data.itemId]?.[Item.name] ?? ''}`;
    const isOpen = Logic.checkCondition(data.condition);
    this.txt_name.text = isOpen ? cm.item[data.itemId]?.[Item.name] : '';
    this.flag1.visible = !isOpen && data.lock === 1;
    this.flag2.visible = !isOpen && data.lock === 2;
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
  }
}

const STAGE = { w: 220, h: 252 };
const ZhanChongChoosePopSkin = skin('ZhanChongChoosePopSkin', {
  frame: 'dialog',
  title: '选择战宠',
  w: 590,
  h: 430,
  parts: {
    boss: { kind: 'boss', at: [20, 62], ...STAGE },
    list_items: {
      at: [256, 62],
      cell: ZhanChongChhooseItemRender,
      layout: tile({ columns: 2, gap: 8, columnWidth: CARD.w, rowHeight: CARD.h }),
    },
    skill: { at: [20, 332], w: 360, h: 60 },
    icon: { kind: 'image', in: 'skill', at: [0, 4], w: 52, h: 52 },
    buff_txt: { kind: 'label', in: 'skill', at: [64, 4], w: 290, h: 56, valign: 'middle', wrap: true },
    btn_get: { at: [434, 348], text: '领 取', look: 'main', w: 136 },
  },
});

/** What opens each choice in a box of war pets. */
const choices = setting(50806, lists('|', named('box#condition#condition…', numbers())));
/** Its locked choices have a mark of their own. */
const GREAT_BOX = 58809;
const MODELS = [181022, 181021, 181024, 181023];
const BUFFS = [6010001, 6009001, 6012001, 6011001];

/** Turns a box into the one of four war pets that the player wants. */
export class ZhanChongChoosePop extends withSkin(PopUpBase, ZhanChongChoosePopSkin) {
  protected override myCreated(): void {
    this.skill.touchArea = true;
    this.closeWithTap();
    this.listen(this.list_items, 'change', () => this.showPet());
    this.addAutoEventListener((touch: Touch) => tellOnTap(touch, buffWords(this.buff)), this.skill);
    this.addAutoEventListener(this.take, this.btn_get);
  }

  private get box(): ItemRow | undefined {
    return companionChoice.toldTo(this)[0]?.config;
  }
  private get buff(): number {
    return BUFFS[this.list_items.selectedIndex] ?? 0;
  }

  override refr(): void {
    const box = this.box?.[Item.id] ?? 0;
    const [, ...conditions] = choices().find(([id]) => id === box) ?? [];
    const pets = splitCosts(String(this.box?.[Item.useParam] ?? '').replaceAll(';', '&'));
    this.list_items.data = pets.map(([itemId], i): Choice => ({ itemId, condition: conditions[i], lock: box === GREAT_BOX ? 2 : 1 }));
    this.list_items.selectedIndex = 0;
    this.showPet();
  }

  private showPet(): void {
    const name = cm.item[this.list_items.selectedItem?.itemId ?? 0]?.[Item.name];
    const model = MODELS[this.list_items.selectedIndex] ?? 0;
    this.boss.showModel(model, name);
    this.icon.source = buffIcon(this.buff);
    this.buff_txt.html = buffWords(this.buff);
  }
  private take(): void {
    const choice = this.list_items.selectedItem;
    if (choice && this.box) BagModel.ins().send4(1, this.box[Item.id]!, Long.Zero, choice.itemId);
    this.closeUI();
  }
}
