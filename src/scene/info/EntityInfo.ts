import { number, setting } from '../../config/setting';
import { GameDefine } from '../../core/GameDefine';
import { cm, gd } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import type { Box } from '../../engine/box';
import { Changed } from '../../engine/Changed';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label, type LabelOptions } from '../../engine/Label';
import { stopTweens, tween } from '../../engine/tween';
import { renderer } from '../../engine/view';
import type { Entity } from '../Entity';
import type { EntityEffect } from '../effects/EntityEffect';
import { SceneEffectManager } from '../effects/SceneEffectManager';
import { layer, SceneLayer } from '../layers';
import type { Player } from '../Player';
import { BloadBmps, type Life } from './BloadBmps';
import { BloodMovie } from './BloodMovie';
import { BlueVipComponent, LEVEL_CHANNEL, type Membership } from './BlueVipComponent';
import { Eclipse } from './Eclipse';
import { LifeBar } from './LifeBar';
import { Nonsense } from './Nonsense';
import { type Title, titleFor } from './titles';

/** What can stand over a figure. */
export const EntityInfoType = {
  ALL: 0,
  BLOODBAR: 1,
  BLOODVALUE: 2,
  INNERBAR: 3,
  NICKNAME: 4,
  UNIONNAME: 5,
  NONSENSE: 6,
  JUNXIANNAME: 7,
  TIME: 8,
  TITLE: 9,
  NAMEBG: 10,
  MONSTERNAME: 11,
  NPCGS: 12,
  XIANWEI: 13,
  ZUIE: 14,
  FEISHENG: 15,
} as const;

const T = EntityInfoType;
/** Lines of text from the bar upwards; titles stand over all of them. */
const SORTRULE = [T.TIME, T.NPCGS, T.ZUIE, T.MONSTERNAME, T.NICKNAME, T.JUNXIANNAME, T.UNIONNAME, T.XIANWEI, T.FEISHENG] as const;
const LINE: LabelOptions = { size: 14, stroke: 1.6, align: 'center' };
const PITCH = 17;

/** Pictures beside a line: on which side, and how wide. Those on the same side stand one behind the other. */
const ICONS = {
  shenmoIcon: { line: T.NICKNAME, side: -1, size: 30 },
  nameRightIcon: { line: T.UNIONNAME, side: 1, size: 30 },
  fhLeftIcon: { line: T.JUNXIANNAME, side: -1, size: 18 },
  blueZuan: { line: T.NICKNAME, side: -1, size: 18 },
  wanka: { line: T.NICKNAME, side: -1, size: 20 },
} as const;
type IconPlace = keyof typeof ICONS;

const BAR = { w: 48, h: 5 };
const SMALL_BAR = { w: 36, h: 3 };
const OWN_LIFE = 'ui:life:5FBF6A';
const LIFE_BARS = 1195;
const LIFE_DIGITS = 1149;
/** Pixels between two titles over a head. */
const titleGap = setting(28102, number());
/** A seal hangs between the lines and the titles. */
const SEAL = 25;
/** Names that stand below the feet leave them so much room. */
const BELOW = 10;
const BADGE = { size: 18, wide: 24 };

const unsorted = new Changed<EntityInfo>();

/** Places what has changed over the figures. Once a frame. */
export function sortInfos(): void {
  unsorted.settle('placing a name', info => info.sort());
}

/** Everything that floats over a figure: bars in one layer and texts in another, so that they are drawn in few steps. */
export class EntityInfo {
  private readonly _cont = layer(SceneLayer.info).addChild(new Group(renderer.bundle()));
  private readonly _txt = layer(SceneLayer.txtInfo).addChild(new Group(renderer.bundle()));
  private readonly _texts = new Map<number, Label>();
  private readonly icons = new Map<IconPlace, Image | BlueVipComponent>();
  private readonly titles: (Title | undefined)[] = [];
  private bar: LifeBar | null = null;
  private innerBar: LifeBar | null = null;
  private shieldBar: LifeBar | null = null;
  private digits: BloadBmps | null = null;
  /** What the digits say; whether the player wants them, and whether the figure has any to show. */
  private life: Life | null = null;
  private wantsDigits = false;
  private mayDigits = false;
  private badge: EntityEffect | undefined;
  private ring: Eclipse | null = null;
  private bubble: Nonsense | null = null;
  private permanentBt: BloodMovie | null = null;
  private _bloodY = 80;
  /** How much higher a rider sits. */
  private seat = 0;
  /** Height at which numbers begin to fly. */
  _nameY = 137;
  /** Over the head there is no room: names and titles stand below the feet. */
  private _isBelow = false;
  /** Their place over the head, seen from the feet, wherever they stand now. */
  overHead: Box = { x: 0, y: 0, width: 0, height: 0 };

  constructor(private readonly _ae: Entity) {
    for (const group of [this._cont, this._txt]) {
      group.setSize(0, 0);
      group.touchChildren = false;
    }
    this.setPosition(Math.round(_ae.x), Math.round(_ae.y));
  }

  set visible(on: boolean) {
    this._cont.visible = on;
    this._txt.visible = on;
    if (this.ring) this.ring.visible = on;
  }
  get visible(): boolean {
    return this._txt.visible;
  }
  /** The names and titles. */
  get words(): Group {
    return this._txt;
  }

  /** Follows the figure; the ring stays on the ground. */
  setPosition(x: number, y: number): void {
    this._cont.setPosition(x, y);
    this._txt.setPosition(x, y);
    this.ring?.setPosition(x, Math.round(this._ae.y));
  }
  get isBelow(): boolean {
    return this._isBelow;
  }
  set isBelow(on: boolean) {
    if (on === this._isBelow) return;
    this._isBelow = on;
    this.locateY();
  }

  setBloodY(height: number): void {
    this._bloodY = height;
    this.locateY();
  }
  setNameY(height: number): void {
    this._nameY = height;
  }
  /** Makes room for a rider, or for a figure that is larger than others. */
  set tall(seat: number) {
    if (seat === this.seat) return;
    this.seat = seat;
    this.locateY();
  }

  /**
   * Life as a bar and as digits. `show` puts both up as far as the player wants them; without it they stay as they are,
   * but digits that the caller doesn't want vanish.
   */
  setBlood(life: Life, show = false, digits = false): void {
    if (!this.bar) {
      this.bar = this._cont.addChild(new LifeBar(this._ae.isFirst ? OWN_LIFE : 'red_blood', BAR.w, BAR.h));
      this.bar.visible = false;
    }
    if (show) {
      this.bar.visible = gd.player.getSetState(LIFE_BARS) === true;
      this.wantsDigits = gd.player.getSetState(LIFE_DIGITS) === true;
    }
    this.bar.show(life.current, life.maximum, life.shield);
    this.life = life;
    this.mayDigits = digits;
    this.showDigits();
  }
  showBlood(): void {
    if (this.bar) this.bar.visible = true;
    this.locateY();
  }
  hideBlood(): void {
    if (this.bar) this.bar.visible = false;
    this.locateY();
  }
  showBloadValue(on: boolean): void {
    this.wantsDigits = on;
    this.showDigits();
  }
  private showDigits(): void {
    const { life } = this;
    const shown = !!life && this.wantsDigits && this.mayDigits && !gd.map.hideBloadValue();
    if (shown) {
      this.digits ??= this._cont.addChild(new BloadBmps());
      this.digits.setBload(life);
    }
    if (this.digits) this.digits.visible = shown;
    this.locateY();
  }
  showCareer(career?: number): void {
    if (this.life) this.life.career = career;
    this.showDigits();
  }

  setInner(current: number, maximum: number): void {
    this.innerBar = this.smallBar(this.innerBar, current, maximum);
  }
  setHuDun(current: number, maximum: number): void {
    const known = this.shieldBar;
    this.shieldBar = this.smallBar(known, current, current > 0 ? maximum : 0);
    if (this.shieldBar && !known) this.shieldBar.visible = gd.player.getSetState(LIFE_BARS) === true;
  }
  showHuDun(): void {
    if (this.shieldBar) this.shieldBar.visible = true;
  }
  hideHuDun(): void {
    if (this.shieldBar) this.shieldBar.visible = false;
  }

  /** A bar below the life bar; without a maximum there is none. */
  private smallBar(bar: LifeBar | null, current: number, maximum: number): LifeBar | null {
    if (maximum <= 0) {
      bar?.dispose();
      this.locateY();
      return null;
    }
    const shown = bar ?? this._cont.addChild(new LifeBar('yellow_inner', SMALL_BAR.w, SMALL_BAR.h));
    shown.show(current, maximum);
    if (!bar) this.locateY();
    return shown;
  }

  /** Writes a line; `show` puts it up. */
  setTexts(kind: number, text: string | number, show = false, color: number | string = 0xffffff, bold = false): void {
    if (text === '' && !this._texts.has(kind)) return;
    let label = this._texts.get(kind);
    if (!label) {
      label = this._txt.addChild(new Label(LINE));
      label.visible = false;
      this._texts.set(kind, label);
    }
    label.style({ color, bold });
    label.text = text;
    if (show) label.visible = true;
    this.locateY();
  }
  getText(kind: number): Label | undefined {
    return this._texts.get(kind);
  }
  showText(kind: number, on = true): void {
    const label = this.getText(kind);
    if (!label || label.visible === on) return;
    label.visible = on;
    this.locateY();
  }
  hideText(kind: number): void {
    this.showText(kind, false);
  }
  setTxtColor(kind: number, color: number | string): void {
    this.getText(kind)?.style({ color });
  }
  setTextSize(kind: number, scale = 1): void {
    const label = this._texts.get(kind);
    if (label) label.scale = scale;
    this.locateY();
  }

  /** Shows up to three titles: pictures, words or effects; 0 empties a place, below 0 leaves it. */
  setTitle(first: number, show = false, second = 0, third = 0): void {
    for (const [place, id] of [first, second, third].entries())
      if (id >= 0) this.addOrHideTitle(place, show && !gd.map.isMapSimple ? id : 0);
    this.locateY();
  }

  private addOrHideTitle(place: number, id: number): void {
    this.titles[place]?.dispose();
    this.titles[place] = titleFor(id, this._ae, this._txt, () => this.locateY());
  }

  /** A badge that moves before the name. */
  setHuiJi(id: number, show = true): void {
    this.badge?.dispose();
    const effect = show ? (cm.title[id]?.specially ?? 0) : 0;
    this.badge = effect > 0 ? SceneEffectManager.Instance.addEntityEffect(this._ae, effect, 0, 0, { size: BADGE.size }) : undefined;
    this.locateY();
  }

  setIcon(place: IconPlace, picture?: string | null): void {
    const { size } = ICONS[place];
    this.putIcon(place, picture ? new Image(picture, size, size > 20 ? 16 : size) : null);
  }
  private putIcon(place: IconPlace, icon: Image | BlueVipComponent | null): void {
    this.icons.get(place)?.dispose();
    this.icons.delete(place);
    if (icon) this.icons.set(place, this._txt.addChild(icon));
    this.locateY();
  }
  setShenMoIcon = (picture?: string | null): void => this.setIcon('shenmoIcon', picture);
  setNameRightIcon = (picture?: string | null): void => this.setIcon('nameRightIcon', picture);
  setFhLeftIcon = (picture?: string | null): void => this.setIcon('fhLeftIcon', picture);

  /** Membership of a platform, and the level of a big player. */
  setBlueZuan(record: Partial<Membership> | null | undefined, wanka = 0): void {
    const { level = 0, isMember = false, yearPay = false, luxury = false } = record ?? {};
    if (Vars.$channel === LEVEL_CHANNEL) this.setIcon('blueZuan', level > 0 ? 'yycw_icon' : null);
    else {
      const badge = isMember ? new BlueVipComponent() : null;
      badge?.setdata(isMember, level, yearPay, luxury);
      this.putIcon('blueZuan', badge);
    }
    this.setIcon('wanka', wanka > 0 ? `wk_icon${wanka < 3 ? wanka + 4 : wanka}` : null);
  }

  /** A ring of so many cells on the ground. One that is there stays as it is. */
  addEclipse(cells = 1, color = 0x00ff00, alpha = 0.4, fade = false): void {
    if (js_gameVars.isOPPO || this.ring) return;
    const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;
    this.ring = layer(SceneLayer.effectBelow).addChildAt(
      new Eclipse().draw(MAP_GRID_WIDTH * cells, MAP_GRID_HEIGHT * cells, color, alpha),
      0,
    );
    this.ring.setPosition(this._cont.x, Math.round(this._ae.y));
    if (fade)
      tween<Eclipse>(this.ring)
        .to({ alpha: 0 }, 2000)
        .call(() => this.removeEclipse());
  }
  removeEclipse(): void {
    if (this.ring) stopTweens(this.ring);
    this.ring?.dispose();
    this.ring = null;
  }

  /** The word that stays over the figure: one for each, used again. */
  get fixedWord(): BloodMovie {
    this.permanentBt ??= this._cont.addChild(BloodMovie.create());
    return this.permanentBt;
  }

  /** The figure says something. */
  rolespeak(text: string, ms = 5000): void {
    if (!text) return;
    this.bubble ??= this._txt.addChild(new Nonsense());
    this.bubble.talkRoleNonsense(text, ms);
    // Nobody's name runs through the words.
    layer(SceneLayer.txtInfo).addChild(this._txt);
    this.locateY();
  }

  /** Height of what stands highest. */
  private top = 0;

  /** Something came, went or has another size: the stack is placed anew before the next picture. */
  locateY(): void {
    unsorted.add(this);
  }

  /** Stacks everything that is shown, from the bar upwards. */
  sort(): void {
    let y = this._bloodY + this.seat;
    if (this.bar) this.bar.y = -y;
    let below = y - BAR.h - 1;
    for (const bar of [this.innerBar, this.shieldBar]) {
      if (!bar) continue;
      bar.y = -below;
      below -= SMALL_BAR.h + 1;
    }
    // A line of text reaches below its own step: without this its signs would stand on the bar.
    if (this.bar?.visible) y += BAR.h;
    if (this.digits?.visible) {
      y += 13;
      this.digits.y = -y;
    }
    const from = y;
    let width = 0;
    /** Where the top of something lies whose lower edge would be so high: below the feet the name is the first from above. */
    const topOver = (edge: number): number => (this.isBelow ? from - edge - BELOW : y);
    for (const kind of SORTRULE) {
      const label = this._texts.get(kind);
      if (!label?.visible || !label.text) continue;
      const edge = y;
      y += PITCH + Math.round(label.textHeight * (label.scaleY - 1));
      label.setPosition(-Math.round((label.textWidth * label.scaleX) / 2), -topOver(edge));
      width = Math.max(width, label.textWidth * label.scaleX);
    }
    if ((this._ae as Partial<Player>).carried?.has('shenyin')) y += SEAL;
    for (const title of this.titles) {
      if (!title) continue;
      const edge = y + 4; // below the feet it follows the name, whose line reaches below its own step
      y += title.height + titleGap();
      title.place(topOver(edge));
      width = Math.max(width, title.width);
    }
    this.overHead = { x: -width / 2, y: -y, width, height: y - from };
    this.top = this.isBelow ? from : y;
    this.bubble?.setPosition(-Nonsense.w / 2, -this.top - 8);
    this.placeIcons();
  }

  private placeIcons(): void {
    const taken: Record<string, number> = {};
    /** The next free place beside a line. */
    const beside = (line: number, side: number, wide: number): [x: number, y: number] => {
      const label = [line, T.NICKNAME].map(kind => this._texts.get(kind)).find(one => one?.visible && one.text);
      const key = `${label?.y}:${side}`;
      const from = taken[key] ?? (label?.textWidth ?? 0) / 2 + 4;
      taken[key] = from + wide + 2;
      return [Math.round(side > 0 ? from : -from - wide), (label?.y ?? -this.top) + 2];
    };
    for (const [place, icon] of this.icons) {
      const { line, side, size } = ICONS[place];
      icon.setPosition(...beside(line, side, size));
    }
    if (!this.badge) return;
    const [x, y] = beside(T.NICKNAME, -1, BADGE.wide);
    this.badge.setOffset(x + BADGE.wide / 2, y + BADGE.wide / 2);
  }

  dispose(): void {
    unsorted.delete(this);
    this.removeEclipse();
    if (this.permanentBt) stopTweens(this.permanentBt);
    this.permanentBt?.recycle();
    for (const title of this.titles) title?.dispose();
    this.badge?.dispose();
    this._cont.dispose();
    this._txt.dispose();
  }
}
