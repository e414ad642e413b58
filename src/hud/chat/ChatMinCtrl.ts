import { chatBox } from '../../core/doors';
import { gd } from '../../core/live';
import { Label } from '../../engine/Label';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';
import { wordsOf } from '../../util/chat/words';
import { Html } from '../../util/Html';
import { Channel, channelTag } from './channels';

const WIDTH = 240;
const HEIGHT = 72;
const LINES = 3;
/** The lower edge lies so far above that of the stage; the left one beside the joystick. */
const BOTTOM = 32;
const LEFT = 232;

const ChatMinSkin = skin('ChatMinSkin', {
  w: WIDTH,
  h: HEIGHT,
  parts: {
    bg: { kind: 'image', source: 'ui:glass', w: WIDTH, h: HEIGHT },
    grp_lines: { at: [8, 3], w: WIDTH - 16, touch: false },
    img_hint: { source: 'h_hint', w: 12, h: 12, at: [WIDTH - 10, -4], visible: false, touch: false },
  },
});

const LOOK = { size: 13, color: '#F4EAD3', valign: 'middle' } as const;
const LINE = 22;
const TAG = 44;

/** The last lines of the chat, beside the joystick. A tap opens the chat. */
export class ChatMinCtrl extends withSkin(UIBase, ChatMinSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => chatBox.toggle(), this.bg);

    this.hear(gd.chat, { message: this.showLines, kept: this.showLines, unreadPrivate: this.showHint, unreadOthers: this.showHint });
  }

  override refr(): void {
    this.showLines();
    this.showHint();
  }

  private showLines(): void {
    const lines = (gd.chat.chatMsgDic[Channel.mixed] ?? []).slice(-LINES);
    this.grp_lines.disposeChildren();
    for (const [at, line] of lines.entries()) {
      const tag = this.grp_lines.addChild(new Label(LOOK));
      tag.runs = Html.toEle(channelTag(line.type));
      tag.setSize(TAG, LINE).y = LINE * at;
      const words = this.grp_lines.addChild(new Label({ ...LOOK, text: wordsOf(line) }).cutTo(WIDTH - 16 - TAG));
      words.setPosition(TAG, LINE * at).height = LINE;
    }
    this.bg.visible = lines.length > 0; // not the whole: a window may have hidden it
  }

  /** Somebody has spoken to the player alone, or to his group or guild. */
  private showHint(): void {
    this.img_hint.visible = [Channel.private, Channel.guild, Channel.team].some(channel => gd.chat.isUnread(channel));
  }

  override onResize(_width: number, height: number): void {
    const inset = homePlaces.left;
    this.setPosition(inset + LEFT, height - BOTTOM - HEIGHT);
  }
}
