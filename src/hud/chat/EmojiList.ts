import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { ChatMessageParser } from '../../util/chat/ChatMessageParser';
import { Logic } from '../../util/Logic';

export interface Emoji {
  /** Three digits. */
  emojiName: string;
}

const EmojiSkin = skin('ChatEmojiItemRenderSkin', {
  w: 42,
  h: 42,
  parts: {
    area: { kind: 'rect', w: 42, h: 42, opacity: 0 },
    img_emoji: { w: 34, h: 34, at: [4, 4], touch: false },
  },
});

/** One emoji to choose. */
export class ChatEmojiItemRender extends withSkin(ItemRenderer<Emoji>, EmojiSkin) {
  protected override dataChanged(): void {
    this.img_emoji.source = `y_c_e_${this.data!.emojiName}`;
  }
}

/** Every emoji that this build offers. */
export const allEmoji = (): Emoji[] =>
  Array.from({ length: ChatMessageParser.EmojiCount - 1 }, (_, at) => at + 1)
    .filter(number => Logic.showEmoBool(number) && cm.emoji[`#${String(number).padStart(3, '0')}`])
    .map(number => ({ emojiName: String(number).padStart(3, '0') }));

/** The code that stands for an emoji in a text. */
export const codeOf = ({ emojiName }: Emoji): string => cm.emoji[`#${emojiName}`]?.new ?? '';
