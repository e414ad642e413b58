import { feature } from '../../core/features';
import { BossCrossZhizunPop } from './BossCrossZhizunPop';
import { BossMiJingPop } from './BossMiJingPop';
import { BossShouLingPop } from './BossShouLingPop';
import { BossZhizunPop } from './BossZhizunPop';
import { NewWorldBoss } from './NewWorldBoss';

feature({ pages: { BossCrossZhizunPop, BossMiJingPop, BossShouLingPop, BossZhizunPop, NewWorldBoss }, stage: 'camp' });
