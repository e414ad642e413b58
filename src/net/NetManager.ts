import { Connection2 } from './Connection2';
import { MessageHandler } from './MessageHandler';
import type { Output } from './Output';

/** The game's one connection to its zone. */
export class NetManager {
  static readonly Instance = new NetManager();

  private readonly connection = new Connection2(MessageHandler.Instance);
  private address = '';

  get isOpen(): boolean {
    return this.connection.isOpen;
  }

  /** How many messages have come. */
  get arrived(): number {
    return this.connection.arrived;
  }

  connect(address: string): void {
    this.address = address;
    this.connection.connect(address);
  }

  disconnect(): void {
    this.connection.close();
  }

  /** The line is dead, though the socket is open. */
  lose(): void {
    if (this.isOpen) this.connection.lose();
  }

  /** Opens the connection to the same zone again. */
  reconnect(): void {
    if (this.address) this.connection.connect(this.address);
  }

  /** Closes and opens in one step, as mini-game hosts want it. */
  reconnect2(): void {
    this.reconnect();
  }

  send(id: number, output: Output): void {
    this.connection.send(id, output);
  }
}
