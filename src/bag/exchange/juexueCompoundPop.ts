import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { juexuePopCompoundItem, productOf } from './juexuePopCompoundItem';
import { ProductStage } from './ProductStage';

/** Of the stage below the list. */
const HIGH = 240;

const SecretsSkin = skin('juexueCompoundPopSkin', {
  frame: 'tabbed',
  title: '合成',
  w: 680,
  h: 544,
  parts: {
    ...tabbedParts({ left: 16, right: 60, top: 62, bottom: 16 }),
    list: {
      kind: 'list',
      in: 'group_page',
      left: 0,
      right: 0,
      top: 0,
      bottom: HIGH + 8,
      scroll: 'down',
      cell: juexuePopCompoundItem,
      layout: vertical({ gap: 6 }),
    },
  },
});

const SECRETS = 106;

/** The recipes of the secret skills, whether they can be made or not. */
export class juexueCompoundPop extends withSkin(PopCommon, SecretsSkin) {
  private readonly product = new ProductStage(HIGH);

  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['合成'];
    this.group_page.addChild(this.product).setPosition(0, 466 - HIGH);
    this.listen(this.list, 'itemTap', ({ item }) => this.product.show(productOf(item)));

    this.hear(gd.bag, { items: () => this.list.redraw(), recipe: () => this.list.redraw() });
    this.hear(gd.player, { worn: () => this.list.redraw() });
  }

  protected override onRadioSelected(): void {
    const recipes = rowsOf(cm.compound[SECRETS]).flat();
    this.list.data = recipes;
    this.list.selectedIndex = 0;
    this.product.show(recipes[0] && productOf(recipes[0]));
  }
}
