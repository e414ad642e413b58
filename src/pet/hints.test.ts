import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { answer, closed, FAILS, hintWorld } from '../ui/hints/hintWorld';

const own = (...titles: number[]): void => {
  for (const titleId of titles) gd.fame.titleDic[titleId] = { titleId, level: 1, timeout: 0, attrFloor: null };
};

it('makes war-spirit equipment from the worn piece, or a first one where none is worn', () => {
  const item = { 30: { 23: 221 }, 31: { 23: 222 } };
  const global = { 71102: { value: '500#501' }, 71101: { value: '221#1221#2221' } };
  const lit = (worn: number, held: Record<number, number>, recipes: typeof gd.zhanling.upgrade): unknown => {
    const told = hintWorld({ item, global, zhanlingup: { 1: { title: 500 } }, title: { 501: { id: 501, type: 13 } } }, held);
    own(501);
    answer(gd.player, { getEquipByPos: (place: number) => (place === 1221 && worn ? { itemId: worn } : undefined) });
    Object.defineProperty(gd.player, 'zhSSD', { value: { 221: { 500: 221, 501: 1221 } } });
    gd.zhanling.upgrade = recipes;
    gd.angler.checkZLComPoundPanelHit(false);
    return [gd.angler.ZLComPoundPanelHint, told.length];
  };
  const recipe = { cost: '20#1&7#2', product: '30#1' };
  expect({
    worn: lit(20, { 7: 2 }, { 1: recipe }),
    short: lit(20, { 7: 1 }, { 1: recipe }),
    first: lit(0, { 20: 1 }, { 1: recipe }),
    otherSlot: lit(0, { 20: 1 }, { 1: { ...recipe, product: '31#1' } }),
    endsAtFree: lit(20, { 7: 2 }, { 1: {}, 2: recipe }),
  }).toEqual({ worn: [true, 1], short: [false, 0], first: [true, 1], otherSlot: [false, 0], endsAtFree: [false, 0] });
});

it('fuses a form while there is a next open level, and activates one that is missing', () => {
  const steps = (next?: object) => ({ 4: { cost: '7#1' }, ...(next && { 5: next }) });
  hintWorld(
    { zhanhun: { 1: steps({}), 2: steps(), 3: steps({ condition: FAILS }) }, zhanlinghuanhua: { 6: { 0: { cost: '7#1' } } } },
    { 7: 1 },
  );
  gd.zhanling.huanhuaDic = { 1: 0, 2: 0, 3: 0 };
  gd.zhanling.huanhuaZLDic = { 1: 4, 2: 4, 3: 4 };
  expect([1, 2, 3, 6].map(form => gd.angler.checkHhRongheByType2(form))).toEqual([true, false, false, false]);
  expect([gd.angler.checkHhActByType2(6), gd.angler.checkHhActByType2(1)]).toEqual([true, false]);
});

it('awakens, breaks through and fuses only titles that are owned, but offers to buy others', () => {
  const tables = {
    title: { 501: { id: 501, type: 13 }, 502: { id: 502, type: 13, cost: '7#1' } },
    fashionlevel: { 501: { 3: { cost: '7#1' } } },
    zhanhuntupo: { 501: { 1: { cost: '7#1' } } },
    zhanhunqihe: { 501: { 0: { cost: '8#1' } }, 502: { 0: { cost: '7#1' } } },
  };
  hintWorld(tables, { 7: 1 });
  answer(gd.fame, { getFashionLevel: () => 2 });
  gd.fame.fashionTuPo = { 501: 1 };
  const all = (): boolean[] => [gd.angler.checkJueXingByTitleId(501), gd.angler.checkTuPoByTitleId(501)];
  expect(all()).toEqual([false, false]);
  own(501);
  expect(all()).toEqual([true, true]);
  gd.angler.checkZhanHunUpHint();
  expect([gd.angler.zhanHunUpHint, gd.angler.zlJueXingHint]).toEqual([true, true]);
  own(502);
  tables.zhanhunqihe[502][0].cost = '8#1';
  gd.angler.checkZhanHunUpHint();
  expect(gd.angler.zhanHunUpHint).toBe(false);
});

it('lights while the next level of a pet can be paid, or some form can rise', () => {
  const pet = (held: number, top = false) => {
    hintWorld({ zhanchong: { 1: { 3: {}, ...(!top && { 4: { cost: '7#2' } }) } } }, { 7: held });
    gd.zhanchong.battlePets = { 1: 3 };
    gd.angler.checkZhanChongUpHint();
    return gd.angler.zcUpHint;
  };
  expect([pet(2), pet(1), pet(2, true)]).toEqual([true, false, false]);
  hintWorld({ zhanlinghuanhua: { 5: {}, 7: {} } });
  answer(gd.zhanling, { checkZhanlingHuanhuaUp: (form: number) => form === 7 });
  gd.angler.checkZhanlingHuanhuaHit();
  expect(gd.angler.zhanlingHuanhuaHit).toBe(true);
});

it('leaves the dot of forms alone while their tab is closed, and puts that of levels out with their window', () => {
  hintWorld(closed(3005, 1));
  gd.angler.zhanlingHunhuaHint2 = true;
  gd.angler.checkzhanlingHunhuaHint2();
  expect(gd.angler.zhanlingHunhuaHint2).toBe(true);
  hintWorld(closed(3005));
  gd.angler.zhanlingHit2 = true;
  gd.angler.checkZhanlingHit2();
  expect(gd.angler.zhanlingHit2).toBe(false);
});
