import { feature } from '../../core/features';
import { JuBaoPanel } from './JuBaoPanel';
import { MiZangPanel } from './MiZangPanel';

feature({ pages: { JuBaoPanel, MiZangPanel } });
