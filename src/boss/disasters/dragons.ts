import { number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import '../parts/Revival';
import { firstOf } from '../parts/words';
import { rewardCells, rewardLists, showReturn, travel } from './rules';

/** The rows of the bosses. */
const SPIRITS = 11002;
const DRAGON = 11003;
/** The day of the server on which the five true spirits of the disaster first come. */
const firstSpirits = setting(220006, number());
/** The day of the server on which the dragon of the disaster first comes. */
const firstDragon = setting(220007, number());
const CELL = { w: 140, h: 62 } as const;

/** A true spirit, and when it is back. */
export class TianZaiBoss2Render extends withSkin(
  ItemRenderer<number>,
  skin('TianZaiBoss2ItemSkin', {
    frame: 'row',
    ...CELL,
    parts: {
      txt_name: { style: 'strong', at: [8, 10], w: 124, align: 'center' },
      txt_state: { kind: 'revival', size: 13, at: [8, 36], w: 124, align: 'center' },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = nameOf(this.data);
    showReturn(this.txt_state, this.data, firstSpirits());
  }
}

const btn_go = { text: '前往挑战', look: 'main', at: [276, 440], w: 156, h: 44 } as const;

/** The five true spirits. */
export class TianZaiBoss2 extends withSkin(
  UIBase,
  skin('TianZaiBoss2Skin', {
    w: 432,
    h: 484,
    parts: {
      list_boss: { w: 432, h: CELL.h, scroll: 'sideways', cell: TianZaiBoss2Render, layout: horizontal({ gap: 6 }) },
      eff_grp: { kind: 'boss', at: [0, 70], w: 432, h: 250 },
      scro_reward: { at: [0, 330], w: 432, h: 62, sideways: true },
      list_reward: { in: 'scro_reward', cell: BagEquipRender, layout: horizontal({ gap: 10 }) },
      txt_desc: { size: 13, at: [4, 402], w: 260, h: 82, wrap: true },
      btn_go,
    },
  }),
) {
  private readonly row = cm.bossTiaoZhan[SPIRITS];

  protected override myCreated(): void {
    this.listen(this.list_boss, 'change', () => this.onSelectBoss());
    this.addAutoEventListener(() => travel(this.row), this.btn_go);

    this.hear(gd.xuanShang, { returns: () => this.list_boss.redraw() });
  }
  override refr(): void {
    XuanshangModel.ins().send3(SPIRITS);
    this.list_boss.data = splitNum(this.row?.showid);
    this.list_boss.selectedIndex = 0;
    this.txt_desc.html = this.row?.txt;
    this.onSelectBoss();
  }
  private onSelectBoss(): void {
    this.list_reward.data = rewardCells(rewardLists(this.row)[this.list_boss.selectedIndex]);
    this.eff_grp.show(Number(this.list_boss.selectedItem ?? 0));
  }
}

/** The demon dragon of old. */
export class TianZaiBoss3 extends withSkin(
  UIBase,
  skin('TianZaiBoss3Skin', {
    w: 432,
    h: 484,
    parts: {
      eff_grp: { kind: 'boss', w: 252, h: 424 },
      img_side: { source: 'ui:inset', at: [260, 0], w: 172, h: 424 },
      cap_reward: { kind: 'label', style: 'heading', text: '掉落', at: [274, 10] },
      scro_reward: { at: [276, 42], w: 148, h: 170 },
      list_reward: { in: 'scro_reward', cell: BagEquipRender50_2, layout: tile({ columns: 2, gap: 20, rowGap: 8 }) },
      txt_desc: { size: 13, at: [274, 226], w: 146, h: 190, wrap: true },
      txt_state: { kind: 'revival', size: 16, align: 'center', valign: 'middle', at: [0, 440], w: 252, h: 44 },
      btn_go,
    },
  }),
) {
  private readonly row = cm.bossTiaoZhan[DRAGON];

  protected override myCreated(): void {
    this.addAutoEventListener(() => travel(this.row), this.btn_go);

    this.hear(gd.xuanShang, { returns: this.updateTime });
  }
  override refr(): void {
    XuanshangModel.ins().send3(DRAGON);
    this.txt_desc.html = this.row?.txt;
    this.list_reward.data = rewardCells(this.row?.showReward);
    this.eff_grp.show(firstOf(this.row?.showid));
    this.updateTime();
  }
  private updateTime(): void {
    showReturn(this.txt_state, firstOf(this.row?.showid), firstDragon());
  }
}
