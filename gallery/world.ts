/*
 * Paints a page of canvases that shows the art of the world: figures, creatures, effects, small
 * marks and whole scenes. SECTIONS maps each name to a call of section, which makes the canvas and
 * hands its context to a painter. The painters place their figures through show, which draws one
 * frame of an action sheet, and person, which stacks several sheets into one figure. Scenes add
 * ground tiles, places and night on top of that. The fonts are awaited first, and the title
 * changes to ready once the chosen sections have run.
 */
import type { Canvas } from '../src/art/brush';
import { loadFonts } from '../src/art/fonts';
import { letters } from '../src/art/lettering';
import type { Painting } from '../src/art/Painting';
import { damageGlyphs } from '../src/art/world/damage';
import type { GroundMap, Look } from '../src/art/world/ground/grid';
import type { Theme } from '../src/art/world/ground/themes';
import { groundTile } from '../src/art/world/ground/tile';
import { dropLight, ownLight, shadow, targetRing } from '../src/art/world/marks';
import { NIGHT_REACH, NIGHT_SCALE, paintNight } from '../src/art/world/night';
import { drawPortrait, personPicture } from '../src/art/world/people';
import { placesOf } from '../src/art/world/places/places';
import { flyingCrane, lampSky, nightRoad, roadHeight, travellers } from '../src/art/world/scenery';
import type { SheetPainting, SheetRequest } from '../src/art/world/sheets';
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
  // Only the painting is timed. It includes the making of sheets that this section is the first to
  // ask for, if they are kept for later ones.
  const start = performance.now();
  paint(g);
  heading.textContent = `${title}, ${Math.round(performance.now() - start)} ms`;
}

/** Draws one frame with its foot point at (x, y), mirrored where the sheet says so. */
function show(g: Canvas, request: SheetRequest, x: number, y: number, frame = 0): void {
  const sheet = actionSheet(request);
  g.save();
  // The origin moves to the foot point first, so the flip mirrors the figure about its own feet
  // and not about the edge of the canvas.
  g.translate(x, y);
  if (sheet.flip) g.scale(-1, 1);
  if (sheet.shadow) {
    g.fillStyle = 'rgba(10,18,24,.36)';
    g.beginPath();
    // Drawn before the shift by footX and footY, so the shadow lies centred under the feet. An end
    // angle of 7 is more than a full turn and closes the ellipse.
    g.ellipse(0, 1, sheet.shadow, sheet.shadow * 0.42, 0, 0, 7);
    g.fill();
  }
  g.translate(-sheet.footX, -sheet.footY);
  // Set after the shadow, which must darken the ground and not add light to it; restore puts the
  // usual mode back.
  if (sheet.additive) g.globalCompositeOperation = 'lighter';
  sheet.paint(g, frame);
  g.restore();
}

type Person = Pick<SheetRequest, 'career' | 'sex'> & Partial<Record<'wing' | 'hat' | 'cloak' | 'glow' | 'veil' | 'shield', number>>;
/**
 * Layers from back to front, one row for each facing from 0 to 4. In row 0 the wings and cloak
 * come late and cover the body, in row 4 they come first and lie behind it.
 */
const ORDER = [
  ['shield', 'weapon', 'glow', 'body', 'veil', 'hat', 'wing', 'cloak'],
  ['body', 'veil', 'hat', 'weapon', 'shield', 'glow', 'wing', 'cloak'],
  ['wing', 'cloak', 'body', 'veil', 'hat', 'weapon', 'shield', 'glow'],
  ['cloak', 'wing', 'body', 'veil', 'weapon', 'shield', 'glow', 'hat'],
  ['cloak', 'wing', 'shield', 'body', 'veil', 'weapon', 'glow', 'hat'],
] as const;

function person(g: Canvas, x: number, y: number, look: Person, model: number, facing: number, action: number, frame = 0): void {
  // What look names wins over the common model, and layers that neither names stay undefined.
  const models = { body: model, weapon: model, ...look };
  // Facings 5, 6 and 7 share the rows of 3, 2 and 1, since they are the same views mirrored.
  for (const layer of ORDER[facing > 4 ? 8 - facing : facing]!) {
    const worn = models[layer];
    // Compared with undefined because 0 is a model too and has to be drawn.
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
    // Only the middle one of the three wears a hat; undefined leaves that layer out.
    [4, 3, 0].forEach((facing, i) => person(g, 650 + i * 72, y, { career, sex: 2, hat: i === 1 ? 1 : undefined }, i + 1, facing, 1, 2));
    person(g, 900, y, { career, sex: 1, wing: row }, row, [4, 3, 1][row]!, 2, 1);
    show(g, { layer: 'mount', name: ['虎', '鹤', '云'][row], career, model: row, action: 2, facing: 3 }, 1050, y, 2);
  });
}

function actions(g: Canvas): void {
  Object.entries(ACTIONS).forEach(([name, action], row) => {
    const y = 112 + row * 116;
    label(g, name, 8, y - 88);
    // The column is also the frame, so each row shows eight successive frames of one action, for
    // two figures side by side.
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
      // The row picks which of the three is worn: glow in the first, veil in the second, shield in
      // the third. The other two stay undefined.
      const [glow, veil, shield] = [0, 1, 2].map(shown => (row === shown ? model : undefined));
      person(g, x, 112 + row * 116, { career, sex: 1 + (model % 2), glow, veil, shield }, model, model % 2 ? 3 : 4, 1);
      person(g, x + 76, 112 + row * 116, { career, sex: 2 - (model % 2), wing: model, cloak: row ? undefined : model }, model, 3, 1, 3);
    }
  });
}

const CREATURES = [...'狼虎狐灯牛蛇鹤将蛛龟树凤石兔草矿箱龙'];

function creatures(g: Canvas): void {
  CREATURES.forEach((name, i) => {
    const dragon = name === '龙';
    // Two columns, 568 apart, filled in turn: i = 5 stands in the right one, in the third row at y
    // = 344. The dragon gets the bottom of the page to itself, with steps of 160 instead of 78.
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

const EFFECTS = ['火', '冰', '雷', '火弹', '旋风', '治疗', '升级', '剑', '选中', '阵', '采集', '命中'];

function effects(g: Canvas): void {
  let y = 0;
  EFFECTS.forEach((name, row) => {
    const { h, footY } = actionSheet({ layer: 'effect', name, model: row, action: 99, facing: 0 });
    // y goes from the top of the row to its foot line here, and from there to the bottom after the
    // frames. A sheet 100 high with its foot at 80 takes y from 0 to 80 and then to 100, where the
    // next begins.
    y += footY;
    label(g, name, 8, y - 30);
    for (let i = 0; i < 8; i++) show(g, { layer: 'effect', name, model: row, action: 99, facing: 0 }, 110 + i * 136, y, i);
    y += h - footY;
  });
}

function smallThings(g: Canvas): void {
  // Paintings are placed by their centre here, unlike the figures, which stand on their foot
  // point.
  const put = ({ w, h, paint }: Painting, x: number, y: number) => {
    g.save();
    g.translate(x - w / 2, y - h / 2);
    paint(g);
    g.restore();
  };
  [shadow(), ownLight(), targetRing(), ...[0, 1, 2, 3, 4, 5, 6].map(dropLight)].forEach((mark, i) => {
    put(mark, 60 + i * 100, 60);
  });
  // The careers go round in threes, and from the fourth portrait on the sex is 2.
  for (let i = 0; i < 6; i++) drawPortrait(g, 50 + i * 74, 160, 30, 1 + (i % 3), 1 + (i > 2 ? 1 : 0));
  put(personPicture({ career: 1, sex: 1, body: 0, weapon: 1, wing: 0 }, 2), 620, 250);
  put(personPicture({ career: 2, sex: 2, body: 1, weapon: 1 }, 1.6, 3), 830, 260);
  put(personPicture({ career: 3, sex: 1, body: 0, weapon: 2 }, 1.6, 5), 1000, 260);
  (['hit', 'critical', 'heal', 'taken', 'life'] as const).forEach((kind, i) => {
    const sheet = damageGlyphs(kind);
    g.save();
    g.translate(10, 210 + i * 62);
    let x = 0;
    // Signs are keys of the glyph table and may be longer than one character, so the text is a
    // list and not a string.
    for (const sign of kind === 'life'
      ? ['1', '2', '0', '0', '-', '1', '5', '0', '0', '-', '战', '3', '5']
      : ['暴击', '1', '2', '8', '6', '.', '4', '万']) {
      const { x: u, y: v, w, h, advance } = sheet.glyphs[sign]!;
      g.save();
      g.translate(x, 0);
      g.beginPath();
      // The whole sheet is painted each time. The clip leaves only a cell of w by h, and the shift
      // by -u and -v brings the wanted glyph under it.
      g.rect(0, 0, w, h);
      g.clip();
      g.translate(-u, -v);
      sheet.paint(g);
      g.restore();
      x += advance;
    }
    g.restore();
  });
}

/** Maps as letters, one a cell. */
const drawn = (id: number, theme: Theme, text: string): GroundMap => {
  // trim takes off the line break after the opening quote, which would otherwise count as an empty
  // first row.
  const lines = text.trim().split('\n');
  const look = (x: number, y: number) => lines[y]![x] as Look;
  // The width is that of the first line, so all lines of a map must be equally long. Both maps
  // here are 30 by 20 cells, which at 48 by 32 pixels fill the 1440 by 640 canvas.
  return {
    id,
    name: '青岚镇',
    theme,
    columns: lines[0]!.length,
    rows: lines.length,
    look,
    // Letters outside this list can be walked on, among them p, s, G and b, so a bridge stays open
    // where it crosses the water.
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
  // Tiles are 512 by 256 and cells 48 by 32. The loops go on while a tile begins inside the map:
  // 1440 by 640 takes three columns and three rows, and the last ones reach over the edge.
  for (let row = 0; row * 256 < map.rows * 32; row++) {
    for (let column = 0; column * 512 < map.columns * 48; column++) {
      g.save();
      g.translate(column * 512, row * 256);
      groundTile(map, column, row).paint(g);
      g.restore();
    }
  }
}

/**
 * The second number is both the foot point and the key for sorting. The request at the end is
 * given only for creatures whose eyes should show at night.
 */
type Someone = [x: number, y: number, draw: (x: number, y: number) => void, creature?: SheetRequest];

/** Ground, places and figures in the order of their foot points, and the night over them. */
function scene(g: Canvas, map: GroundMap, people: Someone[], night: boolean): void {
  ground(g, map);
  const places = placesOf(map, night);
  const draw = ({ w, h, paint }: Painting, x: number, y: number) => {
    g.save();
    g.translate(x, y);
    g.beginPath();
    g.rect(0, 0, w, h);
    g.clip();
    paint(g);
    g.restore();
  };
  const standing = places.map(
    ({ x, y, footX, footY, picture, whirl }): Someone => [
      x,
      y,
      () => {
        // The place keeps its own foot point in the closure, so the coordinates passed to it later
        // aren't needed.
        draw(picture, x - footX, y - footY);
        if (whirl) draw(whirl.picture, whirl.x - whirl.picture.w / 2, whirl.y - whirl.picture.h / 2);
      },
    ],
  );
  // Sorted by foot point, so whoever stands lower on the picture covers those behind. The sort is
  // stable: at the same height a place is drawn before a person.
  for (const [x, y, put] of [...standing, ...people].sort((a, b) => a[1] - b[1])) put(x, y);
  if (!night) return;
  // A quarter of the scene in each direction, 360 by 160, stretched to full size below. This keeps
  // the darkness cheap and its edges soft.
  const dark = new OffscreenCanvas(360, 160);
  const layer = dark.getContext('2d') as unknown as Canvas;
  layer.scale(NIGHT_SCALE, NIGHT_SCALE);
  // The first of the people carries the light of the player, so the order of the list matters, and
  // a night scene needs at least one person.
  const own = people[0]!;
  paintNight(layer, { x: 0, y: 0, w: 1440, h: 640 }, [
    ...places.flatMap(place => place.lamps),
    { x: own[0], y: own[1] - 30, r: NIGHT_REACH.own },
  ]);
  g.imageSmoothingQuality = 'high';
  g.drawImage(dark, 0, 0, 1440, 640);
  // The eyes come after the darkness, or it would cover them. layer stands behind the spread so
  // that it replaces the layer of the creature.
  for (const [x, y, , eyes] of people) if (eyes) show(g, { ...eyes, layer: 'eyes' }, x, y, 0);
}

const townsfolk = (g: Canvas): Someone[] => [
  [560, 330, (x, y) => person(g, x, y, { career: 1, sex: 1, wing: 0 }, 0, 3, 2, 2)],
  [838, 300, (x, y) => person(g, x, y, { career: 2, sex: 2 }, 1, 5, 1, 3)],
  [500, 250, (x, y) => person(g, x, y, { career: 3, sex: 1 }, 0, 2, 2, 4)],
  [1010, 370, (x, y) => show(g, { layer: 'mount', name: '虎', career: 1, model: 2, action: 2, facing: 5 }, x, y, 1)],
  [670, 420, (x, y) => show(g, { layer: 'mount', name: '云', career: 3, sex: 2, model: 1, action: 1, facing: 3 }, x, y, 1)],
  [780, 430, (x, y) => show(g, { layer: 'npc', name: '三娘', model: 4304, action: 1, facing: 4 }, x, y)],
  [420, 396, (x, y) => show(g, { layer: 'npc', name: '掌柜', model: 4303, action: 1, facing: 4 }, x, y)],
  [600, 346, (x, y) => show(g, { layer: 'pet', name: '狐', model: 1, action: 2, facing: 3 }, x, y)],
];

const hunters = (g: Canvas): Someone[] => [
  [950, 350, (x, y) => person(g, x, y, { career: 2, sex: 1 }, 0, 2, 4, 4)],
  [800, 460, (x, y) => show(g, { layer: 'mount', name: '虎', career: 1, model: 1, action: 2, facing: 3 }, x, y, 1)],
  ...[...'蛛树将狼石龟凤'].map((name, i): Someone => {
    const creature: SheetRequest = { layer: 'monster', name, model: i + 2, action: 1, facing: [3, 5, 4, 3, 5, 5, 4][i]! };
    return [
      [400, 1110, 640, 470, 1180, 1010, 540][i]!,
      [290, 300, 230, 330, 220, 520, 190][i]!,
      (x, y) => show(g, creature, x, y),
      creature,
    ];
  }),
  [
    1040,
    352,
    (x, y) => {
      // This wolf is drawn with a flame over it and passes no request, so it gets no eyes at dusk.
      show(g, { layer: 'monster', name: '赤狼', model: 1, action: 4, facing: 5 }, x, y, 2);
      show(g, { layer: 'effect', name: '火', model: 1, action: 99, facing: 0 }, x, y + 2, 3);
    },
  ],
];

function loading(g: Canvas): void {
  lampSky('night', 5).paint(g);
  nightRoad().paint(g);
  // Each sheet is painted on a canvas of its own size first, which cuts off whatever a frame draws
  // beyond its bounds.
  const put = (sheet: SheetPainting, x: number, y: number, frame: number) => {
    const layer = new OffscreenCanvas(sheet.w, sheet.h);
    sheet.paint(layer.getContext('2d') as unknown as Canvas, frame);
    g.drawImage(layer, x - sheet.footX, y - sheet.footY);
  };
  put(flyingCrane(), 424, 200, 1);
  put(flyingCrane(), 500, 160, 5);
  // roadHeight takes the place as a share of the width, so 632 is divided by 1136 to set the
  // travellers on the road.
  put(travellers(), 632, roadHeight(632 / 1136) + 4, 2);
}

await loadFonts();
const chosen = new URLSearchParams(location.search).get('show');
const SECTIONS: Record<string, () => void> = {
  people: () => section('people', 1136, 360, GRASS, people),
  actions: () => section('actions', 1136, 720, GRASS, actions),
  wardrobe: () => section('wardrobe', 1136, 360, GRASS, wardrobe),
  creatures: () => section('creatures', 1136, 1270, GRASS, creatures),
  companions: () => section('companions', 1136, 620, GRASS, companions),
  effects: () => section('effects', 1200, 1290, NIGHT, effects),
  small: () => section('small', 1136, 530, GRASS, smallThings),
  town: () => section('town', 1440, 640, NIGHT, g => scene(g, TOWN, townsfolk(g), false)),
  night: () => section('night', 1440, 640, NIGHT, g => scene(g, TOWN, townsfolk(g), true)),
  valley: () => section('valley', 1440, 640, NIGHT, g => scene(g, VALLEY, hunters(g), false)),
  // The valley gets another id along with its theme, so that it isn't taken for the map with id 2.
  dusk: () => section('dusk', 1440, 640, NIGHT, g => scene(g, { ...VALLEY, id: 3, theme: 'dusk' }, hunters(g), true)),
  silent: () => section('silent', 1440, 640, NIGHT, g => ground(g, silent({ ...VALLEY, theme: 'sand' }))),
  loading: () => section('loading', 1136, 640, NIGHT, loading),
};
// Without names, or with an empty show, all sections are drawn; a name that isn't in the table
// draws nothing.
for (const [name, run] of Object.entries(SECTIONS)) if (!chosen || chosen.split(',').includes(name)) run();
// Set last, so whoever waits for this title finds the pictures finished. An error in a section
// would keep it from being set.
document.title = 'ready';
