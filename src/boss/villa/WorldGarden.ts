import type { ActivityRow } from '../../config/rows';
import { hubPage } from '../../core/doors';
import { featured } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import { withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';
import { TabCommon } from '../../ui/TabCommon';
import type { UIBase } from '../../ui/UIBase';
import { smallWindow } from '../hub/bossWindow';

const HUB = 583;
const LADDER = 15;
const LAST_TAB = 10;
/** From here on the tabs carry the mark of several servers. */
const SHARED = 4;

/** A page of the villa, and the row it is opened with. The last ones have no tab: a name is their title. */
interface Place {
  readonly name?: string;
  readonly page: string;
  readonly row?: number;
}
const places: Readonly<Record<number, Place>> = {
  0: { name: '跨服圣物', page: 'DragonVillaFarm', row: 401 },
  1: { name: '跨服首领', page: 'DragonVillaBoss', row: 402 },
  2: { name: '跨服魔神', page: 'DragonVillaBoss', row: 403 },
  3: { name: '跨服货运', page: 'DragonVillaExpress', row: 404 },
  5: { name: '蛮荒古城', page: 'DragonEmpire' },
  6: { name: '跨服圣物', page: 'DragonVillaFarm', row: 407 },
  7: { name: '跨服首领', page: 'DragonVillaBoss', row: 408 },
  8: { name: '跨服魔神', page: 'DragonVillaBoss', row: 409 },
  9: { page: 'CrossServerExpress' },
  10: { name: '车迟斗法', page: 'MHBingZhong', row: 410 },
  11: { page: 'MHBaoKu', row: 411 },
  12: { page: 'MHShaCheng', row: 412 },
  13: { page: 'DragonVillaSgboss', row: 413 },
  14: { page: 'DragonVillaWjboss', row: 414 },
  [LADDER]: { name: '王者争霸', page: 'KFTianTiPop_tt' },
};
const hasPage = (place: Place | undefined): place is Place => !!place && place.page in featured('pages');

/** The frame of the villa. */
export class WorldGarden extends withSkin(PopCommon, smallWindow('WorldGardenSkin')) {
  protected override showRadio(): void {}
  override refr(): void {
    if (!this.page) this.changePage(new DragonVillaPop());
    this.onRadioSelected(0);
  }
  /** The tab is one of the page in the frame. */
  protected override toPage(): UIData {
    const [nothing, tab, , ...more] = hubPage.toldTo(this);
    return hubPage.tell(nothing, tab, tab, ...more);
  }
}

/** What several servers fight for, a tab for each kind. */
export class DragonVillaPop extends TabCommon {
  /** An activity can take the place of a tab. */
  private activity?: ActivityRow;
  private activityTab?: number;

  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HUB;
    for (let tab = 0; tab <= LAST_TAB; tab++) {
      this.radioName[tab] = hasPage(places[tab]) ? (places[tab].name ?? '') : '';
      this.radioKuafu[tab] = tab >= SHARED;
    }
    [this.activityTab, this.activity] = this.addActivity(0);
  }
  override refr(): void {
    super.refr();
    gd.activity.see(HUB);
  }

  protected override onRadioSelected(value: number): void {
    const place = places[value];
    if (value === LADDER) gd.tianti.isKFTianti = true;
    const row = cm.bossTiaoZhan[place?.row ?? 0];
    this.changePage(
      value === this.activityTab ? this.activityPage() : hasPage(place) ? page(place.page) : null,
      this.radioName[value] || place?.name || row?.typeName || '',
    );
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    const [, ...more] = hubPage.toldTo(this);
    return hubPage.tell(tab === this.activityTab ? this.activity : cm.bossTiaoZhan[places[tab]?.row ?? 0], ...more);
  }
  private activityPage(): UIBase | null {
    const Page = featured('activityPages')[this.activity!.showType];
    return Page ? new Page() : null;
  }
}
