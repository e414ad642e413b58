import { feature } from '../../core/features';
import { RareTreasurePanel } from './RareTreasurePanel';

feature({ pages: { RareTreasurePanel } });
