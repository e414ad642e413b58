import { skillPicture } from '../art/names';
import type { Cell } from '../config/cm';
import { addresses } from '../engine/resources';

/** The picture of a skill on a round key. */
export const keyPicture = (icon: Cell): string => (addresses.of(`Y${icon}`) ? `Y${icon}` : skillPicture(icon ?? ''));
