import { Item } from '../../config/item';
import { cm, emIns, gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import type { Long } from '../../net/Long';
import type { Player } from '../../scene/Player';
import { knownPerson } from '../../ui/people/knownPerson';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { type ChatMessage, ChatMessageParser } from '../../util/chat/ChatMessageParser';
import { Html } from '../../util/Html';
import { iconsOf, placePictures, shownPiece, tagOf } from './linePictures';

export const ROW_WIDTH = 488;
const FACE = 42;
/** The words begin beside the portrait. */
const SIDE = 54;
const BUBBLE = 330;
const PITCH = 22;
const ROOM = 14;
const EMOJI = 30;
const ICON = 22;
const IVORY = 0xf4ead3;

const follow = ({ href, touch }: { href: string; touch: Touch }): void => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY });

/** Career and sex of who speaks: known of everybody in view, of friends and of the guild, else always the same for a name. */
function faceOf(id: Long, name: string): string {
  const seen = (emIns?.getEntity(id.toString()) as Player | undefined)?.playerObject ?? knownPerson(id);
  if (seen) return `${seen.career}:${seen.sex}`;
  const sum = [...name].reduce((all, sign) => all + sign.codePointAt(0)!, 0);
  return `${1 + (sum % 3)}:${1 + (sum % 2)}`;
}

/** Words that wrap, with the pictures in their places. */
function wordsOf(message: ChatMessage, width: number): Group {
  const group = new Group();
  const color = message.textColor && message.textColor > 0 ? message.textColor : IVORY;
  const runs = ChatMessageParser.words(message, { color });
  const pitch = runs.some(run => run.dataEmoji) ? EMOJI + 2 : PITCH;
  const label = group.addChild(new Label({ size: 14, pitch, wrap: true, color: '#E1DAC0' }));
  label.width = width;
  label.runs = runs;
  label.on('link', follow);
  placePictures(group, label, message, EMOJI);
  group.touchChildren = label.touchEnabled;
  return group.setSize(label.textWidth, label.textHeight);
}

/** The first item that a player shows, with its name. */
function itemOf(message: ChatMessage): Group {
  const row = cm.item[message.itemInfoBeans![0]!.itemId];
  const group = new Group();
  group.addChild(shownPiece(message));
  const name = group.addChild(new Label({ size: 15, valign: 'middle' })).setPosition(70, 0);
  name.height = 60;
  name.html = Html.str(`[${row?.[Item.name] ?? ''}]`, Html.getItemColor(row?.[Item.quality] ?? 0));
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

    const head = this.headOf(message);
    head.setPosition(own ? ROW_WIDTH - SIDE - head.width : SIDE, 0);

    const words = message.itemInfoBeans?.length ? itemOf(message) : wordsOf(message, BUBBLE);
    const [w, h] = [words.width + 2 * ROOM, words.height + 10];
    const x = own ? ROW_WIDTH - SIDE - w : SIDE;
    this.addChild(new Image(own ? 'ui:plate.lit' : 'ui:plate', w, h)).setPosition(x, PITCH);
    this.addChild(words).setPosition(x + ROOM, PITCH + 5);
    this.height = Math.max(FACE, PITCH + h);
    if (own) return;
    face.touchEnabled = face.handCursor = true;
    face.on('tap', () => ChatAnnounce.onLink(`user|${sendUid}|${sendName}`));
  }

  /** Who speaks to whom, behind the icons of the line. */
  private headOf(message: ChatMessage): Group {
    const head = this.addChild(new Group());
    const { horn, rank } = iconsOf(message);
    let x = 0;
    for (const icon of [horn, rank]) {
      if (!icon) continue;
      icon.scale = ICON / icon.width;
      head.addChild(icon).setPosition(x, -3);
      x += ICON + 2;
    }
    const name = head.addChild(new Label({ size: 13 })).setPosition(x, 0);
    const speaker = ChatMessageParser.speaker(message, { color: IVORY });
    name.runs = [...tagOf(message), ...speaker].map(run => ({ ...run, size: 13, text: run.text.replace(/：$/, '') }));
    name.on('link', follow);
    placePictures(head, name, message);
    return head.setSize(x + name.textWidth, PITCH);
  }

  private tell(message: ChatMessage): void {
    const words = wordsOf(message, ROW_WIDTH - 56);
    this.height = words.height + 16;
    this.addChild(new Image('ui:plate.lit', ROW_WIDTH, this.height));
    this.addChild(new Image('ui:icon:hunting-horn:FFF0C4:D08F32', 24, 24)).setPosition(10, this.height / 2 - 12);
    this.addChild(words).setPosition(42, 8);
  }
}
