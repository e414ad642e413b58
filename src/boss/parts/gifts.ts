import { cm, gd } from '../../core/live';

/** Whether an activity still has gifts that the player may buy. */
export function giftsLeft(activityId: number): boolean {
  const offered = (gd.activity.conditionGiftData?.[activityId] ?? []) as { purchaseId: number }[];
  const { PurchaseInfo } = gd.recharge;
  return offered.some(({ purchaseId }) => (cm.purchase[activityId]?.[purchaseId]?.time ?? 0) - (PurchaseInfo[purchaseId]?.count ?? 0) >= 1);
}
