import { met } from '../../ui/words';
import { Logic } from '../../util/Logic';
import type { XingdouRow } from '../hints/floors';
import { areaCell, stripCell } from '../parts/strip';
import { backAt, type Floor, monsterOf } from './rules';

const nameOf = ({ bossArr: [first] }: Floor, index: number): string => first?.showText1 || `第${index + 1}层`;
const floorCell = (skinName: string, conditionOf: (first: XingdouRow | undefined, open: boolean) => string) =>
  areaCell<Floor>(skinName, (floor, index) => ({
    name: nameOf(floor, index),
    condition: conditionOf(floor.bossArr[0], floor.open),
    isLocked: !floor.open,
  }));
/** A floor: its name, and what it asks for. */
export const XdslBossBtnItem = floorCell('XdslBossBtnItemSkin', (first, open) => (first?.showText ? met(first.showText, open) : ''));
/** A floor of the sea, where only closed ones tell it. */
export const SeaFloorItem = floorCell('WuJiangHaiYuBtnSkin', (first, open) => (open || !first?.showText ? '' : met(first.showText, false)));
/** A floor of the ascension. */
export const DuJieFloorItem = areaCell<Floor>('DuJieFloorItemSkin', (floor, index) => ({
  name: nameOf(floor, index),
  condition: floor.open ? '' : met(Logic.getDiscontentCondition(floor.bossArr[0]?.condition), false),
  isLocked: !floor.open,
  isClosed: !floor.open,
  picture: `dj_map${index + 1}${floor.open ? '' : '_1'}`,
}));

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
