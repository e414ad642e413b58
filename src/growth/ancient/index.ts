import { feature } from '../../core/features';
import { RareTreasurePanel } from './RareTreasurePanel';

feature({ stage: 'gate', pages: { RareTreasurePanel } });
