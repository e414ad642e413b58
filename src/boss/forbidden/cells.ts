import type { BossTiaoZhanRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { gd } from '../../core/live';
import { met } from '../../ui/words';
import { Logic } from '../../util/Logic';
import { isOpen, titleOf } from '../challenges/rules';
import { areaCell, stripCell } from '../parts/strip';
import { type AreaBoss, backAt, isComplete, isUp } from './pieces';

/** An area: what it asks for, and whether a piece of a treasure waits there. */
export const AreaItem = areaCell<BossTiaoZhanRow>('NewJinDiNameItemSkin', area => {
  const [condition] = splitText(area.openCondition, '&');
  return {
    name: titleOf(area),
    condition: condition && met(Logic.getConditionShow(condition), isOpen(area)),
    isLocked: !isOpen(area),
    hasDot: !!area.param && gd.xuanShang.getBossMiBao(area.type),
    tag: isComplete(area) ? '集齐' : '',
  };
});

export const AreaBossItem = stripCell<AreaBoss>('NewJinDiMonsterItemSkin', ({ monsterId, lacksPiece }) => ({
  monsterId,
  backAt: backAt(monsterId),
  hasDot: lacksPiece && isUp(monsterId),
}));

export const RelicBossItem = stripCell<AreaBoss>('YijiBossItemskin', ({ monsterId }) => ({ monsterId }));
