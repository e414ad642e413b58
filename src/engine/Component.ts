import { Group } from './Group';
import type { Frame } from './skin';

/** A group that builds its parts once: when it first enters the stage, or earlier when somebody needs them. */
export class Component extends Group {
  /** What its skin puts around it. */
  framed?: Frame;
  private built = false;

  /** Builds the parts if that has not happened yet. */
  create(): void {
    if (this.built || this.disposed) return;
    this.built = true;
    this.putOnSkin();
    this.createChildren();
  }

  /** Makes the parts that the skin names. */
  protected putOnSkin(): void {}

  /** Makes what no skin does, and wires the parts. */
  protected createChildren(): void {}

  /** Runs when a skin is about to build the parts; `build` does it. Windows begin their first showing here. */
  protected wearSkin(build: () => void): void {
    build();
  }

  protected override onAdded(): void {
    this.create();
  }

  protected override measureWidth(): number {
    this.create();
    return super.measureWidth();
  }
  protected override measureHeight(): number {
    this.create();
    return super.measureHeight();
  }
}
