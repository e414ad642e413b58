import { EventEmitter } from 'node:events';
import { Input } from '../../src/net/Input';
import { modulesOf } from '../../src/net/models';
import { Output } from '../../src/net/Output';
import type { In } from '../../src/net/records';
import { type Layout, readerOf, writerOf } from '../../src/net/schema';
import { TICK, type Zone } from './Zone';

const tableOf = (id: number, way: 'in' | 'out', key: number) =>
  modulesOf(Math.floor(id / 1000))
    .map(model => model[way] as Record<number, Layout | readonly Layout[] | null>)
    .find(table => key in table)![key];

/** The fields of a request, as the client writes them. */
export function requestOf(id: number, fields: readonly unknown[], output = new Output()): Output {
  for (const [index, layout] of (tableOf(id, 'out', id % 1000) as readonly Layout[]).entries()) writerOf(layout)(output, fields[index]);
  return output;
}

/** For how many beats of the zone somebody waits for a word. */
const PATIENCE = 600;
const [OPEN, CLOSED] = [1, 3];

/** Plays the client's side through the client's own tables, over a line that takes no time: the zone has answered when `ask` returns. */
export class TestClient {
  /** Ids in the order in which they came. */
  readonly heard: number[] = [];
  private messages: { id: number; record: unknown }[] = [];
  /** The end at the zone. */
  private readonly socket = Object.assign(new EventEmitter(), {
    OPEN,
    readyState: OPEN,
    send: (frame: Uint8Array) => this.take(frame),
    close: () => this.close(),
    terminate: () => this.close(),
  });

  constructor(private readonly zone: Zone) {
    zone.accept(this.socket as never);
  }

  /** A role that stands on the map: created when the account has none. */
  static async play(zone: Zone, account: string, career = 1): Promise<TestClient> {
    const shell = new TestClient(zone);
    shell.ask(1001, account);
    const roles = await shell.hear(1002);
    if (roles.uid1.isZero()) shell.ask(1003, account, 1, career);
    else shell.ask(1028, roles.uid1);
    await shell.hear(1029);
    shell.close();
    const client = new TestClient(zone);
    client.ask(1034, account);
    await client.hear(67018);
    client.ask(67012);
    await client.hear(67001);
    return client;
  }

  ask(id: number, ...fields: unknown[]): void {
    if (this.socket.readyState !== OPEN) return;
    const output = new Output();
    output.writeVarInt(id);
    this.socket.emit('message', Buffer.from(requestOf(id, fields, output).data));
  }

  private take(frame: Uint8Array): void {
    const input = new Input(frame);
    const id = input.readVarInt();
    const layout = tableOf(id, 'in', id) as Layout | null;
    this.heard.push(id);
    this.messages.push({ id, record: layout && readerOf(layout)(input) });
  }

  /** The next message with this id that fits, also when it has come already; each is handed out once. Until it comes, time passes. */
  async hear<Id extends number>(id: Id, fits: (record: In<Id>) => boolean = () => true): Promise<In<Id>> {
    for (let beats = 0; beats < PATIENCE; beats++) {
      const index = this.messages.findIndex(message => message.id === id && fits(message.record as In<Id>));
      if (index >= 0) return this.messages.splice(index, 1)[0]!.record as In<Id>;
      this.zone.clockShift += TICK;
      this.zone.tick();
    }
    throw new Error(`the zone never sent ${id}; it sent ${this.heard.slice(-20)}`);
  }

  /** Hands out nothing of what has come so far. */
  forget(): void {
    this.messages = [];
  }

  close(): void {
    if (this.socket.readyState === CLOSED) return;
    this.socket.readyState = CLOSED;
    this.socket.emit('close');
  }
}
