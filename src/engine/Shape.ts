import { DisplayObject } from './DisplayObject';
import { renderer, type ShapeView } from './view';

/** A plain drawn area: cooldown sectors, masks, rings under a target. For anything with a look use a picture. */
export class Shape extends DisplayObject {
  constructor() {
    super(renderer.shape());
  }

  private get pen(): ShapeView {
    return this.view as ShapeView;
  }

  clear(): this {
    this.pen.clear();
    return this;
  }

  rect(x: number, y: number, w: number, h: number, color = 0, alpha = 1): this {
    this.pen.fillRect(x, y, w, h, color, alpha);
    return this;
  }

  ellipse(x: number, y: number, rx: number, ry: number, color = 0, alpha = 1): this {
    this.pen.fillEllipse(x, y, rx, ry, color, alpha);
    return this;
  }

  /** A piece of pie from the top, clockwise; `part` from 0 to 1. */
  sector(x: number, y: number, radius: number, part: number, color = 0, alpha = 1): this {
    const points = [x, y];
    const steps = Math.max(1, Math.ceil(part * 48));
    for (let i = 0; i <= steps; i++) {
      const turn = (i / steps) * part * 2 * Math.PI - Math.PI / 2;
      points.push(x + radius * Math.cos(turn), y + radius * Math.sin(turn));
    }
    if (part > 0) this.pen.fillPolygon(points, color, alpha);
    return this;
  }

  polygon(points: number[], color = 0, alpha = 1): this {
    this.pen.fillPolygon(points, color, alpha);
    return this;
  }

  /** A line through points (x, y, x, y …). */
  line(points: number[], width = 1, color = 0, alpha = 1): this {
    this.pen.drawLine(points, width, color, alpha);
    return this;
  }
}

/** A plain rectangle of one colour that follows its own size. */
export class Rect extends Shape {
  constructor(
    width: number,
    height: number,
    private readonly color = 0,
    readonly opacity = 1,
  ) {
    super();
    this.setSize(width, height);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.clear().rect(0, 0, this.width || 0, this.height || 0, this.color, this.opacity);
  }
}
