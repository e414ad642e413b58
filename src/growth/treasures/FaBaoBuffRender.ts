import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { buffIcon } from '../../ui/tellOnTap';

/** A buff that a level of a treasure unlocks. */
export interface TreasureBuff {
  level: number;
  /** The listed buff, and the one whose icon is shown. */
  id: number;
  shown: number;
  isActive: boolean;
}

const FaBaoBuffIconSkin = skin('FaBaoBuffIconSkin', {
  w: 78,
  h: 64,
  parts: {
    img_ground: { at: [16, 0], source: 'ui:cell.0', w: 46, h: 46 },
    img_icon: { at: [20, 4], w: 38, h: 38 },
    lab_level: { at: [0, 47], w: 78, align: 'center', size: 13, color: '#9AA7A3' },
  },
});

export class FaBaoBuffRender extends withSkin(ItemRenderer<TreasureBuff | null>, FaBaoBuffIconSkin) {
  protected override dataChanged(): void {
    const buff = this.data;
    this.img_icon.source = buff ? buffIcon(buff.shown) : null;
    this.img_icon.filter = buff?.isActive ? null : 'grey';
    this.lab_level.text = buff && !buff.isActive ? `${buff.level}级激活` : '';
  }
}
