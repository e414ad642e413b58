import { splitCosts } from '../../config/split';
import { worldGarden } from '../../core/doors';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import '../../ui/figures/BossFigure';
import { firstOf } from '../parts/words';
import { rowOf } from './rules';

const infoSkin = (name: string) =>
  skin(name, {
    w: 432,
    h: 484,
    parts: {
      model_grp: { kind: 'boss', w: 432, h: 250 },
      txt_desc: { size: 14, pitch: 22, at: [4, 262], w: 424, h: 68, wrap: true },
      img_side: { source: 'ui:inset', at: [0, 336], w: 432, h: 92 },
      list_reward: { at: [16, 351], w: 400, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 10 }) },
      btn_go: { text: '前往挑战', look: 'main', at: [276, 440], w: 156, h: 44 },
    },
  });

/** Tells of a boss of the villa and what it may give, and leads to it. */
export class DragonVillaSgboss extends withSkin(UIBase, infoSkin('DragonVillasgBossSkin')) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.onTouchGo(), this.btn_go);
  }
  override refr(): void {
    const row = rowOf(this);
    this.model_grp.show(firstOf(row?.showid));
    this.txt_desc.html = row?.txt;
    this.list_reward.data = splitCosts(row?.showReward).map(([itemId, count]) => cellRecord(itemId, count));
  }
  private onTouchGo(): void {
    Logic.deliverToFindNpc(firstOf(rowOf(this)?.deliver));
    worldGarden.close();
  }
}
export class DragonVillaWjboss extends withSkin(DragonVillaSgboss, infoSkin('DragonVillaWjbossSkin')) {}
