/** A moment of the game and how long the step to it was, in milliseconds. */
export class GameTime {
  /** The frame time, and the logic time that moves on about ten times a second. */
  static readonly Instance = new GameTime();
  static readonly InstanceLogic = new GameTime();

  totalGameTime = 0;
  elapsedGameTime = 0;
}
