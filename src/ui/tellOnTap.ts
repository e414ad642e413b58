import { Capability } from '../core/Capability';
import { cm, tips } from '../core/live';
import { ResUrl } from '../core/ResUrl';
import type { Touch } from '../engine/events';
import { Html } from '../util/Html';

const TEXT = 8;
const AT_TOUCH = 27;
const SKILL_ICONS = 9;
const CYAN = 0x00ffff;

/** Tells a rich text where a tap was, on phones too; what the mouse alone finds is said by `tellOnHover`. `kind` is that of the tooltip. */
export function tellOnTap(touch: Touch, text: unknown, kind = TEXT): void {
  if (text) tips.showTips(kind, text, AT_TOUCH, touch.stageX, touch.stageY);
  // A tap that went on would close the tooltip.
  if (Capability.mobileUI) touch.stop();
}

/** The icon of a buff, none for an unknown one. */
export function buffIcon(id: number): string | null {
  const icon = cm.buff[id]?.icon;
  return icon ? ResUrl.url(String(icon), SKILL_ICONS) : null;
}
/** What a buff does. */
export function buffWords(id: number): string {
  const text = cm.buff[id]?.tipstxt;
  return text ? Html.str(text, CYAN) : '';
}
