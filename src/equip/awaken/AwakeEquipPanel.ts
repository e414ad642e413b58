import { type Cell, entriesOf, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd, ncm, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { js_gameVars } from '../../core/settings';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { horizontal, places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Bonus } from '../../tips/rows';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { EquipItemRender, type JuexingSuitRow } from '../../ui/item/EquipItemRender';
import { iconOf } from '../../ui/item/itemTip';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { wornRecord } from '../wornRecord';

declare module '../../ui/item/EquipItemRender' {
  interface JuexingSuitRow {
    /** Its place in the list. */
    index?: number;
    name?: string;
    desc?: string;
    bufficon?: Cell;
  }
}

const GROUPS = [1, 2, 3, 4, 5, 6];

const AwakeEquipItemSkin = skin('AwakeEquipItemSkin', {
  frame: 'row',
  w: 90,
  h: 84,
  parts: {
    img_piece: { at: [21, 6], w: 48, h: 48 },
    txt_name: { at: [4, 58], w: 82, align: 'center' },
    img_hint: { at: [77, 1], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A special slot whose piece awakens. */
class AwakeItemRender extends withSkin(ItemRenderer<JuexingSuitRow>, AwakeEquipItemSkin) {
  protected override dataChanged(): void {
    const slot = this.data?.subType ?? 0;
    const worn = cm.item[gd.player.equipInfo[slot]?.itemId ?? 0];
    this.txt_name.text = this.data?.name;
    this.img_piece.source = worn ? iconOf(worn) : `grid_${slot}`;
    this.updateHint();
  }
  updateHint(): void {
    this.img_hint.visible = !!this.data && gd.bag.checkJueXingHintByType(this.data.subType ?? 0);
  }
}

interface GroupRecord {
  slot: number;
  group: number;
  isActive: boolean;
}

/** One of the six groups of a slot: the item that it takes, a lock until it is active. */
class GroupCell extends ItemRenderer<GroupRecord> {
  private readonly ground = this.addChild(new Image('ui:cell.0', 60, 60));
  private readonly icon = this.addChild(new Image(null, 48, 48)).setPosition(6, 6);
  private readonly badge = this.addChild(new Image(null, 40, 16)).setPosition(10, 42);
  private readonly lock = this.addChild(new Image('ui:icon:padlock:F4EAD3', 18, 18)).setPosition(4, 4);
  private readonly frame = this.addChild(new Image('ui:select', 60, 60));
  private readonly dot = this.addChild(new Image('h_hint', 12, 12)).setPosition(48, 0);

  protected override dataChanged(): void {
    const { slot = 0, group = 0, isActive = false } = this.data ?? {};
    const [cost] = splitCosts(cm.juexing[slot]?.[group]?.[1]?.itemid);
    const item = cm.item[cost?.[0] ?? 0];
    this.ground.filter = this.icon.filter = isActive ? null : 'grey';
    this.icon.source = item ? iconOf(item) : null;
    this.badge.source = item?.[Item.badges] ? ResUrl.url(String(item[Item.badges]), 67) : null;
    this.lock.visible = !isActive;
    this.dot.visible = gd.bag.checkJueXingHintByGroup(slot, group);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.frame.visible = this.selected;
  }
}

const gains = gainsIn(362, 204, 230, 204);

const AwakeEquipSkin = skin('AwakeEquipSkin', {
  w: 604,
  h: 484,
  parts: {
    s1: { kind: 'scroller', sideways: true, w: 444, h: 86 },
    itemlist: { kind: 'list', in: 's1', cell: AwakeItemRender, layout: horizontal({ gap: 6 }) },
    img_stage: { at: [0, 96], source: 'ui:stage', w: 336, h: 388, touch: false },
    showitem: { kind: 'item', cell: EquipItemRender, at: [123, 244] },
    list_groups: {
      at: [28, 130],
      cell: GroupCell,
      layout: places([
        [110, 0],
        [214, 66],
        [214, 196],
        [110, 262],
        [6, 196],
        [6, 66],
      ]),
    },
    img_side: { at: [348, 96], source: 'ui:inset', w: 256, h: 318 },
    buff_icon: { kind: 'image', at: [556, 106], w: 36, h: 36 },
    txt_buff: { kind: 'longText', at: [362, 108], w: 190, h: 88, pitch: 22 },
    lab_attr: gains.heading,
    txt_none: gains.note,
    txt_attr: gains.rows,
    btn_up: { at: [484, 432], look: 'main', text: '激活', w: 120 },
    max_tip: { kind: 'label', at: [484, 446], w: 120, align: 'center', style: 'strong', color: '#F4C566', text: '已满级', visible: false },
  },
});

const gainsOf = (row: Bonus | undefined): string => {
  const [plain, second, third] = CommonUtils.getTipsAttr(row?.attribute);
  const shares = CommonUtils.getpreceAttr(row?.percentage).map(line => line.name + line.attribute);
  return [row?.txt, third, ...shares, second, plain].filter(Boolean).join('\n');
};

/** Scrolling: the step of a suit, and its width while there are few. */
const STEP = 96;
const FEW = { count: 4, width: 92 } as const;
const REFRESH = 100;

/** Awakens the pieces of special slots: six groups for each, raised with items of the bag. */
export class AwakeEquipPanel extends withSkin(UIBase, AwakeEquipSkin) {
  private groupId = 1;
  private nowCostId = 0;

  protected override myCreated(): void {
    this.showitem.scale = 1.5;
    this.txt_attr.note = this.txt_none;
    this.listen(this.itemlist, 'change', () => this.showSuit());
    this.listen(this.list_groups, 'itemTap', ({ item }) => this.showGroup(item.group));
    this.addAutoEventListener(({ stageX, stageY }) => {
      const { data } = this.showitem;
      if (data?.config) tips.showTips(0, Logic.getEquipCopy(data, stageX, stageY), 2);
    }, this.showitem);
    this.addAutoEventListener(this.raise, this.btn_up);

    this.hear(gd.player, {
      specialRings: () => {
        this.showSlot();
        this.showGroup(this.groupId);
        this.showHints();
      },
      worn: () => {
        this.showSlot();
        this.showHints();
      },
    });
    this.hear(gd.bag, {
      items: () => {
        this.showGroup(this.groupId);
        this.showHints();
      },
    });
  }

  override refr(): void {
    const suits = rowsOf(cm.juexingSuit).filter(row => Logic.checkCondition(row.opencondition));
    suits.sort((a, b) => (a.index ?? 0) - (b.index ?? 0));
    const chosen = this.itemlist.selectedIndex;
    this.itemlist.data = suits;
    this.s1.width = suits.length < FEW.count ? Math.max(1, FEW.width * suits.length) : 444;
    const first = suits.findIndex(row => gd.bag.checkJueXingHintByType(row.subType ?? 0));
    this.itemlist.selectedIndex = chosen >= 0 ? chosen : Math.max(0, first);
    const { selectedIndex } = this.itemlist;
    this.s1.scrollH = selectedIndex < FEW.count ? 0 : Math.min(STEP * selectedIndex, this.s1.maxH);
    if (suits.length > 0) this.showSuit();
    this.after(REFRESH, () => this.showHints());
  }

  private get suit(): JuexingSuitRow | undefined {
    return this.itemlist.selectedItem;
  }
  private get slot(): number {
    return this.suit?.subType ?? 0;
  }
  /** The active groups: those of the worn piece, or what the slot keeps without one. */
  private get active(): readonly { group: number; level: number }[] {
    const worn = gd.player.equipInfo[this.slot] as { groupList?: { group: number; level: number }[] } | undefined;
    return worn ? (worn.groupList ?? []) : ((gd.player.allRingGroupList[this.slot] ?? []) as { group: number; level: number }[]);
  }

  private showSuit(): void {
    this.showSlot();
    this.showGroup(1);
  }
  private showSlot(): void {
    this.showitem.data = wornRecord(this.slot, { iconBg: 'sz_grid_bg' });
    const groups = entriesOf(cm.juexing[this.slot]).map(([group]) => Number(group));
    this.list_groups.data = GROUPS.filter(group => groups.includes(group)).map(
      (group): GroupRecord => ({ slot: this.slot, group, isActive: this.active.some(one => one.group === group) }),
    );
  }

  private showGroup(group: number): void {
    this.groupId = group;
    this.list_groups.selectedIndex = (this.list_groups.data.items as GroupRecord[]).findIndex(one => one.group === group);
    const { suit, active } = this;
    const levels = cm.juexing[this.slot]?.[group];
    const held = active.find(one => one.group === group);
    this.buff_icon.source = suit?.bufficon ? ResUrl.url(String(suit.bufficon), 9) : null;
    this.txt_buff.html = `套装效果${Html.str(`(${active.length}/6)`, ink.good)}\n${suit?.desc ?? ''}`;
    const next = held ? levels?.[held.level + 1] : levels?.[1];
    this.txt_attr.tellStep(held ? gainsOf(levels?.[held.level]) : '', next && gainsOf(next), { none: '尚未激活' });
    const canRise = !!next?.itemid && (!held || Logic.checkCondition(next.condition));
    this.btn_up.label = held ? '升级' : '激活';
    this.btn_up.visible = canRise || !held;
    this.max_tip.visible = !this.btn_up.visible;
    this.showCost(canRise ? next?.itemid : null);
    this.updateHint(this.btn_up, gd.bag.checkJueXingHintByGroup(this.slot, group));
  }
  /** A build under review on the operator's phones shows no costs. */
  private showCost(cost: Cell): void {
    if (js_gameVars.WXGS && js_gameVars.isIOS) return;
    this.nowCostId = splitCosts(cost)[0]?.[0] ?? 0;
    this.addUseConsumption(costLine(cost, { caption: '', priceOnly: true }), 352, 438);
  }

  private raise(): void {
    const held = rowsOf(gd.bag.bagDic).find(({ itemId }) => itemId === this.nowCostId);
    if (held) gd.bag.sendReqUseItem(1, held.itemId, 0, held.lid);
    else ncm.err('道具不足');
  }

  private showHints(): void {
    for (const cell of this.itemlist.cells as readonly AwakeItemRender[]) cell.updateHint();
    this.list_groups.redraw();
  }
}
