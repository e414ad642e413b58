import { cm, gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { LookStage } from '../../ui/looks/LookStage';
import { Logic } from '../../util/Logic';

const WIDTH = 260;
const HEIGHT = 383;
/** The look stands on its stage around x 320; here it is smaller, and its feet stand lower. */
const LOOK = { x: WIDTH / 2 - 320 * 0.77, y: 20, scale: 0.77 };
const KEY = { w: 44, h: 44, gap: 8 };

/** The picture area of an appearance: how it looks on the player, or by itself. Looks with an entrance come for both sexes. */
export class LookPreview extends Group {
  private readonly look = new LookStage();
  private readonly other = new Image(null, KEY.w, KEY.h);
  private sex: number = gd.player.sex;

  constructor(private readonly titleId: number) {
    super();
    this.addChild(new Image('ui:stage', WIDTH - 16, HEIGHT - 16)).setPosition(8, 8);
    Object.assign(this.addChild(this.look), LOOK);
    this.setSize(WIDTH, HEIGHT);
    if (cm.title[titleId]?.entermodel) {
      this.addChild(this.other).setPosition(WIDTH - KEY.w - KEY.gap - 8, HEIGHT - KEY.h - KEY.gap - 8);
      this.other.on('tap', touch => {
        touch.stop();
        this.sex = 3 - this.sex;
        this.show();
      });
    }
    this.show();
  }

  private show(): void {
    const row = cm.title[this.titleId];
    this.other.source = `ui:face:${gd.player.career}:${3 - this.sex}`;
    if (row) this.look.show(row, this.sex, row.entermodel ? Logic.getEnterAnimModel(row.id, this.sex) : 0);
  }
}
