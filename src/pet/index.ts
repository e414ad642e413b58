import { feature } from '../core/features';
import { ZhanChongData } from './ZhanChongData';
import { ZhanlingData } from './ZhanlingData';
import './hints';
import * as controls from './controls';

feature({
  controls,
  stage: 'bamboo',
  stores: {
    zhanchong: ZhanChongData,
    zhanling: ZhanlingData,
  },
});
