import type { Cell } from '../../config/cm';
import { Brief } from '../../core/door';
import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import { type GoalFace, type RewardItem, RewardRow, rewardRowParts } from '../../ui/RewardRow';
import { TabCommon } from '../../ui/TabCommon';
import type { TabCell } from '../../ui/tabs';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface MissionRow {
    /** What has to be done, and the box that it pays. */
    goals?: number;
    boxid?: Cell;
  }
}

const HUB = 766;
const HUB_TAB = 7;
/** The lists of missions by their type: the tab, its red dot, and the words over the list. */
const LISTS = {
  1: { name: '寻宝任务', hint: 'guildTaskHint', words: 6046 },
  2: { name: '行会任务', hint: 'moJiangHint', words: 6047 },
} as const;
type MissionType = keyof typeof LISTS;
const missionPage = new Brief<[type: MissionType]>();
const Status = { open: 0, claimable: 1, claimed: 2 } as const;

const ROW = { w: 432, h: 78 } as const;
const MissionRowSkin = skin('MissionRowSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    img_ground: { at: [0, 0], ...ROW, touch: false },
    ...rewardRowParts,
    txt_limit: { ...rewardRowParts.txt_limit, at: [12, 14], w: 150 },
    bar_jindu: { at: [12, 48], w: 84, h: 10 },
    txt_jindu: { ...rewardRowParts.txt_jindu, at: [102, 43], w: 60 },
    scro_item: { ...rewardRowParts.scro_item, at: [168, 9], w: 150 },
    btn_get: { ...rewardRowParts.btn_get, at: [324, 19], w: 100 },
    txt_ylq: { ...rewardRowParts.txt_ylq, at: [324, 19], w: 100 },
    img_ylq: { ...rewardRowParts.img_ylq, at: [332, 18] },
  },
});
class MissionLine extends withSkin(RewardRow, MissionRowSkin) {
  protected override createChildren(): void {
    super.createChildren();
    this.img_ground.source = addresses.of('resource/jpg/scc_bg2.png');
  }
}

const GuildTaskPanelSkin = skin('GuildTaskPanelSkin', {
  w: ROW.w,
  h: 484,
  parts: {
    txt_words: { at: [4, 4], w: 424, h: 44, wrap: true, valign: 'middle', color: '#9AA7A3' },
    list: { kind: 'list', at: [0, 52], w: ROW.w, h: 428, scroll: 'down', cell: MissionLine, layout: vertical({ gap: 6 }) },
  },
});

/** What can be claimed comes first, what was claimed last. */
const RANKS = { [Status.claimable]: 0, [Status.open]: 1, [Status.claimed]: 2 } as Record<number, number>;

/** The missions of a type that the player sees, as rows. */
export function missionRows(type: MissionType): RewardItem[] {
  const faceOf = (status: number, link: Cell): GoalFace => {
    if (status === Status.claimed) return { status: 2 };
    if (status === Status.claimable) return { status: 1, button: '领取奖励' };
    return link ? { status: 99, button: '前 往' } : { status: 0, side: '未完成', color: 49 };
  };
  return (gd.lilian.missionTaskData[type] ?? [])
    .toSorted((one, other) => RANKS[one.status]! - RANKS[other.status]!)
    .flatMap(({ id, progress, status }) => {
      const row = cm.mission[type]?.[id];
      if (!row?.goals || !Logic.checkCondition(row.showcondition)) return [];
      const { goals, boxid } = row;
      const link = cm.goals[goals]?.link;
      const claim = () => DailyactiveModel.ins().send10(type, goals);
      return {
        text: cm.goals[goals]?.goInfo ?? '',
        progress: [progress, cm.goals[goals]?.count ?? 0],
        rewards: BoxUtil.getItemOrBox(boxid),
        ...faceOf(status, link),
        tap: () => (status === Status.claimable ? claim() : Logic.checkLinkOpen2(link)),
      };
    });
}

/** One list of missions. */
class GuildTaskPanel extends withSkin(UIBase, GuildTaskPanelSkin) {
  protected override myCreated(): void {
    this.hear(gd.lilian, { missions: this.refr });
  }

  override refr(): void {
    const [type = 1] = missionPage.toldTo(this);
    this.txt_words.text = Lang.getId(LISTS[type].words);
    this.list.data = missionRows(type);
  }
}

/** The missions of the treasure hunt and of the guild. */
export class GuildTaskPanelTab extends TabCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.parentType = HUB;
    this.parentIndex = HUB_TAB;
    this.radioName = Object.entries(LISTS).map(([type, { name }], tab) =>
      Logic.checkOpenLevel(this.funcId, tab) && gd.lilian.missionShowByType(Number(type)) ? name : '',
    );
  }

  protected override onRadioSelected(value: number): void {
    this.changePage(new GuildTaskPanel(), this.radioName[value]);
    this.currSelectRadioIndex = value;
    this.group_page.addChild(this.page!).show(missionPage.tell((value + 1) as MissionType));
  }

  override updaRedHint(): void {
    for (const { radio } of (this.radioList?.cells ?? []) as readonly TabCell[])
      this.updateHint(radio, gd.angler[LISTS[(Number(radio.value) + 1) as MissionType].hint]);
  }
}
