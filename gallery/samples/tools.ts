/*
 * Adds a box to the config tables for window 677, fills its counts of gifts, and lists which
 * findings are excused for windows 901 and 904.
 */
import { gd } from '../../src/core/live';
import { addRows, excuses, samples } from '../game';
import { item } from '../props';

const BOX = 677_001;
/**
 * Each name becomes an item id with its place as the count, so the eighth ends in -8.
 */
const things = ['灵羽', '赤晶', '经验丹', '强化石', '龙骨', '金锤', '山君宝箱', '狼牙'];
addRows({
  platform: { 0: { zhuLiShow: BOX } },
  box: { [BOX]: { items: things.map((name, at) => `${item(name)}-${at + 1}`).join(';') } },
});

samples[677] = () => {
  const leftCountList = [3, 0, 12].map((leftCount, at) => ({ giftType: at + 1, leftCount }));
  gd.liveassist.setLiveAssistInfo({ leftCountList, rewardHistoryList: [] });
};
excuses[901] = { 'stands too near': 'developers have a mouse', 'show nothing': 'nothing was called yet' };
excuses[904] = { 'has a contrast': 'the lines across the window are there to be seen' };
