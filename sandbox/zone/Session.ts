import type { WebSocket } from 'ws';
import { type Sent, writeMessage } from '../../src/net/zone';
import type { Player } from './Player';
import { decode } from './wire';
import type { Zone } from './Zone';

/** What the zone does with a request of a role on a map. Ids without a handler are logged by name. */
export type Handlers = Record<number, (player: Player, fields: never) => void>;

/** One connection. The account is known after its first message, the player after the login. */
export class Session {
  account = '';
  player?: Player;
  /** How many messages it has sent. */
  said = 0;

  constructor(
    private readonly zone: Zone,
    private readonly socket: WebSocket,
  ) {
    socket.on('message', data => this.receive(data as Buffer));
    socket.on('close', () => zone.leave(this));
    socket.on('error', () => socket.terminate());
  }

  send<Id extends number>(id: Id, record?: Sent<Id>): void {
    const frame = writeMessage(id, record);
    if (!frame) return;
    this.said++;
    const deliver = () => this.socket.readyState === this.socket.OPEN && this.socket.send(frame);
    if (this.zone.delay) setTimeout(deliver, this.zone.delay);
    else deliver();
  }

  /** Tells the client that somebody else plays its role now, and closes the connection. */
  takeOver(): void {
    this.send(1041);
    this.leave();
  }

  /** Closes the connection once everything has been said. */
  leave(): void {
    this.socket.close();
  }

  /** Cuts the connection without a word, as a lost network does. */
  drop(): void {
    this.socket.terminate();
  }

  private receive(data: Buffer): void {
    try {
      const { id, name, fields } = decode(data);
      this.zone.handle(this, id, name, fields);
    } catch (error) {
      console.error('zone: a request failed:', error);
    }
  }
}
