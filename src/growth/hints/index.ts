import './abilities';
import './appearances';
import './tracks';
import './treasures';
