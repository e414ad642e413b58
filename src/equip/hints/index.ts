import './series';
import './treasures';
import './worn';
