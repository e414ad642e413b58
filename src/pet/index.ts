import { feature } from '../core/features';
import { ZhanChongData } from './ZhanChongData';
import { ZhanlingData } from './ZhanlingData';
import './hints';

feature({
  stage: 'bamboo',
  stores: {
    zhanchong: ZhanChongData,
    zhanling: ZhanlingData,
  },
});
