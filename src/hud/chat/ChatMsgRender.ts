import { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { Rect } from '../../engine/Shape';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { type ChatMessage, ChatMessageParser } from '../../util/chat/ChatMessageParser';
import { Channel } from './channels';
import { iconsOf, placePictures, tagOf } from './linePictures';

const PLAIN = 22;
const { EmojiWH, ItemWH } = ChatMessageParser;
/** Lines of the client itself have no ground and are narrower. */
const BARE = 9;
const BARE_WIDTH = 258;
const GROUND = 0.07;
const IVORY = 0xf4ead3;

/** The width of a line. */
const WIDTH = 372;

/** A line in the chat of desktops, as rich text: emoji, a shown item, dice and badges stand where the text keeps room for them. */
export class ChatMsgRender extends Group {
  private readonly grounds = this.addChild(new Group());
  private readonly text = this.addChild(new Label({ size: ChatMessageParser.SIZE, wrap: true }));

  constructor(message: ChatMessage) {
    super();
    this.grounds.touchEnabled = false;
    this.text.on('link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
    const { horn, rank } = iconsOf(message);
    const icon = !!(horn || rank);
    const textColor = message.textColor && message.textColor > 0 ? message.textColor : IVORY;
    const runs = ChatMessageParser.parser({ ...message, textColor }, { icon });
    // The channel is named behind the room for the icon.
    runs.splice(icon ? 1 : 0, 0, ...tagOf(message));
    const hasItem = !!message.itemInfoBeans?.length;
    const hasEmoji = runs.some(run => run.dataEmoji);
    const pitch = hasItem ? ItemWH : hasEmoji || icon ? EmojiWH : PLAIN;
    this.text.width = message.type === BARE ? BARE_WIDTH : WIDTH;
    this.text.style({ pitch });
    this.text.runs = runs;
    this.setSize(this.text.width, this.text.lines.length * pitch);
    if (message.type !== BARE) this.showGrounds(message, pitch);
    const over = this.addChild(new Group());
    placePictures(over, this.text, message);
    if (horn) over.addChild(horn).setPosition(8, 2);
    if (rank) over.addChild(rank).setPosition(horn ? 17 : 6, hasItem ? 16 : 0);
  }

  /** Each line of text lies on a little of its channel's colour. */
  private showGrounds({ type, color = 0 }: ChatMessage, pitch: number): void {
    const ground = color > 0 ? color : ChatMessageParser.groundColor(type === Channel.cross ? Channel.world : type);
    for (const [at, line] of this.text.lines.entries())
      this.grounds.addChild(new Rect(Math.ceil(line.width), pitch - 1, ground, GROUND)).setPosition(0, at * pitch);
  }
}
