import { feature } from '../../core/features';
import { SbkDonatePanel } from './SbkDonatePanel';

feature({ pages: { SbkDonatePanel }, stage: 'arena' });
