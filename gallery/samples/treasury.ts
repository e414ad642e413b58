/*
 * Fills the stores behind payments, the vault and the privileges, and opens some of their windows
 * on a chosen tab. paid is the common state of a paying player, used by the noble scenes and by
 * samples 401 and 513. End times are counted in seconds of the server, taken when a scene opens.
 */
import { rowsOf } from '../../src/config/cm';
import { hubPage, ofActivity, sponsors, treasureVault } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';
import { item } from '../props';
import { answerSignIn } from './activity';

const seconds = (): number => Math.floor(DateUtil.serverNow() / 1000);

/** Somebody who has paid now and then. */
function paid(): void {
  const { recharge } = gd;
  recharge.updateRechargeVip({ money: 168, rewardList: [1, 2] });
  recharge.updateVipTurnInfo({ count: 3, turn: 1, cfgIdList: [2, 5], recharge: 18 });
  gd.serv.createDay = 12;
  recharge.updateRebateInfo({ totalMoney: 168, totalReward: [] });
}
for (const [tab, name] of ['tiers', 'wheel'].entries())
  scenes[`402 nobles and ${name}`] = () => {
    paid();
    uim.show(402, hubPage.tell(undefined, tab));
  };
samples[401] = paid;
samples[513] = () => {
  answerSignIn();
  paid();
};

for (const [tab, name] of Object.entries({ 2: 'gathering', 3: 'hoard' }))
  scenes[`629 vault and ${name}`] = () => {
    const names = ['强化石', '灵羽', '赤晶', '龙骨', '经验丹', '强化石'];
    // Only the third item has state 1; the counts climb by four, from 1 to 21.
    const beans = names.map((one, at) => ({ cfgId: at + 1, state: Number(at === 2), itemId: item(one), itemCount: 1 + at * 4 }));
    gd.shanggu.updateInfo({ nextTime: seconds() + 7300, beans });
    gd.jubao.updateInfo({ juBaoId: 4, hasJuBaoPower: false, count: 2, juBaoTime: seconds() + 130 });
    treasureVault.open(null, Number(tab));
  };
scenes['546 privileges and welfare'] = () => {
  gd.newFakeVipData.lv = 1;
  gd.recharge.updatavipfuliInfo([{ cfgId: cm.vipfuli[1]!.recharge, state: 0, hasBuyTimes: 0 }]);
  sponsors.open(null, 1);
};
samples[701] = () => {
  gd.player.freeGiftState = [921];
};
samples[5774] = () => {
  // Looks for the first activity that has a row of its own and whose first purchase has a price in
  // rmb. Without a match Number(undefined) would pass NaN on.
  const activity = Object.keys(cm.purchase).find(id => cm.activitys[Number(id)] && rowsOf(cm.purchase[Number(id)])[0]?.rmb);
  uim.show(5774, ofActivity.tell(null, Number(activity)));
};
