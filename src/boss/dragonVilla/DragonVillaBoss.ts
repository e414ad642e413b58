import type { BossTiaoZhanRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { headOf } from '../../ui/figures/BossFigure';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { killsLine, powerLine, rowOf, titleOf, travel } from './rules';

const PICTURES = 56;
/** A few bosses stand far apart. */
const Gap = { few: 100, many: 6 } as const;
const MANY = 4;
const CELL = { w: 76, h: 90 } as const;

/** A boss of the villa, with its picture. */
class DragonVillaBossRender extends withSkin(
  ItemRenderer<number>,
  skin('DragonVillaBossItemSkin', {
    frame: 'row',
    ...CELL,
    parts: {
      img_bg: { at: [10, 6], w: 56, h: 56 },
      txt_name: { size: 14, color: '#F4EAD3', align: 'center', at: [3, 66], w: CELL.w - 6 },
    },
  }),
) {
  protected override dataChanged(): void {
    const monster = this.data && cm.getMonsterConfig(this.data);
    if (!monster) return;
    this.txt_name.text = monster.name;
    this.img_bg.source = headOf(monster, head => ResUrl.url(head, PICTURES, null, ResUrl.JPGExt));
  }
}

const villaSkin = (name: string) =>
  skin(name, {
    w: 432,
    h: 484,
    parts: {
      list_boss: { at: [0, 0], w: 432, h: CELL.h, scroll: 'sideways', cell: DragonVillaBossRender, layout: horizontal({ gap: Gap.many }) },
      model_grp: { kind: 'boss', at: [0, 98], w: 252, h: 330 },
      img_title: { at: [16, 386], w: 220, h: 34 },
      img_side: { source: 'ui:inset', at: [260, 98], w: 172, h: 330 },
      cap_reward: { kind: 'label', style: 'heading', text: '掉落', at: [274, 108] },
      list_reward: {
        at: [276, 140],
        w: 148,
        h: 276,
        scroll: 'down',
        cell: BagEquipRender50_2,
        layout: tile({ columns: 2, gap: 20, rowGap: 8 }),
      },
      txt_count: { size: 14, valign: 'middle', at: [4, 440], w: 264, h: 44 },
      btn_go: { text: '前往挑战', look: 'main', at: [276, 440], w: 156, h: 44 },
    },
  });

/** Bosses of the villa: the player chooses one, sees what it gives and goes to them. */
export class DragonVillaBoss extends withSkin(UIBase, villaSkin('DragonVillaBossSkin')) {
  protected override myCreated(): void {
    this.listen(this.list_boss, 'change', () => this.showBoss());
    this.addAutoEventListener(() => travel(rowOf(this)?.deliver), this.btn_go);

    this.hear(gd.boss, { drops: this.updateTimes });
  }
  override refr(): void {
    const row = rowOf(this);
    if (!row) return;
    const bosses = splitNum(row.showid);
    // Without the operator's word picture the title of the window says it.
    this.img_title.source = addresses.of(`word_title_${this.titleOf(row)}`);
    this.list_boss.layout = horizontal({ gap: bosses.length < MANY ? Gap.few : Gap.many });
    this.list_boss.data = bosses;
    this.list_boss.selectedIndex = 0;
    this.showBoss();
  }

  protected titleOf(row: BossTiaoZhanRow): number {
    return titleOf(row);
  }
  protected countLine(row: BossTiaoZhanRow, monsterId: number): string {
    return powerLine(row) ?? killsLine(monsterId);
  }

  private get boss(): number {
    return this.list_boss.selectedItem ?? 0;
  }
  private showBoss(): void {
    this.model_grp.show(this.boss);
    this.list_reward.data = BoxUtil.getBoxList(cm.getMonsterConfig(this.boss)?.bossDrop);
    this.updateTimes();
  }
  updateTimes(): void {
    const row = rowOf(this);
    if (row) this.txt_count.html = this.countLine(row, this.boss);
  }
}

/** The same with a title for each row, and always with the kills that are left. */
export class NewDragonVillaBoss extends withSkin(DragonVillaBoss, villaSkin('NewDragonVillaBossSkin')) {
  protected override titleOf({ type }: BossTiaoZhanRow): number {
    return type;
  }
  protected override countLine(_row: BossTiaoZhanRow, monsterId: number): string {
    return killsLine(monsterId);
  }
}
