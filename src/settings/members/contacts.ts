import type { Cell } from '../../config/cm';
import { numbers, setting } from '../../config/setting';
import { splitCosts, splitText } from '../../config/split';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { Vars, zara } from '../../core/settings';
import type { SupervipRow } from '../../data/player/level';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { channelRows } from '../../util/channelRows';
import { host } from '../host';

declare module '../../data/player/level' {
  interface SupervipRow {
    /** The second stage of the service, and its contact. */
    money2?: number;
    number2?: Cell;
    vipReward?: string;
    /** A box and a picture, for the page of the customer service. */
    highvip?: string;
  }
}

/** Kinds of contacts. Codes are pictures; those with a link have a button for it. */
export const Kind = { account: 1, number: 2, wechat: 3, code: 4, linkedCode: 5 } as const;

/** Whom a player may call once it has paid so much. */
export interface Contact {
  need: number;
  /** A picture of who answers. */
  picture: string;
  kind: number;
  /** A number, or the name of the picture with the code. */
  value: string;
  tip?: string;
  address?: string;
  gifts: CellRecord[];
}

const PERSON = 49;
const CODE = 60;
export const codePicture = (name: string): string => ResUrl.url(name, CODE);
const personPicture = (name: unknown): string => (name ? ResUrl.url(String(name), PERSON) : '');

const giftsOf = (row: SupervipRow | undefined): CellRecord[] =>
  splitCosts(row?.vipReward).map(([itemId, count]) => cellRecord(itemId, count));

function read(need: number | undefined, picture: unknown, contact: unknown, row: SupervipRow): Contact {
  const [kind, value = '', tip, address] = splitText(String(contact ?? ''));
  return { need: need ?? 0, picture: personPicture(picture), kind: Number(kind), value, tip, address, gifts: giftsOf(row) };
}

/** The host wants the service to be shown to everybody. */
export const isForced = (): boolean => host().ss_ControlData?.is_open_super_vip === 1;

/**
 * What the login shell has learned for the zone goes before the row of the channel. Who has paid enough for a second stage gets that one;
 * without a sum it is the first.
 */
export function superContact(total = Number.NEGATIVE_INFINITY): Contact | undefined {
  const row = channelRows()[0];
  const setting = zara.superVipSetting;
  const { money1, QRCode, beautyCode } = setting ?? {};
  const isComplete = money1 && QRCode && beautyCode && gd.activity.checkShowSuperVip() === true;
  if (setting && isForced()) setting.money2 = 0;
  if (setting && (isComplete || isForced())) {
    const { text1, money2, QRCode2, text2 } = setting;
    const first = { need: Number(money1 ?? 0), picture: personPicture(beautyCode), kind: Kind.code, value: QRCode ?? '', tip: text1 };
    const isSecond = QRCode2 && money2 !== undefined && total >= Number(money2);
    return { ...first, ...(isSecond && { need: Number(money2), value: QRCode2, tip: text2 || text1 }), gifts: giftsOf(row) };
  }
  if (!row) return undefined;
  const first = read(row.money, row.picture, row.number, row);
  if (first.kind !== Kind.code || !row.number2 || !row.money2 || total < row.money2) return first;
  const [, value = '', tip = first.tip] = splitText(row.number2);
  return { ...first, need: row.money2, value, tip };
}

/** On this channel the zone chooses between several people. */
export const PICKED_CHANNEL = 529;

/** The contact of the highest tier. `variant` is who was chosen: without anybody yet there is no face and no code. */
export function seniorContact(variant: number): Contact | undefined {
  const row = channelRows()[0];
  if (!row) return undefined;
  const contact = read(row.money1, row.picture1, row.number1, row);
  if (Number(Vars.$channel) !== PICKED_CHANNEL) return contact;
  const chosen = (name: unknown) => (name && variant ? `${name}_${variant}` : '');
  const value = contact.kind === Kind.code ? chosen(contact.value) : contact.value;
  return { ...contact, picture: personPicture(chosen(row.picture1)), value };
}

/** The channels whose page of the customer service shows nothing but the code to scan. */
const codeOnly = setting(299, numbers());
export const showsCodeOnly = (): boolean => codeOnly().includes(Number(Vars.$channel));

/** What was paid: in yuan, and as the highest tier counts it. */
export const paidYuan = (): number => gd.recharge.realTatalRecharge;
export const paidCharms = (): number => 100 * gd.recharge.allChargeState;
