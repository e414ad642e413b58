import { condition, setting } from '../../config/setting';
import { gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { nearTargets } from '../doors';
import { from, onEach, type WindowPart } from '../WindowPart';

/** Who has the button that lists the targets nearby. */
const seesTargets = setting(135628, condition);

/** Opens and closes the floating list of targets, once the player has come so far. */
export class NearTargets implements WindowPart {
  readonly hears = [
    from(
      gd.player,
      onEach(['experienceAndLevel', 'rebirthLevel', 'map'], () => this.refr()),
    ),
    from(gd.serv, { day: () => this.refr() }),
  ];

  constructor(private readonly bar: UIBase & { btn_kill: Button }) {
    bar.addAutoEventListener(() => nearTargets.toggle(), bar.btn_kill);
  }

  refr(): void {
    this.bar.btn_kill.visible = Logic.checkCondition(seesTargets());
  }
}
