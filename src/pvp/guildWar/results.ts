import { rowsOf } from '../../config/cm';
import { guildWarKills } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { In } from '../../net/records';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { WarPay, WON } from './rewardTable';
import { isWorldStage } from './season';
import { enemyScore, leadsGuild, ownScore } from './sides';

type Board = In<237031>;
type Fighter = NonNullable<Board['playerScoreList'][number]>;

const ROW = { w: 728, h: 44 } as const;
const MEDALS = 3;
/** Middles of the columns guild, kills and time, from the middle of the row: with the time, and without it. */
const COLUMNS = { result: [0, 152, 316], asked: [22, 208, 327] } as const;
const columns = () => COLUMNS[gd.serverWar.isLookkda ? 'asked' : 'result'];
const column = (w: number) => ({ w, h: ROW.h, align: 'center', valign: 'middle' }) as const satisfies Part;

/** What a fighter has done in the maze. */
class FuzhanResultRender extends withSkin(
  ItemRenderer<Fighter>,
  skin('FuzhanResultRenderSkin', {
    ...ROW,
    parts: {
      img_ground: ROW,
      img_rank: { at: [14, 6], w: 32, h: 32 },
      txt_rank: { at: [10, 0], w: 40, h: ROW.h, size: 17, font: 'title', align: 'center', valign: 'middle' },
      txt_name: { at: [62, 0], w: 150, h: ROW.h, size: 16, color: '#F4EAD3', valign: 'middle' },
      img_mvp: { source: 'ui:tag', at: [214, 11], w: 48, h: 22, text: 'MVP' },
      txt_guild: column(150),
      txt_kda: { ...column(130), size: 16, color: '#F4C566' },
      txt_time: column(84),
    },
  }),
) {
  protected override dataChanged(): void {
    const { name, unionName, unionId, killQuantity, deadQuantity, assistsQuantity, mvp, ownTime } = this.data;
    const place = this.itemIndex + 1;
    const hasMedal = place <= MEDALS;
    this.img_ground.source = `resource/jpg/fuzhan/fz_r${gd.union.unionInfo?.unionId.equals(unionId) ? 'b' : 'r'}.png`;
    this.img_rank.source = hasMedal ? `fz_rs${place}` : null;
    this.txt_rank.text = hasMedal ? '' : place;
    this.img_mvp.visible = mvp !== 0;
    this.txt_name.text = name;
    this.txt_guild.text = unionName;
    this.txt_kda.text = `${killQuantity}/${deadQuantity}/${assistsQuantity}`;
    this.txt_time.text = gd.serverWar.isLookkda ? '' : `${ownTime}秒`;
    for (const [at, part] of [this.txt_guild, this.txt_kda, this.txt_time].entries()) part.horizontalCenter = columns()[at];
  }
}

const FRAME = { w: 760, h: 560 } as const;
const TOP = 104;
const score = (x: number, color: string) =>
  ({ at: [x, 58], w: 240, size: 27, font: 'title', align: 'center', color }) as const satisfies Part;
const head = (text: string, at?: number) =>
  ({
    kind: 'label',
    text,
    style: 'small',
    ...(at === undefined ? { at: [78, TOP] } : { top: TOP, w: 130, align: 'center' }),
  }) as const satisfies Part;
const boardParts = {
  btn_close: {},
  txt_mine: score(112, '#74D6F5'),
  txt_enemy: score(408, '#FF7A66'),
  cap_name: head('玩家'),
  cap_guild: head('行会', 0),
  cap_kda: head('击杀/死亡/助攻', 1),
  cap_time: head('占领时间', 2),
  scro_list: { at: [16, TOP + 22], w: ROW.w, h: FRAME.h - TOP - 42 },
  list: { kind: 'list', in: 'scro_list', cell: FuzhanResultRender, layout: vertical({ gap: 4 }) },
} as const satisfies Record<string, Part>;

/** Who has done how much in the maze until now. */
export class FuzhanKdaDialog extends withSkin(
  PopUpBase,
  skin('FuzhanKdaDialogSkin', { frame: 'window', title: '战况', ...FRAME, parts: boardParts }),
) {
  protected override myCreated(): void {
    super.myCreated();
    this.list.selectable = false;
  }
  override refr(): void {
    super.refr();
    const [board] = guildWarKills.toldTo(this);
    if (board) this.showBoard(board);
  }
  protected showBoard({ playerScoreList, selfScore, targetScore }: Board): void {
    this.list.data = present(playerScoreList);
    this.txt_mine.text = ownScore(selfScore);
    this.txt_enemy.text = enemyScore(targetScore);
    for (const [at, part] of [this.cap_guild, this.cap_kda, this.cap_time].entries()) part.horizontalCenter = columns()[at];
    this.cap_time.visible = !gd.serverWar.isLookkda;
  }
}

const word = (x: number) => ({ at: [x, 52], w: 48, h: 48 }) as const satisfies Part;
const BOTTOM = FRAME.h - 64;
const FuzhanResultDialogSkin = skin('FuzhanResultDialogSkin', {
  frame: 'window',
  title: '对战结果',
  ...FRAME,
  parts: {
    ...boardParts,
    scro_list: { ...boardParts.scro_list, h: BOTTOM - TOP - 32 },
    img_mine: word(60),
    img_enemy: word(652),
    txt_reward: { text: '本轮奖励', style: 'heading', at: [24, BOTTOM + 12] },
    list_reward: { at: [120, BOTTOM + 2], cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    btn_get: { text: '确定', look: 'main', at: [310, BOTTOM + 4], w: 140 },
  },
});

/** How a battle has ended, and in the group stage what it pays. */
export class FuzhanResultDialog extends withSkin(FuzhanKdaDialog, FuzhanResultDialogSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.closeUI(), this.btn_get);
  }
  protected override showBoard(board: Board): void {
    super.showBoard(board);
    const hasWon = board.isWin === WON;
    this.img_mine.source = hasWon ? 'fz_win' : 'fz_fail';
    this.img_enemy.source = hasWon ? 'fz_fail' : 'fz_win';
    const { dateInfo } = gd.serverWar;
    const isGroupStage = !!dateInfo && !isWorldStage(dateInfo);
    this.txt_reward.visible = isGroupStage;
    this.btn_get.visible = !!dateInfo && !isGroupStage;
    const reward = rowsOf(cm.fzRewardConfig[WarPay.battle]).find(({ rank }) => (rank === WON) === hasWon);
    this.list_reward.data = isGroupStage ? BoxUtil.getItemOrBox(leadsGuild() ? reward?.item : reward?.item2) : [];
  }
}
