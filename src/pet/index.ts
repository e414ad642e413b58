import { feature } from '../core/features';
import { SoulPetData } from './SoulPetData';
import { ZhanChongData } from './ZhanChongData';
import { ZhanlingData } from './ZhanlingData';
import './beasts';
import './companions';
import './compound';
import './forms';
import './hints';
import './spirits';

feature({
  stores: {
    soulPet: SoulPetData,
    zhanchong: ZhanChongData,
    zhanling: ZhanlingData,
  },
});
