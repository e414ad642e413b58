import { feature } from '../core/features';
import { ZhanChongData } from './ZhanChongData';
import { ZhanlingData } from './ZhanlingData';
import './beasts';
import './companions';
import './compound';
import './forms';
import './hints';
import './souls';
import './spirits';

feature({
  stage: 'bamboo',
  stores: {
    zhanchong: ZhanChongData,
    zhanling: ZhanlingData,
  },
});
