import { type Cell, rowsOf } from '../../config/cm';
import type { MinggeRow } from '../../config/rows';
import { question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { COST, costLine, numbered, PAGE, slots } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface MinggeRow {
    id: number;
    txt?: string;
    /** Is worth choosing. */
    tuijian?: number;
    /** On the first row of a kind: what opens it, and what is said while it is closed. */
    openCondition?: Cell;
    txt2?: string;
  }
}

const LEVELS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
const KINDS = [1, 2, 3] as const;
type Kind = (typeof KINDS)[number];
const NAMES = { 1: '天命', 2: '地命', 3: '人命' } as const;
const FATES = [1, 2] as const;
const STAR = 44;
const STAGE = { w: PAGE.w, h: 400 };
/** The stars of the levels rise in a great bow. */
function place(level: number): [x: number, y: number] {
  const angle = Math.PI * (1 - (level - 1) / (LEVELS.length - 1));
  return [Math.round(STAGE.w / 2 + 256 * Math.cos(angle)) - STAR / 2, Math.round(308 - 250 * Math.sin(angle)) - STAR / 2];
}
const CARD = { w: 296, h: 424 };

const TianMingPanelSkin = skin('TianMingPanelSkin', {
  ...PAGE,
  parts: {
    group_levels: { ...PAGE },
    img_stage: { in: 'group_levels', ...slots.stage, ...STAGE },
    group_figure: { in: 'group_levels', ...STAGE, touch: false },
    img_sel: { in: 'group_levels', source: 'ui:disc', w: STAR + 16, h: STAR + 16, touch: false },
    ...numbered('star', LEVELS, level => ({
      kind: 'image',
      in: 'group_levels',
      at: place(level),
      source: 'ui:icon:polar-star:FFE066',
      w: STAR,
      h: STAR,
    })),
    txt_progress: { in: 'group_levels', at: [202, 318], w: 200, align: 'center', size: 36, font: 'title', stroke: 2, color: '#FFF0C4' },
    txt_caption: { in: 'group_levels', at: [202, 364], w: 200, align: 'center', style: 'strong', stroke: 1.5, text: '天命进度' },
    img_rule: { in: 'group_levels', ...slots.rule },
    btn_up: { in: 'group_levels', ...slots.button, text: '提 升' },
    btn_go: { in: 'group_levels', ...slots.button, text: '选择天命', w: 140, at: [464, 432] },
    group_choice: { ...PAGE, visible: false },
    ...numbered('btn', KINDS, kind => ({
      kind: 'radio',
      in: 'group_choice',
      at: [(kind - 1) * 122, 0],
      look: 'topTabWide',
      text: NAMES[kind],
      value: kind,
    })),
    ...numbered('card', FATES, fate => ({ in: 'group_choice', at: [(fate - 1) * 308, 52], ...CARD })),
    ...numbered('ground', FATES, fate => ({ kind: 'image', in: `card${fate}`, ...CARD })),
    ...numbered('picture', FATES, fate => ({ kind: 'image', in: `card${fate}`, at: [88, 24], w: 120, h: 120 })),
    ...numbered('worth', FATES, fate => ({ kind: 'image', in: `card${fate}`, at: [14, 12], source: 'ui:tag', w: 38, h: 18 })),
    ...numbered('fate', FATES, fate => ({ kind: 'longText', in: `card${fate}`, at: [24, 164], w: 248, h: 186, pitch: 22 })),
    ...numbered('chosen', FATES, fate => ({ kind: 'image', in: `card${fate}`, at: [88, 366], source: 'ui:seal', w: 120, h: 40 })),
    ...numbered('choose', FATES, fate => ({ kind: 'button', in: `card${fate}`, at: [84, 364], look: 'main', w: 128 })),
  },
});
/** The question before another fate takes the place of the chosen one. */
/** Before a fate takes the place of the chosen one. */
const askToReplace = question(1316);

const fatesOf = (kind: number): MinggeRow[] => rowsOf(cm.mingge[kind]);

/** Fate: ten levels, then one of two fates for each kind. */
export class TianMingPanel extends withSkin(UIBase, TianMingPanelSkin) {
  private readonly kinds = new RadioGroup();
  private kind: Kind = 1;

  protected override myCreated(): void {
    for (const kind of KINDS) this[`btn${kind}`].group = this.kinds;
    new StandingFigure(this.group_figure, STAGE.w / 2, 284).showWorn();
    this.kinds.selectedValue = this.kind;
    this.kinds.on('change', () => this.changeKind(this.kinds.selectedValue as Kind), this);
    this.addAutoEventListener(() => RoleModel.ins().send95(), this.btn_up);
    this.addAutoEventListener(() => this.showChoice(), this.btn_go);
    for (const [at, fate] of FATES.entries()) {
      this[`worth${fate}`].caption = '荐';
      this[`chosen${fate}`].caption = '已选择';
      this.addAutoEventListener(() => this.choose(fatesOf(this.kind)[at]), this[`choose${fate}`]);
    }

    this.hear(gd.player, { destiny: (data: unknown) => this.updatePage(data === true) });
    this.hear(gd.bag, { items: this.showHint });
  }
  override refr(): void {
    RoleModel.ins().send94();
    this.updatePage(false);
  }

  /** The highest level stays in sight until the player goes on from it. */
  private updatePage(hasJustArrived: boolean): void {
    const cost = gd.player.getMinggeUpCost();
    const { minggeLv: level } = gd.player;
    const highest = gd.player.minggeMax();
    if (level === highest && !hasJustArrived) return this.showChoice();
    for (const at of LEVELS) this[`star${at}`].filter = at > level ? 'grey' : null;
    const [x, y] = place(level + 1);
    this.img_sel.visible = level < LEVELS.length;
    this.img_sel.setPosition(x - 8, y - 8);
    this.txt_progress.text = `${Math.floor((100 * level) / Math.max(1, highest))}%`;
    this.btn_go.visible = hasJustArrived;
    this.btn_up.visible = !hasJustArrived;
    this.addUseConsumption(hasJustArrived ? null : costLine(cost), COST.x, COST.y);
    this.updateHint(this.btn_go, hasJustArrived);
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_up, this.btn_up.visible && covered(gd.player.getMinggeUpCost()));
  }

  private showChoice(): void {
    this.group_levels.visible = false;
    this.group_choice.visible = true;
    this.clearUseConsumption();
    this.updateChoose();
    this.updateRadioHint();
  }

  /** A kind that is closed springs back and says why. */
  private changeKind(kind: Kind): void {
    const [first] = fatesOf(kind);
    if (Logic.checkCondition(first?.openCondition)) {
      this.kind = kind;
      this.updateChoose();
    } else {
      this.kinds.selectedValue = this.kind;
      ncm.err(first?.txt2 ?? '');
    }
  }

  private updateChoose(): void {
    const chosen = gd.player.minggeInfo[this.kind]?.cfgId;
    const fates = fatesOf(this.kind);
    const hasChosen = fates.some(({ id }) => id === chosen);
    for (const [at, fate] of FATES.entries()) {
      const row = fates[at];
      const isChosen = !!row && row.id === chosen;
      this[`ground${fate}`].source = isChosen ? 'ui:plate.lit' : 'ui:plate';
      this[`picture${fate}`].source = row ? `tm_item${row.id}` : null;
      this[`fate${fate}`].html = row?.txt ?? '';
      this[`worth${fate}`].visible = row?.tuijian === 1;
      this[`chosen${fate}`].visible = isChosen;
      this[`choose${fate}`].visible = !isChosen;
      this[`choose${fate}`].label = hasChosen ? '重 选' : '选 择';
      this.updateHint(this[`choose${fate}`], chosen === 0);
    }
  }
  private updateRadioHint(): void {
    for (const kind of KINDS) {
      const info = gd.player.minggeInfo[kind];
      this.updateHint(this[`btn${kind}`], info?.count === 0 && info.cfgId === 0 && Logic.checkCondition(fatesOf(kind)[0]?.openCondition));
    }
  }

  /** A fate can be changed once a day. */
  private choose(fate: MinggeRow | undefined): void {
    const info = gd.player.minggeInfo[this.kind];
    if (!info || !fate) return;
    const send = () => RoleModel.ins().send96(fate.id);
    if (info.count > 0) ncm.err('次日再来重选');
    else if (info.cfgId > 0) askToReplace(send);
    else send();
  }
}
