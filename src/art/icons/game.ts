import game from './game.json';
import { addIcons } from './icons';

// All silhouettes that the login shell can do without: the game's own part of the program imports this file once.
addIcons(game);
