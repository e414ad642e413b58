/** What the host's own object on the page may offer; each of it may be missing. */
interface Host {
  shareAppMessage?(query: string): void;
  showTTSlider?(): void;
  onActiveBtnBeClick?(id: number): void;
  /** Reports a look (2) or a tap (3) at the account of a partner, by its kind. */
  dataClickReport?(kind: number, action: number): void;
  /** Takes back the consent to the privacy agreement. */
  quitPrivacyAgreement?(): void;
  selvanInfo?: PartnerInfo;
  ss_ControlData?: { is_open_super_vip?: number };
}

/** The accounts of the channel's partner: 1 the official one, 2 that of the enterprise. */
export interface PartnerInfo {
  icon_type?: number;
  oa_name?: string;
  oa_text?: string;
  oa_qr_code?: string;
  qy_text?: string;
  qy_qr_code?: string;
}

export const host = (): Host => (globalThis as { platform?: Host }).platform ?? {};

/** Opens a page outside of the game. Addresses come from tables and services: only those of web pages and of the game hall count. */
export function openPage(address: string | undefined): void {
  if (address && /^(https?|qqgameprotocol):\/\//i.test(address)) globalThis.open?.(address, '_blank', 'noopener');
}
