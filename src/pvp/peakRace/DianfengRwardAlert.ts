import { type Cell, rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FittedPop } from '../../ui/FittedPop';
import { BagEquipRender48 } from '../../ui/item/cells';
import type { Tab } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { raceSize } from './raceSize';

interface RaceReward {
  group: number;
  /** The place, as a word. */
  section: string;
  box?: Cell;
}
declare module '../../config/cm' {
  interface Cm {
    /** What the peak race pays: by its size, then by group. */
    pvpsingle: Table<Table<RaceReward[]>>;
  }
}

const PAGE = { w: 824, h: 508 } as const;
const CARD = { w: 266, h: 508 } as const;
const ROW = { w: CARD.w - 16, h: 60 } as const;
/** Places with a picture instead of a word. */
const MEDALS: Readonly<Record<string, string>> = { 冠军: 'df_rank_1', 亚军: 'df_rank_2' };

/** What one place of a group pays. */
class DianfengRwardRender extends withSkin(
  ItemRenderer<RaceReward>,
  skin('DianfengRwardRenderSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      img_rank: { at: [24, 12], w: 36, h: 36 },
      txt_section: { at: [8, 0], w: 72, h: ROW.h, size: 15, align: 'center', valign: 'middle' },
      list_items: { at: [84, 6], cell: BagEquipRender48, layout: horizontal({ gap: 5 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const { section = '', box } = this.data ?? {};
    const medal = MEDALS[section];
    this.img_rank.source = medal ?? null;
    this.txt_section.text = medal ? '' : section;
    this.list_items.data = box ? BoxUtil.getBoxList(box) : [];
  }
}

/** The rewards of a group. */
class DianFengRwardGroupRender extends withSkin(
  ItemRenderer<RaceReward[]>,
  skin('DianFengRwardGroupRenderSkin', {
    ...CARD,
    parts: {
      img_ground: { source: 'ui:inset', ...CARD },
      img_title: { at: [63, 8], w: 140, h: 34 },
      list_places: { at: [8, 48], cell: DianfengRwardRender, layout: vertical({ gap: 5 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    const group = this.data?.[0]?.group ?? 1;
    this.img_title.caption = gd.peakRace.groupNames[group - 1] ?? '';
    this.img_title.source = `name_${group}`;
    this.list_places.data = this.data ?? [];
  }
}

const DianfengRwardAlertSkin = skin('DianfengRwardAlertSkin', {
  ...PAGE,
  parts: {
    scro_groups: { ...PAGE, sideways: true },
    list_groups: { in: 'scro_groups', cell: DianFengRwardGroupRender, layout: horizontal({ gap: 13 }) },
  },
});

/** What the places of all groups pay. */
export class DianfengRwardAlert extends withSkin(UIBase, DianfengRwardAlertSkin) {
  override refr(): void {
    this.scro_groups.stopAnimation();
    this.scro_groups.scrollH = 0;
    this.list_groups.data = rowsOf(cm.pvpsingle[raceSize().tier]);
  }
}

/** What the places of all groups pay, in a window of its own. */
export class RaceRewardPop extends FittedPop {
  protected override readonly tabs: Record<number, Tab> = { 0: { name: '', title: '比武奖励', page: 'DianfengRwardAlert' } };
}
