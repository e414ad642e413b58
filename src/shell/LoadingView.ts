import { grad } from '../art/brush';
import type { Painting } from '../art/Painting';
import { COLORS } from '../art/palette';
import { paperLamp } from '../art/world/places/woodwork';
import { lampSky, nightRoad, roadHeight, travellers } from '../art/world/scenery';
import { sheetPainter } from '../art/world/sheetPainter';
import { js_gameVars } from '../core/settings';
import { Clip, paintedSheet } from '../engine/Clip';
import { Component } from '../engine/Component';
import { clock } from '../engine/clock';
import { pictureOf } from '../engine/pictures';
import { skin, withSkin } from '../engine/skin';
import { showAgeNotice } from './ageNotice';
import { Background } from './Background';
import { channelBackground } from './channelPicture';
import { shell } from './namespace';
import { QFPlatformManager } from './QFPlatformManager';

export const HEALTH_ADVICE =
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。';

const TIPS = [
  '战士是一个比较全面的职业,输出伤害高,血量厚,能抗能打！',
  '首领正在复活...请耐心等待！',
  '正在打磨武器，练级打怪事半功倍！',
  '正在确认首领存活数量，请耐心等待！',
  '提升转生等级可以解锁更高级的装备哦！',
  '首领复活了，赶紧召集帮会小伙伴前去挑战！',
  '正在前往大陆的路上，请稍候！',
];
const SLOW_TIP = '若长时间无法加载进入游戏 请返回登录页面点击游戏修复';

/** Width of the thread, and how the lamp on it is placed. */
const WIDTH = 864;
const LAMP = { left: 67, most: 755, size: 134 };
/** A status without numbers fills the whole thread. */
const FULL = 938;

const loadingScenery = (w: number, h: number): Painting => {
  const layers = [lampSky('night', 5, w, h), nightRoad(w, h)];
  return { key: `loading-${w}x${h}`, w, h, paint: g => layers.forEach(layer => layer.paint(g)) };
};

const thread: Painting = {
  key: 'loading-thread',
  w: WIDTH,
  h: 5,
  paint(g) {
    g.fillStyle = grad(g, 0, 0, WIDTH, 0, COLORS.lamp2, COLORS.lamp0);
    g.fillRect(0, 0, WIDTH, 5);
  },
};

const lamp: Painting = {
  key: 'loading-lamp',
  w: LAMP.size,
  h: 50,
  pad: 30,
  paint: g => paperLamp(g, LAMP.left, 25, 12),
};

const LoadingSkin = skin('LoadingViewSkin', {
  parts: {
    txt_zone: { style: 'screenTitle', font: 'text', bold: true, horizontalCenter: 0 },
    txtLoadingWords: { kind: 'label', size: 13, color: '#C9C3AE', stroke: 1.2, horizontalCenter: 0 },
    group_jindu: { w: WIDTH, h: 90, horizontalCenter: 0 },
    img_line: { in: 'group_jindu', at: [0, 24], w: WIDTH, h: 3 },
    progress_grp: { kind: 'group', in: 'group_jindu', at: [0, 23], w: WIDTH, h: 5 },
    bar_group: { kind: 'group', in: 'progress_grp' },
    img_fill: { in: 'bar_group', w: WIDTH, h: 5 },
    rect_1: { kind: 'rect', in: 'progress_grp', w: WIDTH, h: 5 },
    effImg: { kind: 'image', in: 'group_jindu' },
    txt_percent: { in: 'group_jindu', at: [0, 50], w: 80, size: 15, bold: true, color: COLORS.lamp0, stroke: 1.5, align: 'center' },
    txt_show: { in: 'group_jindu', at: [0, 78], w: WIDTH, size: 15, color: COLORS.bone, stroke: 1, align: 'center' },
    txt_script: { in: 'group_jindu', at: [0, 50], size: 13, color: COLORS.dim, stroke: 1 },
    clear_Cache: { kind: 'label', horizontalCenter: 0, top: 24 },
    img_slts: { w: 64, h: 80, right: 100, top: 120 },
    gro_slts: { w: 460, h: 260, horizontalCenter: 0, verticalCenter: 0, visible: false },
    img_sltsBg: { in: 'gro_slts', source: 'ui:frame.plain', w: 460, h: 260 },
    txt_slts: { in: 'gro_slts', at: [32, 34], w: 396, h: 190, wrap: true, size: 15, pitch: 24 },
    btn_closeSlts: { in: 'gro_slts', at: [430, -10], look: 'close' },
  },
});

/** How far the start has come: travellers walk over the hill with the lamp, from the connection until the game stands. */
export class LoadingView extends withSkin(Component, LoadingSkin) {
  /** The one view of the start; the scenes hand it on. */
  static shared: LoadingView | null = null;

  createOk = false;
  showsize = 0;
  /** The stretch of the road that is being counted: the shell and the game share one thread. */
  leg: readonly [from: number, to: number] = [0, 1];
  private readonly ground = new Background(channelBackground(shell.g_LoadingBG, 'load', js_gameVars.bgImg2), loadingScenery);
  private readonly party = new Clip(
    paintedSheet({ ...travellers(), beside: resolution => sheetPainter.paint({ name: 'travellers', args: [], resolution }) }),
  );
  private _wordsUpdateTime = 0;
  private readonly _words = js_gameVars.slowTip ? [SLOW_TIP] : TIPS;

  protected override createChildren(): void {
    this.createOk = true;
    this.addChildAt(this.ground, 0);
    this.addChildAt(this.party, 1);
    this.party.visible = !this.ground.isFile;
    this.party.play();
    this.img_line.source = 'ui:rule';
    this.img_fill.source = pictureOf(thread);
    this.effImg.source = pictureOf(lamp);
    this.bar_group.mask = this.rect_1;
    this.txt_zone.text = String(js_gameVars.qufunameshow ?? '');
    this.txtLoadingWords.text = HEALTH_ADVICE;
    showAgeNotice(this);
    this.showCacheLink();
    if (js_gameVars.hideLoadingTips)
      for (const part of [this.txt_show, this.txtLoadingWords, this.txt_script, this.clear_Cache]) part.visible = false;
    QFPlatformManager.Instance.showFavoriteGuide();
    this.sizeChanged(); // it may have got its size before it had parts
  }

  private showCacheLink(): void {
    if (!js_gameVars.isClearCache) return;
    this.clear_Cache.runs = [
      { text: '如果无法进入游戏，', size: 18, color: 0xf1f1f1 },
      { text: '请点击刷新', size: 18, color: 0x28ef01, underline: true, href: 'clear' },
    ];
    this.clear_Cache.on('link', () => QFPlatformManager.Instance.wxClearCache());
  }

  /** So many of all steps are done. */
  showPregress(loaded: number, total: number): void {
    if (!this.createOk) return;
    const [from, to] = this.leg;
    const part = from + (to - from) * (total > 0 ? Math.min(1, loaded / total) : 0);
    this.place(part * WIDTH, part * WIDTH - WIDTH);
    this.txt_percent.text = `${Math.round(part * 100)}%`;
    if (clock.now < this._wordsUpdateTime) return;
    this._wordsUpdateTime = clock.now + 1000;
    this.txt_show.text = this._words[Math.floor(Math.random() * this._words.length)]!;
  }

  /** Something is under way that has no numbers. */
  setText(text: string): void {
    if (!this.createOk) return;
    this.place(FULL, 42 + FULL - 985);
    this.txt_percent.text = '';
    this.txt_show.text = text;
  }

  private place(showsize: number, fillX: number): void {
    this.showsize = showsize;
    this.bar_group.x = fillX;
    this.setMoviePos2();
    this.setPos();
  }

  /** The lamp hangs where the fill ends. */
  setMoviePos2(): void {
    this.effImg.setPosition(Math.min(this.showsize - LAMP.left, LAMP.most), this.progress_grp.y - 21);
    this.txt_percent.x = this.effImg.x + LAMP.left - 40;
  }

  setPos(): void {
    const { width, height } = this;
    const phone = js_gameVars.isMobile === 1;
    this.group_jindu.y = height - 75 - (phone ? 40 : 50);
    this.txtLoadingWords.y = this.group_jindu.y - (phone ? 34 : 24);
    this.txt_zone.y = this.txtLoadingWords.y - 56;
    const at = (width - WIDTH) / 2 + Math.min(WIDTH, this.showsize) * 0.9;
    this.party.setPosition(Math.round(at), Math.round(roadHeight(at / width, height) + 4));
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (!this.createOk) return;
    this.ground.fit(this.width, this.height);
    this.setMoviePos2();
    this.setPos();
  }

  override dispose(): void {
    if (LoadingView.shared === this) LoadingView.shared = null;
    const sheet = this.party.data;
    super.dispose();
    sheet?.destroy();
  }
}
