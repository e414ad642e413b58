/*
 * Registers the windows around the bag, from recycling and compounding to gift boxes and offers to
 * use an item. While loading, it writes extra rows into sampleRows, with item names already turned
 * into numbers, so the item tables have to be filled before then. The functions in samples run
 * later; they fill gd.bag where a window needs it and open the window with an entry built by held.
 */
import {
  batchResolve,
  batchUse,
  blindBox,
  exchangeRecipe,
  giftBag,
  recycleTips,
  refinedUp,
  renaming,
  treasureMap,
  wealthGod,
} from '../../src/bag/doors';
import type { ItemRow } from '../../src/config/item';
import { bagWindow, batchCompound, batchExchange, compoundHub, giftBagContents, itemHandling, randomBox } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import type { CompoundRow } from '../../src/data/player/prompts';
import { Long } from '../../src/net/Long';
import { content, excuses, sampleRows, samples, scenes } from '../game';
import { item } from '../props';

const NAMES = ['沧浪阔刀', '寒玉阔刀', '强化石', '灵羽', '赤晶', '经验丹', '龙骨', '金锤'];

/** A bag that is half full. */
function fillBag(): void {
  // Makes 23 stacks from eight names in turn. Cells 10 and 11 stay empty, as places from 10 on
  // move up by two. The count is never 0: place 0 falls back to 1, and place 10 gives 100 % 90 =
  // 10.
  const itemList = Array.from({ length: 23 }, (_, i) => ({
    lid: new Long(i + 1, 0),
    itemId: item(NAMES[i % NAMES.length]!),
    count: (i * i) % 90 || 1,
    gridIndex: i + (i > 9 ? 2 : 0),
  }));
  // Coins carry their count as an object with toNumber, so this stands in for a long number.
  const count = (value: number) => ({ toNumber: () => value });
  const coinList = [{ itemId: 20, count: count(6880) }];
  gd.bag.setBagInfo({ emptyGridCount: 7, maxGridCount: 40, addGridCount: 0, coinList, itemList } as never);
}

sampleRows.change = { 1: { limit: 5, costid: `${item('灵羽')}#2`, reward: `${item('金锤')}#1` } };

/**
 * Replaces the name in front of "#" with the item's number and keeps the amount, giving
 * "number#amount" parts joined by ";".
 */
const choice = ['龙骨#2', '赤晶#20', '灵羽#30', '金锤#1', '经验丹#5']
  .map(part => part.replace(/^[^#]+/, name => String(item(name))))
  .join(';');
/**
 * A function, because held is a constant declared further down and can't be used until the module
 * has loaded that far.
 */
const choiceBox = () => ({ ...held('山君宝箱', 3), config: { 0: item('山君宝箱'), 2: '四方匣', 21: 222, 22: choice } as ItemRow });
const ringOf = [...NAMES, '龙骨', '回春丹'].map((name, i) => ({ itemId: item(name), count: 1 + 3 * i }));
/**
 * The same ten entries go into box 910 as text and into window 832 as a list, so both show the
 * same contents.
 */
const inBox = ringOf.map(({ itemId, count }) => `${itemId}-${count}`).join(';');
sampleRows.box = { 910: { items: inBox } };

const TIERS = ['青竹', '赤铜', '玄铁', '寒玉', '流火', '沧浪', '青岚'];
const KINDS = ['阔刀', '战甲', '头冠', '项链', '护腕', '戒指'];
const fillRecycling = () => {
  fillBag();
  gd.bag.updateRecycleLog(
    [4, 5, 6].map(id => ({ equipLevelId: id, state: 1, itemIdList: KINDS.map(kind => item(TIERS[id - 1] + kind)) })) as never,
  );
};

// Seven tiers of six kinds make 42 rows with keys from 1. The index leaves room for nine per tier,
// so the second tier has 9 to 14. The first four tiers are on page 1 and the rest on page 2.
sampleRows.equipbag = Object.fromEntries(
  TIERS.flatMap((tier, i) =>
    KINDS.map((kind, j) => ({ page: i < 4 ? 1 : 2, name: i < 4 ? '常用' : '珍藏', itemid: item(tier + kind), index: i * 9 + j })),
  ).map((row, i) => [i + 1, row]),
);

/** The start makes these of the recipes. */
const pages: Record<number, Record<number, CompoundRow[]>> = {};
// Groups the recipes by page1 and then page2, creating each level when it is first met. Window 633
// needs a recipe with page1 999 and page2 1.
for (const recipe of Object.values(content.tables.compound_id as Record<number, CompoundRow>))
  ((pages[recipe.page1!] ??= {})[recipe.page2!] ??= []).push(recipe);
sampleRows.compound = pages;

const claims = ['沧浪阔刀', '流火战甲', '寒玉戒指'].map((name, i) => [
  i + 1,
  { activityId: 419, count: 1, sort: i, showId: item(name), reward: `${item('灵符')}#${800 - i * 200}` },
]);
sampleRows.huishouQuanFu = Object.fromEntries(claims);

Object.assign(samples, {
  518() {
    fillBag();
    compoundHub.open();
  },
  541: () => {
    fillBag();
    bagWindow.open();
  },
  421() {
    gd.bag.equipBag = { [item('赤铜头冠')]: 3 };
  },
  451: () => blindBox.open(held('山君宝箱', 1), 910),
  500: () => batchResolve.open(held('狼牙', 250), 1),
  542() {
    fillBag();
    const itemList = NAMES.map((name, i) => ({ ...held(name, 1 + i * 7), lid: new Long(700 + i, 0), gridIndex: i * 2 }));
    gd.bag.storageInfo({ maxGridCount: 40, itemList } as never);
  },
  // Adds activity 419, which the claims above refer to. The three claims get the states 1, 0 and
  // 2.
  544() {
    Object.assign(cm.activitys, { 419: { id: 419, group: 0, showType: 0, name: '奇珍' } });
    gd.activity.singleLimitArr = Object.fromEntries([1, 0, 2].map((status, i) => [i + 1, { recycleCfgId: i + 1, times: 0, status }]));
  },
  559: () => giftBag.open(choiceBox()),
  633: () => exchangeRecipe.open(pages[999]![1]![0]),
  634: () => batchCompound.open({ id: 1, product: `${item('金锤')}#1`, itemid1: `${item('强化石')}#10` }),
  735: () => batchUse.open(held('经验丹', 12)),
  739: () => batchExchange.open({ cfgId: 1, changeCount: 0 }),
  3042: () => giftBagContents.open(choiceBox()),
  808: () =>
    wealthGod.open({
      useParam: '1#600#3',
      lid: new Long(9, 0),
      itemid: item('小财神'),
      surplusCount: 2,
      endtime: gd.serv.servertime / 1000 + 86_000,
    }),
  832: () => randomBox.open({ announceId: 0, cfgId: 0, index: 4, itemList: ringOf }),
  636() {
    fillBag();
    refinedUp.open(1, [], cm.shieldCompound[1]!, []);
  },
  671: fillRecycling,
  761: () => treasureMap.open({ deliverId: Number(Object.keys(cm.deliver)[0]), x: 62, y: 40 }),
  771: () => renaming.open(null, 2001147),
  791() {
    fillRecycling();
    recycleTips.open(4);
  },
  683: () => itemHandling.open(1, [item('强化石'), new Long(1, 0), -1, 20]),
});

/** What is offered as soon as the player gets it. */
const offer =
  (open: (entry: ReturnType<typeof held>) => void, name: string, count = 1) =>
  () => {
    // The entry is put into bagDic under its lid before it is offered, and the same key removes it
    // afterwards.
    const entry = held(name, count);
    gd.bag.bagDic[entry.lid.toString()] = entry;
    open(entry);
    return () => {
      // Loops over a fresh array, so a notice that leaves its list on disposal can't upset the
      // loop.
      for (const notice of [...gd.bag.useItemNotices, ...gd.bag.wearEquipTipsArr]) notice.dispose();
      delete gd.bag.bagDic[entry.lid.toString()];
    };
  };
/**
 * Uses lid 900 each time, clear of the 1 to 23 of fillBag and the 700s of window 542.
 */
const held = (name: string, count: number) => ({ lid: new Long(900, 0), itemId: item(name), count, gridIndex: 3 });
scenes['offer to use'] = offer(entry => gd.bag.showViewShow(entry, entry.count), '经验丹', 6);
scenes['offer to wear'] = offer(entry => gd.bag.offerWear(entry, 120), '沧浪阔刀');
excuses[671] = { 'show nothing': 'the sample world has two kinds of treasures' };
