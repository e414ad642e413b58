/*
 * Tests where the game runs: platform, channel, map and zone. The zone tests find the running
 * platform's entry in `conditionParam2` through `zoneEntry`, then differ in how they read a
 * missing entry or a minimum of 0, so they can't be merged without care.
 */
import { splitNum, splitText } from '../../config/split';
import { isMiniGame } from '../../core/host';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { getOperLv } from '../logic/host';
import { between, type Need, type Test, type Tests, within } from './need';

/**
 * `parseInt` keeps the leading digits, so "12abc" is looked up as 12.
 */
const onChannel: Test = ({ parts }) => parts.includes(Number.parseInt(String(Vars.$channel), 10));

/** Where the zone stands to the entry "platform#min#max" of the running platform. */
function zoneEntry({ row }: Need, zone: number): { min?: number; inside: boolean } | undefined {
  // From "1#100#200&2#0", platform 1 gets the bounds 100 to 200 and platform 2 a minimum of 0.
  const entry = splitText(row.conditionParam2, '&')
    .map(one => splitNum(one))
    .find(([platform]) => platform === Number(Vars.platform));
  return entry && { min: entry[1], inside: between(zone, entry[1]!, entry[2]!) };
}

/** Holds unless the platform's entry names the zone, or gives no bounds. */
const notNamed =
  (zone: () => number): Test =>
  need => {
    const entry = zoneEntry(need, zone());
    return !entry || (entry.min !== undefined && (entry.min === 0 || !entry.inside));
  };

/** Platform, channel, zone, host and the zones that play together. */
export const hostTests: Tests = {
  54: ({ value }) => getOperLv() >= value,
  209: ({ value }) => value === (isMiniGame() ? 2 : 1),
  222({ value }) {
    const map = cm.map[gd.map.curMapId];
    return !map || map.mapType === value;
  },
  266: ({ value }) => gd.kuafu.kuafuNum <= value,
  267: ({ value }) => gd.kuafu.kuafuNum > value,
  // An entry is required; without a minimum, or with 0, it covers every zone of the platform.
  289(need) {
    const entry = zoneEntry(need, Vars.mergedServerid);
    return !!entry && (!entry.min || entry.inside);
  },
  290: notNamed(() => Vars.mergedServerid),
  304: onChannel,
  // For an entry "1#0#0" on platform 1 this fails, whereas `notNamed` holds.
  310(need) {
    const entry = zoneEntry(need, Vars.serverid);
    return !entry || (!!entry.min && !entry.inside);
  },
  311: notNamed(() => Vars.serverid),
  318: within(() => gd.kuafu.MidSerList.length),
  322: onChannel,
};
