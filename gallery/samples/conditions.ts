import { entriesOf } from '../../src/config/cm';
import type { ConditionRow } from '../../src/config/rows';
import { feature } from '../../src/core/features';
import { cm } from '../../src/core/live';
import { ItemRenderer } from '../../src/engine/List';
import { tile } from '../../src/engine/layouts';
import { skin, withSkin } from '../../src/engine/skin';
import { PopUpBase } from '../../src/ui/PopUpBase';
import { checkACondition, getConditionShow } from '../../src/util/conditions/conditions';
import { Html } from '../../src/util/Html';
import { getCol } from '../../src/util/logic/colours';

type Row = [id: string, row: ConditionRow];
const colour = { met: 50, missing: 49 };

const cellSkin = skin('SampleConditionSkin', {
  w: 300,
  h: 26,
  parts: { txt_type: { w: 40, style: 'dim' }, txt_parameter: { w: 120, style: 'dim' }, txt_state: {} },
  rows: 'txt_type txt_parameter txt_state ~',
});

class ConditionCell extends withSkin(ItemRenderer<Row>, cellSkin) {
  protected override dataChanged(): void {
    if (!this.data) return;
    const [id, row] = this.data;
    const holds = checkACondition(row);
    this.txt_type.text = row.conditionType;
    this.txt_parameter.text = String(row.conditionParam || '');
    this.txt_state.html = Html.str(getConditionShow(id), getCol(holds ? colour.met : colour.missing));
  }
}

const windowSkin = skin('SampleConditionsSkin', {
  frame: 'window',
  title: '条件',
  parts: {
    txt_count: { style: 'dim' },
    scro_rows: { w: 612, h: 430 },
    list_rows: { in: 'scro_rows', w: 612, cell: ConditionCell, layout: tile({ columns: 2, gap: 12 }) },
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
