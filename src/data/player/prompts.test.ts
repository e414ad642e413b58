import { createHash } from 'node:crypto';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { RoleModel } from '../../net/modules/RoleModel';
import { heard, requests, testGame } from '../testGame';

const was = { $channel: Vars.$channel, username: Vars.username };

beforeEach(() => clock.freeze(0, 1_700_000_000_999));
afterEach(() => {
  Object.assign(Vars, was);
  clock.release();
  vi.restoreAllMocks();
});

it('signs the question to the customer group, with the account name as it is but encoded in the address', async () => {
  Object.assign(Vars, { $channel: 5, username: 'a&b' });
  testGame({ global: { 370301: { value: '4&x&y&1&http://no|5&app&key&1&http://ask' } } });
  const sent = requests(RoleModel.ins(), 'send23');
  const asked = vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({ error_code: 0, data: { add: 1 } }));
  await gd.player.checkBAddQYWX();
  const sign = createHash('md5').update('appid=app&time=1700000000&user_id=a&bkey').digest('hex');
  expect(asked.mock.calls[0]![0]).toBe(`http://ask?appid=app&sign=${sign}&time=1700000000&user_id=a%26b`);
  expect(sent).toEqual([['send23', 3013, true, undefined, -1, -1]]);

  asked.mockResolvedValue(new Response('an error page'));
  await gd.player.checkBAddQYWX();
  expect(sent).toHaveLength(1);
});

it('files the records that the server keeps', () => {
  testGame({ activebuttons: {} });
  gd.serv.servertime = 5_000_000;
  const told = heard(gd.player);
  gd.player.setRecordMsg([
    { key: 1, value: 7 },
    { key: 2, value: 4000 },
    { key: 3, value: 9 },
  ]);
  expect([gd.lilian.vipShowDisTime, gd.activity.khsqLefttime, gd.recharge.firstShowTime, told]).toEqual([7, -1000, 9, [['recordMarks']]]);
});
