import { type Cell, rowsOf, type Table } from '../../config/cm';
import { guildFightPlaces } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { WnfcModel } from '../../net/modules/WnfcModel';
import type { In } from '../../net/records';
import { ownGuild } from '../../ui/figures/BossFight';
import { HudPage, inColor, line, lit, page, small, title } from '../../ui/HudPage';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DirectionUtil } from '../../util/geometry';
import { getCol } from '../../util/logic/colours';
import { guildFightRanks, guildFightRewards } from '../doors';

interface StageRow {
  /** The score that it asks for. */
  point: number;
  reward?: Cell;
}
declare module '../../config/cm' {
  interface Cm {
    /** Rewards of the guild fight, by their stage. */
    gangFightingWNFCReward: Table<StageRow>;
  }
}

type Guild = In<191001>[number] & object;

const FIGHT = 138;
const VALUE = 168;
/** Percent that each buff adds to the attributes. */
const BUFF = 30;

const H5GangFightingWNFCSkin = skin('H5GangFightingWNFCSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '行会争霸' },
    txt_time: { ...line, color: '#F4C566' },
    txt_myScore: line,
    txt_myUnionInfo: { ...line, visible: false },
    txt_buff: line,
    txt_link0: { ...small, kind: 'button', text: '查看排行' },
    btn_reward: { ...small, text: '奖励' },
    btn_get: { ...lit, text: '领取' },
  },
  rows: `txt_title
         txt_time
         txt_myScore
         txt_myUnionInfo
         txt_buff
         txt_link0 btn_reward
         ~ btn_get`,
});

/** The fight of the guilds: the own score on the way to the next reward, and the place of the guild. */
export class H5GangFightingWNFCCtrl extends withSkin(HudPage, H5GangFightingWNFCSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(guildFightRanks, guildFightRewards, guildFightPlaces);
    this.addAutoEventListener(() => WnfcModel.ins().send5(), this.btn_get);
    this.addAutoEventListener(() => guildFightRanks.open(), this.txt_link0);
    this.addAutoEventListener(() => guildFightRewards.toggle(), this.btn_reward);

    this.hear(gd.arpgInst, {
      guildFightRanks: this.showGuild,
      guildFightBuffs: this.showBuffs,
      guildFightScore: this.showScore,
      guildFight: this.showScore,
      guildFightStage: this.showScore,
    });
  }
  override refr(): void {
    this.countTo(this.activityEnd(FIGHT), left => {
      this.txt_time.text = `副本倒计时：${left}`;
    });
    this.showBuffs();
    this.showScore();
    this.showGuild();
  }

  private showScore(): void {
    const { wnfsource: score, wnfcurRewardStage: stage, wnfalreadyStage: claimed } = gd.arpgInst;
    const next = cm.gangFightingWNFCReward[stage];
    if (next) this.txt_myScore.text = `我的积分：${score}/${next.point}`;
    const canClaim = !!next && score >= next.point && stage !== claimed;
    this.btn_get.setLook(canClaim ? 'main' : 'quiet');
    this.updateHint(this.btn_get, canClaim, this.btn_get.width - 10);
  }
  private showBuffs(): void {
    this.txt_buff.html = `当前属性加成：${inColor(`${BUFF * gd.arpgInst.wnfbuffcount}%`, VALUE)}`;
  }
  private showGuild(): void {
    const own = present(gd.arpgInst.guildFightRanks).find(isOwn);
    if (!own) return;
    this.txt_myUnionInfo.visible = true;
    this.txt_myUnionInfo.html = `帮会排名：${inColor(own.rank, VALUE)}\n帮会积分：${inColor(own.score, VALUE)}`;
  }
}
const isOwn = ({ unionId }: Guild): boolean => !!gd.union.unionInfo && unionId.toString() === ownGuild();

const ROW = { w: 360, h: 46 } as const;
const Style = { own: 158, others: 43 } as const;

/** The place of a guild, and its score. */
class WNFCRankItemRender extends withSkin(
  ItemRenderer<Guild>,
  skin('WNFCRankItemRenderSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      txt_name: { at: [16, 0], w: 220, h: ROW.h, size: 16, valign: 'middle' },
      txt_score: { at: [244, 0], w: 100, h: ROW.h, size: 16, valign: 'middle', align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { rank, unionName, score } = this.data;
    const color = getCol(isOwn(this.data) ? Style.own : Style.others);
    this.txt_name.style({ color }).text = `${rank}、${unionName}`;
    this.txt_score.style({ color }).text = score;
  }
}

const WNFCRankDialogSkin = skin('WNFCRankDialogSkin', {
  frame: 'dialog',
  title: '行会排行',
  w: ROW.w + 40,
  h: 440,
  parts: {
    scro_list: { at: [20, 64], w: ROW.w, h: 356 },
    list_ranks: { in: 'scro_list', cell: WNFCRankItemRender, layout: vertical({ gap: 4 }), empty: '暂无排名' },
  },
});

/** How the guilds stand. */
export class GangFightingWNFCRankDialog extends withSkin(PopUpBase, WNFCRankDialogSkin) {
  protected override myCreated(): void {
    this.hear(gd.arpgInst, { guildFightRanks: this.showRanks });
  }

  override refr(): void {
    this.list_ranks.selectable = false;
    this.showRanks();
  }
  private showRanks(): void {
    this.list_ranks.data = present(gd.arpgInst.guildFightRanks);
  }
}

const STAGE = { w: 440, h: 104 } as const;

/** What a score is worth. */
class WNFCRewardItemRender extends withSkin(
  ItemRenderer<StageRow>,
  skin('WNFCRewardItemRenderSkin', {
    frame: 'row',
    ...STAGE,
    parts: {
      txt_point: { at: [16, 8], w: 408, size: 15 },
      list_items: { at: [14, 34], cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_point.html = `积分达到${inColor(this.data?.point ?? 0, 50)}可领取`;
    this.list_items.data = BoxUtil.getItemOrBox(this.data?.reward);
  }
}

const WNFCRewardDialogSkin = skin('WNFCRewardDialogSkin', {
  frame: 'dialog',
  title: '积分奖励',
  w: STAGE.w + 40,
  h: 500,
  parts: {
    scro_list: { at: [20, 64], w: STAGE.w, h: 416 },
    list_stages: { in: 'scro_list', cell: WNFCRewardItemRender, layout: vertical({ gap: 4 }) },
  },
});

/** The rewards of all stages. */
export class GangFightingWNFCRewardDialog extends withSkin(PopUpBase, WNFCRewardDialogSkin) {
  override refr(): void {
    this.list_stages.selectable = false;
    this.list_stages.data = rowsOf(cm.gangFightingWNFCReward).filter(({ reward }) => reward);
  }
}

const POINTER = 72;
const WNFCShowPosSkin = skin('WNFCShowPosSkin', {
  w: POINTER,
  h: POINTER,
  parts: { img_pointer: { source: 'ui:arrow.up', at: [POINTER / 2, POINTER / 2], w: 48, h: 48, touch: false } },
});
/** How far from the lower right corner of the screen it stands: the skill keys are there. */
const FROM_CORNER = { x: 250, y: 200 } as const;

/** Points to whoever holds the effect that all hunt. */
export class GangFightingWNFCShowPosDialog extends withSkin(PopUpBase, WNFCShowPosSkin) {
  protected override myCreated(): void {
    this.hear(gd.arpgInst, { guildFightPlace: this.pointTo });
    this.touchEnabled = this.touchChildren = false;
    this.img_pointer.anchorOffsetX = this.img_pointer.anchorOffsetY = 24;
  }
  /** The message that opens it tells already where to. */
  override refr(): void {
    this.pointTo();
  }
  private pointTo(): void {
    const player = emIns.firstPlayer;
    const { guildFightPlace: place } = gd.arpgInst;
    if (!player || !place) return;
    const { x, y } = place;
    this.img_pointer.rotation = CommonUtils.getHeroDirByArrow(DirectionUtil.getForwardByGridXY(player.gridX, player.gridY, x, y));
  }
  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this.setPosition(width - this.width - FROM_CORNER.x, height - this.height - FROM_CORNER.y);
  }
}
