import { cm } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { ResUrl } from '../../core/ResUrl';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label, type LabelOptions } from '../../engine/Label';
import { addresses } from '../../engine/resources';
import type { Entity } from '../Entity';
import { SceneEffectManager } from '../effects/SceneEffectManager';

/** A title over the lines of a figure: words, a picture or an effect. */
export interface Title {
  readonly width: number;
  readonly height: number;
  place(top: number): void;
  dispose(): void;
}

const WORDS: LabelOptions = { size: 15, font: 'title', color: '#FFE0A0', stroke: 2 };
const EFFECT_HEIGHT = 28;
/** Effects are smaller over a head than their files want to be. */
const SIZE = 0.7;
const PICTURES = 21;

/** Puts up the title of an appearance; none for 0 and for rows that can't be shown. `changed` runs when its size is known. */
export function titleFor(id: number, owner: Entity, texts: Group, changed: () => void): Title | undefined {
  const row = cm.title[id];
  if (!row) return undefined;
  if (row.specially && row.specially > 0) return effectTitle(row.specially, owner);
  const picture = addresses.of(ResUrl.url(String(row.model || id), PICTURES));
  const title = texts.addChild(picture ? new Image(picture) : new Label({ text: row.name, ...WORDS }));
  title.on('complete', changed);
  return {
    get width() {
      return title.width;
    },
    get height() {
      return title.height;
    },
    place: top => title.setPosition(-Math.round(title.width / 2), -top),
    dispose: () => title.dispose(),
  };
}

function effectTitle(id: number, owner: Entity): Title | undefined {
  const effect = cm.effect[id];
  if (!effect) logOnce(`effect表里没有该id=>${id}`);
  else if (!cm.modelInfo[effect.model]) logOnce(`特效表没有对应的model：${effect.model}`);
  else {
    const files = cm.modelInfo[effect.model]![1];
    const size = (files?.modelSize || 100) * SIZE;
    const shown = files && SceneEffectManager.Instance.addEntityEffect(owner, id, 0, 0, { size });
    if (shown) return { width: 0, height: EFFECT_HEIGHT, place: top => shown.setOffset(0, -top), dispose: () => shown.die() };
  }
  return undefined;
}
