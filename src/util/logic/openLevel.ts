import type { OpenLevelRow } from '../../config/rows';
import { cm, ncm } from '../../core/live';
import { js_gameVars, zara } from '../../core/settings';
import { checkCondition, getConditionListShow } from '../conditions/conditions';
import { platformOpen } from './host';

/** Windows that a review build for foreign stores opens to everybody. */
const REVIEW_WINDOWS = [577, 674];
const openForReview = (functionId: number): boolean => !!js_gameVars.foreignSH && !!zara.isIOSbuild && REVIEW_WINDOWS.includes(functionId);

/** False on platforms that a row excludes, or leaves out. */
const allowsPlatform = ({ platform, Openplatform }: OpenLevelRow): boolean =>
  !platformOpen(platform) && (!Openplatform || platformOpen(Openplatform));

const rowOf = (functionId: number, sub: number): OpenLevelRow | undefined => cm.open_level[functionId]?.[sub];

/**
 * Tells whether a window, or one tab of it, is open for the player. Functions without a row are open.
 * `alternative` asks for the second character.
 */
export function checkOpenLevel(functionId: number, sub = 0, _unused: unknown = 0, showTip = false, alternative = false): boolean {
  const row = rowOf(functionId, sub);
  if (!row || openForReview(functionId)) return true;
  if (!allowsPlatform(row)) return false;
  const [condition, words] = alternative ? [row.openCondition1, row.tips1] : [row.openCondition, row.tips];
  if (checkCondition(condition)) return true;
  if (showTip) ncm.err(words || getConditionListShow(condition));
  return false;
}

/** Tells whether a tab or button shows at all. */
export function checkShowPageBtn(functionId: number, sub = 0): boolean {
  const row = rowOf(functionId, sub);
  if (!row?.conceal || openForReview(functionId)) return true;
  return checkCondition(row.conceal) && allowsPlatform(row);
}

/** True when the running platform is one that the row excludes. */
export function isClosedPlatform(functionId: number, sub = 0): boolean {
  return platformOpen(rowOf(functionId, sub)?.platform);
}
