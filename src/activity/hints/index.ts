import './cards';
import './gifts';
import './goals';
import './pages';
import './recharge';
