import type { Cell } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { numbers, setting } from '../../config/setting';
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

/** Which instances (`groupId` of `duplicate`) stand under 专属 in the window of the sleeping dragon. The others stand among the personal ones. */
const exclusiveGroups = setting(370003, numbers());
/** The instances of the holy sword that are shown: 1 for the exclusive ones, 0 for all others. */
export const instancesOf = (kind: number): DuplicateRow[] =>
  instances(HOLY_SWORD).filter(
    row => Number(exclusiveGroups().includes(row.groupId ?? 0)) === kind && Logic.checkCondition(row.showCondition),
  );

const checks = {
  zhuanShuMiJingHint: (kind: number): boolean => Logic.checkOpenLevel(422, 1) && instancesOf(kind).some(hasAttempts),
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
