import { clock } from '../engine/clock';
import { AwaitedMessages } from './awaited';
import { Input } from './Input';
import { Output } from './Output';

/** Who hears of a connection. */
export interface IReceiveHandler {
  received(id: number, input: Input): void;
  connected(): void;
  disConnect(): void;
  connectError(): void;
}

/** A server that doesn't answer within this time counts as not there. */
const PATIENCE = 10_000;

/** Browsers throw at an address they can't use, and at an open one on a protected page. */
function socketTo(address: string): WebSocket | null {
  try {
    return new WebSocket(address);
  } catch (error) {
    console.error('no connection is possible:', error);
    return null;
  }
}

/**
 * One WebSocket to a zone: each frame is a message, its id in front. Events belong to their socket:
 * one that was replaced or closed by us says nothing more, and a loss is told once, though browsers tell it twice.
 */
export class Connection2 {
  /** How many messages have come. */
  arrived = 0;
  readonly awaited = new AwaitedMessages();
  private socket: WebSocket | null = null;
  private warned = false;

  constructor(private readonly handler: IReceiveHandler) {}

  get isOpen(): boolean {
    return this.socket?.readyState === 1;
  }
  get isConnecting(): boolean {
    return this.socket?.readyState === 0;
  }

  connect(address: string): void {
    this.close();
    this.warned = false;
    const socket = socketTo(address);
    this.socket = socket;
    if (!socket) return void clock.after(0, () => this.socket || this.handler.connectError());
    socket.binaryType = 'arraybuffer';
    let opened = false;
    const mine = () => this.socket === socket;
    const lost = () => {
      if (!mine()) return;
      this.socket = null;
      this.awaited.end();
      clock.cancel(timer);
      if (opened) this.handler.disConnect();
      else this.handler.connectError();
    };
    const timer = clock.patience(PATIENCE, () => {
      if (opened) return;
      lost();
      socket.close();
    });
    socket.onopen = () => {
      if (!mine()) return;
      opened = true;
      clock.cancel(timer);
      this.handler.connected();
    };
    socket.onmessage = event => {
      if (!mine()) return;
      if (event.data instanceof ArrayBuffer) this.receive(new Uint8Array(event.data));
      else console.error('a text frame was dropped: messages are binary');
    };
    socket.onerror = lost;
    socket.onclose = lost;
  }

  private receive(frame: Uint8Array): void {
    this.arrived++;
    const head = new Input(frame);
    let id: number;
    try {
      id = head.readVarInt();
    } catch {
      return console.error('a frame without a message id was dropped');
    }
    this.awaited.heard(id);
    this.handler.received(id, new Input(frame.subarray(head.position)));
  }

  /** Sends one message. Without a connection it is dropped: nothing is sent later that was meant for now. */
  send(id: number, output: Output): void {
    if (!this.isOpen) {
      if (!this.warned) console.warn(`message ${id} was not sent: there is no connection`);
      this.warned = true;
      return;
    }
    const frame = new Output();
    frame.writeVarInt(id);
    frame.writeBytes(output.data);
    this.awaited.passes(id);
    this.socket!.send(frame.data);
  }

  /** Closes a socket over which nothing comes any more: it would tell the loss only after minutes. */
  lose(): void {
    this.close();
    this.handler.disConnect();
  }

  /** Closes without telling anybody. */
  close(): void {
    const { socket } = this;
    this.socket = null;
    this.awaited.end();
    socket?.close();
  }
}
