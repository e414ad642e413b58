import { rowsOf } from '../config/cm';
import { feature } from '../core/features';
import { gd } from '../core/live';
import type { AnglerData } from '../ui/AnglerData';
import { entered, hints, open, reset } from '../ui/hints/hint';
import { Logic } from '../util/Logic';

/** Whether the player could take a nest or loot one. */
function nestAttempts(): boolean {
  const { occupyCount = 0, lootCount = 0 } = gd.mochao.myMoChaoInfo ?? {};
  return occupyCount + lootCount > 0 && gd.mochao.isPlayTime() && !gd.mochao.getMyMoChaoData();
}

const rows = hints({
  checkZhanMenghint: {
    flag: 'zhanMengHint',
    on: ['FightLeagueMapPanel', 3072],
    gates: [reset, open(3072, 1)],
    when() {
      const { fldupIds, duplicateIds, emduplicateIds, dupIds } = gd.fightLeague;
      return fldupIds.some(id => (duplicateIds.includes(id) || emduplicateIds.includes(id)) && !dupIds.includes(id));
    },
    raise: 'always',
  },
  checkMoChaoJiFenHint: {
    flag: 'mochaoJiFenHint',
    on: ['MoChaoPanel'],
    gates: [reset, entered, open(412), () => gd.mochao.moChaoRewardInfo],
    when: () => nestAttempts() || rowsOf(gd.mochao.moChaoRewardInfo).some(reward => reward.status === 1),
  },
});

const checks = {
  /** 1 while the ladder has attempts left. */
  tianti_times: 0,
  /** `cross` asks for the ladder between servers. */
  checkTianTiData(notify = true, cross = 0): void {
    if (!entered()) return;
    const ladderOpen = cross ? Logic.checkOpenLevel(583, 15) : Logic.checkOpenLevel(590);
    this.tianti_times = Number(ladderOpen && (gd.tianti.tiantiInfo?.leftCount ?? 0) > 0);
    if (notify) this.tell('hints');
  },

  duelHint: false,
  /** The duel store tells whether the player can fight. */
  checkDuelHint(canFight: boolean): void {
    this.duelHint = false;
    if (!Logic.checkOpenLevel(3025)) return;
    this.duelHint = canFight;
    this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
