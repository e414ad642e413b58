import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { offerHelp } from '../../ui/help';
import { PopUpBase } from '../../ui/PopUpBase';
import { ownPlace, RANKING, rankingParts, rulesButton } from '../../ui/ranking/parts';
import { RankRow, ROW } from '../../ui/ranking/RankRow';
import { plain } from '../../ui/words';
import { Html } from '../../util/Html';
import { Asked, askForRanks, danRewards, danText, kingPlaces } from './contest';

const Tab = { places: 1, season: 2, daily: 3 } as const;
const tab = (text: string, value: number) =>
  ({ kind: 'radio', look: 'topTabWide', text, value, at: [20 + 121 * (value - 1), 62] }) as const satisfies Part;
const rows = { kind: 'list', cell: RankRow, layout: vertical({ gap: 6 }) } as const;
const own = { in: 'grp_rank', at: [84, 330], h: 54, valign: 'middle', size: 16 } as const;

const KuafuWzzbRwardAlertSkin = skin('KuafuWzzbRwardAlertSkin', {
  frame: 'dialog',
  title: '争霸奖励',
  ...RANKING,
  parts: {
    btn_desc: rulesButton,
    radio_rank: tab('排行奖励', Tab.places),
    radio_dw: tab('段位奖励', Tab.season),
    radio_dayReward: tab('每日奖励', Tab.daily),
    grp_rank: { at: [20, 110], w: ROW.w, h: 432 },
    scro_rank: { in: 'grp_rank', w: ROW.w, h: 370 },
    list0: { ...rows, in: 'scro_rank' },
    img_own: { ...rankingParts.img_own, in: 'grp_rank', at: [0, 378], h: 54 },
    lab_myRank: { ...own, at: [6, 378], w: 64, size: 17, font: 'title', align: 'center' },
    lab_myName: { ...own, at: [84, 378], w: 440, wrap: true, pitch: 22 },
    grp_dw: { at: [20, 110], w: ROW.w, h: 432, visible: false },
    scro_dw: { in: 'grp_dw', w: ROW.w, h: 432 },
    list: { ...rows, in: 'scro_dw' },
  },
});

const RULES = 9587;

/** What the places and the ranks of the king contest pay. */
export class KuafuWzzbRwardAlert extends withSkin(PopUpBase, KuafuWzzbRwardAlertSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    for (const radio of [this.radio_rank, this.radio_dw, this.radio_dayReward]) radio.group = this.tabs;
    for (const list of [this.list0, this.list]) list.selectable = false;
    this.tabs.selectedValue = Tab.places;
    this.listen(this.tabs, 'change', radio => this.showTab(Number(radio.value)));
    offerHelp(this, this.btn_desc, RULES);

    const ranked = () => {
      if (Number(this.tabs.selectedValue) === Tab.places) this.showRanking();
    };
    this.hear(gd.honourbattle, { kingRanks: ranked, counts: ranked });
  }
  override refr(): void {
    this.showTab(Number(this.tabs.selectedValue));
  }

  private showTab(shown: number): void {
    if (shown === Tab.places) {
      askForRanks(Asked.now);
      return this.showRanking();
    }
    this.list.data = danRewards(shown === Tab.daily ? 'dayReward' : 'seasonReward').map((row, at) => ({ ...row, place: at + 1 }));
    this.scro_dw.scrollV = 0;
    this.showGroup(false);
  }
  private showRanking(): void {
    const { rank, roleName = gd.player.roleName, dan = 0, stars = 0 } = gd.honourbattle.wzzbCountInfo?.playerBean ?? {};
    this.list0.data = kingPlaces();
    this.scro_rank.scrollV = 0;
    this.lab_myRank.html = plain(ownPlace(rank));
    this.lab_myName.html = plain(`${Html.esc(roleName)}\n${danText(dan, stars)}`);
    this.showGroup(true);
  }
  private showGroup(isRanking: boolean): void {
    this.grp_rank.visible = isRanking;
    this.grp_dw.visible = !isRanking;
  }
}
