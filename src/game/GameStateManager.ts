/** One of the states that the client goes through. */
export interface IGameState {
  gameState(): number;
  /** The state to switch to at the next tick; 0 stays. */
  setStateTo(state: number): void;
  enter(): void;
  update(time: number): number;
  updateTime(time: number): void;
  exit(): void;
}

export class GameState implements IGameState {
  protected _stateTo = 0;

  constructor(private readonly number: number) {}

  gameState(): number {
    return this.number;
  }
  setStateTo(state: number): void {
    this._stateTo = state;
  }
  enter(): void {}
  update(_time: number): number {
    return this._stateTo;
  }
  updateTime(_time: number): void {}
  exit(): void {
    this._stateTo = 0;
  }
}

/** Holds the one current state. */
export class GameStateManager {
  static readonly Instance = new GameStateManager();

  curState: IGameState | null = null;
  private readonly states = new Map<number, IGameState>();

  init(states: readonly IGameState[]): void {
    for (const state of states) this.states.set(state.gameState(), state);
  }

  /** The number of the current state; 0 before the first. */
  get current(): number {
    return this.curState?.gameState() ?? 0;
  }

  changeGameState(number: number): void {
    const next = this.states.get(number);
    if (!next) return console.warn(`there is no game state ${number}`);
    this.curState?.exit();
    this.curState = next;
    next.enter();
  }

  /** Every logic tick: a state may have asked for the next one. */
  updateLogic({ totalGameTime }: { totalGameTime: number }): void {
    this.curState?.updateTime(totalGameTime);
    const next = this.curState?.update(totalGameTime);
    if (next) this.changeGameState(next);
  }
}
