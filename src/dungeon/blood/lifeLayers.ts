/** Pictures of the layers take turns. */
const PICTURES = 6;

/** What a bar of several layers shows: the layer at work (the bottom one is 1), its picture and the one below it, and how full it is. */
export interface LifeLayers {
  readonly layer: number;
  readonly front: number;
  /** 0: nothing is below. */
  readonly below: number;
  readonly fill: number;
}

export function layersOf(life: number, whole: number, count: number): LifeLayers {
  const each = whole / count;
  const layer = life === whole ? count : Math.floor((count * life) / whole) + 1;
  const picture = (at: number): number => (at < 1 ? 0 : at % PICTURES || PICTURES);
  return { layer, front: picture(layer), below: picture(layer - 1), fill: fillOf(life, each, layer) };
}

/** How much of a layer is left when each holds so many hit points. */
export const fillOf = (life: number, each: number, layer: number): number =>
  Math.max(0, Math.min(1, (each - (layer * each - life)) / each || 0));
