import { rowsOf } from '../../config/cm';
import type { ActivityRow, ZnRow } from '../../config/rows';
import { activityPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { UIData } from '../../core/UIData';
import { Image } from '../../engine/Image';
import { addresses } from '../../engine/resources';
import { TabCommon } from '../../ui/TabCommon';
import type { TabCell } from '../../ui/tabs';
import type { UIBase } from '../../ui/UIBase';
import { isGuideOpen } from '../../util/guides';
import { pageOf } from '../hub/ActivityPages';
import { GuideBothPage, GuideItemPage, GuideModelPage, GuideTextPage, guidePage } from './guidePages';

const HOST = 604;
/** The kind of resource that a row's title names. */
const PICTURES = 66;
const PAGES: Readonly<Record<number, new () => UIBase>> = { 1: GuideTextPage, 2: GuideItemPage, 3: GuideModelPage, 4: GuideBothPage };

/** The rows of a guide book that are open to the player, in their order. */
const guideRows = (book: number): ZnRow[] =>
  rowsOf(cm.zn)
    .filter(row => row.type2 === book && isGuideOpen(row))
    .sort((one, other) => one.sort - other.sort);

/** A guide book. An activity can have a page in it. */
export class GuidePanel extends TabCommon {
  private rows: ZnRow[] = [];
  private activity?: ActivityRow;
  private activityTab?: number;
  /** Stands above the page. */
  private readonly picture = new Image();

  protected get book(): number {
    return 1;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HOST;
    this.picture.touchEnabled = false;
    this.addChild(this.picture).setPosition(180, 0);
    this.rows = guideRows(this.book);
    this.radioName = this.rows.map(row => row.typeName);
    [this.activityTab, this.activity] = this.addActivity(0);
  }

  /** Chapters have numbers of their own, which the open levels of the window's tabs don't know. */
  protected override isListed(): boolean {
    return true;
  }
  protected override opens(): boolean {
    return true;
  }

  protected override onRadioSelected(value: number): void {
    const activity = value === this.activityTab ? this.activity : undefined;
    const row = activity ? undefined : this.rows[value];
    const Page = activity ? pageOf(activity) : PAGES[row?.type ?? 0];
    this.changePage(Page ? new Page() : null, this.radioName[value] ?? '');
    this.picture.source = row?.title ? addresses.of(ResUrl.url(row.title, PICTURES)) : null;
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData {
    return tab === this.activityTab ? activityPage.tell(this.activity) : guidePage.tell(this.rows[tab]);
  }

  override updaRedHint(): void {
    for (const { radio } of (this.radioList?.cells ?? []) as readonly TabCell[]) {
      const row = this.rows[Number(radio.value)];
      this.updateHint(radio, row?.prompt && !gd.angler.onceRedDic[row.id - 1]);
    }
  }
}

/** The second guide book. */
export class SecondGuidePanel extends GuidePanel {
  protected override get book(): number {
    return 2;
  }
}
