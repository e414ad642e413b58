import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { splitCosts, splitNum } from '../../config/split';
import { cm, gd, mStage, tips } from '../../core/live';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { PAGE, slots } from '../../ui/growthSlots';
import { cellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender } from '../../ui/item/EquipItemRender';
import { SIDE_TABS, SideTab, type SideTabRecord } from '../../ui/SideTab';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

/** Eight pieces that are worth a reward together; each may differ for men and women. */
export type IllustratedRow = {
  id: number;
  condition?: Cell;
  nametype1?: string;
  nametype2?: string;
  reward?: Cell;
  attribute?: Cell;
} & { readonly [Piece in `subType${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`]?: Cell };

declare module '../../config/cm' {
  interface Cm {
    /** Sets of equipment by group and number. */
    illustrated: Table<Table<IllustratedRow>>;
  }
}

const NUMBERS = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const MAN = 1;
const piecesOf = (row: IllustratedRow): number[] =>
  NUMBERS.flatMap(number => {
    const [forMen = 0, forWomen = forMen] = splitNum(row[`subType${number}`], '|');
    return gd.player.sex === MAN ? forMen : forWomen;
  });
const collected = (row: IllustratedRow): readonly number[] => gd.player.tuJianData[row.id]?.equipId ?? [];
const isWhole = (row: IllustratedRow): boolean => collected(row).length === NUMBERS.length;
const canClaim = (row: IllustratedRow): boolean => isWhole(row) && !gd.player.tuJianData[row.id]?.hasReward;

const CARD = { w: 106, h: 104 };
const PieceSkin = skin('TuJianEquipItemSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    equip: { kind: 'item', cell: EquipItemRender, at: [23, 8], touch: false },
    txt_name: { kind: 'ticker', at: [4, 74], w: CARD.w - 8, h: 22, align: 'center', size: 14 },
    txt_notGet: { at: [4, 74], w: CARD.w - 8, align: 'center', style: 'small', text: '未收集' },
  },
});

interface Piece {
  itemId: number;
  bGet: boolean;
}

/** A piece of a set: grey until it was collected. */
class TuJianEquipItem extends withSkin(ItemRenderer<Piece>, PieceSkin) {
  protected override dataChanged(): void {
    const { itemId = 0, bGet = false } = this.data ?? {};
    this.equip.data = cm.item[itemId] ? cellRecord(itemId) : undefined;
    this.equip.filter = bGet ? null : 'grey';
    this.txt_name.text = bGet ? cm.item[itemId]?.[Item.name] : '';
    this.txt_notGet.visible = !bGet;
  }
}

interface SetRecord extends SideTabRecord {
  isWhole: boolean;
}

const SET_TAB = 40;

/** A set, with a mark when all its pieces were collected. */
class SetTab extends SideTab {
  private readonly mark = this.addChild(
    Object.assign(new Image('ui:check.on', 20, 20), { name: 'img_yjh', x: 4, y: 18, touchEnabled: false }),
  );

  protected override dataChanged(): void {
    super.dataChanged();
    this.mark.visible = !!(this.data as SetRecord | undefined)?.isWhole;
  }
  protected override createChildren(): void {
    this.setSize(SIDE_TABS, SET_TAB);
    this.txt_name.height = SET_TAB;
    this.txt_name.style({ size: 15 });
  }
}

const X = 128;
const TuJianPanelSkin = skin('TuJianPanelSkin', {
  ...PAGE,
  parts: {
    topTitleList: { kind: 'list', w: PAGE.w, h: 50, scroll: 'sideways', cell: SideTab, layout: horizontal({ gap: 6 }), empty: '暂无图鉴' },
    img_groups: { at: [0, 55], source: 'ui:rule', w: PAGE.w, h: 2 },
    leftTitleList: { kind: 'list', at: [0, 64], w: 118, h: PAGE.h - 64, scroll: 'down', cell: SetTab, layout: vertical({ gap: 6 }) },
    list_pieces: { at: [X, 64], cell: TuJianEquipItem, layout: tile({ columns: 4, gap: 12, rowGap: 8 }) },
    img_side: { ...slots.side, at: [X, 284], w: PAGE.w - X, h: 128 },
    txt_now: { at: [X + 16, 296], style: 'heading', text: '收集属性' },
    txt_att: { ...slots.now, at: [X + 16, 324], w: 300, h: 80 },
    reward: { kind: 'item', at: [PAGE.w - 88, 316] },
    img_rule: { ...slots.rule, at: [X, 420], w: PAGE.w - X },
    btn_get: { ...slots.button, text: '领 取' },
  },
});

/** Sets of equipment that the player collects, eight pieces each. */
export class TuJianPanel extends withSkin(UIBase, TuJianPanelSkin) {
  protected override myCreated(): void {
    this.list_pieces.selectable = false;
    this.listen(this.topTitleList, 'change', () => this.fill(this.topTitleList.selectedIndex, 0));
    this.listen(this.leftTitleList, 'change', () => this.updatePage());
    this.listen(this.list_pieces, 'itemTap', ({ item }) => this.tell(item));
    this.addAutoEventListener(() => this.row && EquipModel.ins().send54(this.row.id), this.btn_get);

    this.hear(gd.player, { illustrations: () => this.fill() });
  }
  override refr(): void {
    this.fill();
  }

  /** The sets that are there for the player, group by group; the first one names the group, also while it is closed. */
  private get groups(): { name?: string; rows: IllustratedRow[] }[] {
    return rowsOf(cm.illustrated)
      .map(sets => ({ name: sets[1]?.nametype1, rows: rowsOf(sets).filter(({ condition }) => Logic.checkCondition(condition)) }))
      .filter(({ rows }) => rows.length > 0);
  }
  private get row(): IllustratedRow | undefined {
    return this.groups[this.topTitleList.selectedIndex]?.rows[this.leftTitleList.selectedIndex];
  }

  private fill(group = Math.max(0, this.topTitleList.selectedIndex), set = Math.max(0, this.leftTitleList.selectedIndex)): void {
    const { groups } = this;
    this.topTitleList.data = groups.map(({ name, rows }) => ({ title: name, red: rows.some(canClaim) }));
    this.topTitleList.selectedIndex = group;
    this.leftTitleList.data = (groups[group]?.rows ?? []).map(
      (row): SetRecord => ({ title: row.nametype2, red: canClaim(row), isWhole: isWhole(row) }),
    );
    this.leftTitleList.selectedIndex = set;
    this.updatePage();
  }

  /** The tooltip of a piece alone, without what the player wears beside it. */
  private tell({ itemId }: Piece): void {
    const { x, y } = mStage.touches;
    tips.showTips(0, Logic.getEquipCopy(cellRecord(itemId), x, y), 2, x, y);
  }

  private updatePage(): void {
    const { row } = this;
    this.btn_get.visible = this.img_side.visible = this.txt_now.visible = !!row;
    if (!row) return;
    const own = collected(row);
    const [[itemId, count] = [0, 0]] = splitCosts(row.reward);
    this.list_pieces.data = piecesOf(row).map((piece): Piece => ({ itemId: piece, bGet: own.includes(piece) }));
    this.reward.data = itemId ? cellRecord(itemId, count) : undefined;
    this.txt_att.html = CommonUtils.getAttr(row.attribute, true, ink.plain, ink.plain);
    this.btn_get.enabled = canClaim(row);
    this.btn_get.label = canClaim(row) ? '领 取' : gd.player.tuJianData[row.id]?.hasReward ? '已领取' : '不可领取';
    this.updateHint(this.btn_get, canClaim(row));
  }
}
