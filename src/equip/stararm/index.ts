import { feature } from '../../core/features';
import { StarArmBuild } from './StarArmBuild';
import { StarArmDisassemble } from './StarArmDisassemble';

feature({
  pages: { StarArmBuild, StarArmDisassemble },
});
