import '../core/standIns';
import './pageFunctions';
import { js_gameVars } from '../core/settings';
import { start } from './main';
import { startWith } from './startSettings';

/** The page inside of an Android app, which offers `nativeApp` and sets what it knows. */
startWith({
  client: 2,
  payType: 2,
  configUrl: '',
  oper: '1',
  subPackId: js_gameVars.channel ?? '1',
  username: '',
  token: '',
  safeTop: '',
  ingameVersion: '1.0',
  resver: '',
  serverHost: '',
  serverPort: '101',
  cdnServer: '',
  noCache: false,
  isAdroid: 1,
  debug: 0,
  zaraTest: false,
  banshu: false,
  guide: false,
  newCreateRole: false,
  waitname: true,
  splashs: 'splash1.jpg',
  bgImg: 'img/bg11_m.jpg',
  bgImg2: 'img/bg_loading.jpg',
  zara_version: '18',
  channelDrumlin: true,
  DrumlinKeFu: true,
  showCreateGX: true,
});
console.log('参数userid：', js_gameVars.username);
console.log('参数ip：', js_gameVars.ip, js_gameVars.ingameVersion, js_gameVars.platform, js_gameVars.channel);
await start();
