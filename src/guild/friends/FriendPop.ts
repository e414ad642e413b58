import { gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon } from '../../ui/PopCommon';
import { PopUpBase } from '../../ui/PopUpBase';
import { tabbedParts } from '../../ui/tabbedParts';
import type { UIBase } from '../../ui/UIBase';
import { BaoDian } from '../mail/BaoDian';
import { Email } from '../mail/Email';
import { FriendPop_hy } from './FriendPop_hy';
import { TeamPop_zd } from './TeamPop_zd';

/** The tabs of the window: mail, friends, party and handbook. */
const FriendRadio = { yj: 0, bd: 3 } as const;
const PAGES: readonly (new () => UIBase)[] = [Email, FriendPop_hy, TeamPop_zd, BaoDian];

const FriendPopSkin = skin('FriendPopSkin', {
  frame: 'tabbed',
  w: 680,
  h: 500,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 60, bottom: 16 }),
  },
});

/** Everything between people: letters, friends, the party, and the handbook. */
export class FriendPop extends withSkin(PopCommon, FriendPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['邮件', '好友', '组队', '宝典'];
  }

  override refr(): void {
    super.refr();
    this.updaRedHint();
  }

  protected override onRadioSelected(value: number): void {
    this.currSelectRadioIndex = value;
    const Page = PAGES[value];
    this.changePage(Page ? new Page() : null, this.radioName[value]);
    super.onRadioSelected(value);
  }

  protected override showBtnHint(radio: RadioButton): void {
    const { email_read, baodian_read } = gd.angler;
    const lit = (radio.value === FriendRadio.yj && email_read === 1) || (radio.value === FriendRadio.bd && baodian_read === 1);
    this.updateHint(radio, lit);
  }
}

const EmailWindowSkin = skin('EmailWindowSkin', {
  frame: 'window',
  title: '邮件',
  w: 636,
  h: 500,
  parts: { btn_close: {}, group_page: { left: 16, right: 16, top: 60, bottom: 16 } },
});

/** The letters in a window of their own. */
export class EmailPop extends withSkin(PopUpBase, EmailWindowSkin) {
  private readonly mails = new Email();

  protected override myCreated(): void {
    this.group_page.addChild(this.mails).show();
  }
  protected override closed(): void {
    this.mails.hide();
  }
}
