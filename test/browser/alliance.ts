import { strike } from '../../sandbox/zone/fight';
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { see, tap } from '../stage';

browserTest(
  'the battlefield of the alliances leads into a territory, and who fells its boss owns it',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 60);
    await page.evaluate('uim.show(3072, { data: null, args: [1] })');
    await tap(page, 'img_map');
    await tap(page, 'btn_qw');
    await page.waitForFunction('gd.map.curMapId > 9700 && Object.keys(emIns.getAllMonster()).length > 0');
    await see(page, 'btn_qiang');
    const [player] = zone.online;
    const boss = player!.world.monsters.find(one => one.isBoss)!;
    boss.hp = 1;
    strike(player!, boss, 10101, zone.now);
    await page.waitForFunction('gd.fightLeague.selfScore > 0');
    await shot('alliance');
  },
  120,
);
