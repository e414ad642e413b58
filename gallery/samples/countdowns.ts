/*
 * Registers samples 233, 234 and 838 of countdowns; the latter two end a set number of whole
 * seconds from the server's present time, so a run starts with the same span left whenever it is
 * made.
 */
import { invincibility } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { topCountdown } from '../../src/dungeon/doors';
import { DateUtil } from '../../src/util/DateUtil';
import { samples } from '../game';

const soon = (seconds: number): number => Math.floor(DateUtil.serverNow() / 1000) + seconds;

Object.assign(samples, {
  233: () => invincibility.open(8),
  234: () => topCountdown.open({ head: '九天十地唯我独尊 获得奖励倒计时：', timeout: soon(95) }),
  838: () => {
    gd.map.config = cm.map[1311];
    gd.map.curMapId = 1311;
    // Takes the first mark with a truthy mid; a map without one gives 0.
    const lord = cm.minimap[1311]?.find(mark => mark?.mid)?.mid ?? 0;
    gd.arpgInst.mapComMonsterTime = [{ monsterId: lord, reliveTime: soon(40) }];
  },
} satisfies typeof samples);
