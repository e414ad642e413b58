import { rowsOf, type Table } from '../../config/cm';
import { cm, gd, ncm } from '../../core/live';
import { places, vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { COST, costLine, PAGE, slots } from '../../ui/growthSlots';
import { buffIcon, buffWords } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import type { BinghunRow } from '../hints/tracks';
import { BingHunItemRender, SoulSlot } from './cells';
import { SoulPicture } from './SoulPicture';

declare module '../../config/cm' {
  interface Cm {
    /** What a whole weapon soul is called, and the buff that it gives. */
    binghunsuit: Table<{ name?: string; buff?: number }>;
  }
}

const X = 122;
const STAGE = { w: PAGE.w - X, h: 334 };
/** The places of the slots stand around this point; the picture of the soul lies there. */
const MIDDLE = { x: 298 };
const SOUL = 150;
const half = { w: 236, h: 64 };

const BingHunPanelSkin = skin('BingHunPanelSkin', {
  ...PAGE,
  parts: {
    list_souls: { w: 114, h: PAGE.h, scroll: 'down', cell: BingHunItemRender, layout: vertical({ gap: 6 }) },
    img_stage: { at: [X, 0], source: 'ui:stage', ...STAGE, touch: false },
    grp_soul: { at: [X + (STAGE.w - SOUL) / 2, 90], w: SOUL, h: SOUL, touch: false },
    list_slots: { at: [X + STAGE.w / 2 - MIDDLE.x, 0], cell: SoulSlot },
    img_gains: { at: [X, 342], source: 'ui:inset', ...half },
    img_suit: { at: [X + 246, 342], source: 'ui:inset', ...half },
    txt_gains: { kind: 'longText', at: [X + 12, 350], w: 214, h: 50, pitch: 22 },
    bit_buff: { at: [X + 250, 354], w: 40, h: 40 },
    txt_buff: { kind: 'longText', at: [X + 294, 350], w: 184, h: 50, pitch: 19 },
    img_rule: slots.rule,
    lab_done: { at: [X, 444], style: 'strong', color: '#62E06A', text: '已激活' },
    btn_up: { ...slots.button, text: '激 活' },
  },
});

/** Where four, six or eight slots stand. */
const PLACES: Readonly<Record<number, readonly (readonly [x: number, y: number])[]>> = {
  4: [
    [145, 64],
    [392, 65],
    [145, 192],
    [392, 227],
  ],
  6: [
    [139, 53],
    [381, 48],
    [125, 146],
    [410, 158],
    [130, 228],
    [388, 243],
  ],
  8: [
    [143, 33],
    [385, 23],
    [126, 114],
    [409, 99],
    [133, 191],
    [403, 177],
    [141, 268],
    [384, 258],
  ],
};

/** Weapon souls: their slots are activated one by one, and each soul opens the next. */
export class BingHunPanel extends withSkin(UIBase, BingHunPanelSkin) {
  private nowType = 0;
  private soul!: SoulPicture;

  protected override myCreated(): void {
    this.soul = this.grp_soul.addChild(new SoulPicture(SOUL));
    this.list_souls.selectable = false;
    this.listen(this.list_souls, 'itemTap', ({ item }) => this.choose(item));
    this.listen(this.list_slots, 'change', () => this.showSlot());
    this.addAutoEventListener(() => this.slot && FashenModel.ins().send8(this.slot.itemtype, this.nowType), this.btn_up);

    this.hear(gd.angler, {
      hints: () => {
        for (const cell of this.list_souls.cells as BingHunItemRender[]) cell.showHint();
      },
    });
    const changed = () => {
      for (const list of [this.list_souls, this.list_slots]) list.redraw();
      this.showSlot();
    };
    this.hear(gd.bag, { items: changed });
    this.hear(gd.fashen, { soldierSoul: changed });
  }
  override refr(): void {
    const souls = Object.keys(cm.binghun).map(Number);
    this.list_souls.data = souls.filter(soul => Logic.checkCondition(cm.binghun[soul]?.[1]?.condition));
    this.choose(this.list_souls.data.getItemAt(0) ?? 0);
  }

  private get slot(): BinghunRow | undefined {
    return this.list_slots.selectedItem;
  }

  private choose(soul: number): void {
    if (soul > 1 && !gd.fashen.checkActiveType(soul - 1)) return ncm.err('请先激活前置兵魂');
    this.nowType = soul;
    this.list_souls.selectedItem = soul;
    const rows = rowsOf(cm.binghun[soul]);
    this.list_slots.layout = places(PLACES[rows.length] ?? PLACES[8]!);
    this.list_slots.data = rows;
    this.list_slots.selectedIndex = 0;
    this.soul.show(soul);
    const ground = `bh_item_${rows.length}`;
    this.img_stage.source = addresses.of(ground) ? ground : 'ui:stage';
    const { buff = 0 } = cm.binghunsuit[soul] ?? {};
    this.bit_buff.source = buffIcon(buff);
    this.txt_buff.html = buffWords(buff);
    this.showSlot();
  }

  private showSlot(): void {
    const { slot } = this;
    const isOpen = !!slot && !gd.fashen.checkActiveItemType(this.nowType, slot.itemtype);
    this.txt_gains.html = CommonUtils.getUIShowAttr(slot?.attribute, false);
    this.btn_up.visible = isOpen;
    this.lab_done.visible = !!slot && !isOpen;
    this.addUseConsumption(isOpen ? costLine(slot.cost) : null, X, COST.y);
    this.updateHint(this.btn_up, isOpen && gd.fashen.checkBHHintByType(this.nowType, slot.itemtype), this.btn_up.width - 8);
  }
}
