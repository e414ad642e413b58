import { afterAll } from 'vitest';
import * as live from '../src/core/live';

/** What the game shares is put back after each file, so that no test lives on what another one left. */
const { goLive, ...before } = live;
afterAll(() => goLive(before));
