import type { Cell } from '../../config/cm';
import { monsterTalentTip } from '../../core/doors';
import { ResUrl } from '../../core/ResUrl';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import type { TalentRow } from '../../tips/rows';

declare module '../../tips/rows' {
  interface TalentRow {
    icon?: Cell;
  }
}

export const TALENT_TIP = 858;

/** A talent of a monster; a touch explains it. */
export class TalentRender extends Group {
  constructor(info: TalentRow) {
    super();
    this.addChild(new Image('ui:skill.off', 31, 31));
    this.addChild(new Image(info.icon ? ResUrl.url(String(info.icon), 9) : 'ui:icon:star-swirl', 22, 22)).setPosition(4, 4);
    this.on('tap', ({ stageX: pox, stageY: poy }) => monsterTalentTip.open({ info, pox, poy }), this);
  }
}
