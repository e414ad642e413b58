import { type Tab, WidePop } from '../../ui/TabbedPop';

/** The window of the magic treasures. */
export class FaBaoPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '法宝', page: 'FaBaoPanel', hint: a => a.fabaoHint } };
}
