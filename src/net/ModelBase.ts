import { Subject } from '../core/Subject';
import type { Input } from './Input';
import { MessageHandler } from './MessageHandler';
import { NetManager } from './NetManager';
import { Output } from './Output';
import { Press } from './Press';

/** Base of the protocol modules: registers their messages, sends their requests and tells their observers. */
export class ModelBase extends Subject {
  /** The message being read. */
  protected input!: Input;

  protected reg(id: number): void {
    MessageHandler.Instance.registerHandler(id, this);
  }

  /** The empty buffer of one request. */
  protected getO(): Output {
    return new Output();
  }

  send(id: number, output: Output, sent?: () => void): void {
    Press.asks(id);
    NetManager.Instance.send(id, output);
    sent?.();
  }

  dealBufferMessage(_id: number, input: Input): void {
    this.input = input;
  }
}
