import { feature } from '../core/features';
import { AnglerData } from './AnglerData';
import { NoticeBuyDialog } from './dialogs/NoticeBuyDialog';
import './frames';
import './parts';

feature({
  stores: { angler: AnglerData },
  windows: { 853: NoticeBuyDialog },
});
