import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { tabCell } from '../parts/tabCell';
import { realmPage, ShenJianMijing, ShenJianZhiLing } from './ShenJianMijing';

const KINDS = 370001;
const NAMES = 370002;
const SLEEP = 14;
const SPIRITS = 101;

interface Realm {
  kind: number;
  name: string;
}
/** The realms that are open. */
const realmsOf = (): Realm[] => {
  const names = splitText(cm.global[NAMES]?.value, '&').map(entry => entry.split('#')[1] ?? '');
  return splitText(cm.global[KINDS]?.value, '&').flatMap((entry, at) => {
    const [kind = 0, condition] = splitNum(entry);
    return Logic.checkCondition(condition) ? [{ kind, name: names[at] ?? '' }] : [];
  });
};

const RealmTab = tabCell<Realm>('RealmTabSkin', { look: 'topTabWide', w: 115, h: 38 }, ({ kind, name }) => ({
  label: name,
  hasDot: kind === SLEEP && (gd.angler.isShenJian || gd.player.sealValue > 0),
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
    const realms = realmsOf();
    this.list_realms.data = realms;
    this.list_realms.selectedIndex = Math.max(0, this.list_realms.selectedIndex);
    const chosen = this.list_realms.selectedItem;
    if (chosen) this.showRealm(chosen);
  }

  private showRealm({ kind }: Realm): void {
    this.changePage(kind === SPIRITS ? new ShenJianZhiLing() : new ShenJianMijing());
    this.page?.show(realmPage.tell(kind));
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
