/*
 * Opens the settings window on each of its tabs, the second-password window in both states and the
 * cruise before and after purchase. The player's settings are filled in before a tab is shown, and
 * the pick-up table is regrouped once at load.
 */
import { cruise, hubPage, secondPassword } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { pickupTips } from '../../src/settings/doors';
import { content, sampleRows, samples, scenes } from '../game';

/** Settings as the zone would have kept them. */
function fillSettings(): void {
  const none = { state: false, state1: false, value: 0, value2: 0 };
  const on = [1131, 1151, 1158, 1159, 1171, 1192, 1195, 2012, 2013, 1187, 1170, 1230, 1232, 1200, 1203].map(
    key => [key, { value: 0 }] as const,
  );
  const amounts = [
    [1162, 40],
    [1163, 75],
    [1189, 50],
    [1140, 20],
    [1170, 30],
    [1187, 60],
    [1188, 25],
  ] as const;
  gd.player.settingDic = Object.fromEntries(on.map(([key]) => [key, { ...none, key, state: true }]));
  // Runs after the switches are stored and merges over them. So 1170 and 1187 stay on and gain an
  // amount, while 1162, which is not among the switches, starts from none and stays off.
  for (const [key, value] of amounts) gd.player.settingDic[key] = { ...none, ...gd.player.settingDic[key], key, value };
  Object.assign(gd.player, { roleName: '青衫不改', uid: Long.createLongFromNumber(100_231) });
}

/** The filter as the game derives it from the table of its things. */
const pickup: Record<number, Record<number, unknown>> = {};
// Groups the rows by type and then by id, making the inner record when a type first turns up.
for (const row of Object.values(content.tables.pickup_id!) as { id: number; type: number }[]) (pickup[row.type] ??= {})[row.id] = row;
sampleRows.pickup = pickup;

const tab = (index: number) => () => {
  fillSettings();
  uim.show(579, hubPage.tell(undefined, index));
};
samples[579] = tab(0);
samples[605] = () => pickupTips.open(1);
for (const [name, index] of Object.entries({ 'settings protection': 1, 'settings fight': 2, 'settings pick-up': 3, 'settings keys': 4 }))
  scenes[name] = tab(index);
scenes['516 set'] = () => {
  Object.assign(gd.secondaryCode, { isSet: 1, state: 1, isReset: 0 });
  secondPassword.open();
  return () => {
    uim.hide(516);
    // The secondary code state is shared by everything that reads gd, so it is put back for the
    // scenes that follow.
    Object.assign(gd.secondaryCode, { isSet: 0, state: 0 });
  };
};
scenes['516 not set'] = () => {
  secondPassword.open();
};

/** A cruise that was bought, or not yet. */
const sail = (state: number) => () => {
  // Both states take the same number: 1 for bought and 0 for not yet.
  Object.assign(gd.xunhang, { state, highstate: state, setlist: { 0: 1002, 1: 0, 2: 1001 }, autoRelive: true });
  cruise.open();
};
scenes['693 bought'] = sail(1);
scenes['693 not bought'] = sail(0);
