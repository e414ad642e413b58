import { rowsOf } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { realmStamina } from '../../config/sharedSettings';
import { realmGift } from '../../core/doors';
import { activityTimes, cm, gd } from '../../core/live';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { bossRow, ROW } from '../parts/bossRow';
import '../../ui/figures/BossFigure';
import { Nobody } from '../parts/Nobody';
import { showBoxes, sweepBox } from '../parts/switches';
import { firstOf } from '../parts/words';

const REALMS = 78;
const RULES = 9660;
const SWEEP = 3024;
const STAMINA = 2;
const COINS = 222;
const GIFT = { activity: 580001 } as const;

const isOpen = ({ condition }: DuplicateRow): boolean => Logic.checkCondition(condition);

const FengMoRealmItem = bossRow<DuplicateRow>('FengMoRealmItemSkin', row => ({
  name: row.tips ?? '',
  monsterId: firstOf(row.monsterId),
  state: isOpen(row) ? met('可挑战', true) : met(Logic.getDiscontentCondition(row.condition), false),
  isLocked: !isOpen(row),
}));

const FengMoMiJingPanelSkin = skin('FengMoMiJingPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_realms: { at: [0, 0], w: 208, h: 484 },
    list_realms: { in: 'scro_realms', cell: FengMoRealmItem, layout: vertical({ gap: 6 }) },
    model_grp: { kind: 'boss', at: [216, 0], w: 200, h: 330 },
    btn_desc: { ...helpKey, at: [370, 6] },
    img_rewards: { source: 'ui:inset', at: [424, 0], w: 180, h: 330 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [436, 10] },
    list_rewards: {
      at: [436, 38],
      w: 160,
      h: 170,
      scroll: 'down',
      cell: BagEquipRender50_2,
      layout: tile({ columns: 3, gap: 5, rowGap: 10 }),
    },
    txt_desc: { size: 13, at: [436, 218], w: 156, h: 104, wrap: true },
    txt_stamina: { size: 14, at: [216, 344], w: 380 },
    txt_coins: { size: 14, at: [216, 370], w: 380 },
    check_sweep: { text: '自动扫荡', at: [216, 398] },
    txt_need: { size: 13, at: [330, 402], w: 230 },
    btn_gift: { text: '礼包', look: 'quiet', at: [330, 440], w: 110, h: 44 },
    btn_go: { text: '前往挑战', look: 'main', at: [448, 440], w: 156, h: 44 },
  },
});

/** Sealed realms: each takes some of the day's stamina, and can be swept once the player is far enough. */
export class FengMoMiJing extends withSkin(UIBase, FengMoMiJingPanelSkin) {
  private readonly nobody = new Nobody(this);

  protected override myCreated(): void {
    this.listen(this.list_realms, 'change', () => this.showRealm());
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => realmGift.toggle(cm.activitys[GIFT.activity]), this.btn_gift);
    offerHelp(this, this.btn_desc, RULES);
    sweepBox(this, this.check_sweep, SWEEP, () => this.realm);

    this.hear(gd.xuanShang, { counts: this.showRealms, pins: this.showRealms, numbers: this.showRealm });
    this.hear(gd.player, { setting: this.showRealm, mirror: this.showRealm });
    this.hear(gd.recharge, { purchases: this.showGift });
  }
  override refr(): void {
    XuanshangModel.ins().send6();
    this.showRealms();
  }
  /** The last one that can be entered is chosen, until the player chooses. */
  private showRealms(): void {
    const realms = rowsOf(cm.duplicate).filter(row => row.duplicateType === REALMS && Logic.checkCondition(row.showCondition));
    const at = this.list_realms.wasTapped ? this.list_realms.selectedIndex : Math.max(0, realms.findLastIndex(isOpen));
    this.nobody.stand(!realms.length);
    this.list_realms.data = realms;
    this.list_realms.selectedIndex = at;
    CommonUtils.showInViewport(this.scro_realms, ROW.h + 6, at);
    this.showRealm();
    this.showGift();
  }

  private get realm(): DuplicateRow | undefined {
    return this.list_realms.selectedItem;
  }
  private showRealm(): void {
    const { realm } = this;
    const value = gd.player.SYFYInfo[STAMINA] ?? 0;
    this.txt_stamina.html = `今日剩余体力值:${met(`${value}/${realmStamina()}`, value >= 0)}`;
    this.txt_coins.text = `当前已累计消耗${gd.bag.consumeItemList?.[COINS] ?? 0}战盟币`;
    this.btn_go.visible = !!realm;
    if (!realm) return;
    this.model_grp.show(firstOf(realm.monsterId));
    this.list_rewards.data = BoxUtil.getBoxList(realm.showRewards);
    this.txt_desc.html = realm.showText;
    this.btn_go.enabled = isOpen(realm);
    this.txt_need.html = isOpen(realm) ? '' : met(Logic.getDiscontentCondition(realm.condition), false);
    this.check_sweep.visible = Logic.checkCondition(realm.sweepCondition2);
    showBoxes(this.check_sweep);
    this.btn_go.label = this.sweeps ? '扫荡' : '前往挑战';
  }
  private showGift(): void {
    const row = cm.activitys[GIFT.activity];
    const runs = !!row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions);
    this.btn_gift.visible = !!this.realm && runs && !!gd.activity.checkOnePurchaseShow(GIFT.activity);
    this.updateHint(this.btn_gift, true);
    this.updateUIEff(this.btn_gift, this.btn_gift.visible ? UIEffect.BUTTON_EFF_RED : null);
  }

  private get sweeps(): boolean {
    return this.check_sweep.visible && this.check_sweep.selected;
  }
  private go(): void {
    if (!this.realm) return;
    if (this.sweeps) RoleModel.ins().send83(this.realm.id);
    else DuplicateModel.ins().send2(this.realm.id);
  }
}
