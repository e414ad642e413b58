import '../core/standIns';
import { start } from './main';
import { startWith } from './startSettings';

/** The page for browsers: its address may name the account and its origin; who has none plays as a guest. */
const address = new URLSearchParams(location.search);
const named = ['username', 'token', 'platform', 'qudao', 'channel', 'ip', 'safeTop'].filter(name => address.has(name));

function guest(): string {
  // Without storage the name stays with the page, also when it is loaded anew. Its address would be handed on.
  const name = /^guest[a-z\d]+$/.test(window.name) ? window.name : `guest${Math.random().toString(36).slice(2, 10)}`;
  try {
    const known = localStorage.getItem('guest');
    if (known) return known;
    localStorage.setItem('guest', name);
  } catch {
    window.name = name;
  }
  return name;
}

startWith({
  client: 2, // as the app: signing in for the day works here too
  payType: 1,
  username: guest(),
  token: '',
  newmap: true,
  defaultCheck: 1,
  userProtect: '进入游戏即表示你愿意友善待人。',
  privacyProtect: '角色只保存在你所进入的区服。',
  childPrivacyProtect: '未满十四周岁请与家长一同阅读。',
  logoutTxt: '注销账号后，角色将无法找回。',
  ...Object.fromEntries(named.map(name => [name, address.get(name)])),
});
await start();
