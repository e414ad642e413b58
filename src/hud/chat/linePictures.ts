import { cm } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import type { TextRun } from '../../engine/text';
import { BlueVipComponent, membershipOf } from '../../scene/info/BlueVipComponent';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { ChatMessage, ChatRun } from '../../util/chat/ChatMessageParser';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { NameMovieClip, NameMovieClipResManager, playOnce } from '../../util/NameMovieClip';
import { Channel, channelTag } from './channels';

const HORN = 'icon_liaotiankf';
const LAST_RANK = 50;
const DICE = 'chat_diceEff';
/** Icons and emoji are made for this side. */
const SIDE = 34;
/** Lines of these types say themselves where they come from, or come from the client itself. */
const NAMED: readonly number[] = [9, Channel.cross, Channel.crossAlliance, Channel.league];

/** The name of a line's channel, where the line doesn't tell it. */
export const tagOf = ({ type }: ChatMessage): TextRun[] => (NAMED.includes(type) ? [] : Html.toEle(`${channelTag(type)} `));

/** The icons before a line: of a horn that it was said with, and of the speaker's rank among the world bosses. */
export function iconsOf({ type, otherMsgBean }: ChatMessage): { horn: Image | null; rank: Group | null } {
  const { costHorn = false, worldBossRank = 0 } = otherMsgBean ?? {};
  return {
    horn: type === Channel.cross && costHorn ? new Image(HORN, SIDE, SIDE) : null,
    rank: worldBossRank >= 1 && worldBossRank <= LAST_RANK ? rankIcon(worldBossRank) : null,
  };
}

function rankIcon(rank: number): Group {
  const icon = new Group().setSize(SIDE, SIDE);
  if (rank <= 3) {
    const light = icon.addChild(new NameMovieClip()).setPosition(-10, -11);
    NameMovieClipResManager.Instance.getMcByRes(`shijieboss_${rank}`, light);
    light.scale = 0.35;
    light.play();
    return icon;
  }
  icon.addChild(new Image(rank <= 10 ? 'icon_worldboss10' : 'icon_worldboss50', SIDE, SIDE));
  const number = icon.addChild(new Label({ text: String(rank), size: 12, exact: true, bold: true, stroke: 1.4, color: '#FFF0C4' }));
  number.setPosition(rank < 10 ? 12 : 9, 7);
  return icon;
}

/** The cell of the piece that a player shows: the very one, with all that was done to it. */
export function shownPiece({ itemInfoBeans }: ChatMessage): BagEquipRender {
  const shown = itemInfoBeans![0]!;
  const cell = new BagEquipRender();
  cell.data = Object.assign(new EquipGridData(), shown, { config: cm.item[shown.itemId] });
  return cell;
}

/** Puts the pictures of a line where its text keeps room for them. */
export function placePictures(over: Group, text: Label, message: ChatMessage, side = SIDE): void {
  let y = 0;
  for (const line of text.lines) {
    for (const { run, x } of line.pieces) {
      const { item, member, dataEmoji } = run as ChatRun;
      if (item) over.addChild(shownPiece(message)).setPosition(x, 2);
      else if (dataEmoji) placeEmoji(over, message, dataEmoji, x, y, side);
      else if (member) {
        const badge = over.addChild(new BlueVipComponent()).setPosition(x + 2, y + (line.height - 24) / 2);
        badge.show(membershipOf(message));
      }
    }
    y += line.height;
  }
}

/** A die rolls when its line is drawn first; later it lies there at once. */
function placeEmoji(over: Group, message: ChatMessage, emoji: string, x: number, y: number, side: number): void {
  if (!Logic.showEmoBool(Number(emoji))) return;
  const { diceNum = 0 } = message;
  const face = diceNum ? `y_c_e_${emoji}-${Math.abs(diceNum)}` : `y_c_e_${emoji}`;
  const show = () => void over.addChild(new Image(face, side, side)).setPosition(x, y);
  if (diceNum <= 0) return show();
  message.diceNum = -diceNum;
  playOnce(DICE, over, x, y, (0.7 * side) / SIDE, show);
}
