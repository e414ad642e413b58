import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { offerHelp } from '../../ui/help';
import { UIEffect } from '../../ui/marks';
import { met } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { crossBattles } from '../doors';
import type { XingdouRow } from '../hints/floors';
import { giftsButton } from '../parts/gifts';
import { onServersMet } from '../parts/serversMet';
import { areaCell, entryBox, stripCell, stripHelp } from '../parts/strip';
import { doubleBox, showBoxes, sweepBox } from '../parts/switches';
import type { Floors } from '../store/floors';
import { FloorBossPage, floorParts } from './FloorBossPage';
import { backAt, type Floor, lastOpen, monsterOf } from './rules';

const RULES = 8022;
const SWEEP = 3021;
const GIFT = 900401;
/** Asks for the counts as a page does that is opened by its tab. */
const BY_TAB = 1;
const VEINS_OF_A_FIELD = 8;
const DOUBLE = { firstDay: 22, privileges: [1025, 1026, 1027] } as const;

const countOf = (group: number): number => gd.boss.getXdCountBean(group)?.count ?? 0;
const isUp = (row: XingdouRow): boolean => !!gd.boss.getBossInfoByMonsterID(monsterOf(row)) && DateUtil.leftServerTime(backAt(row)) <= 0;

/** A map of the battlefield. */
const WarlordsWarRadio = areaCell<Floor>('WarlordsWarRadioSkin', ({ bossArr: [first], open }) => ({
  name: first?.showText1 ?? '',
  condition: open ? '' : met(first?.showText ?? '', false),
  isLocked: !open,
  hasDot: open && countOf(first?.groupId ?? 0) > 0,
}));
const WarlordsBossRender = stripCell<XingdouRow>('WarlordsBossRenderSkin', row => ({
  monsterId: monsterOf(row),
  backAt: backAt(row),
  ready: `LV.${cm.getMonsterConfig(monsterOf(row))?.level ?? 0}`,
  hasDot: gd.boss.getXDBossReliveTip(monsterOf(row)) && countOf(gd.boss.ssBossGroupId) > 0,
}));

const choice = (at: number) => ({ kind: 'button', in: 'grp_sweep', look: 'next', at: [30, 56 + 50 * at], w: 200, h: 42 }) as const;
const WarlordsWarPanelSkin = skin('WarlordsWarPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    ...floorParts,
    btn_desc: stripHelp(),
    btn_select: { ...entryBox(0, 362), text: '复活提醒' },
    doubleCheck: { ...entryBox(1, 362), text: '双倍奖励' },
    check_sweep: { ...entryBox(0, 396), text: '自动扫荡' },
    btn_gift: { text: '礼包', look: 'quiet', at: [384, 440], w: 60, h: 44 },
    grp_sweep: { kind: 'group', at: [172, 140], w: 260, h: 218, visible: false },
    img_sweep: { source: 'ui:frame.plain', in: 'grp_sweep', w: 260, h: 218, touch: true },
    cap_sweep: { kind: 'label', in: 'grp_sweep', style: 'heading', text: '扫荡', align: 'center', at: [0, 18], w: 260 },
    btn_bosses: { ...choice(0), text: '神兽首领' },
    btn_high: { ...choice(1), text: '高级灵脉' },
    btn_low: { ...choice(2), text: '低级灵脉' },
    btn_back: { kind: 'button', in: 'grp_sweep', look: 'close', at: [238, -10] },
    txt_closed: { style: 'dim', align: 'center', at: [0, 230], w: 604, text: '跨服战区尚未开启', visible: false },
  },
});

/** Fields with beasts and veins, which the servers of a zone share. */
export class WarlordsWarPanel extends withSkin(FloorBossPage, WarlordsWarPanelSkin) {
  private showGifts!: () => void;

  protected override rows(): Floors {
    return gd.boss.getShouShenBoss();
  }
  protected override first(floors: readonly Floor[]): number {
    return lastOpen(floors);
  }
  protected override bossesOn({ bossArr, open }: Floor): readonly XingdouRow[] {
    return open ? bossArr : [];
  }
  protected override firstBoss(bosses: readonly XingdouRow[]): number {
    return Math.max(0, bosses.findIndex(isUp));
  }
  protected override refuse({ bossArr: [first] }: Floor): void {
    ncm.err(first?.showText ?? '');
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_Btn.renderer = WarlordsWarRadio;
    this.list_boss.renderer = WarlordsBossRender;
    this.btn_add.visible = false;
    offerHelp(this, this.btn_desc, RULES);
    this.showGifts = giftsButton(this, this.btn_gift, () => GIFT);
    this.addAutoEventListener(() => (this.grp_sweep.visible = false), this.btn_back);
    const { ssBossGroupId, ssCaiJi1GroupId, ssCaiJi2GroupId } = gd.boss;
    const choices = [
      [this.btn_bosses, ssBossGroupId],
      [this.btn_high, ssCaiJi2GroupId],
      [this.btn_low, ssCaiJi1GroupId],
    ] as const;
    for (const [button, kind] of choices)
      this.addAutoEventListener(() => this.boss && WorldGardenModel.ins().send14(this.boss.map, kind), button);
    sweepBox(this, this.check_sweep, SWEEP, () => this.boss);
    doubleBox(
      this,
      this.doubleCheck,
      () => ssBossGroupId,
      () => DOUBLE.privileges.every(id => gd.player.attribute[id]),
    );

    onServersMet(this, this.txt_closed);
    this.hear(gd.boss, { garden: () => this.list_Btn.redraw() });
    this.hear(gd.player, {
      reminders: () => {
        this.list_Btn.redraw();
        gd.angler.checkQunxiongHint();
        this.list_boss.redraw();
        this.showBoss();
      },
      setting: this.showBoss,
    });
    this.hear(gd.recharge, { purchases: this.showGift });
  }
  override refr(): void {
    const isOpen = gd.kuafu.iskuafu;
    for (const part of this.children) part.visible = isOpen;
    this.txt_closed.visible = !isOpen;
    this.grp_sweep.visible = false;
    if (!isOpen) return;
    PlayModel.ins().send36();
    WorldGardenModel.ins().send10(BY_TAB);
    super.refr();
    this.showGift();
  }

  /** What sweeps one field doesn't wait for another. */
  protected override showFloor(): void {
    this.grp_sweep.visible = false;
    super.showFloor();
  }
  protected override showBoss(): void {
    super.showBoss();
    this.btn_add.visible = false;
    this.doubleCheck.visible = !!this.boss && gd.serv.openDay >= DOUBLE.firstDay;
    if (!this.boss) this.check_sweep.visible = false;
  }
  protected override showMore({ map = 0, sweepCondition2 }: XingdouRow): void {
    const { ssBossGroupId, ssCaiJi1GroupId, ssCaiJi2GroupId, kuangjingList } = gd.boss;
    const veins = kuangjingList[map] ?? 0;
    const ofGroup = (name: string, group: number) =>
      `${name}：${met(`${countOf(group)}/${gd.boss.getXdCountBean(group)?.countLimit ?? 0}`, countOf(group) > 0)}`;
    this.lab_leftTimes.html = `剩余归属次数：${met(countOf(ssBossGroupId), countOf(ssBossGroupId) > 0)}`;
    this.lab_next.html = ofGroup('高级灵脉', ssCaiJi2GroupId);
    this.lab_cnt.html = ofGroup('低级灵脉', ssCaiJi1GroupId);
    this.lab_tip.html = `场内剩余高级灵脉：${met(`${veins}/${VEINS_OF_A_FIELD}`, veins > 0)}`;
    this.check_sweep.visible = Logic.checkCondition(sweepCondition2);
    showBoxes(this.check_sweep, this.doubleCheck);
    this.btn_go.label = this.sweeps ? '扫荡' : '进入';
  }
  private showGift(): void {
    this.showGifts();
    this.btn_gift.visible &&= this.list_Btn.data.length > 0;
    this.updateUIEff(this.btn_gift, this.btn_gift.visible ? UIEffect.BUTTON_EFF_RED : null);
  }

  private get sweeps(): boolean {
    return this.check_sweep.visible && this.check_sweep.selected;
  }
  protected override go(boss: XingdouRow): void {
    if (this.sweeps) this.grp_sweep.visible = true;
    else if (Logic.deliverToFindNpc(Number(boss.deliver1), true)) {
      crossBattles.close();
      gd.way.leadOn(monsterOf(boss));
    }
  }
}
