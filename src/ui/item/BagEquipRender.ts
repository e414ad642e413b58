import { tabWidth } from '../../art/elements/cellMarks';
import { Item, type ItemRow } from '../../config/item';
import { Capability } from '../../core/Capability';
import { giftBagContents } from '../../core/doors';
import { cm, gd, mStage, tips } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Touch } from '../../engine/events';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import type { Rect } from '../../engine/Shape';
import { stopTweens, tween } from '../../engine/tween';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import type { CellRecord } from './CellRecord';
import { marks } from './cellMarks';
import { type EffectPlace, effectPlace } from './effectPlaces';
import { iconOf } from './itemTip';

export const SIZE = 60;
/** Qualities above this one are codes of a moving frame. */
export const showEffQuality = 21;
const EQUIPMENT = 2;
/** Lists whose window handles taps itself, by the record's origin. */
const WINDOW_ACTS = new Set([1, 2, 3, 8, 9, 17, 18, 23, 25, 26, 27, 28, 30, 31, 35, 37, 38, 41, 42, 46, 47, 48, 50]);
/** Rings and bracelets are worn in pairs. */
const PAIRED: Record<number, number> = { 2: 9, 3: 10, 805: 828, 806: 829 };
/** Origins whose tooltip has a mode of its own: the bag, cross-server auctions, the infusion window. */
const MODE_OF: Record<number, number> = { 1: 1, 32: 20, 45: 28 };
const OWN_WORN = 2;
const SHOWN = 3;
/** Where the effects of icons and souls stand from the cell's corner: their files have room around them. */
const ICON_EFFECT = { x: 714, y: 703 };
const SOUL_EFFECT = { x: 698, y: 666 };
/** The places of the operator's moving frames are told of this point in them. They are light, without a ground. */
const FRAME_ANCHOR = 31;
/** Souls show from this level on. */
const SOUL_LEVEL = 3;
const BEST_SOUL = 6;
const ARMOUR_SLOTS = 8;
/** Cells up to the first size show their count alone, those below the second one the first sign of a tab. */
const ONLY_COUNT = 36;
const ALL_SIGNS = 48;
/** Words on the small picture of an item stay small. */
const MARK = { size: 12, bold: true, stroke: 1.5, exact: true } as const;

/** The worn piece of a record counts as "own" in the tooltip: same unique id in its slot or the paired one. */
function tipMode({ lid, from = 0 }: CellRecord, row: ItemRow): number {
  const slot = row[Item.slot] ?? 0;
  const worn = [slot, PAIRED[slot]].some(one => one !== undefined && lid && gd.player.equipInfo[one]?.lid?.equals(lid));
  return MODE_OF[from] ?? (worn ? OWN_WORN : SHOWN);
}

/** Where the cell at a point of the stage begins and ends, from left to right: a tooltip stands beside it. */
export function cellEdges(stageX: number, stageY: number): readonly [left: number, right: number] | undefined {
  for (let at: DisplayObject | null = mStage.touches.find(stageX, stageY); at; at = at.parent)
    if (at instanceof BagEquipRender) return [at.localToGlobal().x, at.localToGlobal(at.width).x];
  return undefined;
}

/** The one cell that shows an item, everywhere in the game. Lists use cells again: every redraw starts from nothing. */
export class BagEquipRender extends ItemRenderer<CellRecord> {
  /** Pictures of the cell; touches pass through. */
  readonly mainGroup = new Group();
  readonly touchGroup = new Group();
  readonly count = new Label({ ...MARK, size: 13, color: '#FFFFFF', align: 'right', valign: 'middle' });
  readonly bgImg = new Image(null, SIZE, SIZE);
  readonly bgImg0 = new Image(null, SIZE, SIZE);
  readonly icon = new Image(null, 48, 48);
  /** Better or worse than the worn piece; set by subclasses. */
  readonly powerChange = new Image(null, 15, 18);
  /** "+12" of subclasses. */
  readonly plus = new Label({ ...MARK, color: '#62E06A', align: 'right' });
  showGoodFlag = true;
  /** It stands for a slot: one mark tells of the rank of its piece. */
  readonly isSlot: boolean = false;
  /** The corner mark and the moving frame of a god-cast piece. */
  cast: { corner?: string; frame?: number } | null = null;
  /** Marks made on first need, by name. A redraw hides them all. */
  private readonly made = new Map<string, Image | Label | Rect>();
  private _eff_quality: NameMovieClip | null = null;
  /** Moving icons, behind the picture of the icon. */
  private effGroup: Group | null = null;
  private readonly iconEffects: UISceneEffectAnimation[] = [];
  private _eff_soul: UISceneEffectAnimation | null = null;
  private circle: NameMovieClip | null = null;

  override get comesInNumbers(): boolean {
    return true;
  }

  protected override createChildren(): void {
    this.setSize(SIZE, SIZE);
    this.touchEnabled = false;
    this.mainGroup.setSize(SIZE, SIZE);
    this.mainGroup.touchChildren = false;
    this.icon.setPosition(6, 5);
    this.powerChange.setPosition(41, 35);
    this.plus.setPosition(5, 3).setSize(50, 14);
    this.count.setPosition(4, 41).setSize(52, 16);
    this.touchGroup.setSize(SIZE, SIZE);
    this.touchGroup.touchArea = true;
    for (const part of [this.bgImg, this.bgImg0, this.icon, this.powerChange, this.plus]) this.mainGroup.addChild(part);
    for (const part of [this.mainGroup, this.count, this.touchGroup]) this.addChild(part);
    this.touchGroup
      .on('tap', this.doTouch, this)
      .on('begin', this.touchDown, this)
      .on('end', this.touchEnd, this)
      .on('outside', this.touchOutside, this);
    if (Capability.mobileUI) return;
    this.touchGroup.handCursor = true;
    this.touchGroup.on('over', this.overs, this).on('out', this.outs, this);
  }

  /** A picture mark of the cell: made at its first use, shown again at each later one. */
  mark(name: string, source: string | null, x: number, y: number, width?: number, height?: number): Image {
    let image = this.made.get(name) as Image | undefined;
    if (!image) this.made.set(name, (image = this.mainGroup.addChild(new Image())));
    image.width = width ?? Number.NaN;
    image.height = height ?? Number.NaN;
    image.source = source;
    image.setPosition(x, y);
    image.visible = Boolean(source);
    return image;
  }

  /** A tab with so many signs that hangs on the upper left corner, so that the icon stays free. Small cells have room for one sign only. */
  tab(name: string, source: string | null, signs = 2): Image {
    const size = SIZE * this.mainGroup.scale;
    return this.mark(name, size > ONLY_COUNT ? source : null, -5, -7, tabWidth(size < ALL_SIGNS ? 1 : signs), 15);
  }

  /** A text mark of the cell. */
  text(name: string, text: string, x: number, y: number, color: string | number = '#FFE066', size = 12): Label {
    let label = this.made.get(name) as Label | undefined;
    if (!label) this.made.set(name, (label = this.mainGroup.addChild(new Label(MARK))));
    label.style({ color, size });
    label.text = text;
    label.setPosition(x, y);
    label.visible = text !== '';
    return label;
  }

  protected override dataChanged(): void {
    this.reset();
    const { data } = this;
    if (!data) return;
    const row = data.config ?? cm.item[data.itemId ?? 0];
    this.bgImg.source =
      data.iconBg ?? (data.storageSuo ? 'storageSuo' : data.isNull ? (data.showgird ? 'equip_grid1' : null) : row ? 'equip_grid' : null);
    this.bgImg.visible = !data.hidebg;
    if (data.isNull || data.storageSuo) return;
    this.cast = this.castOf(data);
    if (row) this.showItem(data, row);
    for (const mark of marks) mark(this, data, row);
    this.mainGroup.filter = data.noHave || data.showGray ? 'grey' : null;
    if (data.scSpecialEff) this.addEff2(BEST_SOUL);
    else if (!data.hideGridEff && (data.niepanLv ?? 0) >= SOUL_LEVEL) this.addEff2(data.niepanLv!);
  }

  private showItem(data: CellRecord, row: ItemRow): void {
    const quality = data.setQuality ?? row[Item.quality] ?? 0;
    const star = cm.star?.[gd.bag.getStarArmId(data.extraType, data.extraValue)] as { effect2?: number } | undefined;
    this.bgImg0.source = quality >= 1 && quality <= 9 ? `ngrid_${quality}` : null;
    this.showIcon(row, data);
    this.count.text = (data.count ?? 0) > 1 ? Html.numToWan(data.count!) : '';
    const effect = this.effectCode(data, row, star?.effect2 || quality);
    if (effect > showEffQuality) this.addEff(effect);
  }

  /** The icon: a picture, or up to two moving layers while the loader has time for them. */
  protected showIcon(row: ItemRow, _data: CellRecord): void {
    const slot = row[Item.slot] ?? 0;
    const plain = Logic.bUseIcon && slot >= 1 && slot <= ARMOUR_SLOTS;
    const layers = js_gameVars.curLoadBusy
      ? []
      : [plain ? 0 : Logic.getIconEffect(row[Item.iconEffect]), Logic.getIconEffect(row[Item.iconEffect2])];
    if (!layers[0]) this.icon.source = iconOf(row);
    for (const effect of layers) if (effect) this.playIcon(effect);
  }
  /** Answers whether there is one to see. */
  protected playIcon(id: number, place = ICON_EFFECT): boolean {
    const effect = playAt(this.iconLayer, id, place);
    this.iconEffects.push(effect);
    return !!effect.animal;
  }

  /** What god-casting has made of the piece; the record of the cell may say it itself. */
  private castOf(data: CellRecord): NonNullable<BagEquipRender['cast']> {
    const stage = this.castStage(data);
    const row = cm.equipshenzhu?.[stage]?.[Logic.getShenZhuEquipId(stage, data.itemId ?? 0) ?? 0];
    return { corner: data.shenZhuJiaoBiao ?? row?.jiaobiaoChange, frame: data.shenZhuQuality ?? row?.qualityChange };
  }
  protected castStage({ lid }: CellRecord): number {
    return (lid && gd.player.shenZhuInfoLid[lid.toString()]?.type) || 0;
  }
  /** The frame of a refined soul. */
  soulFrame(level: number): number | undefined {
    return [0, 1, 3, 4, 5][level];
  }
  /** The rune in a place of a demon piece, where the cell shows it. */
  runeAt(slot: number, place: number): number | undefined {
    return this.data?.showfuwen ? gd.player.getEquipFuwenByPos(slot, place).itemId : undefined;
  }

  private get iconLayer(): Group {
    return (this.effGroup ??= this.mainGroup.addChildAt(new Group(), this.mainGroup.children.indexOf(this.icon)));
  }

  /** The moving frame of good items; 0 for none. Other stores may know a better one for the piece. */
  protected effectCode(data: CellRecord, row: ItemRow, quality: number): number {
    const forced = row[Item.bigType] === 3 && (row[Item.kind] === 999 || quality > 7);
    if (data.hideGridEff || !(data.showeff || forced) || quality <= showEffQuality) return 0;
    const awakened = Logic.getExtraValue(10, data.extraType, data.extraValue) > 0;
    return this.cast?.frame || (awakened ? 253 : gd.player.subtypeQuality[row[Item.slot] ?? 0] || quality);
  }

  private reset(): void {
    this.clearAllEff();
    for (const mark of this.made.values()) mark.visible = false;
    for (const image of [this.bgImg, this.bgImg0, this.icon, this.powerChange]) image.source = null;
    this.count.text = '';
    this.plus.text = '';
    this.mainGroup.filter = null;
  }

  /** Shows the moving frame of a quality code. */
  addEff(code: number): void {
    this.clearEff();
    const name = `grid_eff/qualitys${code}`;
    const clip = this.ring(name, this.framePlace(code));
    this._eff_quality = clip;
    if (!NameMovieClipResManager.Instance.hasFile(name)) return;
    clip.additive = true;
    clip.anchorOffsetX = clip.anchorOffsetY = FRAME_ANCHOR;
  }
  protected framePlace(code: number): EffectPlace {
    return effectPlace(code);
  }

  /** A light round the cell. A drawn one fits as it is; only the operator's files need their places. */
  private ring(name: string, place: { x: number; y: number; scale: number }): NameMovieClip {
    const clip = this.mainGroup.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes(name, clip);
    const { x, y, scale } = NameMovieClipResManager.Instance.hasFile(name) ? place : { x: SIZE / 2, y: SIZE / 2, scale: 1 };
    clip.setPosition(x, y).scale = scale;
    return clip.play(-1);
  }

  /** Marks the cell as a chosen one until it shows something else. */
  addCircleEff(): void {
    this.circle ??= this.ring('itemCircleEff', { x: -34, y: -34, scale: 0.8 });
  }

  clearEff(): void {
    this._eff_quality?.dispose();
    this._eff_quality = null;
  }

  /** For developers, who try out another size and place of the moving frame. */
  tuneEff(scale?: number, x?: number, y?: number): void {
    if (!this._eff_quality) return;
    if (scale !== undefined) this._eff_quality.scale = scale;
    if (x !== undefined && y !== undefined) this._eff_quality.setPosition(x, y);
  }

  /** Shows the soul of a worn piece; it takes the place of the moving frame. */
  addEff2(level: number): void {
    const effect = cm.niepan?.[this.data?.index ?? 0]?.[level]?.effect;
    if (this._eff_soul || !effect) return;
    this._eff_soul = playAt(this, effect, SOUL_EFFECT);
    this.clearEff();
  }

  clearEff2(): void {
    this._eff_soul?.die();
    this._eff_soul = null;
  }

  /** Lets the red dot pulse, or stops it. */
  pulse(dot: Image): void {
    tween(dot, { loop: true }).to({ alpha: 0.5 }, 500).to({ alpha: 1 }, 500);
  }

  clearAllEff(): void {
    this.clearEff();
    this.clearEff2();
    this.circle?.dispose();
    this.circle = null;
    for (const effect of this.iconEffects.splice(0)) effect.dispose();
    const dot = this.made.get('hint');
    if (dot) stopTweens(dot);
  }

  protected touchDown(_touch: Touch): void {}
  protected touchEnd(_touch: Touch): void {}
  protected touchOutside(_touch: Touch): void {}

  /** A tap opens the tooltip on phones, unless the window acts itself. */
  protected doTouch(touch: Touch): void {
    const { data } = this;
    if (!data?.config || WINDOW_ACTS.has(data.from ?? 0) || data.notip) return;
    if (Capability.mobileUI) return this.overs(touch);
    const row = data.config;
    if (data.from !== 49 && row?.[Item.useType] === 222) giftBagContents.open(data);
  }

  protected overs(touch: Touch): void {
    const { data } = this;
    if (!data || data.isNull) return;
    const edges = [this.localToGlobal().x, this.localToGlobal(this.width).x];
    tips.closeTip(); // with it goes the cell, when it stands in a tooltip
    Object.assign(data, { xx: touch.stageX, yy: touch.stageY, touchEnble: false, edges });
    this.showTips();
    if (Capability.mobileUI) touch.stop();
  }

  protected outs(): void {
    tips.closeTip();
  }

  /** Opens the tooltip of the record. */
  showTips(): void {
    const { data } = this;
    const row = data?.config;
    if (!data || !row) return;
    const record = Logic.getEquipCopy(data, data.xx, data.yy);
    if (row[Item.bigType] === EQUIPMENT) tips.showTips(0, record, tipMode(data, row));
    else tips.showTips(1, record, SHOWN);
  }

  override dispose(): void {
    this.clearAllEff();
    super.dispose();
  }
}

function playAt(container: Group, effectId: number, { x, y }: { x: number; y: number }): UISceneEffectAnimation {
  const effect = new UISceneEffectAnimation();
  effect.init(container, effectId);
  return effect.setPosition(x, y);
}
