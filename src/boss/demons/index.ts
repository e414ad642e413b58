import { demonResult } from '../../core/doors';
import { feature } from '../../core/features';
import { MojiePanel } from './MojiePanel';
import { MojieResultPop } from './MojieResultPop';

feature({ windows: { [demonResult.type]: MojieResultPop }, pages: { MojiePanel }, stage: 'camp' });
