import { feature } from '../../core/features';
import { NewShiquTipsDialog } from './NewShiquTipsDialog';

feature({ windows: { 605: NewShiquTipsDialog } });
