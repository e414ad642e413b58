import { Group } from '../engine/Group';

/** From the ground up. Each layer carries its name, so that the developer's console can hide it. */
const LAYERS = [
  'sceneLayer',
  'mainLayer',
  'commonLayer',
  'upDownLayer',
  'popLayer',
  'messageLayer',
  'storyLayer',
  'topLayer',
  'tipLayer',
  'alertLayer',
  'gmLayer',
  'eyiIpLayer',
] as const;

export type LayerName = (typeof LAYERS)[number];

/** Windows that don't live on the pop layer. */
const LAYER_OF: readonly (readonly [LayerName, readonly number[]])[] = [
  ['mainLayer', [199, 201, 202, 203, 205, 206, 210, 211, 212, 213, 214, 217, 218, 220, 221, 222, 223, 226, 231, 232, 234, 237]],
  ['commonLayer', [224, 228, 233, 400, 471, 532, 749, 6780]],
  ['messageLayer', [859]],
  ['storyLayer', [818]],
  ['topLayer', [11, 800, 2000]],
  ['tipLayer', [802, 803]],
  ['alertLayer', [992, 2001]],
];

const layerOf = new Map(LAYER_OF.flatMap(([layer, types]) => types.map(type => [type, layer] as const)));

/** All that the game shows, from the map up to the alerts. */
class MainLayer {
  private readonly layers: Partial<Record<LayerName, Group>> = {};

  /** Builds the layers inside of a view. */
  initContainer(view: Group): void {
    for (const name of LAYERS) view.addChild(this.get(name));
  }

  get(name: LayerName): Group {
    return (this.layers[name] ??= Object.assign(new Group(), { name }));
  }

  getLayerByUIType(uiType: number): Group {
    return this.get(layerOf.get(uiType) ?? 'popLayer');
  }

  isPopLayer(uiType: number): boolean {
    return !layerOf.has(uiType);
  }
}

export const baseLayer = new MainLayer();
