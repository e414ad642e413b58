import { forgeHub, refining } from '../../core/doors';
import { feature } from '../../core/features';
import { NewCuilianPop } from './NewCuilianPop';

feature({
  windows: { [refining.type]: NewCuilianPop },
  standing: { [refining.type]: { replaces: forgeHub.type } },
  stage: 'forge',
});
