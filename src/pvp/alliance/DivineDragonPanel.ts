import { gd } from '../../core/live';
import type { List } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { buttonLooks } from '../../engine/theme';
import type { AnglerData } from '../../ui/AnglerData';
import { page } from '../../ui/PopCommon';
import { TabCommon } from '../../ui/TabCommon';
import { TabCell, type TabRecord } from '../../ui/tabs';

const HUB = { window: 3072, tab: 4 } as const;
const COLUMN = 132;

const pages: Readonly<Record<number, { name: string; page: string; hint(angler: AnglerData): boolean }>> = {
  1: { name: '卧龙山庄', page: 'DragonCallPanel', hint: angler => angler.dragoncCallHint },
  2: { name: '境界装备', page: 'ShengHunEquipPanel', hint: angler => angler.shengHunHint || angler.shengHunQiangHuaHint },
};

/** A tab that leaves a whole page room beside it. */
buttonLooks.slimRow = { ...buttonLooks.row!, width: COLUMN, text: { font: 'title', size: 17 } };
class SlimTab extends TabCell {
  constructor() {
    super('slimRow');
  }
}

const DivineDragonPanelSkin = skin('DivineDragonPanelSkin', {
  w: COLUMN + 8 + 604,
  h: 480,
  parts: { group_page: { at: [COLUMN + 8, 0], w: 604, h: 480 } },
});

/** The dragons of the alliances, and the equipment that comes from them. */
export class DivineDragonPanel extends withSkin(TabCommon, DivineDragonPanelSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HUB.window;
    this.parentIndex = HUB.tab;
    for (const [value, { name }] of Object.entries(pages)) this.radioName[Number(value)] = name;
  }
  override refr(): void {
    super.refr();
    // The window names a tab once; from then on the player's choice holds.
    if (this.opd) this.opd.args[1] = 0;
  }

  protected override createRadio(records: TabRecord[]): List<TabRecord> {
    const list = super.createRadio(records);
    list.renderer = SlimTab;
    this.scro?.setPosition(0, 0).setSize(COLUMN, 480);
    return list;
  }
  protected override onRadioSelected(value: number): void {
    const chosen = pages[value];
    this.changePage(chosen ? page(chosen.page) : null);
    super.onRadioSelected(value);
  }
  override updaRedHint(): void {
    for (const { radio } of (this.radioList?.cells ?? []) as readonly TabCell[])
      this.updateHint(radio, pages[Number(radio.value)]?.hint(gd.angler), COLUMN - 14);
  }
}
