import { feature } from '../../core/features';
import { EquipRoadPanel } from './EquipRoadPanel';
import { XunbaoRoadDialog } from './XunbaoRoadDialog';
import { GOAL_ROADS, ROAD_LEVEL } from './XunbaoRoadGoalItem';
import { ZhenChongPop } from './ZhenChongPop';

feature({ windows: { [GOAL_ROADS]: ZhenChongPop, [ROAD_LEVEL]: XunbaoRoadDialog }, pages: { EquipRoadPanel } });
