/** What the page's host offers for the buttons of the home screen; each of them may be missing. */
interface ButtonHost {
  isActiveBtnShow?(id: number): boolean;
  onActiveBtnBeClick?(id: number): void;
  /** Address of a picture in place of the button's own. */
  getActiveBtnImageUrl?(id: number): string;
  dataClickReport?(kind: number, state: number): void;
  selvanInfo?: { icon_type?: number };
  ss_ControlData?: { vip_user_remind_type?: number; vip_user_remind_bubble_image?: string };
}

export const host = (): ButtonHost => (globalThis as { platform?: ButtonHost }).platform ?? {};
