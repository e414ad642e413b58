import { PLACES } from '../stages';
import { bamboo, cliff, clouds, garden, pond } from './greens';
import { arena, forge, library, temple, vault } from './halls';
import { crystal, nest, snow, volcano } from './heights';
import type { Place } from './scene';
import { camp, gate, market, river, stars } from './towns';

/** The places that only the game shows. */
export const others = {
  forge,
  temple,
  vault,
  library,
  arena,
  gate,
  market,
  camp,
  stars,
  crystal,
  nest,
  volcano,
  cliff,
  snow,
  bamboo,
  garden,
  pond,
  clouds,
  river,
} satisfies Record<string, Place>;
Object.assign(PLACES, others);
