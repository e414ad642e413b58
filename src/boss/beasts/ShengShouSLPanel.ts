import type { DuplicateRow } from '../../config/rows';
import { rules, trialsHub } from '../../core/doors';
import { gd } from '../../core/live';
import { HOUR } from '../../core/time';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { offerHelp } from '../../ui/help';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { attemptsText, backAt, type Floor } from '../gardens/rules';
import { attemptsLeft, type XingdouRow } from '../hints/floors';
import { packsButton } from '../parts/gifts';
import { Nobody } from '../parts/Nobody';
import { bossGroups } from '../parts/ShenXuanBossTop';
import { AREA, areaCell, entryBox, entryLine, stripBoard, stripCell, stripHelp } from '../parts/strip';
import { reminderBox, showBoxes } from '../parts/switches';
import { firstOf } from '../parts/words';
import {
  allTrials,
  type BeastBoss,
  beastOfDay,
  calls,
  canEnter,
  firstFloor,
  floorsOfBeast,
  freeEntries,
  groupOf,
  isTrial,
  missing,
  trialBehind,
} from './trials';

const RULES = { text: 9991 } as const;
const FAMILY = 5;
/** Packs of each beast. */
const PACKS = [900_563, 900_564, 900_565, 900_566] as const;
/** Kinds of conditions: what a floor asks for, what keeps a boss away, and what makes a kill count. */
const Needs = { floor: [245], boss: [67, 341], kill: [341] } as const;

const ShengShouItem = areaCell<Floor>('ShengShouSLItemSkin', ({ type, bossArr: [first], open }) => ({
  name: first?.showText1 || `第${type}层`,
  condition: open ? '' : missing(first?.condition, Needs.floor),
  isLocked: !open,
}));

const ShengShouBossItem = stripCell<BeastBoss>('ShengShouSLBossSkin', (boss, index) => {
  const monsterId = firstOf(boss.monsterId);
  const tag = index === 0 ? 'boss_img_gb' : isTrial(boss) ? 'boss_img_gr' : undefined;
  if (isTrial(boss)) return { monsterId, tag, backAt: 0, hasDot: canEnter(boss) };
  return { monsterId, tag, state: missing(boss.condition, Needs.boss), backAt: backAt(boss), inWords: true };
});

const TOP = 46;
const ShengShouSLSkin = skin('ShengShouSLSkin', {
  w: 604,
  h: 484,
  parts: {
    ...stripBoard(ShengShouItem, ShengShouBossItem, TOP),
    top_list: { ...bossGroups, at: [160, 0] },
    btn_desc: stripHelp(TOP),
    lab_leftTimes: entryLine(0, TOP),
    lab_cnt: entryLine(1, TOP),
    cost: { kind: 'cost', at: [384, 306], h: 32 },
    btn_select: { ...entryBox(0, 368), text: '复活提醒' },
    btn_act: { text: '礼包', look: 'next', at: [384, 440], w: 60, h: 44 },
  },
});

/** The four holy beasts: the bosses on their floors, and behind each floor a trial that is taken alone. */
export class ShengShouSLPanel extends withSkin(UIBase, ShengShouSLSkin) {
  private beast = -1;
  private readonly nobody = new Nobody(this, () => [this.top_list, this.scro_floors, this.btn_desc]);
  private showPacks!: () => void;

  protected override myCreated(): void {
    this.listen(this.top_list, 'change', () => this.showBeast());
    this.listen(this.list_Btn, 'change', () => this.chooseFloor());
    this.listen(this.list_boss, 'change', () => this.showBoss());
    this.addAutoEventListener(() => this.boss && this.go(this.boss), this.btn_go);
    offerHelp(this, this.btn_desc, RULES.text);
    this.showPacks = packsButton(this, this.btn_act, () => PACKS[this.beast]!);
    reminderBox(this, this.btn_select, () => this.boss && firstOf(this.boss.monsterId));
    for (const { id } of allTrials()) DuplicateModel.ins().send44(id);

    const changed = () => {
      this.showGroups();
      if (!this.lists.some(({ wasTapped }) => wasTapped)) return this.choose();
      this.list_boss.redraw();
      this.showBoss();
    };
    this.hear(gd.boss, { garden: changed, gardenCounts: changed, entries: changed });
    this.hear(gd.recharge, { purchases: () => this.showPacks() });
  }
  override refr(): void {
    for (const list of this.lists) list.wasTapped = false;
    this.beast = -1;
    this.showGroups();
    this.choose();
    WorldGardenModel.ins().send10(FAMILY);
  }

  private get lists() {
    return [this.top_list, this.list_Btn, this.list_boss];
  }

  private showGroups(): void {
    this.top_list.data = gd.boss.ssNames.map((name, beast) => ({ label: `${name}试炼`, isOpen: true, hasDot: calls(beast) }));
  }
  /** The beast, the floor and the boss that fit best, as far as the counts have come. */
  private choose(): void {
    const beast = beastOfDay();
    if (beast === this.beast) return this.showFloors();
    this.top_list.selectedIndex = beast;
    this.showBeast();
  }
  private showBeast(): void {
    this.beast = this.top_list.selectedIndex;
    this.grp_monster.scenery = `resource/jpg/shengshou_bg${this.beast + 1}.png`;
    this.showFloors();
    if (this.list_Btn.data.length) WorldGardenModel.ins().send8(groupOf(this.beast));
    this.showPacks();
  }
  private showFloors(): void {
    const floors = floorsOfBeast(this.beast);
    const first = firstFloor(this.beast, floors);
    this.list_Btn.data = floors;
    this.list_Btn.selectedIndex = first;
    CommonUtils.showInViewport(this.scro_floors, AREA.h + 6, first);
    this.showFloor(Math.max(0, this.list_boss.selectedIndex));
  }
  private chooseFloor(): void {
    rules.close();
    this.scro_boss.scrollH = 0;
    this.showFloor(0);
  }

  /** The trial is chosen where the floor itself is closed, and as long as it can be entered. */
  private showFloor(chosen: number): void {
    const floor = this.list_Btn.selectedItem;
    const bossArr = floor?.bossArr ?? [];
    const trial = trialBehind(this.beast, floor);
    const bosses: BeastBoss[] = trial ? [...bossArr, trial] : bossArr;
    const isFirst = trial && (!Logic.checkCondition(bossArr[0]?.condition) || canEnter(trial));
    this.list_boss.data = bosses;
    this.list_boss.selectedIndex = isFirst ? bosses.length - 1 : Math.min(chosen, bosses.length - 1);
    this.showBoss();
  }
  private get boss(): BeastBoss | undefined {
    return this.list_boss.selectedItem;
  }

  private showBoss(): void {
    const { boss } = this;
    this.nobody.stand(!boss);
    this.btn_go.visible = !!boss;
    this.btn_select.visible = !!boss && !isTrial(boss);
    this.cost.visible = false;
    this.lab_cnt.text = '';
    if (!boss) return;
    this.grp_monster.show(firstOf(boss.monsterId));
    this.list_reward.data = BoxUtil.getBoxList(boss.showRewards);
    if (isTrial(boss)) this.showEntries(boss);
    else this.showAttempts(boss);
    showBoxes(this.btn_select);
  }
  private showEntries(trial: DuplicateRow): void {
    const free = freeEntries(trial);
    this.lab_leftTimes.html = free ? `免费次数：${met(free, true)}` : '';
    this.cost.visible = !free && !!trial.needitems;
    if (this.cost.visible) this.cost.data = new UseConsumptionOb(String(trial.needitems));
    this.updateHint(this.btn_go, canEnter(trial));
  }
  private showAttempts({ condition, groupId, Add2Time = 0, belongingAdd2 = 0 }: XingdouRow): void {
    const counts = gd.boss.getXdCountBean(groupId);
    const isCounted = counts && !missing(condition, Needs.kill);
    this.lab_leftTimes.html = isCounted ? attemptsText(groupId, counts.countLimit) : '';
    this.lab_cnt.text = `每${Add2Time / HOUR}小时恢复${belongingAdd2}次`;
    this.updateHint(this.btn_go, isCounted && attemptsLeft(groupId) && floorsOfBeast(this.beast).some(({ open }) => open));
  }

  private go(boss: BeastBoss): void {
    if (isTrial(boss)) DuplicateModel.ins().send2(boss.id);
    else if (Logic.deliverToFindNpc(Number(boss.deliver1), true)) trialsHub.close();
  }
}
