import { crossSiege } from '../../core/doors';
import { feature } from '../../core/features';
import { CrossSiegePop } from './CrossSiegePop';
import { SbkDonatePanel } from './SbkDonatePanel';

feature({ windows: { [crossSiege.type]: CrossSiegePop }, pages: { SbkDonatePanel }, stage: 'arena' });
