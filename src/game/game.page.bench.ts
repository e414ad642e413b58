const HOME = 202;
const FRAMES = 100;
const LONG = 60;

/** A frame of the game while nothing happens, with the home screen open; by hand the renderer draws the same picture. */
export async function idleFrame(): Promise<{ run(): void; byHand(): void; limit: number }> {
  document.getElementById('player')!.id = 'stage';
  const { startGame } = await import('../../gallery/game');
  const stage = await startGame();
  const [{ uim }, { clock }, { renderer }, { pictureCount }] = await Promise.all([
    import('../core/live'),
    import('../engine/clock'),
    import('../engine/view'),
    import('../engine/pictures'),
  ]);
  clock.freeze(clock.now, clock.wall);
  stage.frameRate = 0.001; // draws when the case says so
  uim.show(HOME);
  for (let i = 0; i < LONG || (pictureCount().waiting > 0 && i < 2000); i++) {
    clock.advance(16, 16);
    stage.settle(50);
    await new Promise(done => setTimeout(done));
  }
  clock.advance(20_000, 16); // whatever moved in has arrived
  return {
    run() {
      for (let i = 0; i < FRAMES; i++) stage.frame();
    },
    byHand() {
      for (let i = 0; i < FRAMES; i++) renderer.render(stage.view);
    },
    limit: 1.2,
  };
}
