import { splitNum } from '../../config/split';
import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm } from '../../core/live';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { Html } from '../../util/Html';

/** A battle that can be bought once more: its instance, its name, what it is paid in, and how the zone calls it. */
export interface Offer {
  instance: number;
  battle: string;
  money: string;
  kind: number;
}
/** How often it can be bought in a day, and for how much; nothing when it isn't for sale. */
export function termsOf({ instance }: Offer): { most: number; price: number } | undefined {
  const [most = 0, price = 0] = splitNum(cm.duplicate[instance]?.buyTimes);
  return cm.duplicate[instance] && { most, price };
}

/** Asks whether one more battle shall be bought. */
export function askToBuy(offer: Offer, bought: number): void {
  const terms = termsOf(offer);
  if (!terms) return;
  const question = `确认花费${Html.str(terms.price, Html.New105)}${offer.money}购买1次${offer.battle}挑战次数吗？`;
  const answer = new CallBack3(choice => void (agreed(choice) && GamepvpModel.ins().send23(offer.kind)));
  alerts.showAlert(`${question}\n 今日已购买次数：${bought}/${terms.most}`, '提示', ['取 消', '确 认'], answer);
}
