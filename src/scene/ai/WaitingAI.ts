import { Decision } from '../fsm';
import { OwnAI } from './OwnAI';

/** The own character while the connection is lost: the zone would hear nothing of what it does. */
export class WaitingAI extends OwnAI {
  override checkBase(): boolean {
    return false;
  }
  override check(): number {
    return Decision.NOTHING;
  }
}
