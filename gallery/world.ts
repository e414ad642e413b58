import type { Canvas } from '../src/art/brush';
import { loadFonts } from '../src/art/fonts';
import { letters } from '../src/art/lettering';
import type { GroundMap, Look } from '../src/art/world/ground/grid';
import type { Theme } from '../src/art/world/ground/themes';
import { groundTile } from '../src/art/world/ground/tile';
import type { SheetRequest } from '../src/art/world/sheets';
import { actionSheet } from '../src/art/world/sheets';

const GRASS = '#73937D';
const NIGHT = '#4E6B63';

/** A heading and a canvas of its own for each part of the page; the time it took stands beside the heading. */
function section(title: string, w: number, h: number, ground: string, paint: (g: Canvas) => void): void {
  const heading = document.createElement('h2');
  const canvas = document.createElement('canvas');
  canvas.id = title;
  canvas.width = w;
  canvas.height = h;
  document.body.append(heading, canvas);
  const g = canvas.getContext('2d')!;
  g.fillStyle = ground;
  g.fillRect(0, 0, w, h);
  const start = performance.now();
  paint(g);
  heading.textContent = `${title}, ${Math.round(performance.now() - start)} ms`;
}

/** Draws one frame with its foot point at (x, y), mirrored where the sheet says so. */
function show(g: Canvas, request: SheetRequest, x: number, y: number, frame = 0): void {
  const sheet = actionSheet(request);
  g.save();
  g.translate(x, y);
  if (sheet.flip) g.scale(-1, 1);
  if (sheet.shadow) {
    g.fillStyle = 'rgba(10,18,24,.36)';
    g.beginPath();
    g.ellipse(0, 1, sheet.shadow, sheet.shadow * 0.42, 0, 0, 7);
    g.fill();
  }
  g.translate(-sheet.footX, -sheet.footY);
  if (sheet.additive) g.globalCompositeOperation = 'lighter';
  sheet.paint(g, frame);
  g.restore();
}

type Person = Pick<SheetRequest, 'career' | 'sex'> & { wing?: number; hat?: number; cloak?: number; glow?: number };
const ORDER = [
  ['weapon', 'glow', 'body', 'hat', 'wing', 'cloak'],
  ['body', 'hat', 'weapon', 'glow', 'wing', 'cloak'],
  ['wing', 'cloak', 'body', 'hat', 'weapon', 'glow'],
  ['cloak', 'wing', 'body', 'weapon', 'glow', 'hat'],
  ['cloak', 'wing', 'body', 'weapon', 'glow', 'hat'],
] as const;

function person(g: Canvas, x: number, y: number, look: Person, model: number, facing: number, action: number, frame = 0): void {
  const models = { body: model, weapon: model, ...look };
  for (const layer of ORDER[facing > 4 ? 8 - facing : facing]!) {
    const worn = models[layer];
    if (worn !== undefined) show(g, { career: look.career, sex: look.sex, layer, model: worn, action, facing }, x, y, frame);
  }
}

const label = (g: Canvas, words: string, x: number, y: number) =>
  letters(g, words, x, y, { size: 13, color: '#FFF', font: 'text', align: 'left', stroke: 1.5 });

const FACINGS = [0, 1, 2, 3, 4, 5, 6, 7];
const ACTIONS = { idle: 1, walk: 2, run: 3, attack: 4, cast: 5, die: 10 };

function people(g: Canvas): void {
  [1, 2, 3].forEach((career, row) => {
    const y = 108 + row * 112;
    for (const facing of FACINGS) person(g, 60 + facing * 72, y, { career, sex: 1 }, row, facing, 1);
    [4, 3, 0].forEach((facing, i) => person(g, 650 + i * 72, y, { career, sex: 2, hat: i === 1 ? 1 : undefined }, i + 1, facing, 1, 2));
    person(g, 900, y, { career, sex: 1, wing: row }, row, [4, 3, 1][row]!, 2, 1);
    show(g, { layer: 'mount', name: ['虎', '鹤', '云'][row], career, model: row, action: 2, facing: 3 }, 1050, y, 2);
  });
}

function actions(g: Canvas): void {
  Object.entries(ACTIONS).forEach(([name, action], row) => {
    const y = 112 + row * 116;
    label(g, name, 8, y - 88);
    for (let i = 0; i < 8; i++) {
      person(g, 60 + i * 74, y, { career: (row % 3) + 1, sex: 1 }, row, [4, 2, 2, 3, 4, 4][row]!, action, i);
      person(g, 650 + i * 62, y, { career: ((row + 1) % 3) + 1, sex: 2, wing: row }, row + 2, [3, 0, 1, 2, 3, 4][row]!, action, i);
    }
  });
}

function wardrobe(g: Canvas): void {
  [1, 2, 3].forEach((career, row) => {
    for (let model = 0; model < 7; model++) {
      const x = 50 + model * 160;
      person(g, x, 112 + row * 116, { career, sex: 1 + (model % 2), glow: row === 0 ? model : undefined }, model, 4, 1);
      person(g, x + 76, 112 + row * 116, { career, sex: 2 - (model % 2), wing: model, cloak: row ? undefined : model }, model, 3, 1, 3);
    }
  });
}

const CREATURES = [...'狼虎狐灯牛蛇鹤将蛛龟树凤石兔草矿箱龙'];

function creatures(g: Canvas): void {
  CREATURES.forEach((name, i) => {
    const dragon = name === '龙';
    const x = dragon ? 60 : (i & 1) * 568;
    const y = dragon ? 1240 : 112 + (i >> 1) * 116;
    const step = dragon ? 160 : 78;
    label(g, name, x + 6, y - 92);
    for (let f = 0; f < 5; f++) show(g, { layer: 'monster', name, model: i, action: 1, facing: f }, x + 46 + f * step, y, f);
    show(g, { layer: 'monster', name, model: i + 9, action: 4, facing: 3 }, x + 46 + 5 * step, y, 3);
    show(g, { layer: 'monster', name, model: i + 9, action: 10, facing: 3 }, x + 46 + 6 * step, y, 3);
  });
}

function companions(g: Canvas): void {
  ['虎', '鹤', '云'].forEach((name, row) => {
    for (const facing of FACINGS) {
      show(g, { layer: 'mount', name, career: row + 1, model: row + 1, action: 1, facing }, 70 + facing * 130, 150 + row * 150, facing);
    }
  });
  for (let i = 0; i < 9; i++) {
    const x = 60 + i * 124;
    show(g, { layer: 'npc', name: i % 2 ? '村姑' : '掌柜', model: 3 * i + 2, action: 1, facing: 4 - (i % 3) }, x, 590, i);
    show(g, { layer: 'pet', name: ['', '', '小虎', '石灵', '幼龙'][i % 5], model: i, action: 2, facing: 3 }, x + 56, 596, i);
  }
}

function effects(g: Canvas): void {
  ['火', '冰', '雷', '剑', '爆', '阵'].forEach((name, row) => {
    const y = [170, 330, 560, 660, 790, 880][row]!;
    label(g, name, 8, y - 40);
    for (let i = 0; i < 8; i++) show(g, { layer: 'effect', name, model: row, action: 99, facing: 0 }, 90 + i * 136, y, i);
  });
}

/** Maps as letters, one a cell. */
const drawn = (id: number, theme: Theme, text: string): GroundMap => {
  const lines = text.trim().split('\n');
  const look = (x: number, y: number) => lines[y]![x] as Look;
  return {
    id,
    name: '青岚镇',
    theme,
    columns: lines[0]!.length,
    rows: lines.length,
    look,
    blocked: (x, y) => 'wtrc#LSP'.includes(look(x, y)),
  };
};
/** Only the blocked cells are known. */
const silent = (map: GroundMap): GroundMap => ({ ...map, id: -map.id, look: undefined });

const TOWN = drawn(
  1,
  'vale',
  `
tt..######..########..######tt
t...######..########..######.t
....######..########..######..
....######..########..######..
..ppppppppppppppppppppppppp...
..ppLppppppLpppppppppppLppppp.
..pppSSSppppppppppppppppSSSppp
...ppppppppppppppppppppppp.www
...ppppppppppPPPpppppppppp.www
...ppppppppppPPPppppppppppwwww
...ppppppppppppppppppppppbbbbb
...ppppppppppppppppppppppbbbbb
...pOpppppppppppppppppppp.wwww
...ppppppppppppppppppSSSp.wwww
....ppppppppppppppppppp..wwwww
tt.......pppppp......t...wwwww
ttt......GGGGG......ttt..wwwww
tttt.....pppppp....ttttttwwwww
tttt....Lpppppp.L..tttttttwwww
tttt.....pppppp....ttttttttttt`,
);

const VALLEY = drawn(
  2,
  'vale',
  `
cccccccccccccccccccccccccccccc
cccccccccccccc...ccccccccccccc
cccccccccc..........cccccccccc
cccccc.......ss........ccccccc
cccc........sss....t.....ccccc
ccc...tt....ss....ttt.....cccc
cc...tttt...sss............ccc
cc....tt.....sss....r......ccc
c.............sss...........cc
www...........ssss..........cc
wwwwww...r.....sss.........ccc
.wwwwwwwww....ssss.......ccccc
...wwwwwwwwwwwwbbbwww..cccccc
.......wwwwwwwwbbbwwwwwwwwwww.
t...........wwwbbbwwwwwwwwwwww
ttt...........ssss.....wwwwwww
tttt....r....ssss...........ww
ttttt.......ssss......t.......
tttttt.....sssss.....tttt....t
tttttttt...ssss.....ttttttt.tt`,
);

function ground(g: Canvas, map: GroundMap): void {
  for (let row = 0; row * 256 < map.rows * 32; row++) {
    for (let column = 0; column * 512 < map.columns * 48; column++) {
      g.save();
      g.translate(column * 512, row * 256);
      groundTile(map, column, row).paint(g);
      g.restore();
    }
  }
}

await loadFonts();
const chosen = new URLSearchParams(location.search).get('show');
const SECTIONS: Record<string, () => void> = {
  people: () => section('people', 1136, 360, GRASS, people),
  actions: () => section('actions', 1136, 720, GRASS, actions),
  wardrobe: () => section('wardrobe', 1136, 360, GRASS, wardrobe),
  creatures: () => section('creatures', 1136, 1270, GRASS, creatures),
  companions: () => section('companions', 1136, 620, GRASS, companions),
  effects: () => section('effects', 1136, 940, NIGHT, effects),
  town: () => section('town', 1440, 640, NIGHT, g => ground(g, TOWN)),
  valley: () => section('valley', 1440, 640, NIGHT, g => ground(g, VALLEY)),
  silent: () => section('silent', 1440, 640, NIGHT, g => ground(g, silent(TOWN))),
  silentValley: () => section('silentValley', 1440, 640, NIGHT, g => ground(g, silent({ ...VALLEY, theme: 'sand' }))),
};
for (const [name, run] of Object.entries(SECTIONS)) if (!chosen || chosen.split(',').includes(name)) run();
document.title = 'ready';
