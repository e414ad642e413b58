import { rankings } from '../../core/doors';
import { feature } from '../../core/features';
import { RankPop } from './RankPop';

feature({ windows: { [rankings.type]: RankPop }, stage: 'gate' });
