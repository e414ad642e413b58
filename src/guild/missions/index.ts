import { feature } from '../../core/features';
import { GuildTaskPanelTab } from './GuildTaskPanel';

feature({ pages: { GuildTaskPanelTab }, stage: 'gate' });
