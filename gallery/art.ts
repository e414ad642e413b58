/*
 * Draws one of four gallery pages, picked by the `page` query parameter, after the fonts have
 * loaded. The kit, elements and names pages first call openCanvas, which sets the shared context
 * `g`; show and say then draw on it in page units, later calls covering earlier ones. For each
 * picture, show gets a Painting, lets textureOf paint it or find it in the cache `made`, and
 * copies it in up to nine pieces placed by cuts. The speed page opens no page canvas: it empties
 * cache entries to time the painting and prints a list.
 */
import '../src/art/game';
import { BUTTON_INK } from '../src/art/elements/buttons';
import { loadFonts } from '../src/art/fonts';
import { type Lettering, letters } from '../src/art/lettering';
import type { Painting } from '../src/art/Painting';
import { COLORS, QUALITY } from '../src/art/palette';
import { picture } from '../src/art/picture';
import { exampleNames } from '../src/art/pictureNames';

// Shows how interface elements and stand-ins are painted: art.html?page=kit, ?page=elements, ?page=names or ?page=speed.

const WIDTH = 1136;
/**
 * Canvas pixels per page unit. The page and the textures share it, so a texture shown at its own
 * size is copied pixel for pixel.
 */
const SHARP = 2;

/**
 * Unset until openCanvas runs, so a page must call that before show, say or g itself.
 */
let g: CanvasRenderingContext2D;
/**
 * Finished textures by painting key. A hit is returned without comparing sizes, so paintings that
 * differ in size or look need different keys.
 */
const made = new Map<string, HTMLCanvasElement>();

function openCanvas(height: number): void {
  const canvas = document.createElement('canvas');
  canvas.width = WIDTH * SHARP;
  canvas.height = height * SHARP;
  canvas.style.cssText = `width:${WIDTH}px;height:${height}px`;
  document.body.append(canvas);
  g = canvas.getContext('2d')!;
  // Must follow the sizing above, because setting a canvas's width or height resets its transform.
  g.scale(SHARP, SHARP);
}

function textureOf({ key, w, h, pad = 0, paint }: Painting): HTMLCanvasElement {
  let canvas = made.get(key);
  if (canvas) return canvas;
  canvas = document.createElement('canvas');
  // The pad is added on both sides: w 45 with pad 4 gives (45 + 8) * 2 = 106 pixels. Rounding up
  // keeps the last part of a fractional size.
  canvas.width = Math.ceil((w + 2 * pad) * SHARP);
  canvas.height = Math.ceil((h + 2 * pad) * SHARP);
  const brush = canvas.getContext('2d')!;
  brush.scale(SHARP, SHARP);
  // Moves the painting's origin inside the pad, so that what it paints slightly beyond its edges
  // still lands on the texture.
  brush.translate(pad, pad);
  paint(brush);
  made.set(key, canvas);
  return canvas;
}

/** Puts a picture on the page as the engine would: stretched between its nine-slice margins. */
function show(name: string, x: number, y: number, w = 0, h = 0, caption = ''): Painting {
  const painting = picture(name, w, h, caption);
  // The slice is read as left, top, right, bottom. Without one, only the pad keeps its size and
  // the whole body is stretched.
  const { pad = 0, slice = [0, 0, 0, 0] } = painting;
  const texture = textureOf(painting);
  // A width or height of 0 means the painting's own size.
  const across = cuts(painting.w, w || painting.w, slice[0], slice[2], pad);
  const down = cuts(painting.h, h || painting.h, slice[1], slice[3], pad);
  for (const [fromX, wide, toX, showWide] of across) {
    for (const [fromY, high, toY, showHigh] of down) {
      // When a side is shown shorter than its two margins, the middle comes out negative;
      // drawImage would still paint it, over the margins.
      if (wide <= 0 || high <= 0 || showWide <= 0 || showHigh <= 0) continue;
      // The source is measured in texture pixels, hence SHARP; the target stays in page units,
      // because g is already scaled.
      g.drawImage(texture, fromX * SHARP, fromY * SHARP, wide * SHARP, high * SHARP, x + toX, y + toY, showWide, showHigh);
    }
  }
  return painting;
}

/** Where the three parts of a side lie in the texture and on the page. */
function cuts(size: number, shown: number, start: number, end: number, pad: number): [number, number, number, number][] {
  // Each part is [from, length] in the texture, then [to, length] on the page. With size 100,
  // shown 200, margins 10 and 20 and pad 5, a is 15 and b is 25; the middle grows from 70 to 170,
  // and the parts start at -5, 10 and 180, ending at 205, which is shown plus pad.
  const [a, b] = [start + pad, end + pad];
  const middle = size + 2 * pad - a - b;
  const stretched = shown + 2 * pad - a - b;
  return [
    [0, a, -pad, a],
    [a, middle, a - pad, stretched],
    [a + middle, b, a - pad + stretched, b],
  ];
}

const say = (words: string, x: number, y: number, look: Partial<Lettering> = {}) =>
  letters(g, words, x, y, { size: 14, font: 'text', align: 'left', ...look });

function heading(words: string, x: number, y: number, w: number): void {
  // Only the number of characters enters the picture's name, so '颜色' asks for `ui:heading.2`.
  show(`ui:heading.${words.length}`, x, y - 10, w, 20);
  say(words, x + 16, y, { size: 17, font: 'title', color: COLORS.lamp0 });
}

function windowFrame(x: number, y: number, w: number, h: number, title: string): void {
  show('ui:frame', x, y, w, h);
  show('ui:lampGlow', x + w / 2 - 190, y + 1, 380, 98);
  // Draws the title and uses the width that say returns, so the flourishes keep their distance
  // from it however long it is.
  const half = say(title, x + w / 2, y + 25, { size: 25, font: 'title', color: COLORS.lamp0, align: 'center', space: 4 }) / 2;
  show('ui:flourish.left', x + w / 2 - half - 94, y + 20);
  show('ui:flourish.right', x + w / 2 + half + 20, y + 20);
  show('ui:close', x + w - 28, y - 10);
}

function button(words: string, kind: keyof typeof BUTTON_INK, x: number, y: number, w: number, h: number): void {
  show(`ui:button.${kind}`, x, y, w, h);
  const size = h >= 44 ? 21 : h >= 36 ? 18 : 15;
  // Spreads two-character captions on buttons wider than 80; longer ones keep normal spacing.
  const space = words.length === 2 && w > 80 ? 5 : 0;
  say(words, x + w / 2, y + h / 2 + 1, { size, font: 'title', align: 'center', color: BUTTON_INK[kind], max: w - 18, space });
}

function kitPage(): void {
  openCanvas(640);
  windowFrame(8, 8, 1120, 624, '构件一览');
  heading('颜色', 28, 78, 500);
  Object.entries(COLORS).forEach(([name, color], i) => {
    // Twelve swatches a row: the 13th starts again at x 28, y 134. A third row would run into the
    // heading at 190.
    const x = 28 + (i % 12) * 42;
    const y = 92 + Math.floor(i / 12) * 42;
    g.fillStyle = color;
    g.fillRect(x, y, 36, 22);
    say(name, x + 18, y + 31, { size: 11, color: COLORS.dim, align: 'center', max: 42 });
  });
  heading('品质', 28, 190, 500);
  const weapons = ['broadsword', 'crossed-swords', 'rune-sword', 'ancient-sword', 'pointy-sword', 'shining-sword', 'wizard-staff'];
  QUALITY.forEach((quality, i) => {
    show(`ui:cell.${i}`, 28 + i * 50, 204, 45, 45);
    show(`ui:item.${i}:${weapons[i % 7]}`, 28 + i * 50 + 5, 208, 35, 35);
    say('赤霄剑', 50 + i * 50, 258, { size: 12, color: quality.text, align: 'center' });
  });
  heading('按钮', 28, 284, 500);
  (['main', 'next', 'quiet', 'off'] as const).forEach((kind, i) => {
    button('领取', kind, 28 + i * 124, 298, 116, 44);
    button('前往挑战', kind, 28 + i * 124, 350, 100, 36);
    button('详情', kind, 28 + i * 124, 394, 84, 30);
  });
  // Comes after the buttons so that it lies on the top right corner of the first, which spans 28
  // to 144.
  show('ui:dot', 133, 296);
  heading('长文自适应', 28, 446, 500);
  ['领取', '一键领取', '一键领取全部奖励', '一键领取全部活动每日奖励并关闭'].forEach((words, i) => {
    button(words, 'next', 28 + i * 124, 460, 116, 36);
  });
  heading('控件', 28, 520, 500);
  ['check.on', 'check.off', 'minus', 'plus', 'disc.on', 'disc.off'].forEach((name, i) => {
    show(`ui:${name}`, 28 + i * 42, 536);
  });
  show('ui:groove.on', 290, 540, 58, 28);
  // The lit disc ends one unit before the groove's right end; the unlit one below starts one unit
  // after the left end.
  show('ui:disc.on', 290 + 31, 541, 26, 26);
  show('ui:groove.off', 358, 540, 58, 28);
  show('ui:disc.off', 359, 541, 26, 26);
  show('ui:key.on:crossed-swords', 426, 530, 44, 44);
  show('ui:key.off:gears', 478, 530, 44, 44);
  show('ui:input', 28, 582, 240, 36);
  say('说点什么…', 44, 600, { color: COLORS.dim });
  show('ui:dot', 290, 594);
  show('ui:count', 312, 592, 24, 16);
  say('28', 324, 600.5, { size: 11, bold: true, color: '#FFF', align: 'center' });
  show('ui:key.off', 350, 580, 36, 36, '？');
  ['right', 'down', 'left', 'up'].forEach((turn, i) => {
    show(`ui:arrow.${turn}`, 400 + i * 28, 589);
  });
  const left = 560;
  heading('列表与状态', left, 78, 540);
  show('ui:plate', left, 92, 264, 54);
  say('普通行', left + 16, 119, { size: 16, color: COLORS.ivory });
  show('ui:plate.lit', left + 276, 92, 264, 54);
  say('可领取或已选中的行', left + 292, 119, { size: 16, color: COLORS.lamp0 });
  show('ui:inset', left, 154, 264, 40);
  say('凹槽：列表与图画的底', left + 16, 174.5, { color: COLORS.dim });
  show('ui:seal', left + 284, 157, 72, 34, '已领取');
  show('ui:seal', left + 384, 157, 72, 34, '已售罄');
  show('ui:seal', left + 470, 159, 66, 28, '穿戴中');
  heading('页签', left, 218, 540);
  ['装备', '技能', '飞升任务', '圣灵'].forEach((words, i) => {
    show(`ui:tab.${i ? 'off' : 'on'}`, left + i * 56, 232, 46, 84, words);
  });
  ['每日目标', '限时礼包', '飞升之路'].forEach((words, i) => {
    show(`ui:row.${i ? 'off' : 'on'}`, left + 240 + (i % 2) * 152, 232 + (i >> 1) * 46, 144, 42, words);
  });
  heading('进度', left, 340, 540);
  [
    [0.64, COLORS.lamp1],
    [0.82, COLORS.cinnabar],
    [0.5, COLORS.mana],
    [1, COLORS.full],
  ].forEach(([value, color], i) => {
    const x = left + (i % 2) * 276;
    const y = 356 + (i >> 1) * 24;
    const h = i < 2 ? 16 : 10;
    show('ui:bar', x, y, 264, h);
    // The fill is a share of the 264 wide bar, so 0.5 gives 132. The colour loses its leading # to
    // fit into the name.
    show(`ui:bar.fill:${String(color).slice(1)}`, x, y, 264 * Number(value), h);
  });
  heading('格子状态', left, 416, 540);
  const cells = ['5:rune-sword', '4:gems', '3:feathered-wing', '2:round-potion', '6:open-treasure-chest', '4:coins'];
  cells.forEach((look, i) => {
    // The first character of each entry is the cell's number, so it must stay a single digit:
    // '5:rune-sword' gives `ui:cell.5`.
    show(`ui:cell.${look[0]}`, left + i * 60.5, 430, 55, 55);
    show(`ui:item.${look}`, left + i * 60.5 + 6, 436, 43, 43);
  });
  // These marks lie on the third, fifth and sixth cells, so they must be drawn after the loop.
  show('ui:select', left + 121, 430, 55, 55);
  show('ui:tag', left + 4 * 60.5 + 2, 432, 28, 16, '绑');
  show('ui:seal', left + 5 * 60.5, 440, 55, 34, '已领');
  show('ui:cell.0', left + 7 * 60.5, 430, 55, 55);
  show('ui:ghost:lotus', left + 7 * 60.5 + 6, 436, 43, 43);
  show('ui:cell.locked', left + 8 * 60.5, 430, 55, 55);
  show('ui:tip.4', left, 514, 250, 94);
  show('ui:cell.4', left + 10, 526, 48, 48);
  show('ui:item.4:scroll-unfurled', left + 14, 530, 40, 40);
  say('焚天秘卷', left + 68, 538, { size: 17, font: 'title', color: QUALITY[4]!.text, stroke: 1 });
  say('使用后学会技能 焚天斩', left + 68, 562, { size: 13 });
  ['活动已结束', '获得 宝石 ×20', '背包空间不足'].forEach((words, i) => {
    show('ui:toast', left + 300, 519 + i * 30, 210, 30);
    say(words, left + 405, 534 + i * 30, { size: 16, color: i === 1 ? COLORS.yes : COLORS.no, align: 'center', stroke: 1 });
  });
}

/** What the kit page leaves out, with the size of each. */
const REST: readonly (readonly [string, number?, number?, string?])[] = [
  ['frame.plain', 200, 110],
  ['glass', 160, 60],
  ['glow'],
  ['stage', 180, 190],
  ['stage:open-treasure-chest', 180, 190],
  ['title', 110, 30, '第一轮'],
  ['title.off', 110, 30, '挑战失败'],
  ['digits', 60, 30, '1286'],
  ['medal', 40, 40, '1'],
  ['medal', 40, 40, '2'],
  ['medal', 40, 40, '3'],
  ['medal', 40, 40, '8'],
  ['star.on'],
  ['star.off'],
  ['star.on:E59BFF'],
  ['up.on'],
  ['up.off'],
  ['lamp.on'],
  ['lamp.off'],
  ['thread.on'],
  ['thread.off'],
  ['point'],
  ['point:6FB6F2'],
  ['light:F4C566', 48, 48],
  ['life'],
  ['life:D3352A', 44],
  ['life:3FA552', 44],
  ['boss:CF4330', 300],
  ['boss.frame', 300],
  ['orb:D3352A:82'],
  ['orb:2E86C8:40'],
  ['orb:2E86C8:0'],
  ['skill.off'],
  ['skill.on', 100, 100],
  ['cooldown:30'],
  ['activity:trophy'],
  ['activity:present:E59BFF'],
  ['joystick'],
  ['minimap'],
  ['strip', 200],
  ['face:1:1'],
  ['face:2:2'],
  ['face:3:1'],
  ['person:1:1'],
  ['person:2:2'],
  ['ring'],
  ['ring:FF9A4A'],
  ['scene.dawn:3', 660, 84],
  ['scene.dawn:4', 620, 380],
  ['scene.night:7', 400, 240],
  ['scene.ember:9', 400, 240],
  ['screen.dawn:left'],
  ['screen.night'],
];

function elementsPage(): void {
  // Measures everything first, because the canvas needs its height before anything is drawn. A
  // size given in REST wins over the painting's own.
  const places = flow(
    REST.map(([name, w = 0, h = 0]) => picture(`ui:${name}`, w, h)).map((one, i) => [REST[i]![1] ?? one.w, REST[i]![2] ?? one.h]),
  );
  openCanvas(places.height);
  g.fillStyle = '#5A7468';
  g.fillRect(0, 0, WIDTH, places.height);
  REST.forEach(([name, w, h, words], i) => {
    // `at` is flow's list of positions, in the order of REST, not the array method.
    const [x, y] = places.at[i]!;
    const painting = show(`ui:${name}`, x, y, w, h, words);
    say(name, x, y + (h ?? painting.h) + 11, { size: 11, color: COLORS.ink });
  });
}

/** All known names, and some whose pieces or folders decide. */
const NAMES = [
  ...exampleNames(),
  ...`com_txt_ylq2 txt_jxz com_line_white com_bg4 com_btnArrow eff_bgIce fuzhanMineFont_fnt h_hint com_selectImg3 bossHpBar role_btn_xx
    icon/item/20445.png?v=3 icon/item/20446.png icon/item/20447.png icon/item/30012.png icon/skill/1204.png icon/skill/1205.png
    icon/head/77.png icon/head/78.png icon/badge/3.png icon/activityButton/12.png icon/activityButton/13.png icon/activityButton/14.png
    title/12.png activity/banner/5.png picture/7.png resource/jpg/gxxbBg.png act_46.jpg rune-sword sword_12 unknown`.split(/\s+/),
];

/** Puts boxes side by side, row below row. */
function flow(sizes: number[][]): { at: [number, number][]; height: number } {
  // x and y are the next free corner, high is the tallest box in the current row.
  let [x, y, high] = [12, 12, 0];
  const at = sizes.map(([w = 0, h = 0]): [number, number] => {
    const column = Math.max(w, 70) + 14;
    // Boxes of width 500, 500 and 200 take columns of 514, 514 and 214; the third would end at
    // 1254, so it starts a new row. The x > 12 check keeps an overwide box from leaving an empty
    // row before it.
    if (x + column > WIDTH && x > 12) [x, y, high] = [12, y + high + 30, 0];
    x += column;
    high = Math.max(high, h);
    return [x - column, y];
  });
  return { at, height: y + high + 40 };
}

function namesPage(): void {
  const columns = 14;
  openCanvas(Math.ceil(NAMES.length / columns) * 80 + 20);
  show('ui:frame.plain', 4, 4, WIDTH - 8, Math.ceil(NAMES.length / columns) * 80 + 12);
  NAMES.forEach((name, i) => {
    const x = 14 + (i % columns) * 79.5;
    const y = 12 + Math.floor(i / columns) * 80;
    const own = picture(name);
    // Shrinks to fit 70 by 56 but never enlarges: 140 x 56 becomes 70 x 28.
    const fit = Math.min(1, 70 / own.w, 56 / own.h);
    // Long strips are limited on each side separately, so 300 x 10 becomes 70 x 10 instead of a
    // sliver little more than 2 high.
    const [w, h] = own.w > 3 * own.h ? [Math.min(own.w, 70), Math.min(own.h, 56)] : [own.w * fit, own.h * fit];
    show(name, x + (77 - w) / 2, y + (60 - h) / 2, w, h);
    say(name.replace(/^.*\//, ''), x + 38, y + 68, { size: 11, color: COLORS.dim, align: 'center', max: 77 });
  });
}

/** Paints each element afresh and lists what it costs, the dearest first. */
function speedPage(): void {
  const asks = [...REST.map(([name, w, h, words]) => [`ui:${name}`, w, h, words] as const), ...NAMES.map(name => [name] as const)];
  const costs = asks.map(([name, w, h, words]) => {
    const painting = picture(name, w, h, words);
    const times = [0, 1, 2].map(() => {
      // Without this, the second and third rounds would only time a cache lookup.
      made.delete(painting.key);
      const start = performance.now();
      // Reading a pixel back makes the browser finish drawing it may have put off, so that work
      // falls inside the measured time.
      textureOf(painting).getContext('2d')!.getImageData(0, 0, 1, 1);
      return performance.now() - start;
    });
    // The quickest of three runs is least disturbed by warm-up and other work.
    return { name, size: `${painting.w} x ${painting.h}`, ms: Math.min(...times) };
  });
  costs.sort((a, b) => b.ms - a.ms);
  const list = document.createElement('pre');
  list.textContent = costs.map(({ name, size, ms }) => `${ms.toFixed(2)} ms  ${name}  ${size}`).join('\n');
  document.body.append(list);
}

const PAGES: Record<string, () => void> = { kit: kitPage, elements: elementsPage, names: namesPage, speed: speedPage };

// Text on a canvas isn't redrawn when a font arrives later, so the fonts must be there first.
await loadFonts();
// Without the parameter the kit is shown; an unknown page such as `?page=foo` draws nothing, yet
// the title is still set.
PAGES[new URLSearchParams(location.search).get('page') ?? 'kit']?.();
// The pages draw synchronously, so this title appears only once drawing is done, and not at all if
// it throws.
document.title = 'ready';
