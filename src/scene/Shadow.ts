import { CustomMovie } from './CustomMovie';

/** How far the lamps throw it, and how dark it is. */
const LENGTH = 0.55;
const SLANT = 1.1;
const DARKNESS = 0.3;

/** The shadow that a body throws to the lower right: its own picture, dark, flat and aslant. */
export class Shadow extends CustomMovie {
  constructor() {
    super();
    this.name = 'shadow';
    this.scaleY = -LENGTH;
    this.alpha = DARKNESS;
    this.view.tint = 0;
    this.view.skew.set(SLANT, 0);
  }
}
