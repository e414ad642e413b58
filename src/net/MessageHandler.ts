import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { game, gd } from '../core/live';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { BrokenMessage, type Input } from './Input';
import { Press } from './Press';

/** What the zone has written wrongly, or what failed here. */
const faultOf = (id: number, error: unknown): unknown[] =>
  error instanceof BrokenMessage ? [`message ${id} can't be read: ${error.message}`] : [`what message ${id} tells can't be shown:`, error];

/** A protocol module, as the dispatcher knows it. */
export interface ICMDHandler {
  dealBufferMessage(id: number, input: Input): void;
}

declare module '../core/settings' {
  interface StartSettings {
    /** Logs every message with the time it took, and what the player has asked for in vain. */
    mylog?: boolean | number;
  }
}

const CONNECTED = 4;
/** Sends the login once more on a new connection; the account module sets it. */
export const login = { again: (): void => {} };

/** Brings each arriving message to the module that reads it, and tells the game what becomes of the connection. */
export class MessageHandler {
  static readonly Instance = new MessageHandler();

  private readonly _cmdHandlers = new Map<number, ICMDHandler>();
  private readonly broken = new Set<number>();

  /** The module that registers an id last receives it. */
  registerHandler(id: number, module: ICMDHandler): void {
    this._cmdHandlers.set(id, module);
  }

  /** Reads one message and tells its observers. A broken one is dropped whole and logged once with its id. */
  received(id: number, input: Input): void {
    Press.hears(id);
    const module = this._cmdHandlers.get(id);
    if (!module) {
      if (!this.broken.has(id)) console.warn(`message ${id} is unknown here`);
      this.broken.add(id);
      input.position = input.length;
      return;
    }
    const begun = js_gameVars.mylog ? clock.wall : 0;
    if (begun) console.log(`收到消息:${id}`);
    try {
      module.dealBufferMessage(id, input);
    } catch (error) {
      if (!this.broken.has(id)) console.error(...faultOf(id, error));
      this.broken.add(id);
    }
    if (begun) gd.debug.messageLog.push(`${id},${clock.wall - begun}`);
  }

  /** A connection stands: a resumed one logs in again, a first one moves the game on. */
  connected(isFirst = true): void {
    if (gd.serv.reconnecting) login.again();
    else if (isFirst) game.changeState(CONNECTED);
    gd.serv.startHeartBeats();
  }

  disConnect(): void {
    GameEventCenter.dispatch(GameEvent.CONNECTION_LOST);
  }

  connectError(): void {
    GameEventCenter.dispatch(GameEvent.CONNECTION_FAILED);
  }
}
