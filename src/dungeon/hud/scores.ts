import { type Cell, rowsOf } from '../../config/cm';
import { pointRewards } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import type { In } from '../../net/records';
import { HudPage, inColor, line, lit, page, small, title, WIDTH } from '../../ui/HudPage';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';

const VALUE = 57;
const MISSING = 246;
const NOTHING = '当前奖励：无';

/** Points that are still missing for a better reward. */
const missing = (points: number): string => `再获得${inColor(`${points}积分`, MISSING)}奖励升级为`;
const scoreLine = (score: number): string => `积分：${inColor(score, VALUE)}`;

const cells = (cell: typeof BagEquipRender) => ({ cell, layout: tile({ columns: 3, gap: 6 }) }) as const;

type Score = In<79004>[number] & object;
const RULES = 1330;
const LISTED = 5;
const TIER = 1;

/** Somebody in a ranking at the edge of the screen. */
export class ScoreLine extends withSkin(
  ItemRenderer<Pick<Score, 'rank' | 'name' | 'score'>>,
  skin('BiQiRankRenderSkin', {
    w: WIDTH,
    h: 20,
    parts: {
      txt_rank: { size: 14, color: '#F4C566', w: 22 },
      txt_name: { size: 14, at: [24, 0], w: 104 },
      txt_score: { size: 14, align: 'right', at: [128, 0], w: 60 },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_rank.text = this.data?.rank;
    this.txt_name.text = this.data?.name;
    this.txt_score.text = Html.amount(this.data?.score ?? 0);
  }
}

const H5BiQiCtrlSkin = skin('H5BiQiCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '积分排名' },
    grp_ranks: {},
    list_ranks: { in: 'grp_ranks', cell: ScoreLine, layout: vertical({ gap: 2 }) },
    txt_myrank: { ...line, w: 22 },
    txt_myname: { ...line, w: 100, wrap: false },
    txt_myscore: { ...line, w: 52 },
    txt_kill: line,
    txt_corereward: line,
    txt_cur: line,
    grp_reward: {},
    reward_list: { kind: 'list', in: 'grp_reward', ...cells(BagEquipRender48) },
    txt_needScore: line,
    grp_reward2: {},
    reward_list2: { kind: 'list', in: 'grp_reward2', ...cells(BagEquipRender48) },
    buffGro: {},
    txt_des: { ...line, in: 'buffGro' },
    btn_buff: { ...small, text: '增益' },
  },
  rows: `txt_title
         grp_ranks
         txt_myrank txt_myname txt_myscore
         txt_kill
         txt_corereward
         txt_cur
         grp_reward
         txt_needScore
         grp_reward2
         buffGro
         ~ btn_buff`,
});

/** The melee: the best five, the own score, and what it is worth. */
export class H5BiQiCtrlFight extends withSkin(HudPage, H5BiQiCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => (this.buffGro.visible = !this.buffGro.visible), this.btn_buff);

    this.hear(gd.arpgInst, {
      killcunt: this.showKills,
      biqiRankData: () => this.setinfo(gd.arpgInst.biqiRankData),
      meleeScore: () => this.setgoalinfo(gd.arpgInst.biqiScore),
    });
  }
  override refr(): void {
    this.txt_myname.text = gd.player.roleName;
    this.txt_des.html = Lang.getId(RULES);
    this.showKills();
    this.buffGro.visible = false;
    this.setgoalinfo(gd.arpgInst.biqiScore);
    this.setinfo(gd.arpgInst.biqiRankData);
  }

  private showKills(): void {
    this.txt_kill.html = `击杀数量：${inColor(Number(gd.arpgInst.killcunt) || 0, VALUE)}`;
  }

  setinfo(list: In<79004>): void {
    const ranks = present(list);
    const own = ranks.find(({ self }) => Number(self) === 1);
    this.list_ranks.data = ranks.filter(({ rank }) => rank <= LISTED);
    this.txt_myrank.text = own?.rank ?? '—';
    if (own) this.setgoalinfo(own.score);
  }

  /** The reward of the highest tier that was reached, and the next one. */
  setgoalinfo(score: number): void {
    this.txt_corereward.html = scoreLine(score);
    this.txt_myscore.text = score;
    const tiers = rowsOf(gd.map.kuafuluandou ? cm.kfbiqiReward : cm.biqiReward).filter(({ type }) => type === TIER);
    const reached = tiers.findIndex(({ needPoints = 0 }) => needPoints > score);
    const next = reached < 0 ? undefined : tiers[reached];
    const reward = tiers[(reached < 0 ? tiers.length : reached) - 1]?.reward;
    const more = next ? missing((next.needPoints ?? 0) - score) : '';
    this.txt_cur.html = reward ? '当前奖励：' : more || NOTHING;
    this.reward_list.data = rewardCells(reward || next?.reward);
    this.txt_needScore.html = reward ? more : '';
    this.reward_list2.data = rewardCells(reward && next?.reward);
    this.txt_needScore.visible = this.grp_reward2.visible = !!reward && !!next;
  }
}
const rewardCells = (reward: Cell): CellRecord[] =>
  BoxUtil.getItemOrBox(reward).map(cell => Object.assign(cell, { iconBg: 'equip_grid1' }));

const BEAST_POINTS = 100;

interface Step {
  point: number;
  reward: Cell;
}
const points = (): number => gd.player.SYFYInfo[BEAST_POINTS] ?? 0;
const claim = (point: number): void => RoleModel.ins().send84(point);

const H5ShengShouCtrlSkin = skin('H5ShengShouCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '圣兽积分' },
    txt_corereward: line,
    txt_cur: line,
    grp_reward: {},
    reward_list: { kind: 'list', in: 'grp_reward', ...cells(BagEquipRender48) },
    btn_reward: { ...small, text: '全部奖励' },
    btn_get: { ...lit, text: '领取' },
  },
  rows: `txt_title
         txt_corereward
         txt_cur
         grp_reward
         btn_reward btn_get`,
});

/** The sacred beasts: the score, and the first reward that wasn't claimed. */
export class H5ShengShouCtrlFight extends withSkin(HudPage, H5ShengShouCtrlSkin) {
  private nowPoint = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(pointRewards);
    this.addAutoEventListener(() => pointRewards.toggle(gd.player.getJiFenConfig()), this.btn_reward);
    this.addAutoEventListener(() => claim(this.nowPoint), this.btn_get);

    this.hear(gd.player, { mirror: this.setInfo, points: this.setInfo });
  }
  override refr(): void {
    this.setInfo();
  }

  private setInfo(): void {
    const score = points();
    const next = gd.player.getJiFenConfig().find(({ point }) => !gd.player.jifenList[point]);
    const isReady = !!next && score >= next.point;
    this.nowPoint = next?.point ?? 0;
    this.txt_corereward.html = scoreLine(score);
    this.txt_cur.html = !next ? NOTHING : isReady ? '当前奖励：' : missing(next.point - score);
    this.reward_list.data = next ? BoxUtil.getBoxList(next.reward) : [];
    this.btn_get.visible = isReady;
  }
}

/** A reward of the sacred beasts. */
export class JiFenRewardRender extends withSkin(
  ItemRenderer<Step>,
  skin('JiFenRewardRenderSkin', {
    frame: 'row',
    w: 480,
    h: 72,
    parts: {
      txt_jifen: { style: 'strong', at: [16, 26], w: 88 },
      scro_items: { at: [108, 6], w: 252, h: 60, sideways: true },
      list_items: { in: 'scro_items', cell: BagEquipRender, layout: horizontal({ gap: 4 }) },
      txt_state: { style: 'dim', align: 'right', at: [370, 27], w: 94 },
      btn_get: { text: '领取', look: 'main', at: [366, 16], w: 100, h: 40 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && claim(this.data.point));
  }
  protected override dataChanged(): void {
    const { point = 0, reward } = this.data ?? {};
    const isReached = points() >= point;
    const isClaimed = isReached && !!gd.player.jifenList[point];
    this.txt_jifen.text = `${point}积分`;
    this.list_items.data = BoxUtil.getBoxList(reward);
    this.scro_items.scrollH = 0;
    this.btn_get.visible = isReached && !isClaimed;
    this.txt_state.text = isClaimed ? '已领取' : isReached ? '' : '未达成';
    this.shining = this.btn_get.visible;
  }
}

/** All rewards of the sacred beasts. */
export class JiFenRewardDialog extends withSkin(
  PopUpBase,
  skin('JiFenRewardDialogSkin', {
    frame: 'dialog',
    title: '积分奖励',
    w: 520,
    h: 440,
    parts: {
      list_steps: { at: [20, 64], w: 480, h: 356, scroll: 'down', cell: JiFenRewardRender, layout: vertical({ gap: 6 }) },
    },
  }),
) {
  protected override myCreated(): void {
    this.hear(gd.player, { mirror: this.updateInfo, points: this.updateInfo });
  }

  override refr(): void {
    this.updateInfo();
  }
  private updateInfo(): void {
    this.list_steps.data = pointRewards.toldTo(this)[0] ?? [];
  }
}
