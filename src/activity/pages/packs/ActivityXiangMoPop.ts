import { rowsOf } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { packs as packOffers } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { SIZE } from '../../../ui/item/BagEquipRender';
import { BEST, cellOf } from '../../../ui/item/cells';
import { PopUpBase } from '../../../ui/PopUpBase';
import { showClosed, showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { leftOf, type PurchaseRow } from '../../../util/conditions/purchase';
import { Logic } from '../../../util/Logic';
import { type Tab, tabList } from '../TabRender';
import { loopClip } from './loopClip';
import { buyPack, offerLimit } from './packRows';

/** Packs of such an activity open one by one, when the player has done what they ask for. */
const BY_CONDITION = 997;

/** An item with the light of the best ones. */
export class EffectBagEquip extends cellOf({ size: SIZE, effect: BEST }) {}

const popSkin = (name: string) =>
  skin(name, {
    frame: 'window',
    w: 560,
    h: 424,
    parts: {
      txt_title: {},
      img_stage: { source: 'ui:stage:present', at: [16, 60], w: 528, h: 180, touch: false },
      grp_ani: { at: [280, 140], touch: false },
      scro_tabs: { at: [24, 200], w: 512, h: 43, sideways: true },
      tabs: { ...tabList, in: 'scro_tabs' },
      img_items: { source: 'ui:inset', at: [16, 248], w: 528, h: 160 },
      list_items: { at: [30, 262], w: 500, h: 62, scroll: 'sideways', cell: EffectBagEquip, layout: horizontal({ gap: 10 }) },
      txt_limit: { at: [32, 350], w: 200, h: 40, size: 16, valign: 'middle' },
      btn_buy: { at: [378, 348], w: 150, h: 44, look: 'main' },
    },
  });

/** What an activity sells to those who meet its packs' conditions, behind tabs; without one, the one pack of the window's row. */
export class ActivityXiangMoPop extends withSkin(PopUpBase, popSkin('ActivityXiangMoPopSkin')) {
  private packs: PurchaseRow[] = [];

  private get row(): ActivityRow | undefined {
    return packOffers.toldTo(this)[0] ?? undefined;
  }
  private get extra(): ActivityRow | undefined {
    return cm.activitys[packOffers.toldTo(this)[1] ?? 0];
  }
  private get pack(): PurchaseRow | undefined {
    return this.packs[Math.max(0, this.tabs.selectedIndex)];
  }

  protected override myCreated(): void {
    this.showRect();
    this.listen(this.tabs, 'change', () => this.showPack());
    this.addAutoEventListener(() => buyPack(this.pack), this.btn_buy);
    this.showTitle();

    this.hear(gd.recharge, { purchases: this.showPack });
  }

  protected showTitle(): void {
    loopClip('baFuAni', this.grp_ani, { x: -131, y: -95, covers: true });
  }

  override refr(): void {
    const [first] = rowsOf(cm.purchase[this.row?.id ?? 0]);
    this.txt_title.text = (this.extra ?? this.row)?.name;
    this.packs = this.extra ? offeredPacks(this.extra, first) : first ? [first] : [];
    this.tabs.data = this.extra ? this.packs.map(({ desc = '' }, value): Tab => ({ label: desc, value })) : [];
    this.tabs.selectedIndex = 0;
    this.showPack();
  }

  private showPack(): void {
    const { pack } = this;
    this.btn_buy.visible = pack !== undefined;
    this.list_items.data = BoxUtil.getItemOrBox(pack?.reward);
    if (!pack) return;
    const left = leftOf(pack);
    this.txt_limit.html = offerLimit('限购：', left, pack.time);
    if (left <= 0) showClosed(this.btn_buy, '已购买');
    else showYuan(this.btn_buy, pack.rmb);
  }
}

/** The packs behind the tabs: those that are open and left, and always that of the window's own row. */
export function offeredPacks({ id, activityType }: ActivityRow, own?: PurchaseRow): PurchaseRow[] {
  const packs = cm.purchase[id] ?? {};
  const unlocked = gd.activity.conditionGiftData?.[id];
  if (activityType === BY_CONDITION && !unlocked) return [];
  const open =
    activityType === BY_CONDITION
      ? present(unlocked!).flatMap(({ purchaseId }) => packs[purchaseId] ?? [])
      : rowsOf(packs).filter(({ condition }) => Logic.checkCondition(condition));
  const offered = open.filter(pack => leftOf(pack) >= 1);
  return [...(own ? [own] : []), ...offered].sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
}

/** What an activity sells to those who meet its packs' conditions, with a second light. */
export class ActivityXiangMoPop2 extends withSkin(ActivityXiangMoPop, popSkin('ActivityXiangMoPop2Skin')) {
  protected override showTitle(): void {
    super.showTitle();
    loopClip('baFuAni2', this.grp_ani, { x: -96, y: 60, covers: true });
  }
}
