/*
 * Lets players talk, show items, open letters and found a guild, mostly with two pages in the same
 * zone. One page acts, and the other is watched until its own stores hold the result. `say` writes
 * a line as a player does, `hears` waits for it in a channel, and `tapLastLine` finds the newest
 * line in the nested chat list. Chat lines are compared whole, so the texts must match to the
 * letter.
 */
import type { Page } from 'playwright-core';
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { see, tap, tapPoint } from '../stage';

/**
 * An expression that is evaluated in the page, not here; it is put into longer ones.
 */
const CHAT = 'uim.getUI(302)';

async function say(page: Page, text: string): Promise<void> {
  // The tap has to come first, since the keyboard writes to whatever has the focus.
  await tap(page, 'txt_input');
  await page.keyboard.type(text);
  await page.keyboard.press('Enter');
}

/** Waits until a page has a line in a channel. */
const hears = (page: Page, channel: number, text: string) =>
  page.waitForFunction(`gd.chat.chatMsgDic[${channel}]?.some(({ content }) => content === ${JSON.stringify(text)})`);

/** Taps a point of the line that came last, from its corner. */
const tapLastLine = (page: Page, x: number, y: number): Promise<void> =>
  tapPoint(
    page,
    `(function linesIn({ children = [] }) {
      return children.flatMap(child => (child.message ? [child] : linesIn(child)));
    })(${CHAT}.lines).at(-1).localToGlobal(${x}, ${y})`,
  );

browserTest(
  'two players talk to all and in private, and look at what one shows',
  async ({ page, zone, shot, another }) => {
    await arrive(page);
    const other = await another();
    await arrive(other);
    // Both windows must be open and have slid in (`x` no longer negative) before lines in them are
    // tapped.
    for (const one of [page, other]) {
      await tap(one, 'grp_lines');
      await see(one, 'btn_send');
      await one.waitForFunction(`${CHAT}.x >= 0`);
    }
    await say(page, '有人一起打首领吗');
    await hears(other, 1, '有人一起打首领吗');

    // The portrait leads to a private talk.
    await tapLastLine(other, 20, 20);
    // The uids are compared with `equals`, as two objects for the same player need not be the same
    // object.
    await other.waitForFunction(`gd.chat.talkToId?.equals(gd.chat.chatMsgDic[1].at(-1).otherMsgBean.sendUid)`);
    await say(other, '我来');
    // Private lines are kept under 100, those to all under 1.
    await hears(page, 100, '我来');

    // What one shows, the other can look at.
    zone.give('玄铁阔刀');
    // The third entry of an item's row in `cm.item` is its name.
    await page.waitForFunction(`Object.values(gd.bag.bagDic).some(({ itemId }) => cm.item[itemId][2] === '玄铁阔刀')`);
    await tap(page, 'btn_bag');
    await shot('talk-items');
    await tapPoint(page, `uim.getUI(669)?.list_bag.cells.find(({ data }) => data.config[2] === '玄铁阔刀')?.localToGlobal(30, 30)`);
    await hears(other, 1, '玄铁阔刀');
    // The other player is still in the private talk. Back among the lines to all, the last one is
    // the item that was just shown.
    await tap(other, 'radio_world');
    await other.waitForFunction(`${CHAT}.curShowType === 1`);
    await shot('talk-shown');
    // 98 across and 57 down lies away from the portrait at (20, 20), so the tap opens the item and
    // not a private talk.
    await tapLastLine(other, 54 + 14 + 30, 22 + 5 + 30);
    await other.waitForFunction('uim.getLayerByUIType(803).numChildren > 0');
    await other.screenshot({ path: '.cache/shots/talk-tooltip.png' });

    // Who reads further up isn't disturbed.
    for (let line = 1; line <= 12; line++) zone.command(`say 1 山中人 第${line}句`);
    await hears(page, 1, '第12句');
    await page.evaluate(`${CHAT}.lines.scrollV = 40`);
    zone.command('say 1 山中人 又一句');
    await hears(page, 1, '又一句');
    const { text } = await see(page, 'btn_newTips');
    const reading = await page.evaluate(`${CHAT}.lines.scrollV`);
    await shot('talk-reading');
    // Neither may the list have moved from 40, nor may the button count the twelve earlier lines:
    // it has to say "1 new message".
    if (reading !== 40 || text !== '1 条新消息') throw new Error(`the lines moved to ${reading}; the button says "${text}"`);
  },
  150,
);

browserTest(
  'a letter brings gifts, and two players meet in a guild',
  async ({ page, zone, shot, another }) => {
    await arrive(page);
    const coins = Number(await page.evaluate('gd.bag.getCount(1)'));
    await tap(page, 'email');
    await tap(page, 'btn_claim');
    // Compared with the count before, because the role may own coins already; the letter must add
    // exactly 2000.
    await page.waitForFunction(`gd.bag.getCount(1) === ${coins + 2000}`);
    await shot('social-letter');
    await grow(page, zone, 40);
    zone.give(2, 9000);
    await page.evaluate('uim.hide(526); uim.show(506)');
    await tap(page, 'btn_create');
    await tap(page, 'textinput');
    await page.keyboard.type('云海阁');
    await page.keyboard.press('Enter');
    await shot('social-found');
    // The same name again: the first button opened the form, this one founds the guild under the
    // typed name.
    await tap(page, 'btn_create');
    await page.waitForFunction('gd.union.haveUnion');
    await see(page, 'btn_donate');

    const other = await another();
    await arrive(other);
    await grow(other, zone, 40);
    await other.evaluate('uim.show(506)');
    await tap(other, 'btn_apply');
    // Nothing is tapped on the first page to let the other in; the application alone has to lead
    // to two members.
    await other.waitForFunction('gd.union.haveUnion');
    await page.waitForFunction('gd.union.unionMemberList.length === 2');
    await shot('social-guild');
    await other.screenshot({ path: '.cache/shots/social-joined.png' });
  },
  150,
);

browserTest(
  'a line that went down with the connection stands in its field again, also after the way back',
  async ({ page, zone, allow }) => {
    allow(/WebSocket|net::ERR/);
    await arrive(page);
    // Slows the zone down, so that the connection is gone before the line can come back as a chat
    // message.
    zone.delay = 200;
    await tap(page, 'grp_lines');
    await say(page, '有人吗');
    zone.drop();
    // Both halves matter: the text is back in the field, and it doesn't stand among the lines as
    // if it had been said.
    const stands = `${CHAT}?.txt_input.text === '有人吗' && !gd.chat.chatMsgDic[1]?.some(({ content }) => content === '有人吗')`;
    await page.waitForFunction(stands);
    await tap(page, 'btn_cancel');
    await page.waitForFunction('!gd.serv.reconnecting && !game.connection.reconnectActivate');
    await page.waitForTimeout(1000);
    // The chat window may not have outlived the reconnection, and is opened only if it is missing.
    if (!(await page.evaluate(`!!${CHAT}`))) await tap(page, 'grp_lines');
    await page.waitForFunction(stands);
  },
);
