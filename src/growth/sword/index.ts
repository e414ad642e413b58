import { swordHub } from '../../core/doors';
import { feature } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import * as controls from './controls';
import { FeiJianPinTuPanel } from './FeiJianPinTuPanel';
import { PinTuData } from './PinTuData';

/** The flying sword: the realm that it opens, its puzzles, and the intent behind it. */
class FeiJianPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    1: { name: '飞剑', page: 'FeiJianPinTuPanel' },
    2: { name: '剑意', page: 'JianZhongPanel' },
  };
}

feature({ stores: { pintu: PinTuData }, controls, stage: 'cliff', windows: { [swordHub.type]: FeiJianPop }, pages: { FeiJianPinTuPanel } });
