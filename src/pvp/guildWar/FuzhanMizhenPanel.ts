import { bandsOf } from '../../art/elements/stages';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import { BattlePage, battleParts } from './BattlePage';
import { PAGE } from './SeasonPage';
import { warriors } from './sides';

const STAGE = { at: [0, 84], w: PAGE.w, h: 336 } as const;

const FuzhanMizhenPanelSkin = skin('FuzhanMizhenPanelSkin', {
  ...PAGE,
  parts: {
    ...battleParts,
    img_stage: { source: 'ui:stage.camp', ...STAGE, touch: false },
    group_sides: { ...STAGE, touch: false },
    txt_title: {
      style: 'screenTitle',
      text: '迷阵夺旗',
      at: [0, STAGE.at[1]],
      w: PAGE.w,
      h: bandsOf(STAGE.h).top,
      size: 27,
      valign: 'middle',
    },
    btn_go: { text: '进入迷阵', look: 'main', at: [584, 436], w: 160 },
  },
});

/** The way into the maze, where both guilds fight for its flags. */
export class FuzhanMizhenPanel extends withSkin(BattlePage, FuzhanMizhenPanelSkin) {
  protected override myCreated(): void {
    super.myCreated();
    warriors(this.group_sides, { w: STAGE.w, feet: STAGE.h * 0.84, high: 210 });
    this.addAutoEventListener(() => {
      gd.serverWar.firstOpenMizhen = false;
      this.showHint();
      ServerwarModel.ins().send24();
    }, this.btn_go);
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_go, gd.serverWar.firstOpenMizhen, this.btn_go.width - 10);
  }
}
