import { scannedPayment, wechatPayment } from '../../core/doors';
import { feature } from '../../core/features';
import { paymentCodePage, paymentPage } from '../doors';
import { ErweiPayAlert, ErweiPayAlert2, ErweiPayAlert3, ErweiWXPayAlert } from './payWindows';

feature({
  windows: {
    [paymentPage.type]: ErweiPayAlert,
    [scannedPayment.type]: ErweiPayAlert2,
    [wechatPayment.type]: ErweiWXPayAlert,
    [paymentCodePage.type]: ErweiPayAlert3,
  },
});
