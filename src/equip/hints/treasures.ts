import { entriesOf, rowsOf, type Table } from '../../config/cm';
import type { HunqiRow, ShenbaoRow, ShenxuanzengfuRow } from '../../config/rows';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, nextOpen, type Step } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';
import { lackingFor } from '../furnace/wings';

declare module '../../config/rows' {
  interface ShenbaoRow extends Step {}
  interface ShenxuanzengfuRow extends Step {}
  interface HunqiRow extends Step {
    id: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    shenbao: Table<ShenbaoRow>;
    shenxuanzengfu: Table<Table<ShenxuanzengfuRow>>;
    /** Soul vessels by type. */
    hunqi: Table<Table<HunqiRow>>;
  }
}

const SELECTION_TYPES = [1, 2, 3, 4];
const WHOLE_ATLAS = 8;

const rows = hints({
  checkShenBaoHint: {
    flag: 'shenbaoHint',
    full: true,
    on: ['DouQiPanel', 560],
    gates: [reset, entered, open(560, 10)],
    when: () => covered(nextOpen(cm.shenbao, gd.shenbao.shenbaoLv)?.cost, true),
  },
  checkshenxuanhzHint: {
    flag: 'shenxuanhzHint',
    full: true,
    on: ['shenxuan_soul'],
    gates: [reset, entered, open(734)],
    when: (): boolean => SELECTION_TYPES.some(type => gd.angler.checkOneshenxuan(type)),
  },
  checkShenbingAnger: {
    flag: 'sbWear',
    on: ['ShenbingPanel', 507],
    off: 0,
    gates: [entered, reset, open(507, 10)],
    when: () =>
      entriesOf(cm.shenbing).some(
        ([key, row]) =>
          Logic.checkCondition(row.conditions) && (gd.shenbing.checkChuzhanHint(Number(key)) || gd.shenbing.checkSBWear(row.id)),
      ),
  },
  checkXiuXianHint: { flag: 'xiuxianHint', full: true, on: ['XiuXianPop'], gates: [], when: () => (gd.xiuxian.getNextState() ?? 0) > 0 },
  checkTuJianHint: {
    flag: 'tuJianHint',
    on: [629, 'TuJianPanel'],
    gates: [reset, open(629, 4)],
    when: () => rowsOf(gd.player.tuJianData).some(atlas => atlas.equipId.length === WHOLE_ATLAS && !atlas.hasReward),
    raise: 'always',
  },
});

const checks = {
  yihuoHint: false,
  /** Fire forms above the active one. One that can't be made at all ends the search, and nobody hears of it. */
  checkYihuoHint(notify = true): void {
    this.yihuoHint = false;
    if (!entered() || !Logic.checkOpenLevel(560)) return;
    const active = gd.shenbao.getActiveyihuo();
    for (const form of rowsOf(cm.yihuo)) {
      if (form.id <= active) continue;
      const recipe = gd.player.getYiHuoCurCompCfg(form.id);
      if (!recipe) return;
      this.yihuoHint = !lackingFor(recipe);
      if (this.yihuoHint) break;
    }
    if (notify) this.tell('hints');
  },

  /** Whether the boost of a kind of selection can rise. Its cost stands on the row of the present level. */
  checkOneshenxuan(type: number): boolean {
    const levels = cm.shenxuanzengfu[type];
    const level = gd.shenxuan.getShenxuanZfInfo(type)?.level ?? 0;
    const row = levels?.[Math.max(1, level)];
    return !!row && !!levels?.[level + 1] && Logic.checkCondition(row.condition) && covered(row.cost);
  },

  /** Soul vessels that can be activated. */
  hunqiIsHint: [] as number[],
  checkHunQiHint(): void {
    this.hunqiIsHint = rowsOf(cm.hunqi)
      .flatMap(rowsOf)
      .filter(row => Logic.checkCondition(row.condition) && !gd.hunqi.info.includes(row.id) && covered(row.cost))
      .map(row => row.id);
    this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
