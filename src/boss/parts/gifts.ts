import { limitedGift, packs } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import { UIEffect } from '../../ui/marks';
import type { UIBase } from '../../ui/UIBase';
import { leftOf } from '../../util/conditions/purchase';
import { hasPackLeft } from '../../util/packs';

/** Whether an activity still has gifts that the player may buy. */
export function giftsLeft(activityId: number): boolean {
  const offered = (gd.activity.conditionGiftData?.[activityId] ?? []) as { purchaseId: number }[];
  return offered.some(({ purchaseId }) => {
    const pack = cm.purchase[activityId]?.[purchaseId];
    return !!pack && leftOf(pack) >= 1;
  });
}

/** Wires a button to the gifts of an activity. What it gives shows it, with a red dot, as long as some are left. */
export function giftsButton(page: UIBase, button: Button, activityOf: () => number | undefined): () => void {
  page.addAutoEventListener(() => limitedGift.toggle(null, activityOf()), button);
  return () => {
    const activity = activityOf();
    button.visible = !!activity && giftsLeft(activity);
    page.updateHint(button, true);
  };
}

/**
 * Wires the button of a boss page to its packs. What it gives shows the button as long as a pack can be bought, with a red dot until
 * the player has looked.
 */
export function packsButton(page: UIBase, button: Button, groupOf: () => number): () => void {
  const seen = gd.player.commonGiftHint;
  const show = (): void => {
    button.visible = hasPackLeft(groupOf());
    page.updateHint(button, !seen[groupOf()]);
    page.updateUIEff(button, button.visible ? UIEffect.BUTTON_EFF_RED : null);
  };
  page.addAutoEventListener(() => {
    packs.toggle(null, groupOf());
    seen[groupOf()] = true;
    show();
  }, button);
  return show;
}
