import { specialUI } from '../core/windowTypes';
import { typography } from '../engine/text';
import { divideAttrByGrp } from './common/attrSums';
import * as conditions from './conditions/conditions';
import * as colours from './logic/colours';
import * as host from './logic/host';
import * as items from './logic/items';
import * as links from './logic/links';
import * as looks from './logic/looks';
import * as lookups from './logic/lookups';
import * as names from './logic/names';
import * as numbers from './logic/numbers';
import * as openLevel from './logic/openLevel';
import * as payment from './logic/payment';
import * as power from './logic/power';
import * as slots from './logic/slots';
import { init, startup } from './logic/startup';
import * as wordFilter from './logic/wordFilter';

/**
 * The rules of the game under one name. Each file of logic/ holds one idea; the settings that are read at the start
 * are fields of the same object, so that everybody sees them change.
 */
export const Logic = Object.assign(startup, {
  ...conditions,
  ...colours,
  ...host,
  ...items,
  ...links,
  ...looks,
  ...lookups,
  ...names,
  ...numbers,
  ...openLevel,
  ...payment,
  ...power,
  ...slots,
  ...slots.seriesTests,
  ...wordFilter,
  /** The same numerals for days. */
  SectionToChinese1: numbers.SectionToChinese,
  divideAttrByGrp,
  init,
  specialUI,
});

typography.filter = wordFilter.filterText;
// Names lose their zone. Numbers stay as they are: only who shows one knows whether it is an amount, and tells it by `Html.numToWan`.
typography.shorter = text => text.replace(/\bS\d+\.(?=\S)/g, '');
