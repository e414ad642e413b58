import './floors';
import './instances';
import './maps';
