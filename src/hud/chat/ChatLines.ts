import { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { emptyLine } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { Scroller } from '../../engine/Scroller';
import type { ChatMessage } from '../../util/chat/ChatMessageParser';
import { DateUtil } from '../../util/DateUtil';
import { H5ChatMsgRender, ROW_WIDTH } from './H5ChatMsgRender';

/** Between lines that are further apart stands the time. */
const PAUSE = 5 * 60_000;
/** So near the end the reader follows the talk. */
const NEAR_END = 30;

function timeRow(time: number): Label {
  const date = DateUtil.ofZone(time);
  const text = `${date.getUTCHours()}:${String(date.getUTCMinutes()).padStart(2, '0')}`;
  return new Label({ text, size: 11, color: '#9AA7A3', align: 'center' }).setSize(ROW_WIDTH, 22);
}

/** Each new line asks for the sizes of all others: a group that doesn't change has a known one. */
function fix(group: Group): void {
  const { width, height } = group.fullSize;
  group.setSize(width, height);
}

/** A line, below the time where one stands. */
class Row extends Group {
  /** Its place among the lines that are shown. */
  at = 0;
  private time: Label | undefined;

  constructor(line: Group) {
    super();
    this.layout = vertical({ gap: 8 });
    this.addChild(line);
    fix(this);
  }
  /** In another channel another line may stand before it. */
  tell(time: number): void {
    if (!!time === !!this.time) return;
    this.time?.dispose();
    this.time = time ? this.addChildAt(timeRow(time), 0) : undefined;
    fix(this);
  }
}

/** The lines of a channel, the newest at the lower end. Lines that stay are not drawn again. */
export class ChatLines extends Scroller {
  private readonly rows = new Map<ChatMessage, Row>();
  private readonly column = new Group();
  /** Said while there is no line. */
  empty = '';
  private nobody: Label | null = null;

  constructor(
    private readonly withTimes = true,
    private readonly Line: new (message: ChatMessage) => Group = H5ChatMsgRender,
    layout = vertical({ gap: 12, padding: 6 }),
  ) {
    super();
    this.column.layout = layout;
    this.viewport = this.column;
  }

  /** The reader has scrolled back: new lines must not move what is being read. */
  get isLookingMsg(): boolean {
    return this.maxV - this.scrollV > NEAR_END;
  }

  /** Shows these lines in their order, down to the newest. */
  show(messages: readonly ChatMessage[]): void {
    this.nobody?.dispose();
    const stay = new Set(messages);
    for (const [message, row] of this.rows)
      if (!stay.has(message)) {
        row.dispose();
        this.rows.delete(message);
      }
    for (const [at, message] of messages.entries()) {
      const row = this.rows.get(message) ?? this.column.addChild(new Row(new this.Line(message)));
      this.rows.set(message, row);
      const time = message.time ?? 0;
      row.tell(this.withTimes && time - (messages[at - 1]?.time ?? 0) > PAUSE ? time : 0);
      row.at = at;
    }
    this.column.sortChildren((one, other) => (one as Row).at - (other as Row).at);
    this.nobody = messages.length > 0 || !this.empty ? null : this.column.addChild(emptyLine(this.empty, ROW_WIDTH));
    fix(this.column);
    this.toEnd();
  }

  toEnd(): void {
    this.stopAnimation();
    this.scrollV = this.maxV;
  }
}
