import { gain } from './bag';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Gift codes that the role has used. */
    codes?: string[];
  }
}

/** Gift codes of the sample zone, and what each brings. */
const CODES: Readonly<Record<string, readonly (readonly [name: string, count: number])[]>> = {
  LAMP: [
    ['金创药', 20],
    ['灵羽', 5],
  ],
  SHADOW: [['经验丹', 2]],
};

export const codeHandlers: Handlers = {
  27010(player: Player, [typed]: [string]) {
    const code = typed.trim().toUpperCase();
    const used = (player.character.codes ??= []);
    const gifts = CODES[code];
    if (!gifts) return player.send(7002, '激活码不正确');
    if (used.includes(code)) return player.send(7002, '激活码已经使用过');
    used.push(code);
    for (const [name, count] of gifts) gain(player, player.zone.content.id('item', name), count);
    player.send(7001, '兑换成功，奖励已放入背包');
  },
};
