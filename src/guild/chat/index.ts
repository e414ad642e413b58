import { chatPicker } from '../../core/doors';
import { feature } from '../../core/features';
import { ChatPagePanel } from './ChatPagePanel';

feature({
  windows: { [chatPicker.type]: ChatPagePanel },
  standing: { [chatPicker.type]: { attached: true } },
  stage: 'gate',
});
