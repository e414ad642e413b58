import { battlefields } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { type RadioButton, RadioGroup } from '../../engine/Button';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { numbered } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { monsterOf } from '../gardens/rules';
import type { XingdouRow } from '../hints/floors';
import { onServersMet } from '../parts/serversMet';
import { doubleBox, reminderBox, showBoxes } from '../parts/switches';
import { isWanted, ShengYuRender, ShengYuRender2 } from './cells';
import { bossesOf, firstOf, isPair, isSetOpen, SETS } from './sets';

const GROUP = 10;
const FAMILY = 2;
const DOUBLE = { fromDay: 25, privilege: 1024 } as const;
const BUFFS = 9;

const TOP = 46;
const TAB = 87;
const STAGE = { x: 160, w: 220 } as const;
const SIDE = { x: 388, w: 216 } as const;
const ShengyuPopSkin = skin('ShengyuPopSkin', {
  w: 604,
  h: 484,
  parts: {
    ...numbered('btn', [1, 2, 3, 4, 5, 6, 7], set => ({ kind: 'radio', look: 'topTab', value: set - 1 })),
    scro_boss: { at: [0, TOP], w: 152, h: 484 - TOP },
    list_boss: { in: 'scro_boss', cell: ShengYuRender, layout: vertical({ gap: 6 }) },
    grp_model: { kind: 'boss', at: [STAGE.x, TOP], w: STAGE.w, h: 484 - TOP },
    btn_tips: { ...helpKey, at: [STAGE.x + STAGE.w - 46, TOP + 6] },
    img_side: { source: 'ui:inset', at: [SIDE.x, TOP], w: SIDE.w, h: 384 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [SIDE.x + 12, TOP + 10] },
    list_reward: {
      at: [SIDE.x + 12, TOP + 38],
      w: 194,
      h: 112,
      scroll: 'down',
      cell: BagEquipRender50_2,
      layout: tile({ columns: 3, gap: 20, rowGap: 10 }),
    },
    cap_count: { kind: 'label', style: 'heading', text: '归属', at: [SIDE.x + 12, 210] },
    txt_mapCount: { size: 14, at: [SIDE.x + 12, 240], w: SIDE.w - 24 },
    grp_setHint: { kind: 'check', text: '复活提醒', at: [SIDE.x + 12, 268] },
    grp_double: { kind: 'check', text: '双倍奖励', at: [SIDE.x + 12, 304] },
    two_name: { kind: 'image', at: [STAGE.x + 30, 438], w: STAGE.w - 60, h: 34 },
    two_grp: { kind: 'group', at: [SIDE.x + 12, 350], w: SIDE.w - 24, h: 64 },
    img_buff2: { in: 'two_grp', at: [0, 8], w: 44, h: 44 },
    txt_buff2: { in: 'two_grp', size: 13, pitch: 18, at: [54, 3], w: 130, h: 60, wrap: true },
    btn_go: { text: '前往挑战', look: 'main', at: [448, 440], w: 156, h: 44 },
    img_ing: { source: 'kuafutip_txt', at: [202, 200], w: 200, h: 60 },
  },
});

/** Bosses that servers share: those with mounts, those of the holy domain, and pairs whose fall gives a gain. */
export class ShengyuPop extends withSkin(UIBase, ShengyuPopSkin) {
  readonly occupation = new RadioGroup();

  private get tabs(): readonly RadioButton[] {
    return [this.btn1, this.btn2, this.btn3, this.btn4, this.btn5, this.btn6, this.btn7];
  }
  private get set(): number {
    return Number(this.occupation.selectedValue ?? 0);
  }
  private get boss(): XingdouRow | undefined {
    return this.list_boss.selectedItem;
  }

  protected override myCreated(): void {
    for (const tab of this.tabs) tab.group = this.occupation;
    this.listen(this.occupation, 'change', () => this.showSet());
    this.listen(this.list_boss, 'change', () => this.showBoss());
    this.addAutoEventListener(() => this.go(), this.btn_go);
    offerHelp(this, this.btn_tips, () => SETS[this.set]!.rules);
    reminderBox(this, this.grp_setHint, () => this.boss && monsterOf(this.boss));
    doubleBox(
      this,
      this.grp_double,
      () => GROUP,
      () => gd.player.attribute[DOUBLE.privilege],
    );

    const changed = () => {
      gd.angler.checkShengyuHintAnger();
      this.showDots();
      this.list_boss.redraw();
      this.showSwitches();
    };
    onServersMet(this, this.img_ing);
    this.hear(gd.boss, { garden: changed, gardenCounts: this.showCount });
    this.hear(gd.player, { reminders: changed });
  }
  override refr(): void {
    gd.boss.firstShengyu = true;
    const isOpen = gd.kuafu.iskuafu;
    for (const part of this.children) part.visible = isOpen;
    this.img_ing.visible = !isOpen;
    if (!isOpen) return;
    PlayModel.ins().send36();
    WorldGardenModel.ins().send10(FAMILY);
    this.occupation.selectedValue = 0;
    this.showTabs();
    this.showSet();
  }

  /** Only what is open has a tab; a pair is called like its first boss. */
  private showTabs(): void {
    let x = 0;
    for (const [set, tab] of this.tabs.entries()) {
      const [first] = bossesOf(set);
      tab.visible = isSetOpen(set) && (set < 2 || !!first);
      tab.label = ['坐骑', '圣域'][set] ?? (first?.showText1 || nameOf(first ? monsterOf(first) : 0));
      tab.x = x;
      if (tab.visible) x += TAB;
    }
    this.showDots();
  }
  private showDots(): void {
    const { angler } = gd;
    const { shengyuHint1, shengyuHint2, shengyuHint3, shengyuHint4, shengyuHint5, shengyuHint6, shengyuHint7 } = angler;
    const dots = [shengyuHint1, shengyuHint2, shengyuHint3, shengyuHint4, shengyuHint5, shengyuHint6, shengyuHint7];
    for (const [set, tab] of this.tabs.entries()) this.updateHint(tab, dots[set]);
  }

  private showSet(): void {
    const { set } = this;
    const bosses = bossesOf(set);
    this.list_boss.renderer = isPair(set) ? ShengYuRender2 : ShengYuRender;
    this.list_boss.data = bosses;
    this.list_boss.selectedIndex = firstOf(set, bosses);
    this.scro_boss.scrollV = 0;
    this.grp_model.scenery = `resource/jpg/shengyu_bg${isPair(set) ? 3 : ''}.png`;
    this.showGain(SETS[set]!);
    this.showCount();
    this.showBoss();
  }
  private showGain({ buff = 0, name }: (typeof SETS)[number]): void {
    const row = cm.buff[buff];
    this.two_grp.visible = !!row;
    this.two_name.source = name ?? null;
    this.two_name.caption = this.tabs[this.set]?.label ?? '';
    this.img_buff2.source = row ? ResUrl.url(String(row.icon), BUFFS) : null;
    this.txt_buff2.html = row?.tipstxt;
  }

  private showBoss(): void {
    const { boss } = this;
    this.btn_go.visible = this.grp_setHint.visible = !!boss;
    this.grp_model.show(boss ? monsterOf(boss) : 0);
    this.list_reward.data = BoxUtil.getBoxList(boss?.showRewards);
    this.showSwitches();
  }
  private showSwitches(): void {
    this.grp_double.visible = gd.kuafu.iskuafu && gd.serv.openDay >= DOUBLE.fromDay;
    showBoxes(this.grp_double, this.grp_setHint);
    if (!this.boss) return;
    this.updateHint(this.btn_go, isWanted(this.boss));
  }
  private showCount(): void {
    const count = gd.boss.getXdCountBean(GROUP)?.count ?? 0;
    this.txt_mapCount.html = plain('坐骑BOSS归属次数：') + met(count, count > 0);
  }

  private go(): void {
    if (this.boss && Logic.deliverToFindNpc(Number(this.boss.deliver1), true)) battlefields.close();
  }
}
