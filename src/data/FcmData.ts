import { rowsOf } from '../config/cm';
import { splitText } from '../config/split';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm } from '../core/live';
import { Vars } from '../core/settings';
import type { In } from '../net/records';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    fcm: FcmData;
  }
}

/** Buttons with this as their data lead to the binding of an identity. */
const BIND_IDENTITY = '580';

/** Limits on playing time and the binding of an identity. */
export class FcmData extends DataBase {
  override readonly news = ['isAdult', 'statue', 'state', 'identity'] as const;

  statue = false; // playing time is limited for this account
  fcmOpen = false;
  isAdult: number | boolean = false;
  /** 1 hides the button that leads to the binding. */
  bindIdentityState = 0;

  changeBindIdentityState(state: number): void {
    this.bindIdentityState = state;
    this.tell('identity', state);
    const button = rowsOf(cm.activebuttons).findLast(
      row => splitText(row.data)[0] === BIND_IDENTITY && splitText(row.channel).includes(String(Vars.$channel)),
    );
    if (button) GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, button.id);
  }

  openIfAsked(open: In<34004>): void {
    this.fcmOpen ||= open !== 0;
    this.tell('state');
  }
}
