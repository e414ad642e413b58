import { UIBase } from '../ui/UIBase';
import type { WindowPart } from './WindowPart';

/** A window that is made of parts, each with a concern of its own, and lets them hear what it hears. */
export class ComposedWindow extends UIBase {
  protected readonly concerns: WindowPart[] = [];

  override refr(): void {
    super.refr();
    for (const part of this.concerns) part.refr?.();
  }

  override update(id: number, data?: unknown): void {
    for (const { hears } of this.concerns) hears?.[id]?.(data as never);
  }

  override onResize(width: number, height: number): void {
    for (const part of this.concerns) part.onResize?.(width, height);
  }

  override dispose(): void {
    for (const part of this.concerns.splice(0)) part.dispose?.();
    super.dispose();
  }
}
