import { featured } from '../core/features';
import { UIBase } from '../ui/UIBase';
import type { WindowPart } from './WindowPart';

/** A window that is made of parts, each with a concern of its own, and lets them hear what it hears. */
export class ComposedWindow extends UIBase {
  private readonly concerns: WindowPart[] = [];

  /** Takes on parts, in the order in which they hear. */
  protected take(...parts: WindowPart[]): void {
    this.concerns.push(...parts);
    for (const { hears = [] } of parts) for (const hearing of hears) hearing(this);
  }

  /** Takes on what features bring. */
  protected takeFeatured(kind: 'frameParts' | 'barParts'): void {
    for (const Part of Object.values(featured(kind))) if (Part) this.take(new Part(this));
  }

  override refr(): void {
    for (const part of this.concerns) part.refr?.();
  }

  override onResize(width: number, height: number): void {
    for (const part of this.concerns) part.onResize?.(width, height);
  }

  override dispose(): void {
    for (const part of this.concerns.splice(0)) part.dispose?.();
    super.dispose();
  }
}
