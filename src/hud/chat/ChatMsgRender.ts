import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { Rect } from '../../engine/Shape';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { type ChatMessage, ChatMessageParser, type ChatRun } from '../../util/chat/ChatMessageParser';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { NameMovieClip, NameMovieClipResManager, playOnce } from '../../util/NameMovieClip';
import { Channel, channelTag } from './channels';

const PLAIN = 22;
const { EmojiWH, ItemWH } = ChatMessageParser;
/** Lines of the client itself have no ground and are narrower. */
const BARE = 9;
const BARE_WIDTH = 258;
/** These say themselves where they come from, or come from nobody. */
const NAMED: readonly number[] = [BARE, Channel.cross, Channel.crossAlliance, Channel.league];
const GROUND = 0.07;
const IVORY = 0xf4ead3;
const LAST_RANK = 50;
const HORN = { source: 'icon_liaotiankf', x: 8, y: 2 } as const;
const DICE = 'chat_diceEff';

/** A line as rich text: emoji, a shown item, dice and badges stand where the text keeps room for them. */
class ChatMsgBaseRender extends ItemRenderer<ChatMessage> {
  /** Width of the row. */
  protected readonly TW: number = 0;
  private readonly grounds = new Group();
  private readonly text = new Label({ size: ChatMessageParser.SIZE, pitch: PLAIN, wrap: true });
  /** Pictures over the text. */
  private readonly over = new Group();

  protected override createChildren(): void {
    super.createChildren();
    for (const part of [this.grounds, this.text, this.over]) this.addChild(part);
    this.grounds.touchEnabled = false;
    this.text.on('link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
  }

  protected override dataChanged(): void {
    const message = this.data;
    this.over.disposeChildren();
    this.grounds.disposeChildren();
    if (!message) return;
    const { costHorn = false, worldBossRank = 0 } = message.otherMsgBean ?? {};
    const hasHorn = message.type === Channel.cross && costHorn;
    const ranked = worldBossRank >= 1 && worldBossRank <= LAST_RANK;
    const textColor = message.textColor && message.textColor > 0 ? message.textColor : IVORY;
    const runs = ChatMessageParser.parser({ ...message, textColor }, { icon: hasHorn || ranked });
    // The channel is named behind the room for the icon.
    if (!NAMED.includes(message.type)) runs.splice(hasHorn || ranked ? 1 : 0, 0, ...Html.toEle(`${channelTag(message.type)} `));
    const hasItem = !!message.itemInfoBeans?.length;
    const hasEmoji = runs.some(run => run.dataEmoji);
    const pitch = hasItem ? ItemWH : hasEmoji || hasHorn || ranked ? EmojiWH : PLAIN;
    this.text.width = message.type === BARE ? BARE_WIDTH : this.TW;
    this.text.style({ pitch });
    this.text.runs = runs;
    this.setSize(this.text.width, this.text.lines.length * pitch);
    if (message.type !== BARE) this.showGrounds(message, pitch);
    this.placePictures(message, pitch);
    if (hasHorn) this.over.addChild(new Image(HORN.source, EmojiWH, EmojiWH)).setPosition(HORN.x, HORN.y);
    if (ranked) this.showRank(worldBossRank, hasHorn ? 17 : 6, hasItem ? 16 : 0);
  }

  /** Each line of text lies on a little of its channel's colour. */
  private showGrounds({ type, color = 0 }: ChatMessage, pitch: number): void {
    const ground = color > 0 ? color : ChatMessageParser.groundColor(type === Channel.cross ? Channel.world : type);
    for (const [at, line] of this.text.lines.entries())
      this.grounds.addChild(new Rect(Math.ceil(line.width), pitch - 1, ground, GROUND)).setPosition(0, at * pitch);
  }

  private placePictures(message: ChatMessage, pitch: number): void {
    for (const [at, line] of this.text.lines.entries()) {
      for (const { run, x } of line.pieces) {
        const { item, dataEmoji } = run as ChatRun;
        if (item) this.showItem(message, x);
        else if (dataEmoji) this.showEmoji(message, dataEmoji, x, at * pitch);
      }
    }
  }

  private showItem({ itemInfoBeans }: ChatMessage, x: number): void {
    const shown = itemInfoBeans![0]!;
    const config = cm.item[shown.itemId];
    const cell = this.over.addChild(new BagEquipRender()).setPosition(x, 2);
    cell.data = Object.assign(new EquipGridData(), shown, { config, index: config?.[Item.slot] ?? 0 });
  }

  /** A die rolls when its line is drawn first; later it lies there at once. */
  private showEmoji(message: ChatMessage, emoji: string, x: number, y: number): void {
    if (!Logic.showEmoBool(Number(emoji))) return;
    const { diceNum = 0 } = message;
    const face = diceNum ? `y_c_e_${emoji}-${Math.abs(diceNum)}` : `y_c_e_${emoji}`;
    const show = () => void (this.data === message && this.over.addChild(new Image(face, EmojiWH, EmojiWH)).setPosition(x, y));
    if (diceNum <= 0) return show();
    message.diceNum = -diceNum;
    playOnce(DICE, this.over, x, y, 0.7, show);
  }

  private showRank(rank: number, x: number, y: number): void {
    if (rank <= 3) {
      const light = this.over.addChild(new NameMovieClip()).setPosition(x - 10, y - 11);
      NameMovieClipResManager.Instance.getMcByRes(`shijieboss_${rank}`, light);
      light.scale = 0.35;
      light.play();
      return;
    }
    this.over.addChild(new Image(rank <= 10 ? 'icon_worldboss10' : 'icon_worldboss50', EmojiWH, EmojiWH)).setPosition(x, y);
    const number = this.over.addChild(new Label({ text: String(rank), size: 12, bold: true, stroke: 1.4, color: '#FFF0C4' }));
    number.setPosition(x + (rank < 10 ? 12 : 9), y + 7);
  }
}

/** A line in the chat of desktops. */
export class ChatMsgRender extends ChatMsgBaseRender {
  protected override readonly TW = 372;
}
