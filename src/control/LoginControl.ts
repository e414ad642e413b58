import { game, gd } from '../core/live';
import { NetManager } from '../net/NetManager';
import type { In } from '../net/records';
import { defineControl } from './defineControl';

const CREATE_ROLE_STATE = 5;

/** The account goes on with another role, or has none any more: nothing of the one that was played may stay. */
function startAnew(): void {
  NetManager.Instance.disconnect();
  game.reloadGame();
}

/** The zone accepted the role: who it is, and which day the server has. */
function loggedIn(record: In<1035>): void {
  const { serv, player } = gd;
  if (player.uid && !player.uid.equals(record.uid)) return startAnew();
  player.initBaseInfo(record);
  serv.loginName = record.loginName;
  // Midnights that passed while the connection was lost still run, one with each heartbeat.
  if (!serv.curZeroTime) {
    serv.curZeroTime = record.curZeroTime.toNumber();
    serv.curWeekDay = record.curWeekDay;
    serv.openDay = record.openDay;
    serv.createDay = record.createDay;
    serv.hefu = record.hefu;
    serv.hefuDay = record.hefuDay;
    serv.hefuCount = record.hefuCount;
    serv.openTime = record.openTime.toNumber();
    serv.hefuTime = record.hefuTime.toNumber();
  }
  serv._lastTime = 0; // this is no answer to a heartbeat: its delay says nothing
  serv.heart(record.time.toNumber());
}

/** The account: login and heartbeat. */
export const LoginControl = defineControl('LoginControl', {
  1002: () => (gd.player.uid ? startAnew() : game.changeState(CREATE_ROLE_STATE)),
  1010: (time: In<1010>) => gd.serv.heart(time.toNumber()),
  1035: loggedIn,
});
