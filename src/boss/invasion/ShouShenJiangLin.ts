import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import type { In } from '../../net/records';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import '../../ui/figures/BossFigure';
import { Beast, fight, monsterOf, placeOf, rewardsOf } from './beasts';

const RULES = 6052;
const MEDALS = 4;
const ROW = { w: 400, h: 50 } as const;

/** A guild and its place; 0 is no place. */
interface Ranked {
  rank: number;
  entry: { unionName: string; count: number };
}

/** A guild in the ranking of the event. */
class ShouShenJiangLinRankItem extends withSkin(
  ItemRenderer<Ranked>,
  skin('ShouShenRankItem', {
    frame: 'row',
    ...ROW,
    parts: {
      img_rank: { at: [16, 7], w: 36, h: 36 },
      txt_rank: { size: 17, font: 'title', align: 'center', valign: 'middle', at: [4, 0], w: 60, h: ROW.h },
      txt_name: { size: 16, color: '#F4EAD3', valign: 'middle', at: [80, 0], w: 200, h: ROW.h },
      txt_count: { size: 16, color: '#F4C566', align: 'right', valign: 'middle', at: [284, 0], w: 98, h: ROW.h },
    },
  }),
) {
  protected override dataChanged(): void {
    const { rank, entry } = this.data;
    const hasMedal = rank >= 1 && rank <= MEDALS;
    this.img_rank.source = hasMedal ? `ioc_rank${rank}` : null;
    this.txt_rank.text = hasMedal ? '' : rank;
    this.txt_name.text = entry.unionName;
    this.txt_count.text = Html.numToWan(entry.count);
  }
  protected override selectedChanged(): void {
    this.shining = this.selected;
  }
}

const place = (top: number) => ({ in: 'grp_main', at: [276, top], w: 152, h: 110 }) as const satisfies Part;
const cells = { cell: BagEquipRender50_2, layout: tile({ columns: 2, gap: 20, rowGap: 8 }) } as const;

const ShouShenJiangLinSkin = skin('ShouShenJiangLinSkin', {
  w: 432,
  h: 484,
  parts: {
    grp_main: { kind: 'group', w: 432, h: 484 },
    grp_monster: { in: 'grp_main', kind: 'boss', w: 252, h: 424 },
    img_side: { in: 'grp_main', source: 'ui:inset', at: [260, 0], w: 172, h: 424 },
    cap_rewards: { in: 'grp_main', kind: 'label', style: 'heading', text: '奖励', at: [274, 10] },
    scro_reward0: place(42),
    list_reward0: { in: 'scro_reward0', ...cells },
    img_rule: { in: 'grp_main', source: 'ui:rule', at: [272, 166], w: 148, h: 2 },
    scro_reward1: place(184),
    list_reward1: { in: 'scro_reward1', ...cells },
    cap_winner: { in: 'grp_main', kind: 'label', style: 'heading', text: '上届胜者', at: [274, 320] },
    txt_winner: { in: 'grp_main', size: 16, color: '#F4EAD3', text: '敬请期待', at: [274, 350], w: 146 },
    btn_help: { ...helpKey, at: [386, 4], in: 'grp_main' },
    btn_rank: { in: 'grp_main', text: '排行', look: 'quiet', at: [150, 440], w: 110, h: 44 },
    btn_go: { in: 'grp_main', text: '前往挑战', look: 'main', at: [276, 440], w: 156, h: 44 },
    txt_closed: {
      in: 'grp_main',
      size: 14,
      color: '#FF7A66',
      align: 'center',
      valign: 'middle',
      at: [268, 440],
      w: 164,
      h: 44,
      wrap: true,
    },
    grp_rank: { kind: 'group', w: 432, h: 484 },
    img_ranking: { in: 'grp_rank', source: 'ui:inset', w: 432, h: 484 },
    cap_ranking: { kind: 'label', in: 'grp_rank', style: 'heading', text: '本届排行', at: [16, 16] },
    btn_closeRank: { in: 'grp_rank', text: '返回', look: 'quiet', at: [332, 10], w: 84, h: 36 },
    list_rank: {
      in: 'grp_rank',
      at: [16, 58],
      w: ROW.w,
      h: 342,
      scroll: 'down',
      cell: ShouShenJiangLinRankItem,
      layout: vertical({ gap: 6 }),
    },
    list_own: { in: 'grp_rank', at: [16, 416], cell: ShouShenJiangLinRankItem },
  },
});

/** The god of beasts, whom the guilds fight together, and the guild that did best. */
export class ShouShenJiangLin extends withSkin(UIBase, ShouShenJiangLinSkin) {
  private readonly god = cm.hunshou_ruqin[Beast.god];

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.god && fight(this.god, () => true), this.btn_go);
    this.addAutoEventListener(() => DailyactiveModel.ins().send14(), this.btn_rank);
    this.addAutoEventListener(() => this.showRanking(false), this.btn_closeRank);
    offerHelp(this, this.btn_help, RULES);
    this.showRanking(false);

    this.hear(gd.lilian, {
      ranking: (record: In<56016>) => this.updateRankInfo(record),
      winner: (record: In<56017>) => (this.txt_winner.text = record?.unionName ?? '敬请期待'),
    });
  }
  override refr(): void {
    DailyactiveModel.ins().send15();
    const lair = placeOf(this.god);
    const isOpen = Logic.checkCondition(lair?.condition);
    this.grp_monster.show(monsterOf(this.god));
    for (const [at, list] of [this.list_reward0, this.list_reward1].entries()) list.data = BoxUtil.getItemOrBox(rewardsOf(lair)[at]);
    this.btn_go.visible = isOpen;
    this.txt_closed.visible = !isOpen;
    this.txt_closed.text = lair?.showText ?? '';
  }

  private showRanking(isShown: boolean): void {
    this.grp_rank.visible = isShown;
    this.grp_main.visible = !isShown;
  }
  private updateRankInfo(record: In<56016>): void {
    this.showRanking(true);
    const guilds = present(record);
    const ranked = guilds.map((entry, at) => ({ rank: at + 1, entry }));
    const own = gd.player.unionid?.toString();
    const mine = own ? ranked.find(({ entry }) => entry.unionId.toString() === own) : undefined;
    this.list_rank.data = ranked;
    this.list_own.data = [mine ?? { rank: 0, entry: { unionName: gd.union.unionName ?? '', count: 0 } }];
    this.list_own.selectedIndex = 0;
  }
}
