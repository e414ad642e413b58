import { cm, gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import type { KillSBRow } from '../../util/logic/links';
import { roadWords } from './RoadLevel';
import { refusal } from './XunbaoRoadPanel';

const TRIALS = 2;
const W = 200;
const CHAPTER = 45;
const LEVEL = 36;

/** The level that the player works on, or must claim first. */
function frontier(): KillSBRow | undefined {
  const { NewViplv: reached } = gd.newFakeVipData;
  const done = gd.newFakeVipData.checkHintByLv(reached) ? reached - 1 : reached;
  return cm.killSB[done + 1] ?? cm.killSB[done];
}

/** The level that an opened chapter marks: a reward that waits, else the next level that is open. */
function current(): KillSBRow | undefined {
  const { newFakeVipData } = gd;
  const { NewViplv: reached } = newFakeVipData;
  const waits = Object.keys(cm.killSB)
    .map(Number)
    .find(level => level <= reached && newFakeVipData.checkHintByLv(level));
  if (waits) return cm.killSB[waits];
  const next = cm.killSB[reached + 1];
  return next && Logic.checkCondition(next.condition) ? next : cm.killSB[reached];
}

const Button30Skin = skin('Button30Skin', {
  w: W,
  h: LEVEL,
  parts: {
    img_ground: { at: [12, 1], w: W - 12, h: LEVEL - 2 },
    txt_name: { at: [24, 0], w: W - 36, h: LEVEL, valign: 'middle' },
  },
});

/** A level within its chapter. */
class XunbaoCommonSmallRender2 extends withSkin(ItemRenderer<KillSBRow>, Button30Skin) {
  protected override dataChanged(): void {
    const { name, name1 } = this.data ?? {};
    this.txt_name.text = js_gameVars.WXGS ? name1 : name;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:plate.lit' : 'ui:inset';
  }
}

/** A chapter and its levels; `show` hears which of them was chosen. */
interface Chapter {
  levels: KillSBRow[];
  show(level: number): void;
}

const XunBaoRoadButtonSkin = skin('XunBaoRoadButtonSkin', {
  w: W,
  parts: {
    btn_chapter: { look: 'row', kind: 'radio', w: W, h: CHAPTER - 3 },
    list_levels: { at: [0, CHAPTER], cell: XunbaoCommonSmallRender2, layout: vertical({ gap: 0 }) },
  },
});

/** A chapter that opens over its levels. */
export class XunbaoCommonSmallRender extends withSkin(ItemRenderer<Chapter>, XunBaoRoadButtonSkin) {
  private chosen = 0;

  override get staysWithRow(): boolean {
    return true;
  }

  protected override createChildren(): void {
    this.list_levels.on('change', row => this.choose(row));
  }

  protected override dataChanged(): void {
    const group = this.data?.levels[0]?.group ?? 0;
    this.btn_chapter.label = js_gameVars.WXGS ? `章节${group}` : gd.newFakeVipData.getZhangJieName(group);
    this.btn_chapter.enabled = group <= (frontier()?.group ?? 0);
    this.selectedChanged();
  }

  protected override selectedChanged(): void {
    const { levels = [], show } = this.data ?? {};
    const isOpen = this.selected && this.btn_chapter.enabled;
    this.btn_chapter.selected = isOpen;
    this.list_levels.visible = isOpen;
    this.list_levels.data = isOpen ? levels : [];
    this.height = CHAPTER + (isOpen ? LEVEL * levels.length : 0);
    if (!isOpen) return;
    this.chosen = Math.max(0, levels.indexOf(current()!));
    this.list_levels.selectedIndex = this.chosen;
    show?.(levels[this.chosen]!.level);
  }

  /** A level that is too far ahead leaves the choice as it was. */
  private choose(row: KillSBRow): void {
    const refused = refusal(row);
    if (refused) {
      ncm.err(refused.text, refused.color);
      this.list_levels.selectedIndex = this.chosen;
      return;
    }
    this.chosen = this.list_levels.selectedIndex;
    this.data?.show(row.level);
  }
}

const XunbaoChaptersSkin = skin('XunbaoChaptersSkin', {
  w: 744,
  h: 480,
  parts: {
    list_chapters: { w: W, h: 480, scroll: 'down', cell: XunbaoCommonSmallRender, layout: vertical({ gap: 4 }) },
    img_level: { source: 'ui:inset', at: [W + 16, 0], w: 528, h: 480 },
    road: { kind: 'roadLevel', at: [W + 115, 16], w: 330, h: 448, visible: false },
    txt_closed: { at: [W + 16, 210], w: 528, align: 'center', style: 'dim', text: '完成前面的试炼后开启' },
  },
});

/** The road in chapters. */
export class XunbaoChaptersPanel extends withSkin(UIBase, XunbaoChaptersSkin) {
  private level = 0;

  protected override myCreated(): void {
    const changed = () => (this.level ? this.road.show(this.level, roadWords(this.level)) : this.refr());
    this.hear(gd.newFakeVipData, changed);
  }

  override refr(): void {
    const show = (level: number): void => {
      this.level = level;
      this.road.visible = true;
      this.txt_closed.visible = false;
      this.road.show(level, roadWords(level));
    };
    const chapters = new Map<number, Chapter>();
    for (const row of gd.newFakeVipData.levels(TRIALS)) {
      const chapter = chapters.get(row.group ?? 0) ?? { levels: [], show };
      chapter.levels.push(row);
      chapters.set(row.group ?? 0, chapter);
    }
    this.list_chapters.data = [...chapters.values()];
    this.list_chapters.selectedIndex = Math.max(0, [...chapters.keys()].indexOf(frontier()?.group ?? 0));
  }
}
