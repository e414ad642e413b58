import { feature } from '../../core/features';
import { RankPop } from './RankPop';

feature({ windows: { 529: RankPop }, stage: 'gate' });
