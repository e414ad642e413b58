import { cm, gd } from '../../core/live';
import { NewzhanlingModel } from '../../net/modules/NewzhanlingModel';
import { type Family, FormPage, type FormRow, type StageRow } from './FormPage';

declare module '../../config/rows' {
  interface ZhanlinghuanhuaRow extends FormRow {}
  interface XiuluohuanhuaRow extends FormRow {}
  interface ZhanhunRow extends StageRow {}
  interface NewhuashenRow extends StageRow {}
}

const Act = { raise: 1, wear: 2 } as const;

/** The forms of the war spirit. */
export class ZhanlingHuanhuaPanel2 extends FormPage {
  protected override readonly changes = ['form', 'zlHuanhuaType', 'stages'] as const;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.player, { worn: this.fill });
  }

  protected override get family(): Family {
    const { huanhuaDic, huanhuaZLDic, zlHuanhuaType } = gd.zhanling;
    return {
      forms: cm.zhanlinghuanhua,
      stages: cm.zhanhun,
      active: huanhuaDic,
      stageOf: type => huanhuaZLDic[type] ?? 0,
      levelOf: type => huanhuaDic[type] ?? 0,
      worn: zlHuanhuaType,
      canActivate: type => gd.angler.checkHhActByType2(type),
      canRaise: type => gd.angler.checkHhRongheByType2(type),
      raise: type => NewzhanlingModel.ins().send8(type),
      wear: type => NewzhanlingModel.ins().send6(type),
      hasLaterSkills: true,
    };
  }
}

/** The forms of the asura. */
export class XiuLuoHuanhuaPanel extends FormPage {
  protected override readonly changes = ['asura'] as const;
  protected override get family(): Family {
    const { xiuLuoHuanHua, xiuLuoHuanhuaType } = gd.zhanling;
    return {
      forms: cm.xiuluohuanhua,
      stages: cm.newhuashen,
      active: xiuLuoHuanHua,
      stageOf: type => xiuLuoHuanHua[type] ?? 0,
      levelOf: () => 0,
      worn: xiuLuoHuanhuaType,
      canActivate: type => gd.angler.checkXiuLuoHhActByType2(type),
      canRaise: type => gd.angler.checkXiuLuoHhRongheByType2(type),
      raise: type => NewzhanlingModel.ins().send21(type, Act.raise),
      wear: type => NewzhanlingModel.ins().send21(type, Act.wear),
      hasLaterSkills: false,
    };
  }
}
