import type { BossTiaoZhanRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, uim } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { offerHelp } from '../../ui/help';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { AREA, entryBox, entryLine, stripBoard, stripHelp } from '../parts/strip';
import { firstOf } from '../parts/words';
import { AreaBossItem, AreaItem } from './cells';
import { type AreaBoss, bossesOf } from './pieces';

const AreaSkin = skin('JinDiPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    ...stripBoard(AreaItem, AreaBossItem),
    btn_desc: stripHelp(),
    list_more: {
      at: entryLine(0).at,
      w: 208,
      h: 150,
      scroll: 'down',
      cell: BagEquipRender50_2,
      layout: tile({ columns: 3, gap: 20, rowGap: 10 }),
    },
    txt_time: { ...entryLine(0), kind: 'revival' },
    btn_select: { ...entryBox(0, 290), text: '复活提醒', visible: false },
  },
});

/** The rewards of a cell "id#id…": each is a box or an item. */
const rewardsOf = (ids: string | undefined): object[] =>
  splitNum(ids).flatMap<object>(id => (cm.box[id] ? BoxUtil.getBoxList(id) : cellRecord(id)));

/** Areas with bosses: the player chooses one of each, and goes there. */
export abstract class AreaPage extends withSkin(UIBase, AreaSkin) {
  /** The window that closes once the player sets out. */
  protected abstract readonly host: number;
  protected abstract readonly rules: number;
  private chosen = 0;

  protected override myCreated(): void {
    this.listen(this.list_Btn, 'change', area => this.choose(area));
    this.listen(this.list_boss, 'change', () => this.showBoss());
    this.addAutoEventListener(() => this.go(), this.btn_go);
    offerHelp(this, this.btn_desc, () => this.rules);
  }
  protected open(areas: readonly BossTiaoZhanRow[], at: number): void {
    this.chosen = Math.max(0, at);
    this.list_Btn.data = areas;
    this.list_Btn.selectedIndex = this.chosen;
    CommonUtils.showInViewport(this.scro_floors, AREA.h + 6, this.chosen);
    this.showArea();
  }

  /** Whether the player may look at an area. */
  protected admits(_area: BossTiaoZhanRow): boolean {
    return true;
  }
  private choose(area: BossTiaoZhanRow): void {
    if (this.admits(area)) {
      this.chosen = this.list_Btn.selectedIndex;
      this.showArea();
    } else this.list_Btn.selectedIndex = this.chosen;
  }
  protected get area(): BossTiaoZhanRow | undefined {
    return this.list_Btn.selectedItem;
  }
  protected get boss(): AreaBoss | undefined {
    return this.list_boss.selectedItem;
  }

  protected showArea(): void {
    this.list_boss.data = this.area ? bossesOf(this.area) : [];
    this.list_boss.selectedIndex = 0;
    this.scro_boss.scrollH = 0;
    this.showBoss();
  }
  protected showBoss(): void {
    const { area, boss } = this;
    this.btn_go.visible = !!area;
    if (!area || !boss) return;
    this.grp_monster.show(boss.monsterId);
    this.showRewards(splitText(area.showReward, '|'));
  }
  /** Each boss has rewards of its own. */
  protected showRewards(entries: readonly string[]): void {
    this.list_reward.data = rewardsOf(entries[this.list_boss.selectedIndex]);
  }

  private go(): void {
    if (Logic.deliverToFindNpc(firstOf(this.area?.deliver), true)) uim.hide(this.host);
  }
}
