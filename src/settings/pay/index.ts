import { feature } from '../../core/features';
import { ErweiPayAlert, ErweiPayAlert2, ErweiPayAlert3, ErweiWXPayAlert } from './payWindows';

feature({ windows: { 1000: ErweiPayAlert, 10001: ErweiPayAlert2, 10002: ErweiWXPayAlert, 10003: ErweiPayAlert3 } });
