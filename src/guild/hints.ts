import { type Cell, rowsOf, type Table } from '../config/cm';
import type { DuplicatehhRow, JunxianRow, JxRankRow, MissionRow, UnionContributionRow } from '../config/rows';
import { rowsWith } from '../config/rowsWith';
import { splitCosts } from '../config/split';
import { feature } from '../core/features';
import { cm, gd } from '../core/live';
import { Reward } from '../core/Reward';
import type { AnglerData } from '../ui/AnglerData';
import { entered, hints, open, reset } from '../ui/hints/hint';
import { covered, type Step } from '../ui/hints/steps';
import { Logic } from '../util/Logic';

declare module '../config/rows' {
  interface JunxianRow extends Step {}
  interface JxRankRow extends Step {}
  interface UnionContributionRow {
    cost: Cell;
  }
  interface DuplicatehhRow {
    monsters: number;
    item: Cell;
    upper: number;
  }
  interface MissionRow {
    showcondition?: Cell;
  }
}

declare module '../config/cm' {
  interface Cm {
    junxian: Table<JunxianRow>;
    jx_rank: Table<JxRankRow>;
    unionContribution: Table<UnionContributionRow>;
    /** Stages of the guild boss instance: who comes, what summons it, and from which progress on it comes. */
    duplicatehh: Table<Table<DuplicatehhRow>>;
    mission: Table<Table<MissionRow>>;
  }
}

const GUILD_BOSS = 75;
const UNREAD = 0;
const REPUTATION_STORES = [20077, 20080];

/** Whether some boss of the guild can be summoned, comes, or is there. */
function guildBoss(): boolean {
  const [instance] = rowsWith(cm.duplicate, 'duplicateType', GUILD_BOSS);
  return rowsOf(cm.duplicatehh[instance?.id ?? 0]).some(({ monsters, item, upper }) => {
    const boss = gd.union.unionBossDic[monsters];
    const [[itemId, count] = [0, 0]] = splitCosts(item);
    return !!boss && ((gd.bag.itemCount[itemId] ?? 0) >= count || boss.process >= upper || boss.state === 1);
  });
}

/** Whether a mission of a kind can be claimed: 1 of the guild, 2 the demon hunt. */
const missionDone = (kind: number): boolean =>
  !!gd.lilian.missionTaskData[kind]?.some(
    task => task.status === Reward.ready && cm.mission[kind]?.[task.id] && Logic.checkCondition(cm.mission[kind][task.id]?.showcondition),
  );

function rankReached(): boolean {
  const rank = cm.junxian[gd.lilian.junxian_lev];
  return !!rank && !!cm.junxian[gd.lilian.junxian_lev + 1] && Logic.checkCondition(rank.condition) && covered(rank.cost, true);
}

const rows = hints({
  checkUnionDonateHint: {
    flag: 'unionDonateHint',
    full: true,
    on: [506],
    gates: [entered, reset, open(506), () => gd.union.haveUnion, () => cm.unionContribution[2]],
    when: () =>
      gd.bag.getCount(splitCosts(cm.unionContribution[2]?.cost)[0]?.[0] ?? 0, true) > 0 && (gd.union.leftItemDonateCount ?? 0) > 0,
  },
  checkUnionBossHint: { flag: 'unionBossHint', on: [506], gates: [reset, entered, open(506, 4)], when: guildBoss },

  checkJunXianAngler: { flag: 'junxian', full: true, gates: [entered, open(557), reset], when: rankReached },
  checkJunXianRankHint: {
    flag: 'jxRankHint',
    on: ['JunXianRankPanel', 3059],
    gates: [reset, open(3059, 2)],
    when() {
      const next = cm.jx_rank[gd.reputationTask.junxianId + 1];
      return !!next && (next.cost ? covered(next.cost) : Logic.checkCondition(next.condition));
    },
  },
  checkDailyOrWeekPointRewardHint: {
    flag: 'dailyOrWeekPointRewardHint',
    on: [404],
    gates: [entered, reset],
    when: () => gd.lilian.checkHint(),
  },
  checkQnbzHint: {
    flag: 'red_qnbzHint',
    on: [629, 'QnbzPage1'],
    gates: [reset, open(629, 1)],
    when: () => gd.lilian.shengyuZhuanPan > 0,
    raise: 'never',
  },
  checkDailyTaskHint: {
    flag: 'dailyTaskHint',
    on: ['DailyTaskPanel', 3059],
    gates: [reset, open(3059, 1)],
    when: () => gd.reputationTask.checkTaskRed(),
    raise: 'never',
  },
  checkDailyTaskShopHint: {
    flag: 'dailyTaskShopHint',
    on: ['DailyTaskPanel', 3059],
    gates: [reset, open(3059, 1)],
    when: () => REPUTATION_STORES.some(store => gd.activity.checkStoreHintByType(store)),
    raise: 'never',
  },
});

const checks = {
  /** Set with the applications to the guild. */
  union_apply: 0,
  union_redpackage: 0,
  /** Red packets. Without the guild page the dot stays as it is. */
  checkUnionAngler(notify = true): void {
    if (!entered()) return;
    if (Logic.checkOpenLevel(506))
      this.union_redpackage = Number(gd.union.haveUnion && gd.union.unionRedPackList.some(packet => !packet.isGet && !packet.isNull));
    if (notify) this.tell('hints');
  },

  email_read: 0,
  baodian_read: 0,
  /** Unread mails, and entries of the handbook that can be claimed. */
  checkEmailRead(notify = true): void {
    if (!entered()) return;
    this.email_read = Number(gd.email.emails.some(mail => mail.state === UNREAD));
    this.baodian_read = Number(gd.email.baodians.some(entry => entry.state === Reward.ready));
    if (notify) this.tell('hints');
  },

  guildTaskHint: false,
  moJiangHint: false,
  checkGuildTaskHint(): void {
    this.guildTaskHint = missionDone(1);
    this.moJiangHint = missionDone(2);
    this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
