import { askFirst } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { SpiritmonsterModel } from '../../net/modules/SpiritmonsterModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { nestTeams } from '../doors';
import type { NestMate, NestTeam } from './NestData';

const JOINS = 1;
const FORMS = 2;
/** So many go into a nest together. */
const MOST = 4;
/** How often the list of teams is asked for. */
const AGAIN = 3000;
const CLASSES = ['', '战士', '法师', '道士'];

const ROW = { w: 480, h: 56 } as const;
const rowParts = {
  txt_name: { style: 'strong', at: [64, 8], w: 200 },
  txt_note: { style: 'small', at: [64, 32], w: 260 },
} as const satisfies Record<string, Part>;

/** One of the own team. */
class NestTeamRender extends withSkin(
  ItemRenderer<NestMate>,
  skin('NestTeamRenderSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      ...rowParts,
      img_face: { at: [10, 7], w: 42, h: 42 },
      txt_state: { size: 14, at: [350, 18], w: 114, align: 'right' },
      btn_out: { text: '请离', look: 'quiet', at: [388, 10], w: 80, h: 36 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_out.on('tap', () => {
      const { rid, name } = this.data!;
      askFirst(`确定请${Html.esc(name)}离开队伍吗？`, () => SpiritmonsterModel.ins().send13(rid));
    });
  }
  protected override dataChanged(): void {
    const { data } = this;
    const { rid, name, level, career, sex, power, prepare } = data;
    const leads = !!gd.nest.teamData?.leaderId.equals(rid);
    this.shining = !!gd.player.uid?.equals(rid);
    this.btn_out.visible = gd.nest.imCaptain && !leads;
    this.txt_state.x = this.btn_out.visible ? 262 : 350;
    this.img_face.source = `ui:face:${career}:${sex}`;
    this.txt_name.text = name;
    this.txt_note.text = `${level}级 ${CLASSES[career] ?? ''}　战力 ${Html.numToWan(power.toNumber())}`;
    this.txt_state.text = leads ? '队长' : prepare ? '已准备' : '未准备';
    this.txt_state.color = leads ? 0xf4c566 : prepare ? 0x62e06a : 0x9aa7a3;
  }
}

/** A team that looks for company. */
class NestMatchRender extends withSkin(
  ItemRenderer<NestTeam>,
  skin('NestMatchRenderSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      ...rowParts,
      img_team: { source: 'ui:icon:three-friends:F4C566', at: [14, 11], w: 34, h: 34 },
      btn_join: { text: '加入', look: 'next', at: [376, 10], w: 92, h: 36 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_join.on('tap', () => this.data && gd.nest.doJionIn(JOINS, this.data.duplicateId, this.data.teamId));
  }
  protected override dataChanged(): void {
    const { leaderName, count = 0 } = this.data ?? {};
    this.txt_name.text = `${leaderName}的队伍`;
    this.txt_note.text = `${count}/${MOST}人`;
    this.btn_join.enabled = count < MOST;
  }
}

const list = { at: [20, 92], w: ROW.w, h: 4 * 62 } as const;
const button = { at: [20, 354], w: 120 } as const;

const NestTeamDialogSkin = skin('NestTeamDialogSkin', {
  frame: 'dialog',
  title: '组队',
  w: 520,
  h: 416,
  parts: {
    txt_nest: { style: 'heading', at: [20, 62], w: 480 },
    scro_teams: list,
    list_teams: { in: 'scro_teams', cell: NestMatchRender, layout: vertical() },
    list_mates: { ...list, cell: NestTeamRender, layout: vertical() },
    txt_none: { style: 'dim', text: '还没有队伍，先创建一支吧', align: 'center', at: [20, 200], w: ROW.w },
    btn_leave: { ...button, text: '离开队伍', look: 'quiet' },
    txt_hint: { style: 'dim', at: [150, 366], w: 216, align: 'center' },
    btn_go: { ...button, look: 'main', at: [376, 354], w: 124 },
  },
});

/** The own team before a nest, or the teams that one can join. */
export class NestTeamDialog extends withSkin(PopUpBase, NestTeamDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.goOn(), this.btn_go);
    this.addAutoEventListener(() => SpiritmonsterModel.ins().send9(), this.btn_leave);
    this.every(AGAIN, () => this.askForTeams());

    this.hear(gd.nest, {
      left: () => {
        this.askForTeams();
        this.fill();
      },
      teams: this.fill,
      team: this.fill,
    });
  }

  override refr(): void {
    gd.nest.teamList = [];
    this.askForTeams();
    this.fill();
  }

  private get nest(): number {
    return gd.nest.teamData?.duplicateId ?? nestTeams.toldTo(this)[0]?.dupId ?? 0;
  }
  private get mates(): NestMate[] {
    return present(gd.nest.teamData?.memberList);
  }
  private get own(): NestMate | undefined {
    return this.mates.find(({ rid }) => gd.player.uid?.equals(rid));
  }
  /** Who has a team needs no other one. */
  private askForTeams(): void {
    if (!gd.nest.teamData) SpiritmonsterModel.ins().send3(this.nest);
  }

  private fill(): void {
    const { teamData, teamList, imCaptain } = gd.nest;
    const hasTeam = !!teamData;
    const waits = this.mates.some(({ rid, prepare }) => !prepare && !teamData!.leaderId.equals(rid));
    this.txt_nest.html = cm.map[cm.duplicate[this.nest]?.mapId ?? 0]?.name;
    this.scro_teams.visible = !hasTeam;
    this.list_mates.visible = this.btn_leave.visible = hasTeam;
    this.list_mates.data = this.mates;
    this.list_teams.data = hasTeam ? [] : teamList;
    this.txt_none.visible = !hasTeam && !teamList.length;
    this.btn_go.label = !hasTeam ? '创建队伍' : imCaptain ? '开始挑战' : this.own?.prepare ? '取消准备' : '准备';
    this.btn_go.enabled = !hasTeam || !imCaptain || !waits;
    this.txt_hint.text = !hasTeam ? '' : waits ? '等待队友准备' : imCaptain ? '' : '等待队长开始';
  }

  private goOn(): void {
    const { teamData, imCaptain } = gd.nest;
    if (!teamData) gd.nest.doJionIn(FORMS, this.nest);
    else if (imCaptain) SpiritmonsterModel.ins().send11();
    else SpiritmonsterModel.ins().send7(!this.own?.prepare);
  }
}
