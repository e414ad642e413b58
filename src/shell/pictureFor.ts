import { type Painted, type Picture, pictureOf, type Turn } from '../engine/pictures';
import { addresses } from '../engine/resources';

/** Whether the operator brings a picture: by its full address or by name. */
export const hasFile = (name: string | undefined): name is string => !!name && addresses.of(name) !== null;

/** The operator's picture when there is one, else what the house paints for this place. */
export const pictureFor = (name: string | undefined, painted: Painted, turn?: Turn): string | Picture =>
  hasFile(name) ? name : pictureOf(painted, turn);
