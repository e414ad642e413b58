import { logOnce } from '../core/logOnce';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';

/** The zone may be so slow with its answer. */
const PATIENCE = 3000;

/** A refusal is a notice. */
const NOTICES = 7;
/** An order, for which real money is paid. */
const ORDER = 44_025;

const moduleOf = (id: number): number => Math.trunc(id / 1000);

/** What the player has asked of the zone with one press. The first message of a module that was asked is the answer, or a notice. */
export class Press {
  /** The last one that has asked something. */
  static last: Press | undefined;
  /** The one that is at work now. */
  static present: Press | undefined;
  /** When something of a module has come last. */
  private static readonly heard = new Map<number, number>();

  readonly at = clock.now;
  answeredAt: number | undefined;
  /** It has ordered something for real money. */
  orders = false;
  private readonly modules = new Set<number>();

  constructor(readonly inWindow = true) {}

  /** Does what the player has pressed: what is asked meanwhile belongs to this press, and nothing that the game asks by itself. */
  run(act: () => void): this {
    const { present } = Press;
    Press.present = this;
    try {
      act();
    } finally {
      Press.present = present;
    }
    return this;
  }

  static asks(id: number): void {
    if (!Press.present) return;
    if (js_gameVars.mylog) Press.watch(id);
    Press.last = Press.present;
    Press.last.modules.add(moduleOf(id));
    Press.last.orders ||= id === ORDER;
  }
  /** Tells who writes a zone what stays without an answer. */
  private static watch(id: number): void {
    const askedAt = clock.now;
    clock.patience(PATIENCE, () => {
      const isAnswered = [moduleOf(id), NOTICES].some(module => (Press.heard.get(module) ?? -1) >= askedAt);
      if (!isAnswered) logOnce(`nothing has come after message ${id}, which the player has sent with a press`);
    });
  }
  static hears(id: number): void {
    const module = moduleOf(id);
    if (js_gameVars.mylog) Press.heard.set(module, clock.now);
    if (Press.last && (module === NOTICES || Press.last.modules.has(module))) Press.last.answeredAt ??= clock.now;
  }

  get hasAsked(): boolean {
    return this.modules.size > 0;
  }
}
