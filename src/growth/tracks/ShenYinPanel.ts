import { type Cell, rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ShenyinModel } from '../../net/modules/ShenyinModel';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { costLine, PAGE, STAGE, slots } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  /** A level of the divine seal. */
  interface ShenyinRow {
    /** Lets the level be seen. */
    showcondition?: Cell;
    /** Seal points that it takes beside its cost. */
    number?: number;
    buff?: number;
    explain?: string;
    reward?: Cell;
    /** Plays on the page; `effect` does so round the character, too. */
    showeffect?: number;
  }
}

const SIDE = 376;
const BAR = 238;
/** Where the text about a level stands, without and with a line above it. */
const TEXT = { free: { y: 68, height: 240 }, locked: { y: 92, height: 216 } } as const;
const arrow = { w: 40, h: 64, touch: true } as const;

const ShenYinSkin = skin('ShenYinPanelSkin', {
  ...PAGE,
  parts: {
    img_stage: slots.stage,
    img_seal: { at: [105, 130], source: 'ui:icon:wax-seal:FFB36B:B3352A', w: 140, h: 140, touch: false },
    grp_picture: { ...STAGE, touch: false },
    grp_eff: { ...STAGE, touch: false },
    lab_level: slots.title,
    img_left: { at: [8, 168], source: 'ui:arrow.left', ...arrow },
    img_right: { at: [302, 168], source: 'ui:arrow.right', ...arrow },
    img_state: { at: [125, 300], w: 100, h: 44, touch: false },
    buff_icon: { kind: 'image', at: [14, 338], w: 48, h: 48 },
    img_side: slots.side,
    lab_viewed: { at: [SIDE, 26], w: 204, style: 'heading', size: 19 },
    txt_lock: { at: [SIDE, 66], w: 204, color: '#FF7A66' },
    txt_explain: { kind: 'longText', at: [SIDE, TEXT.free.y], w: 214, h: TEXT.free.height, pitch: 23 },
    lab_rewards: { at: [SIDE, 304], style: 'heading', text: '奖励' },
    list_rewards: { at: [SIDE, 334], w: 214, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    img_rule: slots.rule,
    grp_progress: { at: [0, 416], w: 470, h: 68 },
    txt_points: { in: 'grp_progress', at: [7, 8], style: 'dim', text: '神印值' },
    bar_points: { in: 'grp_progress', at: [64, 9], w: BAR, h: 16 },
    btn_up: slots.button,
  },
});
/** Stamps on a level that is reached, and on one that is still far. */
const Stamp = { reached: 'com_txt_yjh', far: 'bg_riczy_00' } as const;
const EFFECT = { x: 101, y: 128 } as const;

/** The divine seal: each level grants a stronger buff. The player can look at the levels around the present one. */
export class ShenYinPanel extends withSkin(UIBase, ShenYinSkin) {
  /** So many levels can be seen at all. */
  private showCount = 0;
  /** The level that is looked at. */
  private showLv = 0;
  private picture!: ShownEffect;
  private effect!: ShownEffect;

  protected override myCreated(): void {
    this.picture = new ShownEffect(this.grp_picture, STAGE.w / 2, STAGE.h / 2);
    this.effect = new ShownEffect(this.grp_eff, EFFECT.x, EFFECT.y);
    this.list_rewards.selectable = false;
    this.addAutoEventListener(() => this.onPageChange(this.showLv - 1), this.img_left);
    this.addAutoEventListener(() => this.onPageChange(this.showLv + 1), this.img_right);
    this.addAutoEventListener(() => ShenyinModel.ins().send1(), this.btn_up);
    this.addAutoEventListener(touch => tellOnTap(touch, buffWords(this.buff)), this.buff_icon);

    this.hear(gd.player, { divineSeal: this.updateView });
    this.hear(gd.bag, { items: this.showHint });
  }
  override refr(): void {
    this.showCount = rowsOf(cm.shenyin).filter(row => Logic.checkCondition(row.showcondition)).length;
    this.updateView();
  }

  private get next() {
    return cm.shenyin[gd.player.shenyinLv + 1];
  }
  private get canRise(): boolean {
    return !!this.next && gd.player.shenyinLv !== this.showCount;
  }
  /** The present buff, or the one that the first level will grant. */
  private get buff(): number {
    return (cm.shenyin[gd.player.shenyinLv] ?? this.next)?.buff ?? 0;
  }

  private updateView(): void {
    const { next, canRise } = this;
    const { shenyinLv: level, shenyinPoint: points } = gd.player;
    const need = next?.number ?? 0;
    this.lab_level.text = `神印${level}阶`;
    this.btn_up.visible = canRise;
    this.bar_points.value = need ? points / need : 1;
    this.bar_points.text = `${points}/${need}`;
    this.addUseConsumption(canRise ? costLine(next?.cost) : null, 7, 36, true, this.grp_progress);
    this.showHint();
    this.buff_icon.source = buffIcon(this.buff);
    this.buff_icon.filter = cm.shenyin[level] ? null : 'grey';
    this.onPageChange(next ? level + 1 : level);
  }

  private showHint(): void {
    this.updateHint(this.btn_up, this.canRise && covered(this.next?.cost));
  }

  /** Looks at a level. */
  private onPageChange(viewed: number): void {
    this.showLv = viewed;
    const level = gd.player.shenyinLv;
    const row = cm.shenyin[viewed];
    const isFar = viewed > level + 1;
    this.img_left.visible = viewed > 1;
    this.img_right.visible = viewed < this.showCount && viewed <= level + 1;
    this.lab_viewed.text = `${viewed}阶神印`;

    const isLocked = viewed > level;
    const { y, height } = isLocked ? TEXT.locked : TEXT.free;
    this.txt_lock.text = isLocked ? `神印${viewed}阶激活` : '';
    this.txt_explain.y = y;
    this.txt_explain.height = height;
    this.txt_explain.html = row?.explain ?? '';
    this.list_rewards.data = BoxUtil.getItemOrBox(row?.reward);

    this.img_state.source = isFar ? Stamp.far : Stamp.reached;
    this.img_state.caption = isFar ? '未达成' : '已激活';
    this.img_state.visible = isFar || !isLocked;
    this.grp_progress.visible = viewed === level + 1 && this.canRise;
    this.img_seal.visible = !this.picture.show(row?.showeffect ?? 0);
    this.effect.show(row?.effect ?? 0);
    this.img_seal.filter = this.grp_picture.filter = isFar ? 'grey' : null;
  }
}
