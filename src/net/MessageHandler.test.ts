import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Game, goLive, type Live } from '../core/live';
import { Vars } from '../core/settings';
import { Input } from './Input';
import { MessageHandler } from './MessageHandler';
import { RoleModel } from './modules/RoleModel';
import './modules/UserModel';
import { NetManager } from './NetManager';
import { Output } from './Output';
import { type Request, readRequest } from './zone';

const handler = MessageHandler.Instance;
const sent: Request[] = [];
const states: number[] = [];
const serv = { reconnecting: false, loginName: 'tom', startHeartBeats: vi.fn() };

beforeEach(() => {
  goLive({ game: { changeState: (state: number) => void states.push(state) } as Game, gd: { serv } as unknown as Live['gd'] });
  vi.spyOn(NetManager.Instance, 'send').mockImplementation((id, output) => {
    const frame = new Output();
    frame.writeVarInt(id);
    frame.writeBytes(output.data);
    sent.push(readRequest(frame.data));
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  serv.startHeartBeats.mockClear();
  sent.length = states.length = 0;
});

it('moves the game on with the first connection, and logs in again on a resumed one', () => {
  handler.connected();
  handler.connected(false);
  expect([states, sent, serv.startHeartBeats.mock.calls.length]).toEqual([[4], [], 2]);

  const before = { ...Vars };
  const own = {
    serverid: 7,
    platform: 3,
    client: 2,
    userIp: '10.0.0.1',
    middleVersion: 12,
    $channel: '155',
    qudao: 'q',
    is_adult: 1,
    token: 't',
  };
  Object.assign(Vars, own);
  serv.reconnecting = true;
  handler.connected();
  serv.reconnecting = false;
  Object.assign(Vars, before);
  expect(sent).toMatchObject([{ id: 1034, fields: ['tom', 7, 3, 2, '', '10.0.0.1', 12, '155', 'q', 1, 't'] }]);
  expect(states).toEqual([4]);
});

it('leaves a setting as it is where a flag was not given', () => {
  RoleModel.ins().send23(1171, true, undefined, -1, -1);
  RoleModel.ins().send23(1171, false, null, 5, 0);
  expect(sent.map(request => request.fields)).toEqual([
    [1171, 1, -1, -1, -1],
    [1171, 0, -1, 5, 0],
  ]);
});

it('skips what no module reads, and hands an id to the module that registered last', () => {
  const UNKNOWN = 399_001;
  const input = new Input(Uint8Array.of(1, 2, 3));
  handler.received(UNKNOWN, input);
  expect(input.position).toBe(3);

  const read: string[] = [];
  for (const name of ['first', 'last']) handler.registerHandler(UNKNOWN, { dealBufferMessage: () => void read.push(name) });
  handler.received(UNKNOWN, new Input(new Uint8Array()));
  expect(read).toEqual(['last']);
});

it('says when a request is on its way', () => {
  const onTheWay: number[] = [];
  RoleModel.ins().send82(() => onTheWay.push(sent.length));
  RoleModel.ins().send84(5, () => onTheWay.push(sent.length));
  expect(onTheWay).toEqual([1, 2]);
});
