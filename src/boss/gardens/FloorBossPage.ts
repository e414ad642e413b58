import { rules } from '../../core/doors';
import { gd, ncm, uim } from '../../core/live';
import { type Part, skin, withSkin } from '../../engine/skin';
import { CrossModel } from '../../net/modules/CrossModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import type { XingdouRow } from '../hints/floors';
import { Nobody } from '../parts/Nobody';
import { AREA, entryBox, entryLine, stripBoard } from '../parts/strip';
import { reminderBox, showBoxes } from '../parts/switches';
import type { Floors } from '../store/floors';
import { XdslBossBtnItem, XdslBossItem } from './cells';
import { attemptsText, buyAttempt, type Floor, floorsOf, monsterOf } from './rules';

export const floorParts = {
  ...stripBoard(XdslBossBtnItem, XdslBossItem),
  lab_leftTimes: { ...entryLine(0), w: 168 },
  btn_add: { look: 'plus', at: [560, 254], w: 32, h: 32 },
  lab_next: entryLine(1),
  lab_cnt: entryLine(2),
  lab_tip: { ...entryLine(3), h: 44, wrap: true, touch: true },
  btn_select: { ...entryBox(0, 390), text: '复活提醒' },
  doubleCheck: { ...entryBox(1, 390), text: '双倍奖励', visible: false },
} as const satisfies Record<string, Part>;
const FloorBossSkin = skin('FloorBossSkin', { w: 604, h: 484, parts: floorParts });

/** Bosses that stand on floors: the player chooses a floor, then a boss, and goes there. */
export class FloorBossPage extends withSkin(UIBase, FloorBossSkin) {
  private chosen = 0;
  private readonly nobody = new Nobody(this);

  /** Where the bosses come from, the floor to open with, and the window to close once the player sets out. */
  protected rows(): Floors {
    return {};
  }
  protected first(_floors: readonly Floor[]): number {
    return 0;
  }
  protected readonly host: number = 0;
  protected readonly opensClosed: boolean = false;

  protected override myCreated(): void {
    this.listen(this.list_Btn, 'change', floor => this.choose(floor));
    this.listen(this.list_boss, 'change', () => this.showBoss());
    this.addAutoEventListener(() => this.boss && buyAttempt(this.boss), this.btn_add);
    this.addAutoEventListener(() => this.boss && this.go(this.boss), this.btn_go);
    reminderBox(this, this.btn_select, () => this.boss && monsterOf(this.boss));

    this.hear(gd.boss, {
      garden: () => {
        this.list_boss.redraw();
        this.showBoss();
      },
      gardenCounts: this.showBoss,
    });
  }
  override refr(): void {
    const floors = floorsOf(this.rows());
    this.chosen = this.first(floors);
    this.nobody.stand(!floors.length);
    this.list_Btn.data = floors;
    this.list_Btn.selectedIndex = this.chosen;
    CommonUtils.showInViewport(this.scro_floors, AREA.h + 6, this.chosen);
    CrossModel.ins().send4();
    this.showFloor();
  }

  private choose(floor: Floor): void {
    if (floor.open || this.opensClosed) {
      this.chosen = this.list_Btn.selectedIndex;
      rules.close();
      this.showFloor();
    } else {
      this.list_Btn.selectedIndex = this.chosen;
      this.refuse(floor);
    }
  }
  /** Tells why a floor stays closed. */
  protected refuse({ bossArr: [first] }: Floor): void {
    ncm.err(Logic.getDiscontentCondition(first?.condition));
  }
  /** The boss that is chosen first on a floor. */
  protected firstBoss(_bosses: readonly XingdouRow[]): number {
    return 0;
  }
  /** The bosses that are listed for a floor. */
  protected bossesOn({ bossArr }: Floor): readonly XingdouRow[] {
    return bossArr;
  }
  protected showFloor(): void {
    const floor = this.list_Btn.selectedItem;
    const bossArr = floor ? this.bossesOn(floor) : [];
    this.list_boss.data = bossArr;
    this.list_boss.selectedIndex = this.firstBoss(bossArr);
    this.scro_boss.scrollH = 0;
    for (const map of new Set(bossArr.map(boss => boss.map))) WorldGardenModel.ins().send2(map);
    this.showBoss();
  }

  protected get boss(): XingdouRow | undefined {
    return this.list_boss.selectedItem;
  }
  protected showBoss(): void {
    const { boss } = this;
    for (const part of [this.btn_go, this.btn_select]) part.visible = !!boss;
    this.btn_add.visible = !!boss?.param1 && !!gd.boss.getXdCountBean(boss.groupId);
    this.grp_monster.show(boss ? monsterOf(boss) : 0);
    this.list_reward.data = boss ? BoxUtil.getBoxList(boss.showRewards) : [];
    if (!boss) {
      for (const line of [this.lab_leftTimes, this.lab_next, this.lab_cnt, this.lab_tip]) line.text = '';
      return;
    }
    showBoxes(this.btn_select);
    this.showMore(boss);
  }
  /** The attempts, and what only one of the pages tells. */
  protected showMore({ groupId }: XingdouRow): void {
    this.lab_leftTimes.html = attemptsText(groupId);
  }

  protected go({ deliver1 }: XingdouRow): void {
    if (Logic.deliverToFindNpc(Number(deliver1), true) && this.host) uim.hide(this.host);
  }
}
