import { least, setting } from '../config/setting';
import { feature } from '../core/features';
import { gd } from '../core/live';
import type { AnglerData } from '../ui/AnglerData';
import { entered, hints, open, reset } from '../ui/hints/hint';

/** The currency of the sealed land. */
const SEAL = 93;
/** With how much 封印值 (item 93) the page of the disaster's bosses has a red dot. */
const enoughSeal = setting(220003, least);
const DEMON_MIRROR = 2;

const rows = hints({
  checkFmmjHint: {
    flag: 'fmmjHint',
    on: [422],
    gates: [reset, entered, open(3070)],
    when: () => (gd.player.SYFYInfo[DEMON_MIRROR] ?? 0) > 0,
    raise: 'always',
  },
  checkSealValueHint: {
    flag: 'sealValueHint',
    on: ['KuaFuJumpTip3', 3059],
    gates: [reset, entered, open(422)],
    when: () => gd.player.sealValue > 0,
  },
  checkTianZaiHint: {
    flag: 'tianzaiHint',
    on: [766],
    gates: [reset, entered, open(76601, 2)],
    when: () => gd.bag.getCount(SEAL) >= enoughSeal(),
  },
});

const checks = {
  red_godTower: false,
  red_godTowerFund: false,
  /** The fund page of the tower hasn't been seen yet. */
  red_godFundFirst: true,
  checkGodTowerAngler(notify = true): boolean {
    this.red_godTowerFund = this.red_godFundFirst || !!gd.godTower.getFundHint();
    this.red_godTower = this.red_godTowerFund || !!gd.godTower.getHint();
    if (notify) this.tell('hints');
    return this.red_godTower;
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
