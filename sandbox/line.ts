import { EventEmitter } from 'node:events';
import { clock } from '../src/engine/clock';
import { Input } from '../src/net/Input';
import type { Zone } from './zone/Zone';

const [CONNECTING, OPEN, CLOSED] = [0, 1, 3];
/** Milliseconds until the zone's answer is there, as on a phone's real line. */
const WAY = 200;

/** A connection between the game and a zone in one process: to the client a browser's socket, to the zone its own. */
class Socket {
  binaryType = '';
  readyState = CONNECTING;
  onopen?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;
  onclose?: () => void;
  /** The line is lost, and neither end knows it yet. */
  isDead = false;
  /** The end at the zone. */
  readonly far = Object.assign(new EventEmitter(), {
    readyState: OPEN,
    OPEN,
    send: (frame: Uint8Array) => void clock.after(WAY, () => this.line.carry(this, frame, false)),
    close: () => void clock.after(WAY, () => this.end()), // what was said before still arrives
    terminate: () => this.end(),
  });

  constructor(private readonly line: Line) {
    clock.after(0, () => this.open());
  }

  private open(): void {
    if (this.readyState !== CONNECTING) return;
    if (this.line.isDown) return this.end();
    this.readyState = OPEN;
    this.line.join(this);
    this.onopen?.();
  }

  send(frame: Uint8Array): void {
    this.line.carry(this, frame, true);
  }
  close(): void {
    if (this.readyState === CLOSED) return;
    this.readyState = this.far.readyState = CLOSED;
    this.far.emit('close');
  }
  /** The line is lost, or the zone has hung up: the client hears of it a moment later. */
  end(): void {
    if (this.readyState === CLOSED) return;
    this.close();
    clock.after(0, () => this.onclose?.());
  }
}

/** Whether a line is lost with a message: before or after it has arrived. */
type Breaks = (id: number, toZone: boolean) => 'before' | 'after' | false | undefined;

/** The line between the game and a zone in the same process. A test cuts it wherever it wants. */
export class Line {
  /** The messages in the order in which they have arrived. */
  readonly sent: number[] = [];
  readonly heard: number[] = [];
  /** Nobody gets a connection. */
  isDown = false;
  /** Asked with every message, until the line breaks. */
  breaks?: Breaks;
  private socket?: Socket;

  constructor(private readonly zone: Zone) {
    const line = this;
    const BrowserSocket = class extends Socket {
      constructor() {
        super(line);
      }
    };
    Object.assign(globalThis, { WebSocket: BrowserSocket });
  }

  join(socket: Socket): void {
    this.socket = socket;
    this.zone.accept(socket.far as never);
  }

  carry(socket: Socket, frame: Uint8Array, toZone: boolean): void {
    if (socket.readyState !== OPEN || socket.isDead) return;
    const id = new Input(frame).readVarInt();
    const breaks = this.breaks?.(id, toZone);
    if (breaks) {
      this.breaks = undefined;
      socket.isDead = true; // whatever is answered is lost
    }
    if (breaks !== 'before') {
      (toZone ? this.sent : this.heard).push(id);
      if (toZone) socket.far.emit('message', Buffer.from(frame));
      else socket.onmessage?.({ data: frame.slice().buffer as ArrayBuffer });
    }
    if (breaks) socket.end();
  }

  cut(): void {
    this.socket?.end();
  }
}
