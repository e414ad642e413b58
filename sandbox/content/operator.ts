/**
 * The operator's files: the zone list, its pages, notices and agreements. The one zone that runs is number 1; the others
 * are names on the board, as an operator with many zones has them.
 */
const PLATFORM = '1';
const NAMES = [
  '青岚镇',
  '听松谷',
  '望月楼',
  '寒潭渡',
  '流火岭',
  '云海阁',
  '断桥残雪',
  '无灯塔',
  '山雨欲来',
  '月下听蝉',
  '竹影深处',
  '霜叶红',
];

/** Name, id, show state, game port, zone number, content version. */
type ZoneEntry = [string, number, number, number, number, string];

export const zoneEntries = (port: number, version: string): ZoneEntry[] =>
  NAMES.map((name, index) => [`${index + 1}区 ${name}`, index + 1, index === 0 ? 1 : (index % 3) + 1, port - 8000, 1, version]);

export function operatorFiles(port: number, version: string): Record<string, unknown> {
  const zones = zoneEntries(port, version);
  const list = {
    refer: zones[0],
    random_refer: [zones[0]],
    autoServer: 0,
    autoIsNew: 0,
    serverGroup: [
      { tag: 2, name: '11-20区' },
      { tag: 1, name: '1-10区' },
    ],
    servers: [],
    isInWhiteList: false,
    isIOSbuild: false,
    title: 's',
    domain: 'zone.localhost',
    resver: `?v=${version}`,
    customerVip: [],
    rechargeData: { show: 0, openday: 0, accountrecharge: 0, rechangeTimesLimit: 0, dayrecharge: 0 },
    notices: [{ id: 1, title: '开服公告', desc: '青岚镇的灯亮了。<br>欢迎来到 1 区，愿你一路有光。', is_show: 1 }],
    g_EnterGameBG: '',
    g_LoadingBG: '',
    g_TargetUrl: '',
    g_RoleResIds: '',
  };
  const folder = `new_server/${PLATFORM}`;
  return {
    [`${folder}/list_${PLATFORM}.txt`]: list,
    [`${folder}/list_en_${PLATFORM}.txt`]: list,
    [`${folder}/list_${PLATFORM}_1.txt`]: zones.slice(0, 10),
    [`${folder}/list_${PLATFORM}_2.txt`]: zones.slice(10),
    [`${folder}/serverlist_1.txt`]: {
      resver: list.resver,
      refer: Object.fromEntries(zones.map(zone => [zone[1], zone])),
      domain: list.domain,
      title: list.title,
      customerVip: [],
    },
    [`${folder}/versionInfo_1.txt`]: { zz: '青岚工作室', cb: '青岚出版社', age: '12' },
    'subcontractingAgreement/agreement_1_1_1.txt': {
      userProtect: '用户协议<br><br>进入游戏即表示你愿意友善待人。',
      privacyProtect: '隐私政策<br><br>本示例只在这台机器上保存角色。',
      childPrivacyProtect: '儿童隐私政策<br><br>未满十四周岁请与家长一同阅读。',
      logoutTxt: '注销账号后，角色将无法找回。',
      check: 0,
    },
    'every/forbidcreate.php': { str: '' },
    'pelnapi/query_loginname.php': [],
    [`notice_recharge/notice_recharge_${PLATFORM}.txt`]: { is_show: '0' },
  };
}

/**
 * The operator's `settings.js`: who has a mouse and no touch gets the layout of a desktop. Tests name the layout that they mean. Where others
 * open the page on which a player pays, the sample takes no money: it hands out vouchers, which pay for everything.
 */
export const operatorSettings = `window.js_gameVars = Object.assign(
  { isMobile: matchMedia('(any-pointer: fine)').matches && !navigator.maxTouchPoints ? 0 : 1 },
  window.js_gameVars,
);
window.openWindowsUrl = (account, zone, page) => {
  if (page === 1) fetch('/zone', { method: 'POST', body: 'vouchers ' + account });
  else if (page !== 4) ncm.err('示例世界没有下载页面'); // 4: the favourites, which only the player can fill
};
`;
