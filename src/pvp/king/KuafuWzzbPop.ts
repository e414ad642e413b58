import { privilegeGifts } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { met, plain } from '../../ui/words';
import { hasPackLeft } from '../../util/packs';
import { DaKuafuType } from '../cross/matchKinds';
import { battleTeam, contestRewards } from '../doors';
import { askToBuy, type Offer, termsOf } from '../parts/askToBuy';
import { type Battle, button, MatchPage, matchParts } from '../parts/MatchPage';
import { danText } from './contest';
import { KuafuWzzbRender1 } from './windows';

const QUEUED = 1;
const GIFTS = 500_500;
const MORE_MATCHES = 2_001_445;
const OFFER: Offer = { instance: 67001, battle: '王者争霸', money: '金币', kind: DaKuafuType.wzzb };
const TEAM = 3;

const KuafuWzzbPopSkin = skin('KuafuWzzbPopSkin', {
  w: 432,
  h: 484,
  parts: {
    ...matchParts,
    btn_ckdw: { ...button(2, '队伍') },
    btn_add: { look: 'plus', at: [384, 318] },
    btn_act: { text: '礼包', look: 'next', at: [290, 8], w: 84, h: 36, visible: false },
    list_team: { at: [10, 196], cell: KuafuWzzbRender1, layout: horizontal({ gap: 8 }), visible: false },
    btn_buy: { text: '购买', look: 'quiet', at: [196, 372], w: 80, h: 36 },
    btn_zdpp: { text: '组队匹配', look: 'next', at: [320, 372], w: 100, h: 36 },
  },
});

/** The king contest: matches for stars and ranks. */
export class KuafuWzzbPop extends withSkin(MatchPage, KuafuWzzbPopSkin) {
  protected override readonly battle: Battle = {
    title: '跨服争霸',
    place: 'temple',
    prizes: () => cm.pvpladderRankReward[1]?.item,
    rules: 1179,
    ranks: contestRewards,
    waits: () => gd.honourbattle.wzzbCountInfo?.matchState === QUEUED,
    join: () => GamepvpModel.ins().send1(DaKuafuType.wzzb),
    facts() {
      const { playerBean, leftBuyCount = 0 } = gd.honourbattle.wzzbCountInfo ?? {};
      return [
        plain('我的段位：') + met(danText(playerBean?.dan ?? 0, playerBean?.stars ?? 0), true),
        plain('我的排名：') + met(playerBean?.rank || '未上榜', !!playerBean?.rank),
        plain('可购买次数：') + met(leftBuyCount, leftBuyCount > 0),
      ];
    },
  };

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(contestRewards);
    this.addAutoEventListener(() => this.battle.waits() || GamepvpModel.ins().send30(), this.btn_zdpp);
    this.addAutoEventListener(() => gd.bag.showLack(MORE_MATCHES), this.btn_add);
    this.btn_buy.visible = !!termsOf(OFFER);
    this.addAutoEventListener(() => this.buy(), this.btn_buy);
    this.list_team.selectable = false;
    this.addAutoEventListener(() => this.openTeam(), this.btn_ckdw);
    this.addAutoEventListener(() => {
      privilegeGifts.toggle(GIFTS);
      gd.player.wzzbGiftHint = false;
      this.showGift();
    }, this.btn_act);

    this.hear(gd.honourbattle, {
      team: () => {
        this.showTeam();
        if (gd.honourbattle.teamInfo) this.openTeam();
      },
      left: this.showTeam,
    });
    this.hear(gd.recharge, { purchases: this.showGift });
  }
  override refr(): void {
    super.refr();
    GamepvpModel.ins().send17();
    this.showGift();
    this.showTeam();
  }

  private showGift(): void {
    this.btn_act.visible = hasPackLeft(GIFTS);
    this.updateHint(this.btn_act, gd.player.wzzbGiftHint, this.btn_act.width - 10);
  }
  /** The own team stands before the fighters. */
  private showTeam(): void {
    const members = present(gd.honourbattle.teamInfo?.memberList);
    this.list_team.visible = members.length > 0;
    this.list_team.data = Array.from({ length: TEAM }, (_, at) => members[at] ?? { isNull: true });
  }
  private buy(): void {
    askToBuy(OFFER, (termsOf(OFFER)?.most ?? 0) - (gd.honourbattle.wzzbCountInfo?.leftBuyCount ?? 0));
  }
  /** The own team, or without one those of the others. */
  private openTeam(): void {
    battleTeam.open({ lookOtherTeam: !gd.honourbattle.teamInfo });
  }
}
