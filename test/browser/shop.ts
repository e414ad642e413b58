/*
 * Buys in the game's shop in two ways: with a voucher in place of money, and with ingots won in
 * fights. Windows are opened by number through `uim` or by taps, and cells of lists, which have no
 * names, are tapped at points worked out in the page. What counts as success is read from the
 * game's own stores, such as the bag, after each purchase.
 */
import { arrive } from '../enter';
import { browserTest } from '../runner';
import { see, tap, tapPoint } from '../stage';

/** A field with hares, south of the town. */
const FIELD = { x: 60, y: 86 };
/**
 * An item number like `PREMIUM`, for `gd.bag.getCount`.
 */
const INGOT = 20;
/** What is paid for. */
const PREMIUM = 2;

browserTest('a voucher pays the first tier, which opens a reward', async ({ page, zone, shot }) => {
  await arrive(page);
  zone.give('代金券', 6);
  // The number of the voucher is looked up by its name in the zone's content, so the test holds no
  // number for it.
  await page.waitForFunction(`gd.bag.getCount(${zone.content.id('item', '代金券')}) === 6`);
  await page.evaluate('uim.show(520, { data: null, args: [7] }), 0');
  await tapPoint(page, 'uim.getUI(520)?.page?.list.cells[0]?.localToGlobal(98, 150)');
  await see(page, 'btn_cancel');
  await page.waitForTimeout(500);
  await tap(page, 'btn_cancel'); // with the voucher instead of money
  // Both have to arrive: the goods, at least 60 of them, and the note that the first tier has been
  // paid.
  await page.waitForFunction(`gd.bag.getCount(${PREMIUM}) >= 60 && gd.recharge.firstRechargeIds.includes(1)`);
  await page.waitForTimeout(500);
  await shot('shop-paid');
  // The window is hidden first so that it opens anew with other arguments. The 0 at the end gives
  // `evaluate` a plain value to return.
  await page.evaluate('uim.hide(520), uim.show(520, { data: null, args: [22] }), 0');
  await tapPoint(page, 'uim.getUI(520)?.page?.list.cells[0]?.localToGlobal(98, 150)'); // the free pack of the day
  await page.waitForFunction('gd.activity.dayGiftBean?.[21000]?.[1]?.rewardCount === 1');
  await page.waitForTimeout(500);
  await shot('shop-packs');
  await page.evaluate('uim.hide(520), uim.show(520, { data: 13, args: [0] }), 0');
  await page.waitForFunction('gd.store.getStroeListById(20050).length');
  await page.waitForTimeout(1000);
  await shot('shop-hunters');
  await page.evaluate('uim.hide(520), uim.show(614), 0');
  await tapPoint(page, 'uim.getUI(614)?.page?.list.cells[0]?.btn_get.localToGlobal(40, 20)');
  await page.waitForFunction('gd.recharge.sponorVipData[1]');
  await page.waitForTimeout(500);
  await shot('shop-sponsor');
});

browserTest(
  'the first fights pay for a potion from the shop',
  async ({ page, zone, shot }) => {
    const potion = zone.content.id('item', '金创药');
    const held = (id: number) => `gd.bag.getCount(${id})`;
    await arrive(page);
    // A new role may already hold potions, so only growth beyond this count proves the purchase.
    const before = Number(await page.evaluate(held(potion)));
    zone.goto(1001, FIELD.x, FIELD.y);
    await page.waitForFunction(`emIns.firstPlayer?.gridY === ${FIELD.y} && Object.keys(emIns.getAllMonster()).length > 0`);
    await tap(page, 'btn_auto');
    // The ingots have to be won by fighting first, which gets up to 90 seconds.
    await page.waitForFunction(`${held(INGOT)} >= 6`, null, { timeout: 90_000 });
    await tap(page, 'btn_auto');

    await tap(page, 'btn_toggle');
    await page.waitForTimeout(500);
    await tap(page, 'btn_shangcheng');
    await page.waitForFunction('gd.store.getStroeListById(3).length');
    await page.waitForTimeout(1000);
    await shot('shop');
    const best = await see(page, 'hotList');
    // Clicks 100 pixels to the left of the point that `see` gives for the list.
    await page.mouse.click(best.x - 100, best.y);
    await tap(page, 'btn_cz');
    await see(page, 'buyBtn');
    await page.waitForTimeout(500);
    await shot('shop-count');
    await tap(page, 'buyBtn');
    await page.waitForFunction(`${held(potion)} > ${before}`);
    await page.evaluate('uim.hide(520); uim.show(541)');
    await page.waitForTimeout(1500);
    await shot('shop-bag');
  },
  180,
);
