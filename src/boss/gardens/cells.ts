import type { XingdouRow } from '../hints/floors';
import { areaCell, stripCell } from '../parts/strip';
import { met } from '../parts/words';
import { backAt, type Floor, monsterOf } from './rules';

/** A floor: its name, and what a closed one asks for. */
export const XdslBossBtnItem = areaCell<Floor>('XdslBossBtnItemSkin', ({ bossArr: [first], open }, index) => ({
  name: first?.showText1 || `第${index + 1}层`,
  condition: open ? '' : met(first?.showText ?? '', false),
  isLocked: !open,
}));

const bossCell = (skinName: string, ready: string) =>
  stripCell<XingdouRow>(skinName, row => ({ monsterId: monsterOf(row), name: row.name, backAt: backAt(row), ready }));
export const XdslBossItem = bossCell('XdslBossItemSkin', 'Boss已刷新');
export const WuJiangHaiYuBossItem = bossCell('WuJiangHaiYuBossSkin', '已刷新');
