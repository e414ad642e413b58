import { type Tab, WidePop } from '../../ui/TabbedPop';

/** The war for the nests. */
export class MoChaoPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '炼器', title: '炼器争夺', page: 'MoChaoPanel' },
  };
}
