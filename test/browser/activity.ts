import type { Page } from 'playwright-core';
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { see, tap, tapPoint } from '../stage';

const WELFARE = 10;
const RACES = 90;
const TODAY = 34;
const SIGN_IN = 801;
const LOGINS = 803;
const LEVELS = 101;

/** Taps a point of a part that an expression names, once it is there. */
const tapPart = (page: Page, part: string, left: number, top: number): Promise<void> =>
  tapPoint(page, `${part}?.parent && ${part}.localToGlobal(${left}, ${top})`);
/** Taps a button of the home screen by its row. */
const tapHome = (page: Page, id: number): Promise<void> => tapPart(page, `uim.getUI(217)?._btnsDic.get(${id})`, 35, 30);
const closeHub = (page: Page): Promise<void> => tapPart(page, 'uim.getUI(536)?.btn_close', 19, 19);

/** Waits until the tab of an activity has a red dot, or none. */
const dot = (page: Page, id: number, shown: boolean) =>
  page.waitForFunction(`uim.getUI(536)?.radioDic.get(${id})?.hint.visible === ${shown}`);

browserTest(
  'a player signs in and claims what he reached',
  async ({ page, zone, shot }) => {
    const holds = (name: string, count: number) => page.waitForFunction(`gd.bag.getCount(${zone.content.id('item', name)}) >= ${count}`);
    await arrive(page);
    await page.waitForTimeout(1500);
    await shot('activity-home');
    await tapHome(page, WELFARE);
    await see(page, 'btn_checkin');
    await dot(page, SIGN_IN, true);
    await page.waitForTimeout(800);
    await shot('activity-signin');
    await tap(page, 'btn_checkin');
    await holds('金创药', 30);
    await dot(page, SIGN_IN, false);
    await tap(page, 'btn_get');
    await holds('新手礼包', 2);

    await dot(page, LOGINS, true);
    await tap(page, `activity_${LOGINS}`);
    await page.waitForTimeout(500);
    await shot('activity-goals');
    await tap(page, 'btn_get');
    await holds('金创药', 50);
    await dot(page, LOGINS, false);
    await page.waitForTimeout(500);
    await shot('activity-claimed');

    await grow(page, zone, 2);
    await closeHub(page);
    await tapHome(page, RACES);
    await dot(page, LEVELS, true);
    await tap(page, `activity_${LEVELS}`);
    await page.waitForTimeout(500);
    await shot('activity-race');
    await tap(page, 'btn_get');
    await holds('强化石', 5);
    await dot(page, LEVELS, false);
    await tap(page, 'activity_102');
    await see(page, 'txt_rank');
    await page.waitForTimeout(500);
    await shot('activity-ranking');

    await closeHub(page);
    await tapHome(page, TODAY);
    await see(page, 'radio_1');
    await page.evaluate('uim.hide(604); uim.show(586)');
    await page.waitForFunction('gd.lilian.dailyPoint === 10');
    await page.waitForTimeout(800);
    await shot('activity-daily');
  },
  120,
);
