import { type Cell, entriesOf, rowsOf, type Table } from '../config/cm';
import type { AdvancetowRow, DujieRow, ReinxianlingRow, SkillwakeRow, StarupgradeRow, TrialRow } from '../config/rows';
import { feature } from '../core/features';
import { cm, gd, hm } from '../core/live';
import type { AnglerData } from '../ui/AnglerData';
import { entered, hints, open, reset } from '../ui/hints/hint';
import { covered, nextOpen, payable, type Step, someKey } from '../ui/hints/steps';
import { Logic } from '../util/Logic';

declare module '../config/rows' {
  interface ShenyinRow extends Step {
    showcondition?: Cell;
  }
  interface ReinxianlingRow extends Step {
    cost1?: Cell;
  }
  interface SkillwakeRow extends Step {}
  interface StarupgradeRow extends Step {}
  interface DujieRow extends Step {}
  interface TrialRow {
    type2?: number;
  }
  interface AdvancetowRow {
    id: number;
    conditions?: Cell;
    txtconditions?: Cell;
  }
}

declare module '../config/cm' {
  interface Cm {
    /** Levels of the immortal spirit: 1 its rebirth, 2 its rise. */
    reinxianling: Table<Table<ReinxianlingRow>>;
    skillwake: Table<Table<SkillwakeRow>>;
    /** Levels of the constellations by type. */
    starupgrade: Table<Table<Table<StarupgradeRow>>>;
    dujie: Table<DujieRow>;
    trial: Table<TrialRow>;
    /** Features to come, with a reward once they are open. */
    advancetow: Table<AdvancetowRow>;
  }
}

declare module '../config/rows' {
  interface ReinRow {
    cost?: Cell;
    /** Counts in place of `condition` where the world's rebirth level does. */
    condition2?: Cell;
  }
}

const HIGHEST_SPIRIT = 50;

function spiritRises(): boolean {
  const next = nextOpen(cm.reinxianling[2], gd.player.xl_upLevel);
  return !!next && (covered(next.cost) || covered(next.cost1));
}

function stageReached(): boolean {
  const next = nextOpen(cm.dujie, gd.player.duJieCfgId);
  return !!next && (!next.cost || covered(next.cost));
}

/** The next level of the divine seal. */
const nextSeal = () => cm.shenyin[gd.player.shenyinLv + 1];

/** Whether a trial has something to claim: a goal once the trial before it is done, or the reward for all goals. */
function trialReward({ cfgId, beans, hasAllReward }: (typeof gd.player.trialInfo)[number]): boolean {
  const before = gd.player.trialInfo.find(one => one.cfgId === cm.trial[cfgId]?.type2);
  const open = !before || before.beans.every(goal => goal?.isFinish);
  return (open && beans.some(goal => goal?.isFinish && !goal.isTaked)) || (!hasAllReward && beans.every(goal => goal?.isFinish));
}

const rows = hints({
  checkRoleReinLevelUp: {
    flag: 'role_rein_levelup',
    on: ['ReinTask', 507],
    off: 0,
    gates: [entered, reset, open(507)],
    when: (): number => gd.angler.checkReinHint(),
  },
  checkHSHint: { flag: 'huashenHint', full: true, on: ['HuashenPanel', 650], gates: [], when: () => hm.checkLevelUpHuashen() },
  checkSkillWakeHint: {
    flag: 'skillWakeHint',
    full: true,
    gates: [reset, open(504, 1)],
    when: () =>
      entriesOf(cm.skillwake).some(([id, levels]) => covered(levels[(gd.skill.skillAwakenList[Number(id)] ?? 0) + 1]?.cost, true)),
    raise: 'always',
  },
  checkXianLingUpHint: {
    flag: 'xlUpHint',
    on: [674, 'XianLingNewPanel'],
    gates: [reset, entered, open(674), () => gd.player.xl_upLevel < HIGHEST_SPIRIT],
    when: spiritRises,
  },
  checkXianLingZSHint: {
    flag: 'xlReinHint',
    full: true,
    on: ['XianLingZSPanel'],
    gates: [reset, entered, open(674, 1)],
    when: () => covered(nextOpen(cm.reinxianling[1], gd.player.xl_reinLevel)?.cost),
  },
  checkDuJieHint: { flag: 'dujieHint', on: ['DuJiePanel'], gates: [reset, open(3022)], when: stageReached, raise: 'always' },
  checkShenYinHint: {
    flag: 'shenyinHint',
    on: ['ShenYinPanel', 3021],
    gates: [reset, open(3021, 3), nextSeal],
    when: () => Logic.checkCondition(nextSeal()?.showcondition) && payable(nextSeal()?.cost),
    raise: 'always',
  },
  checkXingXiuHint: {
    flag: 'xingXiuHint',
    full: true,
    on: [502],
    gates: [reset],
    when: (): boolean => someKey(cm.starupgrade, type => gd.angler.checkXingXiuTypeHint(type)),
    raise: 'always',
  },
  checkStoryLineHint: {
    flag: 'storyHint',
    on: [577, 'StoreLinePanel'],
    gates: [reset, entered, open(577, 3)],
    when: () => someKey(gd.player.storyInfo, id => gd.player.storyHintByCfgId(id)),
    raise: 'always',
  },
  checkInvitationHint: {
    flag: 'invitationHint',
    on: [511],
    gates: [entered, () => gd.player.invitationData, reset],
    when: () => rowsOf(gd.player.invitationData).some(group => rowsOf(group).some(goal => goal.isReceivePrize === 1)),
  },
  checkTrialHint: { flag: 'trialHint', gates: [], when: () => gd.player.trialInfo.some(trialReward), raise: 'always' },
  checkAdvanceHint: {
    flag: 'advanceHint',
    on: [604],
    gates: [reset],
    when: () =>
      rowsOf(cm.advancetow).some(
        row => Logic.checkCondition(row.conditions) && Logic.checkCondition(row.txtconditions) && !gd.player.advanceRewArr.includes(row.id),
      ),
    raise: 'always',
  },
  /** Gains of the time offline wait to be claimed. */
  checkUnderLine: {
    flag: 'underline',
    on: [604],
    off: 0,
    gates: [entered, reset],
    when: () => gd.player.underlineinfo?.rewardState === 0 && gd.player.underlineinfo.rewardList.length > 0,
  },
});

const checks = {
  /** 1 when the next rebirth is possible. */
  checkReinHint(): 0 | 1 {
    const next = cm.rein[gd.player.reinId + 1];
    if (!next || (next.cost && !covered(next.cost, true))) return 0;
    const byWorld = gd.player.isJudgeWorldRein() && Logic.checkCondition(next.condition2);
    return byWorld || Logic.checkCondition(next.condition) ? 1 : 0;
  },
  /** Whether some constellation of a type can rise. */
  checkXingXiuTypeHint(type: number): boolean {
    const levels = gd.player.xingXiuData[type];
    return entriesOf(cm.starupgrade[type]).some(([star, steps]) => covered(steps[(levels?.[Number(star)] ?? 0) + 1]?.cost));
  },
  /** Is called, but has no dot of its own. */
  checkRoleSkillBreak(): void {},
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
