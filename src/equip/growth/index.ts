import { feature } from '../../core/features';
import { JuLingPanel } from './JuLingPanel';
import { XingChengPanel } from './XingChengPanel';
import { XiuXianPop } from './XiuXianPop';

feature({
  stage: 'clouds',
  pages: { JuLingPanel, XingChengPanel, XiuXianPop },
});
