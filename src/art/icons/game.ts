import game from './game.json';
import { addIcons } from './icons';

// All silhouettes that the login shell can do without.
addIcons(game);
