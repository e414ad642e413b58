import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

/** Where an assistant is sold: its activity, the row there, and the home screen's button for it. */
interface Assistant {
  activity: number;
  row: number;
  button: number;
}

/** The link to an assistant who brings more attempts, as long as the player may buy it. */
export function assistantLink({ activity, row, button }: Assistant): string {
  const isReviewed = js_gameVars.WXGS && js_gameVars.isIOS;
  const isBought = !!gd.activity.getAIBuyState(activity, cm.activityai[activity]?.[row]?.recharge);
  if (isReviewed || isBought || !Logic.checkCondition(cm.activebuttons[button]?.showCondition)) return '';
  return Html.str('激活AI助手奖励次数上限增加至12次', ink.good, true);
}
