import { gather } from '../../scene/crowd';

const FRAMES_A_TICK = 6;
const TICKS = 20;

/** Logic ticks in the crowded scene while the red dots are looked at all the time; by hand the same ticks without them. */
export async function logicTick(): Promise<{ run(): void; byHand(): void; limit: number }> {
  const { frame } = await gather({ players: 60, monsters: 100, drops: 50 });
  const { gd } = await import('../../core/live');
  gd.serv.enterComp = true;
  const tick = () => {
    for (let i = 0; i < FRAMES_A_TICK; i++) frame();
  };
  return {
    run() {
      for (let i = 0; i < TICKS; i++) {
        if (gd.angler.checkFuncQueue.length === 0) gd.angler.prepareCheckAll();
        gd.angler.updateLogic();
        tick();
      }
    },
    byHand() {
      for (let i = 0; i < TICKS; i++) tick();
    },
    limit: 1.1,
  };
}
