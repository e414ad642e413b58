import { AnimationType } from './AnimationType';
import type { CustomMovie } from './CustomMovie';
import type { Entity } from './Entity';
import { layer, SceneLayer } from './layers';

/** Layers that leave an image, and every which step they do. */
const LAYERS = [AnimationType.Body, AnimationType.Weapon];
const STEPS = 4;
const FADE = 0.02;

/** The images that a charging figure leaves on its way. */
export class Afterimages {
  private readonly images: CustomMovie[] = [];
  private steps = 0;

  /** The figure has moved on. */
  step({ animal, x, y, display }: Entity, facing: number): void {
    if (++this.steps < STEPS || !animal || !display) return;
    this.steps = 0;
    const front = facing >= 3 && facing <= 5;
    for (const kind of LAYERS) {
      const image = animal.imageOf(kind);
      if (!image) continue;
      layer(front ? SceneLayer.effectAbove : SceneLayer.effectBelow).addChild(image);
      image.setPosition(Math.round(x) + image.x, Math.round(y) + image.y);
      this.images.push(image);
    }
  }

  /** All images fade a little; within 50 frames they are gone. */
  update(): void {
    if (this.images.length === 0) return;
    for (const image of [...this.images]) {
      image.alpha -= FADE;
      if (image.alpha > 0) continue;
      image.dispose();
      this.images.splice(this.images.indexOf(image), 1);
    }
  }

  clear(): void {
    for (const image of this.images.splice(0)) image.dispose();
  }
}
