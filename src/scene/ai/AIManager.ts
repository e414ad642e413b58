import { ArpgAI } from './ArpgAI';
import { ArpgFirstPlayerAI } from './ArpgFirstPlayerAI';
import { GuajiAINew } from './GuajiAINew';
import { AutoEscotAI, AutoMoveAI } from './roads';
import { WaitingAI } from './WaitingAI';

/** The decision makers by number. All entities share them. */
const registry = {
  /** The player's own hand. */
  0: new ArpgFirstPlayerAI(),
  /** Walks, then fights. */
  1: new AutoMoveAI(),
  /** Whom the zone moves. */
  2: new ArpgAI(),
  /** Fights by itself. */
  3: new GuajiAINew(),
  /** Follows the cart. */
  4: new AutoEscotAI(),
  /** Waits for the connection. */
  50: new WaitingAI(),
} as const;

export const AIManager = {
  getAI: <Id extends keyof typeof registry>(id: Id): (typeof registry)[Id] => registry[id],
};
