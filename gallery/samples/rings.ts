import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { samples } from '../game';
import { dressUp } from './character';

const open =
  (data: unknown = null) =>
  () => {
    dressUp();
    const look = { count: 80, canActivity: true, power: 0, danNum: 0 };
    gd.wing.roleWing = { wingId: 8014, illusionId: 8014, ...look };
    gd.foot.roleFoot = { footmarkId: 8, illusionId: 8, ...look };
    Object.assign(gd.wing, { wingGroup: 3, wingZengFuLevel: 2 });
    gd.foot.footGroup = 2;
    return new UIData(data);
  };
samples[515] = open();
samples[692] = open({ from: 1, herotype: 1 });
samples[6890] = open({ from: 2, herotype: 1 });
