import { type Cell, rowsOf, type Table } from '../../config/cm';
import { number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { folders } from '../../ui/onePress';
import { Channel } from './channels';
import type { H5ChatmaxCtrl } from './H5ChatmaxCtrl';
import { isHeard } from './Sending';

declare module '../../config/cm' {
  interface Cm {
    quickChat: Table<QuickChatRow>;
  }
}

interface QuickChatRow {
  id: number;
  txt: string;
  /** Channels on which the phrase is offered. */
  type?: Cell;
  platform?: Cell;
}

const PhraseSkin = skin('ChatQuickItemRenderSkin', {
  w: 440,
  h: 40,
  parts: {
    area: { kind: 'rect', w: 440, h: 40, opacity: 0 },
    txt_phrase: { size: 14, align: 'center', valign: 'middle', w: 440, h: 38 },
    rule: { kind: 'image', source: 'ui:rule', w: 424, h: 2, at: [8, 38] },
  },
});

class ChatQuickItemRender extends withSkin(ItemRenderer<QuickChatRow>, PhraseSkin) {
  protected override dataChanged(): void {
    this.txt_phrase.text = this.data!.txt;
  }
}

export const quickParts = {
  btn_kjie: { look: 'quiet', w: 56, h: 44, at: [112, 0], bottom: 16, visible: false },
  grp_quick: { at: [112, 0], w: 456, bottom: 66, visible: false },
  quickGround: { kind: 'image', source: 'ui:tip.0', left: 0, right: 0, top: 0, bottom: 0, in: 'grp_quick' },
  list_quick: { cell: ChatQuickItemRender, layout: vertical({ gap: 0 }), at: [8, 8], in: 'grp_quick' },
} as const satisfies Record<string, Part>;

/** Seconds until a player can send another one of the ready phrases. */
const pause = setting(350005, number());
/** Where the text is typed: the keys beside it are as far apart as fingers need. */
export const FIELD = { from: 112, to: 384 };
const BUTTON = 60;

/** The phrases that the platform offers: its own, or those for all. */
function phrases(): QuickChatRow[] {
  const rows = rowsOf(cm.quickChat);
  const own = rows.filter(({ platform }) => platform !== undefined && String(platform) === String(js_gameVars.platform));
  return own.length ? own : rows.filter(({ platform }) => !platform);
}

/** Phrases that are sent with one tap. */
export class QuickPhrases {
  private readonly quickData = phrases();
  private isOpen = false;

  constructor(private readonly box: H5ChatmaxCtrl) {
    box.list_quick.data = this.quickData;
    box.grp_quick.height = 16 + 40 * this.quickData.length;
    box.list_quick.on('itemTap', ({ item }) => this.send(item.id));
    folders.add(box.btn_kjie);
    box.addAutoEventListener(() => this.open(!this.isOpen), box.btn_kjie);
    box.eachSecond(() => this.count());
    this.count();
  }

  /** The button is there on channels with phrases, and takes its room from the field. */
  fit(): void {
    const { btn_kjie, txt_input, curSendType } = this.box;
    btn_kjie.visible = this.quickData.some(({ type }) => splitNum(type).includes(curSendType));
    txt_input.x = FIELD.from + (btn_kjie.visible ? BUTTON : 0);
    txt_input.width = FIELD.to - txt_input.x;
    this.open(false);
  }

  private open(on: boolean): void {
    this.isOpen = this.box.grp_quick.visible = on;
  }

  private send(phrase: number): void {
    const { curSendType } = this.box;
    if (!isHeard(curSendType)) return;
    const partner = curSendType === Channel.private ? gd.chat.talkToId : undefined;
    ChatModel.ins().send21(partner ?? Long.Zero, curSendType, phrase);
    gd.chat.qkMsgTime = pause();
    this.count();
    this.open(false);
  }

  private count(): void {
    const { qkMsgTime } = gd.chat;
    this.box.btn_kjie.enabled = qkMsgTime <= 0;
    this.box.btn_kjie.label = qkMsgTime > 0 ? String(qkMsgTime) : '快捷';
  }
}
