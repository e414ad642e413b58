import { feature } from '../../core/features';
import { MiniGamePanel } from './MiniGamePanel';

feature({ windows: { 553: MiniGamePanel }, stage: 'crystal' });
