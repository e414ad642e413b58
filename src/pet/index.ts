import { feature } from '../core/features';
import { gd } from '../core/live';
import { ZhanlingData } from './ZhanlingData';
import './hints';
import { conditions } from './conditions';
import * as controls from './controls';

/** The kind of item that brings a pet. */
const PET = 409;

feature({
  controls,
  conditions,
  forms: { spirits: () => gd.zhanling.huanhuaDic },
  usedAtOnce: {
    [PET](pet) {
      if (pet in gd.zhanchong.battlePets) return false;
      gd.bag.useZhanChongItem = pet;
      return true;
    },
  },
  stage: 'bamboo',
  stores: {
    zhanling: ZhanlingData,
  },
});
