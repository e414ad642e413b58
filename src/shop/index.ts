import { feature } from '../core/features';
import { NewFakeVipData } from './NewFakeVipData';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';

feature({
  buttons,
  controls,
  stage: 'market',
  stores: {
    newFakeVipData: NewFakeVipData,
  },
});
