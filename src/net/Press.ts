import { clock } from '../engine/clock';

/** The zone may be so slow with its answer, and what belongs to the answer follows so soon. */
const PATIENCE = 3000;
const SOON = 1000;

const moduleOf = (id: number): number => Math.trunc(id / 1000);

/** What the player has asked of the zone with one press. The first message of a module that was asked is the answer. */
export class Press {
  /** The last one that has asked something. */
  static last: Press | undefined;
  private static present: Press | undefined;

  readonly at = clock.now;
  answeredAt: number | undefined;
  private readonly modules = new Set<number>();

  /** Does what the player has pressed: what is asked meanwhile belongs to this press, and nothing that the game asks by itself. */
  static make(run: () => void): Press {
    const { present } = Press;
    const press = new Press();
    Press.present = press;
    try {
      run();
    } finally {
      Press.present = present;
    }
    return press;
  }
  /** The player's own hand is at work. */
  static get isMade(): boolean {
    return Press.present !== undefined;
  }

  /** Whether what happens now is the doing of the last press, and not that of a hero on his own way. Tells it once. */
  static hasLed(): boolean {
    const { last } = Press;
    Press.last = undefined;
    return last !== undefined && clock.now - (last.answeredAt ?? last.at) < (last.answeredAt === undefined ? PATIENCE : SOON);
  }

  static asks(id: number): void {
    if (!Press.present) return;
    Press.last = Press.present;
    Press.last.modules.add(moduleOf(id));
  }
  static hears(id: number): void {
    if (Press.last?.modules.has(moduleOf(id))) Press.last.answeredAt ??= clock.now;
  }

  get hasAsked(): boolean {
    return this.modules.size > 0;
  }
}
