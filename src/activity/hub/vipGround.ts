import type { Image } from '../../engine/Image';
import { addresses } from '../../engine/resources';

/** The operator's own picture behind a window of offers. Without it the common frame stays as it is. */
export function vipGround(ground: Image): void {
  const picture = addresses.of('resource/jpg/y_vipPanelBG.png');
  if (!picture) return;
  ground.source = picture;
  ground.setPosition(-75, -60);
}
