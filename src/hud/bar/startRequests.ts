import { entriesOf } from '../../config/cm';
import { cm } from '../../core/live';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { FeijianModel } from '../../net/modules/FeijianModel';
import { FeishengtaskModel } from '../../net/modules/FeishengtaskModel';
import { JulingModel } from '../../net/modules/JulingModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { Logic } from '../../util/Logic';

const DAILY_INSTANCE = 127;

/** The functions that were asked for, each with its tab. */
const asked = new Set<string>();

/** Asks for what the red dots of functions count, and for what their pages show: those that open later are asked for then. */
export function askForOpened(): void {
  const ifOpen = (functionId: number, tab: number, ask: () => void): void => {
    const place = `${functionId}#${tab}`;
    if (asked.has(place) || !Logic.checkOpenLevel(functionId, tab, 0, false)) return;
    asked.add(place);
    ask();
  };
  ifOpen(404, 3, () => WorldGardenModel.ins().send10(1));
  ifOpen(577, 3, () => RoleModel.ins().send97());
  ifOpen(577, 4, () => RoleModel.ins().send101());
  ifOpen(577, 5, () => FeishengtaskModel.ins().send3());
  ifOpen(3079, 0, () => FeijianModel.ins().send3());
  ifOpen(549, 15, () => {
    const daily = entriesOf(cm.duplicate).find(([, row]) => row.duplicateType === DAILY_INSTANCE);
    if (daily) DuplicateModel.ins().send44(Number(daily[0]));
  });
  ifOpen(549, 3, () => PlayModel.ins().send59());
}

/** Asks the zone for what the bottom bar shows and what its red dots count, as far as the functions are open. */
export function askForBarData(): void {
  JulingModel.ins().send1();
  XuanshangModel.ins().send18(9);
  WorldGardenModel.ins().send2(20801);
  PlayModel.ins().send36();
  asked.clear();
  askForOpened();
  RechargeModel.ins().send36();
}
