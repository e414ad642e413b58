import { type Tab, WidePop } from '../../ui/TabbedPop';

/** Smelting in a window of its own, for whoever needs points. */
export class SmeltPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '熔炼', page: 'CloudTraderPanel' } };
}
