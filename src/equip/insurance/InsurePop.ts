import { TabbedPop } from '../../ui/TabbedPop';

/** The insurance of worn equipment. */
export class InsurePop extends TabbedPop {
  protected override readonly tabs = { 0: { name: '投保', page: 'InsurePanel' } };
}
