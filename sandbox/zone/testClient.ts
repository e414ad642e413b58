import { WebSocket } from 'ws';
import { Input } from '../../src/net/Input';
import { modulesOf } from '../../src/net/models';
import { Output } from '../../src/net/Output';
import type { In } from '../../src/net/records';
import { type Layout, readerOf, writerOf } from '../../src/net/schema';
import type { Zone } from './Zone';

const tableOf = (id: number, way: 'in' | 'out', key: number) =>
  modulesOf(Math.floor(id / 1000))
    .map(model => model[way] as Record<number, Layout | readonly Layout[] | null>)
    .find(table => key in table)![key];

/** The fields of a request, as the client writes them. */
export function requestOf(id: number, fields: readonly unknown[], output = new Output()): Output {
  for (const [index, layout] of (tableOf(id, 'out', id % 1000) as readonly Layout[]).entries()) writerOf(layout)(output, fields[index]);
  return output;
}

/** A busy machine may take so long to answer. */
const PATIENCE = 60_000;

/** Plays the client's side through the client's own tables. */
export class TestClient {
  /** Ids in the order in which they came. */
  readonly heard: number[] = [];
  private messages: { id: number; record: unknown }[] = [];
  private readonly waiting = new Set<() => void>();

  private constructor(private readonly socket: WebSocket) {
    socket.on('message', (data: Buffer) => {
      const input = new Input(data);
      const id = input.readVarInt();
      const layout = tableOf(id, 'in', id) as Layout | null;
      this.heard.push(id);
      this.messages.push({ id, record: layout && readerOf(layout)(input) });
      for (const look of this.waiting) look();
    });
  }

  static async connect(zone: Zone): Promise<TestClient> {
    const socket = new WebSocket(`ws://127.0.0.1:${zone.port}`);
    const client = new TestClient(socket);
    await new Promise((done, fail) => socket.once('open', done).once('error', fail));
    return client;
  }

  /** A role that stands on the map: created when the account has none. */
  static async play(zone: Zone, account: string, career = 1): Promise<TestClient> {
    const shell = await TestClient.connect(zone);
    shell.ask(1001, account);
    const roles = await shell.hear(1002);
    if (roles.uid1.isZero()) shell.ask(1003, account, 1, career);
    else shell.ask(1028, roles.uid1);
    await shell.hear(1029);
    shell.close();
    const client = await TestClient.connect(zone);
    client.ask(1034, account);
    await client.hear(67018);
    client.ask(67012);
    await client.hear(67001);
    return client;
  }

  ask(id: number, ...fields: unknown[]): void {
    const output = new Output();
    output.writeVarInt(id);
    this.socket.send(requestOf(id, fields, output).data.slice());
  }

  /** The next message with this id that fits, also when it has come already; each is handed out once. */
  hear<Id extends number>(id: Id, fits: (record: In<Id>) => boolean = () => true): Promise<In<Id>> {
    return new Promise((done, fail) => {
      const look = () => {
        const index = this.messages.findIndex(message => message.id === id && fits(message.record as In<Id>));
        if (index < 0) return;
        clearTimeout(timer);
        this.waiting.delete(look);
        done(this.messages.splice(index, 1)[0].record as In<Id>);
      };
      const timer = setTimeout(() => fail(new Error(`the zone never sent ${id}; it sent ${this.heard.slice(-20)}`)), PATIENCE);
      this.waiting.add(look);
      look();
    });
  }

  /** Hands out nothing of what has come so far. */
  forget(): void {
    this.messages = [];
  }

  close(): void {
    this.socket.close();
  }
}
