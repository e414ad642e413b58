import type { ActivityRow } from '../../config/rows';
import { activityPage } from '../../core/doors';
import type { UIData } from '../../core/UIData';
import { skin, withSkin } from '../../engine/skin';
import { TabCommon } from '../../ui/TabCommon';
import { UIBase } from '../../ui/UIBase';
import { Lang } from '../../util/Lang';
import { pageOf } from '../hub/ActivityPages';
import { FuliRetrieve } from './FuliRetrieve';

const HOST = 604;
const ANNOUNCEMENT = 1000;
const ACTIVITY_PLACE = 2;

const AnnouncementSkin = skin('FuliPopAnnouncementSkin', {
  w: 432,
  h: 484,
  parts: {
    img_text: { source: 'ui:inset', at: [8, 4], w: 424, h: 480 },
    txt_title: { at: [24, 16], style: 'heading', text: '公告' },
    scro_text: { at: [24, 52], w: 392, h: 420 },
    grp_text: { in: 'scro_text' },
    txt_desc: { in: 'grp_text', w: 392, wrap: true, size: 15, pitch: 24 },
  },
});

/** What the operator has to say. */
class FuliPopAnnouncement extends withSkin(UIBase, AnnouncementSkin) {
  override refr(): void {
    this.txt_desc.html = Lang.getId(ANNOUNCEMENT);
  }
}

/** The announcement, and an activity that has a page beside it. */
export class FuliPanel extends TabCommon {
  private activity?: ActivityRow;

  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HOST;
    this.radioName = ['公告'];
    [, this.activity] = this.addActivity(ACTIVITY_PLACE);
  }

  protected override onRadioSelected(value: number): void {
    const Page = value === 0 ? FuliPopAnnouncement : this.activity && pageOf(this.activity);
    this.changePage(Page ? new Page() : null, this.radioName[value]);
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData {
    return activityPage.tell(tab === 0 ? undefined : this.activity);
  }
}

/** What was missed. */
export class FuliRetrievePanel extends TabCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HOST;
    this.radioName = ['资源找回'];
  }

  protected override onRadioSelected(value: number): void {
    this.changePage(new FuliRetrieve(), this.radioName[value]);
    super.onRadioSelected(value);
  }
}
