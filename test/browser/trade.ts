/*
 * Takes two players through a trade in which one offers potions in two goes, drags them back and
 * then ends the trade by closing the bag. The invitation is sent straight through the zone, while
 * the offers are made with the mouse. Cells are found by the item's name at the moment of use, as
 * they move when the contents change.
 */
import type { Page } from 'playwright-core';
import { arrive } from '../enter';
import { browserTest } from '../runner';
import { tap } from '../stage';

const POTION = '回春丹';
const BAG = 'uim.getUI(541)';
const TRADE = 'uim.getUI(543)';

/** Where a cell with the potion is. */
const cellIn = (list: string): string => `${list}?.cells.find(({ data }) => data?.config?.[2] === '${POTION}')?.localToGlobal(30, 30)`;
/**
 * Just text: the search runs anew in the page whenever it is used.
 */
const inBag = cellIn(`${BAG}?.list_items`);
const onOffer = cellIn(`${TRADE}?.itemList1`);
/**
 * An empty offer has no first entry and counts as 0, which lets the same helper wait for the
 * potions to be gone.
 */
const offers = (page: Page, count: number) => page.waitForFunction(`(Object.values(gd.bag.myTradeItemByLid)[0]?.count ?? 0) === ${count}`);

browserTest(
  'two players trade: offers grow and are taken back, and the trade ends with the window',
  async ({ page, zone, shot, another }) => {
    await arrive(page);
    zone.give(POTION, 5);
    const other = await another();
    await arrive(other);
    // Taken once both have arrived; the one who came first is the one who asks.
    const [one, two] = zone.online;
    zone.handle(one!.session!, 356001, 'ask', [two!.lid]);
    await other.waitForFunction('gd.trade.invitations.length');
    await other.evaluate('uim.show(663), 0');
    await tap(other, 'btn_ok');
    await page.waitForFunction(`${TRADE}?.isInit() && ${BAG}?.isInit()`);
    await other.waitForFunction(`${TRADE}?.isInit()`);
    await page.waitForTimeout(800);
    await shot('trade-begun');

    const point = (find: string) => page.evaluate<{ x: number; y: number }>(find);
    // The point is looked up once, before the first click, so both clicks hit the same place even
    // if the list changes in between.
    const twice = async (cell: string) => {
      await page.waitForFunction(cell);
      const { x, y } = await point(cell);
      await page.mouse.click(x, y);
      await page.mouse.click(x, y);
    };
    await twice(inBag);
    await tap(page, 'txt_input');
    // Selects the number that stands there, so that the 4 replaces it instead of being added to
    // it.
    await page.keyboard.press('Control+A');
    await page.keyboard.type('4');
    await tap(page, 'btn_agree');
    await offers(page, 4);
    await page.waitForTimeout(500);
    await shot('trade-offered');
    // One of the five potions is left, so no number is asked for this time: 4 + 1 = 5.
    await twice(inBag);
    await offers(page, 5);

    const from = await point(onOffer);
    const to = await point(`${BAG}.list_items.localToGlobal(200, 100)`);
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
    // Moves in small steps with the button held, since a drag is followed by its moves and a
    // single leap could be missed.
    await page.mouse.move((from.x + to.x) / 2, to.y, { steps: 5 });
    await page.mouse.move(to.x, to.y, { steps: 5 });
    await shot('trade-dragged');
    await page.mouse.up();
    await offers(page, 0);
    await page.waitForTimeout(500);
    await shot('trade-back');

    // Closing the bag alone has to end the trade, for both players.
    await page.evaluate('uim.hide(541), 0');
    for (const player of [page, other]) await player.waitForFunction(`!${TRADE} && !gd.trade.tradeTargetUid`);
  },
);
