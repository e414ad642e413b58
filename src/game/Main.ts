import './features';
import '../art/game';
import { installFonts } from '../art/install';
import { arpgControl } from '../core/live';
import { clock, guarded } from '../engine/clock';
import type { Stage } from '../engine/Stage';
import { typography } from '../engine/text';
import { filterText } from '../util/logic/wordFilter';
import { chooseCapability } from './capability';
import { GameTime } from './GameTime';
import { GameVersionController } from './GameVersionController';
import { installHostObjects } from './hostObjects';
import { ZorvGame } from './ZorvGame';

/** The logic of the game runs about ten times a second, however often pictures are drawn. */
const TICK = 100;
/** By then the first map stands. */
const CALM = 30_000;

/** Drives the game from the frames of the stage. */
export class Main {
  private readonly _gameTimeLogic = GameTime.InstanceLogic;

  enterFrameHandler(now: number, behind = false): void {
    const frame = GameTime.Instance;
    frame.elapsedGameTime = now - frame.totalGameTime;
    frame.totalGameTime = now;
    const logic = this._gameTimeLogic;
    logic.elapsedGameTime = now - logic.totalGameTime;
    if (logic.elapsedGameTime > TICK) {
      ZorvGame.Instance.updateLogicTime(logic);
      logic.totalGameTime = now;
    }
    guarded('scene messages', () => arpgControl?.Tick(behind));
  }
}

/** The login shell hands over: the stage, and where the zone listens. */
export function startGame(stage: Stage, address: string): void {
  installHostObjects();
  chooseCapability();
  GameVersionController.init();
  typography.filter = filterText;
  void installFonts('game');
  clock.after(CALM, () => void installFonts('rest'));
  ZorvGame.Instance.init(stage, address);
  const main = new Main();
  clock.onFrame(now => main.enterFrameHandler(now, stage.behind));
}
