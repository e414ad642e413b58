import { Shape } from '../../engine/Shape';

/** A ring on the ground around a figure. */
export class Eclipse extends Shape {
  draw(width: number, height: number, color: number, alpha: number): this {
    this.clear();
    this.ellipse(0, 0, width / 2, height / 2, color, alpha * 0.45);
    const points: number[] = [];
    for (let i = 0; i <= 48; i++) points.push((Math.cos((i / 24) * Math.PI) * width) / 2, (Math.sin((i / 24) * Math.PI) * height) / 2);
    this.line(points, 2.5, color, alpha);
    return this;
  }
}
