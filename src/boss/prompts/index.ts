import { bossPrompt, campCountdown, forbiddenBossPrompt } from '../../core/doors';
import { feature } from '../../core/features';
import { personalBossPrompt } from '../doors';
import { BossPromptDialog, JindiBossPromptDialog, PersonBossPromptDialog } from './prompts';
import { ShenMoTime } from './ShenMoTime';

feature({
  windows: {
    [personalBossPrompt.type]: PersonBossPromptDialog,
    [bossPrompt.type]: BossPromptDialog,
    [forbiddenBossPrompt.type]: JindiBossPromptDialog,
    [campCountdown.type]: ShenMoTime,
  },
  standing: {
    [personalBossPrompt.type]: { prompt: true },
    [bossPrompt.type]: { prompt: true },
    [forbiddenBossPrompt.type]: { prompt: true },
    [campCountdown.type]: { layer: 'mainLayer' },
  },
  stage: 'camp',
});
