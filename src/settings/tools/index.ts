import { liveAssist, operatorConsole } from '../../core/doors';
import { feature } from '../../core/features';
import { modelTrial } from '../doors';
import { GmPop } from './GmPop';
import { LiveAssist } from './LiveAssist';
import { ModelChange } from './ModelChange';

feature({
  windows: { [liveAssist.type]: LiveAssist, [operatorConsole.type]: GmPop, [modelTrial.type]: ModelChange },
  standing: { [modelTrial.type]: { aside: true } },
});
