import { standingOf } from '../core/windowTypes';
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

/** Types that name a layer and stand for no window. */
const LAYER_OF: Readonly<Record<number, LayerName>> = {
  802: 'tipLayer',
  803: 'tipLayer',
  818: 'storyLayer',
  859: 'messageLayer',
  2001: 'alertLayer',
};
const layerOf = (uiType: number): LayerName | undefined => LAYER_OF[uiType] ?? standingOf(uiType).layer;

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
    return this.get(layerOf(uiType) ?? 'popLayer');
  }

  isPopLayer(uiType: number): boolean {
    return !layerOf(uiType);
  }
}

export const baseLayer = new MainLayer();
