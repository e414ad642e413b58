import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    chat: ChatData;
  }
}

/** Chat lines by channel and what is typed. */
export class ChatData extends DataBase {
  nextMsgTime = 0;
  qkMsgTime = 0;
  lastEnterChannel = 0;
  lastSendMsgChannel = 1;
  sendMsgHistory: string[] = [];
  chatMsgDic: Record<number, object[]> = {};
  chatArr: object[] = [];
  chatHeighterBool = false;
  noticeSiliao = false;
  noticeWorld = false;
  noticeNormal = false;
  noticeUnion = false;
  noticeTeam = false;
  noticeKUAFU = false;
  isKufu2 = false;
  specAnnouceOpen = false; // the platform's notice is shown again and again
  specAnnouceInterval = 99_999_999;
  specPlatAnnouceTime = 0;
  specPlatItemNames: string[] = [];
  sysHeight = 100;
  talkToId?: Long;
  talkToName?: string;
  otherPlayerUid?: Long;
  from?: number;
}
