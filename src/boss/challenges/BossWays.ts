import { placeOfMap } from '../../art/elements/stages/homes';
import type { BossTiaoZhanRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Component } from '../../engine/Component';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { ItemRenderer, List } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { Scroller } from '../../engine/Scroller';
import { type Part, partKinds, skin, withSkin } from '../../engine/skin';
import { ease, stopTweens, tween } from '../../engine/tween';
import { ShownClip } from '../../ui/figures/ShownClip';
import { UIEffect } from '../../ui/marks';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { recommendedMap, type Way, waysOf } from './rules';

declare module '../../engine/skin' {
  interface Kinds {
    /** The ways to the boss of a challenge. */
    ways: BossWays;
  }
}

const FOOT = 46;
const GAP = 6;
/** A way in one of three columns, and in a single one. */
const narrow = { w: 114, h: 98 } as const;
const wide = { w: 350, h: 168 } as const;
const COLUMN_GAP = 4;
const Color = { closed: 49 } as const;
/** The kind of the greatest bosses, and the animation around their open ways. */
const SUPREME = 7;
const FRAME = 'bosstz_kuang';

const waySkin = (name: string, { w, h }: typeof narrow | typeof wide) =>
  skin(name, {
    w,
    h,
    parts: {
      img_bg: { w, h },
      txt_map: { size: w > narrow.w ? 18 : 14, align: 'center', at: [4, h - FOOT], w: w - 8 },
      txt_cond: { size: 12, align: 'center', at: [4, h - 22], w: w - 8 },
      img_tag: { source: 'ui:mark.tie', at: [4, 4], w: 34, h: 15, text: '推荐' },
    },
  });

/** A way to the boss: where it leads, how many live there, and what it asks for. */
class BossMapRender extends withSkin(ItemRenderer<Way>, waySkin('BossMapRenderSkin', narrow)) {
  private readonly frame = new ShownClip(this);
  private readonly glow = new UIEffect();
  private invites = false;

  /** Among the greatest bosses no button leads on: a frame says that the way itself does. */
  private invite(on: boolean): void {
    if (on === this.invites) return;
    this.invites = on;
    const hasClip = this.frame.show(on ? FRAME : '');
    this.glow.setEff(this, on && !hasClip ? UIEffect.BUTTON_EFF_RED : null);
  }
  protected override dataChanged(): void {
    const { challenge, deliver, map, isOpen } = this.data;
    this.invite(isOpen && challenge.type1 === SUPREME);
    const { showName = '', showNameSh, showText } = cm.deliver[deliver] ?? {};
    const name = (js_gameVars.WXGS && showNameSh) || showName;
    const text = (words: string) => (isOpen ? words : Html.str(words, getCol(Color.closed)));
    this.img_bg.source = `ui:card.${placeOfMap(name)}.${isOpen ? 'off' : 'closed'}::${FOOT}`;
    this.txt_map.html = text(`${name}(${gd.xuanShang.mapMonsterNum[map] ?? 0}只)`);
    this.txt_cond.html = showText ? text(`(${showText})`) : '';
    this.img_tag.visible = map === recommendedMap();
  }
}
/** The same where there is one column only. */
class BigBossMapRender extends withSkin(BossMapRender, waySkin('BigBossMapRenderSkin', wide)) {}

/** One column of ways, with an arrow while more of them stand below. */
class Column extends Group {
  readonly list = new List<Way>(BossMapRender, vertical({ gap: GAP }));
  private readonly scroller = new Scroller(this.list);
  private readonly arrow = new Image('ui:arrow.down', 26, 20);

  constructor(width: number, height: number) {
    super();
    this.setSize(width, height);
    this.list.selectable = false;
    if (width > narrow.w) this.list.renderer = BigBossMapRender;
    this.scroller.setSize(width, height);
    this.arrow.setPosition((width - 26) / 2, height - 22);
    this.addChild(this.scroller);
    this.addChild(this.arrow);
    this.arrow.on('tap', () => this.scroller.glideTo({ v: this.scroller.scrollV + 100 }));
    this.scroller.on('scrollEnd', () => this.showArrow());
  }

  show(ways: readonly Way[], stays: boolean): void {
    const { scrollV } = this.scroller;
    this.list.data = ways;
    this.list.draw();
    this.scroller.scrollV = stays ? Math.min(scrollV, this.scroller.maxV) : 0;
    this.showArrow();
  }
  private showArrow(): void {
    this.arrow.visible = this.scroller.scrollV < this.scroller.maxV;
  }
  scrollTo(map: number): void {
    const at = this.list.data.items.findIndex(way => way.map === map);
    const [cell] = this.list.cells;
    if (at > 0 && cell) this.scroller.scrollV = Math.min(this.scroller.maxV, at * (cell.height + GAP));
  }
}

/** The ways to the boss of a challenge, in one column or in three. Tells of a tapped way by `itemTap`. */
class BossWays extends Component {
  private columns: Column[] = [];
  private pointer: Image | null = null;
  private challenge: BossTiaoZhanRow | undefined;
  /** The map that stands at the top of the first column. */
  private led = 0;

  /** Which columns hold an open way. */
  get open(): boolean[] {
    return this.columns.map(({ list }) => list.data.items.some(way => way.isOpen));
  }

  show(challenge: BossTiaoZhanRow): void {
    const delivers = splitText(challenge.deliver, '|').slice(0, 3);
    const maps = splitText(challenge.mapid, '|');
    if (Math.min(delivers.length, 2) !== Math.min(this.columns.length, 2)) this.divide(delivers.length > 1 ? 3 : 1);
    const stays = challenge === this.challenge;
    this.challenge = challenge;
    this.columns.forEach((column, at) => {
      column.show(delivers[at] === undefined ? [] : waysOf(challenge, delivers[at], maps[at]), stays);
    });
    if (!stays) this.columns[0]?.scrollTo(this.led);
  }
  private divide(count: number): void {
    for (const column of this.columns.splice(0)) column.dispose();
    const width = count > 1 ? narrow.w : wide.w;
    for (let at = 0; at < count; at++) {
      const column = this.addChild(new Column(width, this.height)).setPosition(at * (width + COLUMN_GAP), 0);
      column.list.on('itemTap', tapped => this.emit('itemTap', tapped));
      this.columns.push(column);
    }
  }

  /** Shows the way to a map at the top of the first column, from now on; 0 ends that. */
  scrollTo(map: number): void {
    this.led = map;
    this.columns[0]?.scrollTo(map);
  }
  /** Points at a column, counted from 1; 0 takes the pointer away. */
  pointAt(column: number): void {
    if (this.pointer) stopTweens(this.pointer);
    this.pointer?.dispose();
    this.pointer = null;
    if (!column || !this.columns[column - 1]) return;
    const { x } = this.columns[column - 1]!;
    this.pointer = this.addChild(new Image('ui:arrow.left', 34, 30)).setPosition(x + 90, narrow.h / 2 - 15);
    this.pointer.touchEnabled = false;
    tween(this.pointer, { loop: true })
      .to({ x: x + 80 }, 500, ease.quad.inOut)
      .to({ x: x + 90 }, 500, ease.quad.inOut);
  }
}

Object.assign(partKinds, { ways: (_part: Part) => new BossWays() });
