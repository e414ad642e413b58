import { gd } from '../../core/live';
import { present } from '../../core/present';
import { RadioGroup } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { CrosstiantiModel } from '../../net/modules/CrosstiantiModel';
import { TiantiModel } from '../../net/modules/TiantiModel';
import { offerHelp } from '../../ui/help';
import { PopUpBase } from '../../ui/PopUpBase';
import { ownPlace, RANKING, rankingParts, rewardHead, rulesButton, valueHead } from '../../ui/ranking/parts';
import type { Place } from '../../ui/ranking/RankRow';
import { placeRewards, tierRewards, tiersOf } from './tiers';

const RULES = 50014;
const Tab = { tiers: 0, places: 1 } as const;

/** Every place that is paid, and who holds it this week. */
function places(): Place[] {
  const { NBPlayerInfo, isKFTianti } = gd.tianti;
  const ranked = present(NBPlayerInfo?.thisWeekRankInfoList);
  return placeRewards().map(({ reward }, at) => {
    const { name, serverName, rankStage } = ranked[at] ?? {};
    return { place: at + 1, name, server: serverName, value: tiersOf(isKFTianti)[rankStage ?? 0]?.name ?? '无', reward };
  });
}

const KuafuWzzbDialogSkin = skin('KuafuWzzbDialogSkin', {
  frame: 'dialog',
  title: '段位排行',
  ...RANKING,
  parts: { ...rankingParts, img_desc: rulesButton, cap_value: valueHead('段位') },
});

/** Who stands how high on the ladder this week. */
export class KuafuWzzbDialog extends withSkin(PopUpBase, KuafuWzzbDialogSkin) {
  protected override myCreated(): void {
    this.list.selectable = false;
    offerHelp(this, this.img_desc, RULES);

    this.hear(gd.tianti, { ranks: this.showPlaces });
  }
  override refr(): void {
    TiantiModel.ins().send7();
    this.showPlaces();
  }
  private showPlaces(): void {
    this.list.data = places().map(place => ({ ...place, reward: undefined }));
    this.txt_rank.text = ownPlace(gd.tianti.NBPlayerInfo?.thisWeekInfo?.rank);
    this.txt_name.text = gd.player.roleName;
    this.txt_lv.text = gd.tianti.tier?.name ?? '';
  }
}

const TianTiDialogSkin = skin('TianTiDialogSkin', {
  frame: 'dialog',
  title: '天梯奖励',
  ...RANKING,
  h: 600,
  parts: {
    ...rankingParts,
    img_desc: rulesButton,
    radio_now: { look: 'topTabWide', text: '段位奖励', value: Tab.tiers, at: [20, 60] },
    radio_last: { look: 'topTabWide', text: '排行奖励', value: Tab.places, at: [142, 60] },
    grp_head: { ...rankingParts.grp_head, at: [20, 106] },
    cap_reward: rewardHead,
    cap_value: valueHead('积分'),
    scroll: { ...rankingParts.scroll, at: [20, 132] },
    grp_zj: { ...rankingParts.grp_zj, at: [20, 534] },
  },
});

/** What the tiers and the places of the ladder pay. */
export class TianTiDialog extends withSkin(PopUpBase, TianTiDialogSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    this.list.selectable = false;
    for (const button of [this.radio_now, this.radio_last]) button.group = this.tabs;
    this.listen(this.tabs, 'change', () => this.showTab());
    offerHelp(this, this.img_desc, RULES);

    this.hear(gd.tianti, { ranks: this.showTab });
  }
  override refr(): void {
    (gd.tianti.isKFTianti ? CrosstiantiModel : TiantiModel).ins().send7();
    this.tabs.selectedValue = Tab.tiers;
    this.showTab();
  }
  private showTab(): void {
    const isRanking = Number(this.tabs.selectedValue) === Tab.places;
    this.scroll.scrollV = 0;
    this.scroll.height = isRanking ? 394 : 454;
    this.grp_zj.visible = isRanking;
    this.cap_rank.visible = isRanking;
    this.cap_name.text = isRanking ? '玩家' : '段位';
    this.cap_value.visible = !isRanking;
    this.list.data = isRanking
      ? places().map(place => ({ ...place, value: undefined }))
      : tierRewards().map(({ levelname, needPoints, reward }): Place => ({ name: levelname, value: needPoints, reward }));
    this.txt_rank.text = ownPlace(gd.tianti.NBPlayerInfo?.thisWeekInfo?.rank);
    this.txt_name.text = gd.player.roleName;
    this.txt_lv.text = `积分 ${gd.tianti.tiantiInfo?.point ?? 0}`;
  }
}
