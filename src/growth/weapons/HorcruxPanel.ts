import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { HunqiRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { ring, vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { PAGE, slots } from '../../ui/growthSlots';
import { cellRecord } from '../../ui/item/CellRecord';
import { itemIcon } from '../../ui/item/itemTip';
import { SIDE_TABS, SideTab, type SideTabRecord } from '../../ui/SideTab';
import { tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface HunqiRow {
    type: number;
    /** The vessel's name, which its pieces share, and its place. */
    name?: string;
    sort?: number;
    attribute?: Cell;
  }
}
declare module '../../config/cm' {
  interface Cm {
    /** What some pieces of a vessel give together. */
    hqsuits: Table<Table<{ suitnum: number; attribute?: Cell; txt?: string }>>;
  }
}

const PIECE = 76;

const PieceSkin = skin('HorcruxPieceSkin', {
  w: PIECE,
  h: PIECE,
  parts: {
    img_ground: { source: 'ui:skill.off', w: PIECE, h: PIECE },
    img_icon: { at: [16, 16], w: 44, h: 44 },
    img_dot: { at: [60, 4], source: 'h_hint', w: 12, h: 12 },
  },
});

/** A piece of a vessel. */
class VesselPiece extends withSkin(ItemRenderer<HunqiRow>, PieceSkin) {
  protected override dataChanged(): void {
    const { id = 0, cost } = this.data ?? {};
    this.img_icon.source = itemIcon(splitCosts(cost)[0]?.[0] ?? 0);
    this.img_icon.filter = gd.hunqi.info.includes(id) ? null : 'grey';
    this.img_icon.alpha = gd.hunqi.info.includes(id) ? 1 : 0.5;
    this.showHint();
  }
  showHint(): void {
    this.img_dot.visible = gd.angler.hunqiIsHint.includes(this.data?.id ?? 0);
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:skill.on' : 'ui:skill.off';
  }
}

/** A vessel as a tab, by the row that offers it. */
interface Vessel extends SideTabRecord {
  row: HunqiRow;
}

const X = SIDE_TABS + 8;
const STAGE = { w: 300, h: 400 };
const SIDE = X + STAGE.w + 12;
const RADIUS = 98;

const HorcruxPanelSkin = skin('HorcruxPanelSkin', {
  ...PAGE,
  parts: {
    list_tabs: { w: SIDE_TABS, h: PAGE.h, scroll: 'down', cell: SideTab, layout: vertical({ gap: 4 }) },
    img_stage: { at: [X, 0], source: 'ui:stage', ...STAGE, touch: false },
    txt_name: { at: [X, 20], w: STAGE.w, align: 'center', size: 21, font: 'title', stroke: 1.5 },
    // The first piece lies at the bottom, the others follow round the circle.
    list_pieces: { at: [X + STAGE.w / 2 - RADIUS - PIECE / 2, 70], cell: VesselPiece, layout: ring(RADIUS, { start: 90 }) },
    btn_suit: {
      at: [X + STAGE.w / 2 - 34, 70 + RADIUS + PIECE / 2 - 34],
      look: 'bare',
      icon: 'ui:key.off:soul',
      iconSize: 68,
      w: 68,
      h: 68,
    },
    img_side: { at: [SIDE, 0], source: 'ui:inset', w: PAGE.w - SIDE, h: STAGE.h },
    lab_gains: { at: [SIDE + 12, 14], style: 'heading', text: '激活属性' },
    txt_gains: { kind: 'gains', at: [SIDE + 12, 48], w: PAGE.w - SIDE - 24, h: 336 },
    img_rule: slots.rule,
    grp_cost: { at: [X, 437] },
    lab_cost: { in: 'grp_cost', at: [0, 9], size: 15, text: '消耗:' },
    item: { in: 'grp_cost', kind: 'item', at: [46, 0] },
    txt_cost: { in: 'grp_cost', at: [88, 9], size: 15 },
    lab_done: { at: [X, 444], style: 'strong', color: '#62E06A', text: '已激活' },
    btn_up: { ...slots.button, text: '激 活' },
  },
});

const ENOUGH = 0xfffefe;
const GOLD = 0xffe400;
const GREEN = 0x28ef01;
const CYAN = 0x00ffff;
const GREY = 0xb2b2b2;

/** Soul vessels: pieces that are activated one by one and give more together. */
export class HorcruxPanel extends withSkin(UIBase, HorcruxPanelSkin) {
  protected override myCreated(): void {
    this.item.scale = 0.6;
    this.listen(this.list_tabs, 'change', () => this.showVessel());
    this.listen(this.list_pieces, 'change', () => this.showPiece());
    this.addAutoEventListener(() => this.piece && EquipModel.ins().send42(this.piece.id), this.btn_up);
    this.addAutoEventListener(touch => tellOnTap(touch, this.suitText()), this.btn_suit);

    this.hear(gd.hunqi, {
      pieces: () => {
        this.list_pieces.redraw();
        this.showPiece();
      },
    });
    this.hear(gd.angler, { hints: this.showHints });
    this.hear(gd.bag, { items: this.showPiece });
  }
  override refr(): void {
    this.list_tabs.data = vessels();
    this.list_tabs.selectedIndex = 0;
    this.showVessel();
  }

  private get vessel(): HunqiRow | undefined {
    return (this.list_tabs.selectedItem as Vessel | undefined)?.row;
  }
  private get piece(): HunqiRow | undefined {
    return this.list_pieces.selectedItem;
  }

  private showVessel(): void {
    const ground = `lbx_2_${this.vessel?.sort}`;
    this.img_stage.source = addresses.of(ground) ? ground : 'ui:stage';
    this.txt_name.text = this.vessel?.name;
    this.list_pieces.data = rowsOf(cm.hunqi[this.vessel?.type ?? 0]);
    this.list_pieces.selectedIndex = 0;
    this.showPiece();
  }

  private showPiece(): void {
    const { piece } = this;
    const [base, own] = CommonUtils.getTipsAttr(piece?.attribute);
    const [[itemId, count] = [0, 0]] = splitCosts(piece?.cost);
    const isOpen = !!piece && !gd.hunqi.info.includes(piece.id);
    const held = gd.bag.getCount(itemId);
    this.lab_done.visible = !!piece && !isOpen;
    this.txt_gains.tell([base, own].filter(Boolean).join('\n'), '');
    this.grp_cost.visible = this.btn_up.visible = isOpen;
    this.item.data = { ...cellRecord(itemId), hidebg: true, hideGridEff: true };
    this.txt_cost.text = `${held}/${count}`;
    this.txt_cost.color = held >= count ? ENOUGH : ink.bad;
    this.showHints();
  }

  private showHints(): void {
    const { hunqiIsHint } = gd.angler;
    for (const cell of this.list_pieces.cells as VesselPiece[]) cell.showHint();
    const now = vessels();
    for (const tab of this.list_tabs.data.items as Vessel[]) {
      const red = now.find(({ title }) => title === tab.title)?.red;
      if (tab.red === red) continue;
      tab.red = red;
      this.list_tabs.data.itemUpdated(tab);
    }
    this.updateHint(this.btn_up, hunqiIsHint.includes(this.piece?.id ?? 0), this.btn_up.width - 8);
  }

  /** What the active pieces of the vessel give together, and what more of them would. */
  private suitText(): string {
    const { type = 0, name = '' } = this.vessel ?? {};
    const active = rowsOf(cm.hunqi[type]).filter(({ id }) => gd.hunqi.info.includes(id)).length;
    const tiers = rowsOf(cm.hqsuits[type]).map(({ suitnum, attribute, txt }) => {
      const isReached = active >= suitnum;
      const color = isReached ? GREEN : GREY;
      return [
        Html.str(`(${Math.min(active, suitnum)}/${suitnum})`, isReached ? GREEN : ink.bad) + Html.str(`件${name}`, GOLD),
        CommonUtils.attrText(attribute, { nameColor: color, valueColor: color }),
        txt && Html.str(txt, isReached ? CYAN : GREY),
      ];
    });
    return [Html.str('当前套装效果', GOLD), ...tiers.flat()].filter(Boolean).join('\n');
  }
}

/** The vessels of which a piece is offered, one tab a name. */
function vessels(): Vessel[] {
  const rows = rowsOf(cm.hunqi)
    .flatMap(rowsOf)
    .filter(({ condition }) => Logic.checkCondition(condition));
  const names = [...new Set(rows.map(({ name }) => name))];
  return names
    .map((title): Vessel => {
      const own = rows.filter(({ name }) => name === title);
      return { title, row: own[0]!, red: own.some(({ id }) => gd.angler.hunqiIsHint.includes(id)) };
    })
    .sort((a, b) => (a.row.sort ?? 0) - (b.row.sort ?? 0));
}
