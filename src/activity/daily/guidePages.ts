import type { Cell, Table } from '../../config/cm';
import type { ZnRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { Brief } from '../../core/door';
import { cm, gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';

declare module '../../config/rows' {
  interface ZnRow {
    id: number;
    /** The book that the row belongs to, and the kind of its page. */
    type2: number;
    type: number;
    typeName: string;
    sort: number;
    conditions?: Cell;
    /** The row reminds of itself until it was read. */
    prompt?: number;
    title?: string;
    text?: string;
    show?: Cell;
    /** Room between the lines. */
    range: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** The guide books. */
    zn: Table<ZnRow>;
  }
}

const SIZE = { w: 432, h: 484 };
/** For a line of text. */
const ROOM = SIZE.w - 40;

export const guidePage = new Brief<[row?: ZnRow]>();

/** A page of a guide book; once it was read it no longer reminds of itself. */
class GuidePage extends UIBase {
  protected get row(): ZnRow {
    return guidePage.neededBy(this);
  }

  override refr(): void {
    const { prompt, id } = this.row;
    if (prompt) gd.angler.putOutOnce(id - 1);
  }
}

const textParts = {
  img_text: { source: 'ui:inset', at: [8, 4], w: SIZE.w - 8, h: SIZE.h - 4 },
  txt_title: { at: [24, 16], style: 'heading' },
  scro_text: { at: [24, 52], w: ROOM, h: SIZE.h - 68 },
  grp_text: { in: 'scro_text', layout: vertical({ gap: 8 }) },
} as const;

/** Stands for an item in a text. */
const MARKER = /itemId:(\d+)/;

/** A text as lines of words and items: "itemId:" with a number stands for the item. */
export function guideLines(text: string): (string | number)[][] {
  return text.split('<br>').map(line => {
    const pieces = line.split(MARKER);
    return pieces.map((piece, at) => (at % 2 ? Number(piece) : piece)).filter(piece => piece !== '');
  });
}

/** Words with items among them. */
export class GuideTextPage extends withSkin(GuidePage, skin('GuideTextPageSkin', { ...SIZE, parts: textParts })) {
  override refr(): void {
    super.refr();
    this.txt_title.text = this.row.typeName;
    this.grp_text.disposeChildren();
    this.grp_text.layout = vertical({ gap: this.row.range });
    const { text = '' } = this.row;
    // Markup can span lines: words without items stay together.
    for (const line of MARKER.test(text) ? guideLines(text) : [[text]]) this.addLine(line);
    this.addModels();
  }

  private addLine(pieces: readonly (string | number)[]): void {
    const line = this.grp_text.addChild(new Group());
    line.layout = horizontal({ gap: 6 });
    if (pieces.length === 0) line.height = 12;
    for (const piece of pieces) {
      if (typeof piece === 'number') line.addChild(new BagEquipRender()).data = cellRecord(piece, 1);
      else line.addChild(new Label({ size: 15, pitch: 24, wrap: pieces.length === 1 })).html = piece;
    }
    if (pieces.length === 1 && typeof pieces[0] === 'string') line.children[0]!.width = ROOM;
    else if (line.width > ROOM) line.scale = ROOM / line.width;
  }

  protected addModels(): void {}
}

const FLAT = 10_960;

/** The same with models below the words. */
export class GuideBothPage extends withSkin(GuideTextPage, skin('GuideBothPageSkin', { ...SIZE, parts: textParts })) {
  protected override addModels(): void {
    if (!MARKER.test(this.row.text ?? '')) return;
    const line = this.grp_text.addChild(new Group());
    line.layout = horizontal();
    for (const id of splitNum(this.row.show, '&')) {
      const place = line.addChild(new Group()).setSize(280, 240);
      new UISceneEffectAnimation().setPosition(id === FLAT ? 380 : 480, id === FLAT ? 360 : 460).init(place, id);
    }
  }
}

interface Shelf {
  title: string;
  items: ReturnType<typeof BoxUtil.getItemOrBox>;
}

const GuideItemShowSkin = skin('GuideItemShowItemSkin', {
  w: 424,
  h: 108,
  parts: {
    txt_title: { at: [4, 4], style: 'heading' },
    list_items: { at: [4, 36], w: 416, h: 64, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
  },
});

class GuideItemShowItem extends withSkin(ItemRenderer<Shelf>, GuideItemShowSkin) {
  protected override dataChanged(): void {
    this.txt_title.text = this.data?.title ?? '';
    this.list_items.data = this.data?.items ?? [];
  }
}

const GuideItemPageSkin = skin('GuideItemPageSkin', {
  ...SIZE,
  parts: { list_rows: { ...SIZE, scroll: 'down', cell: GuideItemShowItem, layout: vertical({ gap: 4 }) } },
});

/** Items in groups, each with its title. */
export class GuideItemPage extends withSkin(GuidePage, GuideItemPageSkin) {
  override refr(): void {
    super.refr();
    const titles = splitText(this.row.text, '&');
    const groups = splitText(this.row.show, '&').slice(0, titles.length);
    const itemsOf = (group: string) => splitText(group).flatMap(id => BoxUtil.getItemOrBox(id in cm.box ? id : `${id}#1`));
    this.list_rows.data = groups.map((group, at): Shelf => ({ title: titles[at]!, items: itemsOf(group) }));
  }
}

const GuideModelPageSkin = skin('GuideModelPageSkin', {
  ...SIZE,
  parts: { scro_models: { ...SIZE, sideways: true }, grp_models: { in: 'scro_models', layout: horizontal() } },
});

/** Models, one beside the other. */
export class GuideModelPage extends withSkin(GuidePage, GuideModelPageSkin) {
  override refr(): void {
    super.refr();
    this.grp_models.disposeChildren();
    for (const id of splitNum(this.row.show, '&'))
      new UISceneEffectAnimation().setPosition(150, 540).init(this.grp_models.addChild(new Group()).setSize(300, 446), id);
  }
}
