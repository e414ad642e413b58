import { beforeEach, describe, expect, it, test } from 'vitest';
import { Capability } from '../core/Capability';
import { gd } from '../core/live';
import { heard, testGame } from '../data/testGame';
import '../game/features';
import { Long } from '../net/Long';
import type { ChatMessage } from '../util/chat/ChatMessageParser';

const OWN = Long.fromString('1');
const OTHER = Long.fromString('2');
const announce = {
  1: { content: '{0}', channel: '1', sychannel: '4#1#21' },
  2: { content: '{0}', sychannel: 99 },
  6151: { content: '{0}', sychannel: '4#1' },
  6309: { content: '{0}', sychannel: '3' },
  10226: { content: 'x' },
};

let game: ReturnType<typeof testGame>;
let corrected: string[];
beforeEach(() => {
  Capability.mobileUI = true;
  corrected = [];
  game = testGame({ announce }, { reminders: { correctAdvance: (name: string) => void corrected.push(name) } as never });
  Object.assign(gd.player, { uid: OWN });
});
const say = (content: string, sendUid?: Long, type = 1) =>
  gd.chat.onRecivedMsg({ type, content, ...(sendUid && { otherMsgBean: { sendUid } }) } as ChatMessage);
const lines = (channel = 0) => (gd.chat.chatMsgDic[channel] ?? []).map(({ type, content }) => [type, content]);

describe('an announcement', () => {
  test.each<[string, string[], [string, unknown][], [number, string][]]>([
    [
      'is shown wherever its row says',
      ['1', '喜'],
      [
        ['showAnnouce', '喜'],
        ['showAnnouce6', { ret: '喜', type: 21 }],
      ],
      [[1, '喜']],
    ],
    ['can name its channel itself', ['2', '喜', '5'], [], [[5, '喜']]],
    [
      'of a find is told once, and never in the chat',
      ['6151', '剑'],
      [
        ['showAnnouce', '剑'],
        ['showItemDropAnnouce', '剑'],
      ],
      [],
    ],
    ['without a row is reported', ['77'], [['err', '公告id 77 不存在']], []],
  ])('%s', (_, params, notices, said) => {
    gd.chat.onRecivedAnnouce(params);
    expect([game.notices, lines()]).toEqual([notices, said]);
  });

  it('follows another column on a desktop', () => {
    Capability.mobileUI = false;
    gd.chat.onRecivedAnnouce(['1', '喜']);
    expect([game.notices, lines()]).toEqual([[], [[1, '喜']]]);
  });

  it('that names the player brings the chat to its end', () => {
    const told = heard(gd.chat);
    for (const uid of ['2', '1']) gd.chat.onRecivedAnnouce(['6309', uid]);
    expect(told.filter(([id]) => id === 'announcement')).toHaveLength(1);
  });

  it('of an activity corrects its notice', () => {
    gd.chat.onRecivedAnnouce(['10226', '95']);
    expect(corrected).toEqual(['95']);
  });
});

it('marks lines of others as unread, by their channel', () => {
  const told = heard(gd.chat);
  say('a', OWN);
  say('b', undefined, 3);
  say('c', OTHER, 100);
  expect([gd.chat.isUnread(1), gd.chat.isUnread(100), told.map(([id]) => id)]).toEqual([
    false,
    true,
    ['message', 'message', 'unreadPrivate', 'message'],
  ]);
});

it('keeps the newest lines', () => {
  for (let i = 0; i < 70; i++) say(String(i));
  expect([lines().length, lines(1).at(-1)]).toEqual([60, [1, '69']]);
});

test.each<[string, () => void, string[]]>([
  ['of one text, also two in a row', () => gd.chat.removeMsg('a'), ['b', 'c']],
  ['of one player, but none of the system', () => gd.chat.removeMsgByUid(Long.fromString('2')), ['a', 'c']],
])('takes back lines %s', (_, remove, left) => {
  say('a', OTHER);
  say('a');
  say('b', OTHER);
  say('c', OWN);
  remove();
  expect(lines().map(([, content]) => content)).toEqual(left);
  expect(lines(1)).toEqual(lines());
});
