import { gd, uim } from '../../core/live';
import { present } from '../../core/present';
import { UIData } from '../../core/UIData';
import type { ItemRenderer } from '../../engine/List';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import type { In } from '../../net/records';
import { DIALOG_ROW, type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow } from '../../ui/people/PersonRow';
import { Html } from '../../util/Html';
import { BattleResult, type Combatant } from '../parts/BattleResult';

const Hub = { window: 318, contest: 1, king: 1 } as const;
const HALL = 81;
const CHANGED = 508;

/** How a battle of the king contest has ended. From there the player comes back to the hub. */
export class KuafuWzzbResult extends BattleResult {
  override refr(): void {
    super.refr();
    this.bindSubject(gd.honourbattle);
    this.showResult();
  }
  override update(id: number): void {
    if (id === CHANGED) this.showResult();
  }
  private showResult(): void {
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
    if (gd.map.curMapId === HALL) return void uim.show(Hub.window, new UIData(null, Hub.contest, Hub.king));
    DuplicateModel.ins().send3();
    gd.player.openKfzb = true;
  }
}

type Team = NonNullable<In<126027>['PvpTeamBean'][number]>;
type Member = NonNullable<Team['memberList'][number]>;

/** A team of others, or one of the own team. */
class KuafuTeamRow extends PersonRow<Team | Member> {
  protected override get wide(): number {
    return DIALOG_ROW;
  }
  protected facts(one: Team | Member): Person {
    if ('teamId' in one) return { name: one.leaderName, note: `${present(one.memberList).length}人` };
    const { name, level, career, sex, power } = one;
    return { name, career, sex, note: `${level}级  战力 ${Html.numToWan3(power.toNumber())}` };
  }
}

/** The own team of the king contest, or the teams of others. */
export class KuafuTeamDialog extends PeopleDialog {
  protected override get people(): People {
    const { lookOtherTeam } = (this.opd?.data ?? {}) as { lookOtherTeam?: boolean };
    const { allTeamInfo, teamInfo } = gd.honourbattle;
    return {
      title: lookOtherTeam ? '其他队伍' : '我的队伍',
      none: '还没有队伍',
      Row: KuafuTeamRow as new () => ItemRenderer<unknown>,
      store: gd.honourbattle,
      rows: () => present<object>(lookOtherTeam ? allTeamInfo?.PvpTeamBean : teamInfo?.memberList),
    };
  }
}
