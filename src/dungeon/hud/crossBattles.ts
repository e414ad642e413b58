import type { Table } from '../../config/cm';
import { Capability } from '../../core/Capability';
import { campBattleRanks, strongholdRanking } from '../../core/doors';
import { cm, gd, tips } from '../../core/live';
import { present } from '../../core/present';
import type { Touch } from '../../engine/events';
import type { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { green, HudPage, inColor, line, page, ruled, small, title, WIDTH } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { getCol } from '../../util/logic/colours';
import { ScoreLine } from './scores';

declare module '../../config/cm' {
  interface Cm {
    /** The strongholds of the canyon: their names, and where they stand. */
    kuafuduodian: Table<{ txt: string; x?: number; y?: number }>;
  }
}

const leave = { ...small, text: '离开' } as const;
const hint = { ...line, color: '#9AA7A3' } as const;
const score = (color: string): Part => ({ ...line, kind: 'label', w: 90, color });

interface Member {
  camp: number;
  exist: boolean;
  roleName: string;
  KillCount: number;
  reliveCount: number;
}
/** So many fighters have a line. */
const SLOTS = 6;
const TEAM_CONTEST = 79;
const OURS = '#F4EAD3';
const THEIRS = '#FF8F7A';

const number = { size: 14, align: 'right' } as const;
const memberParts = {
  txt_name: { size: 14, w: 104 },
  txt_kill: { ...number, at: [104, 0], w: 40 },
  txt_num: { ...number, at: [146, 0], w: 42 },
} as const satisfies Record<string, Part>;

/** A fighter: kills, and how often he may still come back. */
class MemberRow extends withSkin(ItemRenderer<Member>, skin('WzzbMemberSkin', { w: WIDTH, h: 20, parts: memberParts })) {
  protected override dataChanged(): void {
    const { camp, exist, roleName, KillCount, reliveCount } = this.data;
    this.txt_name.text = exist ? '逃兵' : roleName;
    this.txt_kill.text = KillCount;
    this.txt_num.text = reliveCount;
    for (const part of [this.txt_name, this.txt_kill, this.txt_num]) part.style({ color: camp === gd.honourbattle.myCamp ? OURS : THEIRS });
  }
}

const caption = (text: string, w: number, align: 'left' | 'right' = 'right'): Part => ({ ...hint, text, w, align });
const H5KuafuWzzbCtrlSkin = skin('H5KuafuWzzbCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...ruled, text: '战况' },
    img_help: helpKey,
    txt_member: caption('玩家', 88, 'left'),
    txt_kills: caption('击杀', 44),
    txt_lives: caption('复活', 40),
    grp_members: {},
    list_members: { in: 'grp_members', cell: MemberRow, layout: vertical({ gap: 4 }) },
    buffGro: {},
    txt_des: { ...hint, in: 'buffGro' },
    btn_buff: { ...small, text: '增益' },
    btn_return: leave,
  },
  rows: `txt_title img_help
         txt_member txt_kills txt_lives
         grp_members
         buffGro
         btn_buff btn_return`,
});

/** The king contest, and three against three: who fights on which side. */
export class H5KuafuWzzbCtrl extends withSkin(HudPage, H5KuafuWzzbCtrlSkin) {
  private dupType?: number;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.askToLeave(), this.btn_return);
    this.addAutoEventListener(() => this.explain(1180), this.img_help);
    this.addAutoEventListener(() => (this.buffGro.visible = !this.buffGro.visible), this.btn_buff);

    this.hear(gd.honourbattle, { fight: this.setinfo });
    this.hear(gd.tvt, { fight: this.setinfo });
  }
  override refr(): void {
    this.dupType = this.instance?.duplicateType;
    this.img_help.visible = this.dupType !== TEAM_CONTEST;
    this.setinfo();
    this.buffGro.visible = false;
    this.txt_des.html = Lang.getId(1330);
  }

  /** The own side comes first. */
  private setinfo(): void {
    const { myCamp, wzzbFightInfo } = gd.honourbattle;
    const members: Member[] =
      this.dupType === TEAM_CONTEST ? Object.values(gd.tvt.duplicateArr) : present(wzzbFightInfo?.duplicateInfoBean);
    const isOurs = ({ camp }: Member): boolean => camp === myCamp;
    this.list_members.data = [...members.filter(isOurs), ...members.filter(one => !isOurs(one))].slice(0, SLOTS);
  }
}

const H5MoChaoCtrlSkin = skin('H5MoChaoCtrlSkin', {
  ...page,
  parts: {
    txt_caption: { ...title, text: '魔巢争夺', w: 88 },
    txt_time: { ...title, color: '#F4C566', w: 96 },
    btn_return: leave,
  },
  rows: `txt_caption txt_time
         ~ btn_return`,
});

/** The war for a nest, as long as it lasts. */
export class H5MoChaoCtrl extends withSkin(HudPage, H5MoChaoCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.leave(), this.btn_return);
  }
  override refr(): void {
    if (cm.map[this.instance?.mapId ?? 0]) this.countTo(this.instanceEnd, left => (this.txt_time.text = left));
  }
}

const Held = { free: 0, freeColor: 46, ours: 71, theirs: 68 } as const;
type Stronghold = (typeof gd.honourbattle.strongholdarr)[string];
const place = { ...line, kind: 'label' } as const;

const H5CapTureStrongholdCtrlSkin = skin('H5CapTureStrongholdCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...ruled, text: '勇者峡谷' },
    img_help: helpKey,
    txt_name0: place,
    txt_name1: place,
    txt_name2: place,
    txt_name3: place,
    txt_name4: place,
    txt_own: line,
    btn_ck: { ...small, text: '排行' },
    btn_return: leave,
  },
  rows: `txt_title img_help
         txt_name0
         txt_name1
         txt_name2
         txt_name3
         txt_name4
         txt_own
         btn_ck btn_return`,
});

/** The canyon: who holds its strongholds. A tap on one leads there. The scores of both sides stand at the upper edge of the screen. */
export class H5CapTureStrongholdCtrl extends withSkin(HudPage, H5CapTureStrongholdCtrlSkin) {
  private shown: Stronghold[] = [];

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.honourbattle, this.refr);
    this.addAutoEventListener(() => strongholdRanking.toggle(), this.btn_ck);
    this.addAutoEventListener(() => this.askToLeave(), this.btn_return);
    this.addAutoEventListener(() => this.explain(1187), this.img_help);
    for (const [at, slot] of this.slots.entries()) {
      slot.touchEnabled = true;
      this.addAutoEventListener(() => this.walkTo(this.shown[at]), slot);
    }
  }
  override refr(): void {
    this.setjudianinfo();
    this.showScores();
  }

  private get slots(): Label[] {
    return [this.txt_name0, this.txt_name1, this.txt_name2, this.txt_name3, this.txt_name4];
  }
  private setjudianinfo(): void {
    const own = gd.honourbattle.qzjdmayinfo?.team;
    this.shown = Object.values(gd.honourbattle.strongholdarr).filter(({ lid }) => cm.kuafuduodian[lid]);
    for (const [at, slot] of this.slots.entries()) {
      const held = this.shown[at];
      slot.visible = !!held;
      if (!held) continue;
      const { lid, belong } = held;
      const [whose, color] = belong === Held.free ? ['(中)', Held.freeColor] : belong === own ? ['(我)', Held.ours] : ['(敌)', Held.theirs];
      slot.html = Html.str(cm.kuafuduodian[lid]!.txt, getCol(Held.freeColor), true) + inColor(whose, color);
    }
  }
  private showScores(): void {
    const { qzjdMyscore = 0, nowqzjdkillnum } = gd.honourbattle;
    this.txt_own.html = `积分：${green(qzjdMyscore)}  击杀：${green(nowqzjdkillnum)}`;
  }

  private walkTo(stronghold?: Stronghold): void {
    const { x, y } = cm.kuafuduodian[stronghold?.lid ?? 0] ?? {};
    if (x && y) gd.map.gotoStagePoint(x, y, gd.map.curMapId);
  }
}

const H5HonourBattleCtrlSkin = skin('H5HonourBattleCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...ruled, text: '决战海岛' },
    img_help: helpKey,
    txt_time: line,
    txt_own: score('#F4C566'),
    txt_enemy: score('#FF8F7A'),
    img_buff: { kind: 'button', look: 'bare', icon: 'ui:icon:rune-sword:FFF0C4:D08F32', w: 44, h: 44, iconSize: 34 },
    btn_return: leave,
  },
  rows: `txt_title img_help
         txt_time
         txt_own txt_enemy
         img_buff ~ btn_return`,
});

/** The honour battle of two camps on an island. */
export class H5HonourBattleCtrl extends withSkin(HudPage, H5HonourBattleCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.honourbattle, this.showScores);
    this.addAutoEventListener(() => this.askToLeave(), this.btn_return);
    this.addAutoEventListener(() => this.explain(1173), this.img_help);
    this.addAutoEventListener(touch => this.tellBuff(touch), this.img_buff);
  }
  override refr(): void {
    this.showScores();
    this.countTo(this.instanceEnd, left => {
      this.txt_time.text = `结束倒计时：${left}`;
    });
  }
  private showScores(): void {
    const { selfScore = 0, enemyScore = 0 } = gd.honourbattle.scoreInfo ?? {};
    this.txt_own.text = `我方 ${selfScore}`;
    this.txt_enemy.text = `敌方 ${enemyScore}`;
  }

  /** The next touch of the stage closes what was told; on a phone this one must not get there. */
  private tellBuff(touch: Touch): void {
    if (Capability.mobileUI) touch.stop();
    tips.showTips(5, Lang.getId(1177), 3, touch.stageX, touch.stageY);
  }
}

const LISTED = 5;

const H5KuafuQxzlCtrlSkin = skin('H5KuafuQxzlCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '群雄逐鹿' },
    txt_time: line,
    txt_own: score('#F4C566'),
    txt_enemy: score('#FF8F7A'),
    grp_ranks: {},
    list_ranks: { in: 'grp_ranks', cell: ScoreLine, layout: vertical({ gap: 2 }) },
    show_rank: { ...small, text: '排行' },
  },
  rows: `txt_title
         txt_time
         txt_own txt_enemy
         grp_ranks
         ~ show_rank`,
});

/** The contest of guilds in groups: how the own one stands, and the best of all. */
export class H5KuafuQxzlCtrl extends withSkin(HudPage, H5KuafuQxzlCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.honourbattle, this.refr);
    this.addAutoEventListener(() => campBattleRanks.toggle(), this.show_rank);
  }
  override refr(): void {
    const { selfScore = 0, enemyScore = 0, endTime = this.instanceEnd } = gd.honourbattle.qxzlCtrlPanelInfo ?? {};
    this.txt_own.text = `我方 ${selfScore}`;
    this.txt_enemy.text = `敌方 ${enemyScore}`;
    const best = [...gd.honourbattle.qxzlMatchTeamArr].sort((one, other) => other.score - one.score).slice(0, LISTED);
    this.list_ranks.data = best.map(({ unionName, score }, at) => ({ rank: at + 1, name: unionName, score }));
    this.countTo(endTime, left => {
      this.txt_time.text = `结束倒计时：${left}`;
    });
  }
}
