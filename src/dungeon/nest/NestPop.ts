import { nestRewards } from '../../config/sharedSettings';
import { hubPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { SpiritmonsterModel } from '../../net/modules/SpiritmonsterModel';
import { helpKey, offerHelp } from '../../ui/help';
import { godTower, nestRanking, nestTeams, soloNestReward } from '../doors';
import '../../ui/figures/BossFigure';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BagEquipRenderYLQ } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { NEST_ROW, NestItemRender } from './NestItemRender';
import { type NestFacts, nestFacts } from './nests';
import { singleRewards } from './singleRewards';

const RULES = 1007;
const FORMS = 2;
const X = 282;
const W = 322;

const NestPopSkin = skin('NestPopSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_nests: { at: [0, 0], w: NEST_ROW.w, h: 484 },
    flist: { kind: 'list', in: 'scro_nests', cell: NestItemRender, layout: vertical({ gap: 6 }) },
    fig_boss: { kind: 'boss', at: [X, 0], w: W, h: 182 },
    btn_q: { ...helpKey, at: [X + W - 44, 2] },
    btn_tower: { text: '封神塔', look: 'quiet', at: [X + 8, 4], w: 92, h: 36 },
    txt_single: { style: 'heading', text: '单通奖励', at: [X, 190] },
    scro_single: { at: [X, 214], w: W, h: 62, sideways: true },
    itemList: { kind: 'list', in: 'scro_single', cell: BagEquipRenderYLQ, layout: horizontal({ gap: 5 }) },
    txt_drops: { style: 'heading', text: '通关奖励', at: [X, 282] },
    scro_drops: { at: [X, 306], w: W, h: 62, sideways: true },
    itemList0: { kind: 'list', in: 'scro_drops', cell: BagEquipRender, layout: horizontal({ gap: 5 }) },
    txt_report: { style: 'dim', at: [X, 374], w: W },
    txt_desc1: { size: 14, color: '#62E06A', at: [X, 394], w: W },
    img_rule: { source: 'ui:rule', at: [X, 418], w: W, h: 2 },
    btn_single: { look: 'quiet', text: '全部', at: [X + W - 76, 186], w: 76, h: 28 },
    btn_rank: { look: 'quiet', text: '排行', at: [X, 434], w: 78 },
    btn_lookOtherTeam: { text: '查看队伍', look: 'quiet', at: [X + 86, 434], w: 110 },
    btn_createTeam: { text: '创建队伍', look: 'main', at: [X + 204, 434], w: 118 },
  },
});

/** The nests: which are cleared, what the chosen one pays, and the way into a team. */
export class NestPop extends withSkin(UIBase, NestPopSkin) {
  /** The nest that is shown. */
  private dupId = 0;
  /** Who came for a team sees it as soon as it stands, once. */
  private waitsForTeam = false;

  protected override myCreated(): void {
    this.alsoCloses(nestTeams, nestRanking);
    this.listen(this.flist, 'change', nest => this.choose(nest));
    this.addAutoEventListener(() => this.openTeam(true), this.btn_lookOtherTeam);
    this.addAutoEventListener(() => this.createTeam(), this.btn_createTeam);
    offerHelp(this, this.btn_q, RULES);
    this.addAutoEventListener(() => nestRanking.open(), this.btn_rank);
    this.addAutoEventListener(() => soloNestReward.open(), this.btn_single);
    this.addAutoEventListener(() => godTower.open(), this.btn_tower);

    this.hear(gd.nest, {
      kills: this.showAll,
      team: this.enterTeam,
      left: this.showTeamButtons,
      boost: this.showBoost,
      rewards: this.showSingleHint,
    });
    this.hear(gd.recharge, { purchases: this.showAll });
  }

  override refr(): void {
    this.waitsForTeam = !!hubPage.toldTo(this)[2];
    SpiritmonsterModel.ins().send1();
    this.btn_rank.visible = gd.kuafu.iskuafu;
    this.btn_tower.visible = !!godTower.window;
    this.showAll();
    this.showBoost();
  }

  private showAll(): void {
    this.showReport();
    this.showNests();
    this.showTeamButtons();
    this.showSingleHint();
  }

  private showReport(): void {
    const { highestLayer = 0, rewardinfo = 0 } = gd.nest;
    const [, limit = 0] = nestRewards();
    this.txt_report.text = `最高层数：${highestLayer}层${limit ? `　今日奖励：${rewardinfo}/${limit}` : ''}`;
  }
  private showBoost(): void {
    this.showReport();
    this.txt_desc1.text = `命运秘丹加成：${(gd.nest.monsterDamageBoost ?? 0) / 100}%`;
  }
  private showSingleHint(): void {
    this.updateHint(this.btn_single, gd.nest.isSingleRewardHint, 66, 0);
    this.showRewards();
  }

  /** The next nest to fight for is chosen, until the player chooses another one. */
  private showNests(): void {
    const nests = nestFacts();
    const next = nests.findIndex(({ isKilled, isCanFight }) => isCanFight && !isKilled);
    const chosen = this.flist.wasTapped ? nests.findIndex(({ id }) => id === this.dupId) : -1;
    const at = chosen >= 0 ? chosen : next >= 0 ? next : nests.length - 1;
    this.flist.data = nests;
    this.flist.selectedIndex = at;
    if (chosen < 0) this.scro_nests.scrollV = Math.max(0, (at - 3) * (NEST_ROW.h + 6));
    if (nests[at]) this.choose(nests[at]);
  }

  private choose({ id }: NestFacts): void {
    this.dupId = id;
    this.fig_boss.show(Number(cm.duplicate[id]?.monsterId) || 0);
    this.itemList0.data = BoxUtil.getItemOrBox(cm.duplicate[id]?.showRewards);
    this.scro_single.scrollH = this.scro_drops.scrollH = 0;
    this.showRewards();
    this.showTeamButtons();
  }

  /** What the first clearing of the chosen nest pays, with a mark once it was claimed. */
  private showRewards(): void {
    const isClaimed = gd.nest.nestSingleRewardData?.some(({ duplicateId, state }) => duplicateId === this.dupId && state === Reward.taken);
    this.itemList.data = singleRewards(this.dupId).flatMap(({ singleReward }) => BoxUtil.getItemOrBox(singleReward));
    this.itemList.draw();
    for (const cell of this.itemList.cells as BagEquipRenderYLQ[]) cell.ylq = !!isClaimed;
  }

  private showTeamButtons(): void {
    const isOpen = nestFacts().some(({ id, isCanFight }) => id === this.dupId && isCanFight);
    this.btn_createTeam.label = gd.nest.teamData ? '我的队伍' : '创建队伍';
    this.btn_createTeam.enabled = isOpen || !!gd.nest.teamData;
    this.btn_lookOtherTeam.enabled = isOpen && !gd.nest.teamData;
  }

  private createTeam(): void {
    if (!gd.nest.teamData) gd.nest.doJionIn(FORMS, this.dupId);
    this.openTeam(false);
  }
  private openTeam(lookOtherTeam: boolean): void {
    nestTeams.open({ dupId: this.dupId, lookOtherTeam });
  }
  private enterTeam(): void {
    if (this.waitsForTeam && gd.nest.teamData) {
      this.waitsForTeam = false;
      this.openTeam(false);
    }
    this.showTeamButtons();
  }
}
