import { bounded } from '../../core/bounded';
import { arenaHub } from '../../core/doors';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import type { In } from '../../net/records';
import { type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow } from '../../ui/people/PersonRow';
import '../../ui/figures/PersonFigure';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { ownInstance } from '../../ui/HudPage';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { battleTeam, contestFighter } from '../doors';
import { BattleResult, type Combatant } from '../parts/BattleResult';
import { type Ranked, ranked } from './contest';

const Hub = { contest: 1, king: 1 } as const;
/** Who has the highest rank may have any number of stars. */
const HIGHEST = 6;
const MOST_STARS = 20;

/** How a battle of the king contest has ended. From there the player comes back to the hub. */
export class KuafuWzzbResult extends BattleResult {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.honourbattle, { result: this.refr });
  }

  override refr(): void {
    const { wzzbResultInfo: result, wzzbwinbol } = gd.honourbattle;
    if (!result) return;
    const isMe = ({ roleId }: { roleId: object }): number => Number(gd.player.uid?.toString() === roleId.toString());
    const fighters = present(result.rankList)
      .sort((one, other) => isMe(other) - isMe(one))
      .map(({ camp, roleName, killCount, score }): Combatant => ({ camp, name: Html.esc(roleName), kills: killCount, bonus: score }));
    this.showBattle(fighters, wzzbwinbol, [result.winKillCount, result.loseKillCount]);
  }
  protected override closed(): void {
    super.closed();
    if (!ownInstance()) return void arenaHub.open(null, Hub.contest, Hub.king);
    gd.player.openKfzb = true;
    DuplicateModel.ins().send3();
  }
}

type Team = NonNullable<In<126027>['PvpTeamBean'][number]>;
type Member = NonNullable<Team['memberList'][number]>;

/** A team of others, or one of the own team. */
class KuafuTeamRow extends PersonRow<Team | Member> {
  protected facts(one: Team | Member): Person {
    if ('teamId' in one) return { name: one.leaderName, note: `${present(one.memberList).length}人` };
    const { name, level, career, sex, power } = one;
    return { name, career, sex, note: `${level}级  战力 ${Html.numToWan(power.toNumber())}` };
  }
}

/** A fighter of the own team, on the page of the contest; a place may be free. */
export class KuafuWzzbRender1 extends withSkin(
  ItemRenderer<Member | { isNull: true }>,
  skin('KuafuWzzbRenderSkin', {
    frame: 'row',
    w: 132,
    h: 66,
    parts: {
      img_dan: { at: [6, 6], w: 30, h: 30 },
      txt_name: { at: [40, 5], w: 88, size: 14, color: '#FFF0C4' },
      txt_server: { at: [40, 24], w: 88, size: 12 },
      txt_power: { at: [8, 44], w: 62, size: 12 },
      txt_stars: { at: [70, 44], w: 56, size: 12, color: '#F4C566', align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    const fighter = this.data && 'name' in this.data ? this.data : undefined;
    for (const part of this.children) part.visible = part === this.rowPlate || !!fighter;
    if (!fighter) return;
    const { name, power, serverName, sid, dan, stars } = fighter;
    this.img_dan.source = `kf_wzzb_ch${dan}`;
    this.txt_name.text = name;
    this.txt_server.text = serverName || `S.${sid}`;
    this.txt_power.text = Html.numToWan(power.toNumber());
    this.txt_stars.text = dan === HIGHEST ? `★x${stars}` : '★'.repeat(bounded(stars, MOST_STARS));
  }
}

/** Somebody from the ranking; at first the player himself. */
export class KuafuWzzbRank extends withSkin(
  PopUpBase,
  skin('KuafuWzzbRankSkin', {
    frame: 'dialog',
    title: '争霸强者',
    w: 340,
    h: 440,
    parts: {
      img_stage: { source: 'ui:stage', at: [20, 62], w: 300, h: 358 },
      group_own: { at: [20, 62], w: 300, h: 358, touch: false },
      group_model: { kind: 'person', at: [20, 62], w: 300, h: 358, visible: false },
      img_state: { source: 'rk_r1', at: [32, 74], w: 48, h: 48, visible: false },
      txt_name: { at: [20, 384], w: 300, size: 18, font: 'title', color: '#FFF0C4', align: 'center', stroke: 1.5 },
    },
  }),
) {
  protected override myCreated(): void {
    super.myCreated();
    new StandingFigure(this.group_own, 150, 300, 1.2).showAdorned();
    this.txt_name.text = gd.player.roleName;
  }
  override refr(): void {
    super.refr();
    const [fighter] = contestFighter.toldTo(this);
    if (fighter) this.setModel(fighter);
  }
  setModel(fighter: Ranked): void {
    this.group_own.visible = false;
    this.group_model.visible = true;
    this.group_model.show({ ...fighter, dunPai: fighter.dunpai });
    this.img_state.visible = ranked()[0]?.roleName === fighter.roleName;
    this.txt_name.text = fighter.roleName;
  }
}

/** The own team of the king contest, or the teams of others. */
export class KuafuTeamDialog extends PeopleDialog {
  protected override get people(): People {
    const looksElsewhere = () => battleTeam.toldTo(this)[0]?.lookOtherTeam;
    const { allTeamInfo, teamInfo } = gd.honourbattle;
    return {
      get title() {
        return looksElsewhere() ? '其他队伍' : '我的队伍';
      },
      none: '还没有队伍',
      Row: KuafuTeamRow as new () => ItemRenderer<unknown>,
      store: gd.honourbattle,
      rows: () => present<object>(looksElsewhere() ? allTeamInfo?.PvpTeamBean : teamInfo?.memberList),
    };
  }
}
