import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const zhanlingType = { zhanling: 0, huanhua: 1, zhuangbei: 2, zhanqi: 3, shilian: 4, juexing: 5, tupo: 6 } as const;
const zhanlingType2 = { zhanling: 0, huanhua: 1, shouhu: 2, zhuangbei: 3 } as const;

const owned = (): number[] => Object.keys(gd.fame.titleDic).map(Number);

/** The mounts: how well they fit, their forms and all that they wear. Awakening and breakthrough show once there is a mount for them. */
export class ZlEquipPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [zhanlingType.zhanling]: { name: '坐骑', page: 'ZlEquipPanel' },
    [zhanlingType.huanhua]: { name: '化形', page: 'ZhanlingHuanhuaPanel', hint: angler => angler.zhanHunUpHint },
    [zhanlingType.zhuangbei]: { name: '装备', page: 'ZLEquipCompoundPanel' },
    [zhanlingType.zhanqi]: { name: '战旗', page: 'WarflagPanl' },
    [zhanlingType.shilian]: { name: '试炼', page: 'ZhanLingShiLianPanel' },
    [zhanlingType.juexing]: { name: '觉醒', page: 'ZhanlingJueXingPanel', hint: angler => angler.zlJueXingHint },
    [zhanlingType.tupo]: { name: '突破', page: 'ZhanlingTuPoPanel' },
  };

  protected override myCreated(): void {
    super.myCreated();
    if (!owned().some(id => cm.title[id]?.type === title_type.zuoqi && cm.fashionlevel[id])) this.radioName[zhanlingType.juexing] = '';
    if (!owned().some(id => cm.zhanhuntupo[id])) this.radioName[zhanlingType.tupo] = '';
  }
}

/** The war spirit: its rank, its forms, its guard and its ornaments. */
export class ZlEquipPop2 extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [zhanlingType2.zhanling]: { name: '战灵', page: 'ZlEquipPanel2' },
    [zhanlingType2.huanhua]: { name: '化形', page: 'ZhanlingHuanhuaPanel2' },
    [zhanlingType2.shouhu]: { name: '守护', page: 'GuardPanel' },
    [zhanlingType2.zhuangbei]: { name: '灵饰', page: 'ZLEquipCompoundPanel2' },
  };
}
