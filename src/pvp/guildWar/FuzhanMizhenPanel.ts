import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import { BattlePage, battleParts } from './BattlePage';
import { PAGE } from './SeasonPage';

const STAGE = { at: [0, 84], w: PAGE.w, h: 336 } as const;

const FuzhanMizhenPanelSkin = skin('FuzhanMizhenPanelSkin', {
  ...PAGE,
  parts: {
    ...battleParts,
    img_stage: { source: 'ui:stage.camp:far', ...STAGE, touch: false },
    txt_title: { style: 'screenTitle', text: '迷阵夺旗', at: [0, 210], w: PAGE.w },
    btn_go: { text: '进入迷阵', look: 'main', at: [584, 436], w: 160 },
  },
});

/** The way into the maze, where both guilds fight for its flags. */
export class FuzhanMizhenPanel extends withSkin(BattlePage, FuzhanMizhenPanelSkin) {
  protected override myCreated(): void {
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
