import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { DAY } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    password?: SecondPassword;
  }
}

/** The second password of a role: never the word itself. */
export interface SecondPassword {
  salt: string;
  hash: string;
  on: boolean;
  /** When a reset that was asked for takes effect; 0 for none. */
  resetAt: number;
}

const WAIT = 3 * DAY;
const hashOf = (word: string, salt: string): string => scryptSync(word, salt, 32).toString('hex');

function isRight({ character: { password } }: Player, word: string): boolean {
  return !!password && timingSafeEqual(Buffer.from(hashOf(word, password.salt)), Buffer.from(password.hash));
}

function sendPassword(player: Player): void {
  const { character, zone } = player;
  if (character.password?.resetAt && character.password.resetAt <= zone.now) character.password = undefined;
  const { password } = character;
  const resetTime = password?.resetAt ?? 0;
  player.send(359001, { isSet: password ? 1 : 0, state: password?.on ? 1 : 0, isReset: resetTime ? 1 : 0, resetTime });
}

function keep(player: Player, word: string): void {
  const salt = randomBytes(16).toString('hex');
  player.character.password = { salt, hash: hashOf(word, salt), on: true, resetAt: 0 };
}

/** Does something that needs the password. */
function guarded(player: Player, word: string, run: () => void): void {
  if (!isRight(player, word)) return void player.send(359002, 0);
  run();
  sendPassword(player);
}

export const passwordHandlers: Handlers = {
  359003(player, [word]: [string]) {
    if (!player.character.password && word.length >= 6) keep(player, word);
    sendPassword(player);
  },
  359004: (player, [old, word]: [string, string]) => guarded(player, old, () => word.length >= 6 && keep(player, word)),
  359005: (player, [word, on]: [string, boolean]) =>
    guarded(player, word, () => {
      player.character.password!.on = on;
    }),
  359006(player, [on]: [boolean]) {
    const { password } = player.character;
    if (password) password.resetAt = on ? player.zone.now + WAIT : 0;
    sendPassword(player);
  },
  359007: (player, [word]: [string]) => player.send(359002, isRight(player, word) ? 1 : 0),
};

export const passwordMoments: Moments = { logsIn: sendPassword };
