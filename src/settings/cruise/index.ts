import { feature } from '../../core/features';
import { XunHangData } from './XunHangData';
import { XunHangPanel } from './XunHangPanel';
import { XunHangPop } from './XunHangPop';

feature({ windows: { 693: XunHangPop }, pages: { XunHangPanel }, stores: { xunhang: XunHangData } });
