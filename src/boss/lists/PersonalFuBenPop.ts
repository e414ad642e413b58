import type { DuplicateRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { bagWindow, hubPage } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { left, met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { challengeWindow, dragonSleep } from '../doors';
import { instancesOf } from '../hints/instances';
import { bossRow, ROW } from '../parts/bossRow';
import '../../ui/figures/BossFigure';
import { firstOf } from '../parts/words';

const RULES = [8300, 8600] as const;
const MORE = 2176;

const isOpen = ({ condition }: DuplicateRow): boolean => Logic.checkCondition(condition);
const countOf = ({ id }: DuplicateRow): number => gd.boss.dupCountData[id] ?? 0;
/** A challenge that has begun goes on with the multiple that was chosen for it. */
const isUnderWay = ({ id }: DuplicateRow): boolean => !!gd.arpgInst.tiaoZhanFuben?.includes(id);

const PersonalBossListRender = bossRow<DuplicateRow>('PersonalBossListRenderSkin', row => ({
  name: row.tips ?? '',
  monsterId: firstOf(row.monsterId),
  state: !isOpen(row) ? met(row.showText ?? '', false) : isUnderWay(row) ? met('挑战中...', true) : '',
  isLocked: !isOpen(row),
  hasDot: isOpen(row) && countOf(row) > 0,
}));

const X = 216;
const PersonalFubenSkin = skin('PersonalFubenSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_list: { at: [0, 0], w: 208, h: 484 },
    list_boss: { in: 'scro_list', cell: PersonalBossListRender, layout: vertical({ gap: 6 }) },
    model_grp: { kind: 'boss', at: [X, 0], w: 388, h: 270 },
    img_desc: { ...helpKey, at: [558, 6] },
    img_side: { source: 'ui:inset', at: [X, 288], w: 388, h: 90 },
    reward_list: {
      kind: 'list',
      at: [X + 14, 302],
      w: 360,
      h: 62,
      scroll: 'sideways',
      cell: BagEquipRender,
      layout: horizontal({ gap: 14 }),
    },
    txt_count: { size: 14, at: [X, 398] },
    btn_add: { look: 'plus', at: [X + 130, 390], w: 32, h: 32 },
    grp_cost: { kind: 'group', at: [X + 180, 392] },
    txt_none: { at: [0, 200], w: 208, align: 'center', style: 'dim', text: '暂无秘境' },
    img_multiple: { kind: 'button', text: '多倍挑战', look: 'next', at: [304, 440], w: 136, h: 44 },
    btn_go: { text: '前往挑战', look: 'main', at: [448, 440], w: 156, h: 44 },
  },
});

/** Instances that the player takes alone, some times a day; the rewards can be multiplied. */
export class PersonalFuBenPop extends withSkin(UIBase, PersonalFubenSkin) {
  private get kind(): number {
    return hubPage.toldTo(this)[4] ?? 0;
  }

  protected override myCreated(): void {
    this.alsoCloses(challengeWindow);
    gd.angler.isSJZS = false;
    this.btn_add.visible = !js_gameVars.WXGS;
    this.listen(this.list_boss, 'change', () => this.showInstance());
    this.addAutoEventListener(() => this.challenge(), this.btn_go);
    this.addAutoEventListener(() => this.chooseMultiple(), this.img_multiple);
    this.addAutoEventListener(() => this.openBag(), this.btn_add);
    offerHelp(this, this.img_desc, () => RULES[this.kind] ?? RULES[0]);

    const changed = () => {
      this.list_boss.redraw();
      this.choose();
    };
    this.hear(gd.boss, { personal: changed, entries: changed });
    this.hear(gd.bag, { items: this.showInstance });
  }
  override refr(): void {
    const rows = instancesOf(this.kind);
    for (const { id } of rows) DuplicateModel.ins().send44(id);
    this.list_boss.data = rows;
    this.list_boss.wasTapped = false;
    this.choose();
  }
  /** The last instance that can be entered, as far as the counts have come. */
  private choose(): void {
    const rows = this.list_boss.data.items;
    if (!this.list_boss.wasTapped) {
      const at = Math.max(
        0,
        rows.findLastIndex(row => isOpen(row) && countOf(row) > 0),
      );
      this.list_boss.selectedIndex = at;
      CommonUtils.showInViewport(this.scro_list, ROW.h + 6, at);
    }
    this.showInstance();
  }

  private get instance(): DuplicateRow | undefined {
    return this.list_boss.selectedItem;
  }
  private showInstance(): void {
    const { instance } = this;
    this.txt_none.visible = !instance;
    for (const part of [this.btn_go, this.img_multiple]) part.visible = !!instance;
    if (!instance) return;
    this.model_grp.show(firstOf(instance.monsterId));
    this.reward_list.data = BoxUtil.getBoxList(instance.showRewards);
    this.btn_go.filter = isOpen(instance) ? null : 'grey';
    this.txt_count.html = left('挑战次数：', countOf(instance), splitNum(instance.limitTimes)[1] ?? 0);
    this.addUseConsumption(instance.param ? new UseConsumptionOb(String(instance.param)) : null, 0, 0, true, this.grp_cost);
  }

  private showMultiples(): void {
    challengeWindow.open({ dupCfg: this.instance });
  }
  private chooseMultiple(): void {
    if (!this.instance) return;
    if (isUnderWay(this.instance)) ncm.err('已开启挑战中途无法更改');
    else this.showMultiples();
  }
  private challenge(): void {
    const { instance } = this;
    if (!instance) return;
    if (!isUnderWay(instance) && countOf(instance) > 0) this.showMultiples();
    else DuplicateModel.ins().send2(instance.id);
  }
  /** More attempts lie in the bag. */
  private openBag(): void {
    if (gd.bag.getCount(MORE) <= 0) return ncm.err('道具数量不足');
    bagWindow.open();
    dragonSleep.close();
  }
}
