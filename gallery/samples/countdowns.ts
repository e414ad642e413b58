import { cm, gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { DateUtil } from '../../src/util/DateUtil';
import { samples } from '../game';

const soon = (seconds: number): number => Math.floor(DateUtil.serverNow() / 1000) + seconds;

Object.assign(samples, {
  233: () => new UIData(8),
  234: () => new UIData({ head: '九天十地唯我独尊 获得奖励倒计时：', timeout: soon(95) }),
  838: () => {
    gd.map.config = cm.map[1311];
    gd.map.curMapId = 1311;
    const lord = cm.minimap[1311]?.find(mark => mark?.mid)?.mid ?? 0;
    gd.arpgInst.mapComMonsterTime = [{ monsterId: lord, reliveTime: soon(40) }];
    return new UIData();
  },
} satisfies typeof samples);
