import { splitCosts, splitNum, splitText } from '../../config/split';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { rowOf, travel } from './rules';

const AREA = { w: 212, h: 300 } as const;

/** What grows in the two places. */
const RELICS = ['crystal.#:玄晶:62', 'garden.#:灵草:62'];

/** A place where relics are gathered. */
interface Area {
  deliver: number;
  rewards: string | undefined;
}
class FarmArea extends withSkin(
  ItemRenderer<Area>,
  skin('DragonVillaFarmAreaSkin', {
    ...AREA,
    parts: {
      img_area: { ...AREA },
      txt_name: { style: 'heading', align: 'center', at: [6, AREA.h - 54], w: AREA.w - 12 },
      txt_need: { style: 'small', align: 'center', at: [6, AREA.h - 28], w: AREA.w - 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    const { showName = '', showText = '' } = cm.deliver[this.data?.deliver ?? 0] ?? {};
    this.txt_name.text = showName;
    this.txt_need.text = showText;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_area.source = `ui:card.${RELICS[this.itemIndex % 2]}`.replace('#', this.selected ? 'on' : 'off');
  }
}

const DragonVillaFarmSkin = skin('DragonVillaFarmSkin', {
  w: 432,
  h: 484,
  parts: {
    list_area: { cell: FarmArea, layout: horizontal({ gap: 8 }) },
    img_side: { source: 'ui:inset', at: [0, 310], w: 432, h: 118 },
    cap_reward: { kind: 'label', style: 'heading', text: '产出', at: [16, 320] },
    list_reward: { at: [16, 352], w: 400, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 10 }) },
    btn_go: { text: '立即前往', look: 'main', at: [276, 440], w: 156, h: 44 },
  },
});

/** Relics of the villa grow in two places: the player chooses one and goes there. */
export class DragonVillaFarm extends withSkin(UIBase, DragonVillaFarmSkin) {
  protected override myCreated(): void {
    this.listen(this.list_area, 'change', () => this.showRewards());
    this.addAutoEventListener(() => this.area && travel(this.area.deliver), this.btn_go);
  }
  override refr(): void {
    const row = rowOf(this);
    const rewards = splitText(row?.showReward, '|');
    this.list_area.data = splitNum(row?.deliver)
      .slice(0, 2)
      .map((deliver, at): Area => ({ deliver, rewards: rewards[at] ?? rewards[0] }));
    this.list_area.selectedIndex = 0;
    this.showRewards();
  }

  private get area(): Area | undefined {
    return this.list_area.selectedItem;
  }
  private showRewards(): void {
    this.list_reward.data = splitCosts(this.area?.rewards).map(([itemId, count]) => cellRecord(itemId, count));
  }
}
