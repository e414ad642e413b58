import { feature } from '../../core/features';
import { RareTreasurePanel } from './RareTreasurePanel';

feature({ stage: 'gate', pages: { RareTreasurePanel }, tabs: { RareTreasurePanel: { window: 560, tab: 16, name: '幻宠' } } });
