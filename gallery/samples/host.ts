/*
 * Registers a made-up window with tabs, one of which holds a page with tabs of its own. Two page
 * classes come from one factory and differ in width and columns. Cost line, button hint and tab
 * hint all go back to the same cost, and both host and page listen to the bag, so a change of its
 * items reaches them while the window is open. The level gates at the end refer to the window and
 * tab numbers used in the classes.
 */
import { feature } from '../../src/core/features';
import { gd } from '../../src/core/live';
import type { RadioButton } from '../../src/engine/Button';
import { tile } from '../../src/engine/layouts';
import { skin, withSkin } from '../../src/engine/skin';
import { BagEquipRender } from '../../src/ui/item/BagEquipRender';
import { cellRecord } from '../../src/ui/item/CellRecord';
import { UseConsumptionOb } from '../../src/ui/item/UseConsumptionOb';
import { UIEffect } from '../../src/ui/marks';
import { PopCommon, page } from '../../src/ui/PopCommon';
import { TabCommon } from '../../src/ui/TabCommon';
import { UIBase } from '../../src/ui/UIBase';
import { Logic } from '../../src/util/Logic';
import { addRows, sampleRows } from '../game';
import { item } from '../props';

/** A tabbed window as features have them: gated tabs, a list of items, a cost line and red dots that follow the bag. */
const HOST = 9999;

/**
 * The same parts for any width: list and rule take the full w, and only the number of columns has
 * to be chosen to fit it.
 */
const bagSkin = (name: string, w: number, columns: number) =>
  skin(name, {
    w,
    h: 484,
    parts: {
      scro_items: { w, h: 404 },
      list_items: { in: 'scro_items', cell: BagEquipRender, layout: tile({ columns, gap: 8 }) },
      img_rule: { source: 'ui:rule', w, h: 2 },
      txt_space: { w: 100, h: 44, valign: 'middle' },
      btn_up: { text: '强化', look: 'main', w: 132 },
    },
    rows: `scro_items
         img_rule
         txt_space ~ btn_up`,
  });

const cost = () => `${item('强化石')}#500&${item('灵羽')}#20`;
/**
 * Goes through the same cost() as the cost line, so the hints cannot disagree with the price on
 * show.
 */
const enough = () => Logic.checkCostItems(cost());

/** A page with many items, as wide as its host has room. */
const bagPage = (name: string, w: number, columns: number) =>
  class extends withSkin(UIBase, bagSkin(name, w, columns)) {
    protected override myCreated(): void {
      super.myCreated();
      this.addAutoEventListener(() => this.showCost(), this.btn_up);
      // Spending or gaining items changes what is affordable, so the cost line and the button are
      // redone without refilling the list.
      this.hear(gd.bag, { items: this.showCost });
    }
    override refr(): void {
      super.refr();
      // 100 cells over 97 ids: the last three repeat 1000, 1001 and 1002, so the list also holds
      // the same item twice.
      const ids = Array.from({ length: 100 }, (_, i) => 1000 + (i % 97));
      // Squares give uneven counts between 1 and 120; i = 10 gives 101 and i = 11 gives 2.
      this.list_items.data = ids.map((id, i) => cellRecord(id, 1 + ((i * i) % 120)));
      this.showCost();
    }
    showCost(): void {
      this.addUseConsumption(new UseConsumptionOb(cost(), null, null, false, false, false), 0, 446);
      this.updateHint(this.btn_up, enough());
      this.updateUIEff(this.btn_up, enough() ? UIEffect.BUTTON_EFF_RED : null);
    }
  };
const SampleBagPage = bagPage('SampleBagPageSkin', 604, 9);
const SampleSmallPage = bagPage('SampleSmallPageSkin', 432, 6);

/** A page that has tabs itself. */
class SampleTabsPage extends TabCommon {
  protected override myCreated(): void {
    super.myCreated();
    // The parent's number and tab index match the gate key 100 * HOST + 2 below; if the tab moves
    // in SampleHost, both must follow.
    Object.assign(this, { parentType: HOST, parentIndex: 2 });
    // The empty name keeps its index, so the last tab stays number 3, in step with radioKuafu.
    this.radioName = ['圣灵', '法宝', '', '剑魂'];
    this.radioKuafu = [false, false, false, true];
  }
  protected override onRadioSelected(value: number): void {
    this.changePage(new SampleSmallPage());
    super.onRadioSelected(value);
  }
}

class SampleHost extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['背包', '仓库', '圣灵', '', '飞升任务', '预告'];
    this.hear(gd.bag, { items: this.updaRedHint });
  }
  protected override onRadioSelected(value: number): void {
    // Values are positions in radioName: 2 is the page with its own tabs, 5 the preview, and the
    // rest share the bag page.
    this.changePage(
      value === 2 ? new SampleTabsPage() : value === 5 ? page('ActiveAdvancePanel') : new SampleBagPage(),
      this.radioName[value],
    );
    super.onRadioSelected(value);
  }
  protected override showBtnHint(radio: RadioButton): void {
    // Only the first tab can show a hint, and only while the cost can be paid.
    this.updateHint(radio, radio.value === 0 && enough());
  }
}

feature({ windows: { [HOST]: SampleHost } });
const gate = { openCondition: 100, openCondition1: 100, tips: '达到100级开启', tips1: '达到100级开启' };
// Gates tab 4 of the host and, under 999902, the first tab of the page inside tab 2. Both point to
// condition 100, which the next line adds.
sampleRows.open_level = { [HOST]: { 4: gate }, [100 * HOST + 2]: { 0: gate } };
addRows({ conditions: { 100: { conditionType: 1, conditionParam: 100, txt: '达到100级' } } });
