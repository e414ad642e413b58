import { crossChatTip } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { In } from '../../net/records';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { quickGetItem } from '../../util/quickGetItem';
import { from, type WindowPart } from '../WindowPart';
import { Channel } from './channels';
import type { H5ChatmaxCtrl } from './H5ChatmaxCtrl';
import { FIELD } from './QuickPhrases';
import { pick } from './Sending';

type Partner = NonNullable<In<6010>[number]>;

const PartnerSkin = skin('PrivateChatHistoryItemSkin', {
  frame: 'row',
  w: 220,
  h: 34,
  parts: {
    txt_name: { size: 14, color: '#F4EAD3', at: [12, 0], w: 196, h: 34, valign: 'middle' },
  },
});

class PrivateChatHistoryItem extends withSkin(ItemRenderer<Partner>, PartnerSkin) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data!.name;
  }
}

export const privateParts = {
  txt_private: { size: 15, at: [120, 0], h: 44, bottom: 16, valign: 'middle', visible: false },
  /** Stands in place of the field and all that writes and sends. */
  txt_kuafu: { size: 15, at: [120, 0], h: 44, bottom: 16, valign: 'middle', visible: false },
  grp_tips: { at: [380, 0], w: 248, h: 230, visible: false },
  tipsGround: { kind: 'image', source: 'ui:tip.0', w: 248, h: 230, in: 'grp_tips' },
  txt_input2: { kind: 'input', prompt: '玩家名字', at: [14, 14], w: 148, h: 36, in: 'grp_tips' },
  btn_search: { text: '查找', look: 'next', at: [168, 14], w: 66, h: 36, in: 'grp_tips' },
  btn_close2: { look: 'close', at: [226, -14], in: 'grp_tips' },
  scro_partners: { at: [14, 58], w: 220, h: 160, in: 'grp_tips' },
  list_privateChatRecord: { kind: 'list', cell: PrivateChatHistoryItem, layout: vertical({ gap: 4 }), in: 'scro_partners' },
} as const satisfies Record<string, Part>;

const LINK = 57;
const HORN = 403;

/** Whom private lines go to, and the way to the horn: both stand before the field. */
export class PrivateChat implements WindowPart {
  readonly hears = [
    from(gd.chat, {
      partner: () => {
        this.box.txt_input2.text = '';
        this.box.grp_tips.visible = false;
        this.showPrivateChatInfo();
      },
      partners: () => this.showPartners(),
    }),
    from(gd.player, { setting: () => this.showPrivateChatInfo() }),
  ];

  constructor(private readonly box: H5ChatmaxCtrl) {
    const tap = box.addAutoEventListener.bind(box);
    for (const link of [box.txt_private, box.txt_kuafu]) link.touchEnabled = link.handCursor = true;
    tap(() => this.open(), box.txt_private);
    tap(() => this.useHorn(), box.txt_kuafu);
    tap(() => this.search(), box.btn_search);
    tap(() => {
      box.grp_tips.visible = false;
    }, box.btn_close2);
    box.list_privateChatRecord.on('itemTap', ({ item }) => gd.chat.setPartner(item));
  }

  showPrivateChatInfo(): void {
    const { txt_private, txt_kuafu, txt_input, btn_kjie, curSendType, btn_history, btn_at, btn_emoji, btn_bag, btn_pos, btn_send } =
      this.box;
    const { talkToName, isKufu2 } = gd.chat;
    txt_private.visible = curSendType === Channel.private;
    txt_kuafu.visible = isKufu2;
    for (const part of [txt_input, btn_history, btn_at, btn_emoji, btn_bag, btn_pos, btn_send]) part.visible = !isKufu2;
    if (isKufu2) pick();
    txt_kuafu.x = txt_input.x + 8;
    txt_kuafu.html = Html.str('使用跨服喇叭', getCol(LINK), true);
    const rest = btn_kjie.visible ? 172 : 112;
    if (!txt_private.visible) return;
    txt_private.html = Html.str(talkToName ? Html.esc(talkToName) : '[选择玩家]', getCol(LINK), true);
    txt_private.x = rest + 4;
    txt_input.x = rest + txt_private.textWidth + 8;
    txt_input.width = FIELD.to - txt_input.x;
  }

  private open(): void {
    this.box.grp_tips.visible = true;
    this.showPartners();
  }
  private showPartners(): void {
    if (this.box.grp_tips.visible) this.box.list_privateChatRecord.data = gd.chat.partners.filter(one => one !== null);
  }

  /** Finds a partner by the name among those who have written. */
  private search(): void {
    const name = this.box.txt_input2.text.trim();
    const known = Object.values(gd.chat.chatMsgDic)
      .flat()
      .find(({ otherMsgBean }) => otherMsgBean?.sendName === name)?.otherMsgBean;
    if (known) gd.chat.setPartner({ uid: known.sendUid, name });
    else ncm.err2('找不到该玩家');
  }

  private useHorn(): void {
    if (gd.bag.getCount(HORN) > 0) crossChatTip.open();
    else quickGetItem(HORN);
  }

  onResize(_width: number, height: number): void {
    this.box.grp_tips.y = Math.floor((height - 230) / 2);
  }
}
