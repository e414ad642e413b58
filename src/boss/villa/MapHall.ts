import type { BossTiaoZhanRow } from '../../config/rows';
import { splitCosts, splitText } from '../../config/split';
import { challengePage, worldGarden } from '../../core/doors';
import { cm } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { firstOf } from '../parts/words';

const MapHallSkin = skin('MapHallSkin', {
  w: 432,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 432, h: 300 },
    grp_eff1: { kind: 'group', at: [130, 170] },
    grp_eff2: { kind: 'group', at: [302, 170] },
    txt_rob: { size: 14, align: 'center', at: [16, 268], w: 400 },
    list_reward: { at: [16, 320], w: 400, h: 66, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 14 }) },
    btn_go: { text: '前往', look: 'main', at: [276, 440], w: 156, h: 44 },
  },
});

/** A hall that leads to a map shared by several servers, and tells what is won there. */
abstract class MapHall extends withSkin(UIBase, MapHallSkin) {
  /** The row that is shown when the window names none. */
  protected abstract readonly row: number;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.go(), this.btn_go);
  }
  protected get place(): BossTiaoZhanRow | undefined {
    return challengePage.toldTo(this)[0] ?? cm.bossTiaoZhan[this.row];
  }
  override refr(): void {
    this.list_reward.data = splitCosts(this.place?.showReward).map(([itemId]) => cellRecord(itemId, 0));
  }
  private go(): void {
    Logic.deliverToFindNpc(firstOf(this.place?.deliver));
    worldGarden.close();
  }
}

const EFFECTS = ['mh1_eff', 'mh2_eff'] as const;
/** Where the operator's frames begin. */
const CORNER = [-80, -50] as const;

export class MHBingZhong extends MapHall {
  protected override readonly row = 410;

  protected override myCreated(): void {
    super.myCreated();
    const { Instance } = NameMovieClipResManager;
    if (!EFFECTS.every(name => Instance.hasFile(name))) {
      this.img_stage.source = 'ui:stage:sword-clash';
      return;
    }
    for (const [at, group] of [this.grp_eff1, this.grp_eff2].entries()) {
      const clip = group.addChild(new NameMovieClip()).setPosition(...CORNER) as NameMovieClip;
      Instance.getMcByRes(EFFECTS[at]!, clip);
      clip.play(-1);
    }
  }
}
/** Here treasures can also be robbed. */
export class MHBaoKu extends MapHall {
  protected override readonly row = 411;

  override refr(): void {
    super.refr();
    this.txt_rob.html = splitText(this.place?.txt)[0];
  }
}
export class MHShaCheng extends MapHall {
  protected override readonly row = 412;
}
