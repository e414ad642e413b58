import { rowsOf, type Table } from '../../config/cm';
import type { FaBaoNewRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd, mStage, ncm, tips } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FabaoModel } from '../../net/modules/FabaoModel';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { costLine, slots } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { pictureOr } from '../../ui/looks/lookPicture';
import { pictureCell } from '../../ui/pictureCell';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { RadioBtnTop, type TabRecord } from '../../ui/tabs';
import { UIBase } from '../../ui/UIBase';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { FaBaoBuffRender, type TreasureBuff } from './FaBaoBuffRender';
import { FaBaoItemRender } from './FaBaoItemRender';
import { suitText } from './suitText';
import { BY_PROGRESS, HIGHEST_GROUP, levelOf, levelsOf, priceOf } from './treasureRows';

const TOP = 46;
const STAGE = { w: 344, h: 278 };
const X = 126;
const SIDE = X + STAGE.w + 12;
const SIDE_SIZE = { w: 262, h: 364 };

const FaBaoPanelSkin = skin('FaBaoPanelSkin', {
  w: 744,
  h: 480,
  parts: {
    list_groups: { cell: RadioBtnTop, layout: horizontal({ gap: 4 }) },
    scro_items: { at: [0, TOP], w: 114, h: 434 },
    list_items: { in: 'scro_items', cell: FaBaoItemRender, layout: vertical({ gap: 5 }) },
    img_stage: { at: [X, TOP], source: 'ui:stage', ...STAGE, touch: false },
    grp_eff: { at: [X, TOP], ...STAGE, touch: false },
    img_picture: { at: [X + 97, TOP + 64], w: 150, h: 150, touch: false },
    img_name: { at: [X + 72, TOP + 14], w: 200, h: 34, touch: false },
    list_stars: { at: [X + 22, TOP + 240], cell: pictureCell(26), layout: horizontal({ gap: 4 }), touch: false },
    btn_suit: { at: [X + STAGE.w - 72, TOP + 8], text: '套装', look: 'quiet', w: 64, h: 30 },
    list_buffs: { at: [X + 4, TOP + STAGE.h + 8], cell: FaBaoBuffRender, layout: horizontal({ gap: 8 }) },
    bar_exp: { at: [X + 12, 406], w: 320, h: 14 },
    lab_note: { at: [X, 424], w: STAGE.w, align: 'center', style: 'small' },
    img_side: { at: [SIDE, TOP], source: 'ui:inset', ...SIDE_SIZE },
    lab_now: { ...slots.gainsHeading, at: [SIDE + 14, TOP + 12] },
    txt_gains: { ...slots.gains, at: [SIDE + 14, TOP + 46], w: SIDE_SIZE.w - 28, h: SIDE_SIZE.h - 58 },
    btn_up: { at: [624, 432], look: 'main', w: 120 },
    grp_suit: { kind: 'group', at: [X, TOP], touch: true, visible: false },
    img_suit: { in: 'grp_suit', source: 'ui:tip.4', w: 380, h: 300 },
    txt_suit: { in: 'grp_suit', at: [18, 18], w: 344, pitch: 22, size: 15, wrap: true },
  },
});

const STARS = 10;
const BUFFS = 4;
const TALLEST = 480;
const YELLOW = 0xffff00;
const TEXT_TIP = { type: 8, style: 27 };
const NOTE = '*每次提升有概率直接升星，进度条满必定升星';
const PLATE = 80;

/** The magic treasures in their groups; each rises star by star, and together they give more. */
export class FaBaoPanel extends withSkin(UIBase, FaBaoPanelSkin) {
  private readonly groups = new RadioGroup();
  private shown!: ShownEffect;

  protected override myCreated(): void {
    this.shown = new ShownEffect(this.grp_eff, STAGE.w / 2, STAGE.h / 2);
    this.list_groups.selectable = this.list_buffs.selectable = false;
    this.groups.on('change', button => this.chooseGroup(Number(button.value)), this);
    this.listen(this.list_items, 'change', () => this.showTreasure());
    this.listen(this.list_buffs, 'itemTap', ({ item }) => this.tellBuff(item));
    this.addAutoEventListener(() => this.showSuit(!this.grp_suit.visible), this.btn_suit);
    this.addAutoEventListener(() => this.showSuit(false), this.grp_suit);
    const raise = () => this.treasure && FabaoModel.ins().send3(this.treasure.type);
    repeatWhileHeld(this, this.btn_up, { act: raise, again: () => this.raiseAgain(), within: true, pauses: [420, 340, 260, 180, 100] });

    this.hear(gd.fabao, { treasures: () => this.listTreasures(this.treasure?.type) });
    this.hear(gd.angler, { hints: this.showHints });
  }

  override refr(): void {
    const tabs = rowsOf(cm.faBao_new).flatMap((treasures): TabRecord[] => {
      const first = rowsOf(treasures)[0]?.[0];
      const isListed = rowsOf(treasures).some(levels => Logic.checkCondition(levels[0]?.condition));
      return first && isListed ? [{ index: 0, group: this.groups, value: first.group, showDesc: first.groupname }] : [];
    });
    this.list_groups.data = tabs;
    this.list_groups.draw();
    this.showGroup(tabs[0]?.value ?? 0);
  }

  private group = 0;
  private get treasure(): FaBaoNewRow | undefined {
    return this.list_items.selectedItem;
  }

  private chooseGroup(group: number): void {
    const { groupcondition } = rowsOf(cm.faBao_new[group])[0]?.[0] ?? {};
    if (Logic.checkCondition(groupcondition)) return this.showGroup(group);
    this.groups.selectedValue = this.group;
    ncm.err(Logic.getDiscontentCondition(groupcondition));
  }
  private showGroup(group: number): void {
    this.group = group;
    this.groups.selectedValue = group;
    this.scro_items.scrollV = 0;
    this.showSuit(false);
    this.listTreasures();
  }
  private listTreasures(chosen?: number): void {
    const treasures = rowsOf(cm.faBao_new[this.group]).flatMap(levels => levels[0] ?? []);
    const open = treasures.filter(({ condition }) => Logic.checkCondition(condition));
    this.list_items.data = open;
    this.list_items.selectedIndex = Math.max(
      0,
      open.findIndex(({ type }) => type === chosen),
    );
    this.showTreasure();
  }

  private showTreasure(): void {
    const { treasure } = this;
    if (!treasure) return;
    const level = levelOf(treasure);
    const levels = levelsOf(treasure);
    const now = levels[level];
    const next = levels[level + 1];
    const isOpen = !!next && Logic.checkCondition(next.condition);
    const icon = String(treasure.icon ?? '');
    this.img_name.caption = treasure.name ?? '';
    this.img_name.source = pictureOr(String(now?.tabConfig ?? ''), PLATE, 'ui:title');
    this.img_picture.source = this.shown.show(now?.showeffect ?? 0) ? null : `ui:subject:${icon}:FFE066`;
    this.showStars(level, rowsOf(levels).length - 1);
    this.showProgress(now);
    this.showBuffs(levels, level);
    this.txt_gains.tellStep(gainText(now, true), isOpen ? gainText(next, false) : undefined);
    this.btn_up.visible = isOpen;
    this.btn_up.label = level > 0 ? '提升' : '激活';
    this.addUseConsumption(isOpen ? costLine(priceOf(now)) : null, X, 446);
    this.showHints();
  }

  private showStars(level: number, highest: number): void {
    const name = this.group === HIGHEST_GROUP ? 'fb_star1' : 'fb_star';
    this.list_stars.data = Array.from({ length: Math.min(STARS, highest) }, (_, star) => `${name}_${star < level ? 0 : 1}`);
  }
  private showProgress(now: FaBaoNewRow | undefined): void {
    const isShown = now?.upWay === BY_PROGRESS;
    this.bar_exp.visible = isShown;
    this.lab_note.text = isShown ? NOTE : '';
    if (!isShown) return;
    const { exp = 0 } = gd.fabao.fabaoData[now.type] ?? {};
    this.bar_exp.value = exp / (now.limit2 || 1);
    this.bar_exp.labelDisplay.text = `${exp}/${now.limit2 ?? 0}`;
  }

  private showBuffs(levels: Table<FaBaoNewRow>, level: number): void {
    const stage = this.group === HIGHEST_GROUP ? splitNum(levels[level]?.buff)[0] : undefined;
    const buffs = rowsOf(levels)
      .filter(({ showbuff }) => showbuff)
      .map(({ lv, showbuff: id = 0 }, i): TreasureBuff => {
        const isActive = level > 0 && level >= lv;
        return { level: lv, id, shown: (isActive && i === 0 && stage) || id, isActive };
      });
    this.list_buffs.data = Array.from({ length: BUFFS }, (_, i) => buffs[i] ?? null);
  }
  private tellBuff(buff: TreasureBuff | null): void {
    const { name = '', tipstxt = '' } = cm.buff[buff?.id ?? 0] ?? {};
    const { x, y } = mStage.touches;
    if (buff) tips.showTips(TEXT_TIP.type, `${Html.str(name, YELLOW)}\n${tipstxt}`, TEXT_TIP.style, x, y);
  }

  private showSuit(on: boolean): void {
    this.grp_suit.visible = on;
    if (!on) return;
    this.txt_suit.html = suitText(this.group);
    const height = this.txt_suit.textHeight + 2 * this.txt_suit.y;
    this.img_suit.height = height;
    this.grp_suit.y = TOP - Math.max(0, height - TALLEST);
  }

  private showHints(): void {
    const { fabaoHintAll } = gd.angler;
    for (const cell of this.list_items.cells as FaBaoItemRender[]) cell.showHint();
    for (const cell of this.list_groups.cells as RadioBtnTop[]) {
      const treasures = Object.keys(cm.faBao_new[Number(cell.radio.value)] ?? {});
      this.updateHint(
        cell.radio,
        treasures.some(type => fabaoHintAll[Number(type)]),
      );
    }
    this.updateHint(this.btn_up, fabaoHintAll[this.treasure?.type ?? 0], this.btn_up.width - 8);
  }

  /** The button is still held: goes on as long as the next step can be paid. */
  private raiseAgain(): boolean {
    const { treasure } = this;
    if (!treasure || !this.btn_up.visible) return false;
    const isPaid = covered(priceOf(levelsOf(treasure)[levelOf(treasure)]), true);
    if (isPaid) FabaoModel.ins().send3(treasure.type);
    else ncm.err('消耗不足');
    return isPaid;
  }
}
