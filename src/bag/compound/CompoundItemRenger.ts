import { Item } from '../../config/item';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { Ticker } from '../../ui/Ticker';
import { Html } from '../../util/Html';

/** A material: what the player has of it and what the recipe takes. */
export interface Material extends CellRecord {
  held: number;
  needed: number;
  /** The piece is worn now. */
  worn?: boolean;
}

const WIDTH = 84;
const LINE = 18;
const ENOUGH = '#62E06A';
const SHORT = '#FF7A66';

/** The cell of a material, with its name and "held/needed". */
export class CompoundItemRenger extends BagEquipRender {
  private readonly nameLine = new Ticker({ size: 13, align: 'center' });

  protected override createChildren(): void {
    super.createChildren();
    this.addChild(this.nameLine)
      .setSize(WIDTH, LINE)
      .setPosition((60 - WIDTH) / 2, 62);
    this.nameLine.includeInLayout = this.count.includeInLayout = false;
    this.count.style({ align: 'center', size: 14 });
    this.count.setSize(WIDTH, LINE).setPosition((60 - WIDTH) / 2, 62 + LINE);
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { data } = this;
    this.nameLine.text = '';
    if (!data || data.isNull) return;
    const { held, needed, worn, config } = data as Material;
    this.nameLine.text = config?.[Item.name];
    this.nameLine.color = Html.getItemColor(config?.[Item.quality] ?? 0);
    this.count.text = `${Html.numToWan(held)}/${Html.costToWan(needed)}`;
    this.count.color = held >= needed ? ENOUGH : SHORT;
    if (worn) this.tab('worn', 'y_com_txt_cdz', 3);
  }
}
