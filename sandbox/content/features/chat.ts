import type { Content } from '../Content';

/** Phrases that are sent with one tap: to all, nearby, to the guild and to the group. */
const PHRASES = ['一起去打首领吗？', '求组队，马上到', '谢谢大家！', '我先去交任务', '这里有好东西，快来'];
const OFFERED = '1#2#4#5';
const PAUSE = 350_005;

export function write(c: Content): void {
  for (const [index, txt] of PHRASES.entries()) c.row('quickChat', index + 1, { id: index + 1, txt, type: OFFERED });
  c.row('global', PAUSE, { value: '5' });
}
