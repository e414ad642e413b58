import { cruise } from '../../core/doors';
import { feature } from '../../core/features';
import { XunHangData } from './XunHangData';
import { XunHangPanel } from './XunHangPanel';
import { XunHangPop } from './XunHangPop';

feature({ windows: { [cruise.type]: XunHangPop }, pages: { XunHangPanel }, stores: { xunhang: XunHangData } });
