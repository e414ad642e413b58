type Point = readonly [x: number, y: number];

const degrees = ([x1, y1]: Point, [x2, y2]: Point): number => (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;

export const Vector2Extension = {
  distanceOfPoint: ([x1, y1]: Point, [x2, y2]: Point): number => Math.hypot(x2 - x1, y2 - y1),
  /** The angle from one point to another in degrees, as a rotation on the screen. */
  orientation: degrees,
};

/** Facings of figures: 0 up, then clockwise; 4 looks at the viewer. */
export const DirectionUtil = {
  /** The facing for an angle counted counter-clockwise from the right. */
  getDirByAngle: (angle: number): number => (((2 - Math.round(angle / 45)) % 8) + 8) % 8,

  /** The facing from one cell of the map towards another. */
  getForwardByGridXY: (fromX: number, fromY: number, toX: number, toY: number): number =>
    DirectionUtil.getDirByAngle(-degrees([fromX, fromY], [toX, toY])),
};
