import { met } from '../../ui/words';
import { Logic } from '../../util/Logic';
import type { XingdouRow } from '../hints/floors';
import { areaCell, stripCell } from '../parts/strip';
import { backAt, type Floor, monsterOf } from './rules';

const floorCell = (skinName: string, conditionOf: (first: XingdouRow | undefined, open: boolean) => string, closes = false) =>
  areaCell<Floor>(skinName, ({ bossArr: [first], open }, index) => ({
    name: first?.showText1 || `第${index + 1}层`,
    condition: conditionOf(first, open),
    isLocked: !open,
    isClosed: closes && !open,
  }));
/** A floor: its name, and what it asks for. */
export const XdslBossBtnItem = floorCell('XdslBossBtnItemSkin', (first, open) => (first?.showText ? met(first.showText, open) : ''));
/** A floor of the sea, where only closed ones tell it. */
export const SeaFloorItem = floorCell('WuJiangHaiYuBtnSkin', (first, open) => (open || !first?.showText ? '' : met(first.showText, false)));
/** A floor of the ascension. */
export const DuJieFloorItem = floorCell(
  'DuJieFloorItemSkin',
  (first, open) => (open ? '' : met(Logic.getDiscontentCondition(first?.condition), false)),
  true,
);

const bossCell = (skinName: string, ready: string) =>
  stripCell<XingdouRow>(skinName, row => ({
    monsterId: monsterOf(row),
    name: row.name,
    backAt: backAt(row),
    ready,
    inWords: true,
  }));
export const XdslBossItem = bossCell('XdslBossItemSkin', 'Boss已刷新');
export const WuJiangHaiYuBossItem = bossCell('WuJiangHaiYuBossSkin', '已刷新');
