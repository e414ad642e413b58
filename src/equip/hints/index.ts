import './series';
import './special';
import './treasures';
import './worn';
