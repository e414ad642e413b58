import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    fcm: FcmData;
  }
}

/** Limits on playing time and the binding of an identity. */
export class FcmData extends DataBase {
  statue = false;
  fcmOpen = false;
  isAdult: number | boolean = false;
  bindIdentityState = 0;
}
