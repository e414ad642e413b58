import { feature } from '../../core/features';
import { FREE_GIFTS, FreeGiftPop } from './FreeGiftPop';
import { JuBaoPanel } from './JuBaoPanel';
import { MiZangPanel } from './MiZangPanel';

feature({ stage: 'vault', windows: { [FREE_GIFTS]: FreeGiftPop }, pages: { JuBaoPanel, MiZangPanel } });
