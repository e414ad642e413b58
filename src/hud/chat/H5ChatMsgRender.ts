import { Item } from '../../config/item';
import { cm, emIns, gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import type { Long } from '../../net/Long';
import type { Player } from '../../scene/Player';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { knownPerson } from '../../ui/people/knownPerson';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { type ChatMessage, ChatMessageParser, type ChatRun } from '../../util/chat/ChatMessageParser';
import { Html } from '../../util/Html';
import { channelTag } from './channels';

export const ROW_WIDTH = 488;
const FACE = 42;
/** The words begin beside the portrait. */
const SIDE = 54;
const BUBBLE = 330;
const PITCH = 22;
const ROOM = 14;
const IVORY = 0xf4ead3;

/** Career and sex of who speaks: known of everybody in view, of friends and of the guild, else always the same for a name. */
function faceOf(id: Long, name: string): string {
  const seen = (emIns?.getEntity(id.toString()) as Player | undefined)?.playerObject ?? knownPerson(id);
  if (seen) return `${seen.career}:${seen.sex}`;
  const sum = [...name].reduce((all, sign) => all + sign.codePointAt(0)!, 0);
  return `${1 + (sum % 3)}:${1 + (sum % 2)}`;
}

/** Words that wrap, with emoji and links in their places. */
function wordsOf(message: ChatMessage, width: number): Group {
  const group = new Group();
  const label = group.addChild(new Label({ size: 14, pitch: PITCH, wrap: true, color: '#E1DAC0' }));
  label.width = width;
  const ownColor = message.textColor && message.textColor > 0 ? message.textColor : IVORY;
  const runs = ChatMessageParser.parser({ ...message, type: 0, textColor: ownColor }, { origin: 0 });
  label.runs = runs.map(run => ({ ...run, size: run.size && 14 }));
  label.on('link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
  let y = 0;
  for (const line of label.lines) {
    for (const { run, x } of line.pieces) {
      const { dataEmoji } = run as ChatRun;
      if (dataEmoji) group.addChild(new Image(`y_c_e_${dataEmoji}`, PITCH, PITCH)).setPosition(x + 2, y);
    }
    y += line.height;
  }
  group.touchChildren = label.touchEnabled;
  return group.setSize(label.textWidth, label.textHeight);
}

/** The first item that a player shows, with its name. */
function itemOf({ itemInfoBeans }: ChatMessage): Group {
  const { itemId } = itemInfoBeans![0]!;
  const row = cm.item[itemId];
  const group = new Group();
  const cell = group.addChild(new BagEquipRender());
  cell.data = cellRecord(itemId, 1);
  const name = group.addChild(new Label({ size: 15, valign: 'middle' })).setPosition(70, 0);
  name.height = 60;
  name.runs = Html.getHTML(`[${row?.[Item.name] ?? ''}]`, Html.getItemColor(row?.[Item.quality] ?? 0));
  return group.setSize(70 + name.textWidth, 60);
}

/** One line of the chat: what players say in a bubble beside their portrait, the own lines on the right; news in a lit row. */
export class H5ChatMsgRender extends Group {
  constructor(readonly message: ChatMessage) {
    super();
    this.width = ROW_WIDTH;
    if (message.otherMsgBean) this.speak(message);
    else this.tell(message);
  }

  private speak(message: ChatMessage): void {
    const { sendUid, sendName } = message.otherMsgBean!;
    const own = !!gd.player.uid?.equals(sendUid);
    const face = this.addChild(new Image(`ui:face:${faceOf(sendUid, sendName)}`, FACE, FACE));
    face.setPosition(own ? ROW_WIDTH - FACE : 0, 0);

    const name = this.addChild(new Label({ size: 13 }));
    name.runs = Html.toEle(`${channelTag(message.type)} ${Html.str(Html.esc(this.nameOf(message, own)), IVORY)}`);
    name.setPosition(own ? ROW_WIDTH - SIDE - name.textWidth : SIDE, 0);

    const words = message.itemInfoBeans?.length ? itemOf(message) : wordsOf(message, BUBBLE);
    const [w, h] = [words.width + 2 * ROOM, words.height + 10];
    const x = own ? ROW_WIDTH - SIDE - w : SIDE;
    this.addChild(new Image(own ? 'ui:plate.lit' : 'ui:plate', w, h)).setPosition(x, PITCH);
    this.addChild(words).setPosition(x + ROOM, PITCH + 5);
    this.height = Math.max(FACE, PITCH + h);
    if (own) return;
    for (const part of [face, name]) {
      part.touchEnabled = part.handCursor = true;
      part.on('tap', () => ChatAnnounce.onLink(`user|${sendUid}|${sendName}`));
    }
  }

  /** In private both are named. */
  private nameOf({ otherMsgBean }: ChatMessage, own: boolean): string {
    const { sendName, receivedName } = otherMsgBean!;
    return own && receivedName ? `你对${receivedName}说` : sendName;
  }

  private tell(message: ChatMessage): void {
    const words = wordsOf(message, ROW_WIDTH - 56);
    this.height = words.height + 16;
    this.addChild(new Image('ui:plate.lit', ROW_WIDTH, this.height));
    this.addChild(new Image('ui:icon:hunting-horn:FFF0C4:D08F32', 24, 24)).setPosition(10, this.height / 2 - 12);
    this.addChild(words).setPosition(42, 8);
  }
}
