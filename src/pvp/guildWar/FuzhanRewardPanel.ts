import { rowsOf } from '../../config/cm';
import { lists, named, numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { type Part, skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender40 } from '../../ui/item/cells';
import { BoxUtil } from '../../util/BoxUtil';
import { WarPay, type WarReward, WON } from './rewardTable';
import { PAGE, SeasonPage, seasonParts } from './SeasonPage';

/** Which rank earns which share of the jackpot of the guild war, in hundredths of a percent: a list for each of the two world stages. */
const shares = setting(45203, lists('|', lists('&', named('rank#share', numbers()))));
const JACKPOT = 6;
/** Shares of the jackpot come in ten-thousandths. */
const WHOLE = 10_000;
const WORLD: readonly number[] = [WarPay.heaven, WarPay.earth];
const FOLDER = 'resource/jpg/fuzhan/';

const ROW = { w: 362, h: 98 } as const;
const cells = (y: number) => ({ at: [128, y], cell: BagEquipRender40, layout: horizontal({ gap: 4 }) }) as const satisfies Part;
const caption = (text: string, y: number) => ({ kind: 'label', text, style: 'small', at: [92, y] }) as const satisfies Part;
const rowParts = {
  img_ground: ROW,
  txt_title: { at: [6, 0], w: 80, h: ROW.h, size: 19, font: 'title', color: '#FFF0C4', align: 'center', valign: 'middle' },
  cap_leader: caption('会长', 20),
  list_leader: cells(7),
  cap_member: caption('成员', 64),
  list_member: cells(51),
} as const satisfies Record<string, Part>;

/** What a place in the group or a battle pays. */
class FuzhanTeamRwdRender extends withSkin(ItemRenderer<WarReward>, skin('FuzhanTeamRwdRenderSkin', { ...ROW, parts: rowParts })) {
  protected override dataChanged(): void {
    const { type, rank } = this.data;
    const [title, ground] = type === WarPay.group ? [`第${rank}名`, Math.min(rank, 3)] : rank === WON ? ['胜', 1] : ['败', 2];
    this.txt_title.text = title;
    this.showGround(`${FOLDER}fz_k${ground}.png`);
    this.showItems(this.data);
  }
  protected showGround(picture: string): void {
    this.img_ground.source = addresses.of(picture) ? picture : 'ui:plate';
  }
  protected showItems({ item, item2 }: WarReward): void {
    this.list_leader.data = BoxUtil.getItemOrBox(item);
    this.list_member.data = BoxUtil.getItemOrBox(item2);
  }
}

/** How far a guild has come in the world stage, by its rank; the pictures of the best have a look of their own. */
const RESULTS = ['', '十六强', '八强', '四强', '亚军', '冠军'];
const STYLES: Readonly<Record<number, number>> = { 5: 1, 4: 2 };

/** Which part of the jackpot a rank of a world stage earns. */
function shareOf({ type, rank }: WarReward): number {
  const [, share = 0] = shares()[WORLD.indexOf(type)]?.find(([of]) => of === rank) ?? [];
  return share;
}

/** What a result in the world stage pays, with its share of the jackpot. */
class FuzhanWorldRwdRender extends withSkin(
  FuzhanTeamRwdRender,
  skin('FuzhanWorldRwdRenderSkin', {
    ...ROW,
    parts: {
      ...rowParts,
      txt_title: { ...rowParts.txt_title, visible: false },
      img_badge: { at: [28, 10], w: 36, h: 36 },
      img_title: { at: [10, 54], w: 72, h: 28 },
      list_jackpot: { at: [306, 12], cell: BagEquipRender40, layout: horizontal() },
      txt_share: { at: [294, 60], w: 64, size: 16, color: '#F4C566', align: 'center' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { type, rank } = this.data;
    const style = STYLES[rank] ?? 3;
    const isHeaven = type === WarPay.heaven;
    this.showGround(`${FOLDER}fz_r${style}.png`);
    this.img_badge.source = `fz_gf${style}`;
    this.img_title.caption = `${isHeaven ? '天榜' : '地榜'}${RESULTS[rank] ?? ''}`;
    this.img_title.source = `fz_${isHeaven ? 't' : 'd'}${rank}`;
    this.showItems(this.data);
    const share = shareOf(this.data);
    this.list_jackpot.data = [cellRecord(JACKPOT, Math.floor((gd.serverWar.totalMoney * share) / WHOLE) || 1)];
    this.txt_share.text = `${share / 100}%`;
  }
}

const list = (x: number) => ({ kind: 'scroller', at: [x, 30], w: ROW.w, h: PAGE.h - 30 }) as const satisfies Part;
const FuzhanRewardPanelSkin = skin('FuzhanRewardPanelSkin', {
  ...PAGE,
  parts: {
    cap_team: { kind: 'label', style: 'heading', text: '小组赛' },
    scro_team: list(0),
    list_team: { in: 'scro_team', cell: FuzhanTeamRwdRender, layout: vertical({ gap: 6 }) },
    cap_world: { kind: 'label', style: 'heading', text: '世界赛', at: [382, 0] },
    cap_share: { kind: 'label', style: 'small', text: '奖池分成', at: [676, 4], w: 64, align: 'center' },
    scro_world: list(382),
    list_world: { in: 'scro_world', cell: FuzhanWorldRwdRender, layout: vertical({ gap: 6 }) },
    ...seasonParts,
  },
});

/** Everything that the guild war pays. */
export class FuzhanRewardPanel extends withSkin(SeasonPage, FuzhanRewardPanelSkin) {
  protected override showSeason(): void {
    const rows = rowsOf(cm.fzRewardConfig).flatMap(rowsOf);
    this.list_team.data = rows.filter(({ type }) => !WORLD.includes(type));
    this.list_world.data = rows.filter(({ type }) => WORLD.includes(type));
  }
}
