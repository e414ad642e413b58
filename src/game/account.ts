import { STAYING } from '../core/Answer';
import { CallBack3 } from '../core/callbacks';
import { alerts, game, gd } from '../core/live';
import type { IObserver } from '../core/Subject';
import { js_gameVars, Vars } from '../core/settings';
import { login } from '../net/MessageHandler';
import { UserModel } from '../net/modules/UserModel';
import type { In } from '../net/records';

/** What the zone says of the account while the game runs. */
const answers: Record<number, (record: never) => void> = {
  1002: (roles: In<1002>) => {
    js_gameVars.createRoleMsg = roles;
  },
  /** A role was accepted: it logs in on the same connection. */
  1029: (role: In<1029>) => {
    Vars.roleid = js_gameVars.roleid = role.toString();
    login.again();
  },
  1040: (restarts: In<1040>) => {
    gd.player.restartServer = restarts;
  },
  /** Somebody else plays with this account now. This client rests, else both would push each other out for ever. */
  1041: () => {
    const again = new CallBack3(() => game.reloadGame());
    alerts.showAlert('你的账号在另一处登录了', '提示', ['重新登录'], again, STAYING);
    game.disposDingHao();
  },
};

/** Observes the account before the controls do: they open the create-role window, which reads the roles. */
export function watchAccount(): void {
  const observer: IObserver = { update: (id, record) => answers[id as number]?.(record as never) };
  UserModel.ins().addObserver(observer);
}
