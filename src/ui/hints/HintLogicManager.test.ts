import { expect, it } from 'vitest';
import { gd, hm } from '../../core/live';
import { Long } from '../../net/Long';
import { closed, FAILS, hintWorld } from './hintWorld';

it('raises the ring from its own row, or from the first one', () => {
  const ring = { 8001: { cost: '7#1&8#2' }, 8002: { cost: '7#1', condition: FAILS } };
  const rises = (wingId: number, held: Record<number, number>): boolean => {
    hintWorld({ ring }, held);
    if (wingId) gd.wing.roleWing = { wingId } as never;
    return hm.checkLevelUpWing();
  };
  expect([rises(0, { 7: 1, 8: 2 }), rises(0, { 7: 1, 8: 1 }), rises(8002, { 7: 1 }), rises(8003, { 7: 1, 8: 2 })]).toEqual([
    true,
    false,
    false,
    true,
  ]);
});

it('sponsors: a tier of the kind that is paid for and not yet owned', () => {
  const sponsorVip = { 1: { id: 1, type: 1, money: 50 }, 2: { id: 2, type: 2, money: 10 } };
  hintWorld({ sponsorVip });
  const both = (paid: number): boolean[] => {
    gd.recharge.allChargeState = paid;
    return [hm.checkSponsorVipHint(), hm.checkSponsorVipHint2()];
  };
  expect([both(49), both(50)]).toEqual([
    [false, true],
    [true, true],
  ]);
  gd.recharge.sponorVipData = { 1: 1 };
  expect(both(500)).toEqual([false, true]);
  hintWorld({ sponsorVip, ...closed(614) });
  expect(both(500)).toEqual([false, true]);
});

it('finds a better piece for the very slot that it would go into', () => {
  const ring = (power: number, more: object = {}) => ({ 0: power, 1: 2, 23: 2, 39: power, ...more });
  hintWorld({ item: { 30: ring(30), 20: ring(20), 10: ring(10), 40: ring(40, { 24: 99, 25: 5 }) } });
  const wear = (slot: number, power: number): void =>
    void Object.assign(gd.player.equipInfo, { [slot]: { index: slot, itemId: power, config: ring(power) } });
  const piece = (itemId: number) => ({ lid: Long.Zero, itemId, count: 1, gridIndex: 0 });
  wear(2, 20);
  wear(9, 10);
  const both = (...bag: number[]): boolean[] => {
    gd.bag.equipList = bag.map(piece);
    return [hm.checkRoleEquipWear(2), hm.checkRoleEquipWear(9)];
  };
  expect([both(10), both(20), both(40)]).toEqual([
    [false, false],
    [false, true],
    [false, false],
  ]);
});
