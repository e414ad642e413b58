import type { ActivityRow, BossTiaoZhanRow } from '../../config/rows';
import { lists, named, numbers, setting } from '../../config/setting';
import { sealOfDay } from '../../config/sharedSettings';
import { Brief } from '../../core/door';
import { packs } from '../../core/doors';
import { activityTimes, cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { backAt, challengesOf, titleOf } from '../challenges/rules';
import { giftsLeft } from '../parts/gifts';
import '../parts/Revival';
import { Nobody } from '../parts/Nobody';
import { doubleBox, showBoxes } from '../parts/switches';
import { tabCell } from '../parts/tabCell';
import { firstOf } from '../parts/words';

const Kind = { sleep: 14, spirits: 101, third: 102 } as const;
const RULES: Readonly<Record<number, number>> = { [Kind.sleep]: 8500, [Kind.spirits]: 8700, [Kind.third]: 8800 };
/** Offers of the sleeping dragon, one after the other: an activity, and the one that must be sold out before. The first number doesn't matter. */
const offers = setting(370004, lists('|', named('number#activity#activity before', numbers())));
const EXTRA_OFFER = 900513;
const Attribute = { strength: 157, moreForce: 1035, double: 1061 } as const;
const DOUBLED = -1;

/** The bosses of a kind by their groups. */
export function groupsOf(kind: number): BossTiaoZhanRow[][] {
  const groups: Record<number, BossTiaoZhanRow[]> = {};
  for (const row of challengesOf(kind)) (groups[row.type2 ?? 0] ??= []).push(row);
  return Object.values(groups);
}
const wayOf = ([first]: readonly BossTiaoZhanRow[]) => cm.deliver[firstOf(first?.deliver)];
/** The last group that the player can reach. */
export const lastReachable = (groups: readonly BossTiaoZhanRow[][]): number =>
  groups.findLastIndex(group => Logic.checkCondition(wayOf(group)?.condition));

const GROUP = { w: 150, h: 44 } as const;
/** The name of a group. */
const RealmGroup = tabCell<BossTiaoZhanRow[]>('Button202Skin', { look: 'row', ...GROUP }, ([first]) => ({
  label: first ? titleOf(first) : '',
}));

/** A boss of the chosen group, and when it is back. */
class ShenJianBossInfoItemRender extends withSkin(
  ItemRenderer<BossTiaoZhanRow>,
  skin('ShenJianBossInfoItemRenderSkin', {
    frame: 'row',
    w: 206,
    h: 36,
    parts: {
      txt_name: { size: 14, at: [12, 9], w: 76 },
      txt_state: { kind: 'revival', size: 13, at: [88, 10], w: 108, align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = nameOf(firstOf(this.data.showid));
    if (gd.xuanShang.allCsNumData[this.data.type])
      this.txt_state.until(backAt(this.data), { after: this.data.type1 === Kind.spirits ? ' 后复活' : '' });
    else this.txt_state.say('');
  }
}

const X = 160;
const ShenJianTiaoZhanPanelSkin = skin('ShenJianTiaoZhanPanelSkin', {
  w: 604,
  h: 438,
  parts: {
    scro_groups: { at: [0, 0], w: 152, h: 438 },
    list_groups: { in: 'scro_groups', cell: RealmGroup, layout: vertical({ gap: 6 }) },
    model_grp: { kind: 'boss', at: [X, 0], w: 230, h: 256 },
    list_boss: { at: [398, 0], w: 206, h: 162, scroll: 'down', cell: ShenJianBossInfoItemRender, layout: vertical({ gap: 5 }) },
    txt_desc: { size: 13, at: [398, 170], w: 206, h: 84, wrap: true },
    img_rewards: { source: 'ui:inset', at: [X, 264], w: 444, h: 68 },
    list_rewards: { at: [X + 10, 273], w: 424, h: 50, scroll: 'sideways', cell: BagEquipRender50_2, layout: horizontal({ gap: 10 }) },
    txt_force: { size: 14, at: [X, 344], w: 240 },
    txt_strength: { size: 14, at: [X, 368], w: 240 },
    check_double: { text: '双倍奖励', at: [420, 344] },
    btn_desc: { ...helpKey, at: [X + 184, 6] },
    txt_need: { size: 13, at: [X, 408], w: 170 },
    btn_gift: { text: '礼包', look: 'quiet', at: [340, 394], w: 100, h: 44 },
    btn_go: { text: '前往挑战', look: 'main', at: [448, 394], w: 156, h: 44 },
  },
});

/** A realm of the dragon that sleeps: groups of bosses, which the dragon's force of the day pays for. */
export const realmPage = new Brief<[kind: number]>();

export class ShenJianMijing extends withSkin(UIBase, ShenJianTiaoZhanPanelSkin) {
  protected readonly strength: string = '屠龙之力：';
  private readonly nobody = new Nobody(this);

  protected get kind(): number {
    return realmPage.toldTo(this)[0] ?? Kind.sleep;
  }
  protected override myCreated(): void {
    this.list_boss.selectable = false;
    this.listen(this.list_groups, 'change', () => this.showGroup());
    this.addAutoEventListener(() => Logic.deliverToFindNpc(firstOf(this.first?.deliver)), this.btn_go);
    offerHelp(this, this.btn_desc, () => RULES[this.kind] ?? 0);
    this.addAutoEventListener(() => {
      packs.toggle(this.offer, this.hasExtra ? EXTRA_OFFER : 0);
      gd.player.sjGiftHint = false;
      this.showOffer();
    }, this.btn_gift);
    doubleBox(
      this,
      this.check_double,
      () => DOUBLED,
      () => gd.player.attribute[Attribute.double],
    );

    this.hear(gd.xuanShang, { counts: this.showGroups, pins: this.showGroups, numbers: this.showGroup });
    this.hear(gd.recharge, { purchases: this.showOffer });
    this.hear(gd.player, { seal: this.showForce, attributes: this.showForce });
  }
  override refr(): void {
    this.check_double.visible = this.kind !== Kind.spirits && !!gd.player.attribute[Attribute.double];
    this.showGroups();
    XuanshangModel.ins().send6();
    gd.angler.putOut('isShenJian');
  }

  private showGroups(): void {
    const groups = groupsOf(this.kind);
    const reached = lastReachable(groups);
    const at = reached < 0 || this.list_groups.wasTapped ? Math.max(0, this.list_groups.selectedIndex) : reached;
    this.nobody.stand(!groups.length);
    this.list_groups.data = groups;
    this.list_groups.selectedIndex = at;
    CommonUtils.showInViewport(this.scro_groups, GROUP.h + 6, at);
    this.showGroup();
  }
  private get group(): readonly BossTiaoZhanRow[] {
    return this.list_groups.selectedItem ?? [];
  }
  private get first(): BossTiaoZhanRow | undefined {
    return this.group[0];
  }

  private showGroup(): void {
    const { first, group } = this;
    this.btn_go.visible = !!first;
    if (!first) return;
    this.model_grp.show(firstOf(first.showid));
    this.list_boss.data = group;
    this.list_rewards.data = BoxUtil.getItemOrBox(first.showReward);
    this.txt_desc.html = first.txt;
    const way = wayOf(group);
    const isOpen = Logic.checkCondition(way?.condition);
    this.btn_go.enabled = isOpen;
    const need = this.kind === Kind.spirits ? Logic.getDiscontentCondition(way?.condition) : way?.showText;
    this.txt_need.html = isOpen ? '' : met(need ?? '', false);
    this.showOffer();
    this.showForce();
  }
  private showForce(): void {
    const { sealValue, attribute } = gd.player;
    const isFed = this.first?.type1 === Kind.sleep;
    const most = sealOfDay() + (attribute[Attribute.moreForce] ?? 0);
    this.txt_force.html = isFed ? plain('今日剩余神龙元力') + met(`${sealValue}/${most}`, sealValue >= most) : '';
    this.txt_strength.text = this.strength + (attribute[Attribute.strength] ?? 0);
    showBoxes(this.check_double);
    this.updateHint(this.btn_go, isFed && sealValue > 0 && this.btn_go.enabled);
  }

  /** The offer of the realm: the first that isn't held back by another one which can still be bought. */
  private get offer(): ActivityRow | undefined {
    const canBuy = (id: number): boolean => !!gd.activity.checkOnePurchaseShow(id);
    for (const [, offer = 0, before = 0] of this.kind === Kind.sleep ? offers() : []) {
      if (before && canBuy(before)) return undefined;
      const row = cm.activitys[offer];
      if (row && canBuy(offer) && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions))
        return js_gameVars.WXGS ? undefined : row;
    }
    return undefined;
  }
  private get hasExtra(): boolean {
    return giftsLeft(EXTRA_OFFER);
  }
  private showOffer(): void {
    const { offer, hasExtra } = this;
    this.btn_gift.visible = !!this.first && this.kind !== Kind.spirits && (!!offer || hasExtra);
    this.updateHint(this.btn_gift, hasExtra || gd.player.sjGiftHint);
  }
}

/** The realm of the spirits asks for the level of the transformation. */
export class ShenJianZhiLing extends ShenJianMijing {
  protected override readonly strength = '化神等级：';
}
