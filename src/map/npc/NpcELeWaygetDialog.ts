import type { Mapplayinfo } from '../../boss/BossData';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import type { NpcRow } from '../../scene/rows';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol, ink } from '../../util/logic/colours';
import { NpcDeliverAndWaygetDialog, NpcDlvAndWgItem, teleporterParts, teleporterRows } from './NpcDeliverAndWaygetDialog';
import { answer, HEIGHT, remark, WIDTH } from './NpcPanel';

const ELEMENT_MAPS = 15;

const bosses = (): Mapplayinfo[] => (gd.boss.getBossListByType1(ELEMENT_MAPS, gd.boss.Play_Arpg) as Mapplayinfo[] | undefined) ?? [];

const PLATE = answer(WIDTH, 64);
const NpcEleWgItemSkin = skin('NpcEleWgItemSkin', { ...PLATE, parts: { ...PLATE.parts, txt_time: remark } });

/** The map of an element boss, with the life of the boss or the time until it comes back. */
class NpcEleWgItem extends withSkin(NpcDlvAndWgItem, NpcEleWgItemSkin) {
  private timeId = 0;
  private mapCfg: Mapplayinfo | undefined;

  protected override dataChanged(): void {
    super.dataChanged();
    this.mapCfg = bosses().findLast(({ mapcfg }) => mapcfg.id === this.row?.id);
    this.stopCount();
    this.txt_time.text = '';
    const monster = this.mapCfg && cm.getMonsterConfig(Number(this.mapCfg.mapcfg.monsterId));
    if (!this.mapCfg || !monster) return;
    if (this.wait > 0) return this.toUpdateTime();
    const full = Number(gd.boss.getmonsterHp(monster.id)) || 1;
    this.txt_time.html = Html.str(`怪物生命:${Math.ceil((Number(this.mapCfg.hp) / full) * 100)}%`, Html.New101);
  }

  /** Seconds until the boss is back. */
  private get wait(): number {
    return gd.boss.arpgBossTimeDic[this.mapCfg?.mapcfg.id ?? 0] ?? 0;
  }
  private toUpdateTime(): void {
    this.timeId ||= this.every(1000, () => this.toUpdateTime());
    const left = this.wait;
    if (left <= 0) return this.dataChanged();
    this.txt_time.html = `${Html.str(DateUtil.getTimeStrHMS(left), Html.New101)}后复活`;
  }
  private stopCount(): void {
    clock.cancel(this.timeId);
    this.timeId = 0;
  }

  /** Enters the map of a boss that is there. */
  protected override touchevt(): void {
    if (this.wait <= 0 && this.mapCfg) PlayModel.ins().send3(this.mapCfg.mapcfg.id);
  }
}

const NpcELeWaygetSkin = skin('NpcELeWaygetSkin', {
  frame: 'drawer',
  w: WIDTH + 32,
  h: HEIGHT,
  parts: { ...teleporterParts, list_deliver: { in: 'grp_lists', cell: NpcEleWgItem } },
  rows: teleporterRows,
});

/** Leads to the element bosses and says how often one may still win there. */
export class NpcELeWaygetDialog extends withSkin(NpcDeliverAndWaygetDialog, NpcELeWaygetSkin) {
  override show(data: unknown, from: unknown = null): void {
    super.show(data, from);
    PlayModel.ins().send9(ELEMENT_MAPS);
  }

  protected override initBase(): void {
    super.initBase();
    this.hear(gd.boss, { bosses: this.refresh });
  }

  protected override offer(npc: NpcRow): void {
    super.offer(npc);
    const [first] = bosses();
    if (!first) return;
    const { ownerDropCount = 0, totalOwnerDropCount = 0 } = first;
    this.txt_num.visible = true;
    this.txt_num.html =
      Html.str('剩余次数:', getCol(47)) +
      Html.str(ownerDropCount, ownerDropCount === 0 ? Html.New165 : Html.New161) +
      Html.str(`/${totalOwnerDropCount}`, ink.good);
  }
}
