import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { BagEquipRender48 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import '../parts/Revival';
import { rewardCells, rewardLists, showReturn, travel } from './rules';

const ROW = 11001;
/** What one fight takes. */
const SEAL = 25;
const CELL = { w: 432, h: 88 } as const;

interface Spirit {
  /** From 1 on. */
  index: number;
  mid: number;
  reward: string;
}

/** A war spirit: when it is back, and what it leaves. */
export class TianZaiBoss1Render extends withSkin(
  ItemRenderer<Spirit>,
  skin('TianZaiBoss1ItemSkin', {
    frame: 'row',
    ...CELL,
    parts: {
      img_bg: { at: [14, 12], w: 64, h: 64 },
      txt_name: { style: 'strong', at: [92, 20], w: 116 },
      txt_state: { kind: 'revival', size: 14, at: [92, 48], w: 116 },
      list_reward: { at: [214, 18], w: 206, h: 52, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const { index, mid, reward } = this.data;
    this.txt_name.text = nameOf(mid);
    this.img_bg.source = addresses.of(`tz_monster${index}`) ?? headOf(mid);
    this.list_reward.data = rewardCells(reward);
    showReturn(this.txt_state, mid);
  }
}

const TianZaiBoss1Skin = skin('TianZaiBoss1Skin', {
  w: 432,
  h: 484,
  parts: {
    list_boss: { w: 432, h: 370, scroll: 'down', cell: TianZaiBoss1Render, layout: vertical({ gap: 6 }) },
    txt_desc: { size: 13, at: [4, 380], w: 424, h: 50, wrap: true },
    txt_count: { size: 14, at: [4, 454], w: 250 },
    btn_go: { text: '前往挑战', look: 'main', at: [276, 440], w: 156, h: 44 },
  },
});

/** The war spirits of old: whoever fights them spends the power of seals. */
export class TianZaiBoss1 extends withSkin(UIBase, TianZaiBoss1Skin) {
  private readonly row = cm.bossTiaoZhan[ROW];

  protected override myCreated(): void {
    this.list_boss.selectable = false;
    this.addAutoEventListener(() => travel(this.row), this.btn_go);

    this.hear(gd.bag, { items: this.showSeal });
    this.hear(gd.xuanShang, { returns: () => this.list_boss.redraw() });
  }
  override refr(): void {
    XuanshangModel.ins().send3(ROW);
    const rewards = rewardLists(this.row);
    this.list_boss.data = splitNum(this.row?.showid).map((mid, at) => ({ index: at + 1, mid, reward: rewards[at] ?? '' }));
    this.txt_desc.html = this.row?.txt;
    this.showSeal();
  }

  private showSeal(): void {
    this.txt_count.html = plain('剩余封印值：') + met(gd.bag.fengyin, true);
    this.updateHint(this.btn_go, gd.bag.fengyin >= SEAL, 14, -1);
  }
}
