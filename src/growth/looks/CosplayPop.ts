import { rowsOf } from '../../config/cm';
import { wardrobe } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import type { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import type { List } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { HunhuanModel } from '../../net/modules/HunhuanModel';
import { PopCommon, page } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { LowTab, type TabRecord } from '../../ui/tabs';
import { Logic } from '../../util/Logic';
import { HERO } from './lookState';
import { BADGES, getBtnIndex, LOOK_TABS } from './lookTabs';

/** Companions have windows of their own. */
const ELSEWHERE: readonly number[] = [title_type.bingLong, title_type.huolongshen];
const LISTED = [1, 3];
const MANY = 6;
const HINT = { x: 12, y: 2 };
/** Frames of windows that show large pictures beside a list. */
const LookWindowSkin = skin('CosplayPopSkin', {
  frame: 'tabbed',
  title: '装扮',
  w: 900,
  h: 584,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 60, bottom: 16 }),
  },
});

/** All appearances, a tab for each kind of which the player has or can have some. */
export class CosplayPop extends withSkin(PopCommon, LookWindowSkin) {
  selectBoby = 1;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.fame, { titleCame: this.showNew });
  }
  /** A look that was just used comes after the window that shows it. */
  private showNew(titleId: number): void {
    const row = cm.title[titleId];
    const isWanted = this.isFresh && wardrobe.toldTo(this)[0] === titleId;
    if (row && isWanted) return this.showSelectBoby(this.selectBoby, getBtnIndex(row));
    this.listTabs();
    this.showRadio();
  }

  override refr(): void {
    const [titleId = 0] = wardrobe.toldTo(this);
    const row = cm.title[titleId];
    this.showSelectBoby(gd.fame.putOnRoleOrHero, row ? getBtnIndex(row) : 0, !row);
    gd.fame.putOnRoleOrHero = 0;
    HunhuanModel.ins().send2();
  }

  /** Fills the tabs for the role or the hero, and chooses one: the wanted one, or the first on which something can be done. */
  showSelectBoby(body = 1, tab = 0, pickHinted = false): void {
    this.selectBoby = body === HERO ? HERO : 1;
    const open = this.listTabs();
    const wanted = pickHinted ? (open.find(index => this.isHint(index)) ?? 0) : tab;
    const chosen = open.includes(wanted) ? wanted : (open[0] ?? 0);
    const isOpen = (index: number) => Logic.checkShowPageBtn(this.uiType, index);
    this.currSelectRadioIndex = isOpen(chosen) ? chosen : (open.find(isOpen) ?? 0);
    this.showRadio();
    this.onRadioSelected(this.currSelectRadioIndex);
  }
  /** The kinds of looks that there are to see. */
  private listTabs(): number[] {
    const shown = rowsOf(cm.title).filter(
      ({ id, type, isShow = 0 }) => !ELSEWHERE.includes(type) && (id in gd.fame.titleDic || LISTED.includes(isShow)),
    );
    const tabs = new Set(shown.map(getBtnIndex));
    const open = Object.keys(LOOK_TABS)
      .map(Number)
      .filter(index => tabs.has(index) && LOOK_TABS[index]!.name);
    this.radioName = [];
    for (const index of open) this.radioName[index] = LOOK_TABS[index]!.name!;
    return open;
  }

  override createRadio(records: TabRecord[], mode = 0): List<TabRecord> {
    this.tabButtonRender = records.length > MANY ? LowTab : null;
    return super.createRadio(records, mode);
  }

  protected override onRadioSelected(value: number): void {
    this.currSelectRadioIndex = value;
    if (value === BADGES) this.changePage(page('HuijiNewPop'), '徽记');
    else this.changePage(page('Cosplay_zb'), '装扮');
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    const [wanted] = wardrobe.toldTo({ opd: super.toPage(tab) });
    return wardrobe.tell(wanted, tab, this.selectBoby);
  }

  isHint(tab: number): boolean {
    if (tab === BADGES) return this.selectBoby === HERO ? gd.angler.huijiHeroHint : gd.angler.huijiHint;
    return !!LOOK_TABS[tab]?.hint?.(gd.angler);
  }
  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, this.isHint(Number(radio.value)), HINT.x, HINT.y);
  }
}
