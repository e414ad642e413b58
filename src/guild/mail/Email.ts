import { askFirst } from '../../core/Answer';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { EmailModel } from '../../net/modules/EmailModel';
import { BagEquipRenderYLQ } from '../../ui/item/cells';
import { tellsAbout } from '../../ui/item/itemTip';
import { UIBase } from '../../ui/UIBase';
import { plain } from '../../ui/words';
import { CommonUtils } from '../../util/CommonUtils';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { attached, type MailItemGridData } from './attached';
import { type Mail, MailState } from './EmailData';

const MOST = 50;
const LIST = 208;
const LEFT = LIST + 12;
const WIDTH = 604 - LEFT;
const ROW = 54;
/** The body's ground with attachments below it, and without. */
const LOW = 152;
const HIGH = 220;

const MailRowSkin = skin('EmailItemRenderSkin', {
  frame: 'row',
  w: LIST - 12,
  h: ROW,
  parts: {
    img_icon: { at: [8, 13], w: 28, h: 28 },
    txt_title: { at: [44, 8], w: 142, size: 15, color: '#F4EAD3' },
    txt_time: { at: [44, 31], style: 'small' },
    img_dot: { source: 'h_hint', at: [182, 4], w: 10, h: 10 },
  },
});

/** A letter in the list: sealed until it was read. */
class EmailItemRender extends withSkin(ItemRenderer<Mail>, MailRowSkin) {
  protected override dataChanged(): void {
    const { state = 0, title = '', time = 0, items = '' } = this.data ?? {};
    const isOpen = state !== MailState.unread;
    const holds = items && state !== MailState.claimed;
    this.img_icon.source = holds ? 'ui:icon:present:FFF0C4:D08F32' : `ui:icon:${isOpen ? 'open-book' : 'envelope'}:F4EAD3:E9CF95`;
    this.txt_title.text = title;
    this.txt_time.text = DateUtil.getTimeStrYMDHM(time, DateUtil.font_5);
    this.txt_title.alpha = this.txt_time.alpha = this.img_icon.alpha = isOpen && !holds ? 0.65 : 1;
    this.img_dot.visible = !isOpen;
  }
}

/** What is attached; it is stamped once it was taken. */
class MailCell extends BagEquipRenderYLQ {
  protected override dataChanged(): void {
    super.dataChanged();
    this.ylq = Boolean((this.data as MailItemGridData | undefined)?.getShow);
  }
}

const sum = (at: number) => ({ in: 'grp_money', at: [at * 124, 0], w: 116, h: 24, layout: horizontal({ gap: 4 }) }) as const;
const amount = { size: 16, color: '#FFF0C4' } as const;
/** What is done to the letter stands at the ends: who claims and deletes one after the other never taps twice in one place. */
const button = (at: number) => ({ w: 90, h: 44, at: [LEFT + 98 * at, 380] }) as const;

const EmailPopSkin = skin('EmailPopSkin', {
  w: 604,
  h: 424,
  parts: {
    img_list: { source: 'ui:inset', w: LIST, h: 372 },
    scro_mail: { at: [6, 6], w: LIST - 12, h: 360 },
    list_mail: { in: 'scro_mail', cell: EmailItemRender, layout: vertical({ gap: 4 }), empty: '暂无邮件' },
    txt_num: { at: [0, 380], h: 44, valign: 'middle', style: 'dim' },
    txt_title: { at: [LEFT, 2], w: WIDTH, size: 17 },
    txt_sender: { at: [LEFT, 30], w: 160 },
    txt_time: { at: [LEFT + 160, 30], w: WIDTH - 160, align: 'right' },
    img_body: { source: 'ui:inset', at: [LEFT, 56], w: WIDTH, h: HIGH },
    scro_text: { at: [LEFT + 12, 64], w: WIDTH - 24, h: HIGH - 16 },
    grp_text: { in: 'scro_text' },
    txt_desc: { in: 'grp_text', w: WIDTH - 24, size: 15, pitch: 24, wrap: true },
    grp_items: { at: [LEFT, 56 + LOW + 10], w: WIDTH, h: 132 },
    img_heading: { in: 'grp_items', source: 'ui:heading.2', w: WIDTH, h: 20 },
    txt_heading: { in: 'grp_items', at: [17, 0], style: 'heading', text: '附件' },
    scro_items: { in: 'grp_items', at: [0, 30], w: WIDTH, h: 64, sideways: true },
    list_items: { in: 'scro_items', cell: MailCell, layout: horizontal({ gap: 6 }) },
    grp_money: { in: 'grp_items', at: [0, 102], w: WIDTH, h: 24 },
    grp_sum0: sum(0),
    img_money0: { in: 'grp_sum0', w: 24, h: 24 },
    txt_money0: { in: 'grp_sum0', ...amount },
    grp_sum1: sum(1),
    img_money1: { in: 'grp_sum1', w: 24, h: 24 },
    txt_money1: { in: 'grp_sum1', ...amount },
    grp_sum2: sum(2),
    img_money2: { in: 'grp_sum2', w: 24, h: 24 },
    txt_money2: { in: 'grp_sum2', ...amount },
    img_taken: { in: 'grp_items', source: 'com_txt_ylq2', at: [62, -8], w: 76, h: 36, visible: false },
    btn_delete: { ...button(0), text: '删除', look: 'quiet', visible: false },
    btn_deleteAll: { ...button(1), text: '一键删除', look: 'quiet' },
    btn_claimAll: { ...button(2), text: '一键领取', look: 'next' },
    btn_claim: { ...button(3), text: '领取', look: 'main', visible: false },
  } satisfies Record<string, Part>,
});

const MONEY = [20, 2, 1] as const;
/** What is done to a letter, or to all (letter 0). */
const Act = { read: 0, claim: 1, delete: 2 } as const;
const ALL = 0;

/** The letters of the player: the chosen one is read at once. */
export class Email extends withSkin(UIBase, EmailPopSkin) {
  private chosen: Mail | undefined;
  private lastIndex = -1;

  protected override myCreated(): void {
    this.list_items.selectable = false;
    this.txt_desc.touchEnabled = true;
    const sums = [this.grp_sum0, this.grp_sum1, this.grp_sum2];
    for (const [at, icon] of [this.img_money0, this.img_money1, this.img_money2].entries()) {
      icon.source = CommonUtils.getMoneyIcon(MONEY[at]!);
      sums[at]!.touchEnabled = sums[at]!.touchArea = true;
      tellsAbout(sums[at]!, MONEY[at]!);
    }
    this.listen(this.list_mail, 'change', mail => this.choose(mail));
    this.listen(this.txt_desc, 'link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
    this.addAutoEventListener(() => this.chosen && EmailModel.ins().send3(Act.claim, this.chosen.id), this.btn_claim);
    this.addAutoEventListener(() => this.chosen && EmailModel.ins().send3(Act.delete, this.chosen.id), this.btn_delete);
    this.addAutoEventListener(() => EmailModel.ins().send3(Act.claim, ALL), this.btn_claimAll);
    this.addAutoEventListener(() => this.askDeleteAll(), this.btn_deleteAll);

    // A letter that changed keeps its place: the list under the player's finger doesn't move.
    this.hear(gd.email, {
      mails: this.updateEmailList,
      read: (data: unknown) => {
        this.list_mail.data.itemUpdated(data as Mail);
        if (data === this.chosen) this.showMail(data as Mail);
      },
    });
  }

  override refr(): void {
    this.updateEmailList();
  }

  /** Unread ones first, among equals the newest. */
  private updateEmailList(): void {
    const mails = [...gd.email.emails].sort((a, b) => a.state - b.state || b.time - a.time);
    this.list_mail.data = mails;
    this.txt_num.text = `邮件数量：${mails.length}/${MOST}`;
    // The letter that is read stays, wherever it stands now; in the place of one that is gone the next one is read.
    const read = mails.findIndex(({ id }) => id === this.chosen?.id);
    const index = read >= 0 ? read : Math.min(Math.max(0, this.lastIndex), mails.length - 1);
    this.list_mail.selectedIndex = index;
    if (mails[index]) this.choose(mails[index]);
    else this.showNone();
  }

  private choose(mail: Mail): void {
    if (mail.id !== this.chosen?.id) this.scro_text.scrollV = 0;
    this.chosen = mail;
    this.lastIndex = this.list_mail.selectedIndex;
    this.showMail(mail);
    if (mail.state === MailState.unread) EmailModel.ins().send3(Act.read, mail.id);
  }

  private showHead(time: string, title: string, sender: string): void {
    const line = (caption: string, value: string) => `${caption}: ${plain(Html.esc(value))}`;
    this.txt_time.html = line('时间', time);
    this.txt_title.html = line('主题', title);
    this.txt_sender.html = line('发送者', sender);
  }

  private showNone(): void {
    this.chosen = undefined;
    this.showHead('', '', '');
    this.txt_desc.text = '';
    this.showBody(false);
    this.btn_claim.visible = this.btn_delete.visible = this.img_taken.visible = false;
  }

  private showMail(mail: Mail): void {
    const claimed = mail.state === MailState.claimed;
    const canClaim = Boolean(mail.items) && !claimed;
    this.showHead(DateUtil.getTimeStrYMDHM(mail.time), mail.title, '系统');
    this.txt_desc.html = mail.desc;
    this.btn_claim.visible = canClaim;
    this.btn_delete.visible = !canClaim;
    this.img_taken.visible = claimed;
    this.showBody(Boolean(mail.items));
    this.showRewards(mail.items, claimed);
  }

  private showBody(withItems: boolean): void {
    this.grp_items.visible = withItems;
    this.img_body.height = withItems ? LOW : HIGH;
    this.scro_text.height = this.img_body.height - 16;
  }

  private showRewards(items: string, claimed: boolean): void {
    const { sums, cells } = attached(items, claimed);
    const places = [
      [this.grp_sum0, this.txt_money0],
      [this.grp_sum1, this.txt_money1],
      [this.grp_sum2, this.txt_money2],
    ] as const;
    let x = 0;
    for (const [at, [group, label]] of places.entries()) {
      group.visible = sums[at]! > 0;
      label.text = Html.numToWan(sums[at]!);
      group.x = x;
      if (group.visible) x += 124;
    }
    this.list_items.data = cells;
    this.scro_items.scrollH = 0;
  }

  private askDeleteAll(): void {
    if (!gd.email.emails.length) return;
    askFirst('删除所有已读邮件？未领取的附件会保留。', () => EmailModel.ins().send3(Act.delete, ALL));
  }
}
