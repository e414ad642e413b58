import { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { emptyLine } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { Scroller } from '../../engine/Scroller';
import type { ChatMessage } from '../../util/chat/ChatMessageParser';
import { H5ChatMsgRender, ROW_WIDTH } from './H5ChatMsgRender';

/** Between lines that are further apart stands the time. */
const PAUSE = 5 * 60_000;
/** So near the end the reader follows the talk. */
const NEAR_END = 30;

function timeRow(time: number): Label {
  const date = new Date(time);
  const text = `${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
  return new Label({ text, size: 11, color: '#9AA7A3', align: 'center' }).setSize(ROW_WIDTH, 22);
}

/** The lines of a channel, the newest at the lower end. Lines that stay are not drawn again. */
export class ChatLines extends Scroller {
  private readonly rows = new Map<ChatMessage, Group>();
  private readonly column = new Group();
  /** Said while there is no line. */
  empty = '';
  private nobody: Label | null = null;

  constructor(private readonly withTimes = true) {
    super();
    this.column.layout = vertical({ gap: 12, padding: 6 });
    this.viewport = this.column;
  }

  /** The reader has scrolled back: new lines must not move what is being read. */
  get isLookingMsg(): boolean {
    return this.maxV - this.scrollV > NEAR_END;
  }

  /** Shows these lines. The first and new ones bring the end into view, unless `stay` is set. */
  show(messages: readonly ChatMessage[], stay = false): void {
    for (const [message, row] of this.rows)
      if (!messages.includes(message)) {
        row.dispose();
        this.rows.delete(message);
      }
    for (const [at, message] of messages.entries())
      if (!this.rows.has(message)) this.rows.set(message, this.column.addChild(this.rowOf(message, messages[at - 1])));
    this.nobody?.dispose();
    this.nobody = messages.length > 0 || !this.empty ? null : this.column.addChild(emptyLine(this.empty, ROW_WIDTH));
    if (!stay) this.toEnd();
  }

  private rowOf(message: ChatMessage, before: ChatMessage | undefined): Group {
    const row = new Group();
    row.layout = vertical({ gap: 8 });
    const time = message.time ?? 0;
    if (this.withTimes && time - (before?.time ?? 0) > PAUSE) row.addChild(timeRow(time));
    row.addChild(new H5ChatMsgRender(message));
    return row;
  }

  toEnd(): void {
    this.stopAnimation();
    this.scrollV = this.maxV;
  }
}
