import { feature } from '../../core/features';
import { BossPromptDialog, JindiBossPromptDialog, PersonBossPromptDialog } from './prompts';
import { ShenMoTime } from './ShenMoTime';

feature({ windows: { 851: PersonBossPromptDialog, 854: BossPromptDialog, 857: JindiBossPromptDialog, 867: ShenMoTime }, stage: 'camp' });
