import { feature } from '../../core/features';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import { XunbaoChaptersPanel } from './chapters';
import { EquipRoadPanel } from './EquipRoadPanel';
import { ValdorPanel, ValdorPop } from './ValdorPanel';
import { XunbaoRoadDialog } from './XunbaoRoadDialog';
import { GOAL_ROADS, ROAD_LEVEL } from './XunbaoRoadGoalItem';
import { XunbaoRoadPanel } from './XunbaoRoadPanel';
import { ZhenChongPop } from './ZhenChongPop';

/** The levels of the road, each with its beast, and the same in chapters. */
class XunbaoRoadPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '寻宝', title: '寻宝之路', page: 'XunbaoRoadPanel' },
    1: { name: '章节', title: '寻宝之路', page: 'XunbaoChaptersPanel' },
  };
}

/** Windows that only the operator's links open; their numbers are ours. */
const ALL_LEVELS = 5771;
const BEASTS = 5772;

feature({
  stage: 'market',
  windows: { [GOAL_ROADS]: ZhenChongPop, [ROAD_LEVEL]: XunbaoRoadDialog, [ALL_LEVELS]: ValdorPop, [BEASTS]: XunbaoRoadPop },
  pages: { EquipRoadPanel, ValdorPanel, XunbaoChaptersPanel, XunbaoRoadPanel },
});
