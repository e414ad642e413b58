import { nestWar } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import { letTell } from '../../src/data/letTell';
import type { RadioButton } from '../../src/engine/Button';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { nestRecords } from '../../src/pvp/doors';
import type { MoChaoPanel } from '../../src/pvp/nestWar/MoChaoPanel';
import type { MoChaoPop } from '../../src/pvp/nestWar/MoChaoPop';
import { addRows, samples, scenes } from '../game';

const id = (value: number): Long => Long.createLongFromNumber(value);
const NAMES = ['一剑霜寒十四', '月下听蝉', '山中人', '不系舟'];
const GUILDS = ['断桥残雪堂', '听雨楼', '', '云海阁'];
const MINUTE = 60_000;

addRows({
  buffchoose: {
    1: { name: '血战', txt: '生命低于一半时，攻击提高20%', buffId: 91 },
    2: { name: '铁壁', txt: '受到的伤害降低15%', buffId: 92 },
    3: { name: '疾风', txt: '移动速度提高30%，首次受击不受伤害', buffId: 93 },
  },
  buff: { 91: { id: 91, icon: 'blood' }, 92: { id: 92, icon: 'shield' }, 93: { id: 93, icon: 'wind' } },
});

/** A weekend at the forges: the player holds one, and others hold some. */
function weekend(holds = true): void {
  const { mochao, player, serv, honourbattle, arpgInst } = gd;
  serv.curWeekDay = 6;
  player.uid = id(1);
  const now = serv.servertime + clock.now;
  const held = (moChaoId: number, who: number, minutes: number, guard = -1) => ({
    moChaoId,
    status: 1,
    occupyRid: id(who),
    occupySid: 12,
    occupyUnionId: id(who),
    occupyUnionName: GUILDS[who % 4]!,
    occupyRoleName: who === 1 ? player.roleName : NAMES[who % 4]!,
    occupyStartTime: id(now - minutes * MINUTE),
    guardEndTime: id(now + guard * MINUTE),
    beAttackEndTime: 0,
  });
  const free = { occupyRid: id(0), occupySid: 0, occupyUnionId: id(0), occupyUnionName: '', occupyRoleName: '' };
  const attacked = { moChaoId: 804, status: 0, ...free, occupyStartTime: id(0), guardEndTime: id(0), beAttackEndTime: now / 1000 + 600 };
  mochao.setMoChaoInfo({
    moChaoInfoList: [...(holds ? [held(402, 1, 47)] : []), held(401, 4, 12, 20), held(403, 2, 300), { ...attacked, moChaoId: 404 }],
    roleMoChaoBean: { occupyCount: 3, canBuyoccupyCount: 5, lootCount: 0, canBuyLootCount: 5, cd: 0 },
    moChaoJiFen: 640,
    total: 12_860,
    moChaoJiFenList: [1, 2, 3].map(jiFenId => ({ jiFenId, status: jiFenId < 3 ? 2 : 1 })),
  });
  mochao.updateMoChaoUnionRank(
    ['听雨楼', '云海阁', '断桥残雪堂'].map((unionName, at) => ({
      unionId: id(at),
      unionName,
      score: id(86_450 / (9 * at + 1)),
      hostId: 3,
    })),
  );
  const record = (at: number) => ({
    moChaoId: 401,
    attackRid: id(at),
    attackSid: 12,
    attackUnionName: GUILDS[at % 4]!,
    attackName: NAMES[at % 4]!,
    beAttackRid: id(1),
    beAttackSid: 3,
    beAttackName: player.roleName,
    beAttackUnionName: '听雨楼',
    moChaoResult: 1 + (at % 4),
    updateTime: id(now - at * 13 * MINUTE),
  });
  mochao.setMoChaoRecored({ type: 1, moChaoRecordList: Array.from({ length: 24 }, (_, at) => record(at)) });
  honourbattle.mochaoBuffPanelInfo = { rId: id(1), roleName: '', select: 0, cfgId: [1, 2, 3] } as never;
  arpgInst.createTime = now / 1000 - 5;
}

const opened =
  (holds: boolean, show: (page: MoChaoPanel) => void = () => {}) =>
  () => {
    weekend(holds);
    nestWar.open();
    // The page comes with the first refresh, and is filled with its own.
    clock.after(80, () => {
      const page = (uim.getUI(412) as MoChaoPop | undefined)?.page as MoChaoPanel | null | undefined;
      if (page) show(page);
    });
  };
scenes['412 war for the nests, own one'] = opened(true);
scenes['412 war for the nests, none'] = opened(false);
scenes['412 war for the nests, a kind'] = opened(true, page =>
  (page.grp_tabs.children[4] as RadioButton).group?.choose(page.grp_tabs.children[4] as RadioButton),
);
scenes['412 war for the nests, one more try'] = opened(true, page => page.btn_addqz.emit('tap', undefined as never));
for (const type of [474, 478]) samples[type] = weekend;
samples[479] = () => {
  weekend();
  nestRecords.open();
  clock.after(80, () => letTell(gd.mochao, 'records'));
};
/** Two camps pick their boons: one fighter has chosen, and one is still missing. */
samples[752] = () => {
  weekend();
  const { honourbattle, player } = gd;
  const entry = (who: number, camp: number, select = 0) =>
    ({ rId: id(who), roleName: NAMES[who % 4]!, camp, select, cfgId: [1, 2, 3] }) as const;
  honourbattle.myBuffPanelInfo = { ...entry(1, 1), roleName: player.roleName, cfgId: [1, 2, 3] };
  const others = [entry(2, 1, 2), entry(4, 2, 3), entry(5, 2), entry(6, 2, 1)];
  honourbattle.allBuffPanelInfo = Object.fromEntries(others.map(one => [String(one.rId), { ...one, cfgId: [1, 2, 3] }]));
};
