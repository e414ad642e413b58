import { feature } from '../../core/features';
import * as controls from './controls';
import { EmailData } from './EmailData';

feature({ stores: { email: EmailData }, controls, stage: 'gate' });
