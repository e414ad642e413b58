import type { BossTiaoZhanRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { isOpen, titleOf } from '../challenges/rules';
import { areaCell, stripCell } from '../parts/strip';
import { firstNeed } from '../parts/words';
import { type AreaBoss, backAt, isComplete, isUp } from './pieces';

const Color = { chosen: 46, open: 48, closed: 49 } as const;

/** An area: what it asks for, and whether a piece of a treasure waits there. */
export const AreaItem = areaCell<BossTiaoZhanRow>('NewJinDiNameItemSkin', (area, _index, isChosen) => {
  const condition = firstNeed(area.openCondition);
  return {
    name: titleOf(area),
    condition:
      condition &&
      Html.str(Logic.getConditionShow(condition), getCol(isOpen(area) ? (isChosen ? Color.chosen : Color.open) : Color.closed)),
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

/** The same where all servers meet: also the level of the boss, and whether the player has its piece. */
export const SharedBossItem = stripCell<AreaBoss>('JinDiMonsterItemSkin', ({ monsterId, lacksPiece, hasPiece }) => ({
  monsterId,
  backAt: backAt(monsterId),
  level: `${cm.getMonsterConfig(monsterId)?.showLevel ?? 0}级`,
  isOwned: hasPiece,
  hasDot: lacksPiece && isUp(monsterId),
}));

export const RelicBossItem = stripCell<AreaBoss>('YijiBossItemskin', ({ monsterId }) => ({ monsterId }));
