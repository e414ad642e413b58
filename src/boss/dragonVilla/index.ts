import { feature } from '../../core/features';
import { DragonVillaSgboss, DragonVillaWjboss } from './BossInfo';
import { DragonEmpire } from './DragonEmpire';
import { DragonVillaBoss, NewDragonVillaBoss } from './DragonVillaBoss';
import { DragonVillaFarm } from './DragonVillaFarm';

feature({
  pages: { DragonEmpire, DragonVillaBoss, DragonVillaFarm, DragonVillaSgboss, DragonVillaWjboss, NewDragonVillaBoss },
  stage: 'camp',
});
