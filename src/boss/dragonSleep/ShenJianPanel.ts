import { setting } from '../../config/setting';
import { gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { type Group, names, openGroups, whenOpen } from '../parts/groups';
import { tabCell } from '../parts/tabCell';
import { realmPage, ShenJianMijing, ShenJianZhiLing } from './ShenJianMijing';

/** The realms of the sleeping dragon (`type1` of `bossTiaoZhan`), and when each can be chosen. */
const realms = setting(370001, whenOpen);
/** What these realms are called, in the order of 370001. */
const realmNames = setting(370002, names);
const SLEEP = 14;
const SPIRITS = 101;

const RealmTab = tabCell<Group>('RealmTabSkin', { look: 'topTabWide', w: 115, h: 38 }, ({ type, name }) => ({
  label: name,
  hasDot: type === SLEEP && (gd.angler.isShenJian || gd.player.sealValue > 0),
}));

const ShenJianPanelSkin = skin('ShenJianPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    list_realms: { cell: RealmTab, layout: horizontal({ gap: 6 }) },
    group_page: { at: [0, 46], w: 604, h: 438 },
  },
});

/** The realms of the dragon that sleeps. */
export class ShenJianPanel extends withSkin(UIBase, ShenJianPanelSkin) {
  private page: ShenJianMijing | null = null;

  protected override myCreated(): void {
    this.listen(this.list_realms, 'change', realm => this.showRealm(realm));

    this.hear(gd.angler, { hints: () => this.list_realms.redraw() });
  }
  override refr(): void {
    this.list_realms.data = openGroups(realms(), realmNames());
    this.list_realms.selectedIndex = Math.max(0, this.list_realms.selectedIndex);
    const chosen = this.list_realms.selectedItem;
    if (chosen) this.showRealm(chosen);
  }

  private showRealm({ type }: Group): void {
    this.changePage(type === SPIRITS ? new ShenJianZhiLing() : new ShenJianMijing());
    this.page?.show(realmPage.tell(type));
  }
  private changePage(next: ShenJianMijing | null): void {
    this.page?.removeSelf();
    this.page?.hide();
    this.page?.preDis();
    this.page = next;
    if (next) this.group_page.addChild(next);
  }
  override dispose(): void {
    this.changePage(null);
    super.dispose();
  }
}
