import { PlatformVipBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const RankDataBean = rec({
  uid: 'L',
  name: 's',
  vipLevel: 'v',
  showVipLevel: 'b',
  rein: 'v',
  level: 'v',
  fightPower: 'L',
  junxian: 'v',
  ringId: 'L',
  weiming: 'L',
  isMonthCard: 'b',
  unionName: 's',
  fakeVipLevel: 'v',
  blood: 'v',
  bloodLv: 'v',
  bean: opt(PlatformVipBean),
  extraBean: opt(PlatformVipBean),
  tokusenTowerLevel: 'v',
  poMoLevel: 'v',
  cutHurt: 'L',
});

/** Rank lists. 26011 and the requests are ours. */
export const RankModel = defineModel('RankModel', 26, {
  in: {
    26002: { rankDataBean: list(RankDataBean), rankType: 'v' },
    26004: list({
      id: 'L',
      name: 's',
      career: 'v',
      sex: 'v',
      cloth: 'v',
      weapon: 'v',
      wing: 'v',
      fashionTitle: 'v',
      fashionCloth: 'v',
      fashionWing: 'v',
      fashionWeapon: 'v',
      treasure: 'v',
      bean: opt(PlatformVipBean),
      extraBean: opt(PlatformVipBean),
    }),
    26005: list({ rankData: opt(RankDataBean), unionName: 's' }),
    26006: list({ uid: 'L', name: 's', rank: 'v', fakeVipLevel: 'v', unionName: 's', killCount: 'v' }),
    26007: {
      charmRankDataBean: list({ uid: 'L', name: 's', rank: 'v', fakeVipLevel: 'v', unionName: 's', charmValue: 'v' }),
      charmValue: 'v',
    },
    26008: list({ type: 'v', value: 'L' }),
    26009: { type: 'v', value: 'L' },
    26011: { attribute: 'v', ranks: list({ uid: 'L', name: 's', value: 'v' }) }, // who has the most of it, the first first
  },
  out: {
    1: ['v'], // kind of the list
    10: ['v'], // attribute
  },
});
