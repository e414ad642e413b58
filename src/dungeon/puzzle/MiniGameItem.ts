import { Component } from '../../engine/Component';
import { Image } from '../../engine/Image';
import { ITEM_HEIGHT, ITEM_WIDTH, type Tile } from './MiniGame';

/** One tile on the board, in the tray or beside it. */
export class MiniGameItem extends Component {
  private readonly picture = new Image(null, ITEM_WIDTH, ITEM_HEIGHT);

  constructor(
    readonly tile: Tile,
    onTap: (item: MiniGameItem) => void,
  ) {
    super();
    this.setSize(ITEM_WIDTH, ITEM_HEIGHT);
    this.touchArea = true;
    this.on('tap', () => onTap(this));
  }

  protected override createChildren(): void {
    this.addChild(this.picture);
    this.refresh();
  }

  /** Shows the present kind, and whether something lies on the tile. What can't be taken, as in the tray, takes no taps. */
  refresh(canBeTaken = this.touchEnabled): void {
    this.touchEnabled = this.picture.touchEnabled = canBeTaken;
    const { type, isGray } = this.tile.itemData;
    this.picture.source = `car_${type}${isGray ? '_1' : ''}`;
  }
  place(): void {
    const { x, y } = this.tile.itemData.postion;
    this.setPosition(x, y);
  }
}
