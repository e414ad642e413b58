import { feature } from '../../core/features';
import { StarArmBuild } from './StarArmBuild';
import { StarArmDisassemble } from './StarArmDisassemble';

feature({
  stage: 'stars',
  pages: { StarArmBuild, StarArmDisassemble },
});
