import { arrive } from '../enter';
import { browserTest } from '../runner';
import { see, tap } from '../stage';

const WEAPON = 1;

browserTest(
  'a player strengthens the worn weapon with stones from the bag and grows stronger',
  async ({ page, zone, shot }) => {
    const read = (what: string) => page.evaluate(what).then(Number);
    await arrive(page);
    const stones = `gd.bag.getCount(${zone.content.id('item', '强化石')})`;
    const before = await read(stones);
    zone.give('强化石', 5);
    await page.waitForFunction(`${stones} === ${before + 5}`);
    const power = await read('gd.player.power');
    await tap(page, 'btn_toggle');
    await page.waitForTimeout(500);
    await tap(page, 'btn_qianghua');
    await see(page, 'upBtn');
    await page.waitForTimeout(1500);
    await shot('forge');
    await tap(page, 'upBtn');
    await page.waitForFunction(`gd.forge.mineStrength?.list[${WEAPON}]?.level === 1`);
    await page.waitForFunction(`gd.player.power > ${power}`);
    await page.waitForTimeout(400);
    await shot('forge-risen');
    await page.evaluate('uim.hide(708); uim.show(501)');
    await see(page, 'weaponGro');
    await page.waitForTimeout(2500);
    await shot('forge-worn');
  },
  120,
);
