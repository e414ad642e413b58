import { cm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { Html } from '../../util/Html';
import '../parts/Revival';
import type { XingdouRow } from '../hints/floors';
import { met } from '../parts/words';
import { backAt, type Floor, monsterOf } from './rules';

const HEADS = 10;
export const FLOOR = { w: 146, h: 54 } as const;

/** A floor: its name, and what a closed one asks for. */
export class XdslBossBtnItem extends withSkin(
  ItemRenderer<Floor>,
  skin('XdslBossBtnItemSkin', {
    ...FLOOR,
    parts: {
      img_ground: { source: 'ui:plate', ...FLOOR },
      lab_name: { style: 'strong', at: [12, 8], w: 122, fit: true },
      lab_condition: { size: 12, at: [12, 31], w: 108, fit: true },
      img_lock: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [122, 30], w: 18, h: 18 },
    },
  }),
) {
  protected override dataChanged(): void {
    const [first] = this.data?.bossArr ?? [];
    const isOpen = this.data?.open ?? false;
    this.lab_name.text = first?.showText1 || `第${this.itemIndex + 1}层`;
    this.lab_name.y = isOpen ? 18 : 8;
    this.lab_condition.runs = Html.toEle(isOpen ? '' : met(first?.showText ?? '', false));
    this.img_lock.visible = !isOpen;
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:plate.lit' : 'ui:plate';
  }
}

const BOSS = { w: 144, h: 66 } as const;
/** Makes the cells of a strip of bosses. */
const bossCell = (skinName: string, ready: string): (new () => ItemRenderer<XingdouRow>) =>
  class extends withSkin(
    ItemRenderer<XingdouRow>,
    skin(skinName, {
      ...BOSS,
      parts: {
        img_ground: { source: 'ui:plate', ...BOSS },
        img_head: { at: [8, 10], w: 46, h: 46 },
        txt_name: { kind: 'ticker', size: 15, color: '#F4EAD3', at: [60, 12], w: 78, h: 20 },
        txt_state: { kind: 'revival', size: 13, at: [60, 36], w: 80, fit: true },
      },
    }),
  ) {
    protected override dataChanged(): void {
      if (!this.data) return;
      const monster = cm.getMonsterConfig(monsterOf(this.data));
      this.img_head.source = ResUrl.url(String(monster?.head ?? ''), HEADS);
      this.txt_name.text = this.data.name ?? monster?.name ?? '';
      this.txt_state.until(backAt(this.data), { ready });
    }
    protected override selectedChanged(): void {
      this.img_ground.source = this.selected ? 'ui:plate.lit' : 'ui:plate';
    }
  };

export const XdslBossItem = bossCell('XdslBossItemSkin', 'Boss已刷新');
export const WuJiangHaiYuBossItem = bossCell('WuJiangHaiYuBossSkin', '已刷新');
