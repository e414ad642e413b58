import { TabbedPop } from '../../ui/TabbedPop';

/** The souls of weapons and the insurance of equipment: their features bring the tabs. */
export class XiangYaoPuPop extends TabbedPop {}
