import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { Html } from '../Html';
import type { ChatMessage } from './ChatMessageParser';

/** What is said in a line, without its colours. */
export function wordsOf({ content, otherMsgBean, itemInfoBeans }: ChatMessage): string {
  if (!otherMsgBean)
    return Html.toEle(content)
      .map(run => run.text)
      .join('');
  const shown = itemInfoBeans?.[0] && cm.item[itemInfoBeans[0].itemId]?.[Item.name];
  return `${otherMsgBean.sendName}: ${shown ? `[${shown}]` : content}`;
}
