import { logOnce } from '../core/logOnce';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';

/** The zone may be so slow with its answer. */
const PATIENCE = 3000;

/** A refusal is a notice. */
const NOTICES = 7;
/** An order, for which real money is paid. */
const ORDER = 44_025;
/** Something from the bag is used. */
const USE = 10_004;

const moduleOf = (id: number): number => Math.trunc(id / 1000);

/** What the player has asked of the zone with one press. The first message of a module that was asked is the answer, or a notice. */
export class Press {
  /** The last one that has asked something. */
  static last: Press | undefined;
  /** The one that is at work now: what the game asks by itself belongs to none. */
  static present: Press | undefined;
  /** Who has asked each module last. */
  private static readonly asked = new Map<number, Press>();

  readonly at = clock.now;
  answeredAt: number | undefined;
  hasAsked = false;
  /** It has ordered something for real money. */
  orders = false;
  /** It has used something from the bag. */
  uses = false;

  constructor(readonly inWindow = true) {}

  /** Does what the player has pressed. */
  run(act: () => void): void {
    Press.present = this;
    try {
      act();
    } finally {
      Press.present = undefined;
    }
  }

  /** The player is sent to where he pays real money: the zone hears of it later, if at all. */
  static leadsToPayment(): void {
    if (Press.present) Press.present.orders = true;
  }
  static asks(id: number): void {
    const { present } = Press;
    if (!present) return;
    Press.last = present;
    Press.asked.set(moduleOf(id), present);
    present.hasAsked = true;
    present.orders ||= id === ORDER;
    present.uses ||= id === USE;
    if (!js_gameVars.mylog) return;
    const inVain = `nothing has come after message ${id}, which the player has sent with a press`;
    clock.patience(PATIENCE, () => present.answeredAt ?? logOnce(inVain));
  }
  static hears(id: number): void {
    const module = moduleOf(id);
    const press = module === NOTICES ? Press.last : Press.asked.get(module);
    if (press) press.answeredAt ??= clock.now;
  }
}
