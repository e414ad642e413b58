import { entriesOf } from '../../src/config/cm';
import type { ConditionRow } from '../../src/config/rows';
import { feature } from '../../src/core/features';
import { cm } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { ItemRenderer } from '../../src/engine/List';
import { tile } from '../../src/engine/layouts';
import { skin, withSkin } from '../../src/engine/skin';
import { PopUpBase } from '../../src/ui/PopUpBase';
import { checkACondition, getConditionShow } from '../../src/util/conditions/conditions';
import { Html } from '../../src/util/Html';
import { getCol } from '../../src/util/logic/colours';
import { samples } from '../game';

type Row = [id: string, row: ConditionRow];
const colour = { met: 7, missing: 49 };

const cellSkin = skin('SampleConditionSkin', {
  w: 300,
  h: 26,
  parts: { txt_row: { w: 212, h: 26, valign: 'middle' }, txt_state: { w: 72, h: 26, valign: 'middle', align: 'right' } },
  rows: 'txt_row ~ txt_state',
});

class ConditionCell extends withSkin(ItemRenderer<Row>, cellSkin) {
  protected override dataChanged(): void {
    if (!this.data) return;
    const [id, row] = this.data;
    const holds = checkACondition(row);
    this.txt_row.text = `${row.conditionType}  ${Html.esc(String(row.conditionParam ?? ''))}`;
    this.txt_state.text = Html.str(getConditionShow(id), getCol(holds ? colour.met : colour.missing));
  }
}

const windowSkin = skin('SampleConditionsSkin', {
  frame: 'window',
  title: '条件',
  parts: {
    txt_count: { style: 'dim' },
    scro_rows: { h: 430 },
    list_rows: { in: 'scro_rows', cell: ConditionCell, layout: tile({ columns: 2, gap: 12 }) },
  },
  rows: `txt_count
         scro_rows`,
});

/** Every row of the `conditions` table: its type and parameter, and its text in the colour that tells whether it holds. */
class SampleConditions extends withSkin(PopUpBase, windowSkin) {
  override refr(): void {
    super.refr();
    const rows = entriesOf(cm.conditions);
    this.list_rows.data = rows;
    this.txt_count.text = `${rows.filter(([, row]) => checkACondition(row)).length} / ${rows.length}`;
  }
}

const TYPE = 9998;
feature({ windows: { [TYPE]: SampleConditions } });
Object.assign(samples, { [TYPE]: () => new UIData() });
