import { feature } from '../../core/features';
import { ZLEquipCompoundPanel } from './ZLEquipCompoundPanel';
import { ZLEquipCompoundPanel2 } from './ZLEquipCompoundPanel2';

feature({
  stage: 'snow',
  pages: { ZLEquipCompoundPanel, ZLEquipCompoundPanel2 },
});
