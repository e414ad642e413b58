import { type Family, familyOf, hash, silhouette, silhouetteOfSlot } from './icons/families';
import { hasIcon } from './icons/icons';
import { QUALITY } from './palette';
import { knownPicture, type PictureMeaning } from './pictureNames';

/** The signs on a stamp, by the romanised initials at the end of a name. */
const STAMPS: Readonly<Record<string, string>> = {
  ylq: '已领取',
  klq: '领取',
  yjh: '已激活',
  ymj: '已满级',
  cdz: '穿戴中',
  jxz: '进行中',
  guishu: '归属',
  jjkq: '即将开启',
  wdc: '未达成',
  ysq: '已售罄',
  ygm: '已购买',
  wkq: '未开启',
  yjs: '已结束',
  wjh: '未激活',
  tj: '推荐',
  xs: '限时',
  rm: '热卖',
  xz: '选中',
  buy: '购买',
  sc: '首充',
  gz: '关注',
};

/** Fits whole pieces of a name, as `piecesOf` writes it. */
const piece = (words: string): RegExp => new RegExp(`_(${words})_`);

/** "bossHpBar2" and "boss_hp_bar_2" are "_boss_hp_bar_2_". */
const piecesOf = (file: string): string => `_${file.replace(/([a-z])(?=[A-Z\d])|([A-Z\d])(?=[A-Z][a-z])/g, '$1$2_').toLowerCase()}_`;

/** What a piece of a name says about the picture. The first that fits wins. */
const PIECES: readonly (readonly [RegExp, string])[] = [
  [piece('\\w*hint'), 'dot'],
  [piece('fnt|\\w*font'), 'digits'],
  [piece('sel|select|sel_?bg|select_?img'), 'select'],
  [piece('close'), 'close'],
  [piece('\\w*eff|effect'), 'ring:*'],
  [piece('txt|word|wz|title|name'), 'title'],
  [piece('mp|mana'), 'bar.fill:2E86C8'],
  [piece('blood|hp'), 'bar.fill:CF4330'],
  [piece('inner|exp|bar|jdt|progress'), 'bar.fill'],
  [piece('arrow|\\w*jt'), 'arrow.right'],
  [piece('actbtn'), 'event:{event}'],
  [piece('\\w*btn'), 'button.next'],
  [piece('line|\\w*xian'), 'rule'],
  [piece('\\w*bgi?|\\w*di|\\w*kuang|panel|frame'), 'panel'],
  [piece('star|xing'), 'star.on'],
];

/** What the folder says about a file whose own name isn't known. */
const FOLDERS: readonly (readonly [RegExp, string])[] = [
  [/icon\/skill\//, 'icon:{skill}'],
  [/icon\/(head|boss|type)\//, 'icon:{boss}'],
  [/icon\/task\//, 'icon:{task}'],
  [/icon\/soul\//, 'icon:{soul}'],
  [/icon\/badge\//, 'tag 珍'],
  [/icon\/activity|advance\/button\//, 'activity:{event}:*'],
  [/icon\//, 'icon:{}'],
  [/look\//, 'icon:{clothes}'],
  [/^(.*resource\/)?title\//, 'icon:laurel-crown'],
  [/(word|title|mark)\/|launcher\//, 'title'],
  [/tab\//, 'row.off'],
  [/map\/mini\//, 'stage.camp'],
  [/(picture|page|banner|jpg)\//, 'scene'],
  [/contact\/(code|qr)\//, 'panel'],
  [/contact\//, 'face:1:2'],
];

const MOODS = ['dawn', 'night', 'ember'];

/** "icon/item/1234.png?v=3" is the file "1234" in the folder "icon/item/"; a photo is scenery, unless it stands among the icons. */
function partsOf(address: string): { folder: string; file: string; isPhoto: boolean } {
  const [, folder = '', file = '', type = ''] = /^(.*\/)?([^/]*?)(?:[._](png|jpg))?$/i.exec(address.split(/[?#]/, 1)[0]!) ?? [];
  return { folder, file, isPhoto: type.toLowerCase() === 'jpg' };
}

/** Which element stands in for a picture of which only the name is known, and the words on it: a Chinese name says them itself. */
export function standIn(address: string, w = 0, h = 0): PictureMeaning {
  const { folder, file, isPhoto } = partsOf(address);
  const said = knownPicture(file) ?? stampOf(file);
  const ownWords = /^\p{Script=Han}+$/u.test(file) ? file : '';
  const [element, words = ownWords] = said ? [said.element, said.words] : guessed(folder, file, isPhoto).split(' ');
  return { element: fitted(chosen(element!, file), file, w, h, words), words };
}

function stampOf(file: string): PictureMeaning | undefined {
  const words = STAMPS[/_([a-z]+)\d*$/.exec(file)?.[1] ?? ''];
  return words ? { element: 'seal', words } : undefined;
}

const guessed = (folder: string, file: string, isPhoto: boolean): string =>
  (isPhoto && !/icon\//.test(folder) && 'scene') ||
  FOLDERS.find(([test]) => test.test(folder))?.[1] ||
  (!hasIcon(file) && PIECES.find(([test]) => test.test(piecesOf(file)))?.[1]) ||
  'icon:{}';

/**
 * Fills in what the name decides: the silhouette for a `{family}` or for `{}`, unless the name is or ends with that of a silhouette; the colour
 * for "*"; the scenery.
 */
function chosen(element: string, file: string): string {
  const number = hash(file);
  const named = [file, file.slice(file.lastIndexOf('_') + 1)].find(hasIcon);
  if (element === 'scene') return `scene.${MOODS[number % MOODS.length]}:${number % 97}`;
  return (/^icon:[^:]+$/.test(element) ? `${element}:F4EAD3:*` : element)
    .replace(
      /\{([a-z]*)(\w*)\}/,
      (_, family: Family | 'slot' | '', slot: string) =>
        named ?? (family === 'slot' ? silhouetteOfSlot(file, Number(slot)) : silhouette(file, family || (familyOf(file) ?? 'thing'))),
    )
    .replace('*', QUALITY[1 + (number % 6)]!.text.slice(1));
}

/** Chooses between elements of one meaning by the shape that is asked for. */
function fitted(element: string, file: string, w: number, h: number, words: string): string {
  const [name, state] = element.split(/[.:]/) as [string, string?];
  if (name === 'panel') {
    if (w > 0 && w <= 90 && Math.abs(w - h) < 12) return 'cell.0';
    return w >= 300 && h >= 90 ? 'inset' : 'plate';
  }
  if (name === 'row' && h > w * 1.2) return `tab.${state}`;
  if (name === 'tab' && w > h * 1.2) return `row.${state}`;
  if (name === 'button' && !words && w > 0 && w < h * 1.3) return `key.off:${silhouette(file, familyOf(file) ?? 'thing')}`;
  return element;
}

/** What the item cell knows about the thing that it shows. */
export interface ItemLook {
  /** The icon's number or name. */
  icon: string | number;
  /** Column 23 of the item row. */
  slot?: number;
  /** Column 9 of the item row. */
  quality?: number;
}

/** The silhouette of an item, in the colours of its quality, for an item whose icon the operator doesn't have. */
export function itemPicture({ icon, slot = 0, quality = 0 }: ItemLook): string {
  const name = String(icon);
  const drawn = () => (slot > 0 ? silhouetteOfSlot(name, slot) : silhouette(name, familyOf(name) ?? 'thing'));
  return `ui:item.${quality}:${hasIcon(name) ? name : drawn()}`;
}

/** The silhouette of a skill, for a skill whose icon the operator doesn't have. */
export function skillPicture(icon: string | number): string {
  const name = String(icon);
  return `ui:icon:${hasIcon(name) ? name : silhouette(name, 'skill')}:F4EAD3:E9CF95`;
}
