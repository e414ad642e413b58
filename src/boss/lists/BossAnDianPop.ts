import { rowsOf } from '../../config/cm';
import { hubPage } from '../../core/doors';
import { cm } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { belowTabs, PAGE } from '../parts/board';
import { MapBossList } from './MapBossList';
import { BOSS_TABS, LOCAL, PERSONAL_TAB, WORLD } from './mapBossRules';
import { PersonalBossPop } from './PersonalBossPop';

const tab = (text: string, value: number) => ({ kind: 'radio', look: 'topTabWide', in: 'grp_tabs', text, value }) as const;

const BossAnDianSkin = skin('BossAnDianSkin', {
  ...PAGE,
  parts: {
    grp_tabs: { kind: 'group', at: [0, 0], layout: horizontal({ gap: 6 }) },
    btn_person: tab('个人', PERSONAL_TAB),
    btn_local: tab('本服', 1),
    btn_local2: tab('', 5),
    btn_world: tab('世界', 2),
    btn_world2: tab('', 4),
    group_page: belowTabs,
  },
});

/** What the operator calls the bosses of one type of a kind of map; nothing when there are none. */
const nameOfType = (mapType: number, type: number): string =>
  rowsOf(cm.mapPlay).find(row => row.mapType === mapType && row.type === type)?.typeName ?? '';

/** Bosses that pay their owner: the personal ones, and those of local and shared maps. */
export class BossAnDianPop extends withSkin(UIBase, BossAnDianSkin) {
  protected readonly isTemple: boolean = false;
  protected readonly firstTab: number = PERSONAL_TAB;
  private readonly tabs = new RadioGroup();
  private page: PersonalBossPop | MapBossList | null = null;

  protected override myCreated(): void {
    for (const button of [this.btn_person, this.btn_local, this.btn_local2, this.btn_world, this.btn_world2]) button.group = this.tabs;
    this.btn_world2.label = nameOfType(WORLD, 1);
    this.btn_local2.label = nameOfType(LOCAL, 2);
    for (const button of [this.btn_world2, this.btn_local2]) button.visible = button.includeInLayout = button.label !== '';
    this.listen(this.tabs, 'change', button => this.showTab(Number(button.value)));
  }
  override refr(): void {
    const [, , asked, boss] = hubPage.toldTo(this);
    const tab = asked || this.firstTab;
    this.tabs.selectedValue = tab;
    this.showTab(tab, boss);
  }

  /** A boss that the player came for is chosen. */
  private showTab(value: number, boss?: number): void {
    const bosses = BOSS_TABS[value];
    if (!(bosses && this.page instanceof MapBossList)) this.changePage(bosses ? new MapBossList(this.isTemple) : new PersonalBossPop());
    if (bosses && this.page instanceof MapBossList) this.page.showTab(bosses, boss);
  }
  private changePage(next: BossAnDianPop['page']): void {
    this.page?.removeSelf();
    this.page?.hide();
    this.page?.preDis();
    this.page = next;
    if (next) this.group_page.addChild(next).show(this.opd);
  }

  override dispose(): void {
    this.changePage(null);
    super.dispose();
  }
}

/** The bosses of the temple. */
export class BossAnDianPop3 extends BossAnDianPop {
  protected override readonly isTemple = true;
  protected override readonly firstTab = 1;
}
