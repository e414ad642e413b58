import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ShenmoModel } from '../../net/modules/ShenmoModel';
import type { In } from '../../net/records';
import { HudPage, inColor, line, page, ruled, seconds, small } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { campRanks, campRewards } from '../doors';

const RULES = 1331;
const Colour = { lord: 50, score: 46 } as const;

const H5ShenMoWarSkin = skin('H5ShenMoWarSkin', {
  ...page,
  parts: {
    txt_title: { ...ruled, text: '神魔之战' },
    img_help: helpKey,
    txt_boss: line,
    txt_time: line,
    txt_score: line,
    show_rank: { ...small, text: '排行' },
    txt_link: { ...small, text: '奖励' },
  },
  rows: `txt_title img_help
         txt_boss
         txt_time
         txt_score
         show_rank txt_link`,
});

/** The war of gods and demons: who leads the demons, how long it lasts, and the own score. */
export class H5ShenMoWarCtrl extends withSkin(HudPage, H5ShenMoWarSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.explain(RULES), this.img_help);
    this.addAutoEventListener(() => campRewards.toggle(), this.txt_link);
    this.addAutoEventListener(() => {
      ShenmoModel.ins().send2();
      campRanks.toggle();
      campRewards.close();
    }, this.show_rank);

    this.hear(gd.arpgInst, { shenmoRank: this.showMyScore, campState: this.showState });
  }
  override refr(): void {
    this.showState();
    this.showMyScore();
  }

  private showState(): void {
    const { shenmobossname: lord, shenmosytime } = gd.arpgInst;
    this.txt_boss.html = `魔族统帅: ${lord ? inColor(Html.esc(lord), Colour.lord) : '暂无'}`;
    this.txt_time.visible = false;
    this.countTo(shenmosytime, left => {
      this.txt_time.visible = shenmosytime > seconds();
      this.txt_time.text = `本场倒计时：${left}`;
    });
  }
  private showMyScore(): void {
    const own = gd.arpgInst.shenmoRank;
    if (own) this.txt_score.html = `我的积分: ${inColor(own.score, Colour.score)}`;
  }
}

const ROW = { w: 460, h: 48 } as const;
const MEDALS = 3;
const cell = (x: number, w: number, align: Part['align'], color: string) =>
  ({ at: [x, 0], w, h: ROW.h, size: 16, valign: 'middle', align, color }) as const satisfies Part;
const head = (text: string, x: number, w: number, align: Part['align'] = 'center') =>
  ({ kind: 'label', text, style: 'dim', at: [20 + x, 62], w, align }) as const satisfies Part;

type Warrior = NonNullable<In<194003>[number]>;

/** A warrior in the ranking: the first three wear medals. */
class H5ShenMoWarItem extends withSkin(
  ItemRenderer<Warrior>,
  skin('H5ShenMoWarItemSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      img_rank: { at: [22, 6], w: 36, h: 36 },
      txt_rank: { ...cell(10, 60, 'center', '#F4EAD3'), font: 'title' },
      txt_name: cell(90, 170, 'left', '#F4EAD3'),
      txt_kill: cell(268, 70, 'right', '#E1DAC0'),
      txt_score: cell(346, 96, 'right', '#F4C566'),
    },
  }),
) {
  protected readonly medal: string = 'ioc_rank';

  protected override dataChanged(): void {
    const { rank = 0, name, score } = this.data ?? {};
    this.img_rank.source = rank <= MEDALS ? `${this.medal}${rank}` : null;
    this.txt_rank.text = rank <= MEDALS ? '' : rank;
    this.txt_name.text = name;
    this.txt_score.text = score;
  }
}

/** The same at the end of the war, with the defeated foes. */
class ShenMoOverRender extends H5ShenMoWarItem {
  protected override readonly medal = 'acti_rank';

  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_kill.text = this.data?.killCount;
  }
}

const ranking = {
  btn_close: {},
  cap_rank: head('名次', 10, 60),
  cap_name: head('玩家', 90, 170, 'left'),
  cap_score: head('积分', 346, 96, 'right'),
  scro_list: { at: [20, 88], w: ROW.w, h: 350 },
  list_ranks: { in: 'scro_list', cell: H5ShenMoWarItem, layout: vertical({ gap: 4 }), empty: '还没有人上榜' },
} as const satisfies Record<string, Part>;
const dialog = { frame: 'dialog', w: 500, h: 460 } as const;

/** Who has the most points in the war. */
export class H5ShenMoWarRank extends withSkin(PopUpBase, skin('H5ShenMoWarRankSkin', { ...dialog, title: '神魔排行', parts: ranking })) {
  protected override myCreated(): void {
    this.hear(gd.arpgInst, { shenmoRankData: this.showRankList });
  }

  override refr(): void {
    this.showRankList();
  }
  private showRankList(): void {
    const warriors = present(gd.arpgInst.shenmoRankData).sort((one, other) => one.rank - other.rank);
    this.list_ranks.data = warriors;
  }
}

const ShenMoOverSkin = skin('ShenMoOverDialogSkin', {
  ...dialog,
  title: '战斗结束',
  parts: {
    ...ranking,
    cap_kill: head('击杀', 268, 70, 'right'),
    list_ranks: { ...ranking.list_ranks, cell: ShenMoOverRender },
  },
});
/** How the war has ended. */
export class ShenMoOverDialog extends withSkin(H5ShenMoWarRank, ShenMoOverSkin) {}

const SmdzRewardSkin = skin('SmdzRewardDialogSkin', {
  frame: 'dialog',
  title: '参战奖励',
  w: 440,
  h: 164,
  parts: {
    scro_list: { at: [24, 70], w: 392, h: 72 },
    list_items: { in: 'scro_list', w: 392, cell: BagEquipRender, layout: tile({ columns: 6, gap: 6, centered: true }) },
  },
});
/** What the war pays: the rewards that its instance names. */
export class SmdzRewardDialog extends withSkin(PopUpBase, SmdzRewardSkin) {
  override refr(): void {
    this.list_items.data = BoxUtil.getItemOrBox(cm.duplicate[gd.arpgInst.cfgId ?? 0]?.showRewards);
  }
}
