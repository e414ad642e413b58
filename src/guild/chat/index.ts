import { feature } from '../../core/features';
import { ChatPagePanel } from './ChatPagePanel';

feature({ windows: { 669: ChatPagePanel }, stage: 'gate' });
