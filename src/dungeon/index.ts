import { feature } from '../core/features';
import { hudPages, hudWindows } from './hud';
import { results } from './results';
import './hints';
import { buttons } from './buttons';

feature({
  buttons,
  stage: 'crystal',
  windows: {
    ...results,
    ...hudWindows,
  },
  standing: {
    205: { layer: 'mainLayer' },
    210: { layer: 'mainLayer' },
    211: { layer: 'mainLayer' },
    223: { layer: 'mainLayer' },
    232: { layer: 'mainLayer' },
    234: { layer: 'mainLayer' },
    233: { layer: 'commonLayer' },
    471: { layer: 'commonLayer' },
  },
  pages: {
    ...hudPages,
  },
});
