import { afterEach, beforeEach, expect, test } from 'vitest';
import { Item } from '../../config/item';
import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { testGame } from '../../data/testGame';
import '../../game/features';
import { Long } from '../../net/Long';
import { ChatAnnounce } from './ChatAnnounce';
import { type ChatMessage, ChatMessageParser, type ParserOptions } from './ChatMessageParser';

const OWN = Long.fromString('1');
const OTHER = Long.fromString('2');
const PLACE = '\u3000\u3000 ';

beforeEach(() => {
  testGame({
    emoji: { 1: { old: '#001', new: '[笑脸]' } },
    item: { 7: { [Item.name]: '铁剑' } },
    announce: { 1: { content: '{0}得到{1:item}，{0}真行' } },
  });
  Object.assign(gd.player, { uid: OWN, roleName: '我' });
  Object.assign(gd.chat, { talkToId: OTHER, talkToName: '小红' });
});
afterEach(() => void (Vars.$channel = 0));

const from = (sendUid: Long, more = {}) => ({ sendUid, sendName: sendUid === OWN ? '我' : '小明', ...more });
const toOwn = from(OTHER, { receivedUid: OWN, receivedName: '我' });
/** The runs as texts; a link stands in angle brackets behind its words. */
const parsed = (message: object, options?: ParserOptions) =>
  ChatMessageParser.parser({ type: 1, content: '嗨', ...message } as ChatMessage, options).map(({ text, href }) =>
    href ? `${text}<${href}>` : text,
  );

test.each<[string, object, ParserOptions | undefined, string[]]>([
  ['a line to all', { otherMsgBean: from(OTHER) }, undefined, ['小明：<event:user|2|小明>', '嗨']],
  ['an own line', { otherMsgBean: from(OWN) }, undefined, ['我：', '嗨']],
  ['a line without its speaker', { otherMsgBean: from(OTHER) }, { origin: 0 }, ['嗨']],
  [
    'a line from another server',
    { type: 8, otherMsgBean: from(OWN, { sendSid: 12, sbkPos: 21 }) },
    undefined,
    ['[跨服] S.12我（云州城主）：', '嗨'],
  ],
  ['a line of a title without a name', { type: 13, otherMsgBean: from(OWN, { sbkPos: 3 }) }, undefined, ['[跨盟] 我（云州）：', '嗨']],
  ['a private line to the player', { type: 100, otherMsgBean: toOwn }, { origin: 0 }, ['小明<event:user|2|小明>', '对', '你说：', '嗨']],
  [
    'a private line to a partner without a name',
    { type: 100, otherMsgBean: from(OWN, { receivedUid: OTHER }) },
    undefined,
    ['你对', '小红说：<event:user|2|小红>', '嗨'],
  ],
  ['a private line to oneself', { type: 100, otherMsgBean: from(OWN, { receivedUid: OWN }) }, undefined, ['你对', '你说：', '嗨']],
  ['room for an icon', { type: 3 }, { icon: true }, ['\u3000\u3000\u3000', '嗨']],
  ['a type without icons', { type: 11 }, { icon: true }, ['嗨']],
  ['emoji among words, and a code that is none', { content: 'a[笑脸]b[xy]' }, undefined, ['a', PLACE, 'b', '[xy]']],
  ['an item in place of the words', { itemInfoBeans: [{ itemId: 7 }] }, undefined, ['\u3000'.repeat(4)]],
  ['markup of the game', { type: 3, content: '<font color="#ff0000">红</font>' }, undefined, ['红']],
  [
    'markup that a player typed, as he typed it',
    { content: '<a href="event:item|1|7">x</a>', otherMsgBean: from(OWN) },
    undefined,
    ['我：', '<a href="event:item|1|7">x</a>'],
  ],
])('the chat draws %s', (_, message, options, runs) => {
  expect(parsed(message, options)).toEqual(runs);
});

test('a private line keeps whom it was said to when the partner changes', () => {
  const message = { type: 100, otherMsgBean: from(OWN, { receivedUid: OTHER }) };
  const first = parsed(message);
  Object.assign(gd.chat, { talkToId: Long.fromString('3'), talkToName: '小刚' });
  expect([parsed(message), first[1]]).toEqual([first, '小红说：<event:user|2|小红>']);
});

test.each([
  [0, { yearPay: true, isMember: true }, `${PLACE.slice(0, 2)}\u3000 `],
  [0, { isMember: true }, '\u3000\u3000'],
  [6, { isMember: true, level: 0 }, undefined],
  [6, { level: 2 }, PLACE],
])('on platform channel %i members have room for their badge: %j', (channel, bean, gap) => {
  Vars.$channel = channel;
  expect(parsed({ bean, otherMsgBean: from(OWN) })).toEqual([...(gap ? [gap] : []), '我：', '嗨']);
});

test('an announcement fills its gaps, and a name never becomes a link', () => {
  const text = ChatAnnounce.getContent(['1', '<a href="event:item|1|7">我</a>', '7']);
  expect(text).not.toContain('<a href="event:item|1|7">我');
  expect(text.match(/<a href/g)).toHaveLength(1);
  expect(text).toContain('[铁剑]');
});
