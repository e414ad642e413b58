/** Where the operator's moving frames lie on a cell, by their code: x, y, scale. */
export interface EffectPlace {
  x: number;
  y: number;
  scale: number;
}

const at = (x: number, y: number, scale = 1): EffectPlace => ({ x, y, scale });

/** Codes up to 185 that differ from their range. */
const SMALL: Record<number, EffectPlace> = {
  23: at(25, 25),
  45: at(10, 10),
  46: at(-12, -13),
  47: at(-15, -15),
  48: at(-26, -26, 1.08),
  83: at(-13, -14.5, 0.92),
  106: at(-9, -10),
};

/** The large frames. */
const LARGE: Record<number, EffectPlace> = {
  186: at(-645, -645, 1.4),
  189: at(-450, -450),
  196: at(-433, -406),
  200: at(-438, -408, 1.05),
  202: at(-465, -445, 1.05),
  203: at(-488, -470, 1.1),
  205: at(-493, -475, 1.1),
  206: at(-483, -483, 1.1),
  207: at(-483, -483, 1.1),
  208: at(-483, -483, 1.1),
  209: at(-488, -479, 1.1),
  211: at(-487, -480, 1.1),
  212: at(-652, -640, 1.45),
  213: at(17, 10, 1.17),
  214: at(15, 13, 0.9),
  215: at(-30, -40, 0.9),
  216: at(-25, -22, 0.8),
  217: at(7, 4, 1.1),
  218: at(13, 10, 1.3),
  219: at(20, 20, 1.4),
  220: at(-43, -34, 0.9),
  221: at(5, 5, 0.95),
  222: at(5, 5, 0.95),
  223: at(5, 5, 0.95),
  224: at(0, 0, 0.95),
  225: at(2, 0, 0.95),
  232: at(-138, -139, 0.35),
  233: at(-138, -139, 0.35),
  234: at(-138, -139, 0.35),
  235: at(-138, -139, 0.35),
  236: at(-138, -139, 0.35),
  237: at(6, 5, 0.9),
  238: at(0, 0),
  239: at(-24, -24, 1.22),
  240: at(8, 8, 1.7),
  241: at(8, 8, 1.7),
  242: at(10, 10, 1.6),
  243: at(10, 10, 1.6),
  244: at(-58, -50),
  245: at(10, 10, 1.25),
  246: at(-36, -36, 1.25),
  250: at(-34, -29, 0.85),
  251: at(-34, -29, 0.85),
  252: at(-18, -16, 0.85),
  253: at(-14, -10, 0.85),
  254: at(-35, -30, 1.2),
  255: at(-35, -30, 1.2),
  256: at(-35, -30, 1.2),
  257: at(-15, 0, 1.1),
  258: at(-36, -29, 1.1),
  259: at(-35, -25, 1.1),
  260: at(-38, -25, 1.1),
  261: at(6, 1, 0.9),
  262: at(5, 8, 0.9),
  263: at(5, 8, 0.9),
  301: at(-10, -10, 1.12),
  302: at(-10, -10, 1.5),
  303: at(-13, -10, 1.5),
  304: at(-10, -10, 1.5),
};

/** Slot cells have a table of their own where it matters. */
const OF_SLOTS: Record<number, EffectPlace> = {
  46: at(-12, -11),
  214: at(13, 11),
  215: at(-39.5, -48),
  216: at(-30, -30, 0.9),
  261: at(7, 0, 0.9),
};
/** Codes of slot cells that lie in the middle, though bag cells have large frames for them. */
const IN_THE_MIDDLE = [
  [45, 45],
  [186, 204],
  [209, 212],
  [219, 219],
  [226, 231],
] as const;

export function slotEffectPlace(code: number): EffectPlace {
  if (OF_SLOTS[code]) return OF_SLOTS[code];
  if (IN_THE_MIDDLE.some(([first, last]) => code >= first && code <= last)) return at(20, 20);
  return code >= 232 && !LARGE[code] ? at(-138, -139, 0.35) : effectPlace(code);
}

export function effectPlace(code: number): EffectPlace {
  if (code >= 186) return LARGE[code] ?? at(-488, -475, 1.1);
  if (SMALL[code]) return SMALL[code];
  if (code <= 24) return at(26, 25);
  if (code <= 29) return at(-11, -14);
  return code >= 50 && code <= 77 ? at(24, 25) : at(20, 20);
}
