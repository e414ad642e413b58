import { bossHub } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { helpKey, offerHelp } from '../../ui/help';
import { TabbedPop } from '../../ui/TabbedPop';
import { tabbedParts } from '../../ui/tabbedParts';
import { UIBase } from '../../ui/UIBase';
import type { TianguanRow } from '../../util/conditions/events';
import { Logic } from '../../util/Logic';
import { darkGate } from '../doors';
import { TianGuanRewardItem } from '../parts/TianGuanRewardItem';
import { act, canSweep, groups, position, rewardsOf, Storey, stateOf } from './gates';
import { MAP, MARKS, TianGuanPoingItem } from './TianGuanPoingItem';

const RULES = 5501;
const X = 164;
const W = 660;
const PAGE = { w: X + W, h: 508 } as const;
const GROUP = { w: 152, h: 48 } as const;
const NUMBERS = '一二三四五六七八九十';

/** A group of storeys. */
class TianGuanBossListRender extends withSkin(
  ItemRenderer<TianguanRow[]>,
  skin('TianGuanBossListSkin', {
    ...GROUP,
    parts: {
      img_ground: { source: 'ui:row.off', ...GROUP },
      txt_name: { size: 18, font: 'title', align: 'center', at: [0, 13], w: GROUP.w },
      img_hint: { source: 'ui:dot', at: [GROUP.w - 12, 0], w: 12, h: 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    const group = this.data?.[0]?.group ?? 0;
    this.txt_name.text = `第${NUMBERS[group - 1] ?? group}重天`;
    this.img_hint.visible = gd.angler.tianguanHint && position()?.group === group;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.color = rowInk(this.selected);
  }
}

const TianGuanPanelSkin = skin('TianGuanPanelSkin', {
  ...PAGE,
  parts: {
    list_groups: { w: GROUP.w, h: PAGE.h, scroll: 'down', cell: TianGuanBossListRender, layout: vertical({ gap: 3 }) },
    img_stage: { source: 'ui:stage', at: [X, 0], w: W, h: 366 },
    scro_map: { at: [X + 54, 14], w: MAP.w + 6, h: MAP.h, sideways: true },
    list_map: { in: 'scro_map', at: [6, 0], cell: TianGuanPoingItem, layout: horizontal({ gap: 0 }) },
    btn_question: { ...helpKey, at: [X + W - 44, 4] },
    txt_rewards: { style: 'heading', text: '评级奖励', at: [X, 380] },
    list_rewards: { at: [X, 406], w: 480, h: 64, scroll: 'sideways', cell: TianGuanRewardItem, layout: tile({ rows: 1, gap: 6 }) },
    txt_left: { style: 'dim', at: [X, 482] },
    btn_go: { look: 'main', at: [X + W - 150, 424], w: 150 },
  },
});

/** The climb through the gates: groups of storeys, one fight after the other. */
export class TianGuanPanel extends withSkin(UIBase, TianGuanPanelSkin) {
  private storeys: TianguanRow[] = [];
  private chosen?: TianguanRow;

  protected override myCreated(): void {
    this.list_groups.selectable = false;
    this.listen(this.list_groups, 'itemTap', ({ index }) => this.selectGroup(index));
    this.addAutoEventListener(() => this.chosen && act(this.chosen, () => this.closeWindow()), this.btn_go);
    offerHelp(this, this.btn_question, RULES);

    this.hear(gd.boss, { gates: this.showData });
  }

  override refr(): void {
    this.showData();
  }

  /** The player's own group is shown, until another one is chosen. */
  private showData(): void {
    const all = groups();
    this.list_groups.data = all;
    const wanted = this.storeys[0]?.group ?? position()?.group;
    this.showGroup(
      Math.max(
        0,
        all.findIndex(([first]) => first?.group === wanted),
      ),
    );
  }

  /** A closed group says why, and the present one stays. */
  private selectGroup(index: number): void {
    const [first] = groups()[index] ?? [];
    if (!first) return;
    if (Logic.checkCondition(first.condition)) this.showGroup(index);
    else ncm.err(first.txt ?? '');
  }
  private showGroup(index: number): void {
    this.list_groups.selectedIndex = index;
    this.storeys = groups()[index] ?? [];
    const at = position();
    const storey = at?.group === this.storeys[0]?.group ? at?.storey : 1;
    this.choose(this.storeys.find(row => row.storey === storey));
  }

  private choose(row: TianguanRow | undefined): void {
    this.chosen = row;
    const marks = (gd.boss.tianGuanData ? this.storeys : []).map(one => ({
      row: one,
      isChosen: one === row,
      choose: () => this.choose(one),
    }));
    this.list_map.data = Array.from({ length: Math.ceil(marks.length / MARKS) }, (_, page) =>
      marks.slice(page * MARKS, (page + 1) * MARKS),
    );
    this.list_rewards.data = rewardsOf(row);
    this.btn_go.label = row && canSweep(row) ? '扫 荡' : row && stateOf(row) === Storey.won ? '已通关' : '前往挑战';
    this.txt_left.text = `剩余次数：${gd.boss.tianGuanData?.leftCount ?? 0}`;
  }

  private closeWindow(): void {
    bossHub.close();
    darkGate.close();
  }
}

const TianGuanPopSkin = skin('TianGuanPopSkin', {
  frame: 'tabbed',
  w: PAGE.w + 76,
  h: PAGE.h + 76,
  parts: { ...tabbedParts({ left: 16, right: 60, top: 60, bottom: 16 }) },
});

/** The gates in a window of their own. */
export class TianGuanPop extends withSkin(TabbedPop, TianGuanPopSkin) {
  protected override readonly tabs = { 0: { name: '', title: '天关', page: 'TianGuanPanel' } };
}
