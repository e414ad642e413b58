import { assistants } from '../../core/doors';
import { gd } from '../../core/live';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import type { XingdouRow } from '../hints/floors';
import { assistantLink } from '../parts/assistant';
import { type Privilege, privilegeLink, privilegeOf, tellPrivilege } from '../parts/privilege';
import { doubleBox, showBoxes } from '../parts/switches';
import type { Floors } from '../store/floors';
import { SeaFloorItem, WuJiangHaiYuBossItem } from './cells';
import { FloorBossPage } from './FloorBossPage';
import { attemptsText, type Floor, lastOpen } from './rules';

const HOUR = 3600;
const Ai = { window: 408, activity: 4618, row: 66004, button: 100193 } as const;
const Attribute = { double: 1032, sweep: 1049 } as const;
const PRIVILEGE = 230001;

/** The boundless sea: attempts come back with time, and who has the privilege sweeps a whole map. */
export class WuJiangHaiYuPanel extends FloorBossPage {
  protected override readonly host = 338;
  protected override readonly opensClosed = true;

  protected override rows(): Floors {
    return gd.boss.getWjhyBossArr();
  }
  protected override first(floors: readonly Floor[]): number {
    return lastOpen(floors);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_Btn.renderer = SeaFloorItem;
    this.list_boss.renderer = WuJiangHaiYuBossItem;
    this.addAutoEventListener(() => assistants.open(), this.lab_tip);
    doubleBox(
      this,
      this.doubleCheck,
      () => gd.boss.wjhyGroupId,
      () => gd.player.attribute[Attribute.double],
    );
    this.eachSecond(() => this.boss && this.showRecovery(this.boss));
  }
  override refr(): void {
    super.refr();
    WorldGardenModel.ins().send8(gd.boss.wjhyGroupId);
    this.doubleCheck.visible = !!gd.player.attribute[Attribute.double];
  }

  protected override showMore(boss: XingdouRow): void {
    showBoxes(this.doubleCheck);
    this.lab_cnt.text = `每${(boss.Add2Time ?? 0) / HOUR}小时恢复${boss.belongingAdd2 ?? 0}次`;
    this.lab_tip.runs = assistantLink(Ai);
    this.showRecovery(boss);
  }
  /** The attempts, and when the next one comes. One that is due is asked for. */
  private showRecovery({ groupId }: XingdouRow): void {
    this.btn_go.label = this.sweeps ? '一键扫荡' : '前往挑战';
    const known = gd.boss.getXdCountBean(groupId);
    if (!known) return;
    const seconds = DateUtil.leftServerTime(known.add2Time);
    const isFull = known.count >= known.countLimit;
    if (!isFull && seconds <= 0) WorldGardenModel.ins().send8(groupId);
    this.lab_leftTimes.runs = Html.toEle(attemptsText(groupId, known.countLimit));
    this.lab_next.text = isFull || seconds <= 0 ? '' : `${DateUtil.getTimeLeft1(seconds)}后恢复1次`;
  }

  private get sweeps(): boolean {
    return !!gd.player.attribute[Attribute.sweep];
  }
  protected override go(boss: XingdouRow): void {
    if (this.sweeps) WorldGardenModel.ins().send13(boss.map);
    else super.go(boss);
  }
}

/** The trial between servers. */
export class XdslBossPop extends FloorBossPage {
  protected override readonly host = 766;

  protected override rows(): Floors {
    return gd.boss.getXdslBossArr();
  }
  protected override showMore({ groupId, ownerDropCount }: XingdouRow): void {
    this.lab_leftTimes.runs = Html.toEle(attemptsText(groupId, ownerDropCount ?? 0));
  }
}

/** The trial of the war spirits. */
export class ZhanLingShiLianPanel extends FloorBossPage {
  protected override rows(): Floors {
    return gd.boss.getZlslBossArr();
  }
  protected override first(floors: readonly Floor[]): number {
    return Math.max(
      0,
      floors.findIndex(({ open }) => open),
    );
  }
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => tellPrivilege(this.privilege), this.lab_tip);
  }

  private get privilege(): Privilege {
    return privilegeOf(PRIVILEGE, this.boss?.groupId);
  }
  protected override showMore(boss: XingdouRow): void {
    super.showMore(boss);
    this.lab_tip.runs = privilegeLink(this.privilege);
  }
}
