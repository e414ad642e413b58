import { feature } from '../../core/features';
import { MojiePanel } from './MojiePanel';
import { MojieResultPop } from './MojieResultPop';

feature({ windows: { 747: MojieResultPop }, pages: { MojiePanel }, stage: 'camp' });
