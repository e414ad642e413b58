import { setting } from '../../config/setting';
import { assistants } from '../../core/doors';
import { gd } from '../../core/live';
import { HOUR } from '../../core/time';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { DateUtil } from '../../util/DateUtil';
import type { XingdouRow } from '../hints/floors';
import { assistantLink } from '../parts/assistant';
import { type Privilege, privilege, privilegeLink, privilegeOf, tellPrivilege } from '../parts/privilege';
import { doubleBox, showBoxes } from '../parts/switches';
import type { Floors } from '../store/floors';
import { SeaFloorItem, WuJiangHaiYuBossItem } from './cells';
import { FloorBossPage, floorParts } from './FloorBossPage';
import { attemptsText, type Floor, lastOpen } from './rules';

const Ai = { window: 408, activity: 4618, row: 66004, button: 100193 } as const;
const Attribute = { double: 1032, sweep: 1049 } as const;
/** The privilege that the trial of the war spirits links to: when, and the item that tells what it gives. */
const offered = setting(230001, privilege);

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
    this.eachSecond(() => {
      const { boss } = this;
      if (boss && !this.showRecovery(boss)) WorldGardenModel.ins().send8(boss.groupId);
    });
  }
  override refr(): void {
    super.refr();
    WorldGardenModel.ins().send8(gd.boss.wjhyGroupId);
    this.doubleCheck.visible = !!this.boss && !!gd.player.attribute[Attribute.double];
  }

  protected override showMore(boss: XingdouRow): void {
    showBoxes(this.doubleCheck);
    this.lab_cnt.text = `每${(boss.Add2Time ?? 0) / HOUR}小时恢复${boss.belongingAdd2 ?? 0}次`;
    this.lab_tip.html = assistantLink(Ai);
    this.showRecovery(boss);
  }
  /** The attempts, and when the next one comes; false when it is due. */
  private showRecovery({ groupId }: XingdouRow): boolean {
    this.btn_go.label = this.sweeps ? '一键扫荡' : '前往挑战';
    const known = gd.boss.getXdCountBean(groupId);
    if (!known) return true;
    const seconds = DateUtil.leftServerTime(known.add2Time);
    const isFull = known.count >= known.countLimit;
    this.lab_leftTimes.html = attemptsText(groupId, known.countLimit);
    this.lab_next.text = isFull || seconds <= 0 ? '' : `${DateUtil.getTimeStrHMS(seconds)}后恢复1次`;
    return isFull || seconds > 0;
  }

  private get sweeps(): boolean {
    return !!gd.player.attribute[Attribute.sweep];
  }
  protected override go(boss: XingdouRow): void {
    if (this.sweeps) WorldGardenModel.ins().send13(boss.map);
    else super.go(boss);
  }
}

const ARROW = { w: 24, h: 34 } as const;
const STEP = 330;
const STEP_TIME = 300;
const XdslBossSkin = skin('XdslBossSkin', {
  w: 604,
  h: 484,
  parts: {
    ...floorParts,
    scro_boss: { at: [188, 0], w: 388, h: 68, sideways: true },
    btn_left: { look: 'bare', icon: 'ui:arrow.left', iconSize: 22, at: [160, 17], ...ARROW },
    btn_right: { look: 'bare', icon: 'ui:arrow.right', iconSize: 22, at: [580, 17], ...ARROW },
  },
});

/** The trial between servers. */
export class XdslBossPop extends withSkin(FloorBossPage, XdslBossSkin) {
  protected override readonly host = 766;
  private restsAt = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.move(-STEP), this.btn_left);
    this.addAutoEventListener(() => this.move(STEP), this.btn_right);
    this.listen(this.scro_boss, 'scroll', () => this.showArrows());
    this.listen(this.list_boss, 'drawn', () => this.showArrows());
  }
  /** One move at a time. */
  private move(by: number): void {
    if (clock.now < this.restsAt) return;
    this.restsAt = clock.now + STEP_TIME;
    const { scrollH, maxH } = this.scro_boss;
    this.scro_boss.glideTo({ h: Math.min(maxH, Math.max(0, Math.trunc(scrollH + by))) }, STEP_TIME);
  }
  /** An arrow leads nowhere at its end of the strip. */
  private showArrows(): void {
    const { scrollH, maxH } = this.scro_boss;
    this.btn_left.enabled = this.btn_left.touchEnabled = scrollH > 0;
    this.btn_right.enabled = this.btn_right.touchEnabled = scrollH < maxH;
  }

  protected override rows(): Floors {
    return gd.boss.getXdslBossArr();
  }
  protected override showMore({ groupId, ownerDropCount }: XingdouRow): void {
    this.lab_leftTimes.html = attemptsText(groupId, ownerDropCount ?? 0);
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
    return privilegeOf(offered(), gd.boss.getXdCountBean(this.boss?.groupId ?? 0));
  }
  protected override showMore(boss: XingdouRow): void {
    super.showMore(boss);
    this.lab_tip.html = privilegeLink(this.privilege);
  }
}
