import type { Cell } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { splitNum } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { hints, open, reset } from '../../ui/hints/hint';
import { covered } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';
import { openWithAttempts } from './floors';

declare module '../../config/rows' {
  interface DuplicateRow {
    groupId?: number;
    /** Items that open the instance when no attempt is left. */
    needitems?: Cell;
  }
}

const PERSONAL = 43;
const DEMON_GOD = 127;
const HOLY_SWORD = 74;
const HOLY_BEAST = 95;
const BEAST_GROUPS = [61, 62, 63, 64];

const instances = (type: number): readonly DuplicateRow[] => rowsWith(cm.duplicate, 'duplicateType', type);
const hasAttempts = ({ id }: DuplicateRow): boolean => (gd.boss.dupCountData[id] ?? 0) > 0;

const rows = hints({
  checkPersonBossHint: {
    flag: 'personBossHint',
    on: [549],
    gates: [reset, open(549, 10)],
    when: () => instances(PERSONAL).some(hasAttempts),
    raise: 'always',
  },
  checkMoShenBossHint: {
    flag: 'moShenBossHint',
    gates: [reset, open(549, 15)],
    when: () => instances(DEMON_GOD).some(hasAttempts),
    raise: 'always',
  },
  checkShengShouSLHint: {
    flag: 'shengShouSLHint',
    full: true,
    on: ['ShengShouSLPanel'],
    gates: [reset, open(3040)],
    when: () => BEAST_GROUPS.some(openWithAttempts) || instances(HOLY_BEAST).some(row => hasAttempts(row) || covered(row.needitems)),
    raise: 'always',
  },
});

const checks = {
  /** Instances of the holy sword: 1 asks for those of the listed groups, 0 for all others. */
  zhuanShuMiJingHint(kind: number): boolean {
    if (!Logic.checkOpenLevel(422, 1)) return false;
    const listed = splitNum(cm.global[370003]?.value);
    return instances(HOLY_SWORD).some(
      row => listed.includes(row.groupId ?? 0) === (kind === 1) && Logic.checkCondition(row.showCondition) && hasAttempts(row),
    );
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
