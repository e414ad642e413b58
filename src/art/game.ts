/** All drawings that the login shell can do without: the game's own part of the program imports this file once. */
import './elements/game';
import './elements/stages/others';
import './gamePictures';
import './icons/game';
