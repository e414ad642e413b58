import { goalRoads } from '../../core/doors';
import { feature } from '../../core/features';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import { allGoalRoads, goalRoadLevel, roadBeasts } from '../doors';
import { XunbaoChaptersPanel } from './chapters';
import { EquipRoadPanel } from './EquipRoadPanel';
import { ValdorPanel, ValdorPop } from './ValdorPanel';
import { XunbaoRoadDialog } from './XunbaoRoadDialog';
import { XunbaoRoadPanel } from './XunbaoRoadPanel';
import { ZhenChongPop } from './ZhenChongPop';

/** The levels of the road, each with its beast, and the same in chapters. */
class XunbaoRoadPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '寻宝', title: '寻宝之路', page: 'XunbaoRoadPanel' },
    1: { name: '章节', title: '寻宝之路', page: 'XunbaoChaptersPanel' },
  };
}

feature({
  stage: 'market',
  windows: {
    [goalRoads.type]: ZhenChongPop,
    [goalRoadLevel.type]: XunbaoRoadDialog,
    [allGoalRoads.type]: ValdorPop,
    [roadBeasts.type]: XunbaoRoadPop,
  },
  pages: { EquipRoadPanel, ValdorPanel, XunbaoChaptersPanel, XunbaoRoadPanel },
});
