import { type Cell, entriesOf, rowsOf } from '../../config/cm';
import { splitText } from '../../config/split';
import { rebirthHub } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ExclusiveModel } from '../../net/modules/ExclusiveModel';
import type { CollectionRow } from '../../tips/rows';
import { costLine, PAGE, slots } from '../../ui/growthSlots';
import { GuideView } from '../../ui/guide/GuideView';
import { baseLayer } from '../../ui/MainLayer';
import { UIEffect } from '../../ui/marks';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { type BookPage, BookPageCell, CARD, EntryCell } from './cells';

const TOP = 56;
const GRID = { x: 132, w: 272, columns: 3, gap: 7, row: 187, h: 382 };
const SIDE = 424;

const XiangYaoPuPanelSkin = skin('XiangYaoPuPanelSkin', {
  ...PAGE,
  parts: {
    list_radio: { w: PAGE.w, h: 42, scroll: 'sideways', cell: BookPageCell, layout: horizontal({ gap: 6 }) },
    img_pages: { at: [0, 47], source: 'ui:rule', w: PAGE.w, h: 2 },
    list_tab: { at: [0, TOP], w: 126, h: PAGE.h - TOP, scroll: 'down', cell: BookPageCell, layout: vertical({ gap: 4 }) },
    scr_main: { kind: 'scroller', at: [GRID.x, TOP], w: GRID.w, h: GRID.h },
    list_tujian: { in: 'scr_main', cell: EntryCell, layout: tile({ columns: GRID.columns, gap: GRID.gap, rowGap: GRID.row - CARD.h }) },
    btn_all: { at: [GRID.x, 446], look: 'quiet', text: '图鉴总属性', w: 128, h: 36 },
    img_side: { ...slots.side, at: [SIDE - 12, TOP], w: 192, h: 304 },
    txt_now: { at: [SIDE, TOP + 12], style: 'heading', text: '属性' },
    txt_attr: { ...slots.now, at: [SIDE, TOP + 38], w: 170, h: 110 },
    txt_caption: { at: [SIDE, TOP + 158], style: 'heading', text: '套装' },
    txt_suit: { ...slots.next, at: [SIDE, TOP + 184], w: 170, h: 122 },
    grp_cost: { at: [SIDE - 12, 376], w: 192, h: 34 },
    btn_jh: { at: [SIDE + 14, 430], look: 'main', w: 140 },
  },
});
/** Without anything to do the book opens here. */
const FIRST_PAGE = 2;
const [CYAN, GREEN, CALM, GREY] = [0x00ffff, 0x01f801, 0xe1dac0, 0xa6a6a6];
/** Steps of the guide: activate, and go to get what it costs. */
const Guide = { activate: 76, fetch: 77 } as const;
const BOOK_WINDOW = 507;

const isThere = (entries: readonly CollectionRow[]): boolean => entries.some(({ condition }) => Logic.checkCondition(condition));

/** The collection book: pages, their tabs, the tabs below those, and the entries of one of them. */
export class XiangYaoPuPanel extends withSkin(UIBase, XiangYaoPuPanelSkin) {
  private page1 = FIRST_PAGE;
  private page2 = 0;
  private page3 = 0;
  /** The tabs below the open one are shown. */
  private isUnfolded = true;
  private guide: GuideView | null = null;
  private pointedAt = 0;
  private readonly total = new TextPanel(300, 360);

  protected override myCreated(): void {
    this.addChild(this.total).setPosition(152, 60);
    for (const list of [this.list_radio, this.list_tab]) list.selectable = false;
    this.listen(this.list_radio, 'itemTap', ({ item }) => this.turnTo(item.page1));
    this.listen(this.list_tab, 'itemTap', ({ item }) => this.openTab(item));
    this.listen(this.list_tujian, 'change', () => this.updateOtherInfo());
    this.addAutoEventListener(() => this.act(), this.btn_jh);
    this.addAutoEventListener(() => this.total.show('图鉴总属性', gd.tujian.getAttrStrByType(1)), this.btn_all);
    this.keep({ dispose: () => this.clearGuide() });
    gd.tujian.checkTuJianConfigRedInfo(1);

    this.hear(gd.bag, {
      items: () => {
        gd.tujian.checkTuJianConfigRedInfo(1);
        this.updateOtherInfo();
      },
    });
    this.hear(gd.tujian, {
      dots: () => {
        for (const list of [this.list_radio, this.list_tab, this.list_tujian]) list.redraw();
      },
      levels: () => {
        this.list_tujian.redraw();
        this.updateOtherInfo();
        this.onceTold(() => {
          const next = gd.tujian.findCanUpCfg();
          if (next) this.goTo(next);
        });
      },
    });
  }
  override refr(): void {
    this.goTo(this.wanted() ?? gd.tujian.findCanUpCfg() ?? gd.tujian.findWjhCfg());
  }

  /** The entry that the book is opened for: itself, or by the numbers of its pages. */
  private wanted(): CollectionRow | undefined {
    const [entry, , page1, page2, page3, id] = rebirthHub.toldTo(this);
    if (!page1) return entry;
    if (id) return cm.tujian1id[1]?.[id];
    const pages = [page1, page2 || -1, page3 || -1] as const;
    return gd.tujian.findCanUpCfg(...pages) ?? gd.tujian.findWjhCfg(...pages);
  }

  private tabsOf(page1: number): number[] {
    return entriesOf(cm.tujian1[1]?.[page1]).flatMap(([page2, inner]) =>
      rowsOf(inner).some(list => isThere(rowsOf(list))) ? Number(page2) : [],
    );
  }
  private innerOf(page1: number, page2: number): number[] {
    return entriesOf(cm.tujian1[1]?.[page1]?.[page2]).flatMap(([page3, list]) => (isThere(rowsOf(list)) ? Number(page3) : []));
  }

  /** Opens the book where an entry stands, and chooses it. */
  private goTo(entry: CollectionRow | undefined): void {
    const target = entry && Logic.checkCondition(entry.condition) ? entry : undefined;
    const pages = Object.keys(cm.tujian1[1] ?? {})
      .map(Number)
      .filter(page => this.tabsOf(page).length > 0);
    this.page1 = target?.page1 ?? (pages.includes(this.page1) ? this.page1 : (pages[0] ?? 0));
    this.page2 = target?.page2 ?? this.tabsOf(this.page1)[0] ?? 0;
    this.page3 = target?.page3 ?? this.innerOf(this.page1, this.page2)[0] ?? 0;
    this.isUnfolded = true;
    this.list_radio.data = pages.map(page1 => ({ name: gd.tujian.getConfigName(1, page1), page1, isOpen: page1 === this.page1 }));
    this.updateTabs();
    this.showEntries(target);
  }
  private turnTo(page1: number): void {
    this.page1 = page1;
    this.goTo(gd.tujian.findCanUpCfg(page1) ?? gd.tujian.findWjhCfg(page1));
  }

  /** A tab opens on its first inner one; the open tab folds and unfolds. */
  private openTab({ page2 = 0, page3 }: BookPage): void {
    if (page3 === undefined && page2 === this.page2) this.isUnfolded = !this.isUnfolded;
    else {
      this.page2 = page2;
      this.page3 = page3 ?? this.innerOf(this.page1, page2)[0] ?? 0;
      this.isUnfolded = true;
      this.showEntries();
    }
    this.updateTabs();
  }
  private updateTabs(): void {
    const { page1 } = this;
    this.list_tab.data = this.tabsOf(page1).flatMap((page2): BookPage[] => {
      const isOpen = page2 === this.page2;
      const inner = this.innerOf(page1, page2);
      const tab = { name: gd.tujian.getConfigName(1, page1, page2), page1, page2, isOpen };
      if (!isOpen || !this.isUnfolded || inner.length < 2) return [tab];
      const name = (page3: number): string => rowsOf(cm.tujian1[1]?.[page1]?.[page2]?.[page3])[0]?.banner3 ?? '';
      return [tab, ...inner.map(page3 => ({ name: name(page3), page1, page2, page3, isOpen: page3 === this.page3 }))];
    });
  }

  private showEntries(target?: CollectionRow): void {
    const entries = rowsOf(cm.tujian1[1]?.[this.page1]?.[this.page2]?.[this.page3]).filter(({ condition }) =>
      Logic.checkCondition(condition),
    );
    const chosen = Math.max(
      0,
      entries.findIndex(({ id }) => id === target?.id),
    );
    this.list_tujian.data = entries;
    this.list_tujian.selectedIndex = chosen;
    this.list_tujian.draw();
    this.scr_main.scrollV = Math.max(
      0,
      Math.min(GRID.row * Math.floor(chosen / GRID.columns), GRID.row * Math.ceil(entries.length / GRID.columns) - GRID.h),
    );
    this.updateOtherInfo();
  }

  private get entry(): CollectionRow | undefined {
    return this.list_tujian.selectedItem;
  }

  private updateOtherInfo(): void {
    const { entry } = this;
    this.btn_jh.visible = !!entry;
    if (!entry) return this.clearGuide();
    const level = gd.tujian.getTuJianLevel(entry);
    const canAct = gd.tujian.checkSingleCfgRedState(entry);
    const isDone = level > 0 && (!entry.upgrada || level === entry.upgrada);
    const attributes = gains(entry.attribute, entry.percentage, Math.max(1, level));
    this.txt_attr.html = level ? attributes : Html.inOneColor(attributes, GREY);
    this.txt_suit.html = suitWords(entry);
    this.btn_jh.label = isDone ? (entry.upgrada ? '已满级' : '已激活') : level ? '升 级' : canAct ? '激 活' : '前往获取';
    this.btn_jh.enabled = !isDone;
    this.addUseConsumption(isDone ? null : costLine(gd.tujian.costOf(entry)), 0, 0, true, this.grp_cost);
    this.updateUIEff(this.btn_jh, canAct ? UIEffect.BUTTON_EFF_RED : null);
    this.point(level || entry.guide !== 1 ? 0 : canAct ? Guide.activate : Guide.fetch);
  }

  private act(): void {
    const { entry } = this;
    if (!entry) return;
    if (!gd.tujian.checkSingleCfgRedState(entry) && entry.link) Logic.checkLinkOpen2(entry.link);
    else ExclusiveModel.ins().send3(entry.id);
  }

  /** Points to the button for a step of the tutorial; the pointer stays while the bag changes. */
  private point(stepId: number): void {
    if (this.guide && stepId === this.pointedAt) return;
    this.clearGuide();
    this.pointedAt = stepId;
    const step = cm.guideStepCfg[stepId];
    if (!step) return;
    this.guide = new GuideView();
    this.guide.init1({ ...step, _status: 0 }, this.btn_jh, false, baseLayer.getLayerByUIType(BOOK_WINDOW));
  }
  private clearGuide(): void {
    this.guide?.dispose();
    this.guide = null;
  }
}

function gains(attribute: Cell, percentage: Cell, times: number, color = CALM, shares = CYAN): string {
  const values = attribute ? CommonUtils.getAttr(CommonUtils.getNewAttrMap(String(attribute), times), true, color, color) : '';
  const bonus = CommonUtils.getpreceAttr(percentage, shares, shares, times).map(({ name, attribute: share }) => name + share);
  return [values, ...bonus].filter(Boolean).join('\n');
}

/** What the suit of an entry gives: green when it is whole, grey while something is missing. */
function suitWords(entry: CollectionRow): string {
  const suit = gd.tujian.checkGroupSuitInfo(entry);
  if (!suit) return '';
  const color = suit.state ? GREEN : CALM;
  const skill = splitText(entry.skilldesc, '&')[gd.player.career - 1] ?? '';
  const text = [gains(entry.suitAttribute, entry.suitPercentage, Math.max(1, suit.lv), color, color), skill && Html.str(skill, CYAN)];
  const words = [`(${suit.count}/${suit.max})`, ...text].filter(Boolean).join('\n');
  return suit.state ? words : Html.inOneColor(words, GREY);
}
