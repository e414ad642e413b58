import { type Cell, rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { PointRow } from '../../map/points';
import { FairyislandModel } from '../../net/modules/FairyislandModel';
import { goods, HudPage, lit, page, small, title, WIDTH } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { flagHolders, flagRewards } from '../doors';
import { UnionRewardItemRender } from './guildLords';
import { ScoreLine } from './scores';

/** A step of the score, or a place, and what it pays. */
interface RaceTier {
  id: number;
  type?: number;
  /** The score that it needs, or the place. */
  param: number;
  reward: Cell;
}
declare module '../../map/points' {
  interface PointRow {
    name?: string;
    /** What holding it brings every five seconds. */
    score?: number;
    reward?: Cell;
  }
}
const PERSONAL = 1;
const RULES = 50_013;

const tiers = (): Table<RaceTier> => cm.xiandaoreward[PERSONAL] ?? {};
const openFlags = (): void => void flagHolders.toggle();
const openRewards = (): void => void flagRewards.toggle();

/** The step whose reward comes next, and the score that it takes; without another step that of the last one. */
export function nextStep(): { next?: RaceTier; needed: number } {
  const taken = Math.max(0, ...gd.xdRace.hasReward);
  const next = tiers()[taken + 1];
  return { next, needed: (next ?? tiers()[taken])?.param ?? 0 };
}

const LISTED = 5;

const H5XianDaoRaceRankSkin = skin('H5XianDaoRaceRankSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '行会排名', w: 110 },
    btn_back: { ...small, text: '积分', w: 66, h: 30 },
    scro_list: { w: WIDTH, h: 22 * LISTED },
    list_rank: { in: 'scro_list', cell: ScoreLine, empty: '还没有人上榜', layout: vertical({ gap: 2 }) },
    img_rank: { w: 22, h: 22 },
    txt_rank: { size: 14, color: '#F4C566', w: 30 },
    txt_myName: { size: 14, color: '#7FDCC0', w: 92 },
    txt_jf: { size: 14, color: '#7FDCC0', align: 'right', w: 50 },
    btn_jd: { ...small, text: '据点' },
    btn_jl: { ...small, text: '奖励' },
  },
  rows: `txt_title ~ btn_back
         scro_list
         img_rank txt_rank txt_myName ~ txt_jf
         btn_jd btn_jl`,
});

const NO_PLACE = 999;
const MEDALS = 3;

/** The guilds in the race by their score, and the own one below. */
export class H5XianDaoRaceRank extends withSkin(HudPage, H5XianDaoRaceRankSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(openFlags, this.btn_jd);
    this.addAutoEventListener(openRewards, this.btn_jl);

    this.hear(gd.xdRace, { guildScores: this.showInfo });
  }
  override refr(): void {
    this.showInfo();
  }
  private showInfo(): void {
    const guilds = gd.xdRace.unionInfos.sort((one, other) => one.rank - other.rank);
    const own = guilds.find(({ unionId }) => gd.player.unionid?.equals(unionId));
    const place = own?.rank ?? NO_PLACE;
    this.list_rank.data = guilds.map(({ rank, unionName, score }) => ({ rank, name: unionName, score }));
    this.txt_myName.text = own?.unionName ?? '未上榜';
    this.txt_jf.text = Html.amount(own?.score ?? 0);
    this.img_rank.visible = place <= MEDALS;
    this.txt_rank.visible = place > MEDALS;
    this.img_rank.source = place <= MEDALS ? `ioc_rank${place}` : null;
    this.txt_rank.text = place;
  }
}

const H5XianDaoRaceGRJFSkin = skin('H5XianDaoRaceGRJFSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '个人积分', w: 72 },
    img_desc: helpKey,
    btn_rank: { ...small, text: '排名', w: 60, h: 30 },
    txt_jifen: { size: 20, font: 'title', color: '#F4C566', w: 94, h: 34, valign: 'middle' },
    txt_get: { ...lit, text: '可领取', w: 86 },
    ...goods(BagEquipRender48),
    btn_jd: { ...small, text: '据点' },
    btn_jl: { ...small, text: '奖励' },
  },
  rows: `txt_title ~ img_desc btn_rank
         txt_jifen ~ txt_get
         grp_items
         btn_jd btn_jl`,
});

/** The own score in the flag race and its next reward; the ranking of the guilds takes its place when it is asked for. */
export class H5XianDaoRaceGRJF extends withSkin(HudPage, H5XianDaoRaceGRJFSkin) {
  private readonly ranks = new H5XianDaoRaceRank();

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.explain(RULES), this.img_desc);
    this.addAutoEventListener(openFlags, this.btn_jd);
    this.addAutoEventListener(openRewards, this.btn_jl);
    this.addAutoEventListener(() => {
      const { next } = nextStep();
      if (next) FairyislandModel.ins().send3(next.id);
    }, this.txt_get);
    this.addChild(this.ranks).show();
    this.addAutoEventListener(() => this.showRanks(true), this.btn_rank);
    this.addAutoEventListener(() => this.showRanks(false), this.ranks.btn_back);
    this.showRanks(false);

    this.hear(gd.xdRace, { ownScore: this.showInfo });
  }
  override refr(): void {
    this.showInfo();
  }
  private showRanks(on: boolean): void {
    for (const child of this.children) child.visible = (child === this.ranks) === on;
  }

  private showInfo(): void {
    const { next, needed } = nextStep();
    const { personScore, hasReward } = gd.xdRace;
    const isReady = hasReward.length < rowsOf(tiers()).length && personScore >= needed;
    this.list_items.data = BoxUtil.getItemOrBox(next?.reward);
    this.txt_get.filter = isReady ? null : 'grey';
    this.txt_jifen.text = `${Html.amount(personScore)}/${needed}`;
  }
}

/** A step of the score, or a place, and what it pays. */
class XianDaoRewardRender extends UnionRewardItemRender {
  protected override dataChanged(): void {
    const { type, param = 0, reward } = (this.data ?? {}) as Partial<RaceTier>;
    const hasMedal = type !== PERSONAL && param <= MEDALS;
    this.img_rank.source = hasMedal ? `acti_rank${param}` : null;
    this.txt_rank.text = hasMedal ? '' : param;
    this.list_items.data = BoxUtil.getItemOrBox(reward);
  }
}

const list = { at: [20, 62], w: 460, h: 380 } as const;
const XianDaoRewardAlertSkin = skin('XianDaoRewardAlertSkin', {
  frame: 'dialog',
  title: '积分奖励',
  w: 500,
  h: 460,
  parts: {
    cap_score: { kind: 'label', text: '所需积分', style: 'dim', at: [28, 64] },
    cap_reward: { kind: 'label', text: '奖励', style: 'dim', at: [104, 64] },
    scro_list: { ...list, at: [20, 90], h: 352 },
    list_reward: { in: 'scro_list', cell: XianDaoRewardRender, layout: vertical({ gap: 6 }), w: 460 },
  },
});

/** What personal scores in the flag race pay. */
export class XianDaoRewardAlert extends withSkin(PopUpBase, XianDaoRewardAlertSkin) {
  override refr(): void {
    this.list_reward.data = rowsOf(tiers());
    this.scro_list.scrollV = 0;
  }
}

const HELD = 2;
const ROW = { w: 460, h: 86 } as const;

/** A flag: what it brings, who holds it, and the way there. */
class XianDaoStrongholdRender extends withSkin(
  ItemRenderer<PointRow>,
  skin('XianDaoStrongholdRenderSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      txt_name: { at: [18, 10], w: 130, size: 17, font: 'title' },
      txt_time: { at: [18, 36], w: 130, style: 'dim' },
      txt_holder: { at: [18, 58], w: 150, size: 14, color: '#7FDCC0' },
      list_items: { at: [174, 18], cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
      txt_goto: { kind: 'button', text: '前往', look: 'next', at: [350, 22], w: 94, h: 42 },
    },
  }),
) {
  protected override createChildren(): void {
    this.txt_goto.on('tap', () => this.data && gd.map.gotoStagePoint(this.data.posX, this.data.posY));
  }
  protected override dataChanged(): void {
    const { id, name, coulour, score = 0, reward } = this.data;
    const flag = gd.xdRace.XdRaceInfo[id];
    this.txt_name.text = name;
    this.txt_name.color = Number.parseInt(coulour, 16);
    this.txt_time.text = `${score}分/5秒`;
    this.txt_holder.text = flag?.state === HELD ? flag.unionName : '';
    this.txt_holder.visible = this.txt_goto.visible = !!reward;
    this.list_items.data = BoxUtil.getItemOrBox(reward);
  }
}

const XianDaoStrongholdAlertSkin = skin('XianDaoStrongholdAlertSkin', {
  frame: 'dialog',
  title: '据点',
  w: 500,
  h: 460,
  parts: {
    scro_list: list,
    list_flags: { in: 'scro_list', cell: XianDaoStrongholdRender, layout: vertical({ gap: 6 }), w: 460 },
  },
});

/** All flags of the race. */
export class XianDaoStrongholdAlert extends withSkin(PopUpBase, XianDaoStrongholdAlertSkin) {
  protected override myCreated(): void {
    this.hear(gd.xdRace, { flags: () => (this.list_flags.data = rowsOf(cm.xiandao)) });
  }

  override refr(): void {
    this.list_flags.data = rowsOf(cm.xiandao);
  }
}
