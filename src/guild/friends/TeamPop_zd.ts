import { gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { GroupModel } from '../../net/modules/GroupModel';
import { UIBase } from '../../ui/UIBase';
import { teamInvitation } from '../doors';
import { TeamMemberRender, TeamsRender } from './teamRows';

const button = { h: 44, at: [0, 380] } as const;

const TeamPop_zdSkin = skin('TeamPop_zdSkin', {
  w: 604,
  h: 424,
  parts: {
    img_heading: { source: 'ui:heading.6', at: [0, 8], w: 604, h: 20 },
    txt_heading: { at: [17, 8], style: 'heading' },
    img_ground: { source: 'ui:inset', at: [0, 44], w: 604, h: 328 },
    list: { kind: 'list', at: [6, 50], w: 592, h: 316, scroll: 'down', layout: vertical({ gap: 4 }), empty: '附近没有队伍，自己建一支吧' },
    txt_exp: { at: [0, 380], visible: false },
    btn_leave: { ...button, left: 0, w: 120, look: 'quiet', text: '离开队伍' },
    btn_refresh: { ...button, left: 0, w: 120, look: 'quiet', text: '刷新' },
    btn_create: { ...button, right: 0, w: 140, look: 'main', text: '创建队伍' },
    btn_invite: { ...button, right: 0, w: 140, look: 'main', text: '邀请玩家' },
  },
});

/** The player's group; who has none sees those around. */
export class TeamPop_zd extends withSkin(UIBase, TeamPop_zdSkin) {
  protected override myCreated(): void {
    this.hear(gd.group, this.showList);
    // Whoever has left his group, or was sent away, looks for another one.
    this.hear(gd.group, { team: () => GroupModel.ins().send7() });
    this.list.selectable = false;
    this.addAutoEventListener(() => GroupModel.ins().send12(), this.btn_create);
    this.addAutoEventListener(() => GroupModel.ins().send1(), this.btn_leave);
    this.addAutoEventListener(() => GroupModel.ins().send7(), this.btn_refresh);
    this.addAutoEventListener(() => teamInvitation.open(), this.btn_invite);
  }

  override refr(): void {
    if (!gd.group.teamMember) GroupModel.ins().send7();
    this.showList();
  }

  private showList(): void {
    const { teamMember, nearTeam, maxNumber } = gd.group;
    const inGroup = teamMember !== null;
    this.txt_heading.text = inGroup ? `我的队伍 ${teamMember.length}/${maxNumber}` : '附近的队伍';
    this.list.renderer = inGroup ? TeamMemberRender : TeamsRender;
    this.list.data = teamMember ?? nearTeam;
    this.btn_leave.visible = this.btn_invite.visible = inGroup;
    this.btn_refresh.visible = this.btn_create.visible = !inGroup;
  }
}
