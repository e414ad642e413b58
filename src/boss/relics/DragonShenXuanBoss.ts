import type { BossTiaoZhanRow } from '../../config/rows';
import { Capability } from '../../core/Capability';
import { packs, spiritStones, starPalace } from '../../core/doors';
import { cm, gd, ncm, tips } from '../../core/live';
import type { Touch } from '../../engine/events';
import { horizontal, places, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { CrossModel } from '../../net/modules/CrossModel';
import { MapModel } from '../../net/modules/MapModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { hasPackLeft } from '../../util/packs';
import { titleOf } from '../challenges/rules';
import { attributeRanking } from '../doors';
import { type BossGroup, bossGroups } from '../parts/ShenXuanBossTop';
import { areaCell } from '../parts/strip';
import { firstOf } from '../parts/words';
import { type RelicBoss, RelicBossHead } from './RelicBossHead';
import { bossesOf, mapNumber, placesOf, RELICS, relicsByKind, serverList } from './relics';

const TEXT_TIP = 5;
const SHOWN = 3;

const wayTo = ({ deliver }: BossTiaoZhanRow) => cm.deliver[firstOf(deliver)];

/** A relic: the first one is shared by all servers. */
const RelicTab = areaCell<BossTiaoZhanRow>('DragonShenXuanBossRenderSkin', (relic, index) => {
  const need = wayTo(relic)?.condition;
  const isOpen = Logic.checkCondition(need);
  return {
    name: titleOf(relic),
    condition: isOpen ? '' : met(Logic.getDiscontentCondition(need), false),
    isLocked: !isOpen,
    tag: index === 0 ? '跨服' : '',
    picture: index === 0 ? 'sx_type1_0' : `sx_type${relic.type2}_${index}`,
  };
});

const W = 744;
const MAP = { x: 154, y: 46, w: W - 154, h: 326 } as const;
const DragonShenXuanBossSkin = skin('DragonShenXuanBossSkin', {
  w: W,
  h: 480,
  parts: {
    top_list: bossGroups,
    lab_ser: { size: 14, at: [572, 11], touch: true },
    lab_rank: { size: 14, at: [572, 11], touch: true },
    btn_rank: { kind: 'image', source: 'ui:key.off:podium', at: [664, 4], w: 32, h: 32, touch: true },
    btn_desc: { ...helpKey, at: [704, 2] },
    scro_tab: { at: [0, MAP.y], w: 146, h: MAP.h },
    list_tab: { in: 'scro_tab', cell: RelicTab, layout: vertical({ gap: 6 }) },
    img_map: { at: [MAP.x, MAP.y], w: MAP.w, h: MAP.h },
    list_heads: { cell: RelicBossHead, touch: false },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [0, 382] },
    s2: { kind: 'scroller', at: [0, 412], w: 362, h: 62, sideways: true },
    list_reward: { in: 's2', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    btn_palace: { text: '星宫', look: 'quiet', at: [372, 428], w: 96, h: 44 },
    btn_act: { text: '礼包', look: 'quiet', at: [478, 428], w: 100, h: 44 },
    btn_go: { text: '前往挑战', look: 'main', at: [588, 428], w: 156, h: 44 },
  },
});

/** The bosses in the relics of the gods, on the maps where they stand. */
export class DragonShenXuanBoss extends withSkin(UIBase, DragonShenXuanBossSkin) {
  private relics: ReturnType<typeof relicsByKind> = new Map();
  /** The relic that is shown. */
  private tab = 0;

  protected override myCreated(): void {
    this.list_heads.selectable = false;
    const link = (text: string) => Html.str(text, ink.good, true);
    this.lab_ser.html = link('参与区服');
    this.lab_rank.html = link('本服排名');
    this.listen(this.top_list, 'change', () => this.showKind());
    this.listen(this.list_tab, 'change', relic => this.choose(relic));
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => starPalace.toggle(), this.btn_palace);
    this.addAutoEventListener(() => this.links && attributeRanking.open(this.links.ranking), this.btn_rank, this.lab_rank);
    offerHelp(this, this.btn_desc, () => this.links?.rules ?? 0);
    this.addAutoEventListener(touch => this.tellServers(touch), this.lab_ser);
    this.addAutoEventListener(() => {
      packs.toggle(null, this.links?.packs);
      gd.player.xinggongGiftHint = false;
      this.showPacks();
    }, this.btn_act);

    this.hear(gd.xuanShang, { returns: () => this.list_heads.redraw() });
    this.hear(gd.boss, { owners: () => this.list_heads.redraw() });
    this.hear(gd.recharge, { purchases: this.showPacks });
  }

  /** Opens on the kind of the last relic that the player may know of. */
  override refr(): void {
    this.relics = relicsByKind();
    this.top_list.data = [...this.relics.keys()].map(
      (kind): BossGroup => ({ label: RELICS[kind]?.name ?? '', isOpen: true, hasDot: false }),
    );
    const last = [...this.relics.values()]
      .flat()
      .sort((one, other) => one.type - other.type)
      .at(-1);
    this.top_list.selectedIndex = Math.max(0, [...this.relics.keys()].indexOf(last?.type2 ?? 0));
    this.showKind();
    if (gd.player.xinggongFirstHint) {
      gd.player.xinggongFirstHint = false;
      gd.angler.redraw();
    }
    CrossModel.ins().send4();
  }

  private get kind(): number {
    return [...this.relics.keys()][this.top_list.selectedIndex] ?? 0;
  }
  private get links() {
    return RELICS[this.kind]?.links;
  }
  private get relic(): BossTiaoZhanRow | undefined {
    return this.relics.get(this.kind)?.[this.tab];
  }

  private showKind(): void {
    this.tab = 0;
    this.list_tab.data = this.relics.get(this.kind) ?? [];
    this.list_tab.selectedIndex = 0;
    this.scro_tab.scrollV = 0;
    if (this.relic) MapModel.ins().send99(firstOf(this.relic.mapid));
    this.btn_desc.visible = this.btn_rank.visible = !!this.links;
    this.showRelic();
    this.showPacks();
  }
  private choose(relic: BossTiaoZhanRow | undefined): void {
    if (!relic) return;
    if (!Logic.checkCondition(relic.condition)) {
      this.list_tab.selectedIndex = this.tab;
      return;
    }
    this.tab = this.list_tab.selectedIndex;
    this.showRelic();
  }

  private showRelic(): void {
    const { relic, kind, tab } = this;
    const isShared = tab === 0;
    this.btn_go.visible = !!relic;
    this.lab_ser.visible = isShared;
    this.lab_rank.visible = !isShared && !!this.links;
    if (!relic) return;
    const number = mapNumber(kind, tab);
    this.img_map.source = `resource/jpg/sgjt_bg${number}.png`;
    XuanshangModel.ins().send3(relic.type);
    const bosses = bossesOf(relic);
    this.list_heads.layout = places(placesOf(number, bosses.length));
    this.list_heads.data = bosses.map((monsterId): RelicBoss => ({ monsterId, map: firstOf(relic.mapid), kind, isShared }));
    this.list_reward.data = BoxUtil.getItemOrBox(relic.showReward);
    this.s2.scrollH = 0;
  }

  private showPacks(): void {
    const isOffered = !!this.links && hasPackLeft(this.links.packs);
    this.btn_act.visible = isOffered;
    this.updateUIEff(this.btn_act, isOffered ? UIEffect.BUTTON_EFF_RED : null);
    this.updateHint(this.btn_act, isOffered && gd.player.xinggongGiftHint);
  }

  private go(): void {
    if (!this.relic) return;
    Logic.deliverToFindNpc(firstOf(this.relic.deliver));
    const way = wayTo(this.relic);
    if (way && Logic.checkCondition(way.condition)) spiritStones.close();
  }

  private tellServers(touch: Touch): void {
    if (!gd.kuafu.isMidKuafu) {
      ncm.err('未开启');
      return;
    }
    tips.showTips(TEXT_TIP, serverList(gd.kuafu.MidSerList), SHOWN, touch.stageX, touch.stageY);
    if (Capability.mobileUI) touch.stop();
  }
}
