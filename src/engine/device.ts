/** What the player holds: a phone in the hand, or a screen on the desk. */
export const device = { isPhone: true };

/** The size for which the stage is designed. */
export const DESIGN = { width: 1136, height: 640 } as const;

/** Device pixels a pixel of the stage, when it takes the whole screen. */
export function screenSharpness(): number {
  const { width, height } = screen;
  const [long, short] = [Math.max(width, height), Math.min(width, height)];
  return devicePixelRatio * Math.min(long / DESIGN.width, short / DESIGN.height);
}

/** A pixel of the stage is 0.6 pixels of a phone's screen: small texts move half of their way to this size … */
const USUAL = 20;
/** … and none is smaller than this one. */
const LEAST = { phone: 16, desktop: 11 } as const;
/** The side of the least box that a finger hits surely. */
const FINGER = { phone: 66, desktop: 44 } as const;

/** The size in which a text can be read that was meant to be this high. */
export const readableSize = (size: number): number => (device.isPhone && size < USUAL ? Math.max(LEAST.phone, (size + USUAL) / 2) : size);

/** The size of a line of this width that must fit `max`: it shrinks to 70 %, but stays readable. An exact one may become as small as on desktops. */
export const shrunkSize = (size: number, width: number, max: number, isExact = false): number => {
  const least = device.isPhone && !isExact ? LEAST.phone : LEAST.desktop;
  return Math.min(size, Math.max(least, Math.ceil(size * 0.7), Math.floor((size * max) / width)));
};

/** A finger that moves this far drags and taps no more. */
export const DRAG = 8;

const finger = (): number => (device.isPhone ? FINGER.phone : FINGER.desktop);

/** Whether a box has no room for two fingers side by side. */
export const isForOneFinger = (width: number, height: number): boolean => Math.max(width, height) < 2 * finger();

/**
 * How far a finger is from a box, `wide` and `high` to both sides of its middle: 0 inside, and without end where it means something else.
 * Fingers are broader than many boxes, so each takes touches that are near enough to its middle.
 */
export function awayFrom(dx: number, dy: number, wide: number, high: number): number {
  const room = finger() / 2;
  const [x, y] = [Math.abs(dx), Math.abs(dy)];
  return x > Math.max(wide, room) || y > Math.max(high, room)
    ? Number.POSITIVE_INFINITY
    : Math.hypot(Math.max(0, x - wide), Math.max(0, y - high));
}
