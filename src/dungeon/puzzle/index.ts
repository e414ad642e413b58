import { feature } from '../../core/features';
import { tileGame } from '../doors';
import { MiniGamePanel } from './MiniGamePanel';

feature({ windows: { [tileGame.type]: MiniGamePanel }, standing: { [tileGame.type]: { plays: true } }, stage: 'crystal' });
