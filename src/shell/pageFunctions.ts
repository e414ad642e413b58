import { bridge } from '../core/bridge';
import { js_gameVars } from '../core/settings';

/** Tells the app something about the role as a JSON text. The order of the members is the app's. */
function report(name: string, code: string, record: object): void {
  console.log(name, JSON.stringify({ ...record, game_sign: undefined })); // the signature of a payment is nobody else's business
  bridge.call(code, JSON.stringify(record));
}

const zoneName = () => js_gameVars.serverName;

/** Customer service and the rating page are told who is asking. */
const service =
  (name: string, code: string) =>
  (ouid: unknown, server_id: unknown, server_name: unknown, user_name: unknown, user_id: unknown, career: unknown, level: unknown): void =>
    report(name, code, { ouid, server_id, server_name, user_name, user_id, career, level });

/** What the page of the app offers the game; arguments that the app doesn't want are passed over. */
const functions = {
  apiSelectServer(_user: unknown, roleId: unknown, _time: unknown, _platform: unknown, _appid: unknown, _temp: unknown, sid: unknown) {
    report('apiSelectServer', '1002', { sid, serverName: zoneName(), roleName: null, roleId: roleId || 'null' });
  },

  apiCreateRole(
    _user: unknown,
    roleId: unknown,
    _time: unknown,
    _platform: unknown,
    _appid: unknown,
    _type: unknown,
    sid: unknown,
    roleName: unknown,
  ) {
    report('apiCreateRole', '1004', { sid, roleId, roleName, serverName: zoneName() });
  },

  apiRoleLevel(...args: unknown[]) {
    const [, roleId, level, , , , , sid, roleName, allmoney, , atk] = args;
    report('apiRoleLevel', '1005', { sid, serverName: zoneName(), roleName, level, roleId, allmoney, atk });
  },

  apiPay(...args: unknown[]) {
    const [, roleId, roleName, rmb, , id, name, desc, sid, , , , orderId, level, , , , other] = args;
    const game_sign = Array.isArray(other) ? other[1] : undefined;
    report('apiPay', '1007', { rmb, id, name, orderId, roleId, roleName, sid, level, serverName: zoneName(), desc, game_sign });
  },

  openOnlineKf: service('openOnlineKf', 'Res_open_keFu'),
  openHaoPingLink: service('openHaoPingLink', 'Res_open_haoPing'),

  apiCancellation(user_id: unknown, user_name: unknown, server_id: unknown, server_name: unknown, level: unknown, ext: unknown) {
    report('apiCancellation', 'Res_cancellation', { user_id, user_name, server_id, server_name, level, ext });
  },

  apiCancelPrivacy() {
    console.log('apiCancelPrivacy');
    bridge.call('Res_cancelPrivacy');
  },
};

Object.assign(globalThis, functions);
