import { feature } from '../../core/features';
import { QnbzPage, QnbzPage1 } from './KillPages';

feature({ pages: { QnbzPage, QnbzPage1 }, stage: 'camp' });
