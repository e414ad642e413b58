import type { Content } from '../Content';

/** Lines of notices and channels of the chat: the banner, and all who speak to all. */
const WHERE = '4#1';

/** What the zone announces to everybody, by its number. */
export const Announced = { bossFell: 6101, rareFind: 6102, guildFounded: 6103 } as const;

const WORDS: Readonly<Record<number, string>> = {
  [Announced.bossFell]: '{0}击败了{1}，众人称快！',
  [Announced.rareFind]: '{0}寻得了{1:item}，好运当头！',
  [Announced.guildFounded]: '{0}创立了行会「{1}」，广邀同道！',
};

export function write(c: Content): void {
  for (const [id, content] of Object.entries(WORDS)) c.row('announce', id, { content, channel: WHERE, sychannel: WHERE });
}
