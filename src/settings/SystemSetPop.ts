import { Capability } from '../core/Capability';
import { PopCommon } from '../ui/PopCommon';
import type { UIBase } from '../ui/UIBase';
import { SystemSet_jc } from './basic/SystemSet_jc';
import { SystemSet_bh } from './pages/SystemSet_bh';
import { SystemSet_key } from './pages/SystemSet_key';
import { SystemSet_sq } from './pages/SystemSet_sq';
import { SystemSet_zd } from './pages/SystemSet_zd';

/** Tabs by their number, which links from other windows name. */
const TABS: readonly (readonly [title: string, Page: new () => UIBase])[] = [
  ['基础', SystemSet_jc],
  ['保护', SystemSet_bh],
  ['战斗', SystemSet_zd],
  ['拾取', SystemSet_sq],
  ['按键', SystemSet_key],
];
const KEYS = 4;

/** All that the player can set. */
export class SystemSetPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = TABS.map(([title]) => title);
    if (Capability.mobileUI) this.radioName.length = KEYS; // phones have no keys
  }

  protected override onRadioSelected(value: number): void {
    const [title, Page] = TABS[value] ?? TABS[0]!;
    this.changePage(new Page(), `${title}设置`);
    super.onRadioSelected(value);
  }
}
